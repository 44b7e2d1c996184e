#pragma once

#include "scene/Component.h"

#include <optional>
#include <vector>

namespace quorvan {

class UIManager;

// Leads a new player through his first turn, up to a landing that succeeds. It sits on the overlay whose
// children are its boxes, one a step, and goes on when the player has done what the step asks for. The orders
// that it asked for must stand until the turn ends: where one is missing, its step comes back.
class LiveTutorialManager : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    void ShowTutorialBox(int index);
    void HideTutorialBoxes();
    void ShowNextTutorialBox();

private:
    std::optional<int> StepOfMissingOrder() const;
    int StepOfFirstOrder() const;
    bool IsStepDone() const;

    UIManager *ui = nullptr;
    std::vector<SceneObject *> TutorialBox;
    int shownStep = 0;
    float ProgressionTimer = 1; // seconds until a tap anywhere counts again
};

} // namespace quorvan
