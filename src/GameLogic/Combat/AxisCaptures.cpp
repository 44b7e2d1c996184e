// What follows when the Axis takes a key place.

#include "Combat/OwnershipPass.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "platform/Random.h"

#include <algorithm>
#include <functional>

namespace quorvan {

namespace {

// Positions in the catalogues.
constexpr int US_INFANTRY_DIVISION = 7;
constexpr int RIFLE_DIVISION = 13;
constexpr int LATE_RIFLE_DIVISION = 14;
constexpr int FRENCH_GARRISON = 34;
constexpr int VICHY_DIVISION = 63;
constexpr int HOME_GUARD_BATTALION = 69;
constexpr int FRENCH_LATE298 = 344;
constexpr int FRENCH_VINDICATOR = 348;
constexpr int FRENCH_LOIRE130 = 361;
constexpr int VICHY_D520 = 140;
constexpr int VICHY_POTEZ631 = 141;
constexpr int VICHY_LOIRE130 = 376;
constexpr int VICHY_LATE298 = 377;
constexpr int VICHY_VINDICATOR = 378;

// The naval types have counterparts of their own.
int VichyType(const AircraftType &french) {
    switch (french.DictionaryIndex) {
    case FRENCH_LATE298:
        return VICHY_LATE298;
    case FRENCH_VINDICATOR:
        return VICHY_VINDICATOR;
    case FRENCH_LOIRE130:
        return VICHY_LOIRE130;
    default:
        return french.Class == AircraftType::FIGHTER ? VICHY_D520 : VICHY_POTEZ631;
    }
}

struct Surrender {
    const char *Capital;
    int Nation;
    const char *News;
};

constexpr std::array<Surrender, 3> SURRENDERS{
    {{"Brussels", Nations::BELGIUM, "Brussels has fallen; Belgian army surrenders."},
     {"Amsterdam", Nations::DUTCH, "Amsterdam has fallen; Dutch army surrenders."},
     {"Copenhagen", Nations::DENMARK, "Copenhagen has fallen; Danish army surrenders."}}};

constexpr std::array<const char *, 8> EASTERN_POLAND{"Brest-Litovsk", "Bialystok", "Pinsk",  "Lutsk",
                                                     "Baranowicze",   "Grodno",    "Vilnia", "Lwow"};

} // namespace

// Each check sees what the ones before it changed.
void OwnershipPass::FollowAxisCapture(Location &location) {
    if (game.victory->HistoricalWarDeclarations) {
        if (location.Name == "Paris" && location.Nationality == Nations::FRANCE)
            ParisFalls();
        const Location *bialystok = Find("Bialystok");
        if (location.Name == "Warsaw" && bialystok && bialystok->Nationality == Nations::POLAND)
            SovietsAnnexEasternPoland();
        for (const Surrender &surrender : SURRENDERS)
            if (location.Name == surrender.Capital && location.Nationality == surrender.Nation) {
                Announce(surrender.News);
                location.Nationality = Nations::GERMANY;
                NationalSurrender(surrender.Nation, Teams::AXIS);
            }
        if (YugoslaviaCollapses(location))
            YugoslavsJoinPartisans();
    }
    if (game.victory->NationalDefenceForces)
        RouseAlliedMilitia(location);
}

void OwnershipPass::RouseAlliedMilitia(const Location &location) {
    const std::string &name = location.Name;
    if (RousesMilitia(location, Nations::BRITAIN) &&
        RaiseMilitia(Nations::BRITAIN, true, 2, HOME_GUARD_BATTALION, HOME_GUARD_BATTALION))
        Announce(
            name +
                " falls to the Axis; Home Guard battalions mobilise to defend remaining British territory.",
            name + " cae en manos del Eje; Los batallones de la 'Home Guard' se movilizan para defender el "
                   "territorio británico restante. ");
    if (RousesMilitia(location, Nations::US) &&
        RaiseMilitia(Nations::US, true, 1, US_INFANTRY_DIVISION, US_INFANTRY_DIVISION))
        Announce(
            name + " falls to the Axis; National Guard infantry divisions mobilise to defend remaining US "
                   "territory.",
            name +
                " cae en manos del Eje; Los batallones de la Guardia Nacional se movilizan para defender el "
                "territorio estadounidense restante. ");
    if (location.Nationality == Nations::USSR && location.Size > 50 &&
        RaiseMilitia(Nations::USSR, false, 1, RIFLE_DIVISION, LATE_RIFLE_DIVISION))
        Announce(name + " falls to the Axis; Soviet Union conscripts additional forces to defend remaining "
                        "territory.");
}

void OwnershipPass::ParisFalls() {
    Announce("Paris has fallen; France signs an armistice with Germany. Vichy French regime takes control of "
             "remaining French territory.",
             "París ha caído; Francia firma un armisticio con Alemania. El régimen francés de Vichy toma el "
             "control "
             "del resto del territorio francés.");
    HandOverPlayer(Nations::FRANCE, Nations::FREE_FRANCE);
    game.SetDiplomacyLevel(Nations::FREE_FRANCE, Nations::DIPLOMACY_AT_WAR); // it fights on
    DivideFrance();
    FrenchDivisionsChooseSides();
    FrenchFleetChoosesSides();
    FrenchSquadronsChooseSides();

    if (Location *london = Find("London")) {
        for (int i = 0; i < 3; ++i)
            Raise(UnitStore::Make<Squadron>(london, Nations::FREE_FRANCE, GameLogic::DateStatic, false, false,
                                            25.f));
        Raise(UnitStore::Make<Division>(london, Nations::FREE_FRANCE));
    }
}

// Germany occupies the north and the Atlantic coast.
void OwnershipPass::DivideFrance() {
    for (Location *location : LandOf(Nations::FRANCE)) {
        location->Nationality = Nations::VICHY_FRANCE;
        location->Team = Teams::AXIS;
    }
    if (const Location *vichy = Find("Vichy"))
        for (Location *location : LandOf(Nations::VICHY_FRANCE))
            if (location->TransformCached.y > vichy->TransformCached.y)
                location->Nationality = Nations::GERMANY;
    for (const char *name : {"Bordeaux", "La Rochelle"})
        if (Location *location = Find(name))
            location->Nationality = Nations::GERMANY;
}

void OwnershipPass::FrenchDivisionsChooseSides() {
    const DivisionType *garrison = &DivisionDictionary::DvnType[FRENCH_GARRISON];
    for (Division *division : game.uman->dvn) {
        if (!division || division->Nationality != Nations::FRANCE)
            continue;
        const Location &place = *division->Location;
        if (place.Team != Teams::AXIS) {
            ChangeSides(*division, Nations::FREE_FRANCE, DivisionDictionary::FREE_FRENCH_DIVISION);
        } else if (division->Type == garrison || Random::Range(0, 100) <= 39) {
            Men(division->Team, place) -= division->Strength;
            Remove(*division);
        } else {
            ChangeSides(*division, Nations::VICHY_FRANCE, VICHY_DIVISION, {0.5f, 0.7f});
        }
    }
}

// After the fleet: those aboard go with it.
void OwnershipPass::FrenchSquadronsChooseSides() {
    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron)
            continue;
        if (squadron->Carrier)
            squadron->Location = squadron->Carrier->TaskForce->Location;
        const int side = squadron->Carrier ? squadron->Carrier->TaskForce->Team : squadron->Location->Team;
        if (squadron->Nationality != Nations::FRANCE) {
            EvacuateForeigner(*squadron);
        } else if (side == Teams::ALLIED) {
            squadron->Nationality = Nations::FREE_FRANCE;
            squadron->Team = Teams::ALLIED;
        } else if (Random::Range(0, 100) > 49 || squadron->Carrier) {
            squadron->Nationality = Nations::VICHY_FRANCE;
            squadron->Team = Teams::AXIS;
            squadron->Type = &AircraftDictionary::AcType[VichyType(*squadron->Type)];
            if (!squadron->Carrier)
                SendHome(*squadron, squadron->Type->Seaplane);
        } else {
            Disarm(*squadron);
        }
    }
}

