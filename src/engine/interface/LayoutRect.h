#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <array>

namespace quorvan {

// The place of an interface element inside its parent. Its corners hang on two anchor points (fractions of
// the parent's size, from its lower left) at fixed offsets in interface units. Inside a Stack or a Grid the
// anchors do not count: there the element has its own size, or what its content wants.
class LayoutRect : public Component {
public:
    void Describe(Fields &fields) override;

    const Vector2 &AnchorMin() const { return anchorMin; }
    const Vector2 &AnchorMax() const { return anchorMax; }
    const Vector2 &OffsetMin() const { return offsetMin; }
    const Vector2 &OffsetMax() const { return offsetMax; }
    Vector2 AnchoredPosition() const; // the element's pivot, from its anchors
    void SetAnchorMin(const Vector2 &anchor);
    void SetAnchorMax(const Vector2 &anchor);
    void SetOffsetMin(const Vector2 &offset);
    void SetOffsetMax(const Vector2 &offset);
    void SetAnchoredPosition(const Vector2 &position); // moves the element, keeps its size

    // Width and height that the element asks for; 0 leaves it to the content.
    Vector2 Size() const { return size; }
    void SetSize(const Vector2 &wanted);

    // How much of a Stack's spare room the element takes, compared with the others.
    float Grow = 0;
    // Above 0: the element is no wider than this and stands in the middle of its place.
    float MaxWidth = 0;
    // The element is as high (or wide) as its content, from its upper edge down (or to both sides).
    bool FitHeight = false;
    bool FitWidth = false;
    // The anchors count from the part of the parent that no notch or rounded corner of the screen takes away.
    bool InSafeArea = false;

    // Where the last layout put the element: interface units from the lower left of its canvas.
    const Rect &Area() const { return area; }
    Rect AreaOnScreen() const; // the same in pixels

private:
    friend class Layout;

    void Changed();

    Vector2 anchorMin{0, 0}, anchorMax{1, 1};
    Vector2 offsetMin, offsetMax;
    Vector2 pivot{0.5f, 0.5f};
    Vector2 size;
    Rect area;
};

} // namespace quorvan
