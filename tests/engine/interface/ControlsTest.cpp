#include "TestPlayer.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/ScrollView.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "platform/Clipboard.h"
#include "platform/Input.h"
#include "platform/Log.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

class ControlsTest : public testing::Test {
protected:
    void SetUp() override {
        Log::Clear();
        player.Open("../../tests/engine/interface/every-control");
        EXPECT_TRUE(Log::Lines().empty()) << Log::Lines().front();
        SceneObject *content = player.Find("List/View")->Child("Content");
        for (int i = 1; i <= 30; ++i) {
            SceneObject *entry = content->Child("Entry")->Copy(content);
            entry->Name = "Entry " + std::to_string(i);
            entry->Child("Caption")->Get<Label>()->SetText(entry->Name);
            entry->SetActive(true);
        }
        player.Frames();
    }

    TestPlayer player;
};

TEST_F(ControlsTest, AllCanBeLookedAt) {
    player.TakePicture("controls");
    player.Tap("Month");
    player.TakePicture("controls-open-list");
    player.Resize(540, 1100);
    player.TakePicture("controls-upright");
}

TEST_F(ControlsTest, AButtonActsOnlyWhenPressAndReleaseFallOnIt) {
    int pressed = 0;
    player.Find<Button>("Press")->Clicked.Listen([&](const Argument &) { ++pressed; });
    player.Tap("Press");
    EXPECT_EQ(pressed, 1);
    player.Drag(player.PlaceOf("Press"), player.PlaceOf("Unusable"));
    EXPECT_EQ(pressed, 1);
    player.Find<Button>("Unusable")->Clicked.Listen([&](const Argument &) { ++pressed; });
    player.Tap("Unusable");
    EXPECT_EQ(pressed, 1);
}

TEST_F(ControlsTest, AToggleTellsOfChangesOnly) {
    Toggle *toggle = player.Find<Toggle>("Plain");
    std::vector<bool> told;
    toggle->Changed.Listen([&](const Argument &value) { told.push_back(ArgumentAs<bool>(value)); });
    toggle->SetOn(false);
    player.Tap("Plain");
    toggle->SetOn(true);
    player.Tap("Plain");
    EXPECT_EQ(told, (std::vector{true, false}));
}

TEST_F(ControlsTest, ADropDownHoldsItsChoiceWithinItsOptions) {
    Dropdown *months = player.Find<Dropdown>("Month");
    int told = 0;
    months->Changed.Listen([&](const Argument &) { ++told; });
    EXPECT_EQ(player.Text("Month"), "April");
    player.Choose("Month", "June");
    EXPECT_EQ(months->Value(), 5);
    EXPECT_FALSE(months->IsOpen());
    months->SetValue(99);
    EXPECT_EQ(player.Text("Month"), "December");
    EXPECT_EQ(told, 2);
    months->RemoveOptions();
    EXPECT_EQ(months->Value(), 0);
    months->AddOptions({"One", "Two"});
    EXPECT_EQ(player.Text("Month"), "Two") << "the old choice, held within the new options";
    months->SetOptions({{"Three"}});
    EXPECT_EQ(months->Value(), 0);
    EXPECT_EQ(told, 2) << "new options raise nothing";
}

TEST_F(ControlsTest, TheListClosesByAPressBesideIt) {
    player.Tap("Month");
    EXPECT_TRUE(player.Find<Dropdown>("Month")->IsOpen());
    player.TapAt({1200, 30});
    EXPECT_FALSE(player.Find<Dropdown>("Month")->IsOpen());
    EXPECT_EQ(player.Find<Dropdown>("Month")->Value(), 3);
}

TEST_F(ControlsTest, ASliderTellsWhenItsRangeMovesIt) {
    Slider *slider = player.Find<Slider>("Amount");
    std::vector<float> told;
    slider->Changed.Listen([&](const Argument &value) { told.push_back(ArgumentAs<float>(value)); });
    slider->SetValue(7.4f);
    slider->SetRange(0, 5);
    slider->SetRange(0, 8);
    EXPECT_EQ(told, (std::vector{7.0f, 5.0f}));
    const Vector2 handle = player.PlaceOf("Amount/Way");
    player.Drag(handle, handle + Vector2{2000, 0});
    EXPECT_EQ(slider->Value(), 8);
}

TEST_F(ControlsTest, ATextFieldTakesTheKeysWhileItHasTheFocus) {
    TextField *field = player.Find<TextField>("Written");
    std::string ended;
    field->Ended.Listen([&](const Argument &value) { ended = ArgumentAs<std::string>(value); });
    player.Type("lost");
    player.Tap("Written");
    player.Type("Łódź Kurów é");
    player.Key("Backspace");
    EXPECT_EQ(field->Text(), "Łódź Kurów ");
    player.Type("and more than fits");
    EXPECT_EQ(field->Text(), "Łódź Kurów a");
    player.Tap("Press");
    EXPECT_EQ(ended, "Łódź Kurów a");
    EXPECT_FALSE(field->HasFocus());

    field->SetText("is ");
    player.Tap("Written");
    Clipboard::SetText("A1b2C\nand no more");
    Input::PressKey("V", true);
    player.Frames();
    EXPECT_EQ(field->Text(), "is A1b2C");
}

TEST_F(ControlsTest, AListScrollsByFingerAndWheel) {
    ScrollView *view = player.Find<ScrollView>("List/View");
    EXPECT_EQ(view->VerticalPosition(), 1);
    int pressed = 0;
    for (Button *button : player.Find("List")->GetInTree<Button>())
        button->Clicked.Listen([&](const Argument &) { ++pressed; });
    const Vector2 middle = player.PlaceOf("List/View");
    player.Drag(middle, middle + Vector2{0, 200});
    EXPECT_LT(view->VerticalPosition(), 0.95f);
    EXPECT_EQ(pressed, 0) << "a drag is no press";
    player.Wheel(middle, 100);
    EXPECT_EQ(view->VerticalPosition(), 1);
    view->SetVerticalPosition(0);
    player.Frames();
    const Rect last = player.Find<LayoutRect>("Entry 30")->Area(),
               seen = player.Find<LayoutRect>("List/View")->Area();
    EXPECT_NEAR(last.y, seen.y, 1);
}

TEST_F(ControlsTest, NothingIsLaidOutAgainThatDidNotChange) {
    const unsigned before = Layout::Version();
    player.Frames(3);
    EXPECT_EQ(Layout::Version(), before);
}

} // namespace
} // namespace quorvan
