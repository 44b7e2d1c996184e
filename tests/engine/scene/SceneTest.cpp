#include "scene/Scene.h"
#include "drawing/Camera.h"
#include "drawing/DrawList.h"
#include "drawing/Graphic.h"
#include "platform/Window.h"
#include "scene/Fields.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

std::vector<std::string> diary;

class Recorder : public Component {
public:
    void OnCreate() override { Note("create"); }
    void OnStart() override { Note("start"); }
    void OnFrame() override { Note("frame"); }
    void OnAfterFrame() override { Note("after"); }
    void OnDisable() override { Note("disable"); }

private:
    void Note(const std::string &step) { diary.push_back(Object()->Name + " " + step); }
};

class Early : public Recorder {};

class Spot : public Graphic {
public:
    void DrawInWorld(DrawList &list, const Camera &camera) const override {
        list.Solid(camera.ScreenArea(), Colour::White);
    }
};

class Pointing : public Component {
public:
    void Describe(Fields &fields) override {
        fields("Target", Target);
        fields("Other", Other);
        fields.Operation("Add", &Pointing::Add, this);
    }
    void Add(int number) { Sum += number; }

    Ref<SceneObject> Target;
    Ref<Pointing> Other;
    int Sum = 0;
};

class SceneTest : public testing::Test {
protected:
    void SetUp() override { diary.clear(); }
    std::vector<std::string> Diary() { return std::exchange(diary, {}); }

    Scene scene;
};

using Steps = std::vector<std::string>;

TEST_F(SceneTest, AllAreCreatedBeforeAnyStartsAndHiddenOnesWait) {
    scene.Add("a")->Add<Recorder>();
    SceneObject *hidden = scene.Add("hidden", false);
    hidden->Add<Recorder>();
    scene.Add("b")->Add<Recorder>();
    scene.Begin();
    EXPECT_EQ(Diary(), (Steps{"a create", "b create"}));
    scene.RunFrame(0.1f);
    EXPECT_EQ(Diary(), (Steps{"a start", "b start", "a frame", "b frame", "a after", "b after"}));
    hidden->SetActive(true);
    EXPECT_EQ(Diary(), Steps{"hidden create"}) << "created before the showing call returns";
    hidden->SetActive(false);
    scene.RunFrame(0.1f);
    EXPECT_EQ(Diary(), (Steps{"hidden disable", "a frame", "b frame", "a after", "b after"}));
}

TEST_F(SceneTest, ClassesWithALowerOrderRunFirst) {
    ComponentType::Register<Early>("Early", -1);
    scene.Add("late")->Add<Recorder>();
    scene.Add("early")->Add<Early>();
    scene.RunFrame(0.1f);
    Diary();
    scene.RunFrame(0.1f);
    EXPECT_EQ(Diary(), (Steps{"early frame", "late frame", "early after", "late after"}));
}

TEST_F(SceneTest, ReferencesToDestroyedObjectsReadAsEmpty) {
    SceneObject *parent = scene.Add("parent");
    SceneObject *child = parent->AddChild("child");
    const Ref<SceneObject> toChild = child;
    const Ref<Pointing> toPart = child->Add<Pointing>();
    scene.Begin();
    parent->Destroy();
    EXPECT_FALSE(toChild);
    EXPECT_FALSE(toPart);
    EXPECT_TRUE(scene.Root()->Children().empty()) << "it leaves the tree at once";
    scene.RunFrame(0.1f);
    EXPECT_FALSE(toChild);
}

TEST_F(SceneTest, CopiesPointAtTheirOwnParts) {
    SceneObject *outside = scene.Add("outside");
    SceneObject *form = scene.Add("form", false);
    SceneObject *part = form->AddChild("part");
    Pointing *pointing = form->Add<Pointing>();
    pointing->Target = part;
    pointing->Other = part->Add<Pointing>();
    pointing->Other->Target = outside;
    SceneObject *copy = form->Copy(scene.Root());
    EXPECT_EQ(copy->Get<Pointing>()->Target.Get(), copy->Child("part"));
    EXPECT_EQ(copy->Get<Pointing>()->Other.Get(), copy->Child("part")->Get<Pointing>());
    EXPECT_EQ(copy->Child("part")->Get<Pointing>()->Target.Get(), outside);
    EXPECT_FALSE(copy->IsActive());
}

