#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "GameScreen/UIManager.h"
#include "GameScreen/UnitMenuItem.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/Order.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "RangeCircleRenderer.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "drawing/LineRenderer.h"
#include "interface/Layout.h"
#include "interface/SceneParts.h"
#include "interface/Toggle.h"
#include "platform/Text.h"

#include <algorithm>
#include <utility>

namespace quorvan {

namespace {

constexpr float ExactIntel = 100;
constexpr float LabelBelowCircle = 0.1f; // world units

// The units whose tick is on, in the order of their slots.
template <class U, std::size_t N>
std::vector<const U *> Ticked(const std::vector<Toggle *> &ticks, const std::array<U *, N> &registry) {
    std::vector<const U *> found;
    for (std::size_t slot = 0; slot < N; ++slot)
        if (ticks[slot] && ticks[slot]->IsOn() && registry[slot] && registry[slot]->Location)
            found.push_back(registry[slot]);
    return found;
}

// The ticked units that the player commands.
template <class U, std::size_t N>
std::vector<const U *> Commanded(const std::vector<Toggle *> &ticks, const std::array<U *, N> &registry,
                                 int player) {
    std::vector<const U *> found = Ticked(ticks, registry);
    std::erase_if(
        found, [player](const U *unit) { return !Utilities::IsPlayerControlled(unit->Nationality, player); });
    return found;
}

void DrawCircle(RangeCircleRenderer *circle, float km, const Location &centre, SceneObject *label) {
    if (!circle)
        return;
    Show(circle);
    circle->radius = km;
    circle->SetupCircle(centre.Object()->Position());
    if (!label || !circle->lr || circle->lr->Points.empty())
        return;
    Show(label);
    Vector3 top = circle->lr->Points[circle->segments / 4];
    top.y -= LabelBelowCircle;
    label->SetPosition(top);
}

void Shrink(float &radius, float km) {
    if (radius < 0 || km < radius)
        radius = km;
}

} // namespace

void UIManager::UpdateSelected() {
    SelectedUnits = 0;
    Write(SelectedUnitText, "");
    ResetRangeCircles();
    if (!SelectedBase)
        return;
    if (tab == TAB_GROUND)
        SummariseDivisions();
    else if (tab == TAB_AIR)
        SummariseSquadrons();
    else if (tab == TAB_SEA)
        SummariseTaskForces();
    if (mode != MODE_ORDER)
        TellHowToTakeBack();
}

// A move to where a unit stands calls its order off.
void UIManager::TellHowToTakeBack() {
    const auto isOrdered = [this](const UnitMenuItem *item) {
        const Unit *unit = item->ShownUnit();
        return unit->Order && IsCommanded(*unit) && item->Object()->Get<Toggle>()->IsOn();
    };
    if (!UnitListItemGridTransform ||
        std::ranges::none_of(UnitListItemGridTransform->GetInTree<UnitMenuItem>(), isOrdered))
        return;
    const int move = tab == TAB_GROUND ? Order::ORDER_MOVE_GROUND
                     : tab == TAB_AIR  ? Order::ORDER_REBASE
                                       : Order::ORDER_MOVE_SEA;
    Write(SelectedUnitText, "To take an order back: \"" + Order::GetDescription(move) + "\" to " +
                                SelectedBase->Name + ".\n" + SelectedUnitText->Text());
}

void UIManager::SummariseDivisions() {
    SetRangeCircleIfGroundUnitSelected();
    int men = 0, tanks = 0, guns = 0;
    bool airborne = true;
    for (const Division *d : Commanded(ItemToggle, UnitMan->dvn, ActivePlayer)) {
        ++SelectedUnits;
        men += d->Strength;
        tanks += d->Armour;
        guns += d->Guns;
        airborne &= d->Type->Airborne;
    }
    Write(SelectedUnitText, Utilities::GroundStr(men, tanks, guns, ExactIntel));
    Show(ParadropButton, airborne);
    Show(SeaTransportButton,
         Game->victory && Game->victory->AllowNavalMoves[Team] && !SelectedBase->LandLocked);
}

void UIManager::SummariseSquadrons() {
    const std::vector<int> aircraft = SetRangeCircleIfAircraftSelected();
    std::string summary;
    int total = 0;
    bool fighters = true;
    for (std::size_t i = 0; i < aircraft.size(); ++i) {
        if (aircraft[i] < 1)
            continue;
        const AircraftType &type = AircraftDictionary::AcType[i];
        total += aircraft[i];
        summary += Text::Plain(aircraft[i]) + "x " + type.Name + "\n";
        fighters &= type.Class == AircraftType::FIGHTER || type.Class == AircraftType::FIGHTER_BOMBER;
    }
    WriteSummary(std::move(summary), Utilities::AirStr(total, ExactIntel));
    Show(GroundStrikeButton);
    Hide(GroundNuclearButton);
    Show(CAPButton, fighters);
    Show(StrategicBombingButton, !fighters);
}

void UIManager::SummariseTaskForces() {
    SetRangeCircleIfNavalUnitSelected();
    std::vector<int> ships(ShipDictionary::COUNT);
    int total = 0;
    bool submarines = true;
    for (const TaskForce *t : Commanded(ItemToggle, UnitMan->tf, ActivePlayer)) {
        ++SelectedUnits;
        total += static_cast<int>(t->Ships.size());
        for (const Ship *ship : t->Ships) {
            ++ships[ship->Type->DictionaryIndex];
            submarines &= ship->Type->Submarine;
        }
    }
    std::string summary;
    for (std::size_t i = 0; i < ships.size(); ++i)
        if (const WarshipType &type = ShipDictionary::ShType[i]; ships[i] > 0)
            summary += Text::Plain(ships[i]) + "x " + type.Name + " " +
                       WarshipType::FullClassString(type.Class) + "\n";
    WriteSummary(std::move(summary), Utilities::SeaStr(total, ExactIntel));
    Show(ConvoyAttackButton, submarines);
    Show(BombardButton, !submarines);
}

// A line for each kind of unit. While a target is awaited there is room for one line only.
void UIManager::WriteSummary(std::string kinds, std::string total) {
    const bool oneKind = std::ranges::count(kinds, '\n') == 1;
    if (mode != MODE_ORDER)
        Write(SelectedUnitText, std::move(kinds));
    else
        Write(SelectedUnitText, oneKind ? kinds.substr(0, kinds.size() - 1) : std::move(total));
}

// While a target is awaited, the summary keeps to one line and lets presses through to the map.
void UIManager::ShowSummary(bool overTargets) {
    constexpr float OneLine = 24, Several = 84;
    Show(SelectedUnitText);
    ScrollView *page = SelectedUnitText ? SelectedUnitText->Object()->GetInParents<ScrollView>() : nullptr;
    Image *plate = page ? page->Object()->Get<Image>() : nullptr;
    if (!plate || plate->CatchesPresses != overTargets)
        return;
    plate->CatchesPresses = !overTargets;
    page->MaxHeight = overTargets ? OneLine : Several;
    page->SetVerticalPosition(1);
    Layout::Changed();
}

void UIManager::ResetRangeCircles() {
    Hide(AirborneRangeImage, AircraftRangeImage, SeaRangeImage, InfantryRangeImage, TankRangeImage,
         TruckRangeImage, HorseRangeImage);
    Hide(RangeCircle, AirRangeCircle, SeaRangeCircle);
}

// Circles show the reach of every ticked division, also of those that the player does not command. While an
// order waits for its target, only its own circle is true.
void UIManager::SetRangeCircleIfGroundUnitSelected() {
    float land = -1, sea = -1, drop = -1;
    int movement = DivisionType::MOVEMENT_FOOT;
    for (const Division *d : Ticked(ItemToggle, UnitMan->dvn)) {
        const float km = d->Type->GetMovementRadius(d->Location);
        if (land < 0 || km < land) {
            land = km;
            movement = d->Type->MovementType;
        }
        if (d->Location->Ocean)
            land = 0; // aboard ship nobody marches
        if (!d->Location->LandLocked)
            sea = Division::SEA_TRANSPORT_RANGE;
        if (d->Type->Airborne)
            drop = Division::AIRBORNE_TRANSPORT_RANGE;
    }
    const auto isTrueFor = [this](int code) { return mode != MODE_ORDER || order == code; };
    if (land >= 0 && isTrueFor(Order::ORDER_MOVE_GROUND))
        DrawCircle(RangeCircle, land, *SelectedBase,
                   movement == DivisionType::MOVEMENT_FOOT    ? InfantryRangeImage
                   : movement == DivisionType::MOVEMENT_TANK  ? TankRangeImage
                   : movement == DivisionType::MOVEMENT_TRUCK ? TruckRangeImage
                   : movement == DivisionType::MOVEMENT_HORSE ? HorseRangeImage
                                                              : nullptr);
    if (sea >= 0 && isTrueFor(Order::ORDER_MOVE_SEATRANSPORT))
        DrawCircle(SeaRangeCircle, sea, *SelectedBase, SeaRangeImage);
    if (drop >= 0 && isTrueFor(Order::ORDER_PARADROP))
        DrawCircle(AirRangeCircle, drop, *SelectedBase, AirborneRangeImage);
}

std::vector<int> UIManager::SetRangeCircleIfAircraftSelected() {
    std::vector<int> aircraft(AircraftDictionary::COUNT);
    float radius = -1;
    for (const Squadron *s : Commanded(ItemToggle, UnitMan->sqn, ActivePlayer)) {
        ++SelectedUnits;
        aircraft[s->Type->DictionaryIndex] += s->Strength;
        Shrink(radius, s->Type->Range * GameLogic::RANGE_FACTOR +
                           (s->Carrier ? AircraftType::CARRIER_TRAVEL_RANGE : 0));
    }
    const bool moves = mode == MODE_ORDER && order == Order::ORDER_REBASE; // much farther
    if (radius >= 0 && !moves)
        DrawCircle(AirRangeCircle, radius, *SelectedBase, AircraftRangeImage);
    return aircraft;
}

void UIManager::SetRangeCircleIfNavalUnitSelected() {
    float radius = -1;
    for (const TaskForce *t : Ticked(ItemToggle, UnitMan->tf))
        Shrink(radius, t->Range());
    if (radius >= 0)
        DrawCircle(SeaRangeCircle, radius, *SelectedBase, SeaRangeImage);
}

} // namespace quorvan
