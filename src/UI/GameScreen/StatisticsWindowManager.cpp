#include "GameScreen/StatisticsWindowManager.h"

#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "interface/Image.h"
#include "interface/SceneParts.h"
#include "interface/Theme.h"
#include "platform/Text.h"
#include "scene/Fields.h"

#include <array>

namespace quorvan {

namespace {

// The land of a side or a nation, and what the bombs have left of it.
struct Industry {
    float Total = 0;
    float Remaining = 0;

    void Add(const Location &city) {
        Total += static_cast<float>(city.Size);
        Remaining += static_cast<float>(city.EffectiveBaseSize());
    }
    std::string Destroyed() const {
        return Text::N1(Total > 0 ? (1 - Remaining / Total) * 100 : 0) + "% destroyed";
    }
};

} // namespace

void StatisticsWindowManager::Describe(Fields &fields) {
    fields("Game", Game);
    fields("ui", ui);
    fields("uman", uman);
    fields("lman", lman);
    fields("fai", fai);
    fields("HeadingText", HeadingText);
    fields("BodyText", BodyText);
    fields("EncyclopediaObject", EncyclopediaObject);
    fields("EncyclopediaImage", EncyclopediaImage);
    fields("EncyclopediaText", EncyclopediaText);
    fields("AIAssistantObject", AIAssistantObject);
    fields("AICommsObject", AICommsObject);
    fields("AICommsText", AICommsText);
    fields("AICommsButton", AICommsButton);
    fields("PageButtons", PageButtons);
    fields("CatalogueButtons", CatalogueButtons);
    using Self = StatisticsWindowManager;
    fields.Operation("ShowIntelligence", &Self::ShowIntelligence, this);
    fields.Operation("ShowStatistics", &Self::ShowStatistics, this);
    fields.Operation("ShowDiplomacy", &Self::ShowDiplomacy, this);
    fields.Operation("ShowEncyclopedia", &Self::ShowEncyclopedia, this);
    fields.Operation("ShowAIAssistant", &Self::ShowAIAssistant, this);
    fields.Operation("ShowAIComms", &Self::ShowAIComms, this);
    fields.Operation("SetEncyclopediaMode", &Self::SetEncyclopediaMode, this);
    fields.Operation("EncyclopediaNext", &Self::EncyclopediaNext, this);
    fields.Operation("EncyclopediaPrevious", &Self::EncyclopediaPrevious, this);
}

void StatisticsWindowManager::Initialise() {
    Hide(AICommsButton);
}

void StatisticsWindowManager::DeactivateAll() {
    Hide(EncyclopediaObject, AIAssistantObject, AICommsObject);
}

// Of several buttons the one whose page is open stays pressed.
void StatisticsWindowManager::PressOne(const std::vector<Image *> &buttons, int open) {
    for (std::size_t i = 0; i < buttons.size(); ++i)
        buttons[i]->Tint = static_cast<int>(i) == open ? Theme::NamedColour("pressed") : Colour::White;
}

void StatisticsWindowManager::OpenPage(Page page, std::string heading, std::string body) {
    DeactivateAll();
    openPage = page;
    PressOne(PageButtons, page);
    Write(HeadingText, std::move(heading));
    WritePage(BodyText, std::move(body));
}

void StatisticsWindowManager::ShowAgain() {
    using Self = StatisticsWindowManager;
    constexpr std::array Pages{&Self::ShowIntelligence, &Self::ShowStatistics,  &Self::ShowDiplomacy,
                               &Self::UpdateDisplay,    &Self::ShowAIAssistant, &Self::ShowAIComms};
    (this->*Pages[openPage])();
}

void StatisticsWindowManager::ShowSecondText(std::string text) {
    WritePage(AICommsText, std::move(text));
    Show(AICommsObject);
}

std::string StatisticsWindowManager::DateText() const {
    return Game->date.Format("d MMMM yyyy", LocalisationManager::culture);
}

void StatisticsWindowManager::Open() {
    HasReports() ? ShowIntelligence() : ShowStatistics();
}

bool StatisticsWindowManager::HasReports() const {
    return Game->IntelLines[0].size() >= 2;
}

void StatisticsWindowManager::ShowIntelligence() {
    OpenPage(INTELLIGENCE, "Intelligence Reports", HasReports() ? "" : "No intelligence reports available.");
    if (!HasReports())
        return;
    std::string text = DateText() + "\nAttention: Commander of " + Commander() +
                       " forces\n\n\n             <u>INTELLIGENCE REPORTS</u>\n\n";
    for (const std::string &line : Game->IntelLines)
        text += line + "\n\n";
    ShowSecondText(text + IndustryText());
}

std::string StatisticsWindowManager::Commander() const {
    if (GameLogic::PlayerCount != 1)
        return Teams::GetDescriptor(ui->Team);
    const int nation = GameLogic::PlayerNation[0];
    return nation == -1 ? Teams::GetDescriptor(GameLogic::PlayerTeam[0]) : Nations::GetNationality(nation);
}

std::string StatisticsWindowManager::IndustryText() const {
    std::array<Industry, 2> ofTeam;
    std::array<Industry, Nations::NATION_COUNT> ofNation;
    std::array<const Location *, 2> largest{};
    for (const Location *city : lman->location) {
        const auto team = static_cast<std::size_t>(city->Team);
        ofTeam[team].Add(*city);
        if (const int nation = city->EffectiveNationality(); Nations::IsNation(nation))
            ofNation[static_cast<std::size_t>(nation)].Add(*city);
        if (!largest[team] || city->EffectiveBaseSize() > largest[team]->EffectiveBaseSize())
            largest[team] = city;
    }

    std::string text = "\nNATIONAL INDUSTRY STATUS\n\n";
    for (const int team : {Teams::ALLIED, Teams::AXIS}) {
        const auto side = static_cast<std::size_t>(team);
        text += (team == Teams::AXIS ? "\nOverall, " : "Overall, ") + Teams::GetDescriptor(team) +
                " industrial capacity is " + ofTeam[side].Destroyed() + ". ";
        if (ofTeam[side].Total > 0)
            text += "Largest city is " + largest[side]->Name + ". ";
        text += "\n";
        for (int nation = 0; nation < Nations::NATION_COUNT; ++nation) {
            const Industry &industry = ofNation[static_cast<std::size_t>(nation)];
            if (industry.Total <= 0 || Nations::GetTeam(nation) != team || !Nations::InWar(nation))
                continue;
            text += Nations::GetName(nation) + ": <indent=15em>" +
                    (industry.Remaining < industry.Total ? industry.Destroyed() : "Undamaged.") +
                    "</indent>\n";
        }
    }
    return text;
}

void StatisticsWindowManager::ShowDiplomacy() {
    std::array<bool, Nations::NATION_COUNT> present{};
    const auto mark = [&present](int nation) {
        if (Nations::IsNation(nation))
            present[static_cast<std::size_t>(nation)] = true;
    };
    const auto markAll = [&mark](const auto &units) {
        for (const auto *unit : units)
            if (unit)
                mark(unit->Nationality);
    };
    for (const Location *location : lman->location)
        if (!location->Ocean)
            mark(location->Nationality);
    markAll(uman->dvn);
    markAll(uman->sqn);
    markAll(uman->tf);

    std::string neutral;
    std::array<std::string, 2> atWar; // by side
    for (int nation = 0; nation < Nations::NATION_COUNT; ++nation) {
        if (!present[static_cast<std::size_t>(nation)])
            continue;
        if (Nations::InWar(nation))
            atWar[static_cast<std::size_t>(Nations::GetTeam(nation))] +=
                "        " + Nations::GetName(nation) + "\n";
        else
            neutral += "    " + Nations::GetName(nation) + "\n";
    }
    std::string text = neutral.empty() ? "" : "Neutral\n" + neutral + "\n";
    if (!atWar[Teams::AXIS].empty() || !atWar[Teams::ALLIED].empty())
        text += "At War\n";
    for (const int team : {Teams::ALLIED, Teams::AXIS})
        if (const std::string &names = atWar[static_cast<std::size_t>(team)]; !names.empty())
            text += "    " + Teams::GetName(team) + "\n" + names + "\n";
    OpenPage(DIPLOMACY, "Diplomacy", text);
}

void StatisticsWindowManager::ShowAIAssistant() {
    OpenPage(ASSISTANT, "AI Assistant", "");
    Show(AIAssistantObject);
}

void StatisticsWindowManager::ShowAIComms() {
    OpenPage(WITHOUT_BUTTON, Teams::GetDescriptor(GameLogic::PlayerTeam[0]) + " Communications", "");
    ShowSecondText(DateText() + "\nATTN: Commander of " +
                   Nations::GetNationality(GameLogic::PlayerNation[0]) + " forces\n\n" +
                   (fai ? fai->notes : ""));
}

} // namespace quorvan
