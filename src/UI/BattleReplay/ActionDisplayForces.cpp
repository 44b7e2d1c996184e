/*
 * Puts out the figures that stay for the whole replay: land units round the position of their
 * side, and ships on the places laid out for them. Every land figure goes through AddLandFigure,
 * after FreePlace has chosen its spot among those already standing, and then gets its fate and
 * cover from Settle. Squads come first, then armour, guns and transport, so the later kinds are
 * the ones that go short when MAX_DISPLAY_UNITS is reached. Ships are gathered from all task
 * forces, sorted by tonnage and dealt out to the places of their side in turn.
 */
#include "BattleReplay/ActionDisplay.h"
#include "BattleReplay/Figures.h"
#include "BattleReplay/LandForces.h"
#include "Model/Location.h"
#include "Model/Ship.h"
#include "Model/TaskForce.h"
#include "Model/Utilities.h"
#include "Model/WarshipType.h"
#include "drawing/ParticleSystem.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <string>
#include <unordered_set>

namespace quorvan {

namespace {

// Numbers of land figures.
constexpr std::array<int, 2> Guns{2, 3};
// Indexed by team, as Guns is, so the two teams must keep the numbers 0 and 1.
constexpr std::array<int, 2> Horses{62, 61};
constexpr int AxisTruck = 57;
constexpr int AlliedTruck = 58;
constexpr int EarlyAlliedTruck = 80;
constexpr int NewTrucksFrom = Utilities::DateInt(1, 1942);
// A number that is in none of these lists, nor a truck, is taken for a vehicle by LandForm; a new
// kind of squad must be added here.
constexpr std::array Squads{0, 1, 5, 6, 65, 66, 67, 69, 78};

// Location::TerrainImageIndex
constexpr int InlandCity = 2;
constexpr int CoastalCity = 9;

// What stands lower on the screen stands nearer.
Vector3 InOrder(const Vector3 &place) {
    // The depth is a tenth of the height: a figure at y -1 gets z -0.1 and stands before one at y
    // 1, which gets 0.1. Any z passed in is dropped.
    return {place.x, place.y, place.y * 0.1f};
}

// Anywhere in a square that reaches 0.6 from the middle to each side.
Vector3 Jitter() {
    const float x = ShowRandom::Range(-0.6f, 0.6f);
    return {x, ShowRandom::Range(-0.6f, 0.6f), 0};
}

// Of some random places the one that has the most room, so that figures don't stand in heaps.
template <class Draw>
Vector3 FreePlace(const std::vector<Ref<ActionDisplayUnit>> &others, const Draw &draw) {
    constexpr int Tries = 8;
    Vector3 best;
    // Below any real distance, so the first draw is always accepted and best is never left unset.
    float most = -1;
    for (int i = 0; i < Tries; ++i) {
        const Vector3 place = draw();
        // The distance to the nearest neighbour, at most 100. If three draws have 0.2, 0.5 and
        // 0.3, the second wins. With nobody there yet each draw has 100, and the first one stays.
        float room = 100;
        for (const ActionDisplayUnit *other : others)
            room = std::min(room, Distance(place.XY(), other->Object()->LocalPosition().XY()));
        if (room > most) {
            most = room;
            best = place;
        }
    }
    return best;
}

// Its fate, and what protects it if it stays where it is.
void Settle(ActionDisplayUnit &unit, bool dies, float entrenchment) {
    if (dies)
        unit.Fate = ActionDisplayUnit::FATE_DESTROYED;
    // The role must be final before this is called, because attackers get no entrenchment.
    if (unit.Role != ActionDisplayUnit::ROLE_ATTACKING)
        unit.SetupEntrenchment(entrenchment);
}

} // namespace

const SceneObject *ActionDisplay::LandForm(int type) const {
    const auto is = [type](const auto &types) { return std::ranges::find(types, type) != types.end(); };
    if (is(Squads))
        return SquadForm;
    if (is(Guns))
        return GunForm;
    if (is(Horses))
        return HorsesForm;
    return is(std::array{AxisTruck, AlliedTruck, EarlyAlliedTruck}) ? TruckForm : VehicleForm;
}

// Nothing, once there are too many.
ActionDisplayUnit *ActionDisplay::AddLandFigure(int type, int team, const Vector3 &place) {
    const SceneObject *form = LandForm(type);
    // Null tells the caller that there is no form or no room left. Squads and armour then stop
    // their loop; guns and transport just go on without a figure.
    if (!form || DisplayLandUnit.size() >= MAX_DISPLAY_UNITS)
        return nullptr;
    SceneObject *figure = form->Copy(Object());
    figure->SetLocalPosition(InOrder(place));
    if (team != Teams::AXIS) { // all are drawn marching to the right
        // A negative x scale mirrors the figure, so that the Allies face left.
        const Vector3 scale = figure->LocalScale();
        figure->SetLocalScale({-scale.x, scale.y, scale.z});
    }
    if (auto *sprite = figure->Get<Sprite>())
        sprite->Picture = &Picture::Find("ground/" + std::to_string(type));
    auto *unit = figure->Get<ActionDisplayUnit>();
    DisplayLandUnit.emplace_back(unit);
    unit->Init();
    unit->Team = team;
    // The role follows AttackingTeam alone; AddSquads changes it again where there is no combat.
    if (team == AttackingTeam)
        unit->Role = ActionDisplayUnit::ROLE_ATTACKING;
    return unit;
}

void ActionDisplay::AddLandFigures(LandForces &forces) {
    for (int team : {Teams::AXIS, Teams::ALLIED})
        AddSquads(forces, team);
    // The teams take turns within each type, so the limit on figures cannot be used up by the
    // whole armour of one side before the other has any.
    for (int type = 0; type < UnitPictures::LAND_FIGURE_COUNT; ++type)
        for (int team : {Teams::AXIS, Teams::ALLIED})
            AddArmour(forces, team, type);
    for (int team : {Teams::AXIS, Teams::ALLIED})
        AddGuns(forces, team);
    for (int team : {Teams::AXIS, Teams::ALLIED})
        AddTransport(forces, team);

    // Figures are switched on only here, when role, fate, cover and tracks of all of them are
    // settled.
    for (ActionDisplayUnit *unit : DisplayLandUnit) {
        if (!forces.Combat)
            unit->StopFiring();
        unit->Object()->SetActive(true);
    }
}

void ActionDisplay::AddSquads(LandForces &forces, int team) {
    const LandForces::Side &side = forces.Sides[team];
    for (int i = 0; i < side.Squads.Count; ++i) {
        const Vector3 place = FreePlace(DisplayLandUnit, [&] {
            const float ahead = ShowRandom::Range(-0.2f, 0.2f), aside = ShowRandom::Range(-0.6f, 0.6f);
            // The second vector is CombatAxis turned by a right angle. With an axis of {1, 0, 0}
            // the squads spread 0.2 to either side along x and 0.6 along y, and so form a line
            // across the way of the attack.
            return ForcePosition(team) + ahead * CombatAxis + aside * Vector3{CombatAxis.y, -CombatAxis.x, 0};
        });
        ActionDisplayUnit *unit = AddLandFigure(forces.NextSquad(team), team, place);
        if (!unit)
            return;
        // Set before Settle, so that squads of the attacking team get their entrenchment too when
        // nobody fights.
        if (!forces.Combat) // there is nobody to attack
            unit->Role = ActionDisplayUnit::ROLE_DEFENDING;
        // The first ones made are the ones lost: with Count 5 and Lost 2, squads 0 and 1 are
        // destroyed. Armour, guns and transport do the same.
        Settle(*unit, i < side.Squads.Lost, side.Entrenchment);
    }
}

void ActionDisplay::AddArmour(const LandForces &forces, int team, int type) {
    const LandForces::Side &side = forces.Sides[team];
    const bool paved =
        Location->TerrainImageIndex == InlandCity || Location->TerrainImageIndex == CoastalCity;
    for (int i = 0; i < side.Armour[type].Count; ++i) {
        const Vector3 place = FreePlace(DisplayLandUnit, [&] { return ForcePosition(team) + Jitter(); });
        ActionDisplayUnit *unit = AddLandFigure(type, team, place);
        if (!unit)
            return;
        const bool attacks = unit->Role == ActionDisplayUnit::ROLE_ATTACKING;
        // A speed of 5 puts the figure 0.4 of the axis back from the place that FreePlace found.
        // WayOf differs by team, so back is away from the enemy for both.
        if (attacks) // faster ones start farther back
            Figures::Move(*unit->Object(), WayOf(team) * (-0.08f * unit->Speed));
        // Tracks are left on only for attacking armour outside the two kinds of city.
        if (paved || !attacks)
            unit->DisableTracks();
        Settle(*unit, i < side.Armour[type].Lost, side.Entrenchment);
    }
}

void ActionDisplay::AddGuns(const LandForces &forces, int team) {
    const LandForces::Side &side = forces.Sides[team];
    for (int i = 0; i < side.Guns.Count; ++i) {
        // Guns stand 0.4 behind their force: with a CombatAxis of {1, 0, 0}, this is to the left
        // for the Axis and to the right for the Allies.
        const Vector3 place =
            FreePlace(DisplayLandUnit, [&] { return ForcePosition(team) + Jitter() - WayOf(team) * 0.4f; });
        if (ActionDisplayUnit *unit = AddLandFigure(Guns[team], team, place))
            Settle(*unit, i < side.Guns.Lost, side.Entrenchment);
    }
}

void ActionDisplay::AddTransport(const LandForces &forces, int team) {
    const LandForces::Side &side = forces.Sides[team];
    // The Allied truck depends on the date of the battle, the Axis one does not. The comparison
    // needs DateInt in the form that Utilities::DateInt gives.
    const int truck = team == Teams::AXIS       ? AxisTruck
                      : DateInt < NewTrucksFrom ? EarlyAlliedTruck
                                                : AlliedTruck;
    const auto add = [&](const LandForces::Group &group, int type, float distance) {
        for (int i = 0; i < group.Count; ++i) {
            const Vector3 place = FreePlace(
                DisplayLandUnit, [&] { return ForcePosition(team) + Jitter() - WayOf(team) * distance; });
            // Transport is never dug in, whatever the entrenchment of its side.
            if (ActionDisplayUnit *unit = AddLandFigure(type, team, place))
                Settle(*unit, i < group.Lost, 0);
        }
    };
    add(side.Trucks, truck, 0.4f);
    // Horses stand 0.2 farther back than the trucks.
    add(side.Horses, Horses[team], 0.6f);
}

// The heaviest ships take the first places of their side.
void ActionDisplay::AddShips() {
    struct Candidate {
        const Ship *Vessel;
        const ActionDisplayTaskForce *Force;
    };
    std::vector<Candidate> ships;
    std::unordered_set<const Ship *> known;
    for (const ActionDisplayTaskForce &force : DisplayTf)
        for (const std::vector<Ship *> *list : {force.Ships, &force.ShipLosses})
            for (const Ship *ship : *list)
                if (known.insert(ship).second)
                    ships.push_back({ship, &force});
    // Ships of equal tonnage keep the order of the records.
    std::ranges::stable_sort(ships, std::greater(),
                             [](const Candidate &ship) { return ship.Vessel->Type->Tonnage; });

    // The next free place of each side, counted apart.
    std::array<std::size_t, 2> taken{};
    for (const auto &[ship, force] : ships) {
        Log::Info("Biggest remaining ship is in TF ", ship->TaskForce ? ship->TaskForce->Name : "",
                  " ship - ", ship->FullName());
        const int team = force->Team == Teams::AXIS ? Teams::AXIS : Teams::ALLIED;
        const SceneObject *root = team == Teams::AXIS ? RootJapaneseShipPosition : RootAlliedShipPosition;
        std::size_t &place = taken[team];
        // A full side only passes over its own ship; lighter ships of the other side may still
        // find room.
        if (!root || place >= root->Children().size() || DisplayShSh.size() >= MAX_DISPLAY_SHIPS) {
            Log::Info("No room to add more ships to action display");
            continue;
        }
        Log::Info("Instantiating ship of type ", ship->Type->Name, " in position ", place);
        AddShip(*ship, *force, *root->Children()[place]);
        ++place;
        // Some places are left to landing craft and merchant ships.
        const std::array<std::size_t, 3> kept{team == Teams::AXIS ? 5u : 2u, 7, 10};
        // Needs ChooseScenes to have run, as it shows these objects. If one is active, the Axis
        // fills places 0 to 4, then 6, 8 and 9, then 11 onward; the Allies fill 0 and 1, then 3 to
        // 6, 8 and 9, then 11 onward.
        if ((LandingOf(team) && LandingOf(team)->IsActive()) ||
            (ShippingOf(team) && ShippingOf(team)->IsActive()))
            place += std::ranges::find(kept, place) != kept.end();
    }
}

void ActionDisplay::AddShip(const Ship &ship, const ActionDisplayTaskForce &force, const SceneObject &place) {
    if (!ShipForm)
        return;
    SceneObject *figure = ShipForm->Copy(Object());
    auto *sh = figure->Get<ActionDisplayShip>();
    DisplayShSh.emplace_back(sh);
    const bool axis = force.Team == Teams::AXIS;
    sh->ClassName = ship.Type->Name;
    sh->Direction = axis ? 1 : -1;
    sh->AttackMode = force.Attack;
    sh->BombardMode = force.Bombard;
    // Only the losses of the force passed in are searched.
    const bool lost = std::ranges::find(force.ShipLosses, &ship) != force.ShipLosses.end();
    sh->Fate = lost ? ActionDisplayShip::FATE_SUNK : ActionDisplayShip::FATE_OK;

    const Picture &picture = Picture::Find("ships/" + std::to_string(ship.Type->DictionaryIndex));
    const SceneObject *sprites = figure->Child("Sprites");
    for (std::string_view side : {"TopRight", "BottomLeft"}) {
        SceneObject *sprite = sprites ? sprites->Child(side) : nullptr;
        if (!sprite)
            continue;
        // The form holds both views: the Axis shows TopRight, the Allies BottomLeft. Both get the
        // picture, but just one is active.
        sprite->SetActive(axis == (side == "TopRight"));
        if (auto *shown = sprite->Get<Sprite>())
            shown->Picture = &picture;
    }

    figure->SetPosition(InOrder(place.Position()));
    // Starts the ship short of its place, against its own way. With a ShipCombatAxis of {-1, 0,
    // 0}, an Axis ship is moved by 1.2 along x and an Allied one by -1.2.
    Figures::Move(*figure, ShipCombatAxis * (-1.2f * static_cast<float>(sh->Direction)));
    figure->SetActive(true);
}

} // namespace quorvan
