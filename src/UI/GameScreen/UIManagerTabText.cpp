#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/TerrainType.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "Wording.h"
#include "interface/SceneParts.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

using Words = LocalisationManager;

// All that stands at a location, by team.
struct Forces {
    std::array<int, 2> Men{}, Tanks{}, Guns{}, Aircraft{}, Ships{};
};

std::string TabCaption(Words::TextId id, const std::array<int, 2> &units) {
    return Words::GetString(id) + (units[0] + units[1] > 0 ? " *" : "");
}

std::string BaseText(const Location &base) {
    std::string text = Words::GetString(Words::TEXT_BASE_SIZE) + " " + Text::Plain(base.Size);
    if (base.Damage > 0)
        text += " (" + Text::N0(base.Damage) + "% " + Words::GetString(Words::TEXT_DAMAGED) + ")";
    return text + " - " + Words::GetString(Words::TEXT_CONTROLLED_BY) + " " + Teams::GetName(base.Team) +
           "\n";
}

std::string ObjectiveText(const Location &base, const VictoryCondition *victory) {
    if (!victory)
        return "";
    std::string text;
    const auto look = [&](const std::vector<Location *> &objectives, std::string_view label) {
        for (auto left = std::ranges::count(objectives, &base); left > 0; --left)
            text += (text.empty() ? "" : ", ") + std::string(label);
    };
    look(victory->AlliedMandatory, "Allied mandatory objective");
    look(victory->AlliedOptional, "Allied optional objective");
    look(victory->AxisMandatory, "Axis mandatory objective");
    look(victory->AxisOptional, "Axis optional objective");
    return text.empty() ? "" : text + "\n";
}

std::string IndustryText(const Location &base, const std::vector<Location *> &map) {
    float capacity = static_cast<float>(base.EffectiveBaseSize()) / 2;
    if (SandboxManager::SandboxEnabled) {
        int whole = 0;
        for (const Location *location : map)
            whole += location->Size;
        if (whole <= 0)
            return "";
        const int industry =
            base.Team == Teams::AXIS ? SandboxManager::AxisIndustry : SandboxManager::AlliedIndustry;
        const float share = static_cast<float>(base.EffectiveBaseSize()) / static_cast<float>(whole);
        capacity = (share * 2 + 0.25f) * static_cast<float>(industry);
    }
    return Words::GetString(Words::TEXT_CURRENT_INDUSTRIAL_CAPACITY) + ": " + Text::N0(capacity) + "\n";
}

std::string TerrainText(const Location &base) {
    std::string text = Words::GetString(Words::TEXT_LOCAL_TERRAIN) + ": ";
    if (base.Terrain)
        text += base.Terrain->Name;
    if (base.SnowCovered && !base.Ocean)
        text += " (" + Words::GetString(Words::TEXT_SNOW_COVERED) + ")";
    return text + "; " + Words::GetString(Words::TEXT_WEATHER) + ": " + base.GetWeatherQualityDescription() +
           ", " + Text::N0(base.Temperature) + "°C\n";
}

std::string ConvoyText(const Location &base, int team, const std::string &whose) {
    const float traffic = base.MerchantTraffic[static_cast<std::size_t>(team)];
    return whose + " merchant convoy frequency: " + Location::ConvoyFrequencyDescription(traffic) + " (" +
           Text::Plain(traffic) + ")\n";
}

std::string ConvoysText(const Location &base) {
    if (base.LandLocked)
        return "";
    if (base.Ocean)
        return ConvoyText(base, Teams::ALLIED, "Allied") + ConvoyText(base, Teams::AXIS, "Axis");
    return ConvoyText(base, base.Team, Teams::GetDescriptor(base.Team));
}

