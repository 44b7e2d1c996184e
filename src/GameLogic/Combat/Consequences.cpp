// What the consequences of captures have in common.

#include "Combat/OwnershipPass.h"

#include "AirAndNavy/AircraftDictionary.h"
#include "GameScreen.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

Location *OwnershipPass::Find(std::string_view name) const {
    return game.lman->GetLocation(name);
}

std::vector<Location *> OwnershipPass::LandOf(int nation) const {
    std::vector<Location *> land;
    for (Location *location : game.lman->location)
        if (location->Nationality == nation)
            land.push_back(location);
    return land;
}

void OwnershipPass::Announce(std::string_view english, std::string_view spanish) const {
    game.ui->NewsQueue.emplace_back(GameLogic::DateStatic,
                                    std::initializer_list<std::string_view>{english, spanish});
}

// What the nation's troops did this turn counts as the new one's.
void OwnershipPass::HandOverPlayer(int from, int to) const {
    for (AAR &report : game.LocationAAR)
        report.NationInvolved[to] |= report.NationInvolved[from];
    if (std::ranges::count(GameLogic::PlayerNation, from) == 0)
        return;
    std::ranges::replace(GameLogic::PlayerNation, from, to);
    game.SeatPlayers();
    game.BriefCommanders();
    Announce("From now on you play " + Nations::GetName(to) + ".");
}

// The loss of a large home town alarms the nation, that of a small one only sometimes.
bool OwnershipPass::RousesMilitia(const Location &location, int nation) const {
    return location.IsHomeOf(nation) && (location.Size > 40 || Random::Range(0, 100) <= 49);
}

bool OwnershipPass::RaiseMilitia(int nation, bool homeOnly, int most, int firstType, int lastType) {
    int raised = 0;
    for (Location *location : LandOf(nation)) {
        if (location->Team != Nations::GetTeam(nation) || IsLost(*location) ||
            (homeOnly && !location->IsHomeOf(nation)))
            continue;
        const int divisions = Random::Range(0, most + 1);
        for (int i = 0; i < divisions; ++i)
            Raise(*location, nation, Random::Range(firstType, lastType + 1));
        raised += divisions;
    }
    return raised > 0;
}

void OwnershipPass::Raise(Location &location, int nation, int type) const {
    Raise(UnitStore::Make<Division>(&location, nation, &DivisionDictionary::DvnType[type]));
}

void OwnershipPass::Raise(Division *division) const {
    if (game.uman->AddDivision(division))
        game.ReportArrival(*division);
}

void OwnershipPass::Raise(Squadron *squadron) const {
    if (game.uman->AddSquadron(squadron))
        game.ReportArrival(*squadron);
}

void OwnershipPass::RaiseSquadron(std::string_view name, Location &location, int nation, int type) const {
    Raise(UnitStore::Make<Squadron>(std::string(name), &location, nation, &AircraftDictionary::AcType[type],
                                    20, -1.f, true));
}

void OwnershipPass::ChangeSides(Division &division, int nation, int type, Share left) {
    Men(division.Team, *division.Location) -= division.Strength;
    division.Nationality = nation;
    division.Team = Nations::GetTeam(nation);
    division.Type = &DivisionDictionary::DvnType[type];
    if (left.Most < 1)
        Thin(division, left, left);
    Men(division.Team, *division.Location) += division.Strength;
}

void OwnershipPass::Thin(Division &division, Share men, Share guns) {
    division.Strength =
        Text::ToInt(Random::Range(men.Least, men.Most) * static_cast<float>(division.Strength));
    division.Guns = Text::ToInt(Random::Range(guns.Least, guns.Most) * static_cast<float>(division.Guns));
    division.Armour = 0;
}

void OwnershipPass::Remove(Division &division) const {
    division.Exists = false;
    game.uman->dvn[division.Index] = nullptr;
}

void OwnershipPass::Remove(Squadron &squadron) const {
    squadron.Exists = false;
    game.uman->sqn[squadron.Index] = nullptr;
}

void OwnershipPass::Disarm(Squadron &squadron) const {
    squadron.Status = Unit::STATUS_SURRENDERED;
    Remove(squadron);
}

void OwnershipPass::DisarmFleet(int nation) const {
    int ships = 0;
    for (TaskForce *&slot : game.uman->tf) {
        TaskForce *taskForce = slot;
        if (!taskForce || taskForce->Nationality != nation)
            continue;
        for (Squadron *squadron : game.uman->sqn)
            if (squadron && squadron->InTaskForce(taskForce))
                Remove(*squadron);
        ships += taskForce->TotalShipCount();
        taskForce->Exists = false;
        slot = nullptr;
    }
    if (ships > 0)
        Announce("The " + Nations::GetNationality(nation) + " fleet (" + Text::N0(ships) +
                 (ships == 1 ? " ship" : " ships") + ") is disarmed and takes no further part in the war.");
}

} // namespace quorvan
