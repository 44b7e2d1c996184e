#include "GameLogic/CampaignGame.h"
#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

using namespace quorvan;

namespace {

class TurnCycle : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;
    UnitManager &units = map.uman;

    // Reports as the end of a turn opens them.
    void OpenReports() {
        for (const Location *location : map.lman.location) {
            game.LocationAAR.emplace_back(location);
            game.LocationReinforcementAAR.emplace_back(location);
        }
    }
    int SquadronsAboard(const Ship *ship) const {
        return static_cast<int>(std::count_if(units.sqn.begin(), units.sqn.end(),
                                              [ship](const Squadron *s) { return s && s->Carrier == ship; }));
    }
};

} // namespace

TEST_F(TurnCycle, CountsMonths) {
    EXPECT_EQ(game.CalculateDateInt(0), 477);
    EXPECT_EQ(game.CalculateDateInt(30), 478);
    game.DisplayTimeIncrement = 30;
    game.AdvanceTime();
    EXPECT_EQ(GameLogic::DateStatic, 478);
    EXPECT_FALSE(GameLogic::DateInWindow(5, 5, 9));
    EXPECT_TRUE(GameLogic::DateInWindow(9, 5, 9));
}

TEST_F(TurnCycle, RemovesWornOutUnits) {
    OpenReports();
    Division &remnant = map.AddDivision(map.Berlin, Nations::GERMANY, 20);
    Division &survivors = map.AddDivision(map.Berlin, Nations::GERMANY, 21);
    Squadron &empty = map.AddSquadron(map.London, Nations::BRITAIN, "Hurricane Mk. I", 0);
    TaskForce &fleet = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Tribal-Class");
    fleet.Ships[0]->ApplyDamage(1e6f);

    game.RemoveEmptyUnits();
    EXPECT_FALSE(remnant.Exists || empty.Exists || fleet.Exists);
    EXPECT_EQ(units.dvn[0], nullptr);
    EXPECT_EQ(units.dvn[1], &survivors);
    EXPECT_EQ(game.ReportOf(&map.Berlin).UnitsDestroyed[Teams::AXIS], "\tDivision\n");
    EXPECT_EQ(game.ReportOf(&map.NorthSea).UnitsDestroyed[Teams::ALLIED], "\tTask Force\n");
}

TEST_F(TurnCycle, SquadronsOutliveTheirCarrierOnlyAboardAnother) {
    OpenReports();
    TaskForce &sunk = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Illustrious-Class");
    TaskForce &host = map.AddTaskForce(map.NorthSea, Nations::BRITAIN, "Illustrious-Class");
    TaskForce &elsewhere = map.AddTaskForce(map.London, Nations::BRITAIN, "Illustrious-Class");
    Ship *lost = sunk.Ships[0], *other = host.Ships[0], *far = elsewhere.Ships[0];
    const int wing = lost->Type->SquadronCapacity;
    ASSERT_GE(wing, 2);
    ASSERT_EQ(SquadronsAboard(lost), wing);

    // One place aboard the neighbour, all of the distant carrier's empty.
    bool freed = false;
    for (Squadron *&squadron : units.sqn) {
        const bool leaves = squadron && (squadron->Carrier == far || (squadron->Carrier == other && !freed));
        freed |= leaves && squadron->Carrier == other;
        if (leaves)
            squadron = nullptr;
    }
    std::vector<Squadron *> orphans;
    for (Squadron *squadron : units.sqn)
        if (squadron && squadron->Carrier == lost)
            orphans.push_back(squadron);
    lost->ApplyDamage(1e6f);
    game.RemoveEmptyUnits();

    EXPECT_EQ(orphans[0]->Carrier, other);
    EXPECT_TRUE(orphans[0]->Exists);
    EXPECT_FALSE(orphans[1]->Exists);
    EXPECT_EQ(SquadronsAboard(other), wing);
    EXPECT_EQ(SquadronsAboard(far), 0);
    EXPECT_GT(game.AircraftCasualties[Teams::ALLIED], 0);
    EXPECT_NE(game.ReportOf(&map.NorthSea).GetLog().find(" after sinking of " + lost->Name + "."),
              std::string::npos);

    // A fleet that is taken out of play takes its aircraft along, although its ships still float.
    std::replace(units.tf.begin(), units.tf.end(), &host, static_cast<TaskForce *>(nullptr));
    host.Exists = false;
    elsewhere.Location = &map.Hamburg;
    game.RemoveEmptyUnits();
    EXPECT_EQ(SquadronsAboard(other), 0);
}

TEST_F(TurnCycle, SomeAirmenOutliveTheirAircraft) {
    Squadron &bombers = map.AddSquadron(map.Berlin, Nations::GERMANY, "He 111H-3", 1000);
    game.AddAirLosses(&bombers, 1000);
    // All five of the crew in four cases of ten, else half of them.
    EXPECT_NEAR(game.AircrewCasualties[Teams::AXIS], 3500, 200);
}

TEST_F(TurnCycle, FleetsComeWithTheSquadronsTheyLack) {
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Illustrious-Class");
    Ship *carrier = fleet.Ships[0];
    const int wing = carrier->Type->SquadronCapacity;
    units.tf.fill(nullptr);
    units.sqn[0] = nullptr;
    EXPECT_EQ(units.AddTaskForce(&fleet), &fleet);
    EXPECT_EQ(SquadronsAboard(carrier), wing);

    // Without a slot for the fleet its squadrons stay out too.
    units.tf.fill(&fleet);
    units.sqn.fill(nullptr);
    EXPECT_EQ(units.AddTaskForce(&fleet), nullptr);
    EXPECT_EQ(SquadronsAboard(carrier), 0);
}

