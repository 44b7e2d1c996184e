#include "GameLogic/CampaignGame.h"

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/TaskForceType.h"
#include "Model/UnitStore.h"
#include "TurnEngine/SaveFile.h"
#include "platform/Log.h"

#include <gtest/gtest.h>

#include <sys/wait.h>
#include <unistd.h>

#include <limits>
#include <set>

using namespace quorvan;

namespace {

// The latest autosave, without the time of writing.
SaveFile Autosave() {
    SaveFile file =
        SaveFile::FromText(Files::ReadText(SaveFile::SlotPath(GameLogic::SaveSlot)).value()).value();
    file.DateModified.clear();
    return file;
}

SaveFile Save(GameLogic &game) {
    game.SaveGame();
    return Autosave();
}

// A new scene that continues the given file.
class Continued : public CampaignGame {
public:
    bool Loaded;

    explicit Continued(const std::string &text) {
        GameLogic::NewGame = false;
        GameLogic::LoadFile = (Files::DataFolder() / "mission.qvm").string();
        Files::WriteText(GameLogic::LoadFile, text);
        Loaded = game.LoadEncodedFile();
    }
    explicit Continued(const SaveFile &file) : Continued(file.ToText()) {}
};

std::string Play(CampaignGame &game) {
    Random::Seed(3);
    game.LetComputerPlayAll();
    game.uman.SqnCount = game.uman.TfCount = 1000; // a file doesn't tell of slots that are empty again
    game.PlayTurn();
    game.PlayTurn();
    return Save(game.game).ToText();
}

class SavedGame : public testing::Test {
protected:
    void SetUp() override {
        Log::Clear();
        Random::Seed(1);
    }

    static int Warnings() {
        return static_cast<int>(std::count_if(Log::Lines().begin(), Log::Lines().end(), [](const auto &line) {
            return line.starts_with("Warning") || line.starts_with("Error");
        }));
    }

    // A small mission with a unit of every kind.
    static SaveFile Mission() {
        CampaignGame game("Husky");
        SaveFile file = Save(game.game);
        file.CustomMission = true;
        file.CustomMissionName = "Test";
        for (LocationSave &location : file.Locations)
            location.Temperature = location.WeatherQuality = {}, location.SnowCovered = {};
        file.Divisions.resize(2);
        file.Squadrons.clear();
        file.Taskforces.clear();
        file.Ships.clear();
        return file;
    }
    // All of a side that don't lie there already.
    static void SendAircraft(CampaignGame &game, int team, const std::string &place, int order) {
        for (Squadron *squadron : game.uman.sqn)
            if (squadron && squadron->Team == team && squadron->Location->Name != place)
                game.game.AddOrder(squadron, game.lman.GetLocation(place), order);
    }
    static int Place(const SaveFile &file, std::string_view name) {
        const auto found = std::find_if(file.Locations.begin(), file.Locations.end(),
                                        [name](const LocationSave &l) { return l.Name == name; });
        return static_cast<int>(found - file.Locations.begin());
    }
};

} // namespace

TEST_F(SavedGame, GoesOnAsIfNothingHadHappened) {
    for (const char *key : {"Europe1939", "WesternDesert", "EuropeSandbox1942"}) {
        SaveFile saved;
        std::string unbroken;
        {
            Random::Seed(1);
            CampaignGame game(key);
            for (int turn = 0; turn < 4; ++turn)
                game.PlayTurn();
            saved = Autosave();
            unbroken = Play(game);
        }
        Continued game(saved);
        ASSERT_TRUE(game.Loaded);
        EXPECT_EQ(Save(game.game).ToText(), saved.ToText()) << key;
        EXPECT_EQ(Play(game), unbroken) << key;
    }
    EXPECT_EQ(Warnings(), 0);
}

