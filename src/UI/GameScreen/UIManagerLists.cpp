#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "Wording.h"
#include "interface/SceneParts.h"
#include "interface/ScrollView.h"
#include "interface/Toggle.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr float FullIntel = 500;
constexpr float IntelAfterVictory = 99999;

// The groups in which squadrons are listed; transports are in none.
int GroupOf(const Squadron &s) {
    switch (s.Type->Class) {
    case AircraftType::FIGHTER:
        return 0;
    case AircraftType::FIGHTER_BOMBER:
    case AircraftType::DIVE_BOMBER:
    case AircraftType::TORPEDO_BOMBER:
        return 1;
    case AircraftType::LEVEL_BOMBER:
        return 2;
    case AircraftType::RECON:
        return 3;
    default:
        return -1;
    }
}

int GroupOf(const TaskForce &t) {
    return t.AirWingCapacity() > 0 ? 0 : 1;
}

// The team's units at the place in groups, each in the order of the registry.
template <class U, std::size_t N>
std::vector<U *> Grouped(const std::array<U *, N> &registry, const Location *place, int team) {
    std::vector<U *> found;
    for (U *unit : registry)
        if (unit && unit->Location == place && unit->Team == team && GroupOf(*unit) >= 0)
            found.push_back(unit);
    std::ranges::stable_sort(found, {}, [](const U *unit) { return GroupOf(*unit); });
    return found;
}

} // namespace

float UIManager::IntelAtSelectedBase() const {
    return SelectedBase->IntelLevel[Team];
}

void UIManager::ClearList() {
    ItemToggle.assign(UnitManager::MAX_DVNS, nullptr);
    if (UnitListItemGridTransform)
        UnitListItemGridTransform->DestroyChildren();
    ResetRangeCircles(); // of those that were ticked
}

SceneObject *UIManager::AddItem(const SceneObject *form) {
    SceneObject *item = form->Copy(UnitListItemGridTransform);
    item->SetActive(true);
    return item;
}

void UIManager::KeepTick(const SceneObject *item, int slot) {
    Toggle *tick = item->Get<Toggle>();
    ItemToggle[slot] = tick;
    if (tick)
        tick->Changed.Listen([this](const Argument &) { UpdateSelected(); });
}

void UIManager::FinishList() {
    if (IntelAtSelectedBase() <= 0)
        AddItem(UnknownItem);
    Show(UnitListPanel->Child("NoUnits"), UnitListItemGridTransform->Children().empty());
}

// For another place or page; after an order the player goes on where he was.
void UIManager::BeginListAtTop() {
    if (ScrollView *view = UnitListPanel ? UnitListPanel->Get<ScrollView>() : nullptr)
        view->SetVerticalPosition(1);
}

// The units of the list have got other orders. Their ticks stay.
void UIManager::ShowNewOrders() {
    if (UnitListItemGridTransform)
        for (UnitMenuItem *item : UnitListItemGridTransform->GetInTree<UnitMenuItem>())
            item->ShowAgain();
}

void UIManager::RefreshDivisionList() {
    ClearList();
    OrderedDvns.clear();
    for (Division *d : UnitMan->dvn)
        if (d && d->Location == SelectedBase && (d->Team == Team || IntelAtSelectedBase() > 0))
            OrderedDvns.push_back(d);
    std::ranges::stable_sort(OrderedDvns, [this](const Division *a, const Division *b) {
        const bool ownA = a->Team == Team, ownB = b->Team == Team;
        return ownA != ownB ? ownA : a->Strength > b->Strength;
    });
    for (Division *d : OrderedDvns) {
        SceneObject *item = AddItem(DivisionItem);
        const float intel = d->Team == Team ? FullIntel
                            : GameOver      ? IntelAfterVictory
                                            : IntelAtSelectedBase();
        item->Get<UnitMenuItem>()->SetDivision(d, intel, Team, "");
        KeepTick(item, d->Index);
    }
    FinishList();
}

void UIManager::RefreshSquadronList() {
    ClearList();
    for (Squadron *s : Grouped(UnitMan->sqn, SelectedBase, Team)) {
        SceneObject *item = AddItem(SquadronItem);
        item->Get<UnitMenuItem>()->SetSquadron(s, FullIntel, Team, "");
        KeepTick(item, s->Index);
    }
    if (IntelAtSelectedBase() > 0)
        for (Squadron *s : Grouped(UnitMan->sqn, SelectedBase, OtherTeam))
            AddItem(SquadronItem)->Get<UnitMenuItem>()->SetSquadron(s, IntelAtSelectedBase(), Team, "");
    FinishList();
}