TEST_F(TurnCycle, SplitsFleetsOnlyWhenEveryShipFindsASlot) {
    TaskForce &fleet = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class", 3);
    TaskForce &filler = map.AddTaskForce(map.London, Nations::BRITAIN, "Tribal-Class");
    std::fill(units.tf.begin() + 3, units.tf.end(), &filler);
    units.SplitTaskForce(&fleet);
    EXPECT_EQ(fleet.TotalShipCount(), 3);
    EXPECT_TRUE(fleet.Exists);

    units.tf[3] = units.tf[4] = nullptr;
    fleet.Nationality = Nations::GERMANY; // captured
    fleet.Team = Teams::AXIS;
    const std::vector<Ship *> ships = fleet.Ships;
    units.SplitTaskForce(&fleet);
    EXPECT_FALSE(fleet.Exists);
    for (const Ship *ship : ships) {
        EXPECT_TRUE(game.IsInPlay(ship->TaskForce));
        EXPECT_EQ(ship->TaskForce->Nationality, Nations::GERMANY);
    }
}

TEST_F(TurnCycle, ResolvesATurnAndReportsIt) {
    GameLogic::SaveSlot = 7;
    map.victory.HistoricalWarDeclarations = false;
    game.DisplayTimeIncrement = map.victory.DisplayTimeIncrement = 30;
    map.Warsaw.Temperature = -7;
    Division &attackers = map.AddDivision(map.Berlin, Nations::GERMANY, 12000, 100, 100);
    map.AddDivision(map.Danzig, Nations::POLAND, 10000);
    map.AddDivision(map.London, Nations::BRITAIN, 10000);
    ASSERT_EQ(game.AddOrder(&attackers, &map.Warsaw, Order::ORDER_MOVE_GROUND), "");
    map.Warsaw.CapturedThisTurn = true;

    game.EndTurn();
    EXPECT_EQ(game.TurnNumber, 1);
    EXPECT_EQ(GameLogic::DateStatic, 478);
    ASSERT_EQ(game.LocationAAR.size(), map.lman.location.size());
    EXPECT_EQ(game.ReportOf(&map.Warsaw).Temperature, -7); // of the time of the battle
    EXPECT_NE(map.Warsaw.Temperature, -7);
    EXPECT_EQ(attackers.Location, &map.Warsaw);
    EXPECT_EQ(map.Warsaw.Team, Teams::AXIS);
    EXPECT_EQ(map.Warsaw.OriginalTeam, Teams::ALLIED);
    EXPECT_EQ(map.Warsaw.IntelLevel[Teams::AXIS], 500);
    EXPECT_EQ(game.order[0]->Unit, &attackers); // until the next turn starts

    game.StartTurn(false, false);
    EXPECT_FALSE(map.Warsaw.CapturedThisTurn);
    EXPECT_EQ(game.order[0], nullptr);
    EXPECT_EQ(attackers.Order, nullptr);
}

// What was there and what came, less what was lost, is what is left. Nothing else may come or go in a
// campaign without an armistice.
TEST(Reports, CountAllThatComesAndAllThatIsLost) {
    using Stock = std::array<int, 4>; // men, tanks, guns, aircraft
    Random::Seed(1);
    CampaignGame campaign("Barbarossa");
    GameLogic &game = campaign.game;
    const auto stockOf = [&campaign](int team) {
        Stock stock{};
        for (const Division *d : campaign.uman.dvn)
            if (d && d->Team == team)
                stock = {stock[0] + d->Strength, stock[1] + d->Armour, stock[2] + d->Guns, 0};
        for (const Squadron *squadron : campaign.uman.sqn)
            stock[3] += squadron && squadron->Team == team ? squadron->Strength : 0;
        return stock;
    };
    const auto told = [](const std::vector<AAR> &reports, int team) {
        Stock sum{};
        for (const AAR &r : reports)
            sum = {sum[0] + r.InfantryLosses[team], sum[1] + r.ArmourLosses[team], sum[2] + r.GunLosses[team],
                   sum[3] + r.TotalAircraftLosses[team]};
        return sum;
    };
    GameLogic::PerTeam tanks{}, aircraft{};
    for (int turn = 0; turn < 12; ++turn) {
        game.StartTurn(false, false);
        const std::array before{stockOf(Teams::AXIS), stockOf(Teams::ALLIED)};
        const auto veterans = campaign.uman.dvn;
        game.EndTurn();
        for (const int team : {Teams::AXIS, Teams::ALLIED}) {
            const Stock came = told(game.LocationReinforcementAAR, team), lost = told(game.LocationAAR, team);
            Stock left = before[team];
            for (std::size_t i = 0; i < left.size(); ++i)
                left[i] += came[i] - lost[i];
            EXPECT_EQ(stockOf(team), left) << turn;
            tanks[team] += lost[1];
            aircraft[team] += lost[3];
        }
        for (const Division *division : campaign.uman.dvn)
            if (division && !std::ranges::count(veterans, division)) {
                const auto &listed = game.ReinforcementReportOf(division->Location).InvolvedDivision;
                EXPECT_TRUE(std::ranges::count(listed, division->Index, &ActionDisplayDivision::Index))
                    << division->Name;
            }
    }
    EXPECT_EQ(game.TankCasualties, tanks);
    EXPECT_EQ(game.AircraftCasualties, aircraft);
}

// The turn is planned before the player has chosen whether to play on.
TEST(PlayingOn, FindsTheAlliesAtWork) {
    Random::Seed(1);
    CampaignGame campaign("Husky");
    campaign.game.victor = Teams::AXIS;
    campaign.game.StartTurn(false, false);
    for (const int team : {Teams::AXIS, Teams::ALLIED})
        EXPECT_TRUE(std::ranges::any_of(campaign.game.order, [team](const Order *order) {
            return order && order->Unit->Team == team;
        })) << team;
}