TEST_F(SavedGame, ATurnLeftInItsMiddleKeepsEveryOrderAndTheComputersPlans) {
    const auto orders = [](const GameLogic &game) {
        std::vector<std::string> texts;
        for (const Order *order : game.order)
            if (order)
                texts.push_back(order->Unit->Name + Order::GetDescription(order->Type) +
                                order->Location->Name);
        return texts;
    };
    const auto finish = [](CampaignGame &game) {
        Random::Seed(3);
        game.uman.SqnCount = game.uman.TfCount = 1000;
        game.game.EndTurn();
        return Autosave().ToText();
    };
    for (const char *key : {"Europe1944", "WesternDesert"}) {
        SaveFile saved;
        std::vector<std::string> given;
        std::string unbroken;
        {
            CampaignGame game(key);
            game.PlayTurn();
            game.game.StartTurn(false, false);
            game.GiveWildOrders();
            given = orders(game.game);
            game.game.SaveGame(0);
            saved = Autosave();
            unbroken = finish(game);
        }
        saved.Orders.push_back({Order::ORDER_CAP, 1999, 0}); // of a unit that is no more
        saved.Orders.push_back({50, 0, 0});                  // no order at all
        Continued game(saved);
        game.LetComputerPlayAll();
        game.game.StartTurn(false, false);
        EXPECT_EQ(orders(game.game), given) << key;
        EXPECT_EQ(finish(game), unbroken) << key;
    }
}

// What is neither written nor read is missing in both games above.
TEST_F(SavedGame, KeepsTalliesSettingsAndWhoIsStillToCome) {
    using Logic = GameLogic;
    constexpr std::array tallies{&Logic::IndustryDamageTotal, &Logic::SavedIndustryPoints,
                                 &Logic::TotalCasualties,     &Logic::GroundCasualties,
                                 &Logic::TankCasualties,      &Logic::AircrewCasualties,
                                 &Logic::AircraftCasualties,  &Logic::SailorCasualties,
                                 &Logic::ShipCasualties,      &Logic::PoWCasualties};
    const auto tally = [](std::size_t i) { return Logic::PerTeam{10 + static_cast<int>(i), 20}; };
    SaveFile file;
    {
        CampaignGame game("Husky");
        for (std::size_t i = 0; i < tallies.size(); ++i)
            game.game.*tallies[i] = tally(i);
        Division *relief = UnitStore::Make<Division>("Relief", game.lman.location[0], Nations::BRITAIN,
                                                     game.uman.dvn[0]->Type, 9000, 0, 0, 50, 0.0f, false);
        game.uman.Reinforcements = {{GameLogic::DateStatic + 1, {relief}, {}, {}, false}};
        game.game.victory->AIAggression = {150, 70};
        game.game.DiplomaticRequestsMade[Nations::USSR] = true;
        game.game.SovietsFightOnlyFinland = false;
        game.ui.NewsQueue.emplace_back(1, "Warsaw has fallen.");
        file = Save(game.game);
    }
    file.AlliedOptional = {"Palermo", "Malta", "Tunis"}, file.AlliedOptionalsRequired = 2;
    file.AxisOptional = {"Tunis"}, file.AxisOptionalsRequired = std::numeric_limits<int>::max();
    Continued game(file);
    EXPECT_EQ(game.game.victory->AlliedOptionalsRequired, 2);
    EXPECT_EQ(game.game.victory->AxisOptionalsRequired, 2)
        << "more than there are, but a number to reckon with";
    EXPECT_EQ(game.game.ai->ScenarioAggression, 150);
    EXPECT_EQ(game.game.fai->ScenarioAggression, 70);
    EXPECT_TRUE(game.game.DiplomaticRequestsMade[Nations::USSR]);
    EXPECT_FALSE(game.game.SovietsFightOnlyFinland);
    EXPECT_EQ(game.ui.NewsQueue.back().Message, "Warsaw has fallen.");
    for (std::size_t i = 0; i < tallies.size(); ++i)
        EXPECT_EQ(game.game.*tallies[i], tally(i)) << i;
    ASSERT_EQ(game.uman.Reinforcements.size(), 1U);
    const ReinforcementGroup &group = game.uman.Reinforcements[0];
    EXPECT_EQ(group.ArrivalDate, GameLogic::DateStatic + 1);
    EXPECT_EQ(group.dvn.at(0)->Name, "Relief");
    EXPECT_FALSE(group.InvasionForce); // comes only to land that its side holds
}

