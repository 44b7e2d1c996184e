#include "RangeCircleRenderer.h"

#include "Model/Utilities.h"
#include "drawing/LineRenderer.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <cmath>
#include <numbers>

namespace quorvan {

void RangeCircleRenderer::Describe(Fields &fields) {
    fields("segments", segments);
}

void RangeCircleRenderer::OnCreate() {
    lr = Object()->Get<LineRenderer>();
}

void RangeCircleRenderer::SetupCircle(const Vector3 &CentrePos) {
    if (!lr)
        return;
    const float r = radius / Utilities::Units2KM;
    lr->Points.clear();
    for (int i = 0; i < segments; ++i) {
        const float angle =
            static_cast<float>(i) / static_cast<float>(segments) * 2 * std::numbers::pi_v<float>;
        lr->Points.push_back({CentrePos.x + r * std::cos(angle), CentrePos.y + r * std::sin(angle), -1});
    }
    lr->Points.push_back(lr->Points.front());
}

} // namespace quorvan
