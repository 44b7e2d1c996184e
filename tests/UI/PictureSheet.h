#pragma once

#include "GameComponents.h"
#include "TestPlayer.h"
#include "drawing/Picture.h"
#include "interface/Canvas.h"
#include "interface/Image.h"
#include "interface/LayoutRect.h"
#include "scene/SceneObject.h"

#include <string>
#include <utility>
#include <vector>

namespace quorvan {

// Writes pictures with their names to build/screens/, large and as small as on a list or the map.
class PictureSheet {
public:
    // The entries are pictures and what stands below them; `size` is that of one entry.
    static void Write(const std::string &file,
                      const std::vector<std::pair<std::string, std::string>> &entries, int columns,
                      Vector2 size) {
        RegisterGameComponents();
        const int rows = (static_cast<int>(entries.size()) + columns - 1) / columns;
        TestPlayer player(columns * static_cast<int>(size.x), rows * static_cast<int>(size.y));
        player.Open("../../tests/UI/picture-sheet");
        player.Find<Canvas>("Sheet")->ReferenceSize.y = static_cast<float>(rows) * size.y;
        const SceneObject *form = player.Find("Entry");
        for (size_t i = 0; i < entries.size(); ++i) {
            SceneObject *entry = form->Copy(form->Parent());
            const float left = static_cast<float>(i % static_cast<size_t>(columns)) * size.x;
            const float top = -static_cast<float>(i / static_cast<size_t>(columns)) * size.y;
            entry->Get<LayoutRect>()->SetOffsetMin({left, top - size.y});
            entry->Get<LayoutRect>()->SetOffsetMax({left + size.x, top});
            for (const char *part : {"Large", "Small"})
                entry->Child(part)->Get<Image>()->Picture = &Picture::Find(entries[i].first);
            entry->Child("Name")->Get<Label>()->SetText(entries[i].second);
            entry->SetActive(true);
        }
        player.Frames(2);
        player.TakePicture(file);
    }
};

} // namespace quorvan
