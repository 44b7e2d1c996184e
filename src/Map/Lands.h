#pragma once

#include "drawing/Pixels.h"
#include "platform/Vector.h"

#include <array>
#include <optional>
#include <span>

namespace quorvan {

// Land as tools/map paints it: each country has a number, and so have its islands with places of their own.
class Lands {
public:
    static constexpr int Nobodys = 0;     // there is no place at all
    using Choice = std::array<bool, 256>; // by number

    Lands();
    // Begins to read the picture in the background, for the next who needs it.
    static void FetchAhead();

    Choice With(std::span<const Vector2> places) const; // the land on which they lie
    int NumberAt(const Vector2 &place) const;           // at sea that of the nearest coast
    int PieceAt(const Vector2 &place) const;  // the same, but apart for an island beyond a narrow strait
    float LandAt(const Vector2 &place) const; // 0 at sea, 1 inland
    // Up to 1 where the numbers around are chosen ones.
    float ShareOf(const Choice &chosen, const Vector2 &place) const;
    bool IsSeaAt(const Vector2 &place) const;
    bool IsSeaBetween(const Vector2 &one, const Vector2 &other) const;
    // That of the next land on the straight way there, if there is another.
    int PieceBeyond(const Vector2 &from, const Vector2 &to) const;

    // What counts as land: from more than so much of it to so much.
    struct Share {
        float Least = 0;
        float Most = 1;
    };
    static constexpr Share Land{0.5f, 1}, Shore{0.3f, 0.9f};
    // For points of an area that far apart, as far as they lie on such land that has a place: act(point,
    // piece).
    template <class Do>
    void ForPoints(const Rect &area, float step, const Share &land, Do act) const {
        const int columns = static_cast<int>(area.width / step), rows = static_cast<int>(area.height / step);
        for (int i = 0; i < columns * rows; ++i) {
            const Vector2 at{area.x + static_cast<float>(i % columns) * step,
                             area.y + static_cast<float>(i / columns) * step};
            const float share = LandAt(at);
            if (const int piece = PieceAt(at); piece != Nobodys && share > land.Least && share <= land.Most)
                act(at, piece);
        }
    }

private:
    const Texture::Pixel &PixelAt(const Vector2 &place, int right = 0, int up = 0) const;

    std::optional<Pixels> picture;
};

} // namespace quorvan
