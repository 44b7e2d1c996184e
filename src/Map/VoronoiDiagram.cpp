#include "VoronoiDiagram.h"

#include <boost/polygon/voronoi.hpp>

#include <cmath>
#include <map>

namespace quorvan {

namespace {

using Point = boost::polygon::point_data<int>;

constexpr int FinestSteps = 1 << 28; // the builder takes whole numbers: the rectangle spans this many

// The part of a stretch that lies inside the rectangle.
std::optional<std::pair<Vector2, Vector2>> Clip(double x0, double y0, double x1, double y1, const Rect &in) {
    double from = 0, to = 1;
    const double dx = x1 - x0, dy = y1 - y0;
    const double steps[4] = {-dx, dx, -dy, dy};
    const double room[4] = {x0 - in.x, in.x + in.width - x0, y0 - in.y, in.y + in.height - y0};
    for (int side = 0; side < 4; ++side) {
        if (steps[side] == 0) {
            if (room[side] < 0)
                return std::nullopt;
            continue;
        }
        const double at = room[side] / steps[side];
        steps[side] < 0 ? from = std::max(from, at) : to = std::min(to, at);
    }
    if (from > to)
        return std::nullopt;
    const auto point = [&](double t) {
        return Vector2{static_cast<float>(x0 + t * dx), static_cast<float>(y0 + t * dy)};
    };
    return std::pair{point(from), point(to)};
}

} // namespace

VoronoiDiagram::VoronoiDiagram(std::span<const Vector2> points, const Rect &bounds) {
    const double scale = FinestSteps / static_cast<double>(std::max({bounds.width, bounds.height, 1e-3f}));
    std::map<std::pair<int, int>, std::size_t> known;
    std::vector<Point> input;
    for (const Vector2 &point : points) {
        const int x = static_cast<int>(std::lround((point.x - bounds.x) * scale));
        const int y = static_cast<int>(std::lround((point.y - bounds.y) * scale));
        if (!known.emplace(std::pair{x, y}, Sites.size()).second)
            continue;
        Sites.push_back({point});
        input.emplace_back(x, y);
    }

    boost::polygon::voronoi_diagram<double> diagram;
    boost::polygon::construct_voronoi(input.begin(), input.end(), &diagram);
    const double far = 4.0 * FinestSteps; // open edges run on beyond the rectangle
    for (const auto &edge : diagram.edges()) {
        if (&edge > edge.twin())
            continue; // each edge is listed once for either side
        Edge found{edge.cell()->source_index(), edge.twin()->cell()->source_index(), std::nullopt};
        const Point one = input[found.LeftSite], other = input[found.RightSite];
        const double middleX = (static_cast<double>(one.x()) + other.x()) / 2;
        const double middleY = (static_cast<double>(one.y()) + other.y()) / 2;
        double alongX = static_cast<double>(one.y()) - other.y();
        double alongY = static_cast<double>(other.x()) - one.x();
        const double length = std::hypot(alongX, alongY);
        alongX *= far / length;
        alongY *= far / length;
        const auto *start = edge.vertex0(), *end = edge.vertex1();
        const double x0 = start ? start->x() : middleX - alongX, y0 = start ? start->y() : middleY - alongY;
        const double x1 = end ? end->x() : middleX + alongX, y1 = end ? end->y() : middleY + alongY;
        found.ClippedEnds = Clip(bounds.x + x0 / scale, bounds.y + y0 / scale, bounds.x + x1 / scale,
                                 bounds.y + y1 / scale, bounds);
        Edges.push_back(found);
    }
}

} // namespace quorvan
