#pragma once

#include "CounterCrowd.h"
#include "MapStand.h"
#include "Neighbourhood.h"

#include <optional>
#include <vector>

namespace quorvan {

// Finds a side of its counters for each text, at one zoom: a free one, or for the important texts one where
// counters can step aside.
class TextPlacer {
public:
    TextPlacer(const std::vector<MapStand> &stands, const Neighbourhood &neighbourhood, CounterCrowd &crowd)
        : stands(stands), neighbourhood(neighbourhood), crowd(crowd) {}

    // Where it stood at the nearer zoom it stays if it can, so that it seldom jumps.
    MapText::Spot Place(const MapText &text, const MapText::Spot &nearer);

    // In the units of the icon, of which one takes that many pixels; empty where such a text can't stand.
    static Rect AreaOf(const MapText &text, int side, const MapStand::Look &look, float pixels);

private:
    struct Attempt {
        int Side = 0;
        Rect Area;       // with what stays free around the text
        float Fault = 0; // the pixels of a crowd that would be as bad
    };

    std::optional<Attempt> TrySides(const MapText &text, int first);
    MapText::Spot PlaceInCrowd(const MapText &text, MapText::Over nearer);
    bool IsAbroad(int stand, const Rect &text) const;
    bool IsCut(int stand, const Rect &text) const;

    const std::vector<MapStand> &stands;
    const Neighbourhood &neighbourhood;
    CounterCrowd &crowd;
    std::vector<Attempt> attempts; // to place the text
};

} // namespace quorvan
