#include "BattleTest.h"
#include "drawing/Camera.h"
#include "drawing/SpriteMask.h"

#include <array>
#include <vector>

namespace quorvan {
namespace {

class ReplayTest : public BattleTest {
protected:
    void Run(float seconds) {
        for (float run = 0; run < seconds - 1e-4f; run += 0.1f)
            player.Scene().RunFrame(0.1f);
    }

    template <class T>
    static int CountOf(const std::vector<Ref<T>> &figures) {
        return static_cast<int>(
            std::ranges::count_if(figures, [](const Ref<T> &figure) { return !!figure; }));
    }
};

TEST_F(ReplayTest, TakesTheScreenSceneBySceneAndGivesItBack) {
    BattleAt("Catania");
    Fly("Bf 109G-6", ActionDisplaySquadron::ROLE_CAP);
    Fly("B-17F Flying Fortress", ActionDisplaySquadron::ROLE_STRIKE);
    player.Frames();
    player.Tap("ReplayButton");
    player.Frames();
    EXPECT_TRUE(player.IsShown("AARSkipButton"));
    EXPECT_EQ(player.Text("ActionDisplayTitle"), "Catania");
    EXPECT_FALSE(player.IsShown("UICanvas"));
    EXPECT_EQ(Replay().CurrentScene, ActionDisplay::SCENE_PATROLS);
    EXPECT_EQ(CountOf(Replay().DisplaySqnAc), 1) << "the bombers come in their own scene";

    Run(Replay().DisplayTimePerScene);
    EXPECT_EQ(Replay().CurrentScene, ActionDisplay::SCENE_LAND) << "there is nothing to see between";
    Run(ActionDisplay::LERP_PERIOD + 0.1f);
    EXPECT_EQ(CountOf(Replay().DisplaySqnAc), 2);
    Run(Replay().DisplayTimePerScene);
    EXPECT_FALSE(player.IsShown("AARSkipButton"));
    EXPECT_TRUE(player.IsShown("ReplayButton"));

    // The second time it is skipped: one press ends it, whatever scenes are left.
    player.Tap("ReplayButton");
    player.Frames();
    EXPECT_EQ(CountOf(Replay().DisplaySqnAc), 1);
    player.Tap("AARSkipButton");
    player.Frames();
    EXPECT_TRUE(player.IsShown("ReplayButton"));
    EXPECT_FALSE(Replay().Object()->IsActive()) << "which also ends its sounds";
}

TEST_F(ReplayTest, NoWindowIsTooWideForTheGround) {
    player.Resize(2560, 500);
    player.Frames(20);
    BattleAt("Catania");
    for (const auto &[aircraft, role] : {std::pair{"Bf 109G-6", ActionDisplaySquadron::ROLE_CAP},
                                         {"Ju 87B-2", ActionDisplaySquadron::ROLE_NAVALSTRIKE}}) {
        report->InvolvedSquadron.clear();
        Fly(aircraft, role);
        ui->ReplayAction();
        const Rect seen = player.Find<Camera>("ActionCamera")->VisibleWorld();
        const float middle = player.Find("Ground")->Position().x;
        EXPECT_GE(seen.x, middle - 4.001f) << aircraft;
        EXPECT_LE(seen.Right(), middle + 4.001f) << aircraft;
    }
}

TEST_F(ReplayTest, ShowsTroopsWhoMeetNobody) {
    BattleAt("Catania");
    Fly("Ju 87B-2", ActionDisplaySquadron::ROLE_NAVALSTRIKE); // leaves the camera over the sea
    ui->ReplayAction();
    BattleAt("Gela");
    Fight(Nations::ITALY, 12000, 0, 60, 0, 0, "Infantry Division");
    ui->ReplayAction();
    const Rect seen = player.Find<Camera>("ActionCamera")->VisibleWorld();
    const auto isSeen = [&seen](const auto &figure) {
        return figure && seen.Contains({figure->Object()->Position().x, figure->Object()->Position().y});
    };
    EXPECT_GT(std::ranges::count_if(Replay().DisplayLandUnit, isSeen), 3); // some may still be on their way
}

TEST_F(ReplayTest, EveryRecordHasItsScene) {
    using Sq = ActionDisplaySquadron;
    struct Case {
        const char *Aircraft;
        int Role;
        int Scene;
    };
    const char *axis = "Ju 87B-2", *allied = "Swordfish Mk. I";
    for (const Case &record :
         {Case{axis, Sq::ROLE_CAP, 0}, Case{axis, Sq::ROLE_NAVALSTRIKE, 1},
          Case{allied, Sq::ROLE_NAVALSTRIKE, 2}, Case{axis, Sq::ROLE_KAMIKAZE, 1},
          Case{axis, Sq::ROLE_INTERCEPT_NAVALSTRIKE, 2}, Case{allied, Sq::ROLE_INTERCEPT_NAVALSTRIKE, 1},
          Case{axis, Sq::ROLE_STRIKE, 4}, Case{axis, Sq::ROLE_INTERCEPT_STRIKE, 4},
          Case{axis, Sq::ROLE_RECON, 4}, Case{axis, Sq::ROLE_PARADROP, 4},
          Case{axis, Sq::ROLE_INTERCEPT_LANDING, ActionDisplay::SCENE_COUNT}}) {
        BattleAt("Catania");
        Fly(record.Aircraft, record.Role);
        ui->ReplayAction();
        EXPECT_EQ(Replay().CurrentScene, record.Scene) << record.Aircraft << " in role " << record.Role;
    }
    // Nothing to see at all: it ends by itself.
    Run(Replay().DisplayTimePerScene + 0.2f);
    EXPECT_FALSE(Replay().Playing);
    EXPECT_TRUE(player.Find("UICanvas")->IsActive());
}

TEST_F(ReplayTest, TheHeaviestShipsStandInFrontAndTheSunkOnesGoDown) {
    BattleAt("Gela");
    TaskForce &fleet = Sail(Nations::ITALY, "Zara-Class", 13, "Littorio-Class", 2);
    const Ship *lost = fleet.Ships.back();
    fleet.Ships.pop_back(); // sunk ships leave their task force
    report->InvolvedTaskForce[0].ShipLosses = {const_cast<Ship *>(lost), const_cast<Ship *>(lost)};
    Fight(Nations::GERMANY, 9000, 0, 0, 0, 0, "Infantry Division");
    report->InvolvedDivision[0].Role = ActionDisplayDivision::ROLE_LANDING;
    ui->ReplayAction();

    // Three of fourteen places are left to the landing craft.
    const auto &ships = Replay().DisplayShSh;
    ASSERT_EQ(CountOf(ships), 11);
    EXPECT_EQ(ships[0]->ClassName, "Littorio-Class");
    EXPECT_EQ(ships[1]->ClassName, "Littorio-Class");
    EXPECT_EQ(ships[2]->ClassName, "Zara-Class");
    EXPECT_EQ(ships[0]->Fate, ActionDisplayShip::FATE_OK);
    EXPECT_EQ(ships[1]->Fate, ActionDisplayShip::FATE_SUNK);

    const float before = ships[0]->Object()->Position().x;
    Run(3.5f);
    EXPECT_GT(ships[0]->Object()->Position().x, before) << "the Axis sails to the right";
    EXPECT_EQ(ships[0]->State, ActionDisplayShip::STATE_OK);
    EXPECT_EQ(ships[1]->State, ActionDisplayShip::STATE_DEAD);
    EXPECT_FALSE(ships[0]->AttackMode) << "it has fired";
    EXPECT_GT(ships[0]->Object()->GetInTree<SpriteMask>()[0]->AlphaCutoff, 0.96f);
}

TEST_F(ReplayTest, TheWaterRisesOverTheSunkOnesOfBothSides) {
    for (const auto &[nation, type] :
         {std::pair{Nations::ITALY, "Zara-Class"}, {Nations::BRITAIN, "V-Class"}}) {
        SCOPED_TRACE(type);
        BattleAt("Gela");
        Ship *lost = Sail(nation, type, 2, type, 0).Ships.front();
        report->InvolvedTaskForce[0].ShipLosses = {lost};
        ui->ReplayAction();
        Run(3.5f);
        const ActionDisplayShip &sunk = *Replay().DisplayShSh[0];
        ASSERT_EQ(sunk.State, ActionDisplayShip::STATE_DEAD);
        EXPECT_LT(sunk.Object()->GetInTree<SpriteMask>()[0]->AlphaCutoff, 0.95f);
    }
}

TEST_F(ReplayTest, ArmiesMeetAndTheirLossesStayBehind) {
    BattleAt("Gela"); // the Allies attack
    Fight(Nations::GERMANY, 12000, 50, 30, 6000, 26, "Panzer Division");
    Fight(Nations::BRITAIN, 12000, 50, 30, 0, 0, "Armoured Division");
    ui->ReplayAction();
    std::vector<float> start;
    for (const ActionDisplayUnit *unit : Replay().DisplayLandUnit)
        start.push_back(unit->Object()->Position().x);
    Run(3.8f);

    int lost = 0;
    for (std::size_t i = 0; i < start.size(); ++i) {
        const ActionDisplayUnit &unit = *Replay().DisplayLandUnit[i];
        const float way = unit.Object()->Position().x - start[i];
        EXPECT_EQ(way < 0, unit.Team == Teams::ALLIED && !unit.Immobile) << "only attackers advance";
        lost += unit.State == ActionDisplayUnit::STATE_DESTROYED;
    }
    EXPECT_EQ(lost, 3 + 2) << "squads and tanks";
}

TEST_F(ReplayTest, AircraftThatAreHitFallAndLeaveNothingBehind) {
    BattleAt("Catania");
    Fly("P-40F Warhawk", ActionDisplaySquadron::ROLE_CAP, ActionDisplaySquadron::FATE_LOSS);
    Fly("Bf 109G-6", ActionDisplaySquadron::ROLE_STRIKE, ActionDisplaySquadron::FATE_LOSS);
    Replay().DisplayTimePerScene = 9; // time enough to reach the ground
    ui->ReplayAction();
    Run(8.5f);
    EXPECT_EQ(CountOf(Replay().DisplaySqnAc), 0);
    EXPECT_FALSE(player.Find("TemporaryEffects")->Children().empty());
    Run(9);
    Replay().EndActionDisplay();
    EXPECT_TRUE(player.Find("TemporaryEffects")->Children().empty());
}

TEST_F(ReplayTest, BombsAndTorpedoesFollowTheLoad) {
    // Kilogrammes, guns, rockets; then how many bombs and salvos there are.
    const std::vector<std::array<int, 5>> loads{
        {250, 2, 0, 1, 0}, {700, 2, 1, 2, 1}, {1000, 0, 8, 3, 4}, {0, 2, 0, 1, 0}, {0, 0, 0, 0, 0}};
    for (const auto &[bombs, guns, rockets, dropped, fired] : loads) {
        AircraftType type;
        type.BombLoad = static_cast<float>(bombs);
        type.Armament = static_cast<float>(guns);
        type.Rockets = rockets;
        auto &aircraft = *player.Scene().Add("Aircraft")->Add<ActionDisplayAircraft>();
        aircraft.AcType = &type;
        aircraft.StrafeEffect = player.Scene().Add("Gunfire", false);
        EXPECT_EQ(aircraft.DropBombs(), dropped) << bombs;
        EXPECT_EQ(aircraft.DropBombs(), 0) << "only once";
        EXPECT_EQ(aircraft.FireRockets(), fired) << rockets;
        EXPECT_EQ(aircraft.FireRockets(), 0);
        EXPECT_EQ(aircraft.Strafe(), guns > 0) << "the guns are still loaded";
        EXPECT_FALSE(aircraft.Strafe());
    }
}

} // namespace
} // namespace quorvan
