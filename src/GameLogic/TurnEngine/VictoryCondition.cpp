#include "TurnEngine/VictoryCondition.h"

#include "Model/Location.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "scene/Fields.h"

#include <algorithm>
#include <string_view>

namespace quorvan {

namespace {

struct ScriptedNews {
    std::string_view Campaign;
    int Date;
    std::string_view Place;
    int Holder;
    std::string_view English;
    std::string_view Spanish; // empty where the English text serves
};

constexpr auto Month = Utilities::DateInt;

constexpr std::string_view GoldenSquare = "Pro-Axis 'Golden Square coup' launched in Iraq.";
constexpr std::string_view Uzice = "Yugoslavian launch uprising and form 'Republic of Uzice'.";
constexpr std::string_view UziceSpanish = "Yugoslavian launch uprising and form 'Republic of Uzice'";
constexpr std::string_view Bihac = "Yugoslavian partisans form 'Republic of Bihać'";
constexpr std::string_view Warsaw =
    "Warsaw Uprising commences! Polish partisans mobilize to liberate Warsaw.";
constexpr std::string_view WarsawSpanish =
    "¡Comienza el Levantamiento de Varsovia! Los partisanos polacos se movilizan para liberar Varsovia.";
constexpr std::string_view Slovakia =
    "Slovak National Uprising commences! Slovak partisans seize Banská Bystrica.";
constexpr std::string_view SlovakiaSpanish = "¡Comienza el Levantamiento Nacional Eslovaco! Los partisanos "
                                             "eslovacos se apoderan de Banská Bystrica.";

// clang-format off
constexpr ScriptedNews AllNews[] = {
    {"Europe1939",    Month(5, 1941),  "Baghdad",         Teams::ALLIED, GoldenSquare, ""},
    {"Europe1939",    Month(7, 1941),  "Kragujevac",      Teams::AXIS,   Uzice,        UziceSpanish},
    {"Europe1939",    Month(12, 1942), "Banja Luka",      Teams::AXIS,   Bihac,        ""},
    {"Europe1941",    Month(5, 1941),  "Baghdad",         Teams::ALLIED, GoldenSquare, ""},
    {"Europe1941",    Month(7, 1941),  "Kragujevac",      Teams::AXIS,   Uzice,        UziceSpanish},
    {"Europe1941",    Month(12, 1942), "Banja Luka",      Teams::AXIS,   Bihac,        ""},
    {"Europe1942",    Month(12, 1942), "Banja Luka",      Teams::AXIS,   Bihac,        ""},
    {"WesternDesert", Month(2, 1941),  "Tripoli",         Teams::AXIS,   "Germany sends reinforcements; Africa Korps arrives in Libya.",
                                                                         "Alemania envía refuerzos; Africa Korps llega a Libia."},
    {"WesternDesert", Month(5, 1941),  "Maleme",          Teams::ALLIED, "German paratroopers land in Crete.",
                                                                         "Paracaidistas alemanes aterrizan en Creta."},
    {"ElAlamein",     Month(11, 1942), "",                Teams::AXIS,   "Operation Torch commences; US troops land in north-west Africa.",
                                                                         "Comienza la Operación Antorcha; Las tropas estadounidenses desembarcan en el noroeste de África."},
    {"Stalingrad",    Month(11, 1942), "Kuybyshev",       Teams::ALLIED, "Soviets launch Operation Uranus; reinforcements arrive from the north.",
                                                                         "Los soviéticos lanzan la Operación Urano; llegan refuerzos del norte."},
    {"Overlord",      Month(8, 1944),  "Marseille",       Teams::AXIS,   "Operation Dragoon commences; US forces prepare to land in southern France.",
                                                                         "Comienza la Operación Dragón; Las fuerzas estadounidenses se preparan para aterrizar en el sur de Francia."},
    {"Bagration",     Month(8, 1944),  "Warsaw",          Teams::AXIS,   Warsaw,       WarsawSpanish},
    {"Bagration",     Month(9, 1944),  "Banská Bystrica", Teams::AXIS,   Slovakia,     SlovakiaSpanish},
    {"Europe1944",    Month(8, 1944),  "Warsaw",          Teams::AXIS,   Warsaw,       WarsawSpanish},
    {"Europe1944",    Month(9, 1944),  "Banská Bystrica", Teams::AXIS,   Slovakia,     SlovakiaSpanish},
    {"EastAfrica",    Month(8, 1940),  "Jimma",           Teams::AXIS,   "Ethiopian resistance forces launch uprising in Jimma.", ""},
    {"EastAfrica",    Month(9, 1940),  "Addis Ababa",     Teams::AXIS,   "Ethiopian resistance forces launch uprising in Addis Ababa.", ""},
    {"EastAfrica",    Month(12, 1940), "Awassa",          Teams::AXIS,   "Ethiopian resistance forces launch uprising in Awassa.", ""},
};
// clang-format on

} // namespace

void VictoryCondition::OnCreate() {
    if (Game)
        Game->victory = this;
    News.clear();
    for (const ScriptedNews &item : AllNews)
        if (item.Campaign == Object()->Name)
            News.push_back({{item.Date, {item.English, item.Spanish}}, item.Place, item.Holder});
}

bool VictoryCondition::Territory::Asks(const Location &l) const {
    return Wins && (std::ranges::count(Mandatory, &l) > 0 || std::ranges::count(Optional, &l) > 0);
}

bool VictoryCondition::Territory::IsWonBy(int team) const {
    const auto holds = [team](const Location *location) { return location->Team == team; };
    return Wins && std::ranges::all_of(Mandatory, holds) &&
           std::ranges::count_if(Optional, holds) >= OptionalsRequired;
}

VictoryCondition::Territory VictoryCondition::TerritoryOf(int team) const {
    const bool conquest = SandboxManager::SandboxEnabled; // of the whole map, not of objectives
    if (team == Teams::AXIS)
        return {AxisTerritoryVictory && !conquest, AxisMandatory, AxisOptional, AxisOptionalsRequired};
    return {AlliedTerritoryVictory && !conquest, AlliedMandatory, AlliedOptional, AlliedOptionalsRequired};
}

void VictoryCondition::Describe(Fields &fields) {
    fields("Game", Game);
    fields("AxisMandatory", AxisMandatory);
    fields("AxisOptional", AxisOptional);
    fields("AxisOptionalsRequired", AxisOptionalsRequired);
    fields("AlliedMandatory", AlliedMandatory);
    fields("AlliedOptional", AlliedOptional);
    fields("AlliedOptionalsRequired", AlliedOptionalsRequired);
    fields("VictoryTimeout", VictoryTimeout);
    fields("TimeoutTeam", TimeoutTeam);
    fields("AlliedTerritoryVictory", AlliedTerritoryVictory);
    fields("AxisTerritoryVictory", AxisTerritoryVictory);
    fields("AlliedIndustryTarget", AlliedIndustryTarget);
    fields("AxisIndustryTarget", AxisIndustryTarget);
    fields("AlliedCasualtyTarget", AlliedCasualtyTarget);
    fields("AxisCasualtyTarget", AxisCasualtyTarget);
    fields("DynamicIndustry", DynamicIndustry);
    fields("IndustryImprovementRate", IndustryImprovementRate);
    fields("AlliedIndustry", AlliedIndustry);
    fields("AxisIndustry", AxisIndustry);
    fields("StartMonth", StartMonth);
    fields("StartYear", StartYear);
    fields("StartOffsetDays", StartOffsetDays);
    fields("TimeIncrement", TimeIncrement);
    fields("DisplayTimeIncrement", DisplayTimeIncrement);
    fields("TemperatureOffset", TemperatureOffset);
    fields("DefaultCameraPosition", DefaultCameraPosition);
    fields("DefaultCameraZoom", DefaultCameraZoom);
    fields("AIAggression", AIAggression);
    fields("SurpriseAttack", SurpriseAttack);
    fields("Naval", Naval);
    fields("AllowNavalMoves", AllowNavalMoves);
    fields("NuclearWeapons", NuclearWeapons);
    fields("AltHistory", AltHistory);
    fields("RandomizedReinforcements", RandomizedReinforcements);
    fields("OffMapSupply", OffMapSupply);
    fields("HistoricalWarDeclarations", HistoricalWarDeclarations);
    fields("VichyFranceFormation", VichyFranceFormation);
    fields("NationalDefenceForces", NationalDefenceForces);
    fields("PlayerTeam", PlayerTeam);
    fields("Diplomacy", Diplomacy);
    fields("TeamNames", TeamNames);
}

} // namespace quorvan
