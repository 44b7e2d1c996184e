#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class DrawList;
class SceneObject;

// Looks straight down on the world and shows it in a part of the screen. Depth hides nothing: a camera shows
// what lies before and behind it.
class Camera : public Component {
public:
    void Describe(Fields &fields) override;

    float Size = 5;            // half the height of the view, in world units
    Rect Viewport{0, 0, 1, 1}; // fractions of the screen from its lower left; may reach past the screen
    int Order = 0;             // higher ones draw over the others
    static constexpr unsigned DEPTH = 1;
    unsigned DepthTextureMode = 0; // what shaders may read besides the colours: DEPTH or nothing
    Colour Background = Colour::Clear;
    Ref<SceneObject> Sees; // with all that hangs below it; else the whole scene

    Vector2 ToPixels(const Vector3 &world) const; // from the lower left of the screen
    Vector3 ToWorld(const Vector2 &pixels) const;
    float PixelsPerUnit() const;
    Rect ScreenArea() const;   // in pixels: the part of the viewport that lies on the screen
    Rect VisibleWorld() const; // what it shows now
    void Draw(DrawList &list) const;
};

} // namespace quorvan
