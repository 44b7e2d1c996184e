#pragma once

#include "drawing/Texture.h"
#include "drawing/WidthCurve.h"

#include <span>
#include <vector>

namespace quorvan {

// The outline of a thick line: cross sections from its start to its end, each fading out at both sides so
// that the edges look smooth.
class Ribbon {
public:
    struct Section {
        // Where it is clear, where it is full, full again and clear again, from left to right.
        Vector2 Points[4];
        Texture::Pixel Tint;

        Texture::Pixel TintAt(size_t point) const {
            return point == 0 || point == 3 ? Texture::Pixel{Tint.r, Tint.g, Tint.b, 0} : Tint;
        }
    };

    Ribbon(std::span<const Vector2> points, float width, const WidthCurve &curve, const Colour &start,
           const Colour &end);

    const std::vector<Section> &Sections() const { return sections; }

private:
    // A bend of the line, and how far along the line it lies.
    struct Bend {
        Vector2 Point;
        float Way = 0;
        // Sideways to the left; longer than 1 in a sharp bend, so that the line keeps its width.
        Vector2 Side;
    };

    void TakePoints(std::span<const Vector2> points);
    void FindSides();
    std::vector<float> Stops(const WidthCurve &curve) const;
    void AddSection(const Bend &at, float width, Colour colour);

    std::vector<Bend> bends;
    std::vector<Section> sections;
};

} // namespace quorvan
