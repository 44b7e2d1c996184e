#pragma once

#include "TestPlayer.h"
#include "interface/Canvas.h"
#include "interface/Dropdown.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollView.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <string>

namespace quorvan {

// Opens every drop-down on the screen, with each of its options chosen, and looks for what is hidden though
// there is room.
class ListCheck {
public:
    ListCheck(const TestPlayer &player, const std::string &where) : player(player), where(where) {
        for (Dropdown *list : player.Scene().FindAll<Dropdown>()) {
            const int before = list->Value();
            for (std::size_t i = 0; i < list->Options().size(); ++i) {
                list->SetValueSilently(static_cast<int>(i));
                list->Open();
                Look(*list, i);
                list->Close();
            }
            list->SetValueSilently(before);
        }
    }

private:
    void Look(const Dropdown &list, std::size_t chosen) const {
        Layout::UpdateAll(player.Scene());
        const std::string name = where + ": " + list.Object()->Name + ", " + list.ChosenText();
        const Rect &view = player.Find("Panel/View")->Get<LayoutRect>()->Area();
        const Rect screen = list.Object()->GetInParents<Canvas>()->FreeArea();
        EXPECT_TRUE(view.y > screen.y - 1 && view.Top() < screen.Top() + 1) << name << ": leaves the screen";
        const auto &entries = player.Find("View/Options")->Children(); // the first one is their form
        const Rect &first = entries[1]->Get<LayoutRect>()->Area();
        const Rect &entry = entries[chosen + 1]->Get<LayoutRect>()->Area();
        EXPECT_TRUE(entry.y > view.y - 1 && entry.Top() < view.Top() + 1) << name << ": is out of sight";
        EXPECT_TRUE(first.Top() - entry.y > view.height || first.Top() < view.Top() + 1)
            << name << ": hides what comes before it";
    }

    const TestPlayer &player;
    std::string where;
};

} // namespace quorvan
