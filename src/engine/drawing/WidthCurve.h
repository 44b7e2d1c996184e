#pragma once

#include <vector>

namespace quorvan {

// How wide a line is along its way. It passes each key evenly: flat there, and smooth between two keys.
struct WidthCurve {
    struct Key {
        // From 0 at the start of the line to 1 at its end, in rising order.
        float Position = 0;
        float Width = 1;
    };
    std::vector<Key> Keys;

    // 1 without any key.
    float At(float position) const;
    WidthCurve WidenedBy(float width) const;
};

} // namespace quorvan
