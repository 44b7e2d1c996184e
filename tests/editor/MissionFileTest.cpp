#include "AirAndNavy/TaskForceDictionary.h"
#include "EditorTest.h"
#include "GameScreen/UIManager.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/LocationManager.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/SaveFile.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/Dropdown.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "platform/Files.h"
#include "platform/Text.h"
#include "platform/Window.h"

#include <map>
#include <type_traits>

namespace quorvan {
namespace {

class MissionFileTest : public EditorTest {
protected:
    // What the editor wrote when the player pressed the button.
    SaveFile Save() {
        const std::string path = editor->GetFileName();
        SaveAllTheSame();
        text = Files::ReadText(path).value_or("");
        return SaveFile::FromText(text).value_or(SaveFile());
    }

    // A mission that uses every kind of record.
    void MakeMission() {
        editor->MissionNameField->SetText("Channel: 1/2");
        editor->MissionDescriptionField->SetText("Two lines,\n\"quoted\" \u00e9");
        editor->MonthDropdown->SetValue(5);
        editor->YearDropdown->SetValue(5);
        editor->VictoryYearDropdown->SetValue(7);
        editor->TurnLengthSlider->SetValue(7);
        editor->AxisCasualtyTargetText->SetText(" 2500 ");
        editor->AlliedCasualtyTargetText->SetText("2,500");
        editor->AxisAggressionDropdown->SetValue(4);
        editor->AlliedIndustryDropdown->SetValue(6);
        editor->AxisNavalDropdown->SetValue(1);
        editor->NuclearWeaponsDropdown->SetValue(1);
        editor->AddRandomLandUnits();
        editor->AddRandomAirUnits();
        editor->AddRandomNavalUnits();
        carriers = editor->AddTaskForce(Place("Plymouth"), CarrierGroup(), Nations::BRITAIN);
        ASSERT_TRUE(carriers);
        editor->TaskForceArrivalDate[static_cast<std::size_t>(carriers->Index)] = 500;
        editor->AlliedMandatory = {Place("Berlin")};
        editor->AxisOptional = {Place("London"), Place("Paris"), Place("Brussels")};
        editor->AxisOptionalsRequired = 2;
        Nations::DiplomaticStatus[Nations::US] = Nations::DIPLOMACY_NEUTRAL;
    }

    static const TaskForceType *CarrierGroup() {
        for (const TaskForceType &type : TaskForceDictionary::TFType)
            if (type.Nationality == Nations::BRITAIN &&
                std::ranges::count(type.ShipClass, WarshipType::CARRIER))
                return &type;
        return nullptr;
    }

