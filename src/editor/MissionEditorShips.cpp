#include "MissionEditor.h"

#include "AirAndNavy/ShipDictionary.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitStore.h"
#include "interface/Button.h"
#include "interface/Dropdown.h"
#include "interface/TextField.h"
#include "platform/Log.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

std::string OptionOf(const WarshipType &type) {
    return type.Name + " " + WarshipType::ClassString(type.Class);
}

} // namespace

// A row a ship, and one to add another. Every ship's own class is offered, even if it is foreign or out of
// date.
void MissionEditor::ShowDetails(const TaskForce &fleet) {
    ShipItemParent->DestroyChildren();
    ShipTypeDropdownList.clear();
    for (WarshipType &type : ShipDictionary::ShType)
        if (type.Nationality == fleet.Nationality && type.IntroDate <= DateInt && DateInt <= type.OutroDate)
            ShipTypeDropdownList.push_back(&type);
    for (const Ship *ship : fleet.Ships)
        if (std::ranges::find(ShipTypeDropdownList, ship->Type) == ShipTypeDropdownList.end())
            ShipTypeDropdownList.push_back(ship->Type);

    for (std::size_t i = 0; i < fleet.Ships.size(); ++i)
        AddShipRow(static_cast<int>(i), *fleet.Ships[i]);
    SceneObject *last = AddShipItem->Copy(ShipItemParent);
    last->SetActive(true);
    last->Children()[0]->Get<Button>()->Clicked.Listen([this](const Argument &) { AddShipToTaskforce(); });
}

void MissionEditor::AddShipRow(int index, const Ship &ship) {
    SceneObject *row = ShipItem->Copy(ShipItemParent);
    row->SetActive(true);
    auto *name = row->Children()[0]->Get<TextField>();
    name->SetText(ship.Name);
    name->Changed.Listen([this, index, name](const Argument &) { SetShipName(index, name); });

    auto *type = row->Children()[1]->Get<Dropdown>();
    std::vector<Dropdown::Option> options;
    for (const WarshipType *offered : ShipTypeDropdownList)
        options.push_back({OptionOf(*offered)});
    type->SetOptions(std::move(options));
    type->SetValue(
        static_cast<int>(std::ranges::find(ShipTypeDropdownList, ship.Type) - ShipTypeDropdownList.begin()));
    type->Changed.Listen([this, index, type](const Argument &) { SetShipType(index, type); });

    row->Children()[2]->Get<Button>()->Clicked.Listen(
        [this, index](const Argument &) { RemoveShipFromTaskforce(index); });
}

Ship *MissionEditor::SelectedShip(int index) const {
    const TaskForce *fleet = SelectedTaskForce();
    const bool exists = fleet && index >= 0 && index < fleet->TotalShipCount();
    return exists ? fleet->Ships[static_cast<std::size_t>(index)] : nullptr;
}

void MissionEditor::SetShipName(int index, const TextField *newName) {
    if (Ship *ship = SelectedShip(index))
        ship->Name = newName->Text();
}

// By its place in the list: several nations have classes of one name.
void MissionEditor::SetShipType(int index, const Dropdown *typeDropdown) {
    const std::size_t chosen = static_cast<std::size_t>(typeDropdown->Value());
    Ship *ship = SelectedShip(index);
    if (!ship || chosen >= ShipTypeDropdownList.size())
        return;
    Log::Info("Setting ship ", index, " in TF ", SelectedUnit->Name, " to ", typeDropdown->ChosenText());
    --ship->Type->ExistingShips;
    ship->Type = ShipTypeDropdownList[chosen];
    ++ship->Type->ExistingShips;
    Log::Info("New type: ", ship->Type->Name);
}

// As if it had never been built: another ship can take its name.
void MissionEditor::RemoveShip(Ship *ship) {
    std::erase(UnitManager::Ships, ship);
    --ship->Type->ExistingShips;
    ship->TaskForce = nullptr;
}

// The squadrons aboard leave the mission with their carrier.
void MissionEditor::RemoveShipFromTaskforce(int index) {
    Log::Info("RemoveShipFromTaskforce ", index);
    if (Ship *ship = SelectedShip(index)) {
        Log::Info("Deleting ", ship->FullName());
        for (Squadron *&squadron : sqn)
            if (squadron && squadron->Carrier == ship)
                squadron = nullptr;
        std::erase(SelectedTaskForce()->Ships, ship);
        RemoveShip(ship);
    }
    OpenUnitDetails(SelectedUnit);
}

// Another ship of the last one's class; the first ship is of any class of the nation.
void MissionEditor::AddShipToTaskforce() {
    if (TaskForce *fleet = SelectedTaskForce()) {
        WarshipType *type =
            fleet->Ships.empty()
                ? std::ranges::find(ShipDictionary::ShType, fleet->Nationality, &WarshipType::Nationality)
                : fleet->Ships.back()->Type;
        if (type != ShipDictionary::ShType.end()) {
            fleet->Ships.push_back(UnitStore::Make<Ship>(type, fleet));
            UnitManager::AddShip(fleet->Ships.back());
        }
    }
    OpenUnitDetails(SelectedUnit);
}

} // namespace quorvan