TEST_F(SavedGame, ShipsMayHaveChangedSides) {
    SaveFile file;
    {
        CampaignGame game("Europe1939");
        file = Save(game.game);
    }
    for (TaskforceSave &fleet : file.Taskforces)
        if (fleet.Nationality == Nations::FRANCE)
            fleet.Nationality = Nations::VICHY_FRANCE;
    Continued game(file);
    EXPECT_TRUE(std::ranges::any_of(game.uman.tf, [](const TaskForce *fleet) {
        return fleet && fleet->Nationality == Nations::VICHY_FRANCE && !fleet->Ships.empty();
    }));
    EXPECT_EQ(Warnings(), 0);
}

TEST_F(SavedGame, KeepsTheUpgradesThatOlderVersionsWroteAsOneText) {
    std::string text;
    {
        CampaignGame game("Husky");
        game.PlayTurn();
        SaveFile file = Autosave();
        file.Upgrades = {"", ""};
        text = file.ToText();
    }
    const std::string_view list = R"("Upgrades":["",""])";
    ASSERT_NE(text.find(list), std::string::npos);
    text.replace(text.find(list), list.size(), R"("Upgrades":"No. 92 Squadron upgrades.\n")");
    EXPECT_EQ(Continued(text).game.UpgradeString[Teams::ALLIED], "No. 92 Squadron upgrades.\n");
}

TEST_F(SavedGame, SeasStayWithTheSideThatRulesThem) {
    SaveFile file = Mission();
    LocationSave &sea = file.Locations[static_cast<std::size_t>(Place(file, "Central Mediterranean"))];
    sea.Team = 1 - sea.Team;
    Continued game(file);
    EXPECT_EQ(game.lman.GetLocation("Central Mediterranean")->Team, sea.Team);
}

TEST_F(SavedGame, MissionsBeginWithTheWeatherOfTheirSeason) {
    SaveFile file = Mission();
    const auto temperature = [&file](const char *date) {
        file.Date = date;
        return Continued(file).lman.GetLocation("Palermo")->Temperature;
    };
    EXPECT_LT(temperature("01/15/1943 00:00:00"), temperature("07/15/1943 00:00:00"));
}

TEST_F(SavedGame, ObjectivesOffTheMapDecideNothing) {
    SaveFile file = Mission();
    file.AxisTerritoryVictory = file.AlliedTerritoryVictory = true;
    file.AxisMandatory = {"Tokyo"}, file.AxisOptional = {}, file.AxisOptionalsRequired = 0;
    file.AlliedMandatory = {"Malta"}, file.AlliedOptional = {"Osaka"}, file.AlliedOptionalsRequired = 1;
    Continued game(file);
    game.game.CheckVictoryConditions();
    EXPECT_EQ(game.game.victor, Teams::ALLIED);
}

TEST_F(SavedGame, RefusesWhatCannotBePlayed) {
    class Screen : public GameScreen {
    public:
        int Returned = 0;
        void ReturnToMenu() override { ++Returned; }
    };
    SaveFile unknown = Mission(), nowhere = unknown, empty = unknown;
    unknown.CampaignName = "../Husky";
    for (LocationSave &location : nowhere.Locations)
        location.Name += "?";
    empty.Locations.clear();
    for (const std::string &text :
         {unknown.ToText(), nowhere.ToText(), empty.ToText(), std::string("{\"Lo")}) {
        CampaignGame game("Husky");
        Screen &screen = *game.World.Add("Observer")->Add<Screen>();
        game.game.ui = &screen;
        const VictoryCondition *campaign = game.game.victory;
        GameLogic::LoadFile = (Files::DataFolder() / "mission.qvm").string();
        Files::WriteText(GameLogic::LoadFile, text);
        EXPECT_FALSE(game.game.LoadEncodedFile());
        EXPECT_EQ(screen.Returned, 1);
        EXPECT_EQ(game.game.victory, campaign);
        EXPECT_NE(game.uman.dvn[0], nullptr);
    }
}

