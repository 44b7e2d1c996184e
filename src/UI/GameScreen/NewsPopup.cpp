#include "GameScreen/NewsPopup.h"

#include "interface/SceneParts.h"
#include "scene/Fields.h"

namespace quorvan {

void NewsPopup::Describe(Fields &fields) {
    fields("Text", Text);
    fields.Operation("Hide", &NewsPopup::Hide, this);
}

void NewsPopup::SetText(std::string s) {
    WritePage(Text, std::move(s));
}

void NewsPopup::Hide() {
    Object()->SetActive(false);
    WasClosed = true;
}

} // namespace quorvan
