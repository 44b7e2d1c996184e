#include "FrontEnd/UprightPlace.h"

#include "interface/Label.h"
#include "interface/Layout.h"
#include "interface/Stack.h"
#include "platform/Window.h"
#include "scene/Fields.h"

namespace quorvan {

void UprightPlace::Describe(Fields &fields) {
    fields("Anchors", upright.Anchors);
    fields("Offsets", upright.Offsets);
    fields("Size", upright.Size);
    fields("Towards", upright.Towards);
    fields("Columns", upright.Columns);
    fields("FontSize", upright.FontSize);
}

void UprightPlace::OnCreate() {
    if (const LayoutRect *rect = Object()->Get<LayoutRect>())
        wide = {{rect->AnchorMin().x, rect->AnchorMin().y, rect->AnchorMax().x, rect->AnchorMax().y},
                {rect->OffsetMin().x, rect->OffsetMin().y, rect->OffsetMax().x, rect->OffsetMax().y},
                {rect->Size().x, rect->Size().y}};
    if (const Stack *stack = Object()->Get<Stack>()) {
        wide.Towards = static_cast<int>(stack->Towards);
        wide.Columns = stack->Columns;
    }
    if (const Label *label = Object()->Get<Label>())
        wide.FontSize = label->FontSize;
}

void UprightPlace::Update() {
    if (isUpright == Window::IsUpright())
        return;
    isUpright = Window::IsUpright();
    Apply(isUpright ? upright : wide);
}

void UprightPlace::Apply(const Place &place) const {
    LayoutRect *rect = Object()->Get<LayoutRect>();
    if (rect && place.Anchors.size() == 4) {
        rect->SetAnchorMin({place.Anchors[0], place.Anchors[1]});
        rect->SetAnchorMax({place.Anchors[2], place.Anchors[3]});
    }
    if (rect && place.Offsets.size() == 4) {
        rect->SetOffsetMin({place.Offsets[0], place.Offsets[1]});
        rect->SetOffsetMax({place.Offsets[2], place.Offsets[3]});
    }
    if (rect && place.Size.size() == 2)
        rect->SetSize({place.Size[0], place.Size[1]});
    if (Stack *stack = Object()->Get<Stack>()) {
        if (place.Towards >= 0)
            stack->Towards = static_cast<Stack::Direction>(place.Towards);
        if (place.Columns >= 0)
            stack->Columns = place.Columns;
    }
    if (Label *label = Object()->Get<Label>(); label && place.FontSize > 0)
        label->FontSize = place.FontSize;
    Layout::Changed();
}

} // namespace quorvan
