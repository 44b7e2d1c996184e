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
std::vector<MapTiles::Tile> MapTiles::TilesOf(std::string_view kind) {
    const auto list = Files::ReadText(Files::AssetsFolder() / "pictures/map/tiles.txt");
    if (!list)
        Log::Error("The list of map tiles is missing");
    std::istringstream lines(list.value_or(""));
    std::vector<Tile> tiles;
    Tile tile;
    while (lines >> tile.Name >> tile.Area.x >> tile.Area.y >> tile.Area.width >> tile.Area.height >>
           tile.PixelsPerUnit)
        if (tile.Name.starts_with(std::string(kind) + "-") || tile.Name.starts_with(std::string(kind) + "/"))
            tiles.push_back(tile);
    return tiles;
}

void MapTiles::FetchAhead(std::string_view kind) {
    for (const Tile &tile : TilesOf(kind))
        if (tile.Name.find('/') == std::string::npos)
            Picture::FetchAhead("map/" + tile.Name, Picture::Detail::FromAfar);
        else
            Picture::FetchPartsAhead("map/" + std::string(kind));
}

void MapTiles::OnCreate() {
    FetchAhead(Kind);
    for (const auto &[name, area, pixelsPerUnit] : TilesOf(Kind)) {
        SceneObject *tile = Object()->AddChild(name);
        tile->Tag = Object()->Tag;
        tile->SetLocalPosition({area.Centre().x, area.Centre().y, 0});
        Sprite *sprite = tile->Add<Sprite>();
        sprite->Picture = &Picture::Find("map/" + name);
        sprite->PixelsPerUnit = pixelsPerUnit;
        sprite->IsTile = name.find('/') == std::string::npos; // the others stand alone
        // Finer tiles lie over coarse ones.
        sprite->SortingOrder = BelowAll + Level * LevelHeight + static_cast<int>(pixelsPerUnit);
    }
}

} // namespace quorvan
