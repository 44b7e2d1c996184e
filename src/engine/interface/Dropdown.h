#pragma once

#include "interface/Control.h"
#include "scene/Event.h"

#include <string>
#include <vector>

namespace quorvan {

class Label;
class Picture;

// Shows one of several options and opens a list to choose another.
class Dropdown : public Control {
public:
    struct Option {
        std::string Text;
        const quorvan::Picture *Picture = nullptr;
        Colour Tint = Colour::White;
    };

    void Describe(Fields &fields) override;
    void OnCreate() override;
    void OnDisable() override;
    void OnFrame() override;
    bool OnPointerClick(const PointerEvent &event) override;

    // The position of the chosen option; 0 when there are none.
    int Value() const { return options.empty() ? 0 : value; }
    // Positions outside the list give its first or last option; with no options nothing happens.
    void SetValue(int position); // raises Changed if that changes it
    void SetValueSilently(int position);
    std::string ChosenText() const; // "" when there are no options

    const std::vector<Option> &Options() const { return options; }
    void SetOptions(std::vector<Option> newOptions); // chooses the first and raises nothing
    void ClearOptions();                             // the choice goes back to 0
    void RemoveOptions(); // the choice is kept, and held within the options that are added next
    void AddOptions(const std::vector<std::string> &texts);

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(list); }
    void Choose(int position); // as the player does in the list

    Event Changed; // with the new position

private:
    void ShowChoice();

    Ref<Label> caption;
    Ref<SceneObject>
        listTemplate;      // a hidden panel with a ScrollView and, in its content, the object "Option"
    Ref<SceneObject> list; // while it is open
    Rect openedAt;
    std::vector<Option> options;
    std::vector<std::string> texts; // as the scene file gives them
    int value = 0;
};

} // namespace quorvan
