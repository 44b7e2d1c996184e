#include "AirAndNavy/ShipDictionary.h"
#include "AirAndNavy/TaskForceDictionary.h"
#include "EditorTest.h"
#include "GameScreen/UIManager.h"
#include "GroundForces/DivisionDictionary.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Ship.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/Utilities.h"
#include "interface/Dropdown.h"
#include "interface/Slider.h"
#include "interface/TextField.h"
#include "interface/Toggle.h"
#include "scene/Scene.h"

#include <set>

namespace quorvan {
namespace {

class EditorUnitsTest : public EditorTest {
protected:
    void OpenAt(const std::string &place, const std::string &tabButton) {
        Open();
        player.Tap(place);
        player.Tap(tabButton);
    }

    SceneObject *Item(std::size_t position) const {
        return editor->UnitListItemGridTransform->Children()[position];
    }
    void Tick(std::size_t position) {
        Item(position)->Get<Toggle>()->SetOn(true);
        player.Frames();
    }
    std::size_t Listed() const { return editor->UnitListItemGridTransform->Children().size(); }

    TaskForce *AddCarriers(const std::string &place) {
        for (const TaskForceType &type : TaskForceDictionary::TFType)
            if (type.Nationality == Nations::BRITAIN &&
                std::ranges::count(type.ShipClass, WarshipType::CARRIER))
                return editor->AddTaskForce(Place(place), &type, Nations::BRITAIN);
        return nullptr;
    }

    // A class can build as many ships as it has names; those of the mission count, and no others.
    static void ExpectClassesToKnowTheirShips() {
        for (const WarshipType &type : ShipDictionary::ShType)
            EXPECT_EQ(type.ExistingShips, std::ranges::count(UnitManager::Ships, &type, &Ship::Type))
                << type.Name;
    }

