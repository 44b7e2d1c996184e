#pragma once

#include "interface/Element.h"

#include <array>

namespace quorvan {

// Lays its shown children out in a row or a column, or, with more than one column, in a grid.
class Stack : public Component {
public:
    enum class Direction { Down, Across };

    void Describe(Fields &fields) override;

    Direction Towards = Direction::Down;
    float DownBelow = 0; // a row that has less width than this is a column instead
    int Columns = 1;     // above 1: rows of that many equal columns
    float Spacing = 0;
    std::array<float, 4> Padding{}; // left, bottom, right, top
    float Align = 0;                // where children stand that are narrower than the stack: 0 to 1
    bool Stretch = true;            // makes children as wide (in a row: as high) as the stack
};

} // namespace quorvan
