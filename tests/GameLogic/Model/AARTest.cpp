/*
 * Builds battle reports on a small map and checks their text, their loss totals and their records
 * of the units involved, then checks orders. A report opens with the weather when it is
 * constructed, and later calls add to it. Units are recorded by role, and repeated calls update
 * the existing record instead of adding one, except for transports. Losses feed both the printed
 * summary and the records, so a unit is recorded before its losses are reported.
 */
#include "Model/AAR.h"

#include "GameLogic/SmallMap.h"
#include "Model/Order.h"

#include <gtest/gtest.h>

namespace quorvan {
namespace {

using Pilot = ActionDisplaySquadron;

TEST(AAR, BeginsWithTheWeatherAndSeparatesCategories) {
    SmallMap map;
    // The weather must be set before the report exists, because its opening lines are already in
    // the log after construction.
    map.Berlin.Temperature = 20;
    map.Berlin.WeatherQuality = 70;
    AAR report(&map.Berlin);
    const std::string opening =
        "\nWeather in Berlin: clear, 20°C.\nAir operations conducted with 98% effectiveness.\n";
    EXPECT_EQ(report.GetLog(), opening);
    report.AddLogLine("One", AAR::CATEGORY_CAP);
    report.AddLogLine("Two:", AAR::CATEGORY_CAP);
    report.AddLogLine("Three.", AAR::CATEGORY_STRIKE);
    report.AddLogLine("Four", AAR::CATEGORY_CAP);
    // A full stop is added unless the line already ends in a colon or a stop. A change of category
    // puts in an empty line, even on the return to an earlier category, which is why Four stands
    // apart from Two.
    EXPECT_EQ(report.GetLog(), opening + "\nOne.\nTwo:\n\nThree.\n\nFour.\n");
    EXPECT_FALSE(report.Interesting);
}

TEST(AAR, ListsWhatATeamHasLost) {
    SmallMap map;
    AAR report(&map.Berlin);
    EXPECT_EQ(report.TeamLosses(Teams::AXIS), "");
    // Prisoners are part of the 1500 men, so the summary shows 1500 - 300 = 1200 men and lists the
    // 300 separately.
    report.AddLoss(Teams::AXIS, 1500, 2, 0, 300);
    report.AddLoss(Teams::AXIS, &AircraftDictionary::AcType[98], 3, true);
    // A type from outside the dictionary counts towards the total of 3 + 5 = 8 but gets no line in
    // the summary.
    const AircraftType unlisted;
    report.AddLoss(Teams::AXIS, &unlisted, 5, true);
    EXPECT_EQ(report.TotalAircraftLosses[Teams::AXIS], 8);

    TaskForce &fleet = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Bismarck-Class", 1);
    Ship *ship = fleet.Ships[0];
    // The number must match the one passed on the next line, so that the record and the fleet
    // belong together when the ship is lost.
    fleet.Index = 7;
    report.AddInvolvedTaskForce(&fleet, 7, true, false, false);
    report.AddLoss(ship);
    // Reporting the same ship again changes nothing: the summary still says 1x and the record
    // holds it once.
    report.AddLoss(ship);
    report.AddMerchantLoss(Teams::AXIS, 2, 9000);
    EXPECT_EQ(report.TeamLosses(Teams::AXIS), "\t1,200 men, 2 tanks\n"
                                              "\t300 men taken prisoner\n"
                                              "\t3x \tJu 52 ()\n"
                                              "\t1x \tBismarck-Class Battleship \n"
                                              "\t2x \tMerchant Ship (9,000 tons total)\n");
    EXPECT_EQ(report.InvolvedTaskForce[0].ShipLosses, std::vector<Ship *>{ship});

    AAR prisoners(&map.Berlin);
    // With every man a prisoner, 100 - 100 leaves no men to name, and the first line keeps only
    // its tab.
    prisoners.AddLoss(Teams::ALLIED, 100, 0, 0, 100);
    EXPECT_EQ(prisoners.TeamLosses(Teams::ALLIED), "\t\n\t100 men taken prisoner\n");
}

TEST(AAR, OnlyLossesOfNoteMakeAPlaceInteresting) {
    SmallMap map;
    AAR report(&map.Berlin);
    report.AddLoss(Teams::AXIS, 0, 0, 0, 0);
    report.AddLoss(Teams::AXIS, &AircraftDictionary::AcType[98], 3, true);
    report.AddDestroyedUnit("1st Division", Teams::AXIS);
    EXPECT_FALSE(report.Interesting);
    EXPECT_EQ(report.UnitsDestroyed[Teams::AXIS], "\t1st Division\n");
    // The same aircraft count for interest only with the last argument false; with true they did
    // not, even three at a time.
    report.AddLoss(Teams::AXIS, &AircraftDictionary::AcType[98], 1, false);
    EXPECT_TRUE(report.Interesting);
}

TEST(AAR, KeepsOneRecordAUnitAndRole) {
    SmallMap map;
    AAR report(&map.Warsaw);
    Squadron &s = map.AddSquadron(map.Berlin, Nations::GERMANY, "Ju 52");
    // The worst fate stays: a loss outranks both the success before it and the abort after it. The
    // last call still adds its merchant attack to the record, although its fate is ignored.
    for (const int fate : {Pilot::FATE_SUCCESS, Pilot::FATE_LOSS, Pilot::FATE_ABORT})
        report.AddInvolvedSquadron(&s, s.Index, Pilot::ROLE_CAP, fate, &map.Berlin,
                                   fate == Pilot::FATE_ABORT);
    // Another role opens a second record, where the later success does not replace the abort.
    report.AddInvolvedSquadron(&s, s.Index, Pilot::ROLE_STRIKE, Pilot::FATE_ABORT, &map.Berlin, false);
    report.AddInvolvedSquadron(&s, s.Index, Pilot::ROLE_STRIKE, Pilot::FATE_SUCCESS, &map.Berlin, false);
    ASSERT_EQ(report.InvolvedSquadron.size(), 2u);
    EXPECT_EQ(report.InvolvedSquadron[0].Fate, Pilot::FATE_LOSS);
    EXPECT_TRUE(report.InvolvedSquadron[0].MerchantAttack);
    EXPECT_EQ(report.InvolvedSquadron[1].Fate, Pilot::FATE_ABORT);

    Division &d = map.AddDivision(map.Berlin, Nations::SLOVAKIA, 9000);
    report.AddInvolvedDivision(&d, ActionDisplayDivision::ROLE_ATTACKING);
    // The record keeps the strength from its first entry, so the drop to 100 must not show in it.
    d.Strength = 100;
    report.AddInvolvedDivision(&d, ActionDisplayDivision::ROLE_ATTACKING);
    report.AddInvolvedDivision(&d, ActionDisplayDivision::ROLE_LEAVING);
    // Losses go to every record of the division, here both the attacking and the leaving one.
    report.AddInvolvedDivisionLosses(&d, 500, 0, 0);
    ASSERT_EQ(report.InvolvedDivision.size(), 2u);
    EXPECT_EQ(report.InvolvedDivision[0].Strength, 9000);
    EXPECT_EQ(report.InvolvedDivision[0].Losses_Men, 500);
    EXPECT_EQ(report.InvolvedDivision[1].Losses_Men, 500);
    EXPECT_TRUE(report.NationInvolved[Nations::SLOVAKIA]);

    // There is no squadron object behind these flights, so each call adds a record with Index -1,
    // giving 2 + 2 = 4. The aircraft is chosen for the division, here a Ju 52 for a Slovak one.
    report.AddTransportSquadron(&d, Pilot::FATE_SUCCESS, &map.Berlin, Date(1940, 5, 10));
    report.AddTransportSquadron(&d, Pilot::FATE_SUCCESS, &map.Berlin, Date(1940, 5, 10));
    ASSERT_EQ(report.InvolvedSquadron.size(), 4u);
    EXPECT_EQ(report.InvolvedSquadron[3].Index, -1);
    EXPECT_EQ(report.InvolvedSquadron[3].Type->Name, "Ju 52");
}

TEST(AAR, TaskForceRecordsFollowTheLiveFleet) {
    SmallMap map;
    AAR report(&map.Hamburg);
    TaskForce &fleet = map.AddTaskForce(map.Hamburg, Nations::GERMANY, "Bismarck-Class", 2);
    report.AddInvolvedTaskForce(&fleet, fleet.Index, true, false, false);
    // The flags of both calls are combined in the one record.
    report.AddInvolvedTaskForce(&fleet, fleet.Index, false, true, false);
    ASSERT_EQ(report.InvolvedTaskForce.size(), 1u);
    // This reference points into the vector, so no further task force may be added while it is in
    // use.
    const ActionDisplayTaskForce &record = report.InvolvedTaskForce[0];
    EXPECT_TRUE(record.Attack && record.Bombard);
    fleet.Ships[0]->ApplyDamage(1e9f);
    // The record points at the fleet's ships instead of copying them, so sinking one of the two
    // shows at once.
    EXPECT_EQ(record.Ships->size(), 1u);
}

TEST(Order, BelongsToItsUnitAndReadsAsALine) {
    SmallMap map;
    Division &d = map.AddDivision(map.Berlin, Nations::GERMANY);
    // Constructing the order attaches it to the division and takes the origin from where the
    // division stands.
    const Order order(&d, &map.Warsaw, Order::ORDER_MOVE_GROUND);
    EXPECT_EQ(d.Order, &order);
    EXPECT_EQ(order.Origin, &map.Berlin);
    const std::pair<int, const char *> lines[] = {{Order::ORDER_MOVE_GROUND, "Move to X"},
                                                  {Order::ORDER_PARADROP, "Paradrop into X"},
                                                  {Order::ORDER_MOVE_SEATRANSPORT, "Sea Transport to X"},
                                                  {Order::ORDER_CAP, "CAP over X"},
                                                  {Order::ORDER_KAMIKAZE, "Kamikaze strike at X"},
                                                  {Order::ORDER_RECON, "Recon X"},
                                                  {Order::ORDER_CONVOYATTACK, "Convoy Attack near X"}};
    for (const auto &[code, line] : lines)
        EXPECT_EQ(Order::GetDescription(code) + Order::GetJoiningWord(code) + "X", line);
    // Codes outside the known ones give a fixed text instead of an empty one.
    for (const int code : {0, 4, 99, 108, 199, 203})
        EXPECT_EQ(Order::GetDescription(code), "INVALID ORDER CODE");
}

} // namespace
} // namespace quorvan