    int Aboard(const TaskForce *fleet) const {
        return static_cast<int>(std::ranges::count_if(
            editor->sqn, [fleet](const Squadron *s) { return s && s->InTaskForce(fleet); }));
    }
};

TEST_F(EditorUnitsTest, ChosenUnitsTakeTheLowestFreeSlots) {
    OpenAt("Berlin", "GroundTabButton");
    EXPECT_EQ(player.Text("NationDropdown"), "Germany");
    player.Choose("UnitDropdown", "Panzergrenadier Division");
    for (int i = 0; i < 3; ++i)
        player.Tap("AddUnitButton");
    ASSERT_EQ(Listed(), 3U);
    EXPECT_EQ(editor->dvn[1]->Type, &DivisionDictionary::DvnType[2]);
    EXPECT_EQ(editor->dvn[1]->Location, Place("Berlin"));
    EXPECT_EQ(player.Text("GroundTabButton"), "Ground *");
    for (const auto &[language, caption] : {std::pair{LocalisationManager::LANGUAGE_SPANISH, "Terrestre *"},
                                            {LocalisationManager::LANGUAGE_ENGLISH, "Ground *"}}) {
        LocalisationManager::SELECTED_LANGUAGE = language;
        player.Scene().Find<LocalisationManager>()->SetLanguage();
        EXPECT_EQ(player.Text("GroundTabButton"), caption);
    }

    player.Tap("ItemGrid/" + Item(1)->Name);
    const Division *last = editor->dvn[2];
    Item(0)->Get<Toggle>()->SetOn(false);
    Tick(1);
    EXPECT_EQ(editor->mode, UIManager::MODE_SELECT);
    player.Tap("DeleteButton");
    EXPECT_FALSE(player.IsShown("OnScreenButtons"));
    EXPECT_FALSE(editor->dvn[1]);
    EXPECT_EQ(editor->dvn[2], last);
    player.Tap("AddUnitButton");
    EXPECT_TRUE(editor->dvn[1]);
    player.Tap("AddUnitButton");
    EXPECT_EQ(editor->dvn[3]->Index, 3);

    for (const char *answer : {"KeepButton", "ReplaceButton"}) { // of several at once
        Tick(1);
        Tick(2);
        player.Tap("DeleteButton");
        EXPECT_TRUE(editor->dvn[1] && editor->dvn[2]);
        EXPECT_EQ(player.Text("ReplaceText"), "2 units will be deleted.");
        player.Tap(answer);
    }
    EXPECT_FALSE(editor->dvn[1] || editor->dvn[2]);
    EXPECT_TRUE(editor->dvn[0] && editor->dvn[3]);
}

TEST_F(EditorUnitsTest, ListsOfferWhatTheNationHasAtTheDate) {
    OpenAt("Berlin", "AirTabButton");
    const auto offered = [this](const std::string &text) {
        return std::ranges::count(editor->UnitDropdown->Options(), text, &Dropdown::Option::Text) > 0;
    };
    EXPECT_EQ(editor->UnitDropdown->Options()[0].Text, "Any");
    EXPECT_TRUE(offered(AircraftType::ClassName(AircraftType::LEVEL_BOMBER)));
    EXPECT_FALSE(offered(""));
    player.Choose("UnitDropdown", AircraftType::ClassName(AircraftType::LEVEL_BOMBER));
    player.Tap("AddUnitButton");
    ASSERT_TRUE(editor->sqn[0]);
    EXPECT_EQ(editor->sqn[0]->Type->Class, AircraftType::LEVEL_BOMBER);

    player.Tap("SeaTabButton");
    for (const Dropdown::Option &option : editor->UnitDropdown->Options())
        EXPECT_EQ(TaskForceType::GetTaskForceTypeByName(option.Text)->Nationality, Nations::GERMANY);
    player.Tap("AddUnitButton");
    EXPECT_FALSE(editor->tf[0]);
    EXPECT_EQ(player.Text("AlertText"), "Cannot create taskforce at landlocked base");

    player.Tap("Paris"); // another nation: its own units are offered
    EXPECT_EQ(player.Text("NationDropdown"), "France");
    EXPECT_FALSE(offered("German Destroyer Group"));
}

TEST_F(EditorUnitsTest, SquadronsNeedLand) {
    Open();
    editor->SelectBase(Place("English Channel"));
    editor->TabAir();
    player.Tap("AddUnitButton");
    EXPECT_FALSE(editor->sqn[0]);
    EXPECT_EQ(player.Text("AlertText"), "Cannot create squadron in ocean");
    editor->TabSea();
    player.Tap("AddUnitButton");
    EXPECT_TRUE(editor->tf[0]);
}

TEST_F(EditorUnitsTest, CarriersBringTheirSquadronsAndTakeThemAlong) {
    OpenAt("Liverpool", "SeaTabButton");
    TaskForce *fleet = AddCarriers("Liverpool");
    ASSERT_TRUE(fleet);
    const int wing = fleet->AirWingCapacity();
    ASSERT_GT(wing, 0);
    EXPECT_EQ(Aboard(fleet), wing);

    // Squadrons aboard go nowhere by themselves, but with their fleet.
    editor->TabAir();
    ASSERT_EQ(static_cast<int>(Listed()), wing);
    Tick(0);
    player.Tap("MoveButton");
    player.Tap("Belfast");
    EXPECT_EQ(editor->sqn[0]->Location, Place("Liverpool"));
    player.Tap("Liverpool");
    player.Tap("SeaTabButton");
    Tick(0);
    player.Tap("MoveButton");
    EXPECT_EQ(player.Text("OrderText"), "Move units...");
    player.Tap("Belfast");
    EXPECT_EQ(editor->SelectedBase, Place("Belfast"));
    EXPECT_EQ(fleet->Location, Place("Belfast"));
    EXPECT_EQ(editor->sqn[0]->Location, Place("Belfast"));
    EXPECT_FALSE(player.IsShown("OrderText"));

    // A copy has ships and squadrons of its own.
    Tick(0);
    player.Tap("CopyButton");
    const TaskForce *copy = editor->tf[1];
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->TotalShipCount(), fleet->TotalShipCount());
    EXPECT_EQ(Aboard(copy), wing);
    EXPECT_NE(copy->Ships[0], fleet->Ships[0]);

