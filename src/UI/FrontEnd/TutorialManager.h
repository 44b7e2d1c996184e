#pragma once

#include "scene/Component.h"

#include <string>
#include <vector>

namespace quorvan {

class Image;
class Label;
class MenuManager;

// Shows new players the game in pictures. Each press brings the next one, a double press too; after the last
// comes the menu.
class TutorialManager : public Component {
public:
    void Describe(Fields &fields) override;
    void OnFrame() override;

    void StartTutorial();

    int CurrentScreen = 0;

private:
    void ShowPicture();

    // Pictures by name, each with its text. Those for windows that are higher than wide end in "-upright".
    std::vector<std::string> TutorialImage;
    std::vector<std::string> Notes;
    Image *CurrentImage = nullptr;
    Label *CurrentNote = nullptr;
    MenuManager *mm = nullptr;
    bool shownUpright = false;
    double pressedAt = 0; // by Window::Time
};

} // namespace quorvan
