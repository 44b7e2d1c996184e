/*
 * Walks down from every canvas through the objects that are shown and checks texts, controls and
 * scroll views against the area the player can see. All of it happens in the constructor, so
 * making a LayoutCheck is the whole use of it, and faults are reported as failed expectations of
 * the running test. Areas are measured in units of the canvas, while hits are looked up in pixels,
 * so points are multiplied by the scale on the way.
 */
#pragma once

#include "drawing/Camera.h"
#include "interface/Canvas.h"
#include "interface/Control.h"
#include "interface/Label.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollBar.h"
#include "interface/ScrollView.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <vector>

namespace quorvan {

// Looks at everything on the screen as a strict reader would: no text cut off or too small, no control
// covered, outside the screen or too small for a finger, and none beside which a finger hits the map.
class LayoutCheck {
public:
    // The layout is brought up to date first, or the areas would be those of an earlier state. The
    // safe area is divided by the scale: 1280 by 720 pixels at a scale of 2 are 640 by 360 units.
    LayoutCheck(const Scene &scene, const std::string &where) : scene(scene), where(where) {
        Layout::UpdateAll(scene);
        for (const Canvas *canvas : scene.FindAll<Canvas>()) {
            const Rect free = Window::SafeArea();
            const Vector2 from = Vector2{free.x, free.y} / canvas->Scale();
            const Vector2 size = free.Size() / canvas->Scale();
            Look(*canvas->Object(), {from.x, from.y, size.x, size.y}, *canvas);
        }
    }

private:
    void Look(const SceneObject &object, const Rect &visible, const Canvas &canvas) {
        // Leaves out everything below a hidden object too.
        if (!object.IsShown())
            return;
        Rect inner = visible;
        if (const LayoutRect *rect = object.Get<LayoutRect>()) {
            const Rect area = rect->Area();
            const ScrollView *scrolls = object.Get<ScrollView>();
            if (const Label *label = object.Get<Label>(); label && !label->Text().empty())
                LookAtText(*label, area);
            // Scroll bars are exempt, as they may be thinner than a finger.
            if (const Control *control = object.Get<Control>(); control && !object.Get<ScrollBar>())
                LookAtControl(*control, area, visible, canvas);
            if (scrolls) {
                inner = {}; // what lies in it can be scrolled into view
                // Content that reaches beyond the view by a unit or more needs a visible bar.
                EXPECT_TRUE(scrolls->Hidden() < 1 || (scrolls->Bar() && scrolls->Bar()->Object()->IsShown()))
                    << "does not show that it goes on: " << Name(object);
            }
        }
        for (const SceneObject *child : object.Children())
            Look(*child, inner, canvas);
    }

    // One unit of slack for rounding: in an area 200 wide, a text may need 201.
    void LookAtText(const Label &label, const Rect &area) const {
        const Vector2 needed = label.NaturalSize(area.width);
        EXPECT_GE(label.FontSize, 14) << Name(*label.Object());
        EXPECT_LE(needed.x, area.width + 1)
            << "cut off: " << Name(*label.Object()) << " \"" << label.Text() << "\"";
        EXPECT_LE(needed.y, area.height + 1)
            << "cut off: " << Name(*label.Object()) << " \"" << label.Text() << "\"";
    }

    void LookAtControl(const Control &control, const Rect &area, const Rect &visible,
                       const Canvas &canvas) const {
        // The shorter side counts, so a wide but flat button fails.
        EXPECT_GE(std::min(area.width, area.height), 43.9f) << "small: " << Name(*control.Object());
        // Empty means that the control lies in a scroll view, where its place on the screen says
        // nothing.
        if (visible.IsEmpty())
            return;
        const Rect seen = area.Clipped(visible);
        // Compares the part on the screen with the whole: 99.6 of 100 units pass, 99 don't.
        EXPECT_GE(std::min(seen.width - area.width, seen.height - area.height), -0.5f)
            << "outside the screen: " << Name(*control.Object());
        // Whoever covers it must be a box that covers everything.
        for (const Vector2 share : {Vector2{0.5f, 0.5f}, Vector2{0.05f, 0.1f}, Vector2{0.95f, 0.9f}}) {
            // Tries the middle and two opposite corners. For a control at 100, 50 of size 200 by
            // 40 these are 200, 70 and 110, 54 and 290, 86.
            const Vector2 point{area.x + area.width * share.x, area.y + area.height * share.y};
            const Element *hit = canvas.ElementAt(point * canvas.Scale());
            if (hit && hit->Object()->Get<LayoutRect>()->Area().Size() == Window::Size() / canvas.Scale())
                continue;
            bool own = false;
            // The hit may be a part of the control, such as its label, so the search climbs
            // through the parents. A point where nothing is hit fails as well.
            for (const SceneObject *at = hit ? hit->Object() : nullptr; at; at = at->Parent())
                own |= at == control.Object() || IsInBox(*at);
            EXPECT_TRUE(own) << Name(*control.Object()) << " is covered by "
                             << (hit ? Name(*hit->Object()) : "nothing");
        }
        LookBeside(control, area, canvas.Scale());
    }

    // Whoever misses a control by a hair doesn't mean the place behind.
    void LookBeside(const Control &control, const Rect &area, float scale) const {
        constexpr float Hair = 2;
        const Vector2 middle = area.Centre();
        for (const Vector2 &missed :
             {Vector2{area.x - Hair, middle.y}, Vector2{area.Right() + Hair, middle.y},
              Vector2{middle.x, area.y - Hair}, Vector2{middle.x, area.Top() + Hair}}) {
            EXPECT_FALSE(IsMapAt(missed * scale)) << "the map is hit beside " << Name(*control.Object())
                                                  << " at " << missed.x << ", " << missed.y;
        }
    }

    bool IsMapAt(const Vector2 &pixel) const {
        const Camera *front = nullptr;
        // The last camera that fits is kept, so this relies on Cameras() listing those in front
        // last.
        for (const Camera *camera : scene.Cameras())
            if (camera->Enabled() && camera->ScreenArea().Contains(pixel))
                front = camera;
        const auto catches = [&pixel](const Canvas *canvas) { return canvas->ElementAt(pixel); };
        return front && front->Object()->Name == "MapCamera" && Window::SafeArea().Contains(pixel) &&
               std::ranges::none_of(scene.Canvases(), catches);
    }

    static bool IsInBox(const SceneObject &object) { return object.Name == "Frame"; }

    std::string Name(const SceneObject &object) const {
        return where + ": " + (object.Parent() ? object.Parent()->Name + "/" : "") + object.Name;
    }

    // Held by reference, while where is copied; the scene must outlive the check.
    const Scene &scene;
    std::string where;
};

} // namespace quorvan