void OwnershipPass::FrenchFleetChoosesSides() {
    for (TaskForce *taskForce : game.uman->tf) {
        if (!taskForce || taskForce->Nationality != Nations::FRANCE)
            continue;
        const bool vichy = Nations::GetTeam(taskForce->Location->Nationality) == Teams::AXIS;
        const int nation = vichy ? Nations::VICHY_FRANCE : Nations::FREE_FRANCE;
        taskForce->Nationality = nation;
        taskForce->Team = Nations::GetTeam(nation);
        for (Ship *ship : taskForce->Ships)
            if (ship->Nationality == Nations::FRANCE)
                ship->Nationality = nation;
        if (vichy)
            SendHome(*taskForce, true);
    }
}

// To the nearest place of its nation. Abroad a neutral unit would be drawn into the war of others.
void OwnershipPass::SendHome(Unit &unit, bool needsPort) const {
    const auto distance = [&](const Location *place) {
        return Utilities::DistanceBetween(unit.Location, place);
    };
    std::vector<Location *> homes = LandOf(unit.Nationality);
    std::erase_if(homes, [&](const Location *place) {
        return place->Ocean || (needsPort && place->LandLocked) || place->Team != unit.Team;
    });
    if (!homes.empty())
        unit.Location = *std::ranges::min_element(homes, {}, distance);
}

