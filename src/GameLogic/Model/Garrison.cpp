/*
 * Works out how many extra divisions, squadrons and task forces a location starts with, and for
 * which nation. Draw makes a Muster for the location, and For picks the rule by campaign name:
 * first from the Rules table, then from a method for campaigns that also look at things like the
 * nation or the distance to the front. Those methods fill one shared Garrison in steps, where a
 * later step adds to or overrides an earlier one, so their order matters. Draw settles the
 * nationality last.
 */
#include "Model/Garrison.h"

#include "Model/Location.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "platform/Random.h"

#include <algorithm>

namespace quorvan {

namespace {

// A number of units, drawn between both bounds.
struct Span {
    int Low = 0;
    int High = 0;

    Span() = default;
    Span(int fixed) : Low(fixed), High(fixed) {}
    Span(int low, int high) : Low(low), High(high) {}
    // Random::Range leaves out its upper bound, so High + 1 lets High itself come up: {2, 3} gives
    // 2 or 3. A fixed count takes no random number.
    int Draw() const { return Low == High ? Low : Random::Range(Low, High + 1); }
};

struct Force {
    Span Divisions;
    Span Squadrons;
    Span TaskForces;
};

// One row of the table, where only the side of the holder counts. For Italy, {0, {2, 3}, 0} gives
// an Axis location 2 or 3 squadrons and nothing else.
struct Rule {
    std::string_view Campaign;
    Force Allied;
    Force Axis;
};

// clang-format off
// Divisions, squadrons and task forces at every Allied and at every Axis location.
const Rule Rules[] = {
    {"Poland",          {0, 1,      0}, {0, 3,      0}},
    {"Italy",           {0, 4,      2}, {0, {2, 3}, 0}},
    {"StrategicAirWar", {1, 1,      0}, {1, {1, 2}, 0}},
    {"Husky",           {0, 0,      2}, {0, {1, 2}, 0}},
    {"SpanishCivilWar", {7, {0, 2}, 0}, {7, {0, 1}, 0}},
    {"Stalingrad",      {0, {1, 2}, 0}, {0, 4,      0}},
    {"Kursk",           {0, 6,      0}, {0, 5,      0}},
    {"Overlord",        {0, 6,      2}, {0, {0, 1}, 0}},
    {"WesternDesert",   {0, 0,      1}, {0, 2,      0}},
    {"Norway",          {0, 0,      0}, {0, 2,      2}},
    {"BattleOfBritain", {1, 0,      1}, {1, 0,      2}},
    {"Balkans",         {0, {1, 2}, 0}, {0, 2,      0}},
    {"WesternFront",    {8, {0, 1}, 0}, {10, {0, 1}, 0}},
};
// clang-format on

bool IsOneOf(int nation, std::initializer_list<int> nations) {
    return std::find(nations.begin(), nations.end(), nation) != nations.end();
}

int OneInThree() {
    return Random::Range(0, 3) == 0 ? 1 : 0;
}

// Raises the garrison of one location by the rules of its campaign.
class Muster {
public:
    Muster(const Location &l, int frontDistance)
        : l(l), front(frontDistance), land(l.Nationality), allied(l.Team == Teams::ALLIED) {
        // Starting from the land's own nation lets Draw see later whether a rule has named
        // another.
        garrison.Nationality = land;
    }

    Garrison For(std::string_view campaign) {
        // The table is searched first, so a row for a campaign would take the place of its branch
        // below. A name found in neither leaves all counts at 0.
        for (const Rule &rule : Rules)
            if (rule.Campaign == campaign) {
                Add(allied ? rule.Allied : rule.Axis);
                return garrison;
            }
        if (campaign == "CaseYellow")
            CaseYellow();
        else if (campaign == "Bagration")
            Bagration();
        else if (campaign == "Barbarossa")
            Barbarossa();
        else if (campaign == "Europe1939")
            allied ? Allies1939() : Axis1939();
        else if (campaign == "Europe1941")
            Europe1941();
        else if (campaign == "Europe1942")
            allied ? AlliesFrom1942({2, 3}, {2, 3}, {0, 1}) : Axis1942();
        else if (campaign == "Europe1943")
            allied ? AlliesFrom1942({2, 4}, {2, 4}, {0, 2}) : Axis1943();
        else if (campaign == "Europe1944")
            Europe1944();
        return garrison;
    }

private:
    // Adds to what is there, so that several calls pile up; Set wipes the counts first but keeps
    // the nationality.
    void Add(const Force &force) {
        garrison.Divisions += force.Divisions.Draw();
        garrison.Squadrons += force.Squadrons.Draw();
        garrison.TaskForces += force.TaskForces.Draw();
    }
    void Set(const Force &force) {
        garrison.Divisions = garrison.Squadrons = garrison.TaskForces = 0;
        Add(force);
    }

