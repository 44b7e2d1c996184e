#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

// One layer of the painted map, made of the pictures that pictures/map/tiles.txt lists. They are loaded when
// the layer is first shown, and bear the tag of its object.
class MapTiles : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    std::string Kind; // "paper" has the tiles "paper-europe-1" and so on, "english" has "english/sicily"
    int Level = 0;    // layers of a higher level lie over the others
};

} // namespace quorvan
