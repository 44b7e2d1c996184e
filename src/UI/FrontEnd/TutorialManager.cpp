#include "FrontEnd/TutorialManager.h"

#include "FrontEnd/MenuManager.h"
#include "drawing/Picture.h"
#include "interface/Image.h"
#include "interface/Pointer.h"
#include "interface/SceneParts.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/Fields.h"

namespace quorvan {

void TutorialManager::Describe(Fields &fields) {
    fields("TutorialImage", TutorialImage);
    fields("Notes", Notes);
    fields("CurrentImage", CurrentImage);
    fields("CurrentNote", CurrentNote);
    fields("mm", mm);
    fields.Operation("StartTutorial", &TutorialManager::StartTutorial, this);
}

void TutorialManager::StartTutorial() {
    CurrentScreen = 0;
    pressedAt = Window::Time();
    Show(Object());
    ShowPicture();
}

void TutorialManager::OnFrame() {
    const bool leaves = Input::KeyDown("Escape");
    if (leaves || (Input::ButtonDown() && Window::Time() - pressedAt >= Pointer::DoublePress)) {
        pressedAt = Window::Time();
        if (leaves || ++CurrentScreen >= static_cast<int>(TutorialImage.size())) {
            CurrentScreen = 0;
            Hide(Object());
            return mm->ShowMenu();
        }
        ShowPicture();
    } else if (shownUpright != Window::IsUpright()) {
        ShowPicture();
    }
}

void TutorialManager::ShowPicture() {
    const auto screen = static_cast<std::size_t>(CurrentScreen);
    if (screen >= TutorialImage.size())
        return;
    shownUpright = Window::IsUpright();
    CurrentImage->Picture = &Picture::Find(TutorialImage[screen] + (shownUpright ? "-upright" : ""));
    Write(CurrentNote, screen < Notes.size() ? Notes[screen] : "");
}

} // namespace quorvan
