#include "GameLogic/Combat/CombatTest.h"

using namespace quorvan;

namespace {

// Two squadrons over Danzig that only fight as well as a test lets them.
class DogfightTest : public CombatTest {
protected:
    AircraftType attackerType = Harmless("Red");
    AircraftType defenderType = Harmless("Blue");
    Squadron &attacker = AddSquadron("Attackers", Nations::GERMANY, attackerType);
    Squadron &defender = AddSquadron("Defenders", Nations::POLAND, defenderType);

    GameLogic::PerTeam Fight(int attackers = 20, int defenders = 20) {
        return game.AirCombat(&attacker, attackers, 1, 0.9f, &defender, defenders, 1, 0.9f,
                              AAR::CATEGORY_CAP);
    }
    bool Logged(std::string_view text) { return CombatTest::Logged(map.Danzig, text); }

private:
    static AircraftType Harmless(const char *name) {
        AircraftType type;
        type.Name = name;
        type.Armament = 0.001f;
        return type;
    }
    Squadron &AddSquadron(const char *name, int nation, AircraftType &type) {
        Squadron &squadron = map.AddSquadron(map.Danzig, nation, "Bf 109E-3");
        squadron.Name = name;
        squadron.Type = &type;
        squadron.Experience = 20; // a modifier of 1
        return squadron;
    }
};

} // namespace

TEST_F(DogfightTest, EndsWithTheFuel) {
    game.AddOrder(&attacker, &map.Danzig, Order::ORDER_CAP);
    attacker.FuelRemaining = 2;
    defender.FuelRemaining = 20;
    Fight();
    EXPECT_EQ(defender.FuelRemaining, 18);
    EXPECT_TRUE(Logged("Attackers is low on fuel and ammunition."));
    EXPECT_TRUE(Logged("Attackers aborts mission - out of fuel and ammunition."));
    EXPECT_TRUE(attacker.Grounded);
    EXPECT_EQ(attacker.Order, nullptr);
    EXPECT_FALSE(defender.Grounded);

    OpenReports();
    EXPECT_EQ(Fight(), GameLogic::PerTeam{}); // whoever broke off fights no more
    EXPECT_FALSE(Logged("Merge!"));

    attacker.Grounded = false;
    attacker.FuelRemaining = 1;
    Fight();
    EXPECT_TRUE(Logged("Merge! Dogfight commences between 20x Red and 20x Blue."));
    EXPECT_FALSE(Logged("is low on fuel"));
    EXPECT_TRUE(Logged("out of fuel"));
}

TEST_F(DogfightTest, MissionsSlipPastSlowerOrLowerFighters) {
    game.AddOrder(&defender, &map.Danzig, Order::ORDER_STRIKE);
    defenderType.Speed = 2 * attackerType.Speed;
    EXPECT_EQ(Fight(), GameLogic::PerTeam{});
    EXPECT_TRUE(Logged("Defenders evades Attackers and continues mission."));

    defenderType.Speed = attackerType.Speed / 2;
    defenderType.MaxAltitude = 2 * attackerType.MaxAltitude;
    EXPECT_EQ(Fight(), GameLogic::PerTeam{});
    EXPECT_TRUE(Logged("Attackers is unable to reach altitude to engage Defenders."));
    EXPECT_FALSE(Logged("Merge!"));

    game.AddOrder(&defender, &map.Danzig, Order::ORDER_CAP); // patrols stay and fight
    Fight();
    EXPECT_TRUE(Logged("Merge!"));
}

TEST_F(DogfightTest, UnarmedAttackersAreShotDown) {
    attackerType.Armament = 0;
    attackerType.Maneuverability = 1000;
    defenderType.Armament = 100;
    EXPECT_EQ(Fight(12, 20), (GameLogic::PerTeam{12, 0}));
    EXPECT_EQ(TimesLogged(map.Danzig, "Red shot down by Blue."), 12);
    EXPECT_TRUE(Logged("Attackers destroyed."));
    EXPECT_EQ(defender.TotalKills, 12);
    EXPECT_EQ(attacker.Strength, 20); // the losses are the caller's business
}

TEST_F(DogfightTest, VeteransShootFirst) {
    attackerType.Armament = defenderType.Armament = 100; // whoever gets behind an enemy hits
    attacker.Experience = 100;
    defender.Experience = 0;
    EXPECT_EQ(Fight(), (GameLogic::PerTeam{0, 20}));
}

TEST_F(DogfightTest, GunnersFireBackOnTheWayDown) {
    attackerType.Armament = defenderType.DefensiveArmament = 100;
    attackerType.Maneuverability = 10000;
    attackerType.Speed = 100; // slow enough to stay before the gunner
    defenderType.Maneuverability = 0;
    // Each attacker takes an enemy with him, until too few are left to go on.
    EXPECT_EQ(Fight(5, 3), (GameLogic::PerTeam{3, 3}));
    EXPECT_EQ(TimesLogged(map.Danzig, "Red shot down by defensive gunner in downed Blue."), 3);
    EXPECT_EQ(attacker.TotalKills, 3);
    EXPECT_EQ(defender.TotalKills, 3);
}
