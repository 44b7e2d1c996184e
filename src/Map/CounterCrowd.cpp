#include "CounterCrowd.h"

#include "platform/Rects.h"

#include <algorithm>
#include <cmath>

namespace quorvan {

namespace {

// What may overlap, in pixels, so that pushing comes to an end.
bool Covers(const Rect &one, const Rect &other) {
    constexpr float Slack = 1;
    return std::min(one.Right(), other.Right()) - std::max(one.x, other.x) > Slack &&
           std::min(one.Top(), other.Top()) - std::max(one.y, other.y) > Slack;
}

// How far the other has to go that way so that neither covers the other.
Vector2 WayOut(const Rect &one, const Rect &other, const Vector2 &towards, bool isSideways) {
    return isSideways ? Vector2{towards.x > 0 ? one.Right() - other.x : one.x - other.Right(), 0}
                      : Vector2{0, towards.y > 0 ? one.Top() - other.y : one.y - other.Top()};
}

Vector2 ShortestWayOut(const Rect &one, const Rect &other) {
    const Rect common = one.Clipped(other);
    return WayOut(one, other, other.Centre() - one.Centre(),
                  common.width / (one.width + other.width) < common.height / (one.height + other.height));
}

} // namespace

CounterCrowd::CounterCrowd(const std::vector<MapStand> &stands, Neighbourhood &neighbourhood)
    : stands(stands), neighbourhood(neighbourhood), bodies(stands.size()), asides(stands.size()),
      grid(stands.size()) {}

void CounterCrowd::Gather(const Zoom &newZoom, const std::vector<Vector2> *nearer) {
    constexpr float Together = 0.95f;     // counters move so much closer to their places
    constexpr int Most = 8;               // times, to find back over the front
    constexpr std::size_t Patience = 100; // moves for each
    zoom = newZoom;
    farthest = Widths(Farthest);
    borders.clear();
    grid.Clear();
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        const int number = static_cast<int>(i);
        Body &body = bodies[i] = Body();
        body.Home = stands[i].At * zoom.MapUnit;
        body.Counters = body.All = LookOf(number).Area * zoom.Icon;
        FindBorders(number);
        asides[i] = Inside(number, nearer ? (*nearer)[i] * (zoom.Icon * Together) : Vector2{});
        grid.Put(number, body.All + PlaceOf(number));
        Wait(number);
    }
    PushApart(Patience * bodies.size(), false);
    for (int times = 0; times < Most && SendHome(); ++times)
        PushApart(Patience * bodies.size(), false);
}

std::vector<Vector2> CounterCrowd::Asides() const {
    std::vector<Vector2> inIcons;
    inIcons.reserve(asides.size());
    for (const Vector2 &aside : asides)
        inIcons.push_back(aside / zoom.Icon);
    return inIcons;
}

// ---- Room for a text ----

bool CounterCrowd::CoversCounters(const Rect &area, int number) const {
    const Rect there = area + -PlaceOf(number);
    return there.Overlaps(bodies[number].Counters) &&
           std::ranges::any_of(LookOf(number).Parts, [inIcon = there * (1 / zoom.Icon)](const Rect &part) {
               return part.Overlaps(inIcon);
           });
}

// Whether counters have to make way for a text that lies there.
bool CounterCrowd::Disturbs(const Written &text, const Rect &area, int number) const {
    return text.Lies != MapText::Over::AllCounters && CoversCounters(area, number) &&
           (text.Lies == MapText::Over::Nothing || !LookOf(number).Stars.empty());
}

bool CounterCrowd::HasWritten(int number, const Rect &area) const {
    return std::ranges::any_of(bodies[number].AllTexts(),
                               [&area](const Written &other) { return Covers(area, other.Area); });
}

bool CounterCrowd::HasRoomFor(int number, const Written &text) {
    const Rect area = text.Area + PlaceOf(number);
    return std::ranges::none_of(grid.At(area), [&](int other) {
        const auto overlaps = [&](const Written &there) {
            return (there.Area + PlaceOf(other)).Overlaps(area);
        };
        return other != number &&
               (Disturbs(text, area, other) || std::ranges::any_of(bodies[other].AllTexts(), overlaps));
    });
}

float CounterCrowd::InTheWay(int number, const Rect &area) {
    const Rect wanted = area + PlaceOf(number);
    float crowd = 0;
    for (const int other : grid.At(wanted)) {
        const Rect common = wanted.Clipped(grid.AreaOf(other));
        crowd += other == number ? 0 : std::min(common.width, common.height);
    }
    return crowd;
}

