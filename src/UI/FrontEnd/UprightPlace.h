#pragma once

#include "scene/Component.h"

#include <vector>

namespace quorvan {

// Where an element lies while the window is higher than wide. What is left out stays as in its
// LayoutRect and Stack.
class UprightPlace : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnEnable() override { Update(); }
    void OnFrame() override { Update(); }

private:
    struct Place {
        std::vector<float> Anchors; // left, bottom, right, top
        std::vector<float> Offsets;
        std::vector<float> Size;
        int Towards = -1; // of its Stack
        int Columns = -1;
        float FontSize = 0; // of its Label
    };

    void Update();
    void Apply(const Place &place) const;

    Place upright;
    Place wide;
    bool isUpright = false;
};

} // namespace quorvan