    // All that the editor holds of a mission, a line for each thing.
    std::vector<std::string> Everything() const {
        std::vector<std::string> all;
        const auto add = [&all](const auto &...values) {
            const auto write = [&all](const auto &value) {
                if constexpr (std::is_convertible_v<decltype(value), std::string_view>)
                    all.back() += value;
                else
                    all.back() += std::to_string(value);
                all.back() += " | ";
            };
            all.emplace_back();
            (write(values), ...);
        };
        add(editor->MissionNameField->Text(), editor->MissionDescriptionField->Text(), editor->DateInt,
            editor->TurnLengthSlider->Value(),
            editor->AlliedOptional.empty() ? 0 : editor->AlliedOptionalsRequired,
            editor->AxisOptional.empty() ? 0 : editor->AxisOptionalsRequired);
        for (const Dropdown *list :
             {editor->VictoryYearDropdown, editor->VictoryMonthDropdown, editor->DefendingTeamDropdown,
              editor->RandomReinforcementsDropdown, editor->AlliedAggressionDropdown,
              editor->AxisAggressionDropdown, editor->AlliedIndustryDropdown, editor->AxisIndustryDropdown,
              editor->NuclearWeaponsDropdown, editor->HistoricalEventsDropdown, editor->PartisanDropdown,
              editor->AlliedNavalDropdown, editor->AxisNavalDropdown})
            add(list->Object()->Name, list->ChosenText());
        for (const TextField *target : {editor->AlliedCasualtyTargetText, editor->AxisCasualtyTargetText,
                                        editor->AlliedIndustryTargetText, editor->AxisIndustryTargetText})
            add(target->Object()->Name, Text::ParseInt(target->Text()).value_or(0));
        for (const auto *objectives : {&editor->AlliedMandatory, &editor->AlliedOptional,
                                       &editor->AxisMandatory, &editor->AxisOptional}) {
            add("Objectives");
            for (const Location *place : *objectives)
                add(place->Name);
        }
        for (const Location *place : editor->location)
            add(place->Name, place->Team, place->Nationality, place->SupplyType, place->Damage);
        for (const int status : Nations::DiplomaticStatus)
            add(status);
        const auto addUnits = [&](const auto &units, const auto &arrivals, auto addDetails) {
            for (std::size_t slot = 0; slot < units.size(); ++slot)
                if (const auto *unit = units[slot]) {
                    add(slot, unit->Name, unit->Location->Name, unit->Team, unit->Nationality,
                        unit->ArrivalMessage);
                    addDetails(*unit, arrivals[slot] > editor->DateInt ? arrivals[slot] : 0);
                }
        };
        addUnits(editor->dvn, editor->DivisionArrivalDate, [&](const Division &division, int arrival) {
            add(arrival, division.Type->Index, division.Strength, division.Armour, division.Guns,
                division.Experience, division.Morale, division.Entrenchment, division.AIStatic,
                division.Supply);
        });
        addUnits(editor->sqn, editor->SquadronArrivalDate, [&](const Squadron &squadron, int arrival) {
            const Ship *carrier = squadron.Carrier; // with which it arrives
            add(carrier ? carrier->Name : std::to_string(arrival), squadron.Type->Name, squadron.Strength,
                squadron.Experience);
        });
        addUnits(editor->tf, editor->TaskForceArrivalDate, [&](const TaskForce &fleet, int arrival) {
            add(arrival);
            for (const Ship *ship : fleet.Ships)
                add(ship->Name, ship->Type->Name, ship->Experience, ship->Damage);
        });
        return all;
    }

    void ExpectEverything(const std::vector<std::string> &before) const {
        const std::vector<std::string> now = Everything();
        EXPECT_EQ(now.size(), before.size());
        const auto [had, has] = std::ranges::mismatch(before, now);
        EXPECT_TRUE(had == before.end() && has == now.end())
            << (had == before.end() ? "" : *had) << "\nhas become\n"
            << (has == now.end() ? "" : *has);
    }

    // One of the things that a player does, by the controls that he uses.
    void EditAtRandom() {
        constexpr auto any = [](int count) { return Random::Range(0, count); };
        const auto choose = [&](Dropdown *list) {
            list->SetValue(any(std::max(1, static_cast<int>(list->Options().size()))));
        };
        editor->SelectBase(
            editor->location[static_cast<std::size_t>(any(static_cast<int>(editor->location.size())))]);
        const auto tickSome = [&] {
            for (const Ref<Toggle> &toggle : editor->ItemToggle)
                if (toggle && any(2) == 0)
                    toggle->SetOn(true);
        };
        switch (any(16)) {
        case 0:
            editor->MapCentre = editor->SelectedBase;
            return editor->MapRadiusSlider->SetValue(static_cast<float>(Random::Range(100, 4000)));
        case 1:
            editor->AddRandomLandUnits();
            return editor->AddRandomAirUnits();
        case 2:
            return editor->AddRandomNavalUnits();
        case 3:
            any(3) == 0   ? editor->Set1939Occupations()
            : any(2) == 0 ? editor->Set1941Occupations()
                          : editor->Set1942Occupations();
            if (IsAsked())
                player.Tap("ReplaceButton");
            return;
        case 4:
        case 5:
        case 6:
            for (Dropdown *list :
                 {editor->BaseSideDropdown, editor->BaseIncludedDropdown, editor->BaseSupplyDropdown,
                  editor->BaseNationDropdown, editor->BaseAlliedObjDropdown, editor->BaseAxisObjDropdown})
                choose(list);
            return;
        case 7:
            for (Dropdown *list :
                 {editor->YearDropdown, editor->MonthDropdown, editor->VictoryYearDropdown,
                  editor->VictoryMonthDropdown, editor->DefendingTeamDropdown,
                  editor->RandomReinforcementsDropdown, editor->AlliedAggressionDropdown,
                  editor->AxisIndustryDropdown, editor->NuclearWeaponsDropdown, editor->PartisanDropdown,
                  editor->AlliedNavalDropdown, editor->AlliedOptionalsRequiredDropdown,
                  editor->AxisOptionalsRequiredDropdown})
                choose(list);
            return;
        case 8:
            editor->ShowDiplomacyPopup();
            choose(editor->DiplomacyNationDropdown);
            choose(editor->DiplomacyStatusDropdown);
            return editor->HideDiplomacyPopup();
        case 9:
            editor->AxisCasualtyTargetText->SetText(std::to_string(any(5000)));
            editor->TurnLengthSlider->SetValue(static_cast<float>(any(31)));
            return editor->MissionDescriptionField->SetText("Hold, \"or\"\n die " + std::to_string(any(99)));
        case 10:
            editor->TabSea();
            tickSome();
            return editor->AddOrder(any(2) ? MissionEditor::MISSIONEDITOR_DUPLICATE
                                           : MissionEditor::MISSIONEDITOR_DELETE);
        case 11:
            editor->TabAir();
            tickSome();
            editor->AddOrder(MissionEditor::MISSIONEDITOR_MOVE);
            return editor->SelectBase(Place("Vienna"));
        default:
            return EditAUnit(any);
        }
    }