void CounterCrowd::Write(int number, const Written &text) {
    Body &body = bodies[number];
    body.Texts[body.TextCount++] = text;
    body.All = Around(body.All, text.Area);
    grid.Put(number, body.All + PlaceOf(number));
}

bool CounterCrowd::MakeRoomFor(int number, const Written &text, float room) {
    constexpr std::size_t Patience = 100; // moves
    Body &body = bodies[number];
    const Rect before = body.All;
    const bool isFree = HasRoomFor(number, text); // however crowded the counters around it stand
    farthest = Widths(room);
    mostMoved = room < Farthest ? 14 : 18;
    moves.clear();
    Write(number, text);
    if (isFree)
        return true;
    Wait(number);
    if (PushApart(Patience, true) &&
        std::ranges::none_of(moves, [this](const auto &move) { return IsAcross(move.first); }))
        return true;
    --body.TextCount;
    body.All = before;
    grid.Put(number, before + PlaceOf(number));
    for (const auto &[moved, aside] : moves) {
        asides[moved] = aside;
        grid.Put(moved, bodies[moved].All + PlaceOf(moved));
    }
    return false;
}

// ---- Pushing ----

// Returns whether all found room. If they must, it gives up as soon as one would have to go too far, or too
// many would have to go.
bool CounterCrowd::PushApart(std::size_t patience, bool mustSucceed) {
    constexpr std::size_t Most = 31; // neighbours, that can have changed places
    bool succeeds = true;
    const auto part = [&](int one, int other, const Vector2 &way) {
        if (way == Vector2{})
            return;
        const bool isDone = Part(one, other, way);
        succeeds = patience-- > 0 && (!mustSucceed || (isDone && moves.size() <= mostMoved));
    };
    for (std::size_t next = 0; succeeds && next < waiting.size(); ++next) {
        const int one = waiting[next];
        bodies[one].IsWaiting = false;
        const std::span<const int> near = grid.At(grid.AreaOf(one));
        for (auto other = near.begin(); succeeds && other != near.end(); ++other)
            if (*other != one && std::find(near.begin(), other, *other) == other)
                part(one, *other, Conflict(one, *other));
        if (asides[one] == Vector2{})
            continue;
        const float reach = asides[one].Length() + Widths(Farthest);
        const auto &neighbours = neighbourhood.NeighboursOf(one);
        for (const auto &[other, distance] : std::span(neighbours).first(std::min(Most, neighbours.size()))) {
            const float away = distance * zoom.MapUnit;
            if (!succeeds || away > 1.42f * reach)
                break; // these can't have changed places
            if (MayBeInDisorder(one, other, away))
                part(one, other, Disorder(one, other));
        }
    }
    for (const int number : waiting) {
        bodies[number].IsWaiting = false;
        bodies[number].Pushes = 0;
    }
    waiting.clear();
    return succeeds;
}

// Sends the other that way, half of it by going back itself. What one of them can't do, the other does.
bool CounterCrowd::Part(int one, int other, const Vector2 &way) {
    const float length = way.Length();
    const Vector2 ahead = way / length;
    float rest = length + Dot(Move(one, -way / 2), ahead);
    rest -= Dot(Move(other, ahead * rest), ahead);
    if (rest > Least)
        rest += Dot(Move(one, ahead * -rest), ahead);
    return rest <= Least;
}

// How far the other has to go from this one, if something of them covers each other: counters in the order of
// their places, texts the shortest way.
Vector2 CounterCrowd::Conflict(int number, int otherNumber) const {
    const Body &one = bodies[number], &other = bodies[otherNumber];
    const Rect here = one.Counters + PlaceOf(number), there = other.Counters + PlaceOf(otherNumber);
    if (Covers(here, there)) {
        // In a row without room at its ends they would push each other to and fro for ever.
        constexpr int Enough = 40;
        const Vector2 towards = other.Home - one.Home;
        const bool isSideways = std::abs(towards.x) / (here.width + there.width) >
                                std::abs(towards.y) / (here.height + there.height);
        return WayOut(here, there, towards, isSideways != ((one.Pushes + other.Pushes) / Enough % 2 == 1));
    }
    for (const Written &text : one.AllTexts()) {
        const Rect area = text.Area + PlaceOf(number);
        if (Covers(area, there) && Disturbs(text, area, otherNumber))
            return ShortestWayOut(area, there);
        for (const Written &otherText : other.AllTexts())
            if (const Rect otherArea = otherText.Area + PlaceOf(otherNumber); Covers(area, otherArea))
                return ShortestWayOut(area, otherArea);
    }
    for (const Written &text : other.AllTexts())
        if (const Rect area = text.Area + PlaceOf(otherNumber);
            Covers(area, here) && Disturbs(text, area, number))
            return ShortestWayOut(here, area);
    return {};
}

