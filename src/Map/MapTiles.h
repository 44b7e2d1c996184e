#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// One layer of the painted map, made of the pictures that pictures/map/tiles.txt lists. They are loaded when
// the layer is first shown, and bear the tag of its object.
class MapTiles : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    // Begins to load a layer's pictures in the background.
    static void FetchAhead(std::string_view kind);

    std::string Kind; // "paper" has the tiles "paper-europe-1" and so on, "english" has "english/sicily"
    int Level = 0;    // layers of a higher level lie over the others

private:
    struct Tile {
        std::string Name;
        Rect Area; // map units
        float PixelsPerUnit = 1;
    };
    static std::vector<Tile> TilesOf(std::string_view kind);
};

} // namespace quorvan