TEST_F(SavedGame, FindsPlacesByName) {
    SaveFile file = Mission();
    LocationSave unknown;
    unknown.Name = "Atlantis";
    file.Locations.insert(file.Locations.begin(), unknown);
    file.Divisions[0].LocationIndex = Place(file, "Palermo");
    file.Divisions[1].LocationIndex = 0;
    file.Divisions[1].ID = 5;
    file.Locations.erase(file.Locations.begin() + Place(file, "Tripoli"));
    Continued game(file);
    ASSERT_TRUE(game.Loaded);
    EXPECT_EQ(game.uman.dvn[static_cast<size_t>(file.Divisions[0].ID)]->Location,
              game.lman.GetLocation("Palermo"));
    EXPECT_EQ(game.uman.dvn[5], nullptr);
    EXPECT_EQ(game.lman.GetLocation("Tripoli"), nullptr);
    for (const Location *location : game.lman.location)
        for (const Location *neighbour : location->LandRoute)
            EXPECT_NE(neighbour->Name, "Tripoli");
    EXPECT_TRUE(game.game.isCustomMission);
    game.PlayTurn();
}

// A campaign may have lost a place since the game was saved.
TEST_F(SavedGame, KeepsItsOwnPlaces) {
    SaveFile file;
    {
        CampaignGame game("SiegfriedLine");
        ASSERT_EQ(game.lman.GetLocation("Munich"), nullptr);
        file = Save(game.game);
    }
    LocationSave munich;
    munich.Name = "Munich";
    munich.Nationality = Nations::GERMANY;
    munich.Damage = 12;
    file.Locations.insert(file.Locations.begin() + 3, munich);
    file.Locations.push_back(munich); // a second one of the name is nowhere
    for (DivisionSave &record : file.Divisions)
        record.LocationIndex += record.LocationIndex >= 3;
    file.Divisions[0].LocationIndex = 3;

    Continued game(file);
    ASSERT_TRUE(game.Loaded);
    const Location *place = game.lman.GetLocation("Munich");
    ASSERT_TRUE(place);
    EXPECT_EQ(place->Damage, 12);
    EXPECT_EQ(game.uman.dvn[static_cast<std::size_t>(file.Divisions[0].ID)]->Location, place);
    const Location *stuttgart = game.lman.GetLocation("Stuttgart");
    EXPECT_TRUE(std::ranges::count(place->LandRoute, stuttgart));
    EXPECT_TRUE(std::ranges::count(stuttgart->LandRoute, place));
    EXPECT_EQ(Save(game.game).Locations.size(), file.Locations.size() - 1);
    EXPECT_EQ(Save(game.game).Divisions.size(), file.Divisions.size());
    game.PlayTurn();
}

