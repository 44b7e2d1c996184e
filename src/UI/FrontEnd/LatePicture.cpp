#include "FrontEnd/LatePicture.h"

#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/Layout.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

#include <utility>

namespace quorvan {

void LatePicture::Describe(Fields &fields) {
    fields("Picture", picture);
    fields("Broad", broadPicture);
    fields("BroadFrom", broadFrom);
}

void LatePicture::OnEnable() {
    shown = nullptr;
}

void LatePicture::OnFrame() {
    if (!shown)
        Layout::UpdateAll(*Scene()); // what has just appeared has no place yet
    const Rect &place = Object()->Get<LayoutRect>()->Area();
    const bool broad = !broadPicture.empty() && place.width > place.height * broadFrom;
    const std::string *fitting = broad ? &broadPicture : &picture;
    if (std::exchange(shown, fitting) != fitting)
        Object()->Get<Image>()->Picture = &Picture::Find(*fitting);
}

} // namespace quorvan
