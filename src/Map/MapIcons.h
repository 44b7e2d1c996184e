#pragma once

#include "MapLayout.h"
#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>
#include <optional>
#include <utility>
#include <vector>

namespace quorvan {

class Camera;
class Canvas;
class Label;
class LayoutRect;
class Location;
class LocationHighlight;
class LocationManager;
class Picture;
class SceneObject;

// Shows what is at the places of the map: counters, signs, names and the sizes of armies, where the layout
// puts them. A tap takes what is drawn there: all of it belongs to its place.
class MapIcons : public Component {
public:
    void Describe(Fields &fields) override;
    void OnAfterFrame() override;

    // To be called when other forces are shown. On large maps all has its new place some frames later.
    void Refresh() { isOutdated = true; }

    // What neither the panel nor the bar covers, in pixels.
    Rect SeenOnScreen() const;
    // To be called before such a view is chosen.
    void KeepNamesInside(const MapLayout::Frame &view);
    // What a place's counters take up at that zoom, and its name if it is an objective, in pixels from the
    // place.
    Rect RoomOf(const Location &place, float zoom);

    Ref<LocationManager> lman;
    Ref<quorvan::Camera> Camera;
    Ref<Canvas> Interface;
    Ref<LayoutRect> Seen;             // what the panel doesn't cover
    Ref<LayoutRect> Bar;              // on an upright screen it covers the map's upper edge
    Ref<LocationHighlight> Highlight; // its place is named over everything else
    float TextSize = 14;              // interface units
    std::array<const Picture *, 5> ArmiesBySize{};

private:
    struct Icon {
        Location *Place = nullptr;
        bool HasForces = false; // which cover the place's own sign
        float Beside = 0;       // where small counters stand, seen from their army
    };
    struct Inscription {
        Label *Text = nullptr;
        std::array<int, 3> Rank{}; // compared from the first on
        MapText Layout;
    };
    struct Plan {
        MapLayout Layout;
        std::vector<Icon> Icons;     // of the layout's stands
        std::vector<Label *> Labels; // of the layout's texts
    };

    Plan Prepare();
    bool FinishPlan(bool atOnce);
    bool ArrangeForces(const Icon &icon, MapStand::Range range) const;
    void ShowSizes(const Location &place) const;
    void AddStrengths(const Location &place, int stand, std::vector<Inscription> &texts) const;
    Vector2 Measure(Label &text, float height) const; // in pixels
    void ShowAll(bool isNew);                         // or only seen from elsewhere
    void ShowCounters(const Icon &icon, const Vector2 &aside) const;
    void ShowTexts(const MapLayout::View &view);
    void HideAtEdges() const;
    Rect OnMap(const Location &place, const Rect &area) const;

    Plan plan;
    std::optional<Plan> next;                    // while it is worked out
    std::vector<std::pair<Label *, Rect>> shown; // texts, and where they stand on the map
    MapLayout::Frame framed{};
    MapStand::Range range = MapStand::Near;
    bool isOutdated = true;
    float doneForPixelsPerUnit = 0;
    float doneForScreenHeight = 0;
    float doneForTextScale = 0;
    const Location *named = nullptr; // whatever the layout says
};

} // namespace quorvan