std::string ForcesText(const Forces &forces, std::size_t side, float intel) {
    std::string text;
    const auto add = [&text](const std::string &item) { text += (text.empty() ? "" : ", ") + item; };
    if (forces.Men[side] >= 1)
        add(Utilities::GroundStr(forces.Men[side], forces.Tanks[side], forces.Guns[side], intel));
    if (forces.Aircraft[side] >= 1)
        add(Utilities::AirStr(forces.Aircraft[side], intel));
    if (forces.Ships[side] >= 1)
        add(Utilities::SeaStr(forces.Ships[side], intel));
    return text.empty() ? Words::GetString(Words::TEXT_NONE) : text;
}

} // namespace

void UIManager::SetupTabText(const Location *SelectedBase) {
    if (!SelectedBase) {
        Write(GroundTabText, Words::GetString(Words::TEXT_GROUND));
        Write(AirTabText, Words::GetString(Words::TEXT_AIR));
        Write(SeaTabText, Words::GetString(Words::TEXT_SEA));
        Write(InfoText, "");
        return;
    }

    DivisionsAtSelectedLocation = SquadronsAtSelectedLocation = TaskForcesAtSelectedLocation = {};
    // Of two players neither reads here what the map's question mark hides from him.
    const bool hidesEnemy =
        GameLogic::PlayerCount == 2 && SelectedBase->IntelLevel[static_cast<std::size_t>(Team)] == 0;
    quorvan::Forces forces;
    const auto count = [&](const auto &registry, std::array<int, 2> &units, auto tally) {
        for (const auto *unit : registry)
            if (unit && unit->Location == SelectedBase && !(hidesEnemy && unit->Team != Team)) {
                const auto side = static_cast<std::size_t>(unit->Team);
                ++units[side];
                tally(*unit, side);
            }
    };
    count(UnitMan->dvn, DivisionsAtSelectedLocation, [&](const Division &division, std::size_t side) {
        forces.Men[side] += division.Strength;
        forces.Tanks[side] += division.Armour;
        forces.Guns[side] += division.Guns;
    });
    count(UnitMan->sqn, SquadronsAtSelectedLocation,
          [&](const Squadron &squadron, std::size_t side) { forces.Aircraft[side] += squadron.Strength; });
    count(UnitMan->tf, TaskForcesAtSelectedLocation,
          [&](const TaskForce &group, std::size_t side) { forces.Ships[side] += group.TotalShipCount(); });

    Write(GroundTabText, TabCaption(Words::TEXT_GROUND, DivisionsAtSelectedLocation));
    Write(AirTabText, TabCaption(Words::TEXT_AIR, SquadronsAtSelectedLocation));
    Write(SeaTabText, TabCaption(Words::TEXT_SEA, TaskForcesAtSelectedLocation));

    const Location &base = *SelectedBase;
    std::string text;
    if (!base.Ocean) {
        text += BaseText(base) + ObjectiveText(base, Game->victory);
        if (Game->DynamicIndustry)
            text += IndustryText(base, LocMan->location);
    }
    text += TerrainText(base);
    if (!base.Ocean)
        text += "Nationality: " + Nations::GetNationality(base.Nationality) + "\n";
    text += ConvoysText(base) + "\n";
    for (const int team : {Teams::AXIS, Teams::ALLIED}) {
        const auto side = static_cast<std::size_t>(team);
        const bool isHidden = hidesEnemy && team != Team;
        const int units = DivisionsAtSelectedLocation[side] + SquadronsAtSelectedLocation[side] +
                          TaskForcesAtSelectedLocation[side];
        if (units == 0 && !isHidden)
            continue;
        const float intel = team == Team ? 100 : base.IntelLevel[static_cast<std::size_t>(Team)];
        text += Teams::GetName(team) + " " + Words::GetString(Words::TEXT_FORCES_PRESENT) + ":\n" +
                (isHidden ? Wording::Choose({"Unknown", "Desconocidas"}) : ForcesText(forces, side, intel)) +
                (team == Teams::AXIS ? "\n\n" : "");
    }
    Write(InfoText, text);
}

} // namespace quorvan
