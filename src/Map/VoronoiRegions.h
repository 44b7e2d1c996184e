#pragma once

#include "VoronoiDiagram.h"
#include "drawing/Texture.h"
#include "scene/Component.h"

#include <memory>
#include <vector>

namespace quorvan {

class LocationManager;

// Shades the land around every location in the colour of its owner, up to the front line. It sits on a
// square with a Surface, which it stretches over all locations.
class VoronoiRegions : public Component {
public:
    static constexpr int TEXTURE_SIZE_X = 256;
    static constexpr int TEXTURE_SIZE_Y = 256;

    void Describe(Fields &fields) override;
    void OnStart() override { Initialise(); }

    void Initialise();            // for the locations of the running campaign
    void DisplayVoronoiDiagram(); // paints with their present owners
    void DrawLine(const Vector2 &p0, const Vector2 &p1, Texture &tx, const Colour &c, int offset) const;
    static int xyToIndex(int x, int y) { return x + y * TEXTURE_SIZE_Y; }

    Ref<LocationManager> lman;
    int RegionCount = 0;
    bool Initialized = false;

private:
    struct Pixel {
        int x;
        int y;
    };
    Pixel PixelAt(const Vector2 &world) const;
    void NumberSites();
    void MeasureDistances();
    void DrawFronts(Texture &texture) const;
    void Seed(Texture &texture) const;
    void Fade(Texture &texture) const;

    std::vector<Vector2> known; // the locations that all below was measured for
    VoronoiDiagram diagram;
    float lbound = 0;
    float bbound = 0;
    float pixels_per_unit_w = 0;
    float pixels_per_unit_h = 0;
    std::vector<int> DistanceToBase; // 1 + squared pixels to the nearest land location; 0 without any land
};

} // namespace quorvan
