// What follows when the Allies take a key place.

#include "Combat/OwnershipPass.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Random.h"

namespace quorvan {

namespace {

// Positions in the catalogues.
constexpr int VOLKSSTURM_BATTALION = 70;
constexpr int BRIGATA_NERA = 71;
constexpr int ITALIAN_COMBAT_GROUP = 84;
constexpr int ROYAL_ROMANIAN_DIVISION = 111;
constexpr int ITALIAN_AIRACOBRA = 310;
constexpr int ITALIAN_BALTIMORE = 311;
constexpr int ITALIAN_SPITFIRE = 328;
constexpr int ROMANIAN_BF109 = 333;
constexpr int ROMANIAN_IAR81 = 334;

struct CombatGroup {
    const char *Name;
    int Men;
    int Armour;
    int Guns;
};

// clang-format off
constexpr std::array<CombatGroup, 6> COMBAT_GROUPS{{
    {"Combat Group 'Cremona'", 8675, 20, 95},
    {"Combat Group 'Legnano'", 8211,  0, 91},
    {"Combat Group 'Friuli'",  8471,  0, 85},
    {"Combat Group 'Mantova'", 8365,  0, 79},
    {"Combat Group 'Piceno'",  8331,  0, 92},
    {"Combat Group 'Folgore'", 8241,  0, 75},
}};
// clang-format on

bool IsYugoslavLand(const Location &location) {
    return location.Nationality == Nations::KINGDOM_OF_YUGOSLAVIA ||
           location.Nationality == Nations::YUGOSLAVIA_NRA || location.Nationality == Nations::CROATIA;
}

} // namespace

// Each check sees what the ones before it changed.
void OwnershipPass::FollowAlliedCapture(Location &location) {
    const VictoryCondition &campaign = *game.victory;
    if (campaign.HistoricalWarDeclarations && location.Name == "Algiers" &&
        location.Nationality == Nations::VICHY_FRANCE)
        VichySurrendersNorthAfrica();

    if (campaign.NationalDefenceForces && location.Name == "Rome" && location.Nationality == Nations::ITALY)
        ItalySignsArmistice(location);

    const Location *bucharest = Find("Bucharest");
    if (campaign.HistoricalWarDeclarations && bucharest && bucharest->Nationality == Nations::ROMANIA &&
        location.Nationality == Nations::ROMANIA && (Random::Range(0, 100) < 70 || &location == bucharest))
        KingMichaelLaunchesCoup();

    if (campaign.NationalDefenceForces && RousesMilitia(location, Nations::GERMANY) &&
        RaiseMilitia(Nations::GERMANY, true, 2, VOLKSSTURM_BATTALION, VOLKSSTURM_BATTALION))
        Announce(
            location.Name +
                " falls to the Allies; Volkssturm militia mobilise to defend remaining German territory.",
            location.Name + " cae en manos de los aliados; La milicia Volkssturm se moviliza para defender "
                            "el territorio alemán restante.");
}

void OwnershipPass::VichySurrendersNorthAfrica() {
    Announce(
        "Vichy French forces in North Africa surrender to Allies. Germany disbands remaining Vichy forces "
        "and seizes their territory.",
        "Las fuerzas francesas de Vichy en el norte de África se rinden a los aliados. Alemania disuelve las "
        "fuerzas restantes de Vichy y se apodera de su territorio.");
    HandOverPlayer(Nations::VICHY_FRANCE, Nations::FREE_FRANCE);
    for (Location *location : LandOf(Nations::VICHY_FRANCE))
        location->Nationality = location->Team == Teams::AXIS ? Nations::GERMANY : Nations::FREE_FRANCE;

    // West Africa goes over as a whole, but its troops count for the Allies only from the next pass on.
    if (Location *dakar = Find("Dakar")) {
        Location *libreville = Find("Libreville");
        dakar->Nationality = Nations::FREE_FRANCE;
        if (libreville)
            libreville->Nationality = Nations::FREE_FRANCE;
        for (Division *division : game.uman->dvn)
            if (division && division->Nationality == Nations::VICHY_FRANCE &&
                (division->Location == dakar || (libreville && division->Location == libreville))) {
                division->Nationality = Nations::FREE_FRANCE;
                division->Team = Teams::ALLIED;
                division->Type = &DivisionDictionary::DvnType[DivisionDictionary::FREE_FRENCH_DIVISION];
            }
    }

    for (Division *division : game.uman->dvn)
        if (division && division->Nationality == Nations::VICHY_FRANCE)
            Remove(*division);
    for (Squadron *squadron : game.uman->sqn)
        if (squadron && squadron->Nationality == Nations::VICHY_FRANCE)
            Disarm(*squadron);
    DisarmFleet(Nations::VICHY_FRANCE);
}

void OwnershipPass::ItalySignsArmistice(Location &rome) {
    Location *rhodes = Find("Rhodes");
    if (rhodes)
        rhodes->Nationality = Nations::KINGDOM_OF_ITALY;
    std::string english = "Italian government signs armistice with Allies.";
    std::string spanish = "El gobierno italiano firma el armisticio con los aliados.";
    if (RaiseMilitia(Nations::ITALY, false, 3, BRIGATA_NERA, BRIGATA_NERA)) {
        english +=
            " Fascist forces in northern Italy form the Italian Social Republic and continue to fight.";
        spanish +=
            " Las fuerzas fascistas en el norte de Italia forman la República Social Italiana y continúan "
            "luchando.";
    }
    Announce(english, spanish);
    ItalianTroopsChooseSides(rhodes);
    DisarmFleet(Nations::ITALY);
    RaiseKingdomOfItaly(rome);
}

// Garrisons abroad dissolve, join the partisans or, on Rhodes, the Allies. In Italy the troops fight on.
void OwnershipPass::ItalianTroopsChooseSides(const Location *rhodes) {
    for (Division *division : game.uman->dvn) {
        if (!division || division->Nationality != Nations::ITALY)
            continue;
        if (IsYugoslavLand(*division->Location)) {
            if (Random::Range(0, 100) <= 49)
                Remove(*division);
            else
                ChangeSides(*division, Nations::YUGOSLAVIA_NRA,
                            DivisionDictionary::YUGOSLAV_PARTISAN_DIVISION, {0.4f, 0.6f});
        } else if (rhodes && division->Location == rhodes) {
            division->Armour = 0;
            ChangeSides(*division, Nations::KINGDOM_OF_ITALY, ITALIAN_COMBAT_GROUP);
        }
    }
    for (Squadron *squadron : game.uman->sqn)
        if (squadron && rhodes && squadron->Location == rhodes && squadron->Nationality == Nations::ITALY)
            Disarm(*squadron);
}

void OwnershipPass::RaiseKingdomOfItaly(Location &rome) {
    const int nation = Nations::KINGDOM_OF_ITALY;
    for (const CombatGroup &group : COMBAT_GROUPS)
        Raise(UnitStore::Make<Division>(group.Name, &rome, nation,
                                        &DivisionDictionary::DvnType[ITALIAN_COMBAT_GROUP], group.Men,
                                        group.Armour, group.Guns, false, -1.f));
    RaiseSquadron("10° Gruppo", rome, nation, ITALIAN_AIRACOBRA);
    RaiseSquadron("28° Gruppo 'Stormo Baltimore'", rome, nation, ITALIAN_BALTIMORE);
    rome.Nationality = nation;

    if (Location *naples = Find("Naples")) {
        naples->Nationality = nation;
        if (naples->Team == Teams::ALLIED)
            RaiseSquadron("20° Gruppo", *naples, nation, ITALIAN_SPITFIRE);
    }
    for (const char *name : {"Anzio", "Taranto"})
        if (Location *location = Find(name))
            location->Nationality = nation;
}

// The land goes over with its troops, but for the places where others of the Axis stand.
void OwnershipPass::KingMichaelLaunchesCoup() {
    Announce("King Michael launches coup against Antonescu's dictatorship; Romania joins Allies.");
    HandOverPlayer(Nations::ROMANIA, Nations::KINGDOM_OF_ROMANIA);
    for (Division *division : game.uman->dvn)
        if (division && division->Nationality == Nations::ROMANIA)
            ChangeSides(*division, Nations::KINGDOM_OF_ROMANIA, ROYAL_ROMANIAN_DIVISION);
    for (Location *location : LandOf(Nations::ROMANIA)) {
        location->Nationality = Nations::KINGDOM_OF_ROMANIA;
        if (Men(Teams::AXIS, *location) < 1)
            location->Team = Teams::ALLIED;
    }
    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron)
            continue;
        if (squadron->Nationality == Nations::ROMANIA) {
            const bool flies109 =
                squadron->Type->Class == AircraftType::FIGHTER && Random::Range(0, 100) <= 59;
            squadron->Nationality = Nations::KINGDOM_OF_ROMANIA;
            squadron->Team = Teams::ALLIED;
            squadron->Type = &AircraftDictionary::AcType[flies109 ? ROMANIAN_BF109 : ROMANIAN_IAR81];
        }
        EvacuateForeigner(*squadron);
    }
    DisarmFleet(Nations::ROMANIA);
}

} // namespace quorvan
