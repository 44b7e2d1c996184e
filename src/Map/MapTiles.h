#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

// One painted map of the world, made of the pictures that pictures/map/tiles.txt lists. They are loaded when
// the map is first shown.
class MapTiles : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    std::string Kind; // "paper" or "satellite"; its tiles are called "paper-europe-1" and so on
};

} // namespace quorvan
