#pragma once

#include "MapStand.h"

#include <functional>
#include <vector>

namespace quorvan {

// Which places of the map lie near each other, and how far counters may go from theirs before they stand on
// land of the other team. All in map units.
class Neighbourhood {
public:
    struct Neighbour {
        int Stand = 0;
        float Away = 0;
    };
    // Where land of another team begins: so far that way.
    struct Border {
        Vector2 Towards;
        float Until = 0;
    };
    // Tells whose land a point of the map is.
    using Land = std::function<int(const Vector2 &)>;

    // Without land, counters may stand anywhere.
    void Show(const std::vector<MapStand> &newStands, const Land &newLand);

    // The nearest first.
    const std::vector<Neighbour> &NeighboursOf(int stand) const { return neighbours[stand]; }
    const std::vector<Border> &BordersOf(int stand) const { return borders[stand]; }

    // The front is drawn smoother than the borders tell, and cuts corners. Returns whether a counter that
    // stands so far aside turned out to be across it.
    bool LearnBorder(int stand, const Vector2 &aside);

private:
    struct Home {
        Vector2 At;
        int Team;
        bool IsAtSea;
        float Surely = 0; // its counters are on their own side, if no farther aside
    };

    void FindNeighbours();
    void FindBorders();

    std::vector<Home> homes; // of the stands
    std::vector<std::vector<Neighbour>> neighbours;
    std::vector<std::vector<Border>> borders;
    Land teamAt;
};

} // namespace quorvan
