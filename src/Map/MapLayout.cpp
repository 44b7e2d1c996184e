#include "MapLayout.h"

#include "AreaGrid.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <optional>
#include <span>
#include <utility>

namespace quorvan {

namespace {

// The zooms for which a view is worked out; between two of them the farther one serves.
constexpr std::array Zooms{0.5f, 0.65f, 0.8f, 0.95f, 1.1f, 1.25f, 1.4f, 1.55f, 1.7f, 1.85f, 2.0f, 2.2f,
                           2.4f, 2.6f,  2.9f, 3.2f,  3.7f, 4.2f,  4.6f, 5.2f,  6.0f, 7.0f,  8.0f};

std::size_t ViewAt(float zoom) {
    const auto found = std::ranges::lower_bound(Zooms, zoom);
    return std::min(static_cast<std::size_t>(found - Zooms.begin()), Zooms.size() - 1);
}

constexpr float CounterWidth = 0.11f; // in the units of the icon

// What stays free around texts, in interface units, so that none seems to belong to another place and the
// sizes of two armies never read as one.
constexpr Vector2 AroundNames{2, 1.6f}, AroundStrengths{2, 0};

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

Rect Moved(const Rect &area, const Vector2 &by) {
    return {area.x + by.x, area.y + by.y, area.width, area.height};
}

Rect Scaled(const Rect &area, float by) {
    return {area.x * by, area.y * by, area.width * by, area.height * by};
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

} // namespace

// All that stands on the map at one zoom, in pixels.
class MapLayout::Level {
public:
    explicit Level(MapLayout &layout)
        : layout(layout), bodies(layout.stands.size()), asides(bodies.size()), grid(layout.stands.size()) {}

    View Arrange(float zoom, const View *nearer);

private:
    static constexpr float Least = 0.05f; // pixels, that are worth a move
    struct Written {
        Rect Area; // as seen from the body's place, like the others
        Over Lies = Over::Nothing;
    };
    struct Attempt {
        int Side;
        Rect Area;
        float Crowd; // that is in the way, in pixels
    };
    // What moves together.
    struct Body {
        Vector2 Home;
        Rect Counters;
        std::array<Written, 3> Texts;
        std::size_t TextCount = 0;
        Rect All;
        std::size_t FirstBorder = 0, BorderCount = 0; // that it can reach
        float Free = 0;                               // so far there is none
        bool IsWaiting = false;
        int Pushes = 0; // since it was last at rest

        std::span<const Written> AllTexts() const { return {Texts.data(), TextCount}; }
    };

    Vector2 Place(std::size_t number) const { return bodies[number].Home + asides[number]; }
    float Limit() const { return Farthest * CounterWidth * icon; } // that no counter ever goes beyond
    void FindBorders(int number);
    bool LearnBorder(int number);
    void Settle(const View *nearer);
    bool SendHome();
    Spot FindSpot(const Text &text, const Spot &before);
    bool IsAbroad(int number, const Rect &text) const;
    Spot FindSpotInCrowd(const Text &text, Over before);
    bool MakeRoom(int number, const Written &text);
    bool IsFree(int number, const Written &text);
    bool IsCut(int number, const Rect &text) const;
    Vector2 Inside(int number, Vector2 aside) const;
    bool CoversCounters(const Rect &area, int number) const;
    bool Disturbs(const Written &text, const Rect &area, int number) const;
    void Write(int number, const Written &text);

    bool PushApart(std::size_t patience, bool mustSucceed);
    Vector2 Conflict(int number, int otherNumber) const;
    bool MayBeInDisorder(int one, int other, float away) const;
    Vector2 Disorder(int one, int other) const;
    Vector2 Move(int number, const Vector2 &by);
    void Wait(int number);

