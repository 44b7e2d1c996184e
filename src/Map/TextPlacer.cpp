#include "TextPlacer.h"

#include "platform/Rects.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <span>

namespace quorvan {

namespace {

// Sides of the counters at which a text may stand, the best first. On 0 it stands in the middle of that edge,
// on 1 it goes on beyond the counters.
constexpr std::array SidesForNames{
    Vector2{0, -1},    Vector2{1, 0},      Vector2{-1, 0},     Vector2{0, 1},
    Vector2{1, -1},    Vector2{-1, -1},    Vector2{1, 1},      Vector2{-1, 1},
    Vector2{0.5f, -1}, Vector2{-0.5f, -1}, Vector2{0.5f, 1},   Vector2{-0.5f, 1},
    Vector2{1, -0.5f}, Vector2{1, 0.5f},   Vector2{-1, -0.5f}, Vector2{-1, 0.5f}};
constexpr std::array SidesForStrengths{Vector2{0, 1},     Vector2{1, 0},     Vector2{0, -1},
                                       Vector2{-1, 0},    Vector2{0.5f, 1},  Vector2{-0.5f, 1},
                                       Vector2{0.5f, -1}, Vector2{-0.5f, -1}};

std::span<const Vector2> SidesFor(const MapText &text) {
    return text.Row == MapStand::Nowhere ? std::span<const Vector2>(SidesForNames) : SidesForStrengths;
}

// With what stays free around a text, so that none seems to belong to another place and the sizes of two
// armies never read as one.
Rect WithMargin(const MapText &text, const Rect &area, float textScale) {
    const Vector2 margin = (text.Row == MapStand::Nowhere ? Vector2{2, 1.6f} : Vector2{2, 0}) * textScale;
    return {area.x - margin.x, area.y - margin.y, area.width + 2 * margin.x, area.height + 2 * margin.y};
}

// How bad it is that an edge of the first view cuts a text.
float FaultOfCut(const MapText &text) {
    return text.MayCover ? 1e6f : 20;
}

// Above and below, a text stays in line with the first counter.
Rect Beside(const Rect &counters, const Vector2 &side, const Vector2 &size) {
    const bool isAcross = std::abs(side.y) < 1;
    const float overlap = isAcross ? 0 : counters.width;
    const float middle = isAcross ? 0 : -size.x / 2,
                end = side.x < 0 ? counters.x - size.x + overlap : counters.Right() - overlap,
                centre = counters.Centre().y - size.y / 2,
                edge = side.y < 0 ? counters.y - size.y : counters.Top();
    return {middle + (end - middle) * std::abs(side.x), centre + (edge - centre) * std::abs(side.y), size.x,
            size.y};
}

} // namespace

Rect TextPlacer::AreaOf(const MapText &text, int side, const MapStand::Look &look, float pixels) {
    const Vector2 size = text.Size / pixels, &way = SidesFor(text)[static_cast<std::size_t>(side)];
    if (text.Row == MapStand::Nowhere)
        return Beside(look.Area, way, size);
    const bool isAlone = look.Rows[1 - text.Row].IsEmpty();
    if (!isAlone && way.y == (text.Row == 0 ? -1 : 1))
        return {};
    Rect area = Beside(look.Rows[text.Row], way, size);
    for (const Rect &star : look.Stars)
        if (star.Overlaps(area)) {
            if (way.y == 0)
                return {};
            area.x = star.Right();
        }
    return area;
}

MapText::Spot TextPlacer::Place(const MapText &text, const MapText::Spot &nearer) {
    const std::optional<Attempt> free = TrySides(text, nearer.Side);
    if (text.Room > 0 && (!free || free->Fault >= FaultOfCut(text)))
        if (const MapText::Spot spot = PlaceInCrowd(text, nearer.Lies); spot.Side != MapStand::Nowhere)
            return spot;
    if (!free)
        return {MapStand::Nowhere};
    crowd.Write(text.Stand, {free->Area});
    return {free->Side};
}

// Returns the best of the sides where there is room.
std::optional<TextPlacer::Attempt> TextPlacer::TrySides(const MapText &text, int first) {
    constexpr float Elsewhere = 12, Abroad = 8;
    const MapStand::Look &look = stands[text.Stand].Looks[crowd.SeenFrom().Range];
    const float icon = crowd.SeenFrom().Icon;
    attempts.clear();
    std::optional<Attempt> free;
    for (int i = 0; i < static_cast<int>(SidesFor(text).size()) && (!free || free->Fault > 0); ++i) {
        const int side = i == 0 ? first : i <= first ? i - 1 : i;
        const Rect area = AreaOf(text, side, look, icon) * icon;
        if (area.IsEmpty() || crowd.HasWritten(text.Stand, area))
            continue;
        const Rect wanted = WithMargin(text, area, crowd.SeenFrom().TextScale);
        const float fault =
            (IsAbroad(text.Stand, area) ? Abroad : 0) + (IsCut(text.Stand, wanted) ? FaultOfCut(text) : 0);
        attempts.push_back({side, wanted, fault + (i > 0 ? Elsewhere : 0)});
        if ((!free || fault < free->Fault) && crowd.HasRoomFor(text.Stand, {wanted}))
            free = {side, wanted, fault};
    }
    return free;
}

// Where the least is in the way, counters step aside. Farther away there is never more room than there was.
MapText::Spot TextPlacer::PlaceInCrowd(const MapText &text, MapText::Over nearer) {
    using enum MapText::Over;
    for (Attempt &attempt : attempts)
        attempt.Fault += crowd.InTheWay(text.Stand, attempt.Area);
    std::ranges::stable_sort(attempts, std::less(), &Attempt::Fault);
    // Most time goes into what fails in the end. What may lie over counters shall seldom have to.
    const std::size_t tries = std::min<std::size_t>(attempts.size(), text.MayCover ? 6 : 2);
    for (const MapText::Over over : {Nothing, LesserCounters, AllCounters}) {
        if (over < nearer || (over != Nothing && !text.MayCover))
            continue;
        for (const Attempt &attempt : std::span(attempts).first(over == Nothing ? tries : attempts.size()))
            if (crowd.MakeRoomFor(text.Stand, {attempt.Area, over}, text.Room))
                return {attempt.Side, over};
    }
    return {MapStand::Nowhere};
}

// Whether a text of the place lies nearer to one of another team.
bool TextPlacer::IsAbroad(int stand, const Rect &text) const {
    return std::ranges::any_of(neighbourhood.BordersOf(stand), [&](const Neighbourhood::Border &border) {
        return Dot(crowd.AsideOf(stand) + text.Centre(), border.Towards) >
               border.Until * crowd.SeenFrom().MapUnit;
    });
}

// Whether an edge of the first view cuts a text of a place that lies inside.
bool TextPlacer::IsCut(int stand, const Rect &text) const {
    const float spare = 3 * crowd.SeenFrom().TextScale; // a view between two zooms differs a little
    const Rect area = text + crowd.PlaceOf(stand), &framed = crowd.SeenFrom().Framed;
    return framed.Contains(crowd.HomeOf(stand)) &&
           std::min({area.x - framed.x, framed.Right() - area.Right(), area.y - framed.y,
                     framed.Top() - area.Top()}) < spare;
}

} // namespace quorvan
