#pragma once

#include "TemporaryFolder.h"
#include "interface/Button.h"
#include "interface/Dropdown.h"
#include "interface/Label.h"
#include "platform/Vector.h"
#include "scene/SceneObject.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace quorvan {

class Scene;
class SceneObject;

// Plays the real program without a window: finds controls by their names, taps, drags and types through the
// same input as a player, as quickly as the screen allows, and takes pictures of the screen.
class TestPlayer {
public:
    explicit TestPlayer(int width = 1280, int height = 720);
    ~TestPlayer();

    void Open(std::string_view scene); // loads it and runs its first frames
    void Frames(int count = 1);
    void Resize(int width, int height);
    void TakePhone(int width, int height); // with a notch, and a bar of the system below when upright

    quorvan::Scene &Scene() const;
    // The first shown object of that name ("Panel/Button" names its parent too), hidden ones if none is
    // shown. A missing one fails the test.
    SceneObject *Find(std::string_view name) const;
    template <class T>
    T *Find(std::string_view name) const {
        SceneObject *object = Find(name);
        return object ? object->Get<T>() : nullptr;
    }
    bool IsShown(std::string_view name) const;
    std::string Text(std::string_view name) const; // of the label on the object, or the first one in it

    void Tap(std::string_view name);
    void TapAt(const Vector2 &pixel);
    void Drag(const Vector2 &from, const Vector2 &to, int frames = 5);
    void Hold(std::string_view name, float seconds);
    void Wheel(const Vector2 &at, float notches);
    void Type(std::string_view text);
    void Key(std::string_view name);
    void Choose(std::string_view dropdown, std::string_view option); // opens the list and taps the option
    Vector2 PlaceOf(std::string_view name) const;                    // the middle of the object, in pixels

    // Writes build/screens/<name>.png.
    void TakePicture(const std::string &name) const;
    static std::filesystem::path PicturesFolder();

private:
    Vector2 LookFor(std::string_view name);

    TemporaryFolder data{"player"};
};

} // namespace quorvan