    const std::size_t ships = UnitManager::Ships.size();
    Tick(0);
    player.Tap("DeleteButton");
    EXPECT_FALSE(editor->tf[0]);
    EXPECT_EQ(Aboard(fleet), 0);
    EXPECT_EQ(Aboard(copy), wing);
    EXPECT_EQ(UnitManager::Ships.size(), ships - static_cast<std::size_t>(fleet->TotalShipCount()));
    ExpectClassesToKnowTheirShips();
}

// Whoever gets the slot of a deleted reinforcement must not wait for its month.
TEST_F(EditorUnitsTest, NewUnitsAreThereAtTheStart) {
    Open();
    player.Tap("Hamburg");
    for (const char *tab : {"GroundTabButton", "AirTabButton", "SeaTabButton"}) {
        SCOPED_TRACE(tab);
        player.Tap(tab);
        player.Tap("AddUnitButton");
        player.Hold("ItemGrid/" + Item(0)->Name, 0.6f);
        editor->ArrivalDateSlider->SetValue(editor->ArrivalDateSlider->Highest());
        player.Tap("Head/Close");
        EXPECT_TRUE(player.Text("ItemGrid/" + Item(0)->Name).ends_with("Arrives February 1939"));
        Tick(0);
        player.Tap("DeleteButton");
        player.Tap("AddUnitButton");
        EXPECT_TRUE(player.Text("ItemGrid/" + Item(0)->Name).ends_with("Present at mission start"));
    }
}

// Ticks belong to one kind of unit. A move that still waits when another tab opens moves nothing.
TEST_F(EditorUnitsTest, TicksAreNotTakenForUnitsOfAnotherKind) {
    OpenAt("Berlin", "AirTabButton");
    player.Tap("AddUnitButton");
    player.Tap("GroundTabButton");
    player.Tap("AddUnitButton");
    Tick(0);
    player.Tap("MoveButton");
    player.Tap("AirTabButton");
    player.Tap("Hamburg");
    EXPECT_EQ(editor->sqn[0]->Location, Place("Berlin"));
    EXPECT_EQ(editor->dvn[0]->Location, Place("Berlin"));
    EXPECT_FALSE(player.IsShown("OnScreenButtons"));
}

TEST_F(EditorUnitsTest, ACopiedDivisionIsAsStrongButHasItsOwnName) {
    OpenAt("Berlin", "GroundTabButton");
    player.Tap("AddUnitButton");
    Division &from = *editor->dvn[0];
    from.Strength = 7777;
    from.Morale = 61;
    from.AIStatic = true;
    Tick(0);
    player.Tap("CopyButton");
    const Division *copy = editor->dvn[1];
    ASSERT_TRUE(copy);
    EXPECT_EQ(copy->Strength, 7777);
    EXPECT_EQ(copy->Morale, 61);
    EXPECT_TRUE(copy->AIStatic);
    EXPECT_NE(copy->Name, from.Name);
}

TEST_F(EditorUnitsTest, DetailsWriteStraightIntoTheDivision) {
    OpenAt("Berlin", "GroundTabButton");
    player.Tap("AddUnitButton");
    Division &division = *editor->dvn[0];
    division.Experience = 33.3f;
    player.Hold("ItemGrid/" + Item(0)->Name, 0.6f);
    ASSERT_TRUE(player.IsShown("UnitDetailsPanel"));
    EXPECT_FLOAT_EQ(division.Experience, 33.3f) << "looking changes nothing";
    EXPECT_EQ(player.Text("UnitXPLabel"), "33");
    EXPECT_EQ(player.Text("ArrivalDateLabel"), "January 1939");

    player.Tap("UnitNameField");
    player.Type(" B");
    EXPECT_TRUE(division.Name.ends_with(" B"));
    for (const auto &[typed, men] :
         {std::pair{" 1234 ", 1234}, {"12,000", 1234}, {"", 1234}, {"+5", 5}, {"30998500", 500000}}) {
        editor->DivisionMenField->SetText(typed);
        EXPECT_EQ(division.Strength, men) << typed;
    }
    EXPECT_EQ(editor->DivisionMenField->Text(), "500000") << "as many as the game takes";
    player.Tap("DivisionMenField");
    player.Key("End");
    for (int digit = 0; digit < 6; ++digit)
        player.Key("Backspace");
    player.Tap("Frame/Head");
    EXPECT_EQ(division.Strength, 500000) << "who rubs out a number and writes no other wants no other";
    const auto armoured = std::ranges::find_if(editor->DvnTypeDropdown->Options(), [](const auto &option) {
        return option.Text.find("\n(") != std::string::npos;
    });
    ASSERT_NE(armoured, editor->DvnTypeDropdown->Options().end());
    editor->DvnTypeDropdown->SetValue(
        static_cast<int>(armoured - editor->DvnTypeDropdown->Options().begin()));
    EXPECT_TRUE(armoured->Text.starts_with(division.Type->Name));

    editor->ArrivalDateSlider->SetValue(editor->ArrivalDateSlider->Highest());
    player.Tap("Head/Close");
    EXPECT_FALSE(player.IsShown("UnitDetailsPanel"));
    EXPECT_TRUE(player.Text("ItemGrid/" + Item(0)->Name).ends_with("Arrives February 1939"));
}

TEST_F(EditorUnitsTest, TypesFollowTheNationAtOnce) {
    OpenAt("Hamburg", "GroundTabButton");
    for (const char *tab : {"GroundTabButton", "AirTabButton", "SeaTabButton"}) {
        player.Tap(tab);
        player.Tap("AddUnitButton");
        player.Hold("ItemGrid/" + Item(0)->Name, 0.6f);
        player.Choose("UnitDetailsNationDropdown", "Italy");
        player.Tap("Head/Close");
    }
    ASSERT_TRUE(editor->dvn[0] && editor->sqn[0] && editor->tf[0]);
    EXPECT_EQ(editor->dvn[0]->Type->Nationality, Nations::ITALY);
    EXPECT_EQ(editor->DvnTypeDropdown->ChosenText(), editor->dvn[0]->Type->Name);
    EXPECT_EQ(editor->sqn[0]->Type->Nationality, Nations::ITALY);
    EXPECT_EQ(editor->SqnAcTypeDropdown->ChosenText(), editor->sqn[0]->Type->Name);
    EXPECT_EQ(editor->ShipTypeDropdownList.front()->Nationality, Nations::ITALY);
}

// A unit that is there from the beginning must not become a reinforcement because the mission starts earlier.
TEST_F(EditorUnitsTest, AUnitPresentAtTheStartStaysSoWhenTheStartIsMoved) {
    OpenAt("Berlin", "GroundTabButton");
    player.Tap("AddUnitButton");
    editor->OpenUnitDetails(editor->dvn[0]);
    editor->ArrivalDateSlider->SetValue(editor->ArrivalDateSlider->Highest());
    editor->ArrivalDateSlider->SetValue(editor->ArrivalDateSlider->Lowest());
    editor->CloseUnitDetails();
    editor->YearDropdown->SetValue(0);
    editor->RefreshDivisionList();
    EXPECT_TRUE(player.Text("ItemGrid/" + Item(0)->Name).ends_with("Present at mission start"));
}

TEST_F(EditorUnitsTest, ASquadronKeepsItsAircraftWhenTheStartIsMoved) {
    OpenAt("Berlin", "AirTabButton");
    player.Tap("AddUnitButton");
    const AircraftType *type = editor->sqn[0]->Type;
    for (const int year : {9, 0}) { // out of date, and not yet built
        editor->YearDropdown->SetValue(year);
        editor->OpenUnitDetails(editor->sqn[0]);
        EXPECT_EQ(player.Text("SqnAcTypeDropdown"), type->Name);
        EXPECT_EQ(editor->sqn[0]->Type, type);
        editor->CloseUnitDetails();
    }
}

TEST_F(EditorUnitsTest, ShipsAreRenamedReclassedRemovedAndAdded) {
    OpenAt("Liverpool", "SeaTabButton");
    TaskForce *fleet = AddCarriers("Liverpool");
    ASSERT_TRUE(fleet);
    editor->OpenUnitDetails(fleet);
    const auto row = [this](std::size_t i) { return editor->ShipItemParent->Children()[i]; };
    const std::size_t ships = fleet->Ships.size();
    ASSERT_EQ(editor->ShipItemParent->Children().size(), ships + 1);

    Ship *carrier =
        *std::ranges::find_if(fleet->Ships, [](Ship *s) { return s->Type->SquadronCapacity > 0; });
    const std::size_t position =
        static_cast<std::size_t>(std::ranges::find(fleet->Ships, carrier) - fleet->Ships.begin());
    auto *name = row(position)->Children()[0]->Get<TextField>();
    name->SetText("Renown");
    EXPECT_EQ(carrier->Name, "Renown");
    editor->UnitXPSlider->SetValue(80);
    EXPECT_EQ(carrier->Experience, 80) << "a fleet is as good as its crews";
    const int capacity = carrier->Type->SquadronCapacity, aboard = Aboard(fleet);
    row(position)->Children()[2]->Get<Button>()->Press();
    EXPECT_EQ(fleet->Ships.size(), ships - 1);
    EXPECT_EQ(Aboard(fleet), aboard - capacity);
    EXPECT_FALSE(std::ranges::count(UnitManager::Ships, carrier));

    row(ships - 1)->Children()[0]->Get<Button>()->Press(); // below the last ship
    ASSERT_EQ(fleet->Ships.size(), ships);
    EXPECT_EQ(fleet->Ships[ships - 1]->Type, fleet->Ships[ships - 2]->Type);
    auto *classes = row(0)->Children()[1]->Get<Dropdown>();
    classes->SetValue(classes->Value() == 0 ? 1 : 0);
    EXPECT_EQ(classes->ChosenText(),
              fleet->Ships[0]->Type->Name + " " + WarshipType::ClassString(fleet->Ships[0]->Type->Class));

    ExpectClassesToKnowTheirShips();

    while (!fleet->Ships.empty())
        row(0)->Children()[2]->Get<Button>()->Press();
    EXPECT_EQ(editor->ShipItemParent->Children().size(), 1U);
    row(0)->Children()[0]->Get<Button>()->Press();
    EXPECT_EQ(fleet->Ships.at(0)->Nationality, Nations::BRITAIN);
    ExpectClassesToKnowTheirShips();
}

// Several nations have classes of one name, and a nation may have two.
TEST_F(EditorUnitsTest, AShipIsOfTheClassThatWasPicked) {
    Open();
    editor->DateInt = Utilities::DateInt(6, 1943);
    for (const TaskForceType &type : TaskForceDictionary::TFType)
        if (type.Nationality == Nations::AUSTRALIA && !editor->tf[0])
            editor->AddTaskForce(Place("Liverpool"), &type, Nations::AUSTRALIA);
    const TaskForce *fleet = editor->tf[0];
    ASSERT_TRUE(fleet);
    editor->OpenUnitDetails(editor->tf[0]);
    auto *classes = editor->ShipItemParent->Children()[0]->Children()[1]->Get<Dropdown>();
    std::set<const WarshipType *> given;
    for (int i = 0; i < static_cast<int>(classes->Options().size()); ++i) {
        classes->SetValue(i);
        EXPECT_EQ(fleet->Ships[0]->Type->Nationality, Nations::AUSTRALIA) << classes->ChosenText();
        given.insert(fleet->Ships[0]->Type);
    }
    EXPECT_EQ(given.size(), classes->Options().size());
}

TEST_F(EditorUnitsTest, UnitsRisenAtAPlaceBelongToWhoeverHoldsIt) {
    Open();
    Location *paris = Place("Paris");
    EXPECT_EQ(editor->AddDivision(paris, Nations::POLAND)->Nationality, Nations::FRANCE);
    paris->Team = Teams::AXIS;
    EXPECT_EQ(editor->AddDivision(paris, Nations::GENERIC)->Nationality, Nations::GERMANY);
    const Squadron *italian = editor->AddSquadron(paris, Nations::ITALY);
    ASSERT_TRUE(italian);
    EXPECT_EQ(italian->Nationality, Nations::ITALY);
    EXPECT_EQ(italian->Team, Teams::AXIS);
    EXPECT_FALSE(editor->AddTaskForce(Place("Le Havre"), Nations::COMMUNIST_CHINA));
}

TEST_F(EditorUnitsTest, RandomForcesStandOnlyWhereTheyCan) {
    Open();
    for (Location *place : editor->location)
        place->Size = 100;
    Location *paris = Place("Paris");
    paris->Team = Teams::AXIS;
    editor->AddRandomLandUnits();
    editor->AddRandomAirUnits();
    editor->AddRandomNavalUnits();
    const auto at = [](const auto &units, const Location *place) {
        return std::ranges::count_if(units,
                                     [place](const auto *unit) { return unit && unit->Location == place; });
    };
    for (const Location *place : editor->location) {
        SCOPED_TRACE(place->Name);
        const bool part = editor->locationEnabled[static_cast<std::size_t>(place->LocationManagerIndex)];
        EXPECT_EQ(at(editor->dvn, place) > 0, part && !place->Ocean);
        if (!part || place->LandLocked || place->Ocean) {
            EXPECT_EQ(at(editor->tf, place), 0);
        }
    }
    const auto division =
        std::ranges::find_if(editor->dvn, [&](const Division *d) { return d->Location == paris; });
    EXPECT_EQ((*division)->Team, Teams::AXIS);
    EXPECT_EQ((*division)->Nationality, Nations::GetOccupiedNationality(Nations::FRANCE));
}

} // namespace
} // namespace quorvan
