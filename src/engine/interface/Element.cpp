#include "interface/Element.h"

#include "interface/Layout.h"
#include "scene/Fields.h"

namespace quorvan {

void Element::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("CatchesPresses", CatchesPresses);
    fields("CatchesWheel", CatchesWheel);
}

void Element::ContentChanged() {
    Layout::Changed();
}

} // namespace quorvan