    // A size of 41 qualifies at any distance, a size of 40 only near the front.
    bool IsNearOrLarge(int distance) const { return front <= distance || l.Size > 40; }

    // Size counts for the Allies only. Near the front the Axis ends with 7 or 8 squadrons and the
    // Allies with 3 or 4; a place that does not qualify has 0 or 1.
    void CaseYellow() {
        if (allied ? IsNearOrLarge(1) : front <= 1)
            garrison.Squadrons = allied ? 3 : 7;
        garrison.Squadrons += OneInThree();
    }

    void Bagration() {
        if (!allied && IsNearOrLarge(2))
            garrison.Squadrons = Span(2, 3).Draw();
        garrison.Squadrons += OneInThree();
    }

    void Barbarossa() {
        garrison.Divisions = Span(0, 1).Draw();
        // Naming a nation here keeps Draw from replacing it with -1.
        if (land == Nations::POLAND)
            garrison.Nationality = allied ? Nations::USSR : Nations::GERMANY;
    }

    // Later steps overwrite earlier ones. Norwegian home territory outside the desert gets 0 or 1
    // squadron, 1 or 2 divisions and 2 task forces.
    void Allies1939() {
        const int divisions = Span(0, 1).Draw();
        const int squadrons = Span(1, 3).Draw();
        const bool small = IsOneOf(land, {Nations::NORWAY, Nations::DENMARK, Nations::BELGIUM, Nations::DUTCH,
                                          Nations::GREECE, Nations::KINGDOM_OF_YUGOSLAVIA});
        garrison.Squadrons = small ? Span(0, 1).Draw() : squadrons;
        if (land == Nations::POLAND)
            garrison.Squadrons = Span(0, 2).Draw();
        if (!IsOneOf(land, {Nations::FRANCE, Nations::BELGIUM, Nations::DUTCH, Nations::IRAQ}))
            garrison.Divisions = divisions + (l.HomeTerritory ? 1 : 0);
        // Returns early, or the fixed 2 task forces below would replace the draw.
        if (land == Nations::SOUTH_AFRICA)
            return Set({{0, 1}, {0, 1}, {0, 1}});
        if (IsOneOf(land, {Nations::USSR, Nations::US}) || l.TerrainTypeID == TerrainID::Desert)
            garrison.Squadrons = 0;
        garrison.TaskForces = 2;
    }

    void Axis1939() {
        Add({{1, 2}, {1, 3}, 3});
        if (land == Nations::GERMANY)
            garrison.Squadrons += 3;
    }

    void Europe1941() {
        allied ? Allies1941() : Axis1941();
        // Two separate chances of 5 in 100, taken after the rules of the side, so that even a
        // place they left empty may get a unit.
        if (Random::Range(0, 100) < 5)
            ++garrison.Divisions;
        if (Random::Range(0, 100) < 5)
            ++garrison.Squadrons;
    }

    void Allies1941() {
        if (front <= 2)
            Add({{1, 2}, {1, 3}, {1, 2}});
        if (IsOneOf(land, {Nations::IRAQ, Nations::ETHIOPIA}))
            garrison.Divisions = Span(0, 1).Draw();
        else if (land == Nations::USSR)
            --garrison.Divisions;
        // Set discards what the front rule added, so this nation has the same ranges at every
        // distance.
        if (land == Nations::SOUTH_AFRICA)
            Set({{0, 1}, {0, 1}, {0, 1}});
        else if (IsOneOf(land, {Nations::USSR, Nations::US}))
            garrison.Squadrons = 0;
    }

