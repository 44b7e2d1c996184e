#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/Upkeep.h"
#include "platform/Log.h"
#include "platform/Random.h"

namespace quorvan {

namespace {

// Positions in the catalogue.
constexpr int SISSI_BATTALION = 61;
constexpr int SLOVAK_PARTISAN_BRIGADE = 62;
constexpr int POLISH_PARTISAN_BRIGADE = 65;
constexpr int ARBEGNOCH_GROUP = 87;
constexpr int ALLIED_PARTISAN_BRIGADE = 112;
constexpr int AXIS_PARTISAN_BRIGADE = 113;

bool IsYugoslav(int nation) {
    return nation == Nations::YUGOSLAVIA_NRA || nation == Nations::KINGDOM_OF_YUGOSLAVIA ||
           nation == Nations::CROATIA;
}

// In whose name the people of an occupied land rise.
int PartisanNation(int nation) {
    switch (nation) {
    case Nations::CROATIA:
        return Nations::YUGOSLAVIA_NRA;
    case Nations::SLOVAKIA:
        return Nations::SLOVAK_RESISTANCE;
    case Nations::VICHY_FRANCE:
    case Nations::FRANCE:
        return Nations::FREE_FRANCE;
    default:
        return nation;
    }
}

const DivisionType &PartisanType(int nation) {
    switch (nation) {
    case Nations::ETHIOPIA:
        return DivisionDictionary::DvnType[ARBEGNOCH_GROUP];
    case Nations::FINLAND:
        return DivisionDictionary::DvnType[SISSI_BATTALION];
    case Nations::SLOVAK_RESISTANCE:
        return DivisionDictionary::DvnType[SLOVAK_PARTISAN_BRIGADE];
    case Nations::POLAND:
        return DivisionDictionary::DvnType[POLISH_PARTISAN_BRIGADE];
    case Nations::YUGOSLAVIA_NRA:
        return DivisionDictionary::DvnType[DivisionDictionary::YUGOSLAV_PARTISAN_DIVISION];
    default:
        return DivisionDictionary::DvnType[Nations::GetTeam(nation) == Teams::AXIS ? AXIS_PARTISAN_BRIGADE
                                                                                   : ALLIED_PARTISAN_BRIGADE];
    }
}

// What partisans of some nations call themselves after their number; "" keeps the name of their type.
std::string_view PartisanTitle(int nation) {
    switch (nation) {
    case Nations::FREE_FRANCE:
        return " Brigade F.F.I.";
    case Nations::BELGIUM:
    case Nations::DUTCH:
    case Nations::DENMARK:
    case Nations::BRITAIN:
    case Nations::CANADA:
    case Nations::AUSTRALIA:
        return " Resistance Brigade";
    case Nations::US:
        return " Minutemen";
    default:
        return "";
    }
}

int SandboxChance(int level) {
    return level == 3 ? 12 : level == 4 ? 40 : 5;
}

int CampaignChance(int date) {
    if (date > Utilities::DateInt(9, 1944))
        return 30;
    return date > Utilities::DateInt(6, 1943) ? 20 : 10;
}

} // namespace

void Upkeep::RaisePartisans() {
    if (!SandboxManager::SandboxEnabled && !game.isCustomMission)
        RaiseYugoslavPartisans();
    else if (SandboxManager::PartisanLevel > 0)
        RaiseSandboxPartisans();
}

void Upkeep::RaiseSandboxPartisans() {
    const int level = SandboxManager::PartisanLevel;
    for (Location *location : game.lman->location) {
        const int land = location->Nationality;
        const bool restless = IsYugoslav(land) || land == Nations::POLAND || land == Nations::SLOVAKIA;
        const int nation = PartisanNation(land);
        if (location->Ocean || (level == 1 && !restless) || location->Team == Nations::GetTeam(nation) ||
            Random::Range(0, 100) >= SandboxChance(level))
            continue;
        Division *partisans =
            game.uman->AddDivision(UnitStore::Make<Division>(location, nation, &PartisanType(nation)));
        if (!partisans)
            continue;
        const std::string_view title = PartisanTitle(nation);
        if (!title.empty())
            partisans->Name = Utilities::Int2Ordinal(Random::Range(5, 200)).append(title);
        ReportPartisans(partisans);
    }
}

void Upkeep::RaiseYugoslavPartisans() {
    if (GameLogic::DateStatic <= Utilities::DateInt(1, 1942))
        return;
    for (Location *location : game.lman->location) {
        if (location->Ocean || location->Team != Teams::AXIS || !IsYugoslav(location->Nationality) ||
            Random::Range(0, 100) >= CampaignChance(GameLogic::DateStatic))
            continue;
        const int nation = Nations::YUGOSLAVIA_NRA;
        Division *partisans =
            game.uman->AddDivision(UnitStore::Make<Division>(location, nation, &PartisanType(nation)));
        if (partisans)
            ReportPartisans(partisans);
    }
}

void Upkeep::ReportPartisans(const Division *partisans) {
    Location *location = partisans->Location;
    game.ReportArrival(*partisans);
    Log::Info("Added partisan unit ", partisans->Name, " to LocationReinforcementAAR for ", location->Name);
    LogOwnAffair(location, "Partisans: " + partisans->Name + " forms in " + location->Name);
    location->IntelLevel[Teams::ALLIED] += 30;
}

} // namespace quorvan
