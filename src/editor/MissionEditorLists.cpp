#include "MissionEditor.h"

#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "Wording.h"
#include "interface/SceneParts.h"
#include "interface/Toggle.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr float FullIntel = 999;

} // namespace

// The units at the selected place, the Allied ones first.
template <class U, std::size_t N, class Fill>
void MissionEditor::RefreshList(const std::array<U *, N> &units, const std::array<int, N> &arrivals,
                                const SceneObject *form, Fill fill) {
    ItemToggle.assign(N, nullptr);
    UnitListItemGridTransform->DestroyChildren();
    for (const int team : {Teams::ALLIED, Teams::AXIS})
        for (std::size_t slot = 0; slot < N; ++slot) {
            U *unit = units[slot];
            if (!unit || unit->Location != SelectedBase || unit->Team != team)
                continue;
            SceneObject *item = form->Copy(UnitListItemGridTransform);
            item->SetActive(true);
            const std::string arrival = arrivals[slot] > DateInt
                                            ? "Arrives " + Utilities::DateIntToText(arrivals[slot])
                                            : "Present at mission start";
            (item->Get<UnitMenuItem>()->*fill)(unit, FullIntel, team, arrival);
            ItemToggle[slot] = item->Get<Toggle>();
            ItemToggle[slot]->Changed.Listen([this](const Argument &) { UpdateSelected(); });
        }
    UpdateSelected(); // nothing in the new list is ticked
    if (ScrollView *view = UnitListPanel->Get<ScrollView>())
        view->SetVerticalPosition(1);
}

void MissionEditor::RefreshDivisionList() {
    RefreshList(dvn, DivisionArrivalDate, DivisionItem, &UnitMenuItem::SetDivision);
}

void MissionEditor::RefreshSquadronList() {
    RefreshList(sqn, SquadronArrivalDate, SquadronItem, &UnitMenuItem::SetSquadron);
}

void MissionEditor::RefreshTaskForceList() {
    RefreshList(tf, TaskForceArrivalDate, TaskForceItem, &UnitMenuItem::SetTaskForce);
}

std::vector<std::size_t> MissionEditor::TickedSlots() const {
    std::vector<std::size_t> ticked;
    for (std::size_t slot = 0; slot < ItemToggle.size(); ++slot)
        if (ItemToggle[slot] && ItemToggle[slot]->IsOn())
            ticked.push_back(slot);
    return ticked;
}

void MissionEditor::UpdateSelected() {
    SelectedUnits = static_cast<int>(TickedSlots().size());
    Show(OnScreenButtons, SelectedUnits > 0);
    mode = SelectedUnits > 0 ? UIManager::MODE_SELECT : UIManager::MODE_DEFAULT;
    if (SelectedUnits == 0)
        Hide(OrderText);
}

void MissionEditor::AddOrder(int order) {
    if (order == MISSIONEDITOR_DELETE)
        return DeleteTickedUnits();
    Hide(OnScreenButtons);
    const auto waitForPlace = [this, order](const char *prompt) {
        currentOrder = order;
        mode = UIManager::MODE_ORDER;
        Write(OrderText, prompt);
        Show(OrderText);
    };
    if (order == MISSIONEDITOR_MOVE)
        return waitForPlace("Move units...");
    if (order == MISSIONEDITOR_SELECTMAPCENTRE)
        return waitForPlace("Select a base...");
    if (order != MISSIONEDITOR_DUPLICATE)
        return;
    DuplicateUnits(TickedSlots());
    SelectBase(SelectedBase);
}

void MissionEditor::CancelOrder() {
    UpdateSelected();
    Hide(OrderText);
}

void MissionEditor::DeleteTickedUnits() {
    const std::vector<std::size_t> slots = TickedSlots();
    const auto deleteThem = [this, slots] {
        DeleteUnits(slots);
        SelectBase(SelectedBase);
    };
    if (slots.size() < 2)
        return deleteThem();
    const std::string count = std::to_string(slots.size());
    Ask(Wording::Choose({count + " units will be deleted.", "Se eliminarán " + count + " unidades."}),
        Wording::Choose({"Delete them", "Eliminarlas"}), deleteThem);
}

void MissionEditor::DeleteUnits(const std::vector<std::size_t> &slots) {
    for (const std::size_t slot : slots)
        if (tab == TAB_GROUND)
            dvn[slot] = nullptr;
        else if (tab == TAB_AIR)
            sqn[slot] = nullptr;
        else if (tab == TAB_SEA && tf[slot])
            DeleteTaskForce(slot);
}

// Its ships and their squadrons go with it.
void MissionEditor::DeleteTaskForce(std::size_t slot) {
    const TaskForce *fleet = tf[slot];
    for (Squadron *&squadron : sqn)
        if (squadron && squadron->InTaskForce(fleet))
            squadron = nullptr;
    PrintShipList();
    // The fleet itself no longer lists its sunk ones.
    for (Ship *ship : std::vector(UnitManager::Ships))
        if (ship->TaskForce == fleet) {
            Log::Info("Removing ship ", ship->Name);
            RemoveShip(ship);
        }
    PrintShipList();
    tf[slot] = nullptr;
}

void MissionEditor::DuplicateUnits(const std::vector<std::size_t> &slots) {
    for (const std::size_t slot : slots)
        if (tab == TAB_GROUND && dvn[slot])
            Duplicate(*dvn[slot]);
        else if (tab == TAB_AIR && sqn[slot])
            Duplicate(*sqn[slot]);
        else if (tab == TAB_SEA && tf[slot])
            Duplicate(*tf[slot]);
}

void MissionEditor::Duplicate(const Division &from) {
    Division *copy = AddDivision(UnitStore::Make<Division>(SelectedBase, from.Nationality, from.Type));
    if (!copy)
        return;
    Log::Info("Added duplicate ", copy->Name, " at ", SelectedBase->Name,
              " type: ", Nations::GetNationality(from.Type->Nationality), " ", from.Type->Name);
    copy->Strength = from.Strength;
    copy->Armour = from.Armour;
    copy->Guns = from.Guns;
    copy->Entrenchment = from.Entrenchment;
    copy->Morale = from.Morale;
    copy->Experience = from.Experience;
    copy->AIStatic = from.AIStatic;
}

// The copy of a carrier's squadron is based on land.
void MissionEditor::Duplicate(const Squadron &from) {
    Squadron *copy =
        AddSquadron(UnitStore::Make<Squadron>(SelectedBase, from.Nationality, DateInt, false, false, 25.0f));
    if (!copy)
        return;
    copy->Type = from.Type;
    copy->Experience = from.Experience;
    copy->Strength = from.Strength;
    copy->SetRandomName(from.Type, from.Carrier);
}

// Ships and carrier squadrons of the copy are new ones.
void MissionEditor::Duplicate(const TaskForce &from) {
    if (std::ranges::find(tf, nullptr) == tf.end())
        return;
    TaskForce *copy = UnitStore::Make<TaskForce>(from.Location, from.Nationality);
    copy->Experience = from.Experience;
    for (const Ship *ship : from.Ships) {
        copy->Ships.push_back(UnitStore::Make<Ship>(ship->Type, copy));
        copy->Ships.back()->Experience = ship->Experience;
        UnitManager::AddShip(copy->Ships.back());
    }
    copy->GenerateNameFromShips();
    Commission(copy);
}

void MissionEditor::PrintShipList() {
    if (!Log::Enabled)
        return;
    std::string names;
    for (const Ship *ship : UnitManager::Ships)
        names += ship->Name + ", ";
    Log::Info("SHIPLIST: ", names);
}

} // namespace quorvan
