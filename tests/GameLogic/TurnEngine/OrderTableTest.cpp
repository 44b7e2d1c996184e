#include "GameLogic/SmallMap.h"

#include "GameLogic/CampaignGame.h"
#include "Model/DivisionType.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

// Remembers the paths of the orders that it was to draw.
class ArrowScreen : public SilentScreen {
public:
    std::vector<std::string> Paths;

    void DrawOrder(Order &o, const std::vector<Location *> &path) override {
        std::string names = o.Unit->Name + ":";
        for (const Location *place : path)
            names += " " + place->Name;
        Paths.push_back(names);
        o.UIArrow.push_back(&OrderArrow[Paths.size() - 1]);
        o.UIArrow.back()->Inactive = false;
    }
};

class OrderTable : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;

    int Orders() const {
        return static_cast<int>(game.order.size()) -
               static_cast<int>(std::count(game.order.begin(), game.order.end(), nullptr));
    }
};

} // namespace

TEST_F(OrderTable, RefusesWithTheReason) {
    Squadron &fighters = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 88A-4");
    Squadron &seaplanes = map.AddSquadron(map.Hamburg, Nations::GERMANY, "Ar 196");
    Division &troops = map.AddDivision(map.Warsaw, Nations::GERMANY);
    Division &poles = map.AddDivision(map.Danzig, Nations::POLAND);
    Division &marines = map.AddDivision(map.London, Nations::BRITAIN);
    Division &coastGuard = map.AddDivision(map.Hamburg, Nations::GERMANY);
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    DivisionType slow = *troops.Type;
    slow.Breakthrough = false;
    slow.AirborneMovementRadius = 1200;
    slow.Name = "Garrison";
    troops.Type = &slow;
    map.Danzig.LandLocked = true;
    Location &azov = map.Add("Rostov", Nations::USSR, 1500, -300, {SeaRegion::REGION_AZOV});
    Location &oslo = map.Add("Oslo", Nations::NORWAY, 360, 400, {SeaRegion::REGION_BALTIC});
    map.Prepare();
    map.victory.AllowNavalMoves = {true, false};

    const struct {
        Unit *Who;
        Location *Where;
        int What;
        std::string Answer;
    } cases[] = {
        {&troops, &map.Danzig, Order::ORDER_MOVE_GROUND,
         "Division cannot conduct breakthrough attacks\nTake Warsaw first."},
        {&troops, &map.London, Order::ORDER_PARADROP,
         "Out of range!\nGarrison has a maximum range of 1,200km\nGo to Berlin first."},
        {&marines, &map.Hamburg, Order::ORDER_MOVE_GROUND,
         "Out of range!\nDivision can only move 650km by road.\nNo road leads to Hamburg."},
        {&poles, &map.Hamburg, Order::ORDER_MOVE_GROUND,
         "No valid route exists.\nThe road to Hamburg leads through foreign land.\nTake Berlin first."},
        {&poles, &oslo, Order::ORDER_MOVE_GROUND, "No valid route exists.\nNo road leads to Oslo."},
        {&coastGuard, &oslo, Order::ORDER_MOVE_GROUND,
         "Out of range!\nDivision can only move 650km by road.\nNo road leads to Oslo.\n"
         "It can go there by sea."},
        {&marines, &map.Hamburg, Order::ORDER_MOVE_SEATRANSPORT,
         "Allies cannot transport troops by sea in this campaign."},
        {&marines, &map.Berlin, Order::ORDER_MOVE_SEATRANSPORT,
         "Unable to move to landlocked location\nBerlin has no coast."},
        {&marines, &azov, Order::ORDER_MOVE_SEATRANSPORT,
         "Cannot move from London to Rostov.\n(unable to leave Atlantic Ocean)"},
        {&bombers, &map.Hamburg, Order::ORDER_STRATEGICBOMBING,
         "Cannot order strategic bombing of own territory!"},
        {&bombers, &map.Warsaw, Order::ORDER_NAVALSTRIKE,
         "Cannot order naval strike at landlocked base!\nWarsaw has no coast."},
        {&bombers, &map.Warsaw, Order::ORDER_REBASE,
         "Cannot rebase to hostile territory!\nTake Warsaw first."},
        {&bombers, &map.NorthSea, Order::ORDER_REBASE, "Cannot rebase to ocean!"},
        {&seaplanes, &map.Berlin, Order::ORDER_REBASE, "Ar 196 cannot operate from a landlocked airbase"},
        {&fleet, &map.Berlin, Order::ORDER_CONVOYATTACK,
         "Submarine cannot move over land!\nBerlin has no coast."},
        {&fleet, &map.Berlin, Order::ORDER_BOMBARD,
         "Unable to move to landlocked location\nBerlin has no coast."},
    };
    for (const auto &[who, where, what, answer] : cases)
        EXPECT_EQ(game.AddOrder(who, where, what), answer);
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_SPANISH;
    EXPECT_EQ(game.AddOrder(&poles, &map.Hamburg, Order::ORDER_MOVE_GROUND),
              "No hay ruta válida.\nEl camino a Hamburg pasa por tierra ajena.\n"
              "Antes hay que tomar Berlin.");
    for (const auto &[who, where, what, answer] : cases) { // all is said in the player's language
        const std::string inSpanish = game.AddOrder(who, where, what);
        for (const char *english : {"annot", "nable", " can ", "first", " has ", "road", "range"})
            EXPECT_EQ(inSpanish.find(english), std::string::npos) << inSpanish;
    }
    LocalisationManager::SELECTED_LANGUAGE = LocalisationManager::LANGUAGE_ENGLISH;
    EXPECT_EQ(Orders(), 0);

    // Aircraft may use 70 % of their range.
    AircraftType type = *fighters.Type;
    type.Range = 1000;
    fighters.Type = &type;
    LocationManager::Distance(map.London.LocationManagerIndex, map.Hamburg.LocationManagerIndex) = 701;
    EXPECT_EQ(game.AddOrder(&fighters, &map.Hamburg, Order::ORDER_CAP),
              "Out of range!\n" + type.Name +
                  " has a maximum range of 1,000km (700km on missions)\nGo to Danzig first.");
    EXPECT_EQ(game.AddOrder(&fighters, &map.Danzig, Order::ORDER_NAVALSTRIKE),
              "Out of range!\n" + type.Name + " has a maximum range of 1,000km (700km on missions)")
        << "no base helps against a town that has no coast";
    LocationManager::Distance(map.London.LocationManagerIndex, map.Hamburg.LocationManagerIndex) = 700;
    EXPECT_EQ(game.AddOrder(&fighters, &map.Hamburg, Order::ORDER_CAP), "");

    // A carrier brings them 1,400 km nearer.
    fighters.Carrier = fleet.Ships[0];
    LocationManager::Distance(map.London.LocationManagerIndex, map.Hamburg.LocationManagerIndex) = 2100;
    EXPECT_EQ(game.AddOrder(&fighters, &map.Hamburg, Order::ORDER_CAP), "");
    LocationManager::Distance(map.London.LocationManagerIndex, map.Hamburg.LocationManagerIndex) = 2101;
    EXPECT_NE(game.AddOrder(&fighters, &map.Hamburg, Order::ORDER_CAP), "");
}

