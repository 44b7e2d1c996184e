#include "MapTiles.h"

#include "drawing/Picture.h"
#include "drawing/Sprite.h"
#include "platform/Files.h"
#include "platform/Log.h"
#include "scene/Fields.h"

#include <sstream>

namespace quorvan {

namespace {
constexpr int BelowAll = -10000;
constexpr int LevelHeight = 1500; // more than any tile has pixels in a map unit
} // namespace

void MapTiles::Describe(Fields &fields) {
    fields("Kind", Kind);
    fields("Level", Level);
}

// Each line: name, left edge, lower edge, width and height in map units, and pixels in a map unit.
void MapTiles::OnCreate() {
    const auto list = Files::ReadText(Files::AssetsFolder() / "pictures/map/tiles.txt");
    if (!list)
        return Log::Error("The list of map tiles is missing");
    std::istringstream lines(*list);
    std::string name;
    float left, bottom, width, height, pixelsPerUnit;
    while (lines >> name >> left >> bottom >> width >> height >> pixelsPerUnit) {
        if (!name.starts_with(Kind + "-") && !name.starts_with(Kind + "/"))
            continue;
        SceneObject *tile = Object()->AddChild(name);
        tile->Tag = Object()->Tag;
        tile->SetLocalPosition({left + width / 2, bottom + height / 2, 0});
        Sprite *sprite = tile->Add<Sprite>();
        sprite->Picture = &Picture::Find("map/" + name);
        sprite->PixelsPerUnit = pixelsPerUnit;
        // Finer tiles lie over coarse ones.
        sprite->SortingOrder = BelowAll + Level * LevelHeight + static_cast<int>(pixelsPerUnit);
    }
}

} // namespace quorvan
