#include "drawing/Sprite.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/SpriteMask.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

namespace quorvan {

void Sprite::Describe(Fields &fields) {
    Graphic::Describe(fields);
    fields("Picture", Picture);
    fields("Tint", Tint);
    fields("PixelsPerUnit", PixelsPerUnit);
    fields("Masked", Masked); // 0 not, 1 inside the masks, 2 outside them
    fields("LargestWidth", LargestWidth);
}

Placement Sprite::PlaceOnScreen(const SceneObject &object, Vector2 worldSize, const Camera &camera) {
    const Vector3 scale = object.Scale();
    const float pixels = camera.PixelsPerUnit();
    return Placement::Around(camera.ToPixels(object.Position()),
                             {worldSize.x * scale.x * pixels, worldSize.y * scale.y * pixels},
                             object.Rotation());
}

void Sprite::DrawInWorld(DrawList &list, const Camera &camera) const {
    if (!Picture || Tint.a <= 0)
        return;
    Vector2 size = Picture->Size() / PixelsPerUnit;
    if (const float largest = 2 * camera.Size * LargestWidth; largest > 0 && size.x > largest)
        size = size * (largest / size.x);
    const Placement place = PlaceOnScreen(*Object(), size, camera);
    if (!list.Shows(place.Bounds()))
        return;
    if (Masked == Masking::None) {
        list.Sprite(*Picture, place, Tint, IsTile);
        if (const quorvan::Picture *face = Picture->Face())
            list.Sprite(*face, place, {1, 1, 1, Tint.a});
        return;
    }
    std::vector<DrawList::Mask> masks;
    if (const SceneObject *parent = Object()->Parent())
        for (const SpriteMask *mask : parent->GetInTree<SpriteMask>())
            if (mask->Picture && mask->Object()->IsShown())
                masks.push_back(
                    {mask->Picture,
                     PlaceOnScreen(*mask->Object(), mask->Picture->Size() / mask->PixelsPerUnit, camera),
                     mask->AlphaCutoff});
    list.MaskedSprite(*Picture, place, Tint, masks, Masked == Masking::InsideMasks);
}

} // namespace quorvan