// Whoever does what he is told gets there: each place that a refusal names can be ordered at once.
TEST(OrderAdvice, LeadsFromCologneToEveryTownThatHasARoad) {
    CampaignGame campaign("CaseYellow");
    GameLogic &game = campaign.game;
    game.StartTurn(true, true);
    Division *division = campaign.uman.dvn[0];
    Location *cologne = campaign.lman.GetLocation("Cologne");
    int advised = 0;
    for (Location *target : campaign.lman.location) {
        division->SetTeam(Teams::AXIS);
        division->Location = cologne;
        std::vector<std::pair<Location *, int>> taken;
        for (int turn = 0; turn < 40 && division->Location != target; ++turn) {
            const std::string refusal = game.AddOrder(division, target, Order::ORDER_MOVE_GROUND);
            if (refusal.empty() || refusal.find("No road leads to") != std::string::npos)
                break;
            const size_t verb = refusal.rfind("\nTake ") != std::string::npos ? refusal.rfind("\nTake ") + 6
                                                                              : refusal.rfind("\nGo to ") + 7;
            Location *stop = campaign.lman.GetLocation(refusal.substr(verb, refusal.rfind(" first.") - verb));
            ASSERT_TRUE(stop) << refusal;
            ASSERT_EQ(game.AddOrder(division, stop, Order::ORDER_MOVE_GROUND), "") << refusal;
            ASSERT_LT(turn, 39) << target->Name;
            taken.emplace_back(stop, stop->Team);
            division->Location = stop;
            stop->Team = Teams::AXIS;
            ++advised;
        }
        for (const auto &[place, team] : taken)
            place->Team = team;
    }
    EXPECT_GT(advised, 30);
}