// Once, however often Warsaw falls, and not where troops of the Axis have come first. Afterwards only those
// who have fled to the Soviets are disarmed, while these keep out of the war with Germany.
void OwnershipPass::SovietsAnnexEasternPoland() {
    std::vector<Location *> places, annexed;
    for (const char *name : EASTERN_POLAND)
        if (Location *location = Find(name)) {
            places.push_back(location);
            if (location->Team == Teams::ALLIED && Men(Teams::AXIS, *location) < 1)
                annexed.push_back(location);
        }
    const auto isSoviet = [](const Location *place) { return place->Nationality == Nations::USSR; };
    if (std::ranges::any_of(places, isSoviet)) {
        std::erase_if(places, std::not_fn(isSoviet));
        if (game.SovietsFightOnlyFinland)
            DisarmPoles(places);
        return;
    }
    if (annexed.empty())
        return;
    Announce("Soviet Union invades and annexes eastern Poland.",
             "La Unión Soviética invade y anexa el este de Polonia.");
    DisarmPoles(places);
    CancelOrdersTo(places);
    for (Location *location : annexed) {
        location->Nationality = Nations::USSR;
        Raise(*location, Nations::USSR, RIFLE_DIVISION);
    }
}

void OwnershipPass::DisarmPoles(const std::vector<Location *> &places) {
    const auto isThere = [&](const Unit *unit) {
        return unit && unit->Nationality == Nations::POLAND && std::ranges::count(places, unit->Location) > 0;
    };
    for (Division *division : game.uman->dvn)
        if (isThere(division))
            Remove(*division);
    for (Squadron *squadron : game.uman->sqn)
        if (isThere(squadron))
            Disarm(*squadron);
}

// Nobody moves into the annexed places any more, and no ally comes to Poland's help.
void OwnershipPass::CancelOrdersTo(const std::vector<Location *> &places) {
    for (Order *order : game.order) {
        if (!order)
            continue;
        const bool annexed = std::ranges::count(places, order->Location) > 0;
        if (!annexed &&
            (order->Location->Nationality != Nations::POLAND || order->Unit->Team != Teams::ALLIED))
            continue;
        Log::Info("Annexation of Poland: Cancelling ", annexed ? "order for " : "extra order for ",
                  order->Unit->Name, " to ", Order::GetDescription(order->Type), " ", order->Location->Name);
        game.DeleteOrder(order);
    }
}

// While the Allies still hold some of the kingdom, any loss may be the last straw.
bool OwnershipPass::YugoslaviaCollapses(const Location &location) {
    if (!LandOf(Nations::YUGOSLAVIA_NRA).empty())
        return false;
    const std::vector<Location *> kingdom = LandOf(Nations::KINGDOM_OF_YUGOSLAVIA);
    const bool holdsOut =
        std::ranges::any_of(kingdom, [](const Location *place) { return place->Team == Teams::ALLIED; });
    if (holdsOut && Random::Range(0, 100) > 19)
        return false;
    return location.Nationality == Nations::KINGDOM_OF_YUGOSLAVIA || location.Nationality == Nations::CROATIA;
}

void OwnershipPass::YugoslavsJoinPartisans() {
    const int kingdom = Nations::KINGDOM_OF_YUGOSLAVIA;
    const int partisans = Nations::YUGOSLAVIA_NRA;
    Announce("King Peter II flees Yugoslavia; remaining Yugoslavian forces join partisan movements.");
    HandOverPlayer(kingdom, partisans);
    for (Location *location : LandOf(kingdom))
        location->Nationality = partisans;
    for (Division *division : game.uman->dvn)
        if (division && division->Nationality == kingdom) {
            division->Nationality = partisans;
            Thin(*division, {0.5f, 0.8f}, {0.5f, 0.7f});
        }
    for (Squadron *squadron : game.uman->sqn)
        if (squadron && squadron->Nationality == kingdom)
            squadron->Nationality = partisans;
    for (TaskForce *taskForce : game.uman->tf)
        if (taskForce && taskForce->Nationality == kingdom)
            taskForce->Nationality = partisans;
}

} // namespace quorvan
