#pragma once

#include "platform/Vector.h"
#include "scene/Component.h"

namespace quorvan {

class Location;
class Sprite;

// The pulsing mark on the selected location, or on that of the battle under review.
class LocationHighlight : public Component {
public:
    void OnCreate() override;
    void OnFrame() override;

    void SetLocation(const Location *l);

    const Location *Place = nullptr;

private:
    void ShowWith(float alpha);

    float tmr = 0; // seconds since it was placed
    Sprite *sp = nullptr;
    Colour c{1, 1, 1, 0};
};

} // namespace quorvan
