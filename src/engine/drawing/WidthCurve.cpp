#include "drawing/WidthCurve.h"

#include <algorithm>

namespace quorvan {

float WidthCurve::At(float position) const {
    if (Keys.empty())
        return 1;
    const auto next = std::find_if(Keys.begin(), Keys.end(),
                                   [position](const Key &key) { return key.Position > position; });
    if (next == Keys.begin())
        return next->Width;
    const auto last = std::prev(next);
    if (next == Keys.end())
        return last->Width;
    const float share = (position - last->Position) / (next->Position - last->Position);
    return last->Width + (next->Width - last->Width) * share * share * (3 - 2 * share);
}

WidthCurve WidthCurve::WidenedBy(float width) const {
    WidthCurve wider = Keys.empty() ? WidthCurve{{{}}} : *this;
    for (Key &key : wider.Keys)
        key.Width += width;
    return wider;
}

} // namespace quorvan
