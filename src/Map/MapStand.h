#pragma once

#include "platform/Vector.h"

#include <array>
#include <vector>

namespace quorvan {

// What is shown at a place of the map: its counters and signs, which move together.
struct MapStand {
    static constexpr int Nowhere = -1;
    static constexpr float CounterWidth = 0.11f; // in the units of the icon

    // From afar counters lie on their army, else side by side. What is unknown is small but from near.
    enum Range { Near, Afar, Between };
    // In the units of the icon.
    struct Look {
        std::vector<Rect> Parts;  // counters and signs
        Rect Area;                // around them all
        std::array<Rect, 2> Rows; // the counters of each side, the upper ones first
        std::vector<Rect> Stars;  // beside which the sizes of armies are written
        std::vector<Vector2> Own; // middles of its team's counters, which have to stay on their land

        bool operator==(const Look &) const = default;
    };

    Vector2 At;                // in map units
    int Team = Nowhere;        // that holds it
    bool IsAtSea = false;      // where there is no front
    std::array<Look, 3> Looks; // by range

    bool operator==(const MapStand &) const = default;
};

// The name of a place, or the size of an army.
struct MapText {
    int Stand = 0;
    int Row = MapStand::Nowhere; // of the army
    Vector2 Size;                // in pixels
    float Room = 0;              // how far counters may go from their places for it, in their widths
    bool MayCover = false;       // counters, of places without a star if possible

    bool operator==(const MapText &) const = default;

    enum class Over { Nothing, LesserCounters, AllCounters };
    // Where it stands.
    struct Spot {
        int Side = 0; // of the counters, or nowhere
        Over Lies = Over::Nothing;

        bool operator==(const Spot &) const = default;
    };
};

} // namespace quorvan