// Not while both were pushed about equally, compared with how far their places are away.
bool CounterCrowd::MayBeInDisorder(int one, int other, float away) const {
    const Vector2 pushed = asides[other] - asides[one];
    return Dot(pushed, pushed) > 0.49f * away * away;
}

// How far the other has to go back if the two have changed places, or if it is seen in a quite different
// direction from this one.
Vector2 CounterCrowd::Disorder(int one, int other) const {
    const Vector2 places = bodies[other].Home - bodies[one].Home, now = PlaceOf(other) - PlaceOf(one);
    const bool isUpright = std::abs(places.y) >= std::abs(places.x);
    if (isUpright && places.y * now.y < 0)
        return {0, -now.y};
    if (!isUpright && places.x * now.x < 0)
        return {-now.x, 0};
    const float along = Dot(places, now);
    return along < 0 ? places * (-along / Dot(places, places)) : Vector2{};
}

// Returns how far it got: it stays close to its place, and on its land.
Vector2 CounterCrowd::Move(int number, const Vector2 &by) {
    Body &body = bodies[number];
    const float allowed = std::max(farthest, asides[number].Length());
    const Vector2 wanted = asides[number] + by;
    const Vector2 aside =
        Inside(number, wanted.Length() <= allowed ? wanted : wanted * (allowed / wanted.Length()));
    const Vector2 way = aside - asides[number];
    if (way.Length() <= Least)
        return {};
    if (body.Pushes++ == 0)
        moves.emplace_back(number, asides[number]);
    asides[number] = aside;
    body.IsAtHome = false;
    grid.Put(number, body.All + PlaceOf(number));
    Wait(number);
    return way;
}

void CounterCrowd::Wait(int number) {
    if (!std::exchange(bodies[number].IsWaiting, true))
        waiting.push_back(number);
}

// ---- The front, and the edges of the first view ----

void CounterCrowd::FindBorders(int number) {
    Body &body = bodies[number];
    body.FirstBorder = borders.size();
    body.Free = Widths(Farthest);
    for (const Neighbourhood::Border &border : neighbourhood.BordersOf(number)) {
        float reach = 0;
        for (const Vector2 &counter : LookOf(number).Own)
            reach = std::max(reach, Dot(counter, border.Towards));
        const float until = border.Until * zoom.MapUnit - reach * zoom.Icon;
        if (until >= Widths(Farthest))
            continue;
        borders.push_back({border.Towards, until});
        body.Free = std::clamp(until, 0.0f, body.Free);
    }
    body.BorderCount = borders.size() - body.FirstBorder;
}

// Where counters may stand when they are to go so far from their place: they don't cross the front, and are
// not pushed to the edge of the first view, where their names would have no room.
Vector2 CounterCrowd::Inside(int number, Vector2 aside) const {
    const Body &body = bodies[number];
    const float spare = 20 * zoom.TextScale, left = body.Home.x + body.Counters.x - spare,
                right = body.Home.x + body.Counters.Right() + spare;
    aside.x = std::clamp(aside.x, std::min(0.0f, zoom.Framed.x - left),
                         std::max(0.0f, zoom.Framed.Right() - right));
    if (Dot(aside, aside) < body.Free * body.Free)
        return aside;
    const auto around = std::span(borders).subspan(body.FirstBorder, body.BorderCount);
    for (const Neighbourhood::Border &border : around)
        if (const float over = Dot(aside, border.Towards) - border.Until; over > 0)
            aside = aside - border.Towards * over;
    float share = 1;
    for (const Neighbourhood::Border &border : around)
        if (const float far = Dot(aside, border.Towards); far > border.Until + Least)
            share = std::clamp(border.Until / far, 0.0f, share);
    return aside * share;
}

// Whether any of its counters stands across the front. It will know that border from now on.
bool CounterCrowd::IsAcross(int number) {
    bool isNew = false;
    for (const Vector2 &counter : LookOf(number).Own)
        isNew |= neighbourhood.LearnBorder(number, (asides[number] + counter * zoom.Icon) / zoom.MapUnit);
    if (isNew)
        FindBorders(number);
    return isNew;
}

// Returns whether any counter stood across the front.
bool CounterCrowd::SendHome() {
    bool isNew = false;
    for (int i = 0; i < static_cast<int>(bodies.size()); ++i) {
        if (bodies[i].IsAtHome)
            continue;
        bodies[i].IsAtHome = !IsAcross(i);
        if (!bodies[i].IsAtHome) {
            Move(i, {});
            isNew = true;
        }
    }
    return isNew;
}

} // namespace quorvan
