#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/UIManager.h"
#include "Model/AircraftType.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "Model/WarshipType.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/SceneParts.h"
#include "platform/Text.h"

#include <algorithm>
#include <functional>

namespace quorvan {

namespace {

std::string Trimmed(std::string_view text) {
    constexpr std::string_view Blanks = " \t\n\r\f\v";
    const auto first = text.find_first_not_of(Blanks);
    return first == std::string_view::npos
               ? ""
               : std::string(text.substr(first, text.find_last_not_of(Blanks) - first + 1));
}

// The lines, each at the place where it first stood.
std::string DistinctLines(const std::vector<std::string> &lines) {
    std::string text;
    for (auto line = lines.begin(); line != lines.end(); ++line)
        if (std::find(lines.begin(), line, *line) == line)
            text += *line + "\n";
    return text;
}

// No heading stands over nothing.
std::string Under(const std::string &heading, const std::string &lines) {
    return lines.empty() ? "" : heading + lines;
}

// "Axis industrial capacity: 480", with where it comes from in a second line.
std::string CapacityText(const GameLogic &game, int team) {
    const auto side = static_cast<std::size_t>(team);
    const int score = game.IndustryScore[side], damage = game.IndustryDamage[side];
    const VictoryCondition &campaign = *game.victory;
    const int base = team == Teams::AXIS ? campaign.AxisIndustry : campaign.AlliedIndustry;
    std::string source = Text::Plain(base) + " fixed";
    if (SandboxManager::SandboxEnabled)
        source = Text::Plain(score) + " from territory";
    else if (campaign.DynamicIndustry)
        source = Text::Plain(base) + " base + " + Text::Plain(score - base) + " from territory";
    return Teams::GetDescriptor(team) + " industrial capacity: " + Text::Plain(std::max(0, score - damage)) +
           " \n\t(" + source + " - " + Text::Plain(std::min(damage, score)) + " damage)\n";
}

std::string NewTypesText(const GameLogic &game) {
    const auto isNew = [&game](int month) {
        return Utilities::DateIntInLastTurn(month, game.date, game.DisplayTimeIncrement);
    };
    std::string text;
    for (const AircraftType &type : AircraftDictionary::AcType)
        if (isNew(type.IntroDate))
            text += type.Name + " (" + Nations::GetName(type.Nationality) + ")\n";
    for (const WarshipType &type : ShipDictionary::ShType)
        if (isNew(type.IntroDate))
            text += type.Name + " " + WarshipType::ClassString(type.Class) + " (" +
                    Nations::GetName(type.Nationality) + ")\n";
    return text;
}

// A unit that has arrived, with its line on the page.
struct Arrival {
    int Nationality;
    int Team; // in which it arrived
    std::string Line;
};

// Divisions first, then squadrons, then task forces. A unit that was lost again in the same turn is left out,
// though another may stand in its slot by now.
std::vector<Arrival> Arrivals(const GameLogic &game, const UnitManager &units,
                              const std::vector<Location *> &map) {
    std::vector<Arrival> arrivals;
    const auto collect = [&](auto records, const auto &registry, auto isSame, auto name) {
        for (std::size_t i = 0; i < game.LocationReinforcementAAR.size() && i < map.size(); ++i)
            for (const auto &record : game.LocationReinforcementAAR[i].*records) {
                const auto slot = static_cast<std::size_t>(record.Index);
                const auto *unit = slot < registry.size() ? registry[slot] : nullptr;
                if (unit && isSame(*unit, record))
                    arrivals.push_back(
                        {unit->Nationality, record.Team, "\t" + name(*unit) + " in " + map[i]->Name + "\n"});
            }
    };
    const auto plainName = [](const Unit &unit) { return unit.Name; };
    collect(
        &AAR::InvolvedDivision, units.dvn,
        [](const Division &division, const ActionDisplayDivision &record) {
            return division.Type == record.Type;
        },
        plainName);
    collect(
        &AAR::InvolvedSquadron, units.sqn,
        [](const Squadron &squadron, const ActionDisplaySquadron &record) { return &squadron == record.s; },
        [](const Squadron &squadron) { return squadron.Name + " (" + squadron.Type->Name + ")"; });
    collect(
        &AAR::InvolvedTaskForce, units.tf,
        [](const TaskForce &group, const ActionDisplayTaskForce &record) {
            return &group.Ships == record.Ships;
        },
        plainName);
    return arrivals;
}

} // namespace

void UIManager::ShowAARText() {
    const AAR &report = Game->LocationAAR[static_cast<std::size_t>(ReviewIndex)];
    Write(SelectedText, LocMan->location[static_cast<std::size_t>(ReviewIndex)]->Name);
    std::string text = DistinctLines(report.HistoryString) + "\n";
    const auto forBothSides = [&text](const std::function<std::string(int)> &section) {
        text += section(Teams::AXIS) + section(Teams::ALLIED);
    };
    forBothSides([&report](int team) {
        const std::string losses = report.TeamLosses(team);
        return losses.empty() ? "" : Teams::GetDescriptor(team) + " losses:\n" + losses + "\n\n";
    });
    forBothSides([&report](int team) {
        constexpr std::size_t Nameless = 3; // a tab and a line break around next to nothing
        const std::string &destroyed = report.UnitsDestroyed[static_cast<std::size_t>(team)];
        return destroyed.size() <= Nameless
                   ? ""
                   : Teams::GetDescriptor(team) + " units lost:\n" + destroyed + "\n\n";
    });
    forBothSides([&report](int team) {
        const int damage = report.IndustryDamage[static_cast<std::size_t>(team)];
        return damage <= 0 ? "" : Teams::GetDescriptor(team) + " industry damage: " + Text::N0(damage) + "\n";
    });
    WritePage(AARText, text);
}

void UIManager::ShowReinforcements() {
    ShowTheatre();
    ReviewIndex = REVIEW_REINFORCEMENTS;
    Hide(ReplayButton, LogButton);
    Write(SelectedText, "Reinforcements");

    const std::string known = CapacityText(*Game, Teams::AXIS) + CapacityText(*Game, Teams::ALLIED) +
                              Under("\nNew units available:\n", NewTypesText(*Game)) + "\n";
    constexpr const char *ReadByBoth = "\nEach player reads what has come to his side when his turn begins.";
    WritePage(AARText, known + (GameLogic::PlayerCount == 2 ? ReadByBoth : ArrivalsText(Team)));
}

// Each of two players reads of his own when his turn begins. Where a game is continued within a turn, there
// are no reports, but the news of that turn.
void UIManager::TellArrivals() {
    if (Game->LocationReinforcementAAR.empty())
        return;
    for (const int team : GameLogic::PlayerTeam)
        if (std::string text = ArrivalsText(team); !text.empty())
            NewsQueue.emplace_back(GameLogic::DateStatic, std::move(text), team);
}

// The units, replacements and better aircraft that came to the side in the last turn.
std::string UIManager::ArrivalsText(int team) const {
    const std::vector<Arrival> arrivals = Arrivals(*Game, *UnitMan, LocMan->location);
    const auto list = [&arrivals](auto wanted) {
        std::string lines;
        for (const Arrival &arrival : arrivals)
            if (wanted(arrival))
                lines += arrival.Line;
        return lines;
    };
    std::string text;
    if (GameLogic::PlayerCount == 1 && GameLogic::PlayerNation[0] != -1) {
        const auto own = [](const Arrival &arrival) {
            return Utilities::IsPlayerControlled(arrival.Nationality, 0);
        };
        const auto others = [&](const Arrival &arrival) { return !own(arrival) && arrival.Team == team; };
        text = Under("New " + Nations::GetNationality(GameLogic::PlayerNation[0]) + " units:\n", list(own)) +
               Under("\nOther new units:\n", list(others));
    } else {
        text = Under("New units:\n", list([team](const Arrival &arrival) { return arrival.Team == team; }));
    }

    std::string replacements;
    for (std::size_t i = 0; i < Game->LocationReinforcementAAR.size() && i < LocMan->location.size(); ++i) {
        const AAR &report = Game->LocationReinforcementAAR[i];
        const Location &place = *LocMan->location[i];
        if (!report.Interesting || place.Team != team)
            continue;
        const std::string came = GameLogic::PlayerCount == 2
                                     ? report.TeamLosses(team)
                                     : report.TeamLosses(Teams::ALLIED) + report.TeamLosses(Teams::AXIS);
        replacements += came.empty() ? "" : place.Name + ":\n" + came + "\n\n";
    }
    text += Under(text.empty() ? "Reinforcements:\n" : "\n\nReinforcements:\n", replacements);
    return text + Game->UpgradeString[static_cast<std::size_t>(team)];
}

std::string UIManager::CreateListString(std::span<const std::string> l, std::string_view conjunction) {
    std::string text;
    for (std::size_t i = 0; i < l.size(); ++i) {
        if (i > 0)
            text += l.size() > 2 ? ", " : " ";
        if (i > 0 && i == l.size() - 1)
            text += std::string(conjunction) + " ";
        text += Trimmed(l[i]);
    }
    return text;
}

} // namespace quorvan
