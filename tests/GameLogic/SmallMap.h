#pragma once

#include "AirAndNavy/AircraftDictionary.h"
#include "GameScreen.h"
#include "GroundForces/DivisionDictionary.h"
#include "GroundForces/VehicleDictionary.h"
#include "LocalisationManager.h"
#include "Model/Division.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/SeaRegion.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/UnitStore.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Files.h"
#include "platform/Random.h"
#include "scene/Scene.h"

#include <unistd.h>

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

// A screen that shows nothing, but remembers what it was told.
class SilentScreen : public GameScreen {
public:
    std::vector<std::string> Alerts;
    Location *Selected = nullptr;

    void PostAlert(std::string_view message) override { Alerts.emplace_back(message); }
    void SelectBase(Location *l) override { Selected = l; }
};

// A whole game on a map of six places, without a window. It is September 1939, Germany is at war with Britain
// and Poland, the player commands the Allies, and no units are in play yet.
//
//     North Sea (Allied)
//         |       Hamburg      Danzig          by sea: London, North Sea and Hamburg share the Atlantic,
//     London         |        /      |         Hamburg and Danzig the Baltic
//                  Berlin ------ Warsaw        by land: the lines
//
//     SmallMap map;
//     Division &guards = map.AddDivision(map.Berlin, Nations::GERMANY);
class SmallMap {
    SceneObject *places = nullptr; // made with the first place

public:
    Scene World;
    SilentScreen &ui = Make<SilentScreen>("Screen");
    GameLogic &game = Make<GameLogic>("Game");
    LocationManager &lman = Make<LocationManager>("Locations of the game");
    UnitManager &uman = Make<UnitManager>("Units");
    AI &ai = Make<AI>("Opponent");
    AI &fai = Make<AI>("Friend");
    VictoryCondition &victory = Make<VictoryCondition>("SmallMap"); // the campaign is called "SmallMap"

    Location &London = Add("London", Nations::BRITAIN, -1000, -120, {SeaRegion::REGION_ATLANTIC});
    Location &Hamburg =
        Add("Hamburg", Nations::GERMANY, -250, 110, {SeaRegion::REGION_ATLANTIC, SeaRegion::REGION_BALTIC});
    Location &Berlin = Add("Berlin", Nations::GERMANY, 0, 0, {});
    Location &Danzig = Add("Danzig", Nations::POLAND, 360, 210, {SeaRegion::REGION_BALTIC});
    Location &Warsaw = Add("Warsaw", Nations::POLAND, 520, -40, {});
    Location &NorthSea = Add("North Sea", Nations::BRITAIN, -650, 300, {SeaRegion::REGION_ATLANTIC});

    SmallMap() {
        ResetProcess();
        Files::SetDataFolder(std::filesystem::temp_directory_path() /
                             ("quorvan-test-" + std::to_string(getpid())));
        game.ui = lman.uiman = &ui;
        game.uman = lman.uman = &uman;
        game.lman = uman.lman = &lman;
        game.ai = &ai;
        game.fai = &fai;
        for (AI *planner : {&ai, &fai}) {
            planner->ui = &ui;
            planner->uman = &uman;
            planner->lman = &lman;
        }
        game.victory = &victory;
        game.date = Date(1939, 9, 1);
        uman.game = ai.game = fai.game = victory.Game = &game;
        fai.team = Teams::ALLIED;
        fai.OtherTeam = Teams::AXIS;

        Berlin.LandRoute = {&Hamburg, &Danzig, &Warsaw}; // the way back follows by itself
        Danzig.LandRoute = {&Warsaw};
        NorthSea.Ocean = true;
        NorthSea.TerrainTypeID = TerrainID::Ocean;

        World.Add("Texts")->Add<LocalisationManager>();
        World.Begin();
        Prepare();
    }
    ~SmallMap() {
        ResetProcess();
        std::filesystem::remove_all(Files::DataFolder());
    }

    // Builds the map's tables. Once more after a test has changed routes or owners.
    void Prepare() {
        lman.location.clear();
        for (const SceneObject *place : places->Children())
            lman.location.push_back(place->Get<Location>());
        for (Location *l : lman.location) {
            l->OriginalTeam = l->Team;
            l->OriginalNationality = l->Nationality;
            l->OriginalDefender = l->EffectiveNationality();
        }
        lman.Initialise();
        lman.CalculateAccessibility();
    }

    // Another place; takes part from the next Prepare on. The position is in km.
    Location &Add(const std::string &name, int nation, float x, float y, std::vector<int> seas) {
        if (!places)
            places = victory.Object()->AddChild("Locations");
        SceneObject *object = places->AddChild(name);
        object->SetLocalPosition({x / Utilities::Units2KM, y / Utilities::Units2KM, 0});
        Location &l = *object->Add<Location>();
        l.Name = name;
        l.Nationality = l.Homeland = nation;
        l.Team = Nations::GetTeam(nation);
        l.HomeTerritory = true;
        l.LandLocked = seas.empty();
        l.SeaRegion = std::move(seas);
        l.TerrainTypeID = TerrainID::Farmland;
        l.TerrainImage = places;
        l.TerrainImageIndex = 0;
        return l;
    }

    // Units in play. Divisions are of the catalogue's plain type, with experience 50 and not dug in.
    Division &AddDivision(Location &l, int nation, int men = 10000, int tanks = 0, int guns = 0) {
        Division *division = UnitStore::Make<Division>(
            "Division", &l, nation, &DivisionDictionary::DvnType[0], men, tanks, guns, 50, 0.0f, false);
        division->Experience = 50;
        return *uman.AddDivision(division);
    }
    Squadron &AddSquadron(Location &l, int nation, std::string_view aircraft, int strength = 20) {
        for (const AircraftType &type : AircraftDictionary::AcType)
            if (type.Name == aircraft)
                return *uman.AddSquadron(
                    UnitStore::Make<Squadron>("Squadron", &l, nation, &type, strength, 50.0f, true));
        throw std::invalid_argument(std::string(aircraft));
    }
    TaskForce &AddTaskForce(Location &l, int nation, std::string_view shipClass, int ships = 1) {
        WarshipType *type = WarshipType::GetShipTypeByName(shipClass);
        if (!type)
            throw std::invalid_argument(std::string(shipClass));
        return *uman.AddTaskForce(
            UnitStore::Make<TaskForce>("Task Force", &l, nation, type, ships, nullptr, 0, nullptr, 0));
    }

private:
    template <class T>
    T &Make(const std::string &name) {
        return *World.Add(name)->Add<T>();
    }

    // What outlives a scene.
    static void ResetProcess() {
        GameLogic::ResetStatics();
        GameLogic::Campaign = "SmallMap";
        GameLogic::DateStatic = Utilities::DateInt(9, 1939);
        SandboxManager::Reset();
        Nations::ResetDiplomacy();
        for (const int nation : {Nations::GERMANY, Nations::BRITAIN, Nations::POLAND})
            Nations::DiplomaticStatus[nation] = Nations::OldDiplomaticStatus[nation] =
                Nations::DIPLOMACY_AT_WAR;
        Teams::AxisTeamNation = Teams::AlliedTeamNation = Nations::NONE;
        LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH;
        UnitManager::ResetWarships();
        UnitStore::Clear();
        VehicleDictionary::Initialise();
        Random::Seed(1);
    }
};

} // namespace quorvan
