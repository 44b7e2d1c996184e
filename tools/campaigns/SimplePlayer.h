#pragma once

#include <array>
#include <string_view>
#include <vector>

namespace quorvan {

class CampaignGame;
class Division;
class Location;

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
    };
    static constexpr std::array<std::string_view, 10> PlanNames{
        "nobody", "computer", "march", "prize", "twice", "empty", "sit", "deny", "raid", "storm"};

    SimplePlayer(CampaignGame &game, int team, Plan plan);

    void GiveOrders();

private:
    using Places = std::vector<Location *>;

    Places Objectives(bool held) const; // of both sides
    Places HostilePlaces() const;       // on land, of those at war
    bool MayEnter(const Location &place) const;
    int MenSeenAt(const Location &place) const;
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

    CampaignGame &game;
    const int team;
    const Plan plan;
};

} // namespace quorvan
