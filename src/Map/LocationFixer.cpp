#include "LocationFixer.h"

#include "scene/Fields.h"

namespace quorvan {

void LocationFixer::Describe(Fields &fields) {
    fields("targetPosition", targetPosition);
}

void LocationFixer::OnStart() {
    Object()->SetLocalPosition({targetPosition.x, targetPosition.y, 0});
}

} // namespace quorvan
