#include "MapView.h"

#include "MapCameraController.h"
#include "MapIcons.h"
#include "Model/Location.h"
#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "platform/Rects.h"
#include "scene/Fields.h"
#include "scene/Scene.h"
#include "scene/SceneObject.h"

#include <algorithm>

namespace quorvan {

namespace {

// Where the camera stands that sees nothing beyond the edges, when it sees so far to both sides.
float Between(const Vector2 &edges, float camera, float before, float behind) {
    return std::max(edges.x + before, std::min(camera, edges.y - behind));
}

} // namespace

void MapView::Describe(Fields &fields) {
    fields("Camera", Camera);
    fields("Control", Control);
    fields("Icons", Icons);
    fields("Interface", Interface);
    fields("Seen", Seen);
    fields("Free", Free);
    fields("FreeInTutorial", FreeInTutorial);
    fields("Tutorial", Tutorial);
}

Rect MapView::OnScreen(const LayoutRect *part) const {
    if (!Camera || !Interface || !part)
        return {};
    return (part->Area() * Interface->Scale()).Clipped(Camera->ScreenArea());
}

Rect MapView::FreePart() const {
    constexpr float OrderButtons = 76; // interface units
    const Rect all = OnScreen(Free);
    if (!Tutorial || !Tutorial->IsActive())
        return all;
    Rect part = OnScreen(FreeInTutorial);
    // On an upright tablet the tutorial leaves but a strip, so the order buttons get no room of their own.
    if (part.height < all.height / 2) {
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
    return InsideTheMap({{middle.x, middle.y, Camera->Object()->Position().z}, zoom});
}

float MapView::LargestZoom() const {
    const Rect screen = Camera->ScreenArea(), seen = OnScreen(Seen);
    const auto [across, upwards] = Control->MapBounds;
    return std::min((across.y - across.x) / seen.width, (upwards.y - upwards.x) / seen.height) *
           screen.height / 2;
}

// Only what the panel covers may lie beyond the map's edges.
MapView::Frame MapView::InsideTheMap(Frame frame) const {
    const Rect screen = Camera->ScreenArea(), seen = OnScreen(Seen);
    const auto [across, upwards] = Control->MapBounds;
    frame.Zoom = std::min(frame.Zoom, LargestZoom());
    const float pixel = 2 * frame.Zoom / screen.height;
    const Vector2 middle = screen.Centre();
    frame.Position.x =
        Between(across, frame.Position.x, (middle.x - seen.x) * pixel, (seen.Right() - middle.x) * pixel);
    frame.Position.y =
        Between(upwards, frame.Position.y, (middle.y - seen.y) * pixel, (seen.Top() - middle.y) * pixel);
    return frame;
}

Rect MapView::LandOf(const std::vector<Location *> &places) {
    constexpr float Smallest = 0.01f; // map units, for a single place
    Vector2 lowest{1e9f, 1e9f}, highest{-1e9f, -1e9f};
    for (const Location *place : places) {
        const Vector2 at = place->TransformCached.XY();
        lowest = {std::min(lowest.x, at.x), std::min(lowest.y, at.y)};
        highest = {std::max(highest.x, at.x), std::max(highest.y, at.y)};
    }
    return {lowest.x, lowest.y, std::max(highest.x - lowest.x, Smallest),
            std::max(highest.y - lowest.y, Smallest)};
}

MapView::Frame MapView::FrameWithoutNames(const std::vector<Location *> &places) const {
    return FrameOf(LandOf(places), FreePart());
}

MapView::Frame MapView::FrameOf(const std::vector<Location *> &places) const {
    const Rect land = LandOf(places);
    Rect part = FreePart();
    Frame frame = FrameOf(land, part);
    if (!Icons)
        return frame;
    const Rect screen = Camera->ScreenArea(), seen = Icons->SeenOnScreen();
    const float pixel = 2 * frame.Zoom / screen.height, middle = screen.Centre().x;
    const Vector2 corner = frame.Position.XY() + (Vector2{seen.x, seen.y} - screen.Centre()) * pixel;
    Icons->KeepNamesInside({{corner.x, corner.y, seen.width * pixel, seen.height * pixel}, frame.Zoom});
    // Names that stick out all the same are taken in too. They stand elsewhere at another zoom, so it looks
    // again.
    for (int i = 0; i < 3; ++i) {
        float left = 0, right = 0;
        for (const Location *place : places) {
            const Rect room = Icons->RoomOf(*place, frame.Zoom);
            const float at =
                middle + (place->TransformCached.x - frame.Position.x) * screen.height / (2 * frame.Zoom);
            left = std::max(left, seen.x - at - room.x);
            right = std::max(right, at + room.Right() - seen.Right());
        }
        if (left + right < 1 || left + right > part.width / 5) // some may lie beyond the farthest view
            break;
        part = {part.x + left, part.y, part.width - left - right, part.height};
        frame = FrameOf(land, part);
    }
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
    if (farthest == 0)
        farthest = Control->ZoomBounds[1];
    Control->ZoomBounds[1] = std::min(farthest, LargestZoom());
    if (now != free && !land.IsEmpty()) {
        const Frame frame = FrameOf(land, now);
        Control->PlaceCamera(frame.Position, frame.Zoom);
    } else if (land.IsEmpty() || Camera->Object()->Position() != last.Position || Camera->Size != last.Zoom) {
        const Frame frame = InsideTheMap({Camera->Object()->Position(), Camera->Size});
        Control->PlaceCamera(frame.Position, frame.Zoom);
        land = LandIn(now);
    }
    free = now;
    last = {Camera->Object()->Position(), Camera->Size};
}

} // namespace quorvan
