#include "FrontEnd/LatePicture.h"

#include "drawing/Picture.h"
#include "interface/Image.h"
#include "platform/Window.h"
#include "scene/Fields.h"
#include "scene/SceneObject.h"

namespace quorvan {

void LatePicture::Describe(Fields &fields) {
    fields("Picture", picture);
    fields("Upright", uprightPicture);
}

void LatePicture::OnEnable() {
    shownUpright = Window::IsUpright();
    if (Image *image = Object()->Get<Image>())
        image->Picture = &Picture::Find(shownUpright && !uprightPicture.empty() ? uprightPicture : picture);
}

void LatePicture::OnFrame() {
    if (shownUpright != Window::IsUpright())
        OnEnable();
}

} // namespace quorvan