    void Axis1941() {
        if (IsNearOrLarge(2))
            Add({{0, 2}, {1, 3}, 1});
        if (l.HomeTerritory && land == Nations::GERMANY && (front <= 1 || l.Size >= 40))
            garrison.Squadrons += 4;
        if (l.HomeTerritory && IsOneOf(land, {Nations::ITALY, Nations::ROMANIA}) && IsNearOrLarge(1))
            garrison.Squadrons += 2;
        if (IsOneOf(land, {Nations::POLAND, Nations::KINGDOM_OF_YUGOSLAVIA, Nations::FRANCE, Nations::BELGIUM,
                           Nations::DUTCH, Nations::DENMARK}))
            garrison.Nationality = Nations::GERMANY;
        if (IsOneOf(land, {Nations::ITALY, Nations::VICHY_FRANCE}))
            garrison.TaskForces = 0;
    }

    // The ranges passed in serve only nations without a branch of their own, and only near the
    // front or in large places. The USSR gets nothing.
    void AlliesFrom1942(Span divisions, Span squadrons, Span taskForces) {
        if (land == Nations::US)
            Add({0, 0, {0, 1}});
        else if (land == Nations::BRITAIN)
            Add({{1, 2}, {1, 3}, {0, 2}});
        else if (land == Nations::SOUTH_AFRICA)
            Add({{0, 1}, {0, 1}, {0, 1}});
        else if (land != Nations::USSR && IsNearOrLarge(2))
            Add({divisions, squadrons, taskForces});
    }

    void Axis1942() {
        if (IsNearOrLarge(2))
            Add({{1, 3}, {1, 3}, 1});
        // Distance 0 also meets the test above, so both sums apply: 2 to 4 divisions and 2 to 4
        // squadrons.
        if (front == 0)
            Add({1, 1, 0});
        if (l.HomeTerritory && land == Nations::GERMANY)
            garrison.Squadrons += 2;
        if (IsOneOf(land, {Nations::ITALY, Nations::VICHY_FRANCE}))
            garrison.TaskForces = 0;
    }

    void Axis1943() {
        if (IsNearOrLarge(2))
            Add({{1, 2}, {1, 3}, {0, 1}});
        if (front == 0)
            Add({1, 1, 0});
    }

    void Europe1944() {
        if (allied) {
            if (IsNearOrLarge(1))
                Add({{0, 1}, {2, 5}, {0, 2}});
            Add({1, 1, 0});
        } else {
            if (IsNearOrLarge(2))
                Add({{0, 2}, {2, 4}, {0, 1}});
            if (front == 0)
                Add({1, 2, 0});
        }
        // These corrections come after the sums because they replace counts. Task forces drawn for
        // KINGDOM_OF_ITALY stay.
        if (land == Nations::KINGDOM_OF_ITALY)
            garrison.Divisions = garrison.Squadrons = 0;
        if (IsOneOf(land, {Nations::YUGOSLAVIA_NRA, Nations::CROATIA}))
            garrison.Squadrons = 0;
        if (land == Nations::USSR)
            garrison.Divisions = Span(0, 1).Draw();
        if (land == Nations::SOUTH_AFRICA)
            Set({{0, 1}, {0, 1}, {0, 1}});
    }

    const Location &l;
    int front;
    int land;
    bool allied;
    Garrison garrison;
};

} // namespace

// The nationality comes back as -1 when the land's nation is on another team than the holder and
// no rule has named a different one, so it cannot be taken for a nation unchecked.
Garrison Garrison::Draw(std::string_view campaign, const Location &l, int frontDistance) {
    Garrison garrison = Muster(l, frontDistance).For(campaign);
    // On conquered land the occupier's troops stand, unless the rule names a nation.
    if (Nations::GetTeam(l.Nationality) != l.Team && garrison.Nationality == l.Nationality)
        garrison.Nationality = -1;
    return garrison;
}

} // namespace quorvan
