#include "interface/Stack.h"

#include "scene/Fields.h"

namespace quorvan {

void Stack::Describe(Fields &fields) {
    fields("Towards", Towards); // 0 down, 1 across
    fields("DownBelow", DownBelow);
    fields("Columns", Columns);
    fields("Spacing", Spacing);
    fields("Padding", Padding);
    fields("Align", Align);
    fields("Stretch", Stretch);
}

} // namespace quorvan
