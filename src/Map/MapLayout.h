#pragma once

#include "MapStand.h"
#include "Neighbourhood.h"

#include <vector>

namespace quorvan {

class CounterCrowd;
class TextPlacer;

// Works out where counters and texts stand on the map. It goes from the nearest zoom outwards, so the map
// looks the same at a zoom however the player came there:
// - Counters that would cover each other push each other aside (CounterCrowd).
// - Then texts look for a free side of their counters one by one, the most important first (TextPlacer).
// - A text that finds no room is left out from there on. So whatever is seen is still seen from nearer by.
//   Only the most important ones rather lie over counters of lesser places.
// - Sizes of armies are written last, and only as long as hardly any is missing: an army without one would
//   look weak among the others.
class MapLayout {
public:
    static constexpr float NearUntil = 2; // up to this zoom a place is seen from near

    struct View {
        std::vector<Vector2> Aside; // how far each stand was pushed, in the units of its icon
        std::vector<MapText::Spot> Texts;
    };

    // The first view, which shall cut neither counters nor names of objectives.
    struct Frame {
        Rect Land;
        float Zoom;

        bool operator==(const Frame &) const = default;
    };

    // The most important texts come first. The scale is that of an interface unit, in pixels. Up to the given
    // zoom nothing is seen from afar. What was worked out stays if nothing has changed.
    void Show(std::vector<MapStand> newStands, std::vector<MapText> newTexts, float newPixelsAtZoomOne,
              float newTextScale, const Frame &newFramed = {}, const Neighbourhood::Land &land = nullptr,
              float newAfarFrom = NearUntil);

    static float IconScale(float zoom);
    const View &At(float zoom);
    // Works out at most so many views on the way there. Returns whether it has arrived.
    bool Approach(float zoom, int most);
    MapStand::Range RangeAt(float zoom) const;
    // In the units of the icon, of which one takes that many pixels.
    Rect AreaOf(const MapText &text, int side, MapStand::Range range, float pixels) const;

    const Rect &AreaOf(int stand, MapStand::Range range) const { return stands[stand].Looks[range].Area; }

    const std::vector<MapText> &Texts() const { return texts; }

private:
    View Arrange(float zoom, const View *nearer, CounterCrowd &crowd, TextPlacer &placer) const;
    void HideFewSizes(View &view) const;

    std::vector<MapStand> stands;
    std::vector<MapText> texts;
    float pixelsAtZoomOne = 0; // for a map unit
    float textScale = 1;
    float afarFrom = NearUntil;
    Frame framed{};
    Neighbourhood neighbourhood;
    std::vector<View> views; // from the nearest on, as far as they were needed
};

} // namespace quorvan