TEST_F(OrderTable, NamesThePlacesWhereAFleetMayChangeSeas) {
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    EXPECT_EQ(game.AddOrder(&fleet, &map.Danzig, Order::ORDER_MOVE_SEA),
              "Cannot move from London to Danzig.\n(must move via Hamburg)");
    map.London.SeaRegion.clear();
    EXPECT_EQ(game.AddOrder(&fleet, &map.Danzig, Order::ORDER_MOVE_SEA),
              "Cannot move from London to Danzig.\n(unable to leave Any region)");
}

TEST_F(OrderTable, HoldsOneOrderAUnit) {
    Division &division = map.AddDivision(map.Berlin, Nations::GERMANY);
    EXPECT_EQ(game.AddOrder(&division, &map.Warsaw, Order::ORDER_MOVE_GROUND), "");
    EXPECT_EQ(game.AddOrder(&division, &map.Hamburg, Order::ORDER_MOVE_GROUND), "");
    ASSERT_EQ(Orders(), 1);
    EXPECT_EQ(division.Order, game.order[0]);
    EXPECT_EQ(division.Order->Location, &map.Hamburg);

    // An order to stay is the way to call one off; a refused one changes nothing.
    EXPECT_NE(game.AddOrder(&division, &map.London, Order::ORDER_MOVE_GROUND), "");
    EXPECT_EQ(Orders(), 1);
    EXPECT_EQ(game.AddOrder(&division, &map.Berlin, Order::ORDER_MOVE_GROUND), "");
    EXPECT_EQ(Orders(), 0);
    EXPECT_EQ(division.Order, nullptr);
}

// Also where the unit could not begin a move like that.
TEST_F(OrderTable, TakesEveryOrderBack) {
    Division &besiegers = map.AddDivision(map.Warsaw, Nations::GERMANY);
    Division &paratroopers = map.AddDivision(map.Warsaw, Nations::GERMANY);
    Division &shipped = map.AddDivision(map.NorthSea, Nations::GERMANY);
    Squadron &aboard = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    aboard.Carrier = fleet.Ships[0];
    DivisionType type = *besiegers.Type;
    type.Breakthrough = false;
    type.AirborneMovementRadius = 1200;
    besiegers.Type = paratroopers.Type = &type;

    const struct {
        Unit *Who;
        Location *Where;
        int What;
        int Back;
    } cases[] = {
        {&besiegers, &map.Berlin, Order::ORDER_MOVE_GROUND, Order::ORDER_MOVE_GROUND},
        {&paratroopers, &map.Danzig, Order::ORDER_PARADROP, Order::ORDER_MOVE_GROUND},
        {&shipped, &map.Hamburg, Order::ORDER_MOVE_SEATRANSPORT, Order::ORDER_MOVE_GROUND},
        {&aboard, &map.Hamburg, Order::ORDER_STRIKE, Order::ORDER_REBASE},
        {&fleet, &map.Hamburg, Order::ORDER_BOMBARD, Order::ORDER_MOVE_SEA},
    };
    for (const auto &[who, where, what, back] : cases) {
        SCOPED_TRACE(Order::GetDescription(what));
        EXPECT_EQ(game.AddOrder(who, where, what), "");
        EXPECT_EQ(Orders(), 1);
        EXPECT_EQ(game.AddOrder(who, who->Location, back), "");
        EXPECT_EQ(Orders(), 0);
        EXPECT_EQ(who->Order, nullptr);
    }
}

