#pragma once

#include "platform/Vector.h"

#include <optional>
#include <span>
#include <utility>
#include <vector>

namespace quorvan {

// Divides a rectangle among points: every place belongs to the nearest.
class VoronoiDiagram {
public:
    struct Site {
        Vector2 Position;
        int LocationIndex = 0; // for the diagram's user
    };
    struct Edge {
        std::size_t LeftSite = 0; // positions in Sites
        std::size_t RightSite = 0;
        std::optional<std::pair<Vector2, Vector2>> ClippedEnds; // the part inside the rectangle, if any
    };

    VoronoiDiagram() = default;
    // Equal points give one site, at the place of the first.
    VoronoiDiagram(std::span<const Vector2> points, const Rect &bounds);

    std::vector<Site> Sites;
    std::vector<Edge> Edges;
};

} // namespace quorvan