    void EditAUnit(int (*any)(int)) {
        std::vector<Unit *> units;
        for (const auto &unit : editor->dvn)
            if (unit)
                units.push_back(unit);
        for (const auto &unit : editor->sqn)
            if (unit)
                units.push_back(unit);
        for (int again = 0; again < 20; ++again) // there are fewer of them
            for (const auto &unit : editor->tf)
                if (unit)
                    units.push_back(unit);
        if (units.empty())
            return;
        editor->OpenUnitDetails(units[static_cast<std::size_t>(any(static_cast<int>(units.size())))]);
        editor->UnitNameField->SetText("Unit " + std::to_string(any(1000)));
        editor->ArrivalMessageTextbox->SetText("They come.");
        const auto slide = [any](Slider *slider) {
            slider->SetValue(static_cast<float>(any(static_cast<int>(slider->Highest() + 1))));
        };
        slide(editor->UnitXPSlider);
        slide(editor->ArrivalDateSlider);
        if (any(3) == 0)
            editor->UnitDetailsNationDropdown->SetValue(any(10));
        if (editor->UnitDetailsDivisionPanel->IsActive()) {
            editor->DivisionMenField->SetText(std::to_string(any(700000)));
            editor->DvnTypeDropdown->SetValue(any(9));
            slide(editor->DivisionMoraleSlider);
            slide(editor->DivisionEntrenchmentSlider);
            editor->DivisionAIStaticToggle->SetOn(any(2) == 0);
        } else if (editor->UnitDetailsSquadronPanel->IsActive()) {
            editor->SqnAcTypeDropdown->SetValue(any(9));
            slide(editor->SquadronStrengthSlider);
        } else {
            editor->AddShipToTaskforce();
            if (any(2) == 0)
                editor->RemoveShipFromTaskforce(any(3));
            SceneObject *row = editor->ShipItemParent->Children()[0];
            if (auto *name = row->Children()[0]->Get<TextField>()) {
                name->SetText("Ship " + std::to_string(any(1000)));
                row->Children()[1]->Get<Dropdown>()->SetValue(any(9));
            }
        }
        editor->CloseUnitDetails();
    }

