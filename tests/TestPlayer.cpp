#include "TestPlayer.h"

#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "interface/Canvas.h"
#include "interface/Deliberate.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/Pointer.h"
#include "platform/Files.h"
#include "platform/Input.h"
#include "platform/Window.h"
#include "scene/EngineComponents.h"
#include "scene/Scene.h"
#include "scene/Stage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>

namespace quorvan {

namespace {

SceneObject *Search(SceneObject &object, std::string_view parent, std::string_view name, bool shown) {
    if (object.Name == name && object.IsShown() == shown &&
        (parent.empty() || (object.Parent() && object.Parent()->Name == parent)))
        return &object;
    for (SceneObject *child : object.Children())
        if (SceneObject *found = Search(*child, parent, name, shown))
            return found;
    return nullptr;
}

// A graphics card refuses whole batches of shapes when one of them reaches beyond its texture; pictures
// painted in memory don't show that.
void ExpectThatCardsTakeAll(const Scene &scene) {
    DrawList list;
    for (const Camera *camera : scene.Cameras())
        if (camera->Enabled())
            camera->Draw(list);
    for (const Canvas *canvas : scene.Canvases())
        canvas->Draw(list);
    const auto isInside = [](const DrawList::Corner &corner) {
        const auto [x, y] = corner.Source;
        return x >= 0 && x <= 1 && y >= 0 && y <= 1;
    };
    for (const DrawList::Shape &shape : list.Shapes())
        if (!std::ranges::all_of(shape.Corners, isInside)) {
            const auto [x, y] = shape.Corners[0].Position;
            ADD_FAILURE() << "What is drawn at " << x << ", " << y << " reaches beyond its texture";
            return;
        }
}

SceneObject *Search(SceneObject &root, std::string_view path) {
    const auto slash = path.rfind('/');
    const std::string_view parent = slash == std::string_view::npos ? "" : path.substr(0, slash);
    const std::string_view name = slash == std::string_view::npos ? path : path.substr(slash + 1);
    SceneObject *shown = Search(root, parent, name, true);
    return shown ? shown : Search(root, parent, name, false);
}

} // namespace

TestPlayer::TestPlayer(int width, int height) {
    RegisterEngineComponents();
    Files::SetDataFolder(data.Path());
    Window::OpenInMemory(width, height);
}

TestPlayer::~TestPlayer() {
    Window::DotsPerInch = 0;
    Stage::Close();
    Window::Close();
}

void TestPlayer::Open(std::string_view scene) {
    Stage::Load(scene);
    Frames(3);
}

void TestPlayer::Frames(int count) {
    for (int i = 0; i < count; ++i) {
        Window::NextFrame();
        Stage::RunSteps(Window::FrameTime());
    }
}

void TestPlayer::Resize(int width, int height) {
    Window::Resize(width, height);
    Frames(20); // the screen's orientation is looked at a few times a second
}

void TestPlayer::TakePhone(int width, int height) {
    const Vector2 screen{static_cast<float>(width), static_cast<float>(height)};
    constexpr float Notch = 110, Bar = 60;
    Window::DotsPerInch = 400;
    Window::SetSafeArea(width > height ? Rect{Notch, 0, screen.x - 2 * Notch, screen.y}
                                       : Rect{0, Bar, screen.x, screen.y - Bar - Notch});
    Resize(width, height);
}

Scene &TestPlayer::Scene() const {
    return *Stage::Current();
}

SceneObject *TestPlayer::Find(std::string_view name) const {
    SceneObject *found = Search(*Scene().Root(), name);
    if (!found)
        ADD_FAILURE() << "There is no object \"" << name << "\"";
    return found;
}

bool TestPlayer::IsShown(std::string_view name) const {
    const SceneObject *found = Find(name);
    return found && found->IsShown();
}

std::string TestPlayer::Text(std::string_view name) const {
    const SceneObject *object = Find(name);
    const auto labels = object ? object->GetInTree<Label>() : std::vector<Label *>{};
    return labels.empty() ? "" : labels.front()->Text();
}

Vector2 TestPlayer::PlaceOf(std::string_view name) const {
    const SceneObject *object = Find(name);
    if (!object)
        return {};
    const Canvas *canvas = object->GetInParents<Canvas>();
    const LayoutRect *rect = object->Get<LayoutRect>();
    Layout::UpdateAll(Scene()); // tests may have changed something since the last frame
    if (canvas && rect)
        return rect->Area().Centre() * canvas->Scale();
    const Camera *camera = Scene().Find<Camera>();
    return camera ? camera->ToPixels(object->Position()) : Vector2{};
}

void TestPlayer::Tap(std::string_view name) {
    EXPECT_TRUE(IsShown(name)) << "\"" << name << "\" is hidden and can't be tapped";
    TapAt(LookFor(name));
}

// Quick, but nobody answers a question that he hasn't read.
Vector2 TestPlayer::LookFor(std::string_view name) {
    const SceneObject *object = Find(name);
    const Deliberate *costly = object ? object->GetInParents<Deliberate>() : nullptr;
    const auto isReady = [&] { return Pointer::MayTap(Scene(), PlaceOf(name), Input::Mouse); };
    for (int frame = 0; costly && !isReady() && frame < 16; ++frame) // or it stays covered
        Frames();
    return PlaceOf(name);
}

void TestPlayer::TapAt(const Vector2 &pixel) {
    Input::PressButton(pixel);
    Frames();
    Input::ReleaseButton(pixel);
    Frames();
}

void TestPlayer::Drag(const Vector2 &from, const Vector2 &to, int frames) {
    Input::PressButton(from);
    Frames();
    for (int i = 1; i <= frames; ++i) {
        Input::MovePointer(Mix(from, to, static_cast<float>(i) / static_cast<float>(frames)));
        Frames();
    }
    Input::ReleaseButton(to);
    Frames();
}

void TestPlayer::Hold(std::string_view name, float seconds) {
    const Vector2 place = LookFor(name);
    Input::PressButton(place);
    for (float held = 0; held < seconds; held += Window::FrameTime())
        Frames();
    Input::ReleaseButton(place);
    Frames();
}

void TestPlayer::Wheel(const Vector2 &at, float notches) {
    Input::MovePointer(at);
    Input::TurnWheel(notches);
    Frames();
}

void TestPlayer::Type(std::string_view text) {
    Input::TypeText(text);
    Frames();
}

void TestPlayer::Key(std::string_view name) {
    Input::PressKey(name);
    Frames();
}

void TestPlayer::Choose(std::string_view name, std::string_view option) {
    Dropdown *dropdown = Find<Dropdown>(name);
    ASSERT_TRUE(dropdown) << name;
    const auto &options = dropdown->Options();
    for (std::size_t i = 0; i < options.size(); ++i)
        if (options[i].Text == option) {
            Tap(name);
            EXPECT_TRUE(dropdown->IsOpen()) << name;
            dropdown->Choose(static_cast<int>(i));
            return Frames();
        }
    ADD_FAILURE() << "The drop-down " << name << " has no option \"" << option << "\"";
}

std::filesystem::path TestPlayer::PicturesFolder() {
    return QUORVAN_SCREENS;
}

void TestPlayer::TakePicture(const std::string &name) const {
    std::filesystem::create_directories(PicturesFolder());
    Stage::Draw();
    ExpectThatCardsTakeAll(Scene());
    EXPECT_TRUE(Stage::SavePicture(PicturesFolder() / (name + ".png")));
}

} // namespace quorvan
