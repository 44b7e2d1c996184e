#include "TestPlayer.h"
#include "drawing/Font.h"
#include "interface/Deliberate.h"
#include "interface/Layout.h"
#include "interface/LayoutRect.h"
#include "interface/RichText.h"
#include "interface/ScrollView.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "platform/Clipboard.h"
#include "platform/Input.h"
#include "platform/Log.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

#include <memory>
#include <random>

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

    void Slide(int finger, const Vector2 &from, const Vector2 &to, int restingFrames = 0) {
        Input::TouchDown(finger, from);
        for (int i = 1; i <= 5; ++i) {
            player.Frames();
            Input::TouchMove(finger, Mix(from, to, static_cast<float>(i) / 5));
        }
        player.Frames(1 + restingFrames);
        Input::TouchUp(finger, to);
        player.Frames(2);
    }
    // Counts the presses of a button, or of all in an object.
    std::shared_ptr<int> PressesOf(std::string_view name) {
        const auto presses = std::make_shared<int>(0);
        for (Button *button : player.Find(name)->GetInTree<Button>())
            button->Clicked.Listen([presses](const Argument &) { ++*presses; });
        return presses;
    }

    TestPlayer player;
};

TEST_F(ControlsTest, AllCanBeLookedAt) {
    player.Find<TextField>("Written")->SetText("Kiel");
    player.Tap("Written");
    player.TakePicture("controls");
    player.Tap("Month");
    player.TakePicture("controls-open-list");
    player.Resize(540, 1100);
    player.TakePicture("controls-upright");
}

// Texts of other players may hold anything; only the game's own have tags.
TEST_F(ControlsTest, TagsAreReadWhereTheSceneSaysSo) {
    Label *label = player.Find<Label>("Rich");
    const auto widthOf = [label](bool tags, const std::string &text) {
        label->Tags = tags;
        label->SetText("");
        label->SetText(text);
        return label->NaturalSize(1e9f).x;
    };
    const float word = widthOf(false, "word");
    EXPECT_EQ(widthOf(true, "<u>word</u>"), word);
    EXPECT_GT(widthOf(false, "<u>word</u>"), 2 * word);
    EXPECT_GT(widthOf(true, "<indent=4em>word"), 2 * word);
    label->SetText(std::string(1000, 'x'));
    EXPECT_LT(label->NaturalSize(400).x, 401) << "no word is that long";
    // Beginnings of tags that never end. Looking for the end of each takes hours.
    for (const std::string beginning : {"<e ", "<indent=e ", "eeeee"}) {
        std::string text;
        while (text.size() < 2'000'000)
            text += beginning;
        EXPECT_GT(widthOf(true, text), 1000 * word);
    }
}

