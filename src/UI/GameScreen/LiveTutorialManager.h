#pragma once

#include "scene/Component.h"

#include <vector>

namespace quorvan {

class UIManager;

// Leads a new player through his first turn. It sits on the overlay whose children are its boxes, one a step,
// and goes on when the player has done what the step asks for.
class LiveTutorialManager : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnStart() override { ShowTutorialBox(0); }
    void OnFrame() override;

    void ShowTutorialBox(int index);
    void HideTutorialBoxes();
    void ShowNextTutorialBox();

    int TutorialIndex = 0;

private:
    bool IsStepDone() const;
    bool IsParadropOrdered() const;

    UIManager *ui = nullptr;
    std::vector<SceneObject *> TutorialBox;
    bool waits = false;         // out of sight, while a turn is reviewed
    float ProgressionTimer = 1; // seconds that a box is seen at the least
};

} // namespace quorvan
