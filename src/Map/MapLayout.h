#pragma once

#include "platform/Vector.h"

#include <array>
#include <functional>
#include <vector>

namespace quorvan {

// Works out where counters and texts stand on the map. It goes from the nearest zoom outwards, so the map
// looks the same at a zoom however the player came there:
// - Counters that would cover each other push each other aside, but never far, and keep the order of their
//   places.
// - Texts look for a free side of their counters one by one, the most important first. For some of them
//   counters step aside too.
// - A text that finds no room is left out from there on. So whatever is seen is still seen from nearer by.
//   Only the most important ones rather lie over counters of lesser places.
class MapLayout {
public:
    static constexpr int Nowhere = -1;
    static constexpr float NearUntil = 2;   // up to this zoom a place is seen from near
    static constexpr float Farthest = 2.9f; // that a counter ever goes from its place, in its widths

    // From afar counters lie on their army, else side by side. What is unknown is small but from near.
    enum Range { Near, Afar, Between };
    // What is shown at a place, in the units of its icon.
    struct Look {
        std::vector<Rect> Parts;  // counters and signs
        Rect Area;                // around them all
        std::array<Rect, 2> Rows; // the counters of each side, the upper ones first
        std::vector<Rect> Stars;  // beside which the sizes of armies are written
        std::vector<Vector2> Own; // middles of its team's counters, which have to stay on their land

        bool operator==(const Look &) const = default;
    };
    struct Stand {
        Vector2 At;                // in map units
        int Team = Nowhere;        // whose land it is
        std::array<Look, 3> Looks; // by range

        bool operator==(const Stand &) const = default;
    };
    // The name of a place, or the size of an army.
    struct Text {
        int Stand = 0;
        int Row = Nowhere;     // of the army
        Vector2 Size;          // in pixels
        float Room = 0;        // how far counters may go from their places for it, in their widths
        bool MayCover = false; // counters, of places without a star if possible

        bool operator==(const Text &) const = default;
    };
    enum class Over { Nothing, LesserCounters, AllCounters };
    // Where a text stands.
    struct Spot {
        int Side = 0; // of the counters, or nowhere
        Over Lies = Over::Nothing;

        bool operator==(const Spot &) const = default;
    };
    struct View {
        std::vector<Vector2> Aside; // how far each stand was pushed, in the units of its icon
        std::vector<Spot> Texts;
    };

    // The first view, which shall cut neither counters nor names of objectives.
    struct Frame {
        Rect Land;
        float Zoom;

        bool operator==(const Frame &) const = default;
    };

    // Tells whose land a point of the map is.
    using Land = std::function<int(const Vector2 &)>;

    // The most important texts come first. The scale is that of an interface unit, in pixels. Up to the given
    // zoom nothing is seen from afar. What was worked out stays if nothing has changed.
    void Show(std::vector<Stand> newStands, std::vector<Text> newTexts, float newPixelsAtZoomOne,
              float newTextScale, const Frame &newFramed = {}, const Land &newLand = nullptr,
              float newAfarFrom = NearUntil);

    static float IconScale(float zoom);
    static Rect Around(const Rect &one, const Rect &other); // the first may be empty
    const View &At(float zoom);
    Range RangeAt(float zoom) const;
    // In the units of the icon, of which one takes that many pixels; empty where such a text can't stand.
    Rect AreaOf(const Text &text, int side, Range range, float pixels) const;

    const Rect &AreaOf(int stand, Range range) const { return stands[stand].Looks[range].Area; }

    const std::vector<Text> &Texts() const { return texts; }

private:
    class Level;
    // Where land of another team begins: so far that way, in map units.
    struct Border {
        Vector2 Towards;
        float Until = 0;
    };

    struct Neighbour {
        int Stand = 0;
        float Away = 0; // map units
    };

    void FindNeighbours();
    void FindBorders();

    std::vector<Stand> stands;
    std::vector<Text> texts;
    float pixelsAtZoomOne = 0; // for a map unit
    float textScale = 1;
    float afarFrom = NearUntil;
    std::vector<std::vector<Neighbour>> neighbours; // of each stand, the nearest first
    Frame framed{};                                 // what the first view shows
    Land teamAt;                                    // if that matters
    std::vector<std::vector<Border>> borders;       // of each stand
    float strengthsUntil = 0;                       // up to this zoom sizes of armies are written
    std::vector<View> views;                        // from the nearest on, as far as they were needed
};

} // namespace quorvan