TEST_F(SavedGame, KeepsStandingOrdersOfEachPlayer) {
    const auto orders = [](GameLogic &game) {
        game.StartTurn(true, true);
        std::vector<std::string> texts;
        for (const Order *order : game.order)
            if (order)
                texts.push_back(order->Unit->Name + " " + Order::GetDescription(order->Type) + " " +
                                order->Location->Name);
        return texts;
    };
    for (const std::array<bool, 2> wishes : {std::array{true, true}, std::array{false, true}}) {
        SaveFile file;
        std::vector<std::string> unbroken;
        {
            CampaignGame game("Husky");
            GameLogic::PlayerCount = 2;
            GameLogic::PlayerTeam = {Teams::ALLIED, Teams::AXIS};
            GameLogic::PlayerNation = {-1, -1};
            game.game.AIEnabled = game.game.FriendlyAI = false;
            game.ui.RepeatOrders = wishes;
            game.game.StartTurn(true, true);
            SendAircraft(game, Teams::ALLIED, "Gela", Order::ORDER_CAP);
            SendAircraft(game, Teams::AXIS, "Gela", Order::ORDER_CAP);
            game.game.EndTurn();
            file = Autosave();
            unbroken = orders(game.game);
        }
        EXPECT_FALSE(unbroken.empty());
        Continued game(file);
        EXPECT_EQ(game.ui.RepeatOrders, wishes);
        EXPECT_EQ(orders(game.game), unbroken);
        const auto isAllied = [](const Order *order) { return order && order->Unit->Team == Teams::ALLIED; };
        EXPECT_EQ(std::ranges::any_of(game.game.order, isAllied), wishes[0]);
    }
}

// Whoever leaves before he has read of a conquest does not bomb it afterwards.
TEST_F(SavedGame, RepeatsNoAttackOnAConquest) {
    for (const bool falls : {false, true}) {
        SaveFile file;
        {
            CampaignGame game("Husky");
            game.LetPlayerCommand(Teams::ALLIED);
            game.ui.RepeatOrders[0] = true;
            game.game.StartTurn(true, true);
            SendAircraft(game, Teams::ALLIED, "Palermo", Order::ORDER_STRIKE);
            game.game.EndTurn();
            file = Autosave();
        }
        LocationSave &palermo = file.Locations[static_cast<std::size_t>(Place(file, "Palermo"))];
        ASSERT_EQ(palermo.Team, Teams::AXIS);
        if (falls) {
            palermo.Team = Teams::ALLIED;
            palermo.TakenFrom = Teams::AXIS;
        }
        Continued game(file);
        game.game.StartTurn(true, true);
        EXPECT_NE(std::ranges::any_of(
                      game.game.order,
                      [](const Order *order) { return order && order->Type == Order::ORDER_STRIKE; }),
                  falls);
    }
}

// Nor do troops who have come over in that turn go on bombing their new friends.
TEST_F(SavedGame, RepeatsNoAttackOfTurncoats) {
    SaveFile file;
    {
        CampaignGame game("Husky");
        game.LetPlayerCommand(Teams::ALLIED);
        game.ui.RepeatOrders[0] = true;
        game.game.StartTurn(true, true);
        SendAircraft(game, Teams::AXIS, "Malta", Order::ORDER_STRIKE);
        game.game.EndTurn();
        for (Squadron *squadron : game.uman.sqn)
            if (squadron && squadron->Team == Teams::AXIS) {
                squadron->Nationality = Nations::KINGDOM_OF_ITALY;
                squadron->Team = Teams::ALLIED;
            }
        file = Save(game.game);
    }
    EXPECT_FALSE(file.Orders.empty());
    Continued game(file);
    game.game.StartTurn(true, true);
    EXPECT_EQ(std::ranges::count(game.game.order, nullptr), GameLogic::MAX_ORDERS);
}

