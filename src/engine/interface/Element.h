#pragma once

#include "drawing/Graphic.h"

namespace quorvan {

// A picture, a text or a control: something with a natural size that catches presses.
class Element : public Graphic {
public:
    void Describe(Fields &fields) override;

    // The size that the content wants when it may be this wide (0: as wide as it likes).
    virtual Vector2 NaturalSize(float) const { return {}; }

    // Presses on it do not reach what lies behind.
    bool CatchesPresses = true;
    bool CatchesWheel = true; // nor does the wheel, where presses don't

protected:
    // To be called when the natural size may have changed.
    void ContentChanged();
};

} // namespace quorvan
