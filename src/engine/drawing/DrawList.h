#pragma once

#include "drawing/Font.h"
#include "drawing/Picture.h"
#include "drawing/Placement.h"
#include "drawing/WidthCurve.h"
#include "platform/Vector.h"

#include <cstdint>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

namespace quorvan {

// All that a frame shows, in the order in which it is recorded. Positions are pixels of the screen, counted
// from its lower left corner.
class DrawList {
public:
    DrawList();
    ~DrawList();

    void Clear();

    // What is recorded from now on lies at this height: higher ones cover lower ones, and at the same height
    // the later covers the earlier.
    void SetHeight(int64_t height);
    int64_t Height() const { return height; }

    // What is recorded from now on shows only inside the area, and inside the areas set around it.
    void PushClip(const Rect &area);
    void PopClip();
    // False when nothing in the area can be seen, so that it need not be recorded.
    bool Shows(const Rect &area) const { return clips.back().Overlaps(area); }

    // Upright pictures of the interface: their edges fall on whole pixels.
    void Image(const Picture &picture, const Rect &area, const Colour &tint = Colour::White);
    // Keeps the border of a framed picture, its outer quarter on each side, at one width and stretches the
    // middle. The scale says how many pixels of the screen the border takes for each of its units.
    void Panel(const Picture &picture, const Rect &area, float border, float scale = 1,
               const Colour &tint = Colour::White);
    void Solid(const Rect &area, const Colour &colour);

    // Pictures that may be turned, mirrored and moved by parts of a pixel. Their edges are smooth, but for
    // tiles, which lie edge to edge: there what lies below would shine through.
    void Sprite(const Picture &picture, const Placement &place, const Colour &tint = Colour::White,
                bool isTile = false);
    void Sprite(const Texture &texture, const Placement &place, const Colour &tint = Colour::White);

    // A stencil: where the picture's opacity lies above the threshold.
    struct Mask {
        const Picture *Shape = nullptr;
        Placement Place;
        float Threshold = 0;
    };
    // Shows only the pixels of the sprite inside any of the masks, or only those outside them all.
    void MaskedSprite(const Picture &picture, const Placement &place, const Colour &tint,
                      std::span<const Mask> masks, bool inside);

    // Through the points, as wide as the curve says times the width, changing from one colour to the other.
    void Line(std::span<const Vector2> points, float width, const WidthCurve &curve, const Colour &start,
              const Colour &end);
    void Line(std::span<const Vector2> points, float width, const Colour &colour);
    void Triangle(Vector2 a, Vector2 b, Vector2 c, const Colour &colour);

    // One line of text, with the pen starting at this point of the base line. Returns where the pen ends.
    float Text(const Font &font, float size, Vector2 pen, std::string_view text, const Colour &colour);

    // Four corners in turn around the shape; a triangle repeats its last.
    struct Corner {
        Vector2 Position;
        Texture::Pixel Tint;
        // From 0 to 1 across the texture, from its lower left corner. A graphics card refuses anything
        // beyond.
        Vector2 Source;
    };
    struct Shape {
        const Texture *Sheet;
        Corner Corners[4];
    };
    // Convex, with any number of corners. What reaches beyond the texture shows its edge.
    void Polygon(const Texture &texture, std::span<const Corner> corners);

    // From the back to the front.
    std::span<const Shape> Shapes();

private:
    void Add(const Shape &shape);
    void AddClipped(const Shape &shape);
    // Part of a texture, in its pixels, on an area whose edges are whole pixels.
    void AddPart(const Texture &sheet, const Rect &source, const Rect &area, Texture::Pixel tint);
    void AddSprite(const Picture::Copy &copy, const Placement &place, Texture::Pixel tint, bool isTile);

    // Shapes recorded one after the other at the same height.
    struct Layer {
        int64_t Height;
        size_t First;
    };
    std::vector<Layer> layers;
    std::vector<Shape> shapes;
    // The shapes by height, if they were not recorded in that order.
    std::vector<Shape> ordered;
    std::vector<Rect> clips;
    // Masked sprites are put together pixel by pixel in textures that are used again in the next frame.
    std::vector<std::unique_ptr<Texture>> composed;
    size_t composedUsed = 0;
    int64_t height = 0;
};

} // namespace quorvan
