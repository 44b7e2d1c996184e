#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <vector>

namespace quorvan {

class DrawList;
class Element;

// The sheet on which interface elements lie. It covers the screen and scales with it: on a screen of the
// reference size one interface unit is one pixel.
class Canvas : public Component {
public:
    void Describe(Fields &fields) override;

    Vector2 ReferenceSize{1280, 720};
    float Match = 1; // what the scale follows: 0 the screen's width, 1 its height, or between
    int Order = 0;   // higher ones lie in front

    float Scale() const { return scale; }
    Rect FreeArea() const; // what notches and rounded corners leave of it, in interface units
    void Update(const Vector2 &screenSize); // lays out again if something changed
    void Draw(DrawList &list) const;

    // The frontmost element at a point of the screen that catches presses, or nothing.
    Element *ElementAt(const Vector2 &pixel) const;

private:
    float scale = 1;
    Vector2 laidOutFor;
    Rect laidOutWithin; // the safe area
    unsigned laidOutVersion = 0;
};

} // namespace quorvan
