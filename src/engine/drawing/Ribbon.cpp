#include "drawing/Ribbon.h"

#include <algorithm>

namespace quorvan {

namespace {

// Half the width in pixels of the soft edge.
constexpr float SOFT = 0.5f;

Vector2 LeftOf(Vector2 direction) {
    return {-direction.y, direction.x};
}

} // namespace

Ribbon::Ribbon(std::span<const Vector2> points, float width, const WidthCurve &curve, const Colour &start,
               const Colour &end) {
    TakePoints(points);
    if (bends.size() < 2 || !(width > 0))
        return;
    FindSides();

    const float length = bends.back().Way;
    const bool closed = bends.front().Point == bends.back().Point;
    size_t next = 1;
    const std::vector<float> stops = Stops(curve);
    for (const float way : stops) {
        while (next + 1 < bends.size() && bends[next].Way < way)
            next++;
        const Bend &from = bends[next - 1], &to = bends[next];
        const Vector2 direction = (to.Point - from.Point).Normalised();
        Bend at{from.Point + direction * (way - from.Way), way, LeftOf(direction)};
        if (way == to.Way || way == from.Way)
            at = way == to.Way ? to : from;

        const float share = way / length;
        const Colour colour = Mix(start, end, share);
        const float here = width * curve.At(share);
        const bool first = way == 0, last = way == length;
        if (closed || (!first && !last)) {
            AddSection(at, here, colour);
            continue;
        }
        // The ends are soft too.
        const float inwards = first ? SOFT : -SOFT;
        Bend inner = at, outer = at;
        inner.Point += direction * inwards;
        outer.Point -= direction * inwards;
        AddSection(first ? outer : inner, here, first ? colour.WithOpacity(0) : colour);
        AddSection(first ? inner : outer, here, first ? colour : colour.WithOpacity(0));
    }
}

void Ribbon::TakePoints(std::span<const Vector2> points) {
    constexpr float SAME = 0.01f;
    bends.reserve(points.size());
    for (const Vector2 point : points) {
        const float step = bends.empty() ? 0 : Distance(bends.back().Point, point);
        if (bends.empty() || step > SAME)
            bends.push_back({point, bends.empty() ? 0 : bends.back().Way + step, {}});
    }
}

void Ribbon::FindSides() {
    constexpr float LONGEST = 2;
    const bool closed = bends.front().Point == bends.back().Point;
    const size_t last = bends.size() - 1;
    const auto sideAfter = [this](size_t i) {
        return LeftOf((bends[i + 1].Point - bends[i].Point).Normalised());
    };
    for (size_t i = 0; i <= last; i++) {
        const Vector2 before = i > 0 ? sideAfter(i - 1) : sideAfter(closed ? last - 1 : 0);
        const Vector2 after = i < last ? sideAfter(i) : sideAfter(closed ? 0 : last - 1);
        const Vector2 middle = (before + after).Normalised();
        const float lean = Dot(middle, after);
        bends[i].Side = lean <= 0 ? after : middle * std::min(1 / lean, LONGEST);
    }
}

// Where cross sections are needed: at every bend, and closer together where the width changes.
std::vector<float> Ribbon::Stops(const WidthCurve &curve) const {
    std::vector<float> stops;
    for (const Bend &bend : bends)
        stops.push_back(bend.Way);
    const float length = bends.back().Way;
    for (size_t i = 1; i < curve.Keys.size(); i++) {
        const WidthCurve::Key &from = curve.Keys[i - 1], &to = curve.Keys[i];
        if (from.Width == to.Width)
            continue;
        const float stretch = (to.Position - from.Position) * length;
        const int steps = std::clamp(static_cast<int>(stretch / 4), 1, 8);
        for (int step = 0; step <= steps; step++)
            stops.push_back(from.Position * length +
                            stretch * static_cast<float>(step) / static_cast<float>(steps));
    }
    if (stops.size() == bends.size())
        return stops;
    std::erase_if(stops, [length](float way) { return !(way >= 0 && way <= length); });
    std::sort(stops.begin(), stops.end());
    stops.erase(std::unique(stops.begin(), stops.end()), stops.end());
    return stops;
}

void Ribbon::AddSection(const Bend &at, float width, Colour colour) {
    const float half = width / 2;
    // A line thinner than a pixel is drawn a pixel wide and paler.
    if (half < SOFT)
        colour.a *= 2 * half / (SOFT + half);
    const Vector2 inner = at.Side * std::max(half - SOFT, 0.0f), outer = at.Side * (half + SOFT);
    sections.push_back({{at.Point + outer, at.Point + inner, at.Point - inner, at.Point - outer},
                        Texture::Pixel::From(colour)});
}

} // namespace quorvan
