#include "Combat/OwnershipPass.h"

#include "Combat/RollCall.h"
#include "LocalisationManager.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "platform/Random.h"

namespace quorvan {

namespace {

constexpr int REMNANT = 20; // men; fewer do not hold a place

} // namespace

void GameLogic::UpdateBaseOwnership() {
    OwnershipPass(*this).Run();
}

OwnershipPass::OwnershipPass(GameLogic &game) : game(game) {
    for (std::vector<int> &row : men)
        row.resize(game.lman->location.size());
    for (const Division *division : game.uman->dvn)
        if (division)
            Men(division->Team, *division->Location) += division->Strength;
}

void OwnershipPass::Run() {
    for (Location *location : game.lman->location)
        if (IsLost(*location))
            Capture(*location, Utilities::OtherTeam(location->Team));
}

bool OwnershipPass::IsLost(const Location &location) {
    const int holders = Men(location.Team, location);
    const int invaders = Men(Utilities::OtherTeam(location.Team), location);
    return invaders >= 1 && holders <= REMNANT && holders < invaders;
}

void OwnershipPass::Capture(Location &location, int capturer) {
    const int loser = location.Team;
    location.Team = capturer;
    if (location.Ocean)
        return;
    ReportCapture(location, capturer);
    for (Squadron *squadron : game.uman->sqn)
        if (squadron && squadron->Location == &location && squadron->Team == loser && !squadron->Carrier)
            Evacuate(*squadron, Loss::Capture);
    const RollCall before(game);
    if (capturer == Teams::ALLIED)
        FollowAlliedCapture(location);
    else
        FollowAxisCapture(location);
    for (const std::string &loss : before.Missing())
        Announce(loss);
}

void OwnershipPass::ReportCapture(Location &location, int capturer) const {
    AAR &report = game.ReportOf(&location);
    report.HistoryString.push_back(Teams::GetName(capturer) + " " +
                                   LocalisationManager::GetString(LocalisationManager::TEXT_CAPTURE) + " " +
                                   location.Name);
    report.AddLogLine(Teams::GetName(capturer) + " capture " + location.Name, AAR::CATEGORY_ENDTURN);
    report.Interesting = true;
    location.CapturedThisTurn = true;
    for (const Division *division : game.uman->dvn)
        if (division && division->Location == &location && division->Team == capturer)
            report.AddInvolvedDivision(division, ActionDisplayDivision::ROLE_ATTACKING);
}

void OwnershipPass::NationalSurrender(int ConqueredNation, int ConqueringTeam) {
    for (Location *location : LandOf(ConqueredNation))
        location->Team = ConqueringTeam;
    const auto atHome = [&](const Unit &unit) {
        return unit.Nationality == ConqueredNation && unit.Location->Nationality == ConqueredNation;
    };
    for (Division *division : game.uman->dvn)
        if (division && atHome(*division)) {
            Men(Nations::GetTeam(ConqueredNation), *division->Location) -= division->Strength;
            Remove(*division);
        }
    for (Squadron *squadron : game.uman->sqn) {
        if (!squadron)
            continue;
        if (atHome(*squadron))
            Disarm(*squadron);
        else if (squadron->Nationality != ConqueredNation)
            EvacuateForeigner(*squadron);
    }
}

// Squadrons on land that is suddenly no longer their side's.
void OwnershipPass::EvacuateForeigner(Squadron &squadron) {
    if (!squadron.Carrier && Nations::GetTeam(squadron.Nationality) != squadron.Location->Team)
        Evacuate(squadron, Loss::ChangeOfSides);
}

// The squadron flies out to another base, or is destroyed on the ground.
void OwnershipPass::Evacuate(Squadron &squadron, Loss loss) {
    AAR &report = game.ReportOf(squadron.Location);
    const std::string conqueror = Teams::GetDescriptor(squadron.Location->Team);
    Location *base = Random::Range(0, 100) <= 59 ? FindNewBase(squadron, loss) : nullptr;
    if (base) {
        report.AddLogLine(squadron.Name + " rebases to " + base->Name + " to escape " + conqueror + " forces",
                          AAR::CATEGORY_ENDTURN);
        squadron.Location = base;
        return;
    }
    report.AddLogLine(squadron.Name + " destroyed on ground by " + conqueror + " forces",
                      AAR::CATEGORY_ENDTURN);
    report.AddLoss(squadron.Team, squadron.Type, squadron.Strength, true);
    game.AddAirLosses(&squadron, squadron.Strength);
    game.ReportDestroyed(squadron, squadron.Location);
    Remove(squadron);
}

Location *OwnershipPass::FindNewBase(const Squadron &squadron, Loss loss) {
    Location *base = nullptr;
    for (Location *place : game.lman->location) {
        if (place->Team != squadron.Team || !Nations::InWar(place->Nationality) || place->Ocean)
            continue;
        const bool chosen = Random::Range(0, 100) <= 49;
        const bool dryForSeaplane = loss == Loss::Capture && squadron.Type->Seaplane && place->LandLocked;
        if (chosen && Utilities::DistanceBetween(squadron.Location, place) < squadron.Type->Range &&
            !dryForSeaplane)
            base = place;
    }
    return base;
}

} // namespace quorvan