TEST_F(SceneTest, RoutinesWaitAndEndWithTheirOwner) {
    Pointing *owner = scene.Add("owner")->Add<Pointing>();
    std::vector<int> reached;
    const auto routine = [](std::vector<int> &steps) -> Routine {
        steps.push_back(1);
        co_yield NextFrame{};
        steps.push_back(2);
        co_yield Seconds{0.25f};
        steps.push_back(3);
        co_yield Until{[] { return false; }};
        steps.push_back(4);
    };
    owner->StartRoutine(routine(reached));
    scene.RunFrame(0.1f);
    EXPECT_EQ(reached, std::vector{1}) << "what a tap shows is seen before the routine goes on";
    scene.RunFrame(0.1f);
    EXPECT_EQ(reached, (std::vector{1, 2}));
    scene.RunFrame(0.1f);
    scene.RunFrame(0.1f);
    EXPECT_EQ(reached.size(), 2u);
    scene.RunFrame(0.1f);
    EXPECT_EQ(reached.size(), 3u);
    owner->Object()->Destroy();
    scene.RunFrame(0.1f);
    EXPECT_EQ(reached.size(), 3u);
}

TEST_F(SceneTest, KnowsItsCamerasFromTheBackToTheFront) {
    using Cameras = std::vector<Camera *>;
    scene.Begin();
    SceneObject *hidden = scene.Add("hidden", false), *shown = scene.Add("shown");
    Camera *last = hidden->Add<Camera>(), *front = scene.Add("front")->Add<Camera>();
    front->Order = 1;
    EXPECT_EQ(scene.Cameras(), Cameras{front});
    Camera *back = shown->Add<Camera>();
    EXPECT_EQ(scene.Cameras(), (Cameras{back, front}));
    hidden->SetActive(true);
    EXPECT_EQ(scene.Cameras(), (Cameras{last, back, front}));
    front->Destroy();
    EXPECT_EQ(scene.Cameras(), (Cameras{last, back}));
    last->Object()->Destroy();
    EXPECT_EQ(scene.Cameras(), Cameras{back});
}

TEST_F(SceneTest, ACameraSeesAllOrWhatItIsMeantFor) {
    Window::OpenInMemory(100, 60);
    scene.Begin();
    SceneObject *stage = scene.Add("stage");
    scene.Add("beside")->Add<Spot>();
    stage->Add<Spot>();
    stage->AddChild("figure")->Add<Spot>();
    Camera *camera = scene.Add("camera")->Add<Camera>();
    const auto seen = [camera] {
        DrawList list;
        camera->Draw(list);
        return list.Shapes().size();
    };
    EXPECT_EQ(seen(), 3u);
    camera->Sees = stage;
    EXPECT_EQ(seen(), 2u);
    Window::Close();
}

TEST_F(SceneTest, ObjectsStandRelativeToTheirParents) {
    SceneObject *parent = scene.Add("parent");
    parent->SetLocalPosition({10, 0, 0});
    parent->SetLocalRotation(90);
    parent->SetLocalScale({2, 2, 1});
    SceneObject *child = parent->AddChild("child");
    child->SetLocalPosition({1, 0, 0});
    EXPECT_NEAR(child->Position().x, 10, 1e-5);
    EXPECT_NEAR(child->Position().y, 2, 1e-5);
    child->SetPosition({10, 4, 0});
    EXPECT_NEAR(child->LocalPosition().x, 2, 1e-5);
    parent->SetLocalRotation(0);
    EXPECT_NEAR(child->Position().x, 14, 1e-5);
}

TEST_F(SceneTest, ControlsCallOperationsByName) {
    Pointing *pointing = scene.Add("p")->Add<Pointing>();
    Event event;
    event.Actions.push_back({.Target = pointing, .Operation = "Add", .With = 5});
    event.Actions.push_back({.Target = pointing, .Operation = "Add"});
    event.Raise(2);
    EXPECT_EQ(pointing->Sum, 7) << "a fixed value goes before the event's own";
    pointing->Object()->Destroy();
    event.Raise(2);
}

} // namespace
} // namespace quorvan
