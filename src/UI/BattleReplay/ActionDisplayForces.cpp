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
constexpr std::array<int, 2> Horses{62, 61};
constexpr int AxisTruck = 57;
constexpr int AlliedTruck = 58;
constexpr int EarlyAlliedTruck = 80;
constexpr int NewTrucksFrom = Utilities::DateInt(1, 1942);
constexpr std::array Squads{0, 1, 5, 6, 65, 66, 67, 69, 78};

// Location::TerrainImageIndex
constexpr int InlandCity = 2;
constexpr int CoastalCity = 9;

// What stands lower on the screen stands nearer.
Vector3 InOrder(const Vector3 &place) {
    return {place.x, place.y, place.y * 0.1f};
}

Vector3 Jitter() {
    const float x = Random::Range(-0.6f, 0.6f);
    return {x, Random::Range(-0.6f, 0.6f), 0};
}

// Of some random places the one that has the most room, so that figures don't stand in heaps.
template <class Draw>
Vector3 FreePlace(const std::vector<Ref<ActionDisplayUnit>> &others, const Draw &draw) {
    constexpr int Tries = 8;
    Vector3 best;
    float most = -1;
    for (int i = 0; i < Tries; ++i) {
        const Vector3 place = draw();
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

} // namespace

struct ActionDisplay::LandFigure {
    int Type;
    int Team;
    Vector3 Place;
    bool Attacks;
    bool Dies;
    bool Fires;
};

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
ActionDisplayUnit *ActionDisplay::AddLandFigure(const LandFigure &wanted) {
    const SceneObject *form = LandForm(wanted.Type);
    if (!form || DisplayLandUnit.size() >= MAX_DISPLAY_UNITS)
        return nullptr;
    SceneObject *figure = form->Copy(Object());
    figure->SetLocalPosition(InOrder(wanted.Place));
    if (wanted.Team != Teams::AXIS) { // all are drawn marching to the right
        const Vector3 scale = figure->LocalScale();
        figure->SetLocalScale({-scale.x, scale.y, scale.z});
    }
    if (auto *sprite = figure->Get<Sprite>())
        sprite->Picture = &Picture::Find("ground/" + std::to_string(wanted.Type));

    auto *unit = figure->Get<ActionDisplayUnit>();
    DisplayLandUnit.emplace_back(unit);
    unit->Init();
    unit->Team = wanted.Team;
    if (wanted.Attacks)
        unit->Role = ActionDisplayUnit::ROLE_ATTACKING;
    if (wanted.Dies)
        unit->Fate = ActionDisplayUnit::FATE_DESTROYED;
    if (!wanted.Fires)
        unit->StopFiring();
    figure->SetActive(true);
    return unit;
}

void ActionDisplay::AddLandFigures(LandForces &forces) {
    const std::array places{AxisForcePosition, AlliedForcePosition};
    const std::array ways{CombatAxis, -CombatAxis};
    const std::array teams{Teams::AXIS, Teams::ALLIED};
    // The first ones die.
    const auto wanted = [&](int type, int team, const Vector3 &place, int number, int lost) {
        return LandFigure{type, team, place, team == AttackingTeam, number < lost, forces.Combat};
    };

    for (int team : teams) {
        const LandForces::Side &side = forces.Sides[team];
        for (int i = 0; i < side.Squads.Count; ++i) {
            const Vector3 place = FreePlace(DisplayLandUnit, [&] {
                const float ahead = Random::Range(-0.2f, 0.2f), aside = Random::Range(-0.6f, 0.6f);
                return places[team] + ahead * CombatAxis + aside * Vector3{CombatAxis.y, -CombatAxis.x, 0};
            });
            LandFigure squad = wanted(forces.NextSquad(team), team, place, i, side.Squads.Lost);
            squad.Attacks &= forces.Combat;
            ActionDisplayUnit *unit = AddLandFigure(squad);
            if (unit && !squad.Attacks)
                unit->SetupEntrenchment(side.Entrenchment);
        }
    }

    const bool paved =
        Location->TerrainImageIndex == InlandCity || Location->TerrainImageIndex == CoastalCity;
    for (int type = 0; type < UnitPictures::LAND_FIGURE_COUNT; ++type)
        for (int team : teams) {
            const LandForces::Side &side = forces.Sides[team];
            const LandForces::Figures &armour = side.Armour[type];
            for (int i = 0; i < armour.Count; ++i) {
                const Vector3 place = FreePlace(DisplayLandUnit, [&] { return places[team] + Jitter(); });
                ActionDisplayUnit *unit = AddLandFigure(wanted(type, team, place, i, armour.Lost));
                if (!unit)
                    continue;
                if (unit->Role == ActionDisplayUnit::ROLE_ATTACKING) // faster ones start farther back
                    Figures::Move(*unit->Object(), ways[team] * (-0.08f * unit->Speed));
                else
                    unit->SetupEntrenchment(side.Entrenchment);
                if (paved || unit->Role != ActionDisplayUnit::ROLE_ATTACKING)
                    unit->DisableTracks();
            }
        }

    const int alliedTruck = DateInt < NewTrucksFrom ? EarlyAlliedTruck : AlliedTruck;
    const auto addBehind = [&](LandForces::Figures LandForces::Side::*kind, std::array<int, 2> types,
                               float distance, bool digsIn) {
        for (int team : teams) {
            const LandForces::Side &side = forces.Sides[team];
            for (int i = 0; i < (side.*kind).Count; ++i) {
                const Vector3 place = FreePlace(
                    DisplayLandUnit, [&] { return places[team] + Jitter() - ways[team] * distance; });
                ActionDisplayUnit *unit =
                    AddLandFigure(wanted(types[team], team, place, i, (side.*kind).Lost));
                if (unit && digsIn && unit->Role != ActionDisplayUnit::ROLE_ATTACKING)
                    unit->SetupEntrenchment(side.Entrenchment);
            }
        }
    };
    addBehind(&LandForces::Side::Guns, Guns, 0.4f, true);
    addBehind(&LandForces::Side::Trucks, {AxisTruck, alliedTruck}, 0.4f, false);
    addBehind(&LandForces::Side::Horses, Horses, 0.6f, false);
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
    std::ranges::stable_sort(ships, std::greater(),
                             [](const Candidate &ship) { return ship.Vessel->Type->Tonnage; });

    std::array<std::size_t, 2> taken{};
    for (const auto &[ship, force] : ships) {
        Log::Info("Biggest remaining ship is in TF ", ship->TaskForce ? ship->TaskForce->Name : "",
                  " ship - ", ship->FullName());
        const int team = force->Team == Teams::AXIS ? Teams::AXIS : Teams::ALLIED;
        const SceneObject *root = team == Teams::AXIS ? RootJapaneseShipPosition : RootAlliedShipPosition;
        std::size_t &place = taken[team];
        if (!root || place >= root->Children().size() || DisplayShSh.size() >= MAX_DISPLAY_SHIPS) {
            Log::Info("No room to add more ships to action display");
            continue;
        }
        Log::Info("Instantiating ship of type ", ship->Type->Name, " in position ", place);
        AddShip(*ship, *force, *root->Children()[place]);
        ++place;
        // Some places are left to landing craft and merchant ships.
        const std::array<std::size_t, 3> kept{team == Teams::AXIS ? 5u : 2u, 7, 10};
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
    const bool lost = std::ranges::find(force.ShipLosses, &ship) != force.ShipLosses.end();
    sh->Fate = lost ? ActionDisplayShip::FATE_SUNK : ActionDisplayShip::FATE_OK;

    const Picture &picture = Picture::Find("ships/" + std::to_string(ship.Type->DictionaryIndex));
    const SceneObject *sprites = figure->Child("Sprites");
    for (std::string_view side : {"TopRight", "BottomLeft"}) {
        SceneObject *sprite = sprites ? sprites->Child(side) : nullptr;
        if (!sprite)
            continue;
        sprite->SetActive(axis == (side == "TopRight"));
        if (auto *shown = sprite->Get<Sprite>())
            shown->Picture = &picture;
    }

    figure->SetPosition(InOrder(place.Position()));
    Figures::Move(*figure, ShipCombatAxis * (-1.2f * static_cast<float>(sh->Direction)));
    figure->SetActive(true);
}

} // namespace quorvan