TEST_F(OrderTable, LimitsNuclearStrikesOfOthers) {
    std::vector<Squadron *> bombers;
    for (int i = 0; i < 3; ++i)
        bombers.push_back(&map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 88A-4"));
    EXPECT_EQ(game.AddOrder(bombers[0], &map.Warsaw, Order::ORDER_NUCLEARSTRIKE), "");
    EXPECT_EQ(game.AddOrder(bombers[1], &map.Warsaw, Order::ORDER_NUCLEARSTRIKE), "");
    EXPECT_EQ(game.AddOrder(bombers[2], &map.Warsaw, Order::ORDER_NUCLEARSTRIKE),
              "A maximum of 2 nuclear strikes are authorized per month.\n");
    EXPECT_EQ(game.AddOrder(bombers[1], &map.Danzig, Order::ORDER_NUCLEARSTRIKE), "");
}

TEST_F(OrderTable, SaysWhenItIsFull) {
    std::vector<Division> crowd;
    crowd.reserve(GameLogic::MAX_ORDERS + 1);
    for (int i = 0; i <= GameLogic::MAX_ORDERS; ++i) {
        crowd.emplace_back("Division", &map.Hamburg, Nations::GERMANY, &DivisionDictionary::DvnType[0], 100,
                           0, 0, 50, 0.0f, false);
        crowd.back().AboardShips = true;
        const std::string answer = game.AddOrder(&crowd.back(), &map.Berlin, Order::ORDER_MOVE_GROUND);
        EXPECT_EQ(answer, i < GameLogic::MAX_ORDERS ? "" : "No more orders can be given this turn.");
    }
    EXPECT_TRUE(crowd.back().AboardShips);
    EXPECT_EQ(game.AddOrder(&crowd[7], &map.Danzig, Order::ORDER_MOVE_SEATRANSPORT), "");
    EXPECT_EQ(crowd[7].Order, game.order[7]);
    game.ClearOrders();
    EXPECT_EQ(Orders(), 0);
}

TEST_F(OrderTable, HasEveryOrderDrawnAlongItsOwnPath) {
    ArrowScreen &screen = *map.World.Add("Arrows")->Add<ArrowScreen>();
    screen.OrderArrow.resize(2);
    game.ui = &screen;
    Division &army = map.AddDivision(map.Hamburg, Nations::GERMANY);
    Squadron &planes = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 88A-4");
    DivisionType fast = *army.Type;
    fast.MovementRadius = 2000;
    army.Type = &fast;
    map.Danzig.Team = Teams::AXIS;

    EXPECT_EQ(game.AddOrder(&army, &map.Warsaw, Order::ORDER_MOVE_GROUND), "");
    EXPECT_EQ(game.AddOrder(&planes, &map.Danzig, Order::ORDER_CAP), "");
    EXPECT_EQ(screen.Paths, (std::vector<std::string>{"Division: Hamburg Berlin Warsaw", "Squadron:"}));
    game.DeleteOrder(army.Order);
    EXPECT_TRUE(screen.OrderArrow[0].Inactive);
    EXPECT_FALSE(screen.OrderArrow[1].Inactive);
}

TEST_F(OrderTable, RepeatsStandingOrders) {
    Squadron &patrolAbroad = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    Squadron &patrolAtHome = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    Squadron &lost = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I");
    Squadron &enemy = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 88A-4");
    Division &infantry = map.AddDivision(map.Warsaw, Nations::POLAND);
    game.AddOrder(&patrolAbroad, &map.NorthSea, Order::ORDER_CAP);
    game.AddOrder(&patrolAtHome, &map.London, Order::ORDER_CAP);
    game.AddOrder(&lost, &map.NorthSea, Order::ORDER_CAP);
    game.AddOrder(&enemy, &map.Warsaw, Order::ORDER_STRIKE);
    game.AddOrder(&infantry, &map.Danzig, Order::ORDER_MOVE_GROUND);
    ASSERT_EQ(Orders(), 5);

    map.ui.RepeatOrders[0] = true;
    lost.Exists = false;
    for (int turnStart = 0; turnStart < 2; ++turnStart) { // a turn may be started twice
        game.StartTurn(true, true);
        ASSERT_EQ(Orders(), 1);
        EXPECT_EQ(patrolAbroad.Order, game.order[0]);
        EXPECT_EQ(patrolAbroad.Order->Location, &map.NorthSea);
        for (const Unit *unit : {static_cast<Unit *>(&patrolAtHome), static_cast<Unit *>(&lost),
                                 static_cast<Unit *>(&enemy), static_cast<Unit *>(&infantry)})
            EXPECT_EQ(unit->Order, nullptr);
    }
}

TEST_F(OrderTable, RepeatsNoAttackOnOwnConquestsOrOnWhoHasMadePeace) {
    Location &helsinki = map.Add("Helsinki", Nations::FINLAND, -500, 0, {});
    map.Prepare();
    Nations::DiplomaticStatus[Nations::FINLAND] = Nations::DIPLOMACY_AT_WAR;
    const auto send = [&](int nation, Location &target, int type) {
        Squadron &squadron = map.AddSquadron(map.London, nation, "Wellington Mk. Ic");
        EXPECT_EQ(game.AddOrder(&squadron, &target, type), "");
        return &squadron;
    };
    const Squadron *overConquest = send(Nations::BRITAIN, map.Hamburg, Order::ORDER_STRIKE);
    const Squadron *guardingIt = send(Nations::BRITAIN, map.Hamburg, Order::ORDER_CAP);
    const Squadron *overEnemy = send(Nations::BRITAIN, map.Berlin, Order::ORDER_STRIKE);
    const Squadron *overSiege = send(Nations::BRITAIN, map.London, Order::ORDER_STRIKE);
    const Squadron *atSea = send(Nations::BRITAIN, map.NorthSea, Order::ORDER_NAVALSTRIKE);
    const Squadron *overNeutral = send(Nations::BRITAIN, helsinki, Order::ORDER_STRIKE);
    Squadron *turncoat = send(Nations::GERMANY, map.London, Order::ORDER_STRIKE);

    map.ui.RepeatOrders[0] = true;
    map.Hamburg.Team = Teams::ALLIED; // by a battle or by treaty
    map.NorthSea.OriginalTeam = Teams::AXIS;
    Nations::DiplomaticStatus[Nations::FINLAND] = Nations::DIPLOMACY_NEUTRAL;
    turncoat->Nationality = Nations::BRITAIN;
    turncoat->Team = Teams::ALLIED;
    game.StartTurn(true, true);
    for (const Squadron *squadron : {guardingIt, overEnemy, overSiege, atSea})
        EXPECT_NE(squadron->Order, nullptr);
    for (const Squadron *squadron : {overConquest, overNeutral, static_cast<const Squadron *>(turncoat)})
        EXPECT_EQ(squadron->Order, nullptr);
}