TEST_F(SavedGame, GivesShipsToTheirOwnFleet) {
    SaveFile file = Mission();
    const int malta = Place(file, "Malta");
    const int now = 523;
    const auto fleet = [&](int id, int arrival) {
        TaskforceSave &record = file.Taskforces.emplace_back();
        record.ID = id;
        record.LocationIndex = malta;
        record.Nationality = Nations::BRITAIN;
        record.Name = "Fleet " + std::to_string(id);
        record.Type = "NULL";
        record.ArrivalDate = arrival;
    };
    const auto ship = [&](int taskforce, int type) {
        ShipSave &record = file.Ships.emplace_back();
        record.TypeIndex = type;
        record.TaskforceIndex = taskforce;
        record.Name = "Ship " + std::to_string(file.Ships.size());
        record.ShipIndex = static_cast<int>(file.Ships.size()) + 9; // numbers of the editor have gaps
    };
    const int carrier = WarshipType::GetShipTypeByName("Illustrious-Class")->DictionaryIndex;
    fleet(3, 0);
    fleet(1, now + 1);
    fleet(7, now - 1); // too late to arrive
    ship(1, carrier);
    ship(3, 74);
    ship(7, 74);
    for (int i = 0; i < 2; ++i) {
        SquadronSave &squadron = file.Squadrons.emplace_back();
        squadron.ID = i == 0 ? -1 : 20; // one has a slot although its carrier is still to come
        squadron.ArrivalDate = i == 0 ? now + 1 : 0;
        squadron.LocationIndex = Place(file, "Palermo");
        squadron.Nationality = Nations::BRITAIN;
        squadron.TypeIndex = 90;
        squadron.Strength = 10;
        squadron.Upgradeable = false;
        squadron.CarrierIndex =
            i == 0 ? file.Ships[0].ShipIndex : 0; // older missions count places in the list
    }

    Continued game(file);
    ASSERT_TRUE(game.Loaded);
    ASSERT_EQ(GameLogic::DateStatic, now);
    EXPECT_EQ(game.uman.tf[3]->Ships, std::vector{UnitManager::Ships[1]});
    EXPECT_EQ(UnitManager::Ships[2]->TaskForce, nullptr);
    EXPECT_EQ(game.uman.sqn[20], nullptr);

    // The fleet arrives with what belongs aboard, no more and no less.
    game.game.date = Date(1943, 7, 31);
    game.PlayTurn();
    const TaskForce *arrived = UnitManager::Ships[0]->TaskForce;
    EXPECT_TRUE(game.game.IsInPlay(arrived));
    int aboard = 0, given = 0;
    for (const Squadron *squadron : game.uman.sqn)
        if (squadron && squadron->Carrier == UnitManager::Ships[0]) {
            EXPECT_EQ(squadron->Location, arrived->Location);
            ++aboard;
            given += squadron->Type->DictionaryIndex == 90;
        }
    EXPECT_EQ(aboard, UnitManager::Ships[0]->Type->SquadronCapacity);
    EXPECT_EQ(given, 2);
}

TEST_F(SavedGame, ForgetsTheFleetOfShipsThatLeftPlay) {
    CampaignGame game("Husky");
    TaskForce *fleet =
        *std::find_if(game.uman.tf.begin(), game.uman.tf.end(), [](TaskForce *t) { return t; });
    Ship *ship = fleet->Ships.front();
    EXPECT_EQ(Save(game.game).Ships[static_cast<size_t>(ship->Index)].TaskforceIndex, fleet->Index);
    game.uman.tf[static_cast<size_t>(fleet->Index)] = nullptr; // as a surrender does
    fleet->Exists = false;
    EXPECT_EQ(Save(game.game).Ships[static_cast<size_t>(ship->Index)].TaskforceIndex, -1);
}

TEST_F(SavedGame, NumbersFleetsStillToCome) {
    CampaignGame game("Husky");
    WarshipType *type = WarshipType::GetShipTypeByName("Tribal-Class");
    for (const int arrival : {GameLogic::DateStatic, GameLogic::DateStatic + 1, GameLogic::DateStatic + 2}) {
        TaskForce *fleet = UnitStore::Make<TaskForce>("Relief", game.lman.location[0], Nations::BRITAIN, type,
                                                      2, nullptr, 0, nullptr, 0);
        game.uman.Reinforcements.push_back({arrival, {}, {}, {fleet}, false});
    }
    const SaveFile file = Save(game.game);
    const size_t count = file.Taskforces.size();
    EXPECT_EQ(file.Taskforces[count - 2].ID, -101);
    EXPECT_EQ(file.Taskforces[count - 1].ID, -102);
    EXPECT_EQ(file.Taskforces[count - 1].Type, "NULL");
    std::vector<int> fleets;
    for (size_t i = file.Ships.size() - 6; i < file.Ships.size(); ++i)
        fleets.push_back(file.Ships[i].TaskforceIndex);
    EXPECT_EQ(fleets, (std::vector{-1, -1, -101, -101, -102, -102}));
}

