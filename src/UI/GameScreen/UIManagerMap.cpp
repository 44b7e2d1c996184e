#include "ArrowAnimator.h"
#include "GameScreen/UIManager.h"
#include "LineRendererArrow.h"
#include "MapCameraController.h"
#include "MapIcons.h"
#include "MapManager.h"
#include "MapView.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "VoronoiRegions.h"
#include "drawing/LineRenderer.h"
#include "interface/Layout.h"
#include "interface/SceneParts.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr float ArrowAboveMap = 1; // world units

// Hundreds of orders must neither bury the counters nor melt into them.
constexpr float PalerThanCounters = 0.8f;
constexpr float FlightThickness = 0.5f;
constexpr float FlightOpacity = 0.6f;

int SupplyLevel(const Division &d) {
    return d.Supply == 0                     ? Location::SUPPLYLEVEL_NONE
           : d.Supply < Division::SUPPLY_CAP ? Location::SUPPLYLEVEL_LOW
                                             : Location::SUPPLYLEVEL_OK;
}

} // namespace

// What the players know of the forces that stand there now.
std::vector<GameScreen::Forces> UIManager::SeeForces() const {
    std::vector<Forces> all(LocMan->location.size());
    const auto at = [&](const Unit *unit) -> Forces * {
        if (!unit || !unit->Location)
            return nullptr;
        const std::size_t place = static_cast<std::size_t>(unit->Location->LocationManagerIndex);
        return place < all.size() ? &all[place] : nullptr;
    };
    const auto command = [this](const Unit &unit, int &commanded) {
        if (Utilities::IsPlayerControlled(unit.Nationality, ActivePlayer))
            commanded = 1;
    };
    for (const Division *d : UnitMan->dvn)
        if (Forces *here = at(d)) {
            here->Men[d->Team] += d->Strength;
            here->Supply[d->Team] = std::max(here->Supply[d->Team], SupplyLevel(*d));
            command(*d, here->Commanded[0]);
        }
    for (const Squadron *s : UnitMan->sqn)
        if (Forces *here = at(s)) {
            ++here->Squadrons[s->Team];
            command(*s, here->Commanded[1]);
        }
    for (const TaskForce *t : UnitMan->tf)
        if (Forces *here = at(t)) {
            ++here->TaskForces[t->Team];
            command(*t, here->Commanded[2]);
        }
    const bool twoLook = turnEnded && GameLogic::PlayerCount > 1; // only what both know is shown then
    for (std::size_t i = 0; i < all.size(); ++i) {
        const Location &place = *LocMan->location[i];
        all[i].Unknown[Team] = place.IntelLevel[Team] == 0;
        all[i].Unknown[OtherTeam] = twoLook && place.IntelLevel[OtherTeam] == 0;
        if (all[i].Unknown == std::array{1, 1})
            all[i] = {.Unknown = {1, 1}}; // one question mark is enough
    }
    return all;
}

void UIManager::ShowForces(Location &place, const Forces &here) const {
    constexpr int Axis = Teams::AXIS, Allied = Teams::ALLIED;
    const std::size_t player = static_cast<std::size_t>(ActivePlayer);
    // Forces of the player's side at a place where he commands none are the friendly computer's.
    const int ally = GameLogic::PlayerNation[player] == -1 ? -1 : GameLogic::PlayerTeam[player];
    const auto leader = [&](int kind) { return here.Commanded[static_cast<std::size_t>(kind)] ? -1 : ally; };
    place.SetLandForcesPresent(here.Men[Allied], here.Men[Axis], leader(0));
    place.SetAirForcesPresent(here.Squadrons[Allied] > 0, here.Squadrons[Axis] > 0, leader(1));
    place.SetNavalForcesPresent(here.TaskForces[Allied] > 0, here.TaskForces[Axis] > 0, leader(2));
    place.SetupForceIconType(here.Supply[Allied], here.Supply[Axis], here.Unknown[Team], Team,
                             place.IsInWar());
    if (here.Unknown[OtherTeam] && !here.Unknown[Team])
        place.HideForces(Team);
}