    std::string text;
    TaskForce *carriers = nullptr;
};

TEST_F(MissionFileTest, AMissionComesBackAsItWasSaved) {
    Open();
    MakeMission();
    const SaveFile first = Save();
    EXPECT_TRUE(Files::Exists(Files::DataFolder() / "Channel: 1_2.qvm"));
    EXPECT_EQ(first.CustomMissionName, "Channel: 1/2");
    EXPECT_TRUE(first.CustomMission);
    EXPECT_EQ(first.CampaignName, "World");
    EXPECT_EQ(first.Date, "06/01/1941 00:00:00");
    EXPECT_EQ(first.VictoryTimeout, Utilities::DateInt(7, 1943));
    EXPECT_EQ(first.TimeIncrement, 7);
    EXPECT_EQ(first.AxisCasualtyTarget, 2500);
    EXPECT_EQ(first.AlliedCasualtyTarget, 0);
    EXPECT_EQ(first.AxisAIAggression, 500);
    EXPECT_EQ(first.AlliedBaseIndustry, 2000);
    EXPECT_FALSE(first.AxisNavalMoves);
    EXPECT_FALSE(first.NuclearWeapons);
    EXPECT_EQ(first.AxisOptionalsRequired, 2);
    EXPECT_EQ(first.Diplomacy[Nations::US], Nations::DIPLOMACY_NEUTRAL);
    EXPECT_GT(first.Divisions.size(), 30U);
    EXPECT_GT(first.Ships.size(), 20U);
    EXPECT_TRUE(first.AlliedTerritoryVictory && first.AxisTerritoryVictory);
    EXPECT_EQ(std::ranges::count(first.Taskforces, 500, &TaskforceSave::ArrivalDate), 1);
    EXPECT_EQ(std::ranges::count(first.Divisions, 0, &DivisionSave::ArrivalDate),
              static_cast<std::ptrdiff_t>(first.Divisions.size()));

    Open(text);
    SaveFile second = Save();
    second.DateModified = first.DateModified;
    EXPECT_EQ(second.ToText(), first.ToText());
}

// Without any to hold, a side would have won on the first day.
TEST_F(MissionFileTest, OnlyObjectivesOnTheMapCanBeHeld) {
    Open();
    editor->AlliedOptional = {Place("Berlin")};
    editor->AxisOptional = {Place("Berlin"), Place("Paris")};
    editor->AlliedOptionalsRequired = editor->AxisOptionalsRequired = 2;
    editor->locationEnabled[static_cast<std::size_t>(Place("Berlin")->LocationManagerIndex)] = false;
    const SaveFile file = Save();
    EXPECT_FALSE(file.AlliedTerritoryVictory);
    EXPECT_TRUE(file.AxisTerritoryVictory);
    EXPECT_EQ(file.AxisOptionalsRequired, 2) << "as the player wants it when Berlin takes part again";
    player.Open("menu");
    GameScreen::MissionEditorEnabled = GameLogic::NewGame = false;
    GameLogic::LoadFile = (Files::DataFolder() / "mission").string();
    Files::WriteText(GameLogic::LoadFile, text);
    player.Open("game");
    EXPECT_EQ(player.Find<UIManager>("UI")->Game->victory->AxisOptionalsRequired, 1);
}

// The whole road of a player: from the menu into the editor, back with the mission, and into battle.
TEST_F(MissionFileTest, AMissionIsMadeAndPlayed) {
    player.Open("menu");
    player.Tap("MissionEditorButton");
    player.Tap("OpenEditorButton");
    player.Frames(5);
    Log::Enabled = true;
    editor = player.Find<MissionEditor>("MissionEditor");
    ASSERT_TRUE(editor);
    MakeMission();
    const SaveFile file = Save();

    player.Tap("CustomMissionsButton");
    player.Choose("CustomMissionDropdown", "Channel: 1/2");
    player.Tap("StartMissionButton");
    player.Tap("Slot3");
    player.Frames(5);
    const auto *ui = player.Find<UIManager>("UI");
    ASSERT_TRUE(ui && ui->GameStarted);
    const GameLogic &game = *ui->Game;
    EXPECT_EQ(game.lman->location.size(), file.Locations.size());
    const auto present = [](const auto &records) {
        return std::ranges::count(records, 0, [](const auto &record) { return record.ArrivalDate; });
    };
    const auto inPlay = [](const auto &table) {
        return std::ranges::count_if(table, [](const auto *unit) { return unit; });
    };
    EXPECT_EQ(inPlay(game.uman->dvn), present(file.Divisions));
    EXPECT_EQ(inPlay(game.uman->sqn), present(file.Squadrons));
    EXPECT_EQ(inPlay(game.uman->tf), present(file.Taskforces));
    EXPECT_EQ(GameLogic::DateStatic, Utilities::DateInt(6, 1941));
    EXPECT_EQ(game.victory->AxisOptionalsRequired, 2);
    player.TakePicture("editor-played-mission");
    while (player.IsShown("NewsPopupObject")) {
        player.Tap("NewsClose");
        player.Frames(2);
    }
    player.Tap("EndTurnButton");
    player.Frames(3);
    EXPECT_EQ(game.victor, -1);
    EXPECT_EQ(game.date, Date(1941, 6, 8));
}

TEST_F(MissionFileTest, SquadronsFindTheirCarriersAfterShipsWereRemoved) {
    Open();
    MakeMission();
    ASSERT_GE(UnitManager::Ships.size(), 3U);
    editor->SelectBase(Place("Plymouth"));
    TaskForce *first = UnitManager::Ships.front()->TaskForce;
    ASSERT_NE(first, carriers);
    editor->OpenUnitDetails(first);
    editor->RemoveShipFromTaskforce(0);
    editor->CloseUnitDetails();
    const TaskForce *more = editor->AddTaskForce(Place("Liverpool"), CarrierGroup(), Nations::BRITAIN);
    ASSERT_TRUE(more);
    std::map<std::string, std::string> carrierOf;
    for (const Squadron *s : editor->sqn)
        if (s && s->Carrier)
            carrierOf[s->Name + std::to_string(s->Index)] = s->Carrier->Name;
    ASSERT_GE(carrierOf.size(), 2U);
    Save();
    Open(text);
    for (const Squadron *s : editor->sqn)
        if (s && s->Carrier) {
            EXPECT_EQ(carrierOf[s->Name + std::to_string(s->Index)], s->Carrier->Name);
        }
    EXPECT_EQ(std::ranges::count_if(editor->sqn, [](const Squadron *s) { return s && s->Carrier; }),
              static_cast<int>(carrierOf.size()));
}

TEST_F(MissionFileTest, DatesComeBackWhateverTheListsOfANewMissionHold) {
    Open();
    struct Case {
        std::string Start;
        int End; // as the file has it
        int ExpectedStart, ExpectedEnd;
    };
    const auto month = [](int m, int year) { return Utilities::DateInt(m, year); };
    const Case cases[]{
        {"07/01/1936 00:00:00", month(3, 1938), month(7, 1936), month(3, 1938)},
        {"09/01/1939 00:00:00", month(11, 1945), month(9, 1939), month(11, 1945)},
        {"12/01/1945 00:00:00", month(12, 1945), month(12, 1945), month(1, 1946)},
        {"01/01/1944 00:00:00", month(12, 1950), month(1, 1944), month(12, 1950)},
        {"06/01/1941 00:00:00", -1, month(6, 1941), month(7, 1941)},
        {"soon", month(5, 1940), month(1, 1945), month(2, 1945)},
    };
    for (const Case &c : cases) {
        SCOPED_TRACE(c.Start);
        editor->SetupYearOptions(editor->MinYear, editor->MaxYear);
        SaveFile file;
        file.Date = c.Start;
        file.VictoryTimeout = c.End;
        editor->LoadMission(file.ToText());
        EXPECT_EQ(editor->DateInt, c.ExpectedStart);
        EXPECT_EQ(GameLogic::DateStatic, c.ExpectedStart);
        EXPECT_EQ(static_cast<int>(editor->ArrivalDateSlider->Highest()), c.ExpectedEnd);
    }
}

TEST_F(MissionFileTest, UnitsGoToTheirPlacesAndSenselessRecordsAreLeftOut) {
    Open();
    SaveFile file;
    file.Version = 3;
    file.CampaignName = "Atlantis";
    for (const char *name : {"Atlantis", "Paris", "Berlin"})
        file.Locations.emplace_back().Name = name;
    const auto division = [&file](int id, int place, int type = 1, int nation = Nations::GERMANY) {
        DivisionSave &record = file.Divisions.emplace_back();
        record.ID = id;
        record.LocationIndex = place;
        record.TypeIndex = type;
        record.Nationality = nation;
    };
    division(12, 1);
    division(12, 2); // the slot is taken
    division(13, 0); // nowhere
    division(-1, 1);
    division(4000, 1);
    division(14, 9);
    division(15, 1, 158);
    division(16, 1, 1, 38);
    for (const int id : {5, 2}) {
        TaskforceSave &fleet = file.Taskforces.emplace_back();
        fleet.ID = id;
        fleet.LocationIndex = id == 5 ? 1 : 0;
    }
    for (const int fleet : {5, 2, 0, -1}) { // 2 was left out; 0 is no ID, but the first of the list
        ShipSave &ship = file.Ships.emplace_back();
        ship.Name = "Ship of " + std::to_string(fleet);
        ship.TypeIndex = 30;
        ship.TaskforceIndex = fleet;
        ship.ShipIndex = 7 - fleet;
    }
    for (const int carrier : {2, 8, 99}) { // aboard the first ship, one without a fleet, and none at all
        SquadronSave &squadron = file.Squadrons.emplace_back();
        squadron.ID = carrier;
        squadron.LocationIndex = 1;
        squadron.TypeIndex = 20;
        squadron.CarrierIndex = carrier;
        squadron.TypeKills = "3,x,1,";
    }
    file.Diplomacy.assign(100, 5);
    editor->LoadMission(file.ToText());

    EXPECT_TRUE(player.Text("AlertText").starts_with("This mission was created using a later version"));
    EXPECT_EQ(editor->WorldMapCampaignTransform->Name, "World");
    EXPECT_EQ(std::ranges::count_if(editor->dvn, [](const Division *d) { return d; }), 1);
    ASSERT_TRUE(editor->dvn[12]);
    EXPECT_EQ(editor->dvn[12]->Location, Place("Paris"));
    ASSERT_TRUE(editor->tf[5]);
    EXPECT_FALSE(editor->tf[2]);
    ASSERT_EQ(editor->tf[5]->TotalShipCount(), 2);
    EXPECT_EQ(editor->tf[5]->Ships[1]->Name, "Ship of 0");
    ASSERT_TRUE(editor->sqn[2]);
    EXPECT_EQ(editor->sqn[2]->Carrier, editor->tf[5]->Ships[0]);
    EXPECT_EQ(editor->sqn[2]->TypeKills[0], 3);
    EXPECT_EQ(editor->sqn[2]->TypeKills[2], 1);
    EXPECT_FALSE(editor->sqn[8]);
    EXPECT_FALSE(editor->sqn[99]);
    EXPECT_EQ(Nations::DiplomaticStatus[Nations::US], Nations::DIPLOMACY_AT_WAR);
}

TEST_F(MissionFileTest, OnlyAnotherMissionIsReplacedAfterAQuestion) {
    Open();
    editor->MissionNameField->SetText("Bridge");
    Save();
    const std::string mine = text;
    Open(mine);
    editor->MissionDescriptionField->SetText("Hold it.");
    Save(); // in the place of what was opened
    EXPECT_NE(text, mine);

    const auto path = Files::DataFolder() / "Bridge.qvm";
    for (const std::string &other : {std::string(), mine}) { // a new one, and a copy from elsewhere
        Open(other);
        editor->MissionNameField->SetText("Bridge");
        player.Tap("SaveButton");
        player.Frames(3);
        EXPECT_TRUE(
            player.Text("ReplaceText").ends_with("There is another mission named \"Bridge\". Replace it?"));
        EXPECT_EQ(player.Text("ReplaceButton"), "Replace the other mission");
        player.TakePicture("editor-replace");
        player.Tap("KeepButton");
        EXPECT_FALSE(player.IsShown("ReplaceBox"));
        EXPECT_EQ(Files::ReadText(path), text);
    }
    editor->MissionDescriptionField->SetText("Burn it.");
    player.Tap("MenuButton");
    const Vector2 lowOnTheButton = player.PlaceOf("SaveFirstButton") - Vector2{0, 16};
    for (int click = 0; click < 2; ++click)
        player.TapAt(lowOnTheButton);
    EXPECT_EQ(Files::ReadText(path), text) << "a double click is no answer to a new question";
    player.Tap("SaveButton");
    Window::AskToClose();
    EXPECT_FALSE(player.IsShown("ReplaceBox")) << "one question at a time";
    player.Tap("StayButton");
    player.Frames();
    player.Tap("SaveButton");
    player.Tap("ReplaceButton");
    player.Frames(3);
    EXPECT_TRUE(player.IsShown("MenuCanvas"));
    EXPECT_EQ(SaveFile::FromText(*Files::ReadText(path))->CustomMissionDescription, "Burn it.");
}

TEST_F(MissionFileTest, TheDistanceIsThatOfTheMission) {
    Open();
    editor->MapCentre = Place("Vienna");
    editor->MapRadiusSlider->SetValue(700); // 490 km
    const std::vector<bool> chosen = editor->locationEnabled;
    Save();
    Open(text);
    const float distance = editor->MapRadiusSlider->Value();
    EXPECT_NEAR(distance, 700, 20);
    EXPECT_EQ(player.Text("MapRadiusText"), Text::N0(distance * distance / 1000) + " km");
    EXPECT_EQ(editor->locationEnabled, chosen);
    editor->UpdateMapBounds();
    EXPECT_EQ(editor->locationEnabled, chosen) << "the slider was touched, but not moved";
}

TEST_F(MissionFileTest, WhatLiesOutsideASmallerMapComesBackWithIt) {
    Open();
    editor->MapRadiusSlider->SetValue(100); // 10 km
    EXPECT_EQ(Save().OutsideLocations.size(), 0U) << "what is as on every map needs no words";
    Open();
    MakeMission();
    editor->Set1942Occupations();
    const std::vector<std::string> before = Everything();
    editor->MapCentre = Place("Vienna");
    editor->MapRadiusSlider->SetValue(500); // 250 km
    const SaveFile file = Save();
    EXPECT_LT(file.Locations.size(), 12U);
    for (const DivisionSave &division : file.Divisions)
        EXPECT_LT(division.LocationIndex, std::ssize(file.Locations))
            << "the game gets only what it can place";
    EXPECT_TRUE(file.Ships.empty());
    Open(text);
    EXPECT_EQ(std::ranges::count(editor->locationEnabled, true), std::ssize(file.Locations));
    editor->locationEnabled.assign(editor->location.size(), true);
    ExpectEverything(before);
}

// Whoever edits, saves and goes on later finds everything as he left it.
TEST_F(MissionFileTest, AnyMissionComesBackWhole) {
    Open();
    for (int round = 0; round < 4 && !HasFailure(); ++round) {
        Log::Enabled = false;
        for (int edit = 0; edit < 40; ++edit)
            EditAtRandom();
        const std::vector<std::string> before = Everything();
        Save();
        Open(text);
        ExpectEverything(before);
    }
}

TEST_F(MissionFileTest, WhatWouldSpoilAMissionIsAskedBeforeItIsSaved) {
    Open();
    editor->MapRadiusSlider->SetValue(4000); // the whole map
    const auto doubts = [this] {
        const std::string path = editor->GetFileName();
        player.Tap("SaveButton");
        player.Frames(3);
        if (!IsAsked()) {
            Open(Files::ReadText(path).value_or(""));
            return std::string();
        }
        const std::string asked = player.Text("ReplaceText");
        EXPECT_EQ(player.Text("ReplaceButton"), "Save all the same");
        constexpr std::string_view End = "\n\nSave it all the same?";
        EXPECT_TRUE(asked.ends_with(End)) << asked;
        player.Tap("KeepButton");
        return asked.substr(0, asked.size() - End.size());
    };
    const auto addDivision = [this](const char *place, int nation) {
        Division *division = editor->AddDivision(UnitStore::Make<Division>(Place(place), nation));
        division->Type = &DivisionDictionary::DvnType[1]; // none that could jump from aeroplanes
        return division->Index;
    };
    EXPECT_EQ(doubts(), "The Axis have no forces.\n\n"
                        "The Allies have no forces.\n\n"
                        "The Allies have no way to win.");
    addDivision("Berlin", Nations::GERMANY);
    const int british = addDivision("London", Nations::BRITAIN);
    editor->AlliedCasualtyTargetText->SetText("1000");
    EXPECT_EQ(doubts(), "") << "the Axis win if they hold out, the Allies by the losses they inflict";

    editor->AxisMandatory = {Place("Berlin")};
    editor->AlliedOptional = {Place("Hamburg"), Place("Berlin")};
    editor->AlliedOptionalsRequired = 1;
    EXPECT_EQ(doubts(), "The Axis hold all their objectives from the start, and win after one turn.");
    editor->AxisMandatory = {Place("London")};
    EXPECT_EQ(doubts(), "");
    editor->RandomReinforcementsDropdown->SetValue(1);
    editor->PartisanDropdown->SetValue(0);
    EXPECT_EQ(doubts(), "");
    editor->AlliedNavalDropdown->SetValue(1);
    editor->AxisNavalDropdown->SetValue(1);
    EXPECT_EQ(doubts(), "The Axis must hold London, but have no troops that can get there.\n\n"
                        "The Allies have no troops that can get to as many objectives as they must hold.");
    editor->AlliedNavalDropdown->SetValue(0);
    editor->AxisMandatory = {Place("Warsaw")};
    EXPECT_EQ(doubts(), "");

    const auto addSquadron = [this](const char *place) {
        return editor
            ->AddSquadron(UnitStore::Make<Squadron>(Place(place), Nations::BRITAIN, editor->DateInt, false,
                                                    false, 25.0f))
            ->Name;
    };
    const std::string stray = addSquadron("Berlin");
    EXPECT_EQ(doubts(), stray + " (Berlin) is based on enemy ground.");
    editor->VictoryYearDropdown->SetValue(4);
    editor->SquadronArrivalDate[0] = editor->DateInt + 6;
    EXPECT_EQ(doubts(), "") << "the base may have been taken by then";
    editor->SquadronArrivalDate[0] = 0;
    addSquadron("Munich");
    editor->DivisionArrivalDate[static_cast<std::size_t>(british)] = editor->DateInt + 30;
    const std::string name = editor->dvn[static_cast<std::size_t>(british)]->Name;
    editor->AlliedNavalDropdown->SetValue(1);
    editor->AxisMandatory = {Place("London")};
    player.TakePhone(720, 1280);
    player.Frames(3);
    player.Tap("SaveButton");
    player.Frames(3);
    player.TakePicture("editor-doubts");
    player.Tap("KeepButton");
    EXPECT_TRUE(doubts().ends_with(stray + " (Berlin) and 1 more are based on enemy ground.\n\n" + name +
                                   " (London) is to arrive when the mission is over."));

    SaveFile later;
    later.Version = SaveFile::LATEST_VERSION + 1;
    Open(later.ToText());
    EXPECT_TRUE(doubts().starts_with("A later version of the game made this mission."));
}

TEST_F(MissionFileTest, ADeletedFleetTakesItsSunkShipsAlong) {
    Open();
    MakeMission();
    SaveFile file = Save();
    for (ShipSave &ship : file.Ships)
        if (ship.TaskforceIndex == carriers->Index) {
            ship.Name = "Lost";
            ship.Damage = 1e6f;
        }
    ASSERT_GT(std::ranges::count(file.Ships, "Lost", &ShipSave::Name), 1);
    file.CustomMissionName = "Channel II";
    Open(file.ToText());
    editor->SelectBase(Place("Plymouth"));
    editor->TabSea();
    const auto slot = static_cast<std::size_t>(file.Ships.back().TaskforceIndex);
    editor->ItemToggle[slot]->SetOn(true);
    editor->AddOrder(MissionEditor::MISSIONEDITOR_DELETE);
    ASSERT_FALSE(editor->tf[slot]);
    const TaskForce *next = editor->AddTaskForce(Place("Plymouth"), CarrierGroup(), Nations::BRITAIN);
    ASSERT_TRUE(next && next->Index == static_cast<int>(slot)) << "its slot is free again";
    EXPECT_EQ(std::ranges::count(Save().Ships, "Lost", &ShipSave::Name), 0);
}

// Missions are shared. Whatever has become of one on its way, the editor neither falls over nor hangs.
TEST_F(MissionFileTest, DamagedMissionsDoNoHarm) {
    Open();
    MakeMission();
    Save();
    Open();
    Log::Enabled = false;
    for (const char *hopeless : {"", "[]", "mission", "{\"Locations\": 3, \"Ships\": [1, null, {}]}"})
        editor->LoadMission(hopeless);
    const std::string digits = "0123456789-.\"{}[],e";
    const auto at = [](std::size_t size) {
        return static_cast<std::size_t>(Random::Range(0, static_cast<int>(size)));
    };
    for (int round = 0; round < 60; ++round) {
        std::string damaged = text;
        for (int i = 0; i < 40; ++i) {
            // Numbers are hit most: a file that is no JSON any more is refused at once.
            const std::size_t place = damaged.find_first_of("0123456789", at(damaged.size()));
            if (place != std::string::npos)
                damaged.replace(place, 1,
                                round % 10 == 0 ? std::string(1, digits[at(digits.size())])
                                                : std::to_string(Random::Range(1, 2000000)));
        }
        UnitManager::ResetWarships();
        editor->LoadMission(damaged);
        editor->UpdateLocations();
        editor->UpdateDate();
        for (Location *place : {Place("London"), Place("Plymouth")}) {
            editor->SelectBase(place);
            editor->TabGround();
            editor->TabAir();
            editor->TabSea();
        }
    }
    editor->SaveGame();
}

} // namespace
} // namespace quorvan
