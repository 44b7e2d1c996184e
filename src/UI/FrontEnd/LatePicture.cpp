#include "FrontEnd/LatePicture.h"

#include "FrontEnd/UprightPlace.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

namespace quorvan {

void LatePicture::Describe(Fields &fields) {
    fields("Picture", picture);
    fields("Upright", uprightPicture);
}

void LatePicture::OnEnable() {
    shownUpright = UprightPlace::IsUpright();
    if (Image *image = Object()->Get<Image>())
        image->Picture = &Picture::Find(shownUpright && !uprightPicture.empty() ? uprightPicture : picture);
}

void LatePicture::OnFrame() {
    if (shownUpright != UprightPlace::IsUpright())
        OnEnable();
}

} // namespace quorvan
