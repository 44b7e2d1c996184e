#include "MapView.h"

#include "MapCameraController.h"
#include "Model/Location.h"
#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

// Where the middle of a view lies that shows nothing beyond the map's edges.
float InsideTheMap(float middle, float halfView, const Vector2 &edges) {
    return std::max(edges.x + halfView, std::min(middle, edges.y - halfView));
}

} // namespace

void MapView::Describe(Fields &fields) {
    fields("Camera", Camera);
    fields("Control", Control);
    fields("Interface", Interface);
    fields("Free", Free);
    fields("FreeInTutorial", FreeInTutorial);
    fields("Tutorial", Tutorial);
}

Rect MapView::OnScreen(const LayoutRect *part) const {
    if (!Camera || !Interface || !part)
        return {};
    const float scale = Interface->Scale();
    const Rect &area = part->Area();
    return Rect{area.x * scale, area.y * scale, area.width * scale, area.height * scale}.Clipped(
        Camera->ScreenArea());
}

Rect MapView::FreePart() const {
    constexpr float OrderButtons = 88; // interface units
    const Rect all = OnScreen(Free);
    if (!Tutorial || !Tutorial->IsActive())
        return all;
    Rect part = OnScreen(FreeInTutorial);
    // On an upright tablet the tutorial leaves but a strip, so the order buttons get no room of their own.
    if (part.height < all.height / 3) {
        part.y -= OrderButtons * Interface->Scale();
        part.height += OrderButtons * Interface->Scale();
    }
    return part;
}

Rect MapView::LandIn(const Rect &part) const {
    const Vector3 corner = Camera->ToWorld({part.x, part.y});
    return {corner.x, corner.y, part.width / Camera->PixelsPerUnit(), part.height / Camera->PixelsPerUnit()};
}

MapView::Frame MapView::FrameOf(const Rect &land, const Rect &part) const {
    const Rect screen = Camera->ScreenArea();
    const float fitting =
        std::min(part.width / land.width, part.height / land.height); // pixels for a map unit
    const float zoom =
        std::clamp(screen.height / (2 * fitting), Control->ZoomBounds[0], Control->ZoomBounds[1]);
    const Vector2 middle = land.Centre() - (part.Centre() - screen.Centre()) * (2 * zoom / screen.height);
    return {{middle.x, middle.y, Camera->Object()->Position().z}, zoom};
}

MapView::Frame MapView::FrameOf(const std::vector<Location *> &places) const {
    constexpr float Smallest = 0.01f; // map units, for a single place
    Vector2 lowest{1e9f, 1e9f}, highest{-1e9f, -1e9f};
    for (const Location *place : places) {
        const Vector2 at = place->TransformCached.XY();
        lowest = {std::min(lowest.x, at.x), std::min(lowest.y, at.y)};
        highest = {std::max(highest.x, at.x), std::max(highest.y, at.y)};
    }
    Frame frame = FrameOf({lowest.x, lowest.y, std::max(highest.x - lowest.x, Smallest),
                           std::max(highest.y - lowest.y, Smallest)},
                          FreePart());
    const Rect screen = Camera->ScreenArea();
    const float ratio = screen.width / screen.height;
    const auto [across, upwards] = Control->MapBounds;
    frame.Zoom = std::min({frame.Zoom, (across.y - across.x) / (2 * ratio), (upwards.y - upwards.x) / 2});
    frame.Position.x = InsideTheMap(frame.Position.x, frame.Zoom * ratio, across);
    frame.Position.y = InsideTheMap(frame.Position.y, frame.Zoom, upwards);
    return frame;
}

void MapView::BringIntoSight(const Location &place) const {
    const Rect seen = LandIn(FreePart());
    const Vector2 at = place.TransformCached.XY();
    const Vector2 nearest{std::clamp(at.x, seen.x, seen.Right()), std::clamp(at.y, seen.y, seen.Top())};
    if (at != nearest)
        Control->MoveCameraSmooth(
            Camera->Object()->Position() + Vector3{at.x - nearest.x, at.y - nearest.y, 0}, Camera->Size);
}

void MapView::OnAfterFrame() {
    // While a battle is played the interface is hidden, without a layout, and the map stays with the battle.
    if (!Free || !Free->Object()->IsShown()) {
        free = land = {};
        return;
    }
    if (free.IsEmpty())
        Layout::UpdateAll(*Scene()); // for an interface that has just appeared
    const Rect now = OnScreen(Free);
    if (now.IsEmpty())
        return;
    if (now != free && !land.IsEmpty()) {
        const Frame frame = FrameOf(land, now);
        Control->PlaceCamera(frame.Position, frame.Zoom);
    } else if (land.IsEmpty() || Camera->Object()->Position() != last.Position || Camera->Size != last.Zoom) {
        land = LandIn(now);
    }
    free = now;
    last = {Camera->Object()->Position(), Camera->Size};
}

} // namespace quorvan
