#pragma once

#include "interface/Element.h"
#include "interface/Glide.h"

#include <optional>

namespace quorvan {

class ScrollBar;

// Shows a part of content that may be larger, and moves it by dragging, by the wheel or by a bar.
class ScrollView : public Component {
public:
    void Describe(Fields &fields) override;
    void OnDisable() override { glide.Stop(); }
    void OnFrame() override;
    bool OnPointerDown(const PointerEvent &event) override;
    bool OnDragBegin(const PointerEvent &event) override;
    bool OnDrag(const PointerEvent &event) override;
    bool OnDragEnd(const PointerEvent &event) override;
    bool OnScroll(const PointerEvent &event) override;

    // Above 0, in a Stack: the view is as high as its content, up to this many interface units.
    float MaxHeight = 0;

    SceneObject *Content() const { return content; }
    void SetContent(SceneObject *object);
    bool Stop() { return glide.Stop(); }          // whether it was gliding
    bool Follows(const PointerEvent &drag) const; // up or down, while there is more to see

    // 1 shows the top of the content, 0 its end.
    float VerticalPosition() const;
    void SetVerticalPosition(float position);
    void Reveal(const Rect &area); // of the screen, in pixels: scrolls just as far as needed

    float Hidden() const { return contentHeight > viewHeight ? contentHeight - viewHeight : 0; }
    const ScrollBar *Bar() const { return bar; }

    void ArrangeContent(const Rect &view); // called by the layout

private:
    void MoveTo(float newOffset);

    Ref<SceneObject> content;
    Ref<ScrollBar> bar;
    float offset = 0; // units of content above the view
    float contentHeight = 0;
    float viewHeight = 0;
    std::optional<int> finger; // that drags it; of several the last one
    float dragged = 0;         // units in this frame
    Glide glide{0.03f, 40};
};

} // namespace quorvan
