#include "MapIcons.h"

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "drawing/Camera.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Canvas.h"
#include "interface/Label.h"
#include "interface/TapArea.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string_view>
#include <utility>

namespace quorvan {

namespace {

// A side's counters, from the most important on, and what else tells of its army.
struct Side {
    std::array<std::string_view, 3> Counters;
    std::string_view Supply;
    std::string_view Strength;
};
constexpr Side Allied{
    {"AlliedArmy", "AlliedShip", "AlliedAir"}, "AlliedSupplyOverlay", "AlliedForceStrength"};
constexpr Side Axis{
    {"JapaneseArmy", "JapaneseShip", "JapaneseAir"}, "JapaneseSupplyOverlay", "AxisForceStrength"};
constexpr std::array Sides{Allied, Axis};

constexpr float Margin = 1; // pixels around all counters and texts, which may overlap

// Measures of a row of counters, in the icon's own units.
constexpr float CounterWidth = 0.11f;
constexpr float CounterHeight = 0.09f;
constexpr float SmallCounterHeight = 0.063f;
constexpr float BesideTheFirst = 0.113f;
constexpr float OnTheArmy = 0.035f;
constexpr Vector2 ObjectiveCorner{-0.066f, 0.045f}; // signs hang on the left of the first counter
constexpr Vector2 NeutralEdge{-0.066f, 0};
constexpr Vector2 SupplyCorner{-0.045f, -0.035f};
constexpr Vector2 BetweenObjectives{-0.06f, 0};

// The crosses that tell the size of an army reach neither as high nor as low as a line of text.
constexpr float HeightOfCrosses = 0.66f;

// How far a counter may stand from its place so that there is room for texts, in widths of a counter. The
// farther, the more counters jump while the player zooms.
constexpr float FarthestForStrengths = 1;
constexpr float FarthestForNames = 1.5f;
constexpr float Anywhere = 1e9f;

// Sides of a stand at which a text may stand; on those between two edges it goes on beyond the counters.
constexpr Vector2 Below{0, -1}, Above{0, 1}, Left{-1, 0}, Right{1, 0};
constexpr std::array Edges{Below, Right, Left, Above};
constexpr std::array SidesForNames{Below,          Right,           Left,          Above,
                                   Vector2{1, -1}, Vector2{-1, -1}, Vector2{1, 1}, Vector2{-1, 1}};

Rect Around(const Rect &one, const Rect &other) {
    if (one.IsEmpty())
        return other;
    const float left = std::min(one.x, other.x), bottom = std::min(one.y, other.y);
    return {left, bottom, std::max(one.Right(), other.Right()) - left,
            std::max(one.Top(), other.Top()) - bottom};
}

// In the units of the parent.
Rect AreaOf(const SceneObject &part) {
    const Sprite *sprite = part.Get<Sprite>();
    if (!sprite || !sprite->Picture || !part.IsActive())
        return {};
    const Vector2 size = sprite->Picture->Size() / sprite->PixelsPerUnit * part.LocalScale().XY();
    const Vector2 corner = part.LocalPosition().XY() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

// The counters and signs that are seen at a place, in its icon's own units.
std::vector<Rect> PartsOf(const Location &place, bool hasForces) {
    std::vector<Rect> parts;
    for (const auto &shown : {place.ForceIconObject->Children(), std::span<SceneObject *const>(place.icon)})
        for (const SceneObject *part : shown)
            if (const Rect area = AreaOf(*part); !area.IsEmpty())
                if (part->Parent() == place.ForceIconObject || !hasForces) // which cover the place's own sign
                    parts.push_back(area);
    return parts;
}

// A text on the middle of that edge; above and below in line with the first counter.
Rect Beside(const Rect &counters, const Vector2 &side, const Vector2 &size) {
    const Vector2 middle = counters.Centre();
    const float overlap = side.y == 0 ? 0 : counters.width;
    return {side.x == 0  ? -size.x / 2
            : side.x < 0 ? counters.x - size.x + overlap
                         : counters.Right() - overlap,
            side.y == 0  ? middle.y - size.y / 2
            : side.y < 0 ? counters.y - size.y
                         : counters.Top(),
            size.x, size.y};
}

bool IsShown(const SceneObject *part) {
    return part && part->IsActive();
}

void MoveTo(SceneObject *part, const Vector2 &position) {
    if (part)
        part->SetLocalPosition({position.x, position.y, part->LocalPosition().z});
}

bool IsUnknown(const Location &place, const SceneObject &counter) {
    const Sprite *sprite = counter.Get<Sprite>();
    return sprite &&
           (sprite->Picture == place.AlliedUnknownSprite || sprite->Picture == place.AxisUnknownSprite);
}

// The first counter of a side stands on its place in full size, the others follow in a column beside it. Seen
// from afar they lie on their army, so that a place looks like one counter that tells what kinds are there,
// and what is unknown steps back. Returns the height of the row, or nothing if the side has none there.
float ArrangeRow(const Location &place, const Side &side, float y, bool far) {
    const SceneObject &icon = *place.ForceIconObject;
    std::array<SceneObject *, 3> row{};
    std::size_t count = 0;
    for (const std::string_view name : side.Counters)
        if (SceneObject *counter = icon.Child(name); IsShown(counter))
            row[count++] = counter;
    if (count == 0)
        return 0;
    const bool isSmall = row[0]->Name != side.Counters[0];
    const float full = isSmall                            ? CounterHeight / SmallCounterHeight
                       : far && IsUnknown(place, *row[0]) ? SmallCounterHeight / CounterHeight
                                                          : 1;
    row[0]->SetLocalScale({full, full, 1});
    MoveTo(row[0], {0, y});
    MoveTo(icon.Child(side.Supply), Vector2{0, y} + SupplyCorner);
    for (std::size_t i = 1; i < count; ++i) { // ships below aircraft
        const float up = (static_cast<float>(i) - static_cast<float>(count) / 2) * SmallCounterHeight;
        row[i]->SetLocalScale({1, 1, 1});
        MoveTo(row[i], {far && !isSmall ? OnTheArmy : BesideTheFirst, y + up});
    }
    return count > 2 ? 2 * SmallCounterHeight : CounterHeight;
}

// Its label, if the side has an army there whose size is known.
Label *StrengthOf(const SceneObject &icon, const Side &side) {
    const SceneObject *text = icon.Child(side.Strength);
    Label *strength = text ? text->Get<Label>() : nullptr;
    return strength && !strength->Text().empty() && IsShown(icon.Child(side.Counters[0])) ? strength
                                                                                          : nullptr;
}

// The size of an army is written over its row of counters, beside a star; that of the lower row under it.
Rect AtItsArmy(const Vector2 &size, const SceneObject &icon, const Side &side) {
    Rect row;
    for (const std::string_view name : side.Counters)
        if (const SceneObject *counter = icon.Child(name); IsShown(counter))
            row = Around(row, AreaOf(*counter));
    Rect area = Beside(row, icon.Child(side.Counters[0])->LocalPosition().y < 0 ? Below : Above, size);
    for (const std::string_view name : {"AlliedObjective", "AxisObjective"})
        if (const SceneObject *star = icon.Child(name); IsShown(star) && AreaOf(*star).Overlaps(area))
            area.x = AreaOf(*star).Right();
    return area;
}

} // namespace

// What is taken of the map, in columns, so that a look at one spot does not go through all of it.
class MapIcons::Room {
public:
    void Take(const Rect &area) {
        ForColumns(area, [&area](std::vector<Rect> &column) {
            column.push_back(area);
            return true;
        });
    }
    bool IsFree(const Rect &area) {
        return ForColumns(area, [&area](const std::vector<Rect> &column) {
            return std::ranges::none_of(column, [&area](const Rect &other) { return area.Overlaps(other); });
        });
    }

private:
    template <class Do>
    bool ForColumns(const Rect &area, Do act) {
        const auto column = [this](float x) {
            constexpr float Width = 64; // pixels; the same column serves places that lie far apart
            return static_cast<std::size_t>(static_cast<std::ptrdiff_t>(std::floor(x / Width)) + 4096) %
                   columns.size();
        };
        const std::size_t last = column(area.Right());
        for (std::size_t i = column(area.x);; i = (i + 1) % columns.size()) {
            if (!act(columns[i]))
                return false;
            if (i == last)
                return true;
        }
    }

