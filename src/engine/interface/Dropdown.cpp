#include "interface/Dropdown.h"

#include "interface/Button.h"
#include "interface/Canvas.h"
#include "interface/Image.h"
#include "interface/Label.h"
#include "interface/Layout.h"
#include "interface/ScrollView.h"
#include "platform/Log.h"
#include "scene/Fields.h"
#include "scene/Scene.h"

#include <algorithm>

namespace quorvan {

namespace {

void ShowOption(SceneObject &object, const Dropdown::Option &option) {
    for (Label *label : object.GetInTree<Label>()) {
        label->SetText(option.Text);
        break;
    }
    SceneObject *picture = object.Child("Picture");
    if (!picture)
        return;
    picture->SetActive(option.Picture);
    if (Image *image = picture->Get<Image>()) {
        image->Picture = option.Picture;
        image->Tint = option.Tint;
    }
}

} // namespace

void Dropdown::Describe(Fields &fields) {
    Control::Describe(fields);
    fields("Caption", caption);
    fields("List", listTemplate);
    fields("Value", value);
    const std::size_t known = texts.size();
    fields("Options", texts);
    if (texts.size() != known) // so that they can be chosen before the control is first shown
        AddOptions(texts);
    fields("Changed", Changed);
    fields.Operation("SetValue", &Dropdown::SetValue, this);
}

void Dropdown::OnCreate() {
    ShowChoice();
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    Close();
}

// The list hangs on the place where the control was; when the screen is turned, it closes.
void Dropdown::OnFrame() {
    if (list && Object()->Get<LayoutRect>()->Area() != openedAt)
        Close();
}

std::string Dropdown::ChosenText() const {
    return options.empty() ? "" : options[static_cast<std::size_t>(value)].Text;
}

void Dropdown::ShowChoice() {
    if (caption)
        caption->SetText(ChosenText());
}

void Dropdown::SetValueSilently(int position) {
    if (options.empty())
        return;
    value = std::clamp(position, 0, static_cast<int>(options.size()) - 1);
    ShowChoice();
}

void Dropdown::SetValue(int position) {
    const int before = value;
    SetValueSilently(position);
    if (value != before)
        Changed.Raise(value);
}

void Dropdown::SetOptions(std::vector<Option> newOptions) {
    Close();
    options = std::move(newOptions);
    value = 0;
    ShowChoice();
}

void Dropdown::ClearOptions() {
    SetOptions({});
}

void Dropdown::RemoveOptions() {
    const int kept = value;
    SetOptions({});
    value = kept;
}

void Dropdown::AddOptions(const std::vector<std::string> &newTexts) {
    for (const std::string &text : newTexts)
        options.push_back({text});
    SetValueSilently(value);
}

bool Dropdown::OnPointerClick(const PointerEvent &) {
    if (interactive)
        IsOpen() ? Close() : Open();
    return true;
}

// The list lies over everything else on the canvas, below the control or above it, wherever there is more
// room. Its first child is a sheet behind it that closes the list when pressed.
void Dropdown::Open() {
    Canvas *canvas = Object()->GetInParents<Canvas>();
    const LayoutRect *own = Object()->Get<LayoutRect>();
    if (!listTemplate || !canvas || !own || options.empty())
        return;
    openedAt = own->Area();
    list = listTemplate->Copy(canvas->Object());
    list->SetActive(true);
    if (Button *behind = list->Get<Button>())
        behind->Clicked.Listen([this](const Argument &) { Close(); });
    SceneObject *panel = list->Child("Panel");
    ScrollView *scroll = panel ? panel->GetInTree<ScrollView>().front() : nullptr;
    SceneObject *content = scroll ? scroll->Content() : nullptr;
    SceneObject *form = content ? content->Child("Option") : nullptr;
    if (!form)
        return Log::Error("The drop-down ", Object()->Name, " has a list without the object \"Option\"");
    const SceneObject *chosenEntry = nullptr;
    for (std::size_t i = 0; i < options.size(); ++i) {
        SceneObject *entry = form->Copy(content);
        entry->SetActive(true);
        ShowOption(*entry, options[i]);
        const bool isChosen = static_cast<int>(i) == value;
        if (isChosen)
            chosenEntry = entry;
        if (SceneObject *mark = entry->Child("Chosen"))
            mark->SetActive(isChosen);
        if (Button *button = entry->Get<Button>())
            button->Clicked.Listen([this, i](const Argument &) { Choose(static_cast<int>(i)); });
    }
    const Rect sheet = canvas->FreeArea(), &from = own->Area();
    const float below = from.y - sheet.y, above = sheet.y + sheet.height - from.y - from.height;
    const LayoutRect &view = *scroll->Object()->Get<LayoutRect>();
    const Vector2 frame = view.OffsetMin() - view.OffsetMax(); // around the options
    const float wanted = Layout::Measure(*content, from.width - frame.x).y + frame.y;
    const float height = std::min(wanted, std::max(below, above));
    const float bottom = below >= height || below >= above ? from.y - height : from.y + from.height;
    LayoutRect *place = panel->Get<LayoutRect>();
    place->SetAnchorMin({0, 0});
    place->SetAnchorMax({0, 0});
    place->SetOffsetMin({from.x, bottom});
    place->SetOffsetMax({from.x + from.width, bottom + height});
    Layout::UpdateAll(*Scene());
    scroll->Reveal(chosenEntry->Get<LayoutRect>()->AreaOnScreen());
}

void Dropdown::Close() {
    if (list)
        list->Destroy();
    list = nullptr;
}

void Dropdown::Choose(int position) {
    Close();
    SetValue(position);
}

} // namespace quorvan