TEST_F(SavedGame, KeepsTheOldFileWhenTheNewOneCannotBeWritten) {
    CampaignGame game("Husky");
    GameLogic::SaveSlot = 1;
    std::filesystem::create_directories(SaveFile::SlotPath(1) + "/occupied");
    game.game.SaveGame();
    EXPECT_TRUE(game.game.SaveFailed);
    std::filesystem::remove_all(SaveFile::SlotPath(1));
    game.game.SaveGame();
    EXPECT_FALSE(game.game.SaveFailed);
}

TEST_F(SavedGame, WindowsThatSaveAtTheSameMomentKeepAllTheirGames) {
    CampaignGame game("Husky");
    game.game.SaveGame();
    std::vector<pid_t> windows;
    for (int window = 0; window < SaveFile::SLOT_COUNT; ++window)
        if (windows.emplace_back(fork()) == 0) {
            game.game.IndustryScore[0] = window;
            game.game.HasNewOrders = true;
            game.game.SaveGame();
            _exit(game.game.SaveFailed);
        }
    for (const pid_t window : windows) {
        int result = -1;
        waitpid(window, &result, 0);
        EXPECT_EQ(result, 0);
    }
    std::set<int> kept;
    for (int slot = 0; slot < SaveFile::SLOT_COUNT; ++slot)
        kept.insert(
            SaveFile::FromText(Files::ReadText(SaveFile::SlotPath(slot)).value()).value().IndustryScore[0]);
    EXPECT_EQ(std::ssize(kept), SaveFile::SLOT_COUNT);
}

// Older versions left the player behind when his nation changed sides.
TEST_F(SavedGame, SeatsThePlayerWithHisNation) {
    SaveFile file = Mission();
    file.CustomMission = false;
    file.AxisAIAggression = 60;
    file.AlliedAIAggression = 80;
    file.PlayerTeam = Teams::AXIS;
    file.PlayerNation = Nations::KINGDOM_OF_ROMANIA;
    file.PlayerNation2 = Nations::GERMANY; // nobody's
    {
        Continued game(file);
        EXPECT_EQ(GameLogic::PlayerCount, 1);
        EXPECT_EQ(GameLogic::PlayerTeam[0], Teams::ALLIED);
        EXPECT_EQ(game.ui.Team, Teams::ALLIED);
        EXPECT_EQ(game.ai.team, Teams::AXIS);
        EXPECT_EQ(game.ai.ScenarioAggression, 60);
        EXPECT_EQ(game.fai.ScenarioAggression, 80);
    }
    file.PlayerTeam2 = Teams::ALLIED; // each of two players has a side of his own
    Continued game(file);
    EXPECT_EQ(GameLogic::PlayerTeam, (std::array{0, 1}));
}

