#include "drawing/Surface.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Material.h"
#include "drawing/Sprite.h"
#include "scene/Fields.h"

namespace quorvan {

void Surface::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("Tint", Tint);
}

void Surface::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (Materials.empty() || !Materials.front() || !Materials.front()->MainTexture)
        return;
    const Placement place = Sprite::PlaceOnScreen(*Object(), {1, 1}, camera);
    if (list.Shows(place.Bounds()))
        list.Sprite(*Materials.front()->MainTexture, place, Tint);
}

} // namespace quorvan
