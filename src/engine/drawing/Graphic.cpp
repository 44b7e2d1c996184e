#include "drawing/Graphic.h"

#include "scene/Fields.h"

namespace quorvan {

void Graphic::Describe(Fields &fields) {
    fields("Visible", Visible);
    fields("SortingOrder", SortingOrder);
}

} // namespace quorvan
