#include "Neighbourhood.h"

#include <algorithm>

namespace quorvan {

void Neighbourhood::Show(const std::vector<MapStand> &newStands, const Land &newLand) {
    const bool isSameMap = std::ranges::equal(homes, newStands, {}, &Home::At, &MapStand::At);
    homes.clear();
    for (const MapStand &stand : newStands)
        homes.push_back({stand.At, stand.Team});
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
    std::vector<float> gaps;
    for (std::vector<Neighbour> &around : neighbours) {
        std::ranges::sort(around, {}, &Neighbour::Away);
        gaps.push_back(around.empty() ? Reach : around.front().Away);
    }
    std::ranges::sort(gaps);
    usualGap = gaps.empty() ? 0 : gaps[gaps.size() / 2];
}

// Land is nearly that of the nearest place.
void Neighbourhood::FindBorders() {
    constexpr float Share = 0.5f; // of the way to a place of another team
    constexpr float Reach = 0.6f; // that counters go at most
    constexpr std::size_t Most = 12;
    borders.assign(homes.size(), {});
    for (std::size_t i = 0; i < homes.size() && teamAt; ++i) {
        const Home &home = homes[i];
        for (const auto &[number, away] : neighbours[i]) {
            if (home.Team == MapStand::Nowhere || Share * away >= Reach || borders[i].size() == Most)
                break;
            const Home &other = homes[number];
            if (other.Team != MapStand::Nowhere && other.Team != home.Team && away > 0)
                borders[i].push_back({(other.At - home.At) / away, Share * away});
        }
    }
}

bool Neighbourhood::LearnBorder(int stand, const Vector2 &aside) {
    constexpr float Back = 0.95f;
    constexpr float Surely = 0.7f; // on its own land, of the way to the nearest border
    std::vector<Border> &around = borders[stand];
    const float away = aside.Length();
    if (around.empty() || away <= Surely * around.front().Until)
        return false;
    const Home &home = homes[stand];
    const int team = teamAt(home.At + aside);
    if (team == home.Team || team == MapStand::Nowhere)
        return false;
    around.push_back({aside / away, away * Back});
    return true;
}

} // namespace quorvan
