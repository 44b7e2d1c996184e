#include "Neighbourhood.h"

#include <algorithm>

namespace quorvan {

void Neighbourhood::Show(const std::vector<MapStand> &newStands, const Land &newLand) {
    const bool isSameMap = std::ranges::equal(homes, newStands, {}, &Home::At, &MapStand::At);
    homes.clear();
    for (const MapStand &stand : newStands)
        homes.push_back({stand.At, stand.Team, stand.IsAtSea});
    if (!isSameMap)
        FindNeighbours();
    teamAt = newLand;
    FindBorders();
}

void Neighbourhood::FindNeighbours() {
    constexpr float Reach = 1.5f; // counters of places farther apart never meet
    neighbours.assign(homes.size(), {});
    for (std::size_t i = 0; i < homes.size(); ++i)
        for (std::size_t other = 0; other < i; ++other)
            if (const float away = Distance(homes[i].At, homes[other].At); away < Reach) {
                neighbours[i].push_back({static_cast<int>(other), away});
                neighbours[other].push_back({static_cast<int>(i), away});
            }
    for (std::vector<Neighbour> &around : neighbours)
        std::ranges::sort(around, {}, &Neighbour::Away);
}

// Land is nearly that of the nearest place.
void Neighbourhood::FindBorders() {
    constexpr float Share = 0.5f;  // of the way to a place of another team
    constexpr float Surely = 0.2f; // of that
    constexpr float Reach = 0.6f;  // that counters go at most
    constexpr std::size_t Most = 12;
    borders.assign(homes.size(), {});
    for (std::size_t i = 0; i < homes.size(); ++i) {
        Home &home = homes[i];
        home.Surely = Reach;
        for (const auto &[number, away] : neighbours[i]) {
            if (!teamAt || home.Team == MapStand::Nowhere || Share * away >= Reach ||
                borders[i].size() == Most)
                break;
            const Home &other = homes[number];
            if (other.Team == MapStand::Nowhere || other.Team == home.Team || away == 0)
                continue;
            home.Surely = std::min(home.Surely, Surely * Share * away);
            if (!other.IsAtSea)
                borders[i].push_back({(other.At - home.At) / away, Share * away});
        }
    }
}

bool Neighbourhood::LearnBorder(int stand, const Vector2 &aside) {
    constexpr float Back = 0.95f;
    const Home &home = homes[stand];
    const float away = aside.Length();
    if (away <= home.Surely)
        return false;
    const int team = teamAt ? teamAt(home.At + aside) : MapStand::Nowhere;
    if (home.Team == MapStand::Nowhere || team == MapStand::Nowhere || team == home.Team)
        return false;
    borders[stand].push_back({aside / away, away * Back});
    return true;
}

} // namespace quorvan