    std::array<std::vector<Rect>, 64> columns;
};

void MapIcons::Describe(Fields &fields) {
    fields("lman", lman);
    fields("Camera", Camera);
    fields("Interface", Interface);
    fields("TextSize", TextSize);
    fields("FullSizeAt", FullSizeAt);
    fields("NearUntil", NearUntil);
    fields("StrengthsUntil", StrengthsUntil);
    fields("ObjectivesNamedUntil", ObjectivesNamedUntil);
}

void MapIcons::OnAfterFrame() {
    if (!lman || !Camera || !Interface)
        return;
    const float pixels = Camera->PixelsPerUnit(), textScale = Interface->Scale();
    if (pixels == doneForPixelsPerUnit && textScale == doneForTextScale)
        return;
    if (doneForPixelsPerUnit == 0 || textScale != doneForTextScale) {
        strengthsFit = 0;
        strengthsTooClose = NearUntil + 1;
    }
    doneForPixelsPerUnit = pixels;
    doneForTextScale = textScale;
    std::vector<Stand> stands;
    stands.reserve(lman->location.size());
    for (Location *place : lman->location)
        if (place->ForceIconObject)
            stands.push_back(ArrangeForces(*place));
    if (!MakeRoomForStrengths(stands))
        PushApart(stands, Anywhere);
    MakeRoomForNames(stands);

    Room room;
    for (const Stand &stand : stands)
        MoveAside(stand, room);
    std::ranges::stable_sort(stands, std::greater(), [](const Stand &stand) {
        return std::pair(stand.IsObjective, stand.Place->Size);
    });
    for (const Stand &stand : stands)
        PlaceStrengths(stand, room);
    for (const Stand &stand : stands)
        PlaceName(stand, room);
}

// A side that is alone at a place stands on it; of two sides the Allies stand above the Axis.
MapIcons::Stand MapIcons::ArrangeForces(Location &place) const {
    SceneObject &icon = *place.ForceIconObject;
    // Icons shrink less than the land, but from afar they must not cover it all.
    const float scale = std::pow(Camera->Size / FullSizeAt, Camera->Size < FullSizeAt ? 0.5f : 0.35f);
    icon.SetLocalScale({scale, scale, 1});
    const bool far = Camera->Size > NearUntil;
    const float allied = ArrangeRow(place, Allied, 0, far), axis = ArrangeRow(place, Axis, 0, far);
    const bool both = allied > 0 && axis > 0;
    const Vector2 top{0, both ? allied / 2 : 0}, bottom{0, both ? -axis / 2 : 0};
    if (both) {
        ArrangeRow(place, Allied, top.y, far);
        ArrangeRow(place, Axis, bottom.y, far);
    }
    SceneObject *alliedStar = icon.Child("AlliedObjective"), *axisStar = icon.Child("AxisObjective");
    MoveTo(alliedStar, top + ObjectiveCorner);
    MoveTo(axisStar, top + ObjectiveCorner + (IsShown(alliedStar) ? BetweenObjectives : Vector2{}));
    MoveTo(icon.Child("Neutral"), bottom + NeutralEdge);

    Stand stand;
    stand.Place = &place;
    stand.HasForces = allied + axis > 0;
    stand.IsObjective = IsShown(alliedStar) || IsShown(axisStar);
    stand.Pixels = scale * Camera->PixelsPerUnit();
    stand.At = place.Object()->Position().XY() * Camera->PixelsPerUnit();
    for (const Rect &part : PartsOf(place, stand.HasForces))
        stand.Counters = Around(stand.Counters, part);
    stand.Area = stand.OnMap(stand.Counters);
    return stand;
}

Rect MapIcons::Stand::OnMap(const Rect &part) const {
    const Vector2 corner = At + Aside + Vector2{part.x, part.y} * Pixels;
    return {corner.x, corner.y, part.width * Pixels, part.height * Pixels};
}

void MapIcons::Stand::Move(const Vector2 &by) {
    Aside += by;
    Area.x += by.x;
    Area.y += by.y;
}

// Returns whether all found room, without any that had to move farther than that from its place.
bool MapIcons::PushApart(std::span<Stand> stands, float farthest) {
    constexpr int Rounds = 100;             // mostly less than ten
    constexpr int Patience = 20, Again = 5; // rounds
    const auto leftEdge = [](const Stand &stand) { return stand.Area.x; };
    bool moved = true;
    for (int round = 0; moved && round < Rounds; ++round) {
        moved = false;
        std::ranges::sort(stands, std::less(), leftEdge);
        for (std::size_t i = 0; i < stands.size(); ++i)
            for (std::size_t j = i + 1; j < stands.size() && leftEdge(stands[j]) < stands[i].Area.Right();
                 ++j) {
                Stand &one = stands[i], &other = stands[j];
                const Rect common = one.Area.Clipped(other.Area);
                if (common.width < Margin || common.height < Margin || !(one.HasForces || other.HasForces))
                    continue;
                moved = true;
                const Vector2 towards = other.Area.Centre() - one.Area.Centre();
                const bool isNarrow = common.width / (one.Area.width + other.Area.width) <
                                      common.height / (one.Area.height + other.Area.height);
                // Between two places that don't move a counter would go to and fro, so it leaves across.
                const bool isCaught =
                    !(one.HasForces && other.HasForces) && round >= Patience && round % Again == 0;
                const Vector2 way = isNarrow != isCaught
                                        ? Vector2{std::copysign(common.width, towards.x), 0}
                                        : Vector2{0, std::copysign(common.height, towards.y)};
                const float share = !one.HasForces ? 0 : !other.HasForces ? 1 : 0.5f;
                one.Move(-way * share);
                other.Move(way * (1 - share));
                if (std::max(one.Aside.Length(), other.Aside.Length()) > farthest * CounterWidth * one.Pixels)
                    return false;
            }
    }
    return !moved;
}

// The sizes of armies are written everywhere or nowhere, else those without one would seem to be small.
// Once they fitted they stay from nearer, and where they didn't they stay away from farther, so that they
// don't come and go while the player zooms.
bool MapIcons::MakeRoomForStrengths(std::vector<Stand> &stands) {
    if (Camera->Size > NearUntil || Camera->Size >= strengthsTooClose)
        return false;
    std::vector<Stand> tried = stands;
    for (Stand &stand : tried) {
        const SceneObject &icon = *stand.Place->ForceIconObject;
        for (std::size_t i = 0; i < Sides.size(); ++i)
            if (Label *strength = StrengthOf(icon, Sides[i])) {
                const Vector2 line = Measure(*strength, stand) / stand.Pixels;
                stand.Strengths[i] = AtItsArmy({line.x, line.y * HeightOfCrosses}, icon, Sides[i]);
                stand.Counters = Around(stand.Counters, stand.Strengths[i]);
            }
        stand.Area = stand.OnMap(stand.Counters);
    }
    const bool always = Camera->Size <= std::max(StrengthsUntil, strengthsFit);
    if (!PushApart(tried, always ? Anywhere : FarthestForStrengths) && !always) {
        strengthsTooClose = Camera->Size;
        return false;
    }
    strengthsFit = std::max(strengthsFit, Camera->Size);
    stands = std::move(tried);
    return true;
}

// Counters step aside for the names of objectives too, one after the other, if none has to go far for it and
// no side is free already.
void MapIcons::MakeRoomForNames(std::vector<Stand> &stands) const {
    if (Camera->Size > ObjectivesNamedUntil)
        return;
    std::vector<Location *> objectives;
    for (const Stand &stand : stands)
        if (stand.IsObjective && stand.Place->LabelText)
            objectives.push_back(stand.Place);
    std::ranges::stable_sort(objectives, std::greater(), &Location::Size);
    const auto findRoom = [&](const Location *place, std::span<const Vector2> sides, float farthest) {
        return std::ranges::any_of(sides, [&](const Vector2 &side) {
            std::vector<Stand> tried = stands;
            Stand &stand = *std::ranges::find(tried, place, &Stand::Place);
            const Vector2 size = Measure(*place->LabelText, stand) / stand.Pixels;
            stand.Area = Around(stand.Area, stand.OnMap(Beside(stand.Counters, side, size)));
            const bool found = PushApart(tried, farthest);
            if (found)
                stands = std::move(tried);
            return found;
        });
    };
    for (const Location *place : objectives)
        if (!findRoom(place, SidesForNames, 0))
            findRoom(place, Edges, FarthestForNames);
}

// The place's own sign stays where it is.
void MapIcons::MoveAside(const Stand &stand, Room &room) const {
    SceneObject &icon = *stand.Place->ForceIconObject;
    MoveTo(&icon, stand.Aside / Camera->PixelsPerUnit());
    MoveTo(icon.Child("Icon"), -stand.Aside / stand.Pixels);
    TapArea *taps = stand.Place->Object()->Get<TapArea>();
    if (taps)
        taps->Parts.clear();
    for (const Rect &part : PartsOf(*stand.Place, stand.HasForces))
        Take(stand, stand.OnMap(part), room);
}

// What lies there answers to taps for its place.
void MapIcons::Take(const Stand &stand, const Rect &area, Room &room) const {
    room.Take({area.x + Margin, area.y + Margin, area.width - 2 * Margin, area.height - 2 * Margin});
    const float pixels = Camera->PixelsPerUnit();
    if (TapArea *taps = stand.Place->Object()->Get<TapArea>())
        taps->Parts.push_back({(area.x - stand.At.x) / pixels, (area.y - stand.At.y) / pixels,
                               area.width / pixels, area.height / pixels});
}

// Puts the name at the first side of the counters that has room for it, or leaves it out.
void MapIcons::PlaceName(const Stand &stand, Room &room) const {
    Label *name = stand.Place->LabelText;
    if (!name)
        return;
    const Vector2 size = Measure(*name, stand) / stand.Pixels;
    name->Visible = false;
    for (const Vector2 &side : SidesForNames) {
        const Rect beside = Beside(stand.Counters, side, size), area = stand.OnMap(beside);
        if (area.IsEmpty() || !room.IsFree(area))
            continue;
        Take(stand, area, room);
        MoveTo(name->Object(), beside.Centre());
        name->Visible = true;
        return;
    }
}

void MapIcons::PlaceStrengths(const Stand &stand, Room &room) const {
    for (std::size_t i = 0; i < Sides.size(); ++i) {
        const Rect &area = stand.Strengths[i];
        const SceneObject *text = stand.Place->ForceIconObject->Child(Sides[i].Strength);
        Label *strength = text ? text->Get<Label>() : nullptr;
        if (!strength)
            continue;
        strength->Visible = !area.IsEmpty();
        if (strength->Visible)
            Take(stand, stand.OnMap(area), room);
        MoveTo(strength->Object(), area.Centre());
    }
}

Vector2 MapIcons::Measure(Label &text, const Stand &stand) const {
    text.FontSize = std::ceil(TextSize * Interface->Scale()) / stand.Pixels;
    return text.AreaOnScreen(*Camera).Size() + Vector2{2 * Margin, 2 * Margin};
}

} // namespace quorvan
