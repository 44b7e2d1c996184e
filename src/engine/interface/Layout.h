#pragma once

#include "interface/LayoutRect.h"

namespace quorvan {

class Scene;
class SceneObject;

// Measures interface elements and puts them in their places. A canvas is laid out again only after something
// in its scene was shown, hidden, moved or given other content.
class Layout {
public:
    // The size an object wants when it may be this wide (0: as wide as it likes).
    static Vector2 Measure(const SceneObject &object, float width);
    // Gives the object its area, and everything in it.
    static void Arrange(SceneObject &object, const Rect &area);

    // Lays out every canvas now, so that positions and scroll views are right before the next frame.
    static void UpdateAll(const Scene &scene);

    // Pixels per interface unit on the canvas that is being laid out.
    static float Scale() { return scale; }

    static void Changed() { ++version; }
    static unsigned Version() { return version; }

private:
    static void ArrangeChildren(SceneObject &object, const Rect &area, const SceneObject *scrolled);
    static Rect AnchoredArea(const LayoutRect &rect, const SceneObject &object, const Rect &parent);

    friend class Canvas;

    inline static float scale = 1;
    inline static Rect safeArea; // in units of the same canvas
    inline static unsigned version = 1;
};

} // namespace quorvan
