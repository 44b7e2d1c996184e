#pragma once

#include <array>
#include <string_view>
#include <vector>

namespace quorvan {

class CampaignGame;
class Division;
class Location;
class Squadron;

// A person who follows one simple plan all game long, however it goes. He commands a whole side, gives his
// orders as a player does by hand, and knows of the enemy what the map shows him.
class SimplePlayer {
public:
    enum class Plan {
        Nobody,   // only ends the turns
        Computer, // leaves the command to the computer
        March,    // everybody towards the nearest objective
        Prize,    // everybody towards the most valuable objective
        Twice,    // attacks where he has twice the men, and brings the others to the front
        Empty,    // holds every place, and takes those that nobody guards
        Sit,      // gathers everybody at the objectives that he holds
        Deny,     // gathers everybody at as few of them as keep the enemy from winning
        Raid,     // holds every place, and lands at objectives that are weakly guarded
        Storm,    // the same with all bombers and ships, and a guard left in every place
        Bomb,     // leaves everything to his aircraft: all of them strike the greatest army at the front
        Cover,    // the same, but half of the fighters watch over his own armies
        Spread,   // or the strikes go to the five greatest armies
        Pursue,   // or to the same army until nothing is left of it
        Bait,     // or his weakest division marches at that army, so that it can't hide from the bombs
    };
    static constexpr std::array<std::string_view, 15> PlanNames{
        "nobody", "computer", "march", "prize", "twice",  "empty",  "sit", "deny",
        "raid",   "storm",    "bomb",  "cover", "spread", "pursue", "bait"};

    SimplePlayer(CampaignGame &game, int team, Plan plan);

    void GiveOrders();

private:
    using Places = std::vector<Location *>;

    Places Objectives(bool held) const; // of both sides
    Places HostilePlaces() const;       // on land, of those at war
    bool MayEnter(const Location &place) const;
    int MenSeenAt(const Location &place) const;
    int MenAt(const Location &place, int side) const;
    std::vector<Division *> Idle() const;
    std::vector<int> StepsTo(const Places &targets) const;

    void MarchTo(const Places &targets);
    void March(Division &division, const std::vector<int> &steps, bool mayAttack);
    void Sail(Division &division, Places targets);
    void AttackWithTwiceTheMen();
    void TakeEmptyPlaces();
    Places Indispensable() const; // to the enemy
    void LandAtWeakObjectives();
    void Storm();
    void Support(Location &target);
    template <class Men>
    Places GreatestArmies(Men menAt) const;
    void SendAircraft();
    void SendBait(Location &target);
    void Fly(Squadron &squadron, int type, const Places &targets);

    CampaignGame &game;
    const int team;
    const Plan plan;
    Location *pursued = nullptr; // the place of the army that he strikes until it is gone
};

} // namespace quorvan
