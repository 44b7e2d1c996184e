#include "EditorTest.h"
#include "Model/Division.h"
#include "Model/Squadron.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "interface/Dropdown.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "platform/Files.h"
#include "platform/Window.h"

namespace quorvan {
namespace {

class MissionEditorTest : public EditorTest {
protected:
    void StepSeconds(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.1f)
            player.Scene().RunFrame(0.1f);
    }
    static std::vector<std::string> Missions() {
        std::vector<std::string> texts;
        for (const auto &file : Files::List(Files::DataFolder()))
            if (file.extension() == ".qvm")
                texts.push_back(*Files::ReadText(file));
        return texts;
    }
    int Included() const { return static_cast<int>(std::ranges::count(editor->locationEnabled, true)); }
};

TEST_F(MissionEditorTest, ANewMissionIsReadyToBeEdited) {
    Open();
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line;
    const std::string name = editor->MissionNameField->Text();
    EXPECT_TRUE(name.starts_with("Operation ")) << name;
    EXPECT_GE(std::ranges::count(name, ' '), 2) << name;
    EXPECT_EQ(player.Text("SelectedText"), "Objectives");
    EXPECT_TRUE(player.IsShown("OverviewScreen"));
    EXPECT_FALSE(player.IsShown("UICanvas"));
    EXPECT_EQ(editor->DateInt, Utilities::DateInt(1, 1939));
    EXPECT_EQ(player.Text("VictoryMonthDropdown") + player.Text("VictoryYearDropdown"), "February1939");
    EXPECT_EQ(player.Text("TurnLengthText"), "14 days");
    EXPECT_EQ(std::ranges::count(Nations::DiplomaticStatus, Nations::DIPLOMACY_AT_WAR),
              Nations::NATION_COUNT);
    int number = 0;
    for (const Location *place : editor->location) {
        const std::size_t i = static_cast<std::size_t>(place->LocationManagerIndex);
        EXPECT_EQ(editor->locationEnabled[i],
                  Utilities::CalculateDistanceBetween(editor->MapCentre, place) < 1000)
            << place->Name;
        EXPECT_EQ(editor->locationIndexInCampaign[i], editor->locationEnabled[i] ? number++ : -1);
    }
}

TEST_F(MissionEditorTest, AGameKnowsNothingOfTheEditor) {
    GameLogic::Campaign = "Husky";
    player.Open("game");
    EXPECT_FALSE(player.IsShown("MissionEditor"));
    EXPECT_FALSE(player.Scene().Find<Location>()->missionEditor);
}

TEST_F(MissionEditorTest, AnAlertFadesAndTheNextOneTakesItsPlace) {
    Open();
    editor->PostAlert("first");
    StepSeconds(2);
    editor->PostAlert("second");
    StepSeconds(1.4f);
    EXPECT_EQ(player.Text("AlertText"), "second");
    EXPECT_FLOAT_EQ(editor->AlertText->Tint.a, 1);
    StepSeconds(0.6f);
    EXPECT_LT(editor->AlertText->Tint.a, 0.6f);
    StepSeconds(0.7f);
    EXPECT_FALSE(player.IsShown("AlertText"));
}

TEST_F(MissionEditorTest, TheCentreIsChosenOnTheMap) {
    Open();
    player.Tap("MapButton");
    EXPECT_EQ(player.Text("SelectedText"), "Map Setup");
    player.Tap("CentreButton");
    EXPECT_EQ(player.Text("OrderText"), "Select a base...");
    player.Tap("Vienna");
    EXPECT_EQ(editor->MapCentre, Place("Vienna"));
    EXPECT_EQ(player.Text("SelectedText"), "Vienna");
    EXPECT_TRUE(player.IsShown("InfoTextObject"));
    EXPECT_TRUE(editor->locationEnabled[static_cast<std::size_t>(Place("Budapest")->LocationManagerIndex)]);
    editor->MapRadiusSlider->SetValue(0);
    EXPECT_EQ(Included(), 1);
    player.Tap("Prague"); // no order waits any more
    EXPECT_EQ(editor->MapCentre, Place("Vienna"));
}

TEST_F(MissionEditorTest, SettingsOfAPlaceAreTakenOver) {
    Open();
    player.Tap("Berlin");
    player.Tap("Paris");
    EXPECT_EQ(player.Text("BaseNationDropdown"), "France");
    player.Choose("BaseSideDropdown", "Axis");
    player.Choose("BaseSupplyDropdown", "Port");
    player.Choose("BaseNationDropdown", "Vichy France");
    player.Choose("BaseIncludedDropdown", "No");
    Location *paris = Place("Paris");
    EXPECT_EQ(paris->Team, Teams::AXIS);
    EXPECT_EQ(paris->SupplyType, Location::SUPPLY_PORT);
    EXPECT_EQ(paris->Nationality, Nations::VICHY_FRANCE);
    EXPECT_EQ(editor->locationIndexInCampaign[static_cast<std::size_t>(paris->LocationManagerIndex)], -1);
    EXPECT_TRUE(player.Text("InfoText").starts_with("Base size 97 - Controlled by Axis"));
    Location *sea = Place("English Channel");
    const int nation = sea->Nationality;
    editor->SelectBase(sea);
    EXPECT_FALSE(player.IsShown("BaseNationDropdown"));
    player.Choose("BaseIncludedDropdown", "No");
    EXPECT_EQ(sea->Nationality, nation) << "the hidden list still shows that of Paris";
    editor->SelectBase(paris);
    EXPECT_EQ(player.Text("BaseIncludedDropdown"), "No");
}

TEST_F(MissionEditorTest, ASideNeverHasToHoldAllOfSeveralOptionalObjectives) {
    Open();
    const auto file = [this](const std::string &name, int kind) {
        editor->SelectBase(Place(name));
        editor->BaseAlliedObjDropdown->SetValue(kind);
    };
    const auto offered = [this] { return editor->AlliedOptionalsRequiredDropdown->Options().size(); };
    EXPECT_EQ(offered(), 0U);
    file("Berlin", 1);
    EXPECT_EQ(offered(), 0U);
    EXPECT_EQ(editor->AlliedOptionalsRequired, 1);
    for (const char *name : {"Hamburg", "Munich", "Vienna"})
        file(name, 1);
    EXPECT_EQ(offered(), 3U);
    editor->AlliedOptionalsRequiredDropdown->SetValue(2);
    EXPECT_EQ(editor->AlliedOptionalsRequired, 3);
    file("Berlin", 2);
    EXPECT_EQ(editor->AlliedOptionalsRequired, 2);
    EXPECT_EQ(editor->AlliedMandatory, std::vector{Place("Berlin")});
    EXPECT_EQ(editor->AlliedOptional, (std::vector{Place("Hamburg"), Place("Munich"), Place("Vienna")}));
    EXPECT_EQ(editor->AxisOptionalsRequired, 0);
}

TEST_F(MissionEditorTest, TheTextOfAPlaceNamesItsForces) {
    Open();
    Location *munich = Place("Munich");
    munich->Size = 60;
    munich->Damage = 25;
    munich->Temperature = 18;
    munich->WeatherQuality = 80;
    munich->SnowCovered = false;
    Division *division = editor->AddDivision(UnitStore::Make<Division>(munich, Nations::GERMANY));
    division->Strength = 12000;
    division->Armour = 100;
    division->Guns = 80;
    editor
        ->AddSquadron(
            UnitStore::Make<Squadron>(munich, Nations::GERMANY, editor->DateInt, false, false, 25.0f))
        ->Strength = 24;
    editor->AddDivision(UnitStore::Make<Division>(munich, Nations::FRANCE))->Strength = 0;
    editor->dvn[1]->Armour = editor->dvn[1]->Guns = 0;
    editor->SelectBase(munich);
    EXPECT_EQ(player.Text("InfoText"), "Base size 60 (25% damaged) - Controlled by Axis\n"
                                       "Local terrain: Urban; weather: clear, 18\u00b0C\n\n"
                                       "Axis forces present:\n12,000 men, 100 tanks, 80 guns, 24 aircraft\n\n"
                                       "Allies forces present:\nNone");
    EXPECT_EQ(player.Text("AirTabButton") + player.Text("SeaTabButton"), "Air *Sea");
}

TEST_F(MissionEditorTest, TheEndStaysBehindTheStart) {
    Open();
    struct Case {
        int Year, Month, VictoryYear, VictoryMonth; // positions in the lists
        int End;
    };
    for (const Case &c : {Case{3, 8, 3, 8, Utilities::DateInt(10, 1939)},
                          {9, 11, 0, 0, Utilities::DateInt(1, 1946)},
                          {0, 0, 10, 11, Utilities::DateInt(12, 1946)}}) {
        editor->YearDropdown->SetValueSilently(c.Year);
        editor->MonthDropdown->SetValueSilently(c.Month);
        editor->VictoryYearDropdown->SetValueSilently(c.VictoryYear);
        editor->VictoryMonthDropdown->SetValueSilently(c.VictoryMonth);
        editor->UpdateDate();
        EXPECT_EQ(Utilities::DateInt(editor->VictoryMonthDropdown->Value() + 1,
                                     editor->MinYear + editor->VictoryYearDropdown->Value()),
                  c.End);
        EXPECT_EQ(editor->ArrivalDateSlider->Lowest(), static_cast<float>(editor->DateInt));
        EXPECT_EQ(editor->ArrivalDateSlider->Highest(), static_cast<float>(c.End));
    }
}

TEST_F(MissionEditorTest, OccupationsOfAYearChangeTheWholeMap) {
    Open();
    const auto owner = [this](const std::string &name) {
        const Location *place = Place(name);
        return std::pair(place->Team, place->Nationality);
    };
    editor->Set1942Occupations();
    for (const std::string &line : Log::Lines())
        EXPECT_FALSE(line.starts_with("Error")) << line; // every place named there is on the map
    EXPECT_EQ(owner("Paris"), std::pair(Teams::AXIS, Nations::VICHY_FRANCE));
    EXPECT_EQ(owner("Kiev"), std::pair(Teams::AXIS, Nations::USSR));
    EXPECT_EQ(owner("Moscow").first, Teams::ALLIED);
    EXPECT_EQ(owner("Beirut").first, Teams::ALLIED);
    EXPECT_EQ(owner("Athens").first, Teams::AXIS);
    EXPECT_EQ(owner("Vilnia"), std::pair(Teams::AXIS, Nations::USSR));
    editor->Set1941Occupations();
    EXPECT_EQ(owner("Athens").first, Teams::ALLIED);
    EXPECT_EQ(owner("Mareth"), std::pair(Teams::AXIS, Nations::GERMANY));
    editor->Set1939Occupations();
    EXPECT_EQ(owner("Paris"), std::pair(Teams::ALLIED, Nations::FRANCE));
    EXPECT_EQ(owner("Warsaw").first, Teams::ALLIED);

    player.Tap("MapButton");
    player.Choose("BulkSetNationDropdown", "Poland");
    player.Tap("AxisButton");
    EXPECT_EQ(owner("Warsaw"), std::pair(Teams::AXIS, Nations::POLAND));
    EXPECT_EQ(owner("Paris").first, Teams::ALLIED);
}

TEST_F(MissionEditorTest, NoButtonWipesWhatThePlayerHasMadeWithoutAQuestion) {
    Open();
    const auto choose = [this](const std::string &place, const std::string &side) {
        player.Tap(place);
        player.Choose("BaseSideDropdown", side);
        player.Tap("MapButton");
        player.Frames();
    };
    const auto asks = [this](const std::string &button) {
        player.Tap(button);
        player.Frames();
        return IsAsked();
    };
    for (const char *year : {"Set1942Button", "Set1939Button"})
        EXPECT_FALSE((player.Tap("MapButton"), asks(year))) << "nothing is lost";
    choose("Warsaw", "Axis");
    for (const char *year : {"Set1939Button", "Set1941Button", "Set1942Button"}) {
        EXPECT_TRUE(asks(year));
        player.TakePicture("editor-replace-owners");
        player.Tap("KeepButton");
        EXPECT_EQ(Place("Warsaw")->Team, Teams::AXIS) << year;
    }
    EXPECT_TRUE(asks("Set1939Button"));
    player.Tap("ReplaceButton");
    EXPECT_EQ(Place("Warsaw")->Team, Teams::ALLIED);
    EXPECT_FALSE(asks("Set1941Button"));
    EXPECT_FALSE(asks("Set1939Button"));

    player.Choose("BulkSetNationDropdown", "Poland");
    EXPECT_FALSE(asks("AxisButton"));
    EXPECT_FALSE(asks("AlliedButton")) << "the other button brings it back";
    choose("Warsaw", "Axis");
    player.Choose("BulkSetNationDropdown", "Poland");
    for (const char *side : {"AlliedButton", "AxisButton"}) {
        EXPECT_TRUE(asks(side)) << "its land was divided by hand";
        player.Tap("KeepButton");
        EXPECT_EQ(Place("Warsaw")->Team, Teams::AXIS);
        EXPECT_EQ(Place("Krakow")->Team, Teams::ALLIED);
    }
}

TEST_F(MissionEditorTest, DiplomacyListsTheNationsOfTheMission) {
    Open();
    editor->MapCentre = Place("Helsinki");
    editor->MapRadiusSlider->SetValue(100);
    editor->AddDivision(UnitStore::Make<Division>(Place("Berlin"), Nations::GERMANY));
    player.Frames();
    editor->ShowDiplomacyPopup();
    player.Frames();
    player.Choose("DiplomacyNationDropdown", "Finland");
    EXPECT_EQ(player.Text("DiplomacyStatusDropdown"), "At war");
    player.Choose("DiplomacyStatusDropdown", "Neutral");
    EXPECT_EQ(player.Text("DiplomacyList"), "Status:\nNeutral\n    Finland\n\nAt War\n    Germany\n\n");
    player.Choose("DiplomacyNationDropdown", "Germany");
    EXPECT_EQ(player.Text("DiplomacyStatusDropdown"), "At war");
    EXPECT_EQ(Nations::DiplomaticStatus[Nations::FINLAND], Nations::DIPLOMACY_NEUTRAL);
}

TEST_F(MissionEditorTest, GuerrillaRatesGoByFiveSteps) {
    for (const auto &[rate, step] :
         {std::pair{0.0f, 0}, {0.5f, 1}, {20.0f, 1}, {20.5f, 2}, {60.0f, 3}, {61.0f, 4}})
        EXPECT_EQ(MissionEditor::GuerrillaRateToDropdownValue(rate), step) << rate;
    EXPECT_EQ(MissionEditor::DropdownValueToGuerrillaRate(4), 80);
}

TEST_F(MissionEditorTest, LeavingAsksFirst) {
    Open();
    player.Tap("MenuButton");
    player.Tap("StayButton");
    EXPECT_FALSE(player.IsShown("LeaveBox"));
    player.Tap("MenuButton");
    player.Tap("LeaveButton");
    player.Frames(2);
    EXPECT_TRUE(player.IsShown("MenuCanvas"));
    EXPECT_FALSE(GameScreen::MissionEditorEnabled);
}

TEST_F(MissionEditorTest, ClosingTheWindowAsksWhenSomethingWouldBeLost) {
    const auto begin = [this](bool edit) {
        Window::OpenInMemory(1280, 720);
        Open();
        player.Tap("MapButton"); // looking changes nothing
        player.Tap("Berlin");
        if (edit)
            player.Choose("BaseSideDropdown", "Allies");
    };
    const auto close = [this] {
        Window::AskToClose();
        player.Frames();
        return !Window::NextFrame();
    };
    begin(false);
    EXPECT_TRUE(close()) << "there is nothing to lose";
    begin(true);
    EXPECT_FALSE(close());
    player.Tap("StayButton");
    player.Frames();
    EXPECT_FALSE(close()) << "the next time it asks again";
    EXPECT_TRUE(player.IsShown("LeaveBox"));
    EXPECT_TRUE(close()) << "who insists is let go";
    EXPECT_EQ(Missions().size(), 1u) << "but perhaps the machine did";
    for (const char *answer : {"LeaveButton", "SaveFirstButton"}) {
        begin(true);
        EXPECT_FALSE(close());
        player.Tap(answer);
        if (IsAsked())
            player.Tap("ReplaceButton");
        EXPECT_FALSE(Window::NextFrame()) << answer << " closes the window";
    }
    EXPECT_TRUE(Files::Exists(editor->GetFileName()));

    begin(true);
    Window::Kind = Window::Platform::Phone; // its system doesn't wait
    EXPECT_TRUE(close());
    Window::Kind = Window::Platform::Desktop;
    begin(true);
    editor->ReturnToMenu();
    player.Frames(3);
    EXPECT_TRUE(close()) << "the menu has nothing to ask";
}

TEST_F(MissionEditorTest, ThatNothingIsKeptSafeIsToldAsLongAsItIsTrue) {
    Open();
    std::filesystem::remove_all(Files::DataFolder());
    Files::WriteText(Files::DataFolder(), "in the way");
    player.Tap("Berlin");
    player.Choose("BaseSideDropdown", "Allies");
    for (const int frames : {30, 300}) {
        player.Frames(frames);
        EXPECT_TRUE(player.IsShown("AlertText")) << frames;
        EXPECT_TRUE(player.Text("AlertText").starts_with("There is no room")) << frames;
    }
    player.Resize(1080, 2400);
    player.TakePicture("editor-no-room");
    std::filesystem::remove(Files::DataFolder());
    std::filesystem::create_directories(Files::DataFolder());
    player.Frames(180);
    EXPECT_FALSE(player.IsShown("AlertText"));
    EXPECT_EQ(Missions().size(), 1u);
}

TEST_F(MissionEditorTest, WhatWasNotSavedOutlivesACrashAlone) {
    const auto give = [this](const std::string &place, const std::string &side) {
        player.Tap(place);
        player.Choose("BaseSideDropdown", side);
        player.Frames(20);
    };
    Open();
    player.Tap("MapButton");
    player.Frames(20);
    EXPECT_EQ(Missions().size(), 0u) << "looking changes nothing";
    give("Berlin", "Allies");
    Open(); // as after a crash
    ASSERT_EQ(Missions().size(), 1u);
    const std::string found = Missions().front();

    Open(found);
    EXPECT_EQ(Place("Berlin")->Team, Teams::ALLIED);
    give("Berlin", "Axis");
    EXPECT_EQ(Missions().size(), 2u) << "what is there is never replaced";
    player.Tap("MenuButton");
    player.Tap("LeaveButton");
    player.Frames(2);
    EXPECT_EQ(Missions(), std::vector{found});

    for (const std::string &opened : {found, std::string()}) { // the draft becomes a mission; another new one
        Open(opened);
        give("Berlin", "Axis");
        SaveAllTheSame();
        EXPECT_EQ(Missions().size(), opened.empty() ? 2u : 1u);
    }

    const std::vector<std::string> saved = Missions();
    Open(saved.front());
    give("Berlin", "Allies");
    std::vector<std::string> drafts = Missions();
    std::erase_if(drafts, [&saved](const std::string &text) { return std::ranges::count(saved, text) > 0; });
    ASSERT_EQ(drafts.size(), 1u);
    Open(drafts.front()); // after another crash
    SaveAllTheSame();
    EXPECT_EQ(Missions().size(), saved.size()) << "it has become the mission";
}

} // namespace
} // namespace quorvan