void UIManager::RefreshTaskForceList() {
    ClearList();
    for (TaskForce *t : Grouped(UnitMan->tf, SelectedBase, Team)) {
        SceneObject *item = AddItem(TaskForceItem);
        item->Get<UnitMenuItem>()->SetTaskForce(t, FullIntel, Team, "");
        KeepTick(item, t->Index);
    }
    if (IntelAtSelectedBase() > 0)
        for (TaskForce *t : Grouped(UnitMan->tf, SelectedBase, OtherTeam))
            AddItem(TaskForceItem)->Get<UnitMenuItem>()->SetTaskForce(t, IntelAtSelectedBase(), Team, "");
    FinishList();
}

// Ticks those of the listed units that the player commands and wants.
void UIManager::Tick(const std::function<bool(const Unit &)> &wanted) {
    for (const UnitMenuItem *item : UnitListItemGridTransform->GetInTree<UnitMenuItem>())
        if (const Unit *unit = item->ShownUnit(); IsCommanded(*unit) && wanted(*unit))
            item->Object()->Get<Toggle>()->SetOn(true);
}

void UIManager::SelectAll() {
    Tick([](const Unit &) { return true; });
}

void UIManager::DeselectAll() {
    for (Toggle *tick : ItemToggle)
        if (tick)
            tick->SetOn(false);
}

// Ticks the units of one kind and no others. The buttons of another tab's kind do nothing.
template <class U>
void UIManager::SelectKind(int tabOfKind, bool (*wanted)(const U &)) {
    if (tab != tabOfKind)
        return;
    DeselectAll();
    Tick([wanted](const Unit &unit) { return wanted(static_cast<const U &>(unit)); });
}

void UIManager::SelectFighters() {
    SelectKind<Squadron>(TAB_AIR, [](const Squadron &s) {
        return s.Type->Class == AircraftType::FIGHTER || s.Type->Class == AircraftType::FIGHTER_BOMBER;
    });
}

void UIManager::SelectLightBombers() {
    SelectKind<Squadron>(TAB_AIR, [](const Squadron &s) {
        return s.Type->Class == AircraftType::DIVE_BOMBER || s.Type->Class == AircraftType::TORPEDO_BOMBER;
    });
}

void UIManager::SelectBombers() {
    SelectKind<Squadron>(TAB_AIR,
                         [](const Squadron &s) { return s.Type->Class == AircraftType::LEVEL_BOMBER; });
}

void UIManager::SelectRecon() {
    SelectKind<Squadron>(TAB_AIR, [](const Squadron &s) { return s.Type->Class == AircraftType::RECON; });
}

void UIManager::SelectCarriers() {
    SelectKind<TaskForce>(TAB_SEA, [](const TaskForce &t) { return t.AirWingCapacity() > 0; });
}

void UIManager::SelectSubmarines() {
    SelectKind<TaskForce>(TAB_SEA, [](const TaskForce &t) { return t.SubmarineGroup(); });
}

void UIManager::SelectSurface() {
    SelectKind<TaskForce>(TAB_SEA,
                          [](const TaskForce &t) { return !t.SubmarineGroup() && t.AirWingCapacity() == 0; });
}

void UIManager::SelectAirborne() {
    SelectKind<Division>(TAB_GROUND, [](const Division &d) { return d.Type->Airborne; });
}

void UIManager::SelectArmour() {
    SelectKind<Division>(
        TAB_GROUND, [](const Division &d) { return d.Type->MovementType == DivisionType::MOVEMENT_TANK; });
}

void UIManager::SelectInfantry() {
    SelectKind<Division>(TAB_GROUND, [](const Division &d) {
        return d.Type->MovementType != DivisionType::MOVEMENT_TANK && !d.Type->Airborne;
    });
}

std::vector<TaskForce *> UIManager::TickedTaskForces() const {
    std::vector<TaskForce *> ticked;
    for (std::size_t slot = 0; slot < UnitMan->tf.size(); ++slot)
        if (ItemToggle[slot] && ItemToggle[slot]->IsOn() && UnitMan->tf[slot])
            ticked.push_back(UnitMan->tf[slot]);
    return ticked;
}

void UIManager::SplitSelected() {
    if (tab != TAB_SEA || !SelectedBase)
        return;
    for (TaskForce *t : TickedTaskForces()) {
        if (std::ranges::count(UnitMan->tf, nullptr) < t->TotalShipCount())
            PostAlert(Wording::Choose({"Too many task forces to split " + t->Name,
                                       "Hay demasiadas flotas para separar " + t->Name}));
        else
            UnitMan->SplitTaskForce(t);
    }
    RefreshTaskForceList();
    UpdateSelected();
}

void UIManager::MergeSelected() {
    if (tab != TAB_SEA || !SelectedBase)
        return;
    const std::vector<TaskForce *> ticked = TickedTaskForces();
    if (ticked.size() < 2)
        return;
    UnitMan->MergeTaskForces(ticked);
    RefreshTaskForceList();
    UpdateSelected();
}

} // namespace quorvan
