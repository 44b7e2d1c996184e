#include "drawing/SpriteMask.h"

#include "drawing/Picture.h"
#include "scene/Fields.h"

namespace quorvan {

void SpriteMask::Describe(Fields &fields) {
    fields("Picture", Picture);
    fields("PixelsPerUnit", PixelsPerUnit);
    fields("AlphaCutoff", AlphaCutoff);
}

} // namespace quorvan