TEST_F(ControlsTest, ALineThatBreaksBehindATabGoesOnThere) {
    const Font &font = Font::Find("Text");
    const auto columns = [&font](std::string_view text, float width) {
        std::vector<float> starts;
        const RichText broken(text, true, font, 10, width);
        for (const RichText::Line &line : broken.Lines())
            starts.push_back(line.Pieces.back().Left);
        return starts;
    };
    const float word = font.Width("Bombardero", 10);
    EXPECT_EQ(columns("8x\tBombardero Bombardero\nand Bombardero Bombardero", 40 + 1.5f * word),
              (std::vector<float>{40, 40, 0, 0}));
    EXPECT_EQ(columns("8x\tBombardero", 40 + 0.5f * word), (std::vector<float>{0, 0})) << "no room there";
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

TEST_F(ControlsTest, AnOpenListShowsTheWholeChosenOption) {
    Dropdown *months = player.Find<Dropdown>("Month");
    std::vector<std::string> options(40, "short");
    options[20] = options[39] = std::string(100, 'x') + " is too long for one line";
    months->ClearOptions();
    months->AddOptions(options);
    for (int value = 0; value < 40; ++value) {
        months->SetValue(value);
        months->Open();
        player.Frames();
        const Rect seen = player.Find<LayoutRect>("Panel/View")->Area();
        const Rect chosen = player.Find("Options")
                                ->Children()[static_cast<std::size_t>(value) + 1]
                                ->Get<LayoutRect>()
                                ->Area();
        EXPECT_GE(chosen.y, seen.y - 0.1f) << value;
        EXPECT_LE(chosen.Top(), seen.Top() + 0.1f) << value;
        const float first = player.Find("Options")->Get<LayoutRect>()->Area().Top();
        const bool fits = first - chosen.y < seen.height;
        EXPECT_TRUE(!fits || first <= seen.Top() + 0.1f) << value << ": what comes before it is hidden";
        months->Close();
    }
}

TEST_F(ControlsTest, AShortListShowsAllItsOptions) {
    Dropdown *months = player.Find<Dropdown>("Month");
    months->SetOptions({{"Attack"}, {"Defend"}});
    months->Open();
    player.Frames();
    EXPECT_GE(player.Find<LayoutRect>("Panel/View")->Area().height,
              player.Find<LayoutRect>("Options")->Area().height);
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

TEST_F(ControlsTest, WhatIsChosenInATextIsReplacedCopiedAndTakenBack) {
    TextField *field = player.Find<TextField>("Written");
    const Label *label = player.Find<Label>("Written/Written");
    field->LongestText = 20;
    field->SetText("Łódź and Kiel");
    const auto chosen = [&] {
        return field->Text().substr(label->Chosen.first, label->Chosen.second - label->Chosen.first);
    };
    const auto press = [&](std::string_view key, bool control = true, bool shift = false) {
        Input::PressKey(key, control, false, shift);
        player.Frames();
        return chosen();
    };
    const auto at = [&](std::size_t letter) { return label->CaretArea(letter).Centre(); };
    player.TapAt(at(1));
    EXPECT_EQ(chosen(), "");
    EXPECT_EQ(press("A"), "Łódź and Kiel");
    player.TakePicture("text-chosen");
    press("C");
    player.Type("8");
    EXPECT_EQ(field->Text(), "8") << "typed over all of it";
    press("V");
    EXPECT_EQ(field->Text(), "8Łódź and Kiel");
    press("Z");
    EXPECT_EQ(press("Z"), "Łódź and Kiel") << "taken back, step by step";

    EXPECT_EQ(press("Left", false), "");
    press("Right", false, true);
    EXPECT_EQ(press("Right", false, true), "Łó");
    press("X");
    EXPECT_EQ(field->Text(), "dź and Kiel");
    EXPECT_EQ(press("End", false, true), "dź and Kiel");
    press("Right", false);
    press("V");
    EXPECT_EQ(field->Text(), "dź and KielŁó");

    player.Drag(at(8), at(4)); // with the mouse, backwards
    EXPECT_EQ(chosen(), "and ");
    press("Backspace", false);
    EXPECT_EQ(field->Text(), "dź KielŁó");
    player.Frames(20);
    player.TapAt(at(5));
    player.TapAt(at(6));
    EXPECT_EQ(chosen(), "KielŁó") << "two taps choose a word";
    player.TapAt(at(6));
    EXPECT_EQ(chosen(), field->Text()) << "three all";
    Clipboard::SetText("a text that is too long");
    press("V");
    EXPECT_EQ(field->Text(), "a text that is too l") << "there is room for as much as was there";
    player.Tap("Press");
    EXPECT_EQ(chosen(), "");
}

TEST_F(ControlsTest, TheFirstTapIntoANumberChoosesIt) {
    TextField *field = player.Find<TextField>("Written");
    field->Number = true;
    field->SetText("3099");
    player.Tap("Written");
    player.Type("8,500 men");
    EXPECT_EQ(field->Text(), "8500");
    player.Frames(20);
    player.TapAt(player.Find<Label>("Written/Written")->CaretArea(1).Centre());
    player.Type("0");
    EXPECT_EQ(field->Text(), "80500") << "the next one puts the caret";

    player.Tap("Press");
    for (const auto &[mayBeEmpty, left] : {std::pair{false, "80500"}, {true, ""}}) {
        field->MayBeEmpty = mayBeEmpty;
        player.Tap("Written");
        player.Key("End");
        for (int digit = 0; digit < 5; ++digit)
            player.Key("Backspace");
        EXPECT_EQ(field->Text(), "");
        player.Tap("Press");
        EXPECT_EQ(field->Text(), left);
    }
}

TEST_F(ControlsTest, TheCaretGoesWhereThePlayerPutsIt) {
    player.Find("Written")->SetParent(player.Find("List/View")->Child("Content")); // in a list that scrolls
    player.Frames();
    player.Find<ScrollView>("List/View")->SetVerticalPosition(0);
    TextField *field = player.Find<TextField>("Written");
    Label *label = player.Find<Label>("Written/Written");
    field->LongestText = 0;
    const auto edit = [&](std::initializer_list<std::string_view> keys) {
        for (const std::string_view key : keys)
            key.size() == 1 ? Input::TypeText(key) : Input::PressKey(key); // all in one frame
        player.Frames();
        return field->Text();
    };
    field->SetText("Łódź");
    player.Frames();
    player.TapAt(label->CaretArea(4).Centre() + Vector2{1, 0}); // before the d
    EXPECT_EQ(edit({"x"}), "Łóxdź");
    EXPECT_EQ(edit({"Left", "Left", "Backspace", "a", "Right", "Delete", "b"}), "aóbdź");
    EXPECT_EQ(edit({"End", "c", "Delete", "Right", "Home", "Left", "d", "Backspace", "Backspace"}), "aóbdźc");

    field->ManyLines = true;
    EXPECT_EQ(edit({"End", "Return"}), "aóbdźc\n");
    EXPECT_LT(label->CaretArea(field->Text().size()).y, label->CaretArea(0).y) << "a new line";
    EXPECT_EQ(edit({"e", "f", "Up", "g", "Home", "h", "Down", "End", "i"}), "haógbdźc\nefi");
    const std::string words = "a text that is long enough to be broken into several lines, wherever they end";
    field->SetText(words);
    player.Frames();
    for (std::size_t letter = 0; letter <= words.size(); ++letter) {
        const Rect caret = label->CaretArea(letter);
        EXPECT_EQ(label->LetterAt(caret.Centre()), letter) << "by a click where the caret stood";
    }
}

TEST_F(ControlsTest, ALimitedFieldCutsALongTextAtOnce) {
    std::string text;
    while (text.size() < 2'000'000)
        text += "ź";
    TextField *field = player.Find<TextField>("Written");
    field->SetText(text); // letter by letter it would take hours
    EXPECT_EQ(field->Text(), text.substr(0, 24));
    field->SetText("1234567890");
    player.Tap("Written");
    Clipboard::SetText(text);
    Input::PressKey("Home");
    Input::PressKey("V", true);
    player.Frames();
    EXPECT_EQ(field->Text(), "źź1234567890") << "what stands there is not pushed out";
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

TEST_F(ControlsTest, ATapCountsWhereverItStaysOnItsControl) {
    player.Resize(2400, 1080);
    const auto presses = PressesOf("Press"), inList = PressesOf("Entry 3");
    const Vector2 button = player.PlaceOf("Press"), entry = player.PlaceOf("Entry 3");
    Slide(1, button, button + Vector2{100, 10});
    EXPECT_EQ(*presses, 1);
    Slide(1, entry, entry + Vector2{100, 10});
    EXPECT_EQ(*inList, 1);
    Slide(1, entry, entry + Vector2{0, 20});
    EXPECT_EQ(*inList, 2);
    Slide(1, entry, entry + Vector2{0, 80});
    EXPECT_EQ(*inList, 2) << "that scrolled";
}

TEST_F(ControlsTest, AFingerStopsAGlidingListAndPressesNothing) {
    ScrollView *view = player.Find<ScrollView>("List/View");
    const auto presses = PressesOf("List");
    const Vector2 middle = player.PlaceOf("List/View");
    const auto flick = [&] { Slide(1, middle, middle + Vector2{0, 150}); };
    flick();
    const float gliding = view->VerticalPosition();
    player.Frames();
    EXPECT_LT(view->VerticalPosition(), gliding);
    Input::TouchDown(1, middle);
    player.Frames();
    const float stopped = view->VerticalPosition();
    player.Frames(9);
    Input::TouchUp(1, middle);
    player.Frames(2);
    EXPECT_EQ(view->VerticalPosition(), stopped);
    EXPECT_EQ(*presses, 0);
    const Rect seen = view->Object()->Get<LayoutRect>()->AreaOnScreen();
    for (const SceneObject *entry : view->Content()->Children())
        if (const Vector2 at = entry->Get<LayoutRect>()->AreaOnScreen().Centre();
            *presses == 0 && seen.Contains(at))
            Slide(1, at, at);
    EXPECT_EQ(*presses, 1) << "it stands";

    Slide(1, middle, middle + Vector2{0, 150}, 9);
    const float rested = view->VerticalPosition();
    player.Frames(3);
    EXPECT_EQ(view->VerticalPosition(), rested) << "a finger that rests before it leaves pushes nothing";

    view->SetVerticalPosition(0.05f);
    flick();
    player.Frames(3);
    EXPECT_EQ(view->VerticalPosition(), 0);
    Slide(1, middle, middle);
    EXPECT_EQ(*presses, 2) << "a list at its end stands";
}

TEST_F(ControlsTest, ASliderLeavesScrollingToItsList) {
    SceneObject *content = player.Find("List/View")->Child("Content");
    SceneObject *object = player.Find("Amount")->Copy(content);
    object->Name = "Listed";
    for (int i = 1; i <= 10; ++i)
        player.Find("Entry " + std::to_string(i))->SetParent(content); // below the slider
    const Slider *slider = object->Get<Slider>();
    ScrollView *view = player.Find<ScrollView>("List/View");
    player.Frames();
    view->SetVerticalPosition(0.2f);
    player.Frames();
    const float before = view->VerticalPosition();
    const Vector2 place = player.PlaceOf("Listed");
    Slide(1, place + Vector2{100, 0}, place + Vector2{120, -150}, 9);
    EXPECT_EQ(slider->Value(), 4);
    const float scrolled = view->VerticalPosition();
    EXPECT_GT(scrolled, before);
    const Vector2 now = player.PlaceOf("Listed");
    Slide(1, now, now + Vector2{1000, 100});
    EXPECT_EQ(slider->Value(), 10);
    EXPECT_EQ(view->VerticalPosition(), scrolled);
}

TEST_F(ControlsTest, ThumbsPressForThemselves) {
    const auto presses = PressesOf("Press"), inList = PressesOf("Entry 3");
    const Vector2 button = player.PlaceOf("Press"), entry = player.PlaceOf("Entry 3");
    Input::TouchDown(1, button);
    Input::TouchDown(2, entry);
    Input::TouchUp(1, button);
    Input::TouchUp(2, entry);
    player.Frames(3);
    EXPECT_EQ(*presses, 1);
    EXPECT_EQ(*inList, 1);

    Input::TouchDown(1, player.PlaceOf("Title")); // and rests there
    Slide(2, button, button);
    EXPECT_EQ(*presses, 2);
    Input::TouchDown(2, button);
    Slide(3, button, button);
    Input::TouchUp(2, button);
    player.Frames(2);
    EXPECT_EQ(*presses, 3) << "two fingertips on one button";

    Input::TouchDown(2, button);
    player.Frames();
    Input::LetGo();
    player.Frames(2);
    EXPECT_FALSE(player.Find<Button>("Press")->IsPressed());
    EXPECT_EQ(*presses, 3) << "the player has left";
    player.Tap("Press");
    EXPECT_EQ(*presses, 4);
}

// The window covers everything, and a press anywhere closes it.
class DoublePressTest : public ControlsTest {
protected:
    void SetUp() override {
        ControlsTest::SetUp();
        player.Resize(1920, 1080);
        window = player.Find("Window");
        window->SetParent(window->Parent()); // to the front
        window->Get<LayoutRect>()->SetAnchorMax({1, 1});
    }

    void CloseWindow(const Vector2 &at) {
        player.Frames(20);
        window->SetActive(true);
        player.Frames();
        player.TapAt(at);
        EXPECT_FALSE(window->IsActive());
    }

    SceneObject *window = nullptr;
};

TEST_F(DoublePressTest, HitsNothingThatTheWindowHadCovered) {
    const auto presses = PressesOf("Press");
    const Vector2 button = player.PlaceOf("Press");
    const Slider *slider = player.Find<Slider>("Amount");
    const ScrollView *list = player.Find<ScrollView>("List/View");
    const Vector2 amount = player.PlaceOf("Amount"), bar = player.PlaceOf("List/Bar");
    for (const Vector2 &roll : {Vector2{}, {11, 0}, {-20, 10}}) {
        CloseWindow(button);
        player.TapAt(button + roll);
        EXPECT_EQ(*presses, 0) << roll.x;
        CloseWindow(amount + Vector2{100, 0});
        player.TapAt(amount + Vector2{100, 0} + roll);
        EXPECT_EQ(slider->Value(), 4);
        CloseWindow(bar);
        player.TapAt(bar + roll);
        EXPECT_EQ(list->VerticalPosition(), 1);
    }
    CloseWindow(button);
    player.Frames(15);
    player.TapAt(button);
    EXPECT_EQ(*presses, 1) << "after half a second it is no double press";

    player.Tap("Month"); // an open list is a window too
    player.TapAt(button);
    EXPECT_FALSE(player.Find<Dropdown>("Month")->IsOpen());
    player.TapAt(button);
    EXPECT_EQ(*presses, 1);
}

TEST_F(DoublePressTest, WhatIsMeantCountsAtOnce) {
    const auto presses = PressesOf("Press");
    const Vector2 amount = player.PlaceOf("Amount"), bar = player.PlaceOf("List/Bar");
    CloseWindow(amount);
    player.Tap("Press");
    player.Tap("Press");
    EXPECT_EQ(*presses, 2) << "elsewhere, and the same button twice";
    CloseWindow(amount);
    player.Drag(amount, amount + Vector2{1000, 0});
    EXPECT_EQ(player.Find<Slider>("Amount")->Value(), 10);
    CloseWindow(bar);
    player.Drag(bar, bar - Vector2{0, 1000});
    EXPECT_EQ(player.Find<ScrollView>("List/View")->VerticalPosition(), 0);
}

TEST_F(DoublePressTest, WhatCostsSomethingWaitsUntilItIsSeen) {
    const auto presses = PressesOf("Press");
    player.Find("Press")->Add<Deliberate>();
    const Vector2 button = player.PlaceOf("Press");
    CloseWindow(player.PlaceOf("Amount"));
    player.TapAt(button);
    EXPECT_EQ(*presses, 0);
    player.Frames(15);
    player.TapAt(button);
    player.TapAt(button);
    EXPECT_EQ(*presses, 1) << "it may ask for something else by now";
    player.Frames(8);
    player.TapAt(button);
    EXPECT_EQ(*presses, 2) << "whoever is in a hurry need not wait long";
}

TEST_F(ControlsTest, EscapeLeavesWhatIsInFront) {
    const auto closed = PressesOf("Close");
    player.Find<Button>("Close")->OnEscape = true;
    SceneObject *window = player.Find("Window");
    window->SetActive(true);
    player.Frames();
    player.Find<Dropdown>("Month")->Open();
    player.Frames();
    player.Key("Escape");
    EXPECT_FALSE(player.Find<Dropdown>("Month")->IsOpen());
    EXPECT_EQ(*closed, 0);
    Input::PressKey("Escape", false, true); // still held
    player.Frames();
    EXPECT_EQ(*closed, 0);
    player.Key("Escape");
    EXPECT_EQ(*closed, 1);
    player.Key("Escape");
    EXPECT_EQ(*closed, 1) << "it is hidden now";

    const auto opened = PressesOf("Press"); // as the menu is, when there is nothing else to leave
    player.Find<Button>("Press")->OnEscape = true;
    player.Find("Press")->Add<Deliberate>();
    player.Frames(20);
    window->SetActive(true);
    player.Key("Escape");
    player.Key("Escape");
    EXPECT_EQ(*closed, 2);
    EXPECT_EQ(*opened, 0) << "a double press";
    player.Frames(20);
    player.Key("Escape");
    EXPECT_EQ(*opened, 1);

    player.Tap("Written");
    window->SetActive(true);
    player.Key("Escape");
    EXPECT_FALSE(player.Find<TextField>("Written")->HasFocus());
    EXPECT_EQ(*closed, 2) << "a text field is left first";
}

TEST_F(ControlsTest, ThePageOfALongTextFollowsTheCaret) {
    SceneObject *object = player.Find("Written");
    object->SetParent(player.Find("List/View")->Child("Content"));
    player.Frames(2);
    ScrollView *page = player.Find<ScrollView>("List/View");
    page->SetVerticalPosition(0);
    TextField *field = object->Get<TextField>();
    field->LongestText = 0;
    field->ManyLines = true;
    object->Get<LayoutRect>()->SetSize({0, 0});
    player.Tap("Written");
    const auto seesCaret = [&] {
        player.Frames(2);
        const Rect caret = player.Find<Label>("Written/Written")->CaretArea(field->Text().size());
        const Rect view = page->Object()->Get<LayoutRect>()->AreaOnScreen();
        return caret.y >= view.y - 1 && caret.Top() <= view.Top() + 1;
    };
    for (int line = 0; line < 60; ++line)
        player.Key("Return");
    EXPECT_TRUE(seesCaret());
    page->SetVerticalPosition(1);
    EXPECT_FALSE(seesCaret()) << "who only reads is left in peace";
    player.Type("x");
    EXPECT_TRUE(seesCaret());
}

// Several fingers, the mouse, a screen that turns, windows that come and go: whatever happened, the next
// plain tap counts, once.
TEST_F(ControlsTest, APlainTapCountsWhateverWasBefore) {
    const auto presses = PressesOf("Press"), inList = PressesOf("Entry 3");
    SceneObject *window = player.Find("Window");
    std::mt19937 random(1);
    const auto draw = [&random](int below) {
        return static_cast<int>(random() % static_cast<unsigned>(below));
    };
    const auto somewhere = [&] {
        const Vector2 places[] = {
            player.PlaceOf("Press"),
            player.PlaceOf("Entry 3"),
            player.PlaceOf("Month"),
            {static_cast<float>(draw(Window::Width())), static_cast<float>(draw(Window::Height()))}};
        return places[draw(4)];
    };
    for (int round = 0; round < 400; ++round) {
        std::string story;
        for (int step = draw(12); step >= 0; --step) {
            const int what = draw(10), finger = draw(3);
            story += std::to_string(what) + "/" + std::to_string(finger) + " ";
            const Vector2 place = somewhere();
            what == 0     ? Input::PressButton(place)
            : what == 1   ? Input::MovePointer(place)
            : what == 2   ? Input::ReleaseButton(place)
            : what <= 4   ? Input::TouchDown(finger, place)
            : what == 5   ? Input::TouchMove(finger, place)
            : what <= 7   ? Input::TouchUp(finger, place)
            : what == 8   ? window->SetActive(!window->IsActive())
            : finger == 0 ? Window::Resize(Window::Height(), Window::Width())
                          : Input::LetGo();
            player.Frames(draw(3));
        }
        Input::ReleaseButton({});
        for (int finger = 0; finger < 3; ++finger)
            Input::TouchUp(finger, {});
        player.Frames(3);
        player.Find<Dropdown>("Month")->Close();
        window->SetActive(false);
        player.Find<ScrollView>("List/View")->SetVerticalPosition(1);
        player.Frames(16);
        *presses = *inList = 0;
        for (const char *name : {"Press", "Entry 3"}) {
            const Vector2 place = player.PlaceOf(name);
            Input::TouchDown(9, place);
            player.Frames(2);
            Input::TouchUp(9, place);
            player.Frames(2);
        }
        ASSERT_EQ(*presses + 10 * *inList, 11) << "round " << round << ": " << story;
    }
}

TEST_F(ControlsTest, NothingIsLaidOutAgainThatDidNotChange) {
    const unsigned before = Layout::Version();
    player.Frames(3);
    EXPECT_EQ(Layout::Version(), before);
}

} // namespace
} // namespace quorvan
