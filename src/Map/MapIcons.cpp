#include "MapIcons.h"

#include "CounterCrowd.h"
#include "GameScreen.h"
#include "LocationHighlight.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Teams.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "VoronoiRegions.h"
#include "drawing/Camera.h"
#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "interface/Canvas.h"
#include "interface/Label.h"
#include "interface/LayoutRect.h"
#include "interface/TapArea.h"
#include "platform/Rects.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <optional>
#include <set>
#include <string_view>
#include <utility>

namespace quorvan {

namespace {

// A side's counters, from the most important on, and what else tells of its army.
struct Side {
    std::array<std::string_view, 3> Counters;
    std::string_view Supply;
    std::string_view Strength;
    std::string_view Objective;
};
constexpr Side Allied{{"AlliedArmy", "AlliedShip", "AlliedAir"},
                      "AlliedSupplyOverlay",
                      "AlliedForceStrength",
                      "AlliedObjective"};
constexpr Side Axis{{"JapaneseArmy", "JapaneseShip", "JapaneseAir"},
                    "JapaneseSupplyOverlay",
                    "AxisForceStrength",
                    "AxisObjective"};
constexpr std::array Sides{Allied, Axis};

// Measures of a row of counters, in the icon's own units.
constexpr float CounterHeight = 0.09f;
constexpr float SmallCounterHeight = 0.063f;
constexpr float BesideTheFirst = 0.113f;
constexpr float OnTheArmy = 0.035f;
constexpr float BelowItsSize = -0.03f;              // which stays in sight
constexpr Vector2 ObjectiveCorner{-0.066f, 0.045f}; // signs hang on the left of the first counter
constexpr Vector2 NeutralEdge{-0.066f, 0};
constexpr Vector2 SupplyCorner{-0.045f, -0.035f};
constexpr Vector2 BetweenObjectives{-0.06f, 0};

// What letters take of the height of their line. The crosses that tell the size of an army reach neither as
// high nor as low.
constexpr float HeightOfNames = 0.85f;
constexpr float HeightOfCrosses = 0.66f;

// How far counters step aside for the names of towns at the front, in their widths: for those that the
// player's divisions can march on, and for his own.
constexpr float RoomForTargets = 2.4f, RoomForFront = 1;
constexpr int LargestTown = 100;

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

// Whether an army can march from there to the other side's land, or from there to here.
bool IsAtFront(const Location &place) {
    return !place.Ocean && std::ranges::any_of(place.LandRoute, [&place](const Location *neighbour) {
        return neighbour && neighbour->TeamShown() != place.TeamShown();
    });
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

// The first counter of a side stands on its place in full size, the others follow in a column that far beside
// it. Seen from afar they lie on their army, so that a place looks like one counter that tells what kinds are
// there, and what is unknown steps back. Returns the height of the row, or nothing if the side has none
// there.
float ArrangeRow(const Location &place, const Side &side, float y, MapStand::Range range, float beside) {
    const SceneObject &icon = *place.ForceIconObject;
    std::array<SceneObject *, 3> row{};
    std::size_t count = 0;
    for (const std::string_view name : side.Counters)
        if (SceneObject *counter = icon.Child(name); IsShown(counter))
            row[count++] = counter;
    if (count == 0)
        return 0;
    const bool isSmall = row[0]->Name != side.Counters[0];
    const bool stepsBack = range != MapStand::Near && IsUnknown(place, *row[0]);
    const float full = isSmall     ? CounterHeight / SmallCounterHeight
                       : stepsBack ? SmallCounterHeight / CounterHeight
                                   : 1;
    row[0]->SetLocalScale({full, full, 1});
    MoveTo(row[0], {0, y});
    MoveTo(icon.Child(side.Supply), Vector2{0, y} + SupplyCorner);
    if (isSmall || range == MapStand::Afar)
        beside = std::copysign(isSmall ? BesideTheFirst : OnTheArmy, beside);
    const bool areOnArmy = std::abs(beside) <= OnTheArmy;
    for (std::size_t i = 1; i < count; ++i) { // ships below aircraft, or on the left of them
        const float along = static_cast<float>(i) - static_cast<float>(count) / 2;
        row[i]->SetLocalScale({1, 1, 1});
        MoveTo(row[i], !areOnArmy  ? Vector2{beside, y + along * SmallCounterHeight}
                       : count > 2 ? Vector2{along * 2 * OnTheArmy, y + BelowItsSize}
                                   : Vector2{beside, y + BelowItsSize});
    }
    return count > 2 && !areOnArmy ? 2 * SmallCounterHeight : CounterHeight;
}

// How far beside their army small counters stand: behind it, where the other team's land is farther away, and
// on it where both ways lead there soon.
float BesideTheArmy(const Location &place, const Neighbourhood::Land &teamAt) {
    constexpr float Reach = 0.2f, Step = 0.04f; // map units
    if (!teamAt || !Teams::IsTeam(place.TeamShown()))
        return BesideTheFirst;
    const auto room = [&, at = place.Object()->Position().XY()](float side) {
        float away = Step;
        while (away < Reach && teamAt({at.x + side * away, at.y}) != 1 - place.TeamShown())
            away += Step;
        return away;
    };
    const float right = room(1), left = room(-1);
    return std::copysign(std::max(right, left) > BesideTheFirst + Step ? BesideTheFirst : OnTheArmy,
                         right - left);
}

MapStand::Look LookOf(const Location &place, bool hasForces) {
    const SceneObject &icon = *place.ForceIconObject;
    MapStand::Look look;
    look.Parts = PartsOf(place, hasForces);
    for (const Rect &part : look.Parts)
        look.Area = Around(look.Area, part);
    for (std::size_t i = 0; i < Sides.size(); ++i) {
        if (const SceneObject *star = icon.Child(Sides[i].Objective); IsShown(star))
            look.Stars.push_back(AreaOf(*star));
        for (const std::string_view name : Sides[i].Counters)
            if (const SceneObject *counter = icon.Child(name); IsShown(counter)) {
                look.Rows[i] = Around(look.Rows[i], AreaOf(*counter));
                if (place.TeamShown() == (i == 0 ? Teams::ALLIED : Teams::AXIS))
                    look.Own.push_back(counter->LocalPosition().XY());
            }
    }
    look.Own.emplace_back();
    return look;
}

// The places that every player must find on the map.
std::set<const Location *> MostImportant(const LocationManager &lman) {
    std::set<const Location *> places;
    std::map<int, const Location *> capitals;
    for (const Location *place : lman.location)
        if (const Location *&capital = capitals[place->Nationality];
            !place->Ocean && (!capital || capital->Size < place->Size))
            capital = place;
    for (const auto &[nation, capital] : capitals)
        places.insert(capital);
    const GameLogic *game = lman.Object()->Get<GameLogic>();
    if (game && game->victory)
        for (const auto *objectives : {&game->victory->AxisMandatory, &game->victory->AlliedMandatory})
            places.insert(objectives->begin(), objectives->end());
    return places;
}

} // namespace

void MapIcons::Describe(Fields &fields) {
    fields("lman", lman);
    fields("Camera", Camera);
    fields("Interface", Interface);
    fields("Seen", Seen);
    fields("Bar", Bar);
    fields("Highlight", Highlight);
    fields("TextSize", TextSize);
    fields("ArmiesBySize", ArmiesBySize);
}

void MapIcons::OnAfterFrame() {
    if (!lman || !Camera || !Interface)
        return;
    const float pixels = Camera->PixelsPerUnit(), screenHeight = Camera->ScreenArea().height,
                textScale = Interface->Scale();
    const Location *highlighted = Highlight && Highlight->Object()->IsShown() ? Highlight->Place : nullptr;
    const bool isSameScreen = screenHeight == doneForScreenHeight && textScale == doneForTextScale;
    bool isNew = std::exchange(isOutdated, false) || !isSameScreen;
    if (isNew)
        next = Prepare();
    if (next && FinishPlan(!isSameScreen))
        isNew = true;
    if (isNew || pixels != doneForPixelsPerUnit || highlighted != named) {
        doneForPixelsPerUnit = pixels;
        doneForScreenHeight = screenHeight;
        doneForTextScale = textScale;
        named = highlighted;
        ShowAll(isNew);
    }
    HideAtEdges();
    if (named && named->ForceIconObject) { // around the counters, wherever they stand
        Highlight->Object()->SetPosition(named->ForceIconObject->Position());
        Highlight->Object()->SetLocalScale(named->ForceIconObject->LocalScale());
    }
}

void MapIcons::KeepNamesInside(const MapLayout::Frame &view) {
    framed = view;
    plan = Prepare();
    next.reset();
    Refresh();
}

// On a large map it takes longer than a frame may to work out where all has room. Until then the same places
// keep the plan that they have. Returns whether the next one has taken its place.
bool MapIcons::FinishPlan(bool atOnce) {
    constexpr std::size_t Most = 1500; // places in a frame, counted anew for each view
    const int views = static_cast<int>(Most / (next->Icons.size() + 1)) + 1;
    if (!atOnce && std::ranges::equal(plan.Icons, next->Icons, {}, &Icon::Place, &Icon::Place) &&
        !next->Layout.Approach(Camera->Size, views))
        return false;
    plan = std::move(*next);
    next.reset();
    return true;
}

Rect MapIcons::RoomOf(const Location &place, float zoom) {
    const auto icon = std::ranges::find(plan.Icons, &place, &Icon::Place);
    if (icon == plan.Icons.end())
        return {};
    MapLayout &layout = plan.Layout;
    const int stand = static_cast<int>(icon - plan.Icons.begin());
    const MapLayout::View &view = layout.At(zoom);
    const MapStand::Range seenFrom = layout.RangeAt(zoom);
    const float pixels = MapLayout::IconScale(zoom) * Camera->ScreenArea().height / (2 * zoom);
    Rect room = layout.AreaOf(stand, seenFrom);
    for (std::size_t i = 0; i < plan.Labels.size(); ++i)
        if (const MapText &text = layout.Texts()[i];
            text.Stand == stand && text.MayCover && view.Texts[i].Side != MapStand::Nowhere)
            room = Around(room, layout.AreaOf(text, view.Texts[i].Side, seenFrom, pixels));
    const Vector2 aside = view.Aside[static_cast<std::size_t>(stand)];
    return (room + aside) * pixels;
}

void MapIcons::ShowAll(bool isNew) {
    const MapStand::Range before = std::exchange(range, plan.Layout.RangeAt(Camera->Size));
    const MapLayout::View &view = plan.Layout.At(Camera->Size);
    for (std::size_t i = 0; i < plan.Icons.size(); ++i) {
        if (isNew || range != before)
            ArrangeForces(plan.Icons[i], range);
        ShowCounters(plan.Icons[i], view.Aside[i]);
    }
    ShowTexts(view);
}

// Looks at what is shown at each place. The counters have to be arranged again afterwards.
MapIcons::Plan MapIcons::Prepare() {
    Plan prepared;
    prepared.Layout = next ? next->Layout : plan.Layout; // which stays if nothing has changed
    std::vector<MapStand> stands;
    std::vector<Inscription> inscriptions;
    const std::set<const Location *> important = MostImportant(*lman);
    const int player = lman->uiman ? lman->uiman->Team : GameLogic::PlayerTeam[0];
    Neighbourhood::Land teamAt;
    if (const auto *land = Scene()->Find<VoronoiRegions>()) // some styles of the map show no front
        teamAt = [land](const Vector2 &at) { return land->TeamAt(at); };
    for (Location *place : lman->location) {
        if (!place->ForceIconObject)
            continue;
        Icon &icon = prepared.Icons.emplace_back(Icon{place});
        icon.Beside = BesideTheArmy(*place, teamAt);
        MapStand &stand = stands.emplace_back();
        stand.At = place->Object()->Position().XY();
        stand.Team = Teams::IsTeam(place->TeamShown()) ? place->TeamShown() : MapStand::Nowhere;
        stand.IsAtSea = place->Ocean;
        for (const MapStand::Range from : {MapStand::Near, MapStand::Between, MapStand::Afar}) {
            icon.HasForces = ArrangeForces(icon, from);
            stand.Looks[from] = LookOf(*place, icon.HasForces);
        }
        ShowSizes(*place);
        AddStrengths(*place, static_cast<int>(stands.size()) - 1, inscriptions);
        if (!place->LabelText)
            continue;
        const bool isObjective = !stand.Looks[0].Stars.empty(), isImportant = important.contains(place),
                   isFront = IsAtFront(*place), isTarget = isFront && place->TeamShown() != player;
        inscriptions.push_back({place->LabelText,
                                {isObjective ? 3
                                 : isFront   ? 1
                                             : 0,
                                 isImportant, place->Size + (isTarget ? LargestTown : 0)},
                                {.Stand = static_cast<int>(stands.size()) - 1,
                                 .Size = Measure(*place->LabelText, HeightOfNames),
                                 .Room = isObjective || isImportant ? CounterCrowd::Farthest
                                         : isTarget                 ? RoomForTargets
                                         : isFront                  ? RoomForFront
                                                                    : 0,
                                 .MayCover = isObjective}});
    }
    std::ranges::stable_sort(inscriptions, std::greater(), &Inscription::Rank);
    std::vector<MapText> texts;
    for (const Inscription &inscription : inscriptions) {
        prepared.Labels.push_back(inscription.Text);
        texts.push_back(inscription.Layout);
    }
    // On an upright screen as much is seen from a greater height.
    const Rect screen = Camera->ScreenArea();
    const float upright = std::max(screen.height / screen.width, 1.0f);
    prepared.Layout.Show(std::move(stands), std::move(texts), screen.height / 2, Interface->Scale(), framed,
                         teamAt, MapLayout::NearUntil * upright);
    return prepared;
}

// On the counters themselves, where there is always room.
void MapIcons::ShowSizes(const Location &place) const {
    for (const Side &side : Sides) {
        const SceneObject *text = place.ForceIconObject->Child(side.Strength),
                          *army = place.ForceIconObject->Child(side.Counters[0]);
        const Label *strength = text ? text->Get<Label>() : nullptr;
        Sprite *counter = army ? army->Get<Sprite>() : nullptr;
        if (strength && counter && !strength->Text().empty())
            counter->Picture = ArmiesBySize[std::min(strength->Text().size(), ArmiesBySize.size()) - 1];
    }
}

// And in letters beside them, where that costs no name its room.
void MapIcons::AddStrengths(const Location &place, int stand, std::vector<Inscription> &texts) const {
    constexpr int Last = -1;
    for (std::size_t i = 0; i < Sides.size(); ++i) {
        const SceneObject *text = place.ForceIconObject->Child(Sides[i].Strength);
        Label *strength = text ? text->Get<Label>() : nullptr;
        if (!strength)
            continue;
        strength->Visible = false;
        const int size = static_cast<int>(strength->Text().size());
        if (size > 0 && IsShown(place.ForceIconObject->Child(Sides[i].Counters[0])))
            texts.push_back(
                {strength,
                 {Last, size, place.Size},
                 {.Stand = stand, .Row = static_cast<int>(i), .Size = Measure(*strength, HeightOfCrosses)}});
    }
}

// A side that is alone at a place stands on it; of two sides the Allies stand above the Axis. Returns whether
// anybody is there.
bool MapIcons::ArrangeForces(const Icon &shown, MapStand::Range from) const {
    const Location &place = *shown.Place;
    const float allied = ArrangeRow(place, Allied, 0, from, shown.Beside),
                axis = ArrangeRow(place, Axis, 0, from, shown.Beside);
    const bool both = allied > 0 && axis > 0;
    const Vector2 top{0, both ? allied / 2 : 0}, bottom{0, both ? -axis / 2 : 0};
    if (both) {
        ArrangeRow(place, Allied, top.y, from, shown.Beside);
        ArrangeRow(place, Axis, bottom.y, from, shown.Beside);
    }
    const SceneObject &icon = *place.ForceIconObject;
    SceneObject *alliedStar = icon.Child(Allied.Objective);
    MoveTo(alliedStar, top + ObjectiveCorner);
    MoveTo(icon.Child(Axis.Objective),
           top + ObjectiveCorner + (IsShown(alliedStar) ? BetweenObjectives : Vector2{}));
    MoveTo(icon.Child("Neutral"), bottom + NeutralEdge);
    return allied + axis > 0;
}

// Under forces that had to step aside the place's own signs stay where they are.
void MapIcons::ShowCounters(const Icon &shown, const Vector2 &aside) const {
    const Location &place = *shown.Place;
    SceneObject &icon = *place.ForceIconObject;
    const float scale = MapLayout::IconScale(Camera->Size);
    icon.SetLocalScale({scale, scale, 1});
    MoveTo(&icon, aside * scale);
    MoveTo(icon.Child("Icon"), shown.HasForces ? -aside : Vector2{});
    MoveTo(place.PortSymbol, shown.HasForces ? Vector2{} : aside * scale);
    if (TapArea *taps = place.Object()->Get<TapArea>()) {
        taps->Parts.clear();
        taps->Texts.clear();
        for (const Rect &part : PartsOf(place, shown.HasForces))
            taps->Parts.push_back(OnMap(place, part));
    }
}

// The highlighted place always has its name, and no other text stands there.
void MapIcons::ShowTexts(const MapLayout::View &view) {
    const float scale = MapLayout::IconScale(Camera->Size), pixels = scale * Camera->PixelsPerUnit();
    const auto areaOf = [&](std::size_t i) {
        return plan.Layout.AreaOf(plan.Layout.Texts()[i], std::max(view.Texts[i].Side, 0), range, pixels);
    };
    const auto placeOf = [&](std::size_t i) -> const Location & {
        return *plan.Icons[plan.Layout.Texts()[i].Stand].Place;
    };
    const auto onMap = [&](std::size_t i) {
        return areaOf(i) + placeOf(i).ForceIconObject->Position().XY() / scale;
    };
    shown.clear();
    std::optional<Rect> kept;
    for (std::size_t i = 0; i < plan.Labels.size() && named; ++i)
        if (plan.Labels[i] == named->LabelText)
            kept = onMap(i);
    for (std::size_t i = 0; i < plan.Labels.size(); ++i) {
        Label &label = *plan.Labels[i];
        const bool isFirst = named && &label == named->LabelText;
        label.Visible =
            isFirst || (view.Texts[i].Side != MapStand::Nowhere && !(kept && onMap(i).Overlaps(*kept)));
        if (!label.Visible)
            continue;
        label.FontSize = std::ceil(TextSize * Interface->Scale()) / pixels;
        const Rect area = areaOf(i);
        MoveTo(label.Object(), area.Centre());
        const Location &place = placeOf(i);
        const Rect taken = OnMap(place, area);
        if (TapArea *taps = place.Object()->Get<TapArea>())
            taps->Texts.push_back(taken);
        shown.emplace_back(&label, taken + place.Object()->Position().XY());
    }
}

Rect MapIcons::SeenOnScreen() const {
    const auto onScreen = [scale = Interface->Scale()](const LayoutRect &part) {
        return part.Area() * scale;
    };
    Rect seen = Camera->ScreenArea();
    if (Seen && Seen->Object()->IsShown())
        seen = seen.Clipped(onScreen(*Seen));
    if (Bar && Bar->Object()->IsShown() && onScreen(*Bar).Overlaps(seen))
        seen.height = onScreen(*Bar).y - seen.y;
    return seen;
}

// Nobody can read half a name: a text that the panel, the bar or an edge of the screen would cut is not
// shown.
void MapIcons::HideAtEdges() const {
    constexpr float Margin = 1.5f; // interface units around the letters
    const Rect seen = SeenOnScreen();
    const Vector3 corner = Camera->ToWorld({seen.x, seen.y}),
                  end = Camera->ToWorld({seen.Right(), seen.Top()});
    const float margin = Margin * Interface->Scale() / Camera->PixelsPerUnit();
    for (const auto &[label, area] : shown) {
        const float cut =
            std::max({corner.x - area.x, area.Right() - end.x, corner.y - area.y, area.Top() - end.y});
        const bool isNamed = named && label == named->LabelText;
        label->Tint.a = isNamed || cut < margin ? 1 : 0;
    }
}

// From the units of its icon to map units from the place.
Rect MapIcons::OnMap(const Location &place, const Rect &area) const {
    const float scale = MapLayout::IconScale(Camera->Size);
    const Vector2 aside = place.ForceIconObject->LocalPosition().XY();
    return area * scale + aside;
}

Vector2 MapIcons::Measure(Label &text, float height) const {
    constexpr float Margin = 1;
    text.FontSize =
        std::ceil(TextSize * Interface->Scale()) / (text.Object()->Scale().x * Camera->PixelsPerUnit());
    const Vector2 line = text.AreaOnScreen(*Camera).Size() + Vector2{2 * Margin, 2 * Margin};
    return {line.x, line.y * height};
}

} // namespace quorvan