void UIManager::UpdateUnitIcons() {
    WriteDate();
    if (!Game->victory)
        return; // a loaded game, before its campaign is set up
    const std::vector<Forces> forces = SeeForces();
    const std::vector<bool> told = PlacesTold();
    for (std::size_t i = 0; i < forces.size(); ++i) {
        Location &place = *LocMan->location[i];
        place.IsToReview = !told[i];
        ShowForces(place, told[i] || ForcesBefore.size() != forces.size() ? forces[i] : ForcesBefore[i]);
        place.SetTeamIcon(place.Team);
        place.SetAlliedObjective(false);
        place.SetAxisObjective(false);
    }
    for (const auto *objectives : {&Game->victory->AlliedMandatory, &Game->victory->AlliedOptional})
        for (Location *place : *objectives)
            place->SetAlliedObjective(true);
    for (const auto *objectives : {&Game->victory->AxisMandatory, &Game->victory->AxisOptional})
        for (Location *place : *objectives)
            place->SetAxisObjective(true);
    if (auto *icons = Scene()->Find<MapIcons>())
        icons->Refresh();
    if (MapManager::MAP_STYLE > MapManager::MAP_TRADITIONAL)
        if (auto *shading = Scene()->Find<VoronoiRegions>())
            shading->DisplayVoronoiDiagram();
}

// The view with which a campaign begins, and to which it returns after each turn: all places where they lie
// close together, else what the sides fight for.
void UIManager::ShowTheatre() const {
    constexpr float LargestTheatre = 3; // as a zoom; on larger maps the places would lie too close together
    const MapView *view = Scene()->Find<MapView>();
    if (!view || !MapCameraControl)
        return;
    Layout::UpdateAll(*Scene()); // in the first frame nothing has its place yet
    std::vector<Location *> objectives;
    for (const auto *wanted : {&Game->victory->AxisMandatory, &Game->victory->AxisOptional,
                               &Game->victory->AlliedMandatory, &Game->victory->AlliedOptional})
        objectives.insert(objectives.end(), wanted->begin(), wanted->end());
    MapView::Frame frame = view->FrameWithoutNames(LocMan->location);
    if (frame.Zoom <= LargestTheatre || objectives.empty())
        frame = view->FrameOf(LocMan->location);
    if (frame.Zoom > LargestTheatre && !objectives.empty())
        frame = view->FrameOf(objectives);
    MapCameraControl->DefaultPosition = frame.Position;
    MapCameraControl->DefaultZoomLevel = frame.Zoom;
    MapCameraControl->MoveCameraSmooth(frame.Position, frame.Zoom);
}

// The player sees his own orders, and where his allies march.
void UIManager::DrawOrder(Order &o, const std::vector<Location *> &path) {
    if (o.Unit->Team == OtherTeam || (Utilities::IsAllyOfPlayer(*o.Unit) && o.Type >= Order::ORDER_REBASE))
        return;
    if (path.empty())
        DrawLeg(o, o.Origin, o.Location, 0);
    for (std::size_t leg = 0; leg + 1 < path.size(); ++leg)
        DrawLeg(o, path[leg], path[leg + 1], static_cast<int>(leg));
}

void UIManager::DrawLeg(Order &o, const Location *from, const Location *to, int leg) {
    OrderArrowEntity *arrow = DrawArrow(from, to, o.Unit->Team, Utilities::IsAllyOfPlayer(*o.Unit), leg);
    if (!arrow)
        return;
    o.UIArrow.push_back(arrow);
    if (o.IsForSquadrons())
        ShowAsFlight(*arrow);
}

OrderArrowEntity *UIManager::DrawArrow(const Location *a, const Location *b, int team, bool FriendlyAIOrder,
                                       int queue) {
    const auto free = std::ranges::find_if(
        OrderArrow, [](const OrderArrowEntity &arrow) { return arrow.Inactive && arrow.gObj; });
    if (free == OrderArrow.end()) {
        Log::Error("Out of arrows! ", OrderArrow.size());
        return nullptr;
    }
    // Showing an arrow lets it grow from the start, so its leg is set last.
    free->gObj->SetActive(true);
    free->Inactive = false;
    ArrowAnimator &animator = *free->ArrowAnimator;
    animator.lr->Visible = true;
    animator.lr->Outline = TeamColour[FriendlyAIOrder ? team + 2 : team];
    animator.lr->StartColour = animator.lr->EndColour =
        Mix(animator.lr->Outline, Colour::White, PalerThanCounters);
    animator.lra->Thickness = 1;
    animator.lra->ArrowOrigin = a->Object()->Position() - Vector3{0, 0, ArrowAboveMap};
    animator.lra->ArrowTarget = b->Object()->Position() - Vector3{0, 0, ArrowAboveMap};
    animator.ResetArrow();
    animator.SetLeg(queue);
    return &*free;
}

// Orders of squadrons reach far over the map, so their arrows are the lightest.
void UIManager::ShowAsFlight(OrderArrowEntity &arrow) {
    LineRenderer &line = *arrow.ArrowAnimator->lr;
    for (Colour *colour : {&line.Outline, &line.StartColour, &line.EndColour})
        colour->a = FlightOpacity;
    arrow.ArrowAnimator->lra->Thickness = FlightThickness;
}

} // namespace quorvan