    MapLayout &layout;
    std::vector<Body> bodies;
    std::vector<Vector2> asides; // how far each was pushed
    std::vector<Border> borders; // of all bodies, in pixels
    AreaGrid grid;
    Range range = Near;
    bool hasStrengths = true;
    Rect framed;                                // that no counter leaves, in pixels
    float mapUnit = 0;                          // in pixels
    float icon = 0;                             // pixels for a unit of the icons
    float farthest = 0;                         // that a counter may go from its place now, in pixels
    std::size_t mostMoved = 0;                  // counters that may step aside for a text now
    std::vector<Attempt> attempts;              // to find a spot for a text
    std::vector<int> waiting;                   // to be looked at, since something moved there
    std::vector<std::pair<int, Vector2>> moves; // who stood where before
};

MapLayout::View MapLayout::Level::Arrange(float zoom, const View *nearer) {
    range = layout.RangeAt(zoom);
    hasStrengths = zoom <= layout.strengthsUntil;
    mapUnit = layout.pixelsAtZoomOne / zoom;
    icon = IconScale(zoom) * mapUnit;
    farthest = Limit();
    constexpr float Wider = 1.3f; // than planned the first view can become
    constexpr Rect Everything{-1e6f, -1e6f, 2e6f, 2e6f};
    framed = zoom < Wider * layout.framed.Zoom ? Scaled(layout.framed.Land, mapUnit) : Everything;
    borders.clear();
    grid.Clear();
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        Body &body = bodies[i] = Body();
        body.Home = layout.stands[i].At * mapUnit;
        body.Counters = body.All = Scaled(layout.stands[i].Looks[range].Area, icon);
        FindBorders(static_cast<int>(i));
    }
    Settle(nearer);
    View view;
    view.Texts.reserve(layout.texts.size());
    for (std::size_t i = 0; i < layout.texts.size(); ++i)
        view.Texts.push_back(FindSpot(layout.texts[i], nearer ? nearer->Texts[i] : Spot{}));
    view.Aside.reserve(bodies.size());
    for (const Vector2 &aside : asides)
        view.Aside.push_back(aside / icon);
    return view;
}

void MapLayout::Level::FindBorders(int number) {
    Body &body = bodies[number];
    body.FirstBorder = borders.size();
    body.Free = Limit();
    for (const Border &border : layout.borders[number]) {
        float reach = 0;
        for (const Vector2 &counter : layout.stands[number].Looks[range].Own)
            reach = std::max(reach, Dot(counter, border.Towards));
        if (const float until = border.Until * mapUnit - reach * icon; until < Limit()) {
            borders.push_back({border.Towards, until});
            body.Free = std::clamp(until, 0.0f, body.Free);
        }
    }
    body.BorderCount = borders.size() - body.FirstBorder;
}

// The front is drawn smoother, and cuts corners. Returns whether a counter has to go back from there.
bool MapLayout::Level::LearnBorder(int number) {
    constexpr float Back = 0.95f;
    constexpr float Surely = 0.7f; // on its own land, of the way to the nearest border
    std::vector<Border> &around = layout.borders[number];
    if (around.empty())
        return false;
    const Stand &stand = layout.stands[number];
    const float near = Surely * around.front().Until;
    bool isNew = false;
    for (const Vector2 &counter : stand.Looks[range].Own) {
        const Vector2 at = (asides[number] + counter * icon) / mapUnit;
        const float away = at.Length();
        if (away <= near)
            continue;
        const int team = layout.teamAt(stand.At + at);
        if (team == stand.Team || team == Nowhere)
            continue;
        around.push_back({at / away, away * Back});
        isNew = true;
    }
    if (isNew)
        FindBorders(number);
    return isNew;
}

// Where counters stood at the nearer zoom, they mostly stand well here too, once they moved a little
// together.
void MapLayout::Level::Settle(const View *nearer) {
    constexpr float Kept = 0.95f;
    constexpr int Most = 8;               // times, to find back over the front
    constexpr std::size_t Patience = 100; // moves for each
    for (std::size_t i = 0; i < bodies.size(); ++i) {
        const int number = static_cast<int>(i);
        asides[i] = Inside(number, nearer ? nearer->Aside[i] * (icon * Kept) : Vector2{});
        grid.Put(number, Moved(bodies[i].All, Place(i)));
        Wait(number);
    }
    PushApart(Patience * bodies.size(), false);
    for (int times = 0; times < Most && SendHome(); ++times)
        PushApart(Patience * bodies.size(), false);
}

// Returns whether any counter stood across the front.
bool MapLayout::Level::SendHome() {
    bool isNew = false;
    for (int i = 0; i < static_cast<int>(bodies.size()); ++i)
        if (LearnBorder(i)) {
            Move(i, {});
            isNew = true;
        }
    return isNew;
}

MapLayout::Spot MapLayout::Level::FindSpot(const Text &text, const Spot &before) {
    if (before.Side == Nowhere || (text.Row != Nowhere && !hasStrengths))
        return {Nowhere};
    constexpr float Elsewhere = 12, Abroad = 8; // pixels of a crowd that are as bad
    const float cut = text.MayCover ? 1e6f : 20;
    attempts.clear();
    std::optional<Attempt> free; // the best place where there is room
    const Body &body = bodies[text.Stand];
    const Vector2 margin = (text.Row == Nowhere ? AroundNames : AroundStrengths) * layout.textScale;
    const int sides = static_cast<int>(text.Row == Nowhere ? SidesForNames.size() : SidesForStrengths.size());
    for (int i = 0; i < sides && (!free || free->Crowd > 0); ++i) {
        const int side = i == 0 ? before.Side : i <= before.Side ? i - 1 : i; // so that it seldom jumps
        const Rect area = Scaled(layout.AreaOf(text, side, range, icon), icon);
        const auto covers = [&area](const Written &other) { return Covers(area, other.Area); };
        if (area.IsEmpty() || std::ranges::any_of(body.AllTexts(), covers))
            continue;
        const Rect wanted{area.x - margin.x, area.y - margin.y, area.width + 2 * margin.x,
                          area.height + 2 * margin.y};
        const float fault = (IsAbroad(text.Stand, area) ? Abroad : 0) + (IsCut(text.Stand, wanted) ? cut : 0);
        attempts.push_back({side, wanted, fault + (i > 0 ? Elsewhere : 0)});
        if ((!free || fault < free->Crowd) && IsFree(text.Stand, {wanted}))
            free = {side, wanted, fault};
    }
    if (text.Room > 0 && (!free || free->Crowd >= cut))
        if (const Spot spot = FindSpotInCrowd(text, before.Lies); spot.Side != Nowhere)
            return spot;
    if (!free)
        return {Nowhere};
    Write(text.Stand, {free->Area});
    return {free->Side};
}

// Where the least is in the way, counters step aside. Farther away there is never more room than there was.
MapLayout::Spot MapLayout::Level::FindSpotInCrowd(const Text &text, Over before) {
    for (Attempt &attempt : attempts) {
        const Rect area = Moved(attempt.Area, Place(text.Stand));
        for (const int other : grid.At(area)) {
            const Rect common = area.Clipped(grid.AreaOf(other));
            attempt.Crowd += other == text.Stand ? 0 : std::min(common.width, common.height);
        }
    }
    std::ranges::stable_sort(attempts, std::less(), &Attempt::Crowd);
    // Most time goes into what fails in the end. What may lie over counters shall seldom have to.
    const std::size_t tries = text.MayCover ? 6 : 2;
    mostMoved = text.Room < Farthest ? 14 : 18;
    farthest = text.Room * CounterWidth * icon;
    for (const Over over : {Over::Nothing, Over::LesserCounters, Over::AllCounters})
        for (std::size_t i = 0; i < attempts.size() && (over != Over::Nothing || i < tries); ++i)
            if (over >= before && (over == Over::Nothing || text.MayCover) &&
                MakeRoom(text.Stand, {attempts[i].Area, over}))
                return {attempts[i].Side, over};
    return {Nowhere};
}

// Leaves all as it was if the others would have to go too far.
bool MapLayout::Level::MakeRoom(int number, const Written &text) {
    constexpr std::size_t Patience = 100; // moves
    Body &body = bodies[number];
    const Rect before = body.All;
    const bool isFree = IsFree(number, text); // however crowded the counters around it stand
    moves.clear();
    Write(number, text);
    if (isFree)
        return true;
    Wait(number);
    if (PushApart(Patience, true) &&
        std::ranges::none_of(moves, [this](const auto &move) { return LearnBorder(move.first); }))
        return true;
    --body.TextCount;
    body.All = before;
    grid.Put(number, Moved(before, Place(number)));
    for (const auto &[moved, aside] : moves) {
        asides[moved] = aside;
        grid.Put(moved, Moved(bodies[moved].All, Place(moved)));
    }
    return false;
}

// Whether a text of the place lies nearer to one of another team.
bool MapLayout::Level::IsAbroad(int number, const Rect &text) const {
    return std::ranges::any_of(layout.borders[number], [&](const Border &border) {
        return Dot(asides[number] + text.Centre(), border.Towards) > border.Until * mapUnit;
    });
}

// Whether an edge of the first view cuts a text of a place that lies inside.
bool MapLayout::Level::IsCut(int number, const Rect &text) const {
    const float spare = 3 * layout.textScale; // a view between two zooms differs a little
    const Rect area = Moved(text, Place(number));
    return framed.Contains(bodies[number].Home) &&
           std::min({area.x - framed.x, framed.Right() - area.Right(), area.y - framed.y,
                     framed.Top() - area.Top()}) < spare;
}

// Where counters may stand when they are to go so far from their place: they don't cross the front, and are
// not pushed to the edge of the first view, where their names would have no room.
Vector2 MapLayout::Level::Inside(int number, Vector2 aside) const {
    const Body &body = bodies[number];
    const float spare = 20 * layout.textScale, left = body.Home.x + body.Counters.x - spare,
                right = body.Home.x + body.Counters.Right() + spare;
    aside.x = std::clamp(aside.x, std::min(0.0f, framed.x - left), std::max(0.0f, framed.Right() - right));
    if (Dot(aside, aside) < body.Free * body.Free)
        return aside;
    const auto around = std::span(borders).subspan(body.FirstBorder, body.BorderCount);
    for (const Border &border : around)
        if (const float over = Dot(aside, border.Towards) - border.Until; over > 0)
            aside = aside - border.Towards * over;
    float share = 1;
    for (const Border &border : around)
        if (const float far = Dot(aside, border.Towards); far > border.Until + Least)
            share = std::clamp(border.Until / far, 0.0f, share);
    return aside * share;
}

// Whether nobody has to make way for a text of the place.
bool MapLayout::Level::IsFree(int number, const Written &text) {
    const Rect area = Moved(text.Area, Place(number));
    return std::ranges::none_of(grid.At(area), [&](int other) {
        const auto overlaps = [&](const Written &there) {
            return Moved(there.Area, Place(other)).Overlaps(area);
        };
        return other != number &&
               (Disturbs(text, area, other) || std::ranges::any_of(bodies[other].AllTexts(), overlaps));
    });
}

bool MapLayout::Level::CoversCounters(const Rect &area, int number) const {
    const Rect there = Moved(area, -Place(number));
    return there.Overlaps(bodies[number].Counters) &&
           std::ranges::any_of(
               layout.stands[number].Looks[range].Parts,
               [inIcon = Scaled(there, 1 / icon)](const Rect &part) { return part.Overlaps(inIcon); });
}

// Whether counters have to make way for a text that lies there.
bool MapLayout::Level::Disturbs(const Written &text, const Rect &area, int number) const {
    return text.Lies != Over::AllCounters && CoversCounters(area, number) &&
           (text.Lies == Over::Nothing || !layout.stands[number].Looks[range].Stars.empty());
}

void MapLayout::Level::Write(int number, const Written &text) {
    Body &body = bodies[number];
    body.Texts[body.TextCount++] = text;
    body.All = Around(body.All, text.Area);
    grid.Put(number, Moved(body.All, Place(number)));
}

// Returns whether all found room. If they must, it gives up as soon as one would have to go too far, or too
// many would have to go.
bool MapLayout::Level::PushApart(std::size_t patience, bool mustSucceed) {
    bool succeeds = true;
    constexpr std::size_t Most = 31; // neighbours, that can have changed places
    const auto part = [&](int one, int other, const Vector2 &way) {
        if (way == Vector2{})
            return;
        // What one of them can't do, the other does.
        const float length = way.Length();
        const Vector2 ahead = way / length;
        float rest = length + Dot(Move(one, -way / 2), ahead);
        rest -= Dot(Move(other, ahead * rest), ahead);
        if (rest > Least)
            rest += Dot(Move(one, ahead * -rest), ahead);
        succeeds = patience-- > 0 && (!mustSucceed || (rest <= Least && moves.size() <= mostMoved));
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
        const float reach = asides[one].Length() + Limit();
        const std::vector<Neighbour> &neighbours = layout.neighbours[one];
        for (const auto &[other, distance] : std::span(neighbours).first(std::min(Most, neighbours.size()))) {
            const float away = distance * mapUnit;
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

// How far the other has to go from this one, if something of them covers each other: counters in the order of
// their places, texts the shortest way.
Vector2 MapLayout::Level::Conflict(int number, int otherNumber) const {
    const Body &one = bodies[number], &other = bodies[otherNumber];
    const Rect here = Moved(one.Counters, Place(number)), there = Moved(other.Counters, Place(otherNumber));
    if (Covers(here, there)) {
        // In a row without room at its ends they would push each other to and fro for ever.
        constexpr int Enough = 40;
        const Vector2 towards = other.Home - one.Home;
        const bool isSideways = std::abs(towards.x) / (here.width + there.width) >
                                std::abs(towards.y) / (here.height + there.height);
        return WayOut(here, there, towards, isSideways != ((one.Pushes + other.Pushes) / Enough % 2 == 1));
    }
    const auto shortest = [](const Rect &area, const Rect &otherArea) {
        const Rect common = area.Clipped(otherArea);
        return WayOut(area, otherArea, otherArea.Centre() - area.Centre(),
                      common.width / (area.width + otherArea.width) <
                          common.height / (area.height + otherArea.height));
    };
    for (const Written &text : one.AllTexts()) {
        const Rect area = Moved(text.Area, Place(number));
        if (Covers(area, there) && Disturbs(text, area, otherNumber))
            return shortest(area, there);
        for (const Written &otherText : other.AllTexts())
            if (const Rect otherArea = Moved(otherText.Area, Place(otherNumber)); Covers(area, otherArea))
                return shortest(area, otherArea);
    }
    for (const Written &text : other.AllTexts())
        if (const Rect area = Moved(text.Area, Place(otherNumber));
            Covers(area, here) && Disturbs(text, area, number))
            return shortest(here, area);
    return {};
}

// Not while both were pushed about equally, compared with how far their places are away.
bool MapLayout::Level::MayBeInDisorder(int one, int other, float away) const {
    const Vector2 pushed = asides[other] - asides[one];
    return Dot(pushed, pushed) > 0.49f * away * away;
}

// How far the other has to go back if the two have changed places, or if it is seen in a quite different
// direction from this one.
Vector2 MapLayout::Level::Disorder(int one, int other) const {
    const Vector2 places = bodies[other].Home - bodies[one].Home, now = Place(other) - Place(one);
    const bool isUpright = std::abs(places.y) >= std::abs(places.x);
    if (isUpright && places.y * now.y < 0)
        return {0, -now.y};
    if (!isUpright && places.x * now.x < 0)
        return {-now.x, 0};
    const float along = Dot(places, now);
    return along < 0 ? places * (-along / Dot(places, places)) : Vector2{};
}

// Returns how far it got: it stays close to its place, and on its land.
Vector2 MapLayout::Level::Move(int number, const Vector2 &by) {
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
    grid.Put(number, Moved(body.All, Place(number)));
    Wait(number);
    return way;
}

void MapLayout::Level::Wait(int number) {
    if (!std::exchange(bodies[number].IsWaiting, true))
        waiting.push_back(number);
}

void MapLayout::Show(std::vector<Stand> newStands, std::vector<Text> newTexts, float newPixelsAtZoomOne,
                     float newTextScale, const Frame &newFramed, const Land &newLand, float newAfarFrom) {
    if (newStands == stands && newTexts == texts && newPixelsAtZoomOne == pixelsAtZoomOne &&
        newTextScale == textScale && newFramed == framed && newAfarFrom == afarFrom)
        return;
    const bool isSameLand = std::ranges::equal(stands, newStands, {}, &Stand::At, &Stand::At);
    stands = std::move(newStands);
    texts = std::move(newTexts);
    pixelsAtZoomOne = newPixelsAtZoomOne;
    textScale = newTextScale;
    framed = newFramed;
    afarFrom = newAfarFrom;
    views.clear();
    if (!isSameLand)
        FindNeighbours();
    teamAt = newLand;
    FindBorders();
}

// Land is nearly that of the nearest place.
void MapLayout::FindBorders() {
    constexpr float Share = 0.5f; // of the way to a place of another team
    constexpr float Reach = 0.6f; // map units, that counters go at most
    constexpr std::size_t Most = 12;
    borders.assign(stands.size(), {});
    for (std::size_t i = 0; i < stands.size() && teamAt; ++i) {
        const Stand &stand = stands[i];
        for (const auto &[number, away] : neighbours[i]) {
            if (stand.Team == Nowhere || Share * away >= Reach || borders[i].size() == Most)
                break;
            const Stand &other = stands[number];
            if (other.Team != Nowhere && other.Team != stand.Team && away > 0)
                borders[i].push_back({(other.At - stand.At) / away, Share * away});
        }
    }
}

void MapLayout::FindNeighbours() {
    constexpr float Reach = 1.5f; // map units: counters of places farther apart never meet
    std::vector<Vector2> places;
    std::ranges::transform(stands, std::back_inserter(places), &Stand::At);
    neighbours.assign(places.size(), {});
    for (std::size_t i = 0; i < places.size(); ++i)
        for (std::size_t other = 0; other < i; ++other)
            if (const float away = Distance(places[i], places[other]); away < Reach) {
                neighbours[i].push_back({static_cast<int>(other), away});
                neighbours[other].push_back({static_cast<int>(i), away});
            }
    std::vector<float> gaps; // to the nearest other place
    for (std::vector<Neighbour> &around : neighbours) {
        std::ranges::sort(around, {}, &Neighbour::Away);
        gaps.push_back(around.empty() ? Reach : around.front().Away);
    }
    // Where places lie far apart there is room for them from farther away.
    constexpr float Always = 2.9f, PerGap = 8;
    std::ranges::sort(gaps);
    strengthsUntil = gaps.empty() ? Always : std::max(Always, PerGap * gaps[gaps.size() / 2]);
}

// Icons shrink less than the land, but from afar they must not cover it all.
float MapLayout::IconScale(float zoom) {
    constexpr float FullSizeAt = 2;
    return std::pow(zoom / FullSizeAt, zoom < FullSizeAt ? 0.5f : 0.35f);
}

Rect MapLayout::Around(const Rect &one, const Rect &other) {
    if (one.IsEmpty())
        return other;
    const float left = std::min(one.x, other.x), bottom = std::min(one.y, other.y);
    return {left, bottom, std::max(one.Right(), other.Right()) - left,
            std::max(one.Top(), other.Top()) - bottom};
}

MapLayout::Range MapLayout::RangeAt(float zoom) const {
    const float seen = Zooms[ViewAt(zoom)];
    return seen <= NearUntil ? Near : seen <= afarFrom ? Between : Afar;
}

const MapLayout::View &MapLayout::At(float zoom) {
    const std::size_t wanted = ViewAt(zoom);
    if (views.size() <= wanted) {
        Level level(*this);
        while (views.size() <= wanted) {
            const View *nearer = views.empty() ? nullptr : &views.back();
            views.push_back(level.Arrange(Zooms[views.size()], nearer));
        }
    }
    return views[wanted];
}

Rect MapLayout::AreaOf(const Text &text, int side, Range range, float pixels) const {
    const Look &look = stands[text.Stand].Looks[range];
    const Vector2 size = text.Size / pixels;
    if (text.Row == Nowhere)
        return Beside(look.Area, SidesForNames[side], size);
    const Vector2 &way = SidesForStrengths[side];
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

} // namespace quorvan
