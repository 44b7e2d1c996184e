#include "Model/StartForces.h"

#include "Model/Division.h"
#include "Model/Garrison.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>
#include <array>
#include <string_view>

namespace quorvan {

namespace {

constexpr int ANY = -1;

// Both bounds can be drawn. Without bounds nothing changes.
struct Span {
    int Low = 1;
    int High = 0;

    constexpr Span() = default;
    constexpr Span(int fixed) : Low(fixed), High(fixed) {}
    constexpr Span(int low, int high) : Low(low), High(high) {}
    constexpr bool IsGiven() const { return Low <= High; }
    float Draw() const { return static_cast<float>(Low == High ? Low : Random::Range(Low, High + 1)); }
};

struct Factor {
    float Low = 1;
    float High = 1;
};

// What a campaign changes about the divisions that it begins with.
struct Adjustment {
    std::string_view Campaign;
    int Nation = ANY;
    int Team = ANY;
    std::array<std::string_view, 4> Places{}; // where the division must stand, if given
    bool Abroad = false;                      // only outside its own nation's land
    Span Experience{};                        // added
    Span Entrenchment{};
    Span Morale{};
    Factor Strength{};
};

// A later row overrides an earlier one of the same campaign.
constexpr Adjustment Adjustments[] = {
    {.Campaign = "Barbarossa",
     .Nation = Nations::USSR,
     .Experience = {-7, -3},
     .Entrenchment = {0, 9},
     .Morale = 50,
     .Strength = {0.6f, 0.9f}},
    {.Campaign = "Barbarossa",
     .Nation = Nations::GERMANY,
     .Entrenchment = {0, 9},
     .Morale = 100,
     .Strength = {1.0f, 1.25f}},
    {.Campaign = "Typhoon",
     .Nation = Nations::USSR,
     .Entrenchment = {0, 49},
     .Morale = 70,
     .Strength = {1.0f, 1.3f}},
    {.Campaign = "Typhoon", .Nation = Nations::GERMANY, .Experience = {0, 19}, .Strength = {0.8f, 1.0f}},
    {.Campaign = "Husky", .Team = Teams::ALLIED, .Experience = {3, 7}, .Morale = 100},
    {.Campaign = "Husky", .Team = Teams::AXIS, .Entrenchment = {0, 9}, .Morale = 50},
    {.Campaign = "Balkans", .Team = Teams::ALLIED, .Entrenchment = 100, .Morale = 100},
    {.Campaign = "Balkans", .Team = Teams::AXIS, .Entrenchment = {0, 9}, .Morale = 85},
    {.Campaign = "SpanishCivilWar", .Team = Teams::ALLIED, .Entrenchment = {0, 9}, .Morale = 90},
    {.Campaign = "SpanishCivilWar", .Team = Teams::AXIS, .Entrenchment = {0, 9}, .Morale = 100},
    {.Campaign = "WinterWar", .Nation = Nations::USSR, .Entrenchment = {0, 9}, .Morale = 80},
    {.Campaign = "WinterWar", .Nation = Nations::FINLAND, .Entrenchment = 100, .Morale = 100},
    {.Campaign = "Bagration",
     .Nation = Nations::USSR,
     .Experience = {3, 7},
     .Entrenchment = {50, 79},
     .Morale = 100},
    {.Campaign = "Bagration", .Nation = Nations::GERMANY, .Entrenchment = {0, 29}, .Morale = 60},
    {.Campaign = "Bagration", .Nation = Nations::HUNGARY, .Entrenchment = {0, 29}, .Morale = 40},
    {.Campaign = "Bagration", .Nation = Nations::ROMANIA, .Entrenchment = {0, 29}, .Morale = 40},
    {.Campaign = "WesternDesert",
     .Nation = Nations::ITALY,
     .Experience = {-4, -3},
     .Entrenchment = {0, 9},
     .Morale = 50},
    {.Campaign = "WesternDesert", .Team = Teams::ALLIED, .Entrenchment = {60, 99}, .Morale = 100},
    {.Campaign = "ElAlamein", .Team = Teams::ALLIED, .Entrenchment = {0, 9}, .Morale = 50},
    {.Campaign = "ElAlamein", .Nation = Nations::FREE_FRANCE, .Entrenchment = 80, .Morale = 100},
    {.Campaign = "Stalingrad", .Nation = Nations::USSR, .Entrenchment = {15, 44}, .Morale = 75},
    {.Campaign = "Stalingrad",
     .Nation = Nations::USSR,
     .Places = {"Saratov"},
     .Entrenchment = 100,
     .Morale = 100},
    {.Campaign = "CaseYellow",
     .Nation = Nations::BELGIUM,
     .Experience = {-7, -3},
     .Entrenchment = {0, 9},
     .Morale = 50},
    {.Campaign = "CaseYellow",
     .Nation = Nations::DUTCH,
     .Experience = {-7, -3},
     .Entrenchment = {0, 9},
     .Morale = 50},
    {.Campaign = "CaseYellow", .Nation = Nations::FRANCE, .Entrenchment = {0, 9}, .Morale = 70},
    {.Campaign = "CaseYellow",
     .Places = {"Metz", "Nancy", "Strasbourg", "Paris"},
     .Entrenchment = 100,
     .Morale = 100},
    {.Campaign = "CaseYellow",
     .Nation = Nations::GERMANY,
     .Experience = {1, 4},
     .Entrenchment = 0,
     .Morale = 100},
    {.Campaign = "Overlord", .Nation = Nations::US, .Entrenchment = {0, 9}, .Morale = 100},
    {.Campaign = "Overlord", .Nation = Nations::GERMANY, .Entrenchment = {80, 99}, .Morale = 100},
    {.Campaign = "Europe1944", .Nation = Nations::US, .Entrenchment = {0, 9}, .Morale = 100},
    {.Campaign = "Europe1944", .Nation = Nations::GERMANY, .Entrenchment = {80, 99}, .Morale = 100},
    {.Campaign = "Europe1939", .Nation = Nations::POLAND, .Entrenchment = {0, 9}, .Morale = 80},
    {.Campaign = "Europe1939", .Nation = Nations::FRANCE, .Morale = 50, .Strength = {0.6f, 0.9f}},
    {.Campaign = "Europe1939", .Nation = Nations::BELGIUM, .Morale = 50},
    {.Campaign = "Europe1939", .Nation = Nations::DUTCH, .Morale = 50},
    {.Campaign = "Europe1939", .Nation = Nations::DENMARK, .Morale = 50},
    {.Campaign = "Europe1939", .Nation = Nations::BRITAIN, .Morale = 70},
    {.Campaign = "Europe1939", .Nation = Nations::BRITAIN, .Abroad = true, .Strength = {0.5f, 0.8f}},
    {.Campaign = "Europe1939", .Nation = Nations::GERMANY, .Entrenchment = 100, .Morale = 100},
};

bool Concerns(const Adjustment &row, const Division &d) {
    const bool anywhere = row.Places[0].empty();
    return (row.Nation == ANY || row.Nation == d.Nationality) && (row.Team == ANY || row.Team == d.Team) &&
           (anywhere ||
            std::find(row.Places.begin(), row.Places.end(), d.Location->Name) != row.Places.end()) &&
           (!row.Abroad || d.Location->Nationality != d.Nationality);
}

void Apply(const Adjustment &row, Division &d) {
    if (row.Experience.IsGiven())
        d.Experience = std::clamp(d.Experience + row.Experience.Draw(), 0.0f, 100.0f);
    if (row.Entrenchment.IsGiven())
        d.Entrenchment = row.Entrenchment.Draw();
    if (row.Morale.IsGiven())
        d.Morale = row.Morale.Draw();
    if (row.Strength.Low != row.Strength.High)
        d.Strength =
            Text::ToInt(static_cast<float>(d.Strength) * Random::Range(row.Strength.Low, row.Strength.High));
}

// How many units a place gets in a sandbox game, by the level chosen for its side.
int SandboxCount(int level, const Location &l) {
    if (level == 0)
        return 0;
    const bool front = l.LandNetworkID == 0;
    return Random::Range(0, 2) + Text::ToInt(static_cast<float>(level - 1) * 1.7f) + (front || l.Size > 40) +
           (l.Size > 60);
}

int SandboxFleetCount(int level, const Location &l) {
    return level == 0 ? 0 : Random::Range(0, 2) + level - 1 + (l.Size > 60);
}

} // namespace

StartForces::StartForces(UnitManager &units) : units(units), map(*units.lman) {}

void StartForces::Raise() {
    MeasureFrontDistances();
    if (SandboxManager::SandboxEnabled) {
        RaiseSandboxForces();
    } else {
        RegisterStartUnits();
        RaiseGarrisons();
        AdjustToCampaign();
    }
    SetIntelligence();
}

// 0 next to the enemy, 1 on every coast, up to 5 deep inland; kept in LandNetworkID. A value lowered in a
// pass counts at once for the places behind it.
void StartForces::MeasureFrontDistances() {
    for (Location *l : map.location)
        l->LandNetworkID = std::any_of(l->LandRoute.begin(), l->LandRoute.end(),
                                       [&](const Location *neighbour) { return neighbour->Team != l->Team; })
                               ? 0
                               : 5;
    for (int pass = 0; pass < 5; ++pass)
        for (Location *l : map.location) {
            for (const Location *neighbour : l->LandRoute)
                l->LandNetworkID = std::min(l->LandNetworkID, neighbour->LandNetworkID + 1);
            if (!l->LandLocked)
                l->LandNetworkID = 1;
        }
}

void StartForces::AddUnits(Location *l, int nationality, int divisions, int squadrons, int taskForces) {
    for (int i = 0; i < divisions; ++i)
        units.AddDivision(l, nationality);
    for (int i = 0; i < squadrons; ++i)
        units.AddSquadron(l, nationality);
    for (int i = 0; i < taskForces; ++i)
        units.AddTaskForce(l, nationality);
}

void StartForces::RaiseSandboxForces() {
    using Sandbox = SandboxManager;
    UnitManager::ResetWarships();
    for (Location *l : map.location) {
        const bool allied = l->Team == Teams::ALLIED;
        if (l->Ocean || (l->LandNetworkID >= 2 && l->Size < 40) || (!allied && l->Team != Teams::AXIS))
            continue;
        const int army = SandboxCount(allied ? Sandbox::AlliedArmy : Sandbox::AxisArmy, *l);
        const int air = SandboxCount(allied ? Sandbox::AlliedAir : Sandbox::AxisAir, *l);
        const int sea = SandboxFleetCount(allied ? Sandbox::AlliedSea : Sandbox::AxisSea, *l);
        AddUnits(l, -1, army, air, sea);
    }
    if (GameLogic::PlayerNation[0] != Nations::GENERIC && !units.PlayerHasForces())
        RaisePlayersFirstDivision();
}

// A single nation may have drawn nobody to command. It gets one in its largest place.
void StartForces::RaisePlayersFirstDivision() {
    Location *largest = nullptr;
    for (Location *l : map.location)
        if (!l->Ocean && Utilities::IsPlayerControlled(l->EffectiveNationality(), 0) &&
            (!largest || l->Size > largest->Size))
            largest = l;
    if (largest)
        units.AddDivision(UnitStore::Make<Division>(largest, largest->EffectiveNationality()));
}

void StartForces::RegisterStartUnits() {
    for (Division *d : units.StartDivision)
        units.AddDivision(d);
    for (Squadron *s : units.StartSquadron)
        units.AddSquadron(s);
    for (TaskForce *t : units.StartTaskForce)
        units.AddTaskForce(t);
}

void StartForces::RaiseGarrisons() {
    for (Location *l : map.location) {
        const Garrison garrison = Garrison::Draw(GameLogic::Campaign, *l, l->LandNetworkID);
        if (!l->Ocean)
            AddUnits(l, garrison.Nationality, garrison.Divisions, garrison.Squadrons, garrison.TaskForces);
    }
}

void StartForces::AdjustToCampaign() {
    for (Division *d : units.dvn)
        for (const Adjustment &row : Adjustments)
            if (d && row.Campaign == GameLogic::Campaign && Concerns(row, *d))
                Apply(row, *d);
    if (GameLogic::Campaign != "Typhoon")
        return;
    for (Squadron *s : units.sqn)
        if (s && s->Nationality == Nations::GERMANY)
            s->AddExperience(Random::Range(0, 40));
}

void StartForces::SetIntelligence() {
    units.game->ResetIntelLevels();
    if (GameLogic::Campaign != "Overlord" && GameLogic::Campaign != "Europe1944")
        return;
    // The Allies have photographed the beaches for months.
    map.SetIntelLevelIfExists("Caen", Teams::ALLIED, 80);
    for (const std::string_view name : {"Cherbourg", "Saint-Lo", "Chambois"})
        map.SetIntelLevelIfExists(name, Teams::ALLIED, 60);
}

} // namespace quorvan