TEST_F(SavedGame, HoldsWildNumbersInBounds) {
    SaveFile file = Mission();
    file.CustomMission = false;
    file.PlayerTeam = 7;
    file.PlayerTeam2 = 7;
    file.PlayerNation = 99;
    file.PlayerNation2 = 102;
    file.TimeoutTeam = -4;
    file.TimeIncrement = 0;
    file.DisplayTimeIncrement = -100;
    file.Date = "soon";
    file.Version = 3;
    file.VictoryTimeout = file.AxisCasualtyTarget = std::numeric_limits<int>::min();
    file.Step = std::numeric_limits<int>::max();
    file.IndustryScore = {1};
    file.Diplomacy.assign(100, 9);
    file.IntelLines.assign(100, "?");
    file.Locations[0].Team = 5;
    file.Locations[0].Nationality = 38;
    const DivisionSave sound = file.Divisions[0];
    const auto wild = [&](auto change) { change(file.Divisions.emplace_back(sound)); };
    wild([](DivisionSave &) {}); // the slot is taken
    wild([](DivisionSave &d) { d.ID = 4000; });
    wild([](DivisionSave &d) { d.ID = 100, d.LocationIndex = 1000; });
    wild([](DivisionSave &d) { d.ID = 101, d.TypeIndex = -1; });
    wild([](DivisionSave &d) { d.ID = 102, d.Nationality = -1; });
    SquadronSave squadron;
    squadron.ID = 0;
    squadron.CarrierIndex = 12345;
    squadron.TypeKills = "1,x,,99999999999999,2,3,4,5,6,7";
    file.Squadrons.assign(2, squadron);
    file.Squadrons[1].ID = 1;
    file.Squadrons[1].CarrierIndex = -1;

    Continued game(file);
    ASSERT_TRUE(game.Loaded);
    EXPECT_EQ(GameLogic::PlayerTeam, (std::array{1, -1}));
    EXPECT_EQ(GameLogic::PlayerNation, (std::array{-1, 102}));
    EXPECT_EQ(GameLogic::PlayerCount, 1);
    EXPECT_EQ(game.game.victory->TimeoutTeam, Teams::AXIS);
    EXPECT_EQ(game.game.victory->VictoryTimeout, -1);
    EXPECT_EQ(game.game.victory->AxisCasualtyTarget, 0);
    EXPECT_EQ(game.game.TimeIncrement, 1);
    EXPECT_EQ(game.game.DisplayTimeIncrement, 1);
    EXPECT_EQ(game.game.date, Date(1950, 1, 1));
    EXPECT_EQ(game.game.IndustryScore, (std::array{500, 500}));
    EXPECT_TRUE(Nations::InWar(37));
    EXPECT_EQ(std::count(game.uman.dvn.begin(), game.uman.dvn.end(), nullptr), 3998);
    EXPECT_EQ(game.uman.sqn[0], nullptr);
    EXPECT_EQ(game.uman.sqn[1]->TypeKills, (std::array{1, 0, 0, 0, 2, 3, 4}));
    EXPECT_EQ(Warnings(), 2); // one for the date, one for all records
    game.PlayTurn();
}

template <class List>
size_t DrawIndex(const List &list) {
    return static_cast<size_t>(Random::Range(0, static_cast<int>(std::size(list))));
}

// Changes a sound file at random and plays what still loads.
TEST_F(SavedGame, SurvivesDamagedFiles) {
    std::string sound;
    {
        Random::Seed(5);
        CampaignGame game("WesternDesert");
        game.PlayTurn();
        sound = Save(game.game).ToText();
    }
    const std::string_view scraps[] = {"-1",   "99999999999", "null", "[]",   "{}",
                                       "\"\"", "1e30",        "0",    "-7.5", "true"};
    int loaded = 0;
    for (int round = 0; round < 60; ++round) {
        Random::Seed(static_cast<uint32_t>(round));
        std::string text = sound;
        if (round % 10 == 0)
            text.resize(static_cast<size_t>(Random::Range(0, static_cast<int>(text.size()))));
        for (int change = 0; change < 60; ++change) {
            const size_t value = text.find("\":", DrawIndex(text)) + 2;
            const size_t end = text.find_first_of(text[value] == '"' ? "\"" : ",}]", value + 1);
            if (value > 1 && end != std::string::npos && text[value] != '[' && text[value] != '{')
                text.replace(value, end - value + (text[value] == '"'), scraps[DrawIndex(scraps)]);
        }
        Continued game(text);
        if (!game.Loaded)
            continue;
        ++loaded;
        game.PlayWildTurn();
        game.PlayWildTurn();
        EXPECT_TRUE(SaveFile::FromText(Save(game.game).ToText()));
    }
    EXPECT_GT(loaded, 30);
}
