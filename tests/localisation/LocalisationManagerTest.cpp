#include "LocalisationManager.h"

#include "interface/Label.h"
#include "interface/Pointer.h"
#include "platform/Input.h"
#include "platform/Random.h"
#include "platform/Window.h"
#include "scene/Scene.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

using Loc = LocalisationManager;

class LocalisationManagerTest : public testing::Test {
protected:
    LocalisationManagerTest() { Loc::SELECTED_LANGUAGE = Loc::LANGUAGE_ENGLISH; }
    ~LocalisationManagerTest() override { Loc::SELECTED_LANGUAGE = Loc::LANGUAGE_ENGLISH; }

    Scene scene;
    LocalisationManager &texts = *scene.Add("Texts")->Add<LocalisationManager>();
};

TEST_F(LocalisationManagerTest, SpeaksBothLanguages) {
    scene.Begin();
    EXPECT_EQ(Loc::GetString(Loc::TEXT_MODERATE), "medium");
    EXPECT_EQ(Loc::GetString(Loc::TEXT_MOVE__SEA), "Move");
    Loc::SELECTED_LANGUAGE = Loc::LANGUAGE_SPANISH;
    texts.SetLanguage();
    EXPECT_EQ(Loc::GetString(Loc::TEXT_MODERATE), "medio");
    EXPECT_EQ(Loc::GetString(Loc::TEXT_SOLDIERS), "soldados") << "the last one";
    EXPECT_EQ(Loc::culture, "es-ES");
    Loc::SELECTED_LANGUAGE = 7;
    texts.SetLanguage();
    EXPECT_EQ(Loc::GetString(Loc::TEXT_JANUARY), "January");
    for (int id = 0; id < Loc::TEXT_COUNT; ++id)
        for (const std::string &text : Loc::contents[id])
            EXPECT_FALSE(text.empty()) << id;
}

TEST_F(LocalisationManagerTest, WritesTheCaptionsThatExist) {
    Label *label = scene.Add("Caption")->Add<Label>();
    Label *gone = scene.Add("Gone")->Add<Label>();
    texts.texts = {nullptr, label, gone};
    gone->Object()->Destroy();
    scene.Begin();
    EXPECT_EQ(label->Text(), "End Turn");
    EXPECT_EQ(Loc::GetString(Loc::TEXT_SOLDIERS), "soldiers") << "a short list of labels leaves no text out";
    EXPECT_EQ(Loc::GetString(136), "???");
    EXPECT_EQ(Loc::GetString(-1), "???");
    texts.texts.resize(140);
    texts.SetLanguage();
    EXPECT_EQ(Loc::GetString(136), "");
}

TEST_F(LocalisationManagerTest, SentencesNameTheCaptionsThatThePlayerReads) {
    Label *label = scene.Add("Words")->Add<Label>();
    label->SetText("Press {Sea Transport}, then {End Turn}.");
    texts.sentences = {label};
    scene.Begin();
    EXPECT_EQ(label->Text(), "Press Sea Transport, then End Turn.");
    Loc::SELECTED_LANGUAGE = Loc::LANGUAGE_SPANISH;
    texts.SetLanguage();
    EXPECT_EQ(label->Text(), "Press Transporte marino, then Fin del turno.");
}

// The key draws a language, so it changes soon or never.
TEST_F(LocalisationManagerTest, ChangesOnTheKeyVUnlessItIsTyped) {
    Window::OpenInMemory(100, 100);
    Random::Seed(1);
    scene.Begin();
    const auto becomesSpanish = [&] {
        Loc::SELECTED_LANGUAGE = Loc::LANGUAGE_ENGLISH;
        for (int i = 0; i < 50 && Loc::SELECTED_LANGUAGE == Loc::LANGUAGE_ENGLISH; ++i) {
            Input::PressKey("V");
            Window::NextFrame();
            scene.RunFrame(0.03f);
        }
        return Loc::SELECTED_LANGUAGE == Loc::LANGUAGE_SPANISH;
    };
    EXPECT_TRUE(becomesSpanish());
    Pointer::SetFocus(scene.Add("Name of the mission"));
    EXPECT_FALSE(becomesSpanish());
    Pointer::SetFocus(nullptr);
    Window::Close();
}

} // namespace
} // namespace quorvan
