#include "BattleTest.h"
#include "UI/GameScreen/LayoutCheck.h"

#include <string>

namespace quorvan {
namespace {

class ReplayPicturesTest : public BattleTest {
protected:
    // In both layouts of the screen.
    void Play(const std::string &name) {
        PlayOn(name, 1280, 720);
        PlayOn(name + "-upright", 720, 1280);
    }

    void PlayOn(const std::string &name, int width, int height) {
        player.Resize(width, height);
        player.Frames(20);
        ui->ReplayAction();
        const ActionDisplay &replay = Replay();
        int scene = -1;
        float shown = 0;
        while (replay.Timer > 0) {
            player.Scene().RunFrame(1.0f / 30);
            if (replay.CurrentScene != scene) {
                scene = replay.CurrentScene;
                shown = 0;
            }
            shown += 1.0f / 30;
            for (float moment : {1.4f, 3.2f})
                if (shown >= moment && shown < moment + 1.0f / 30) {
                    player.Frames();
                    LayoutCheck(player.Scene(), name);
                    player.TakePicture("replay-" + name + "-" + std::to_string(scene) + "-" +
                                       std::to_string(static_cast<int>(moment * 10)));
                }
        }
        player.Frames(2);
    }
};

TEST_F(ReplayPicturesTest, OnLand) {
    BattleAt("Gela");
    Fight(Nations::GERMANY, 14000, 90, 60, 3000, 30, "Panzer Division");
    Fight(Nations::ITALY, 9000, 0, 30, 4000, 0, "Infantry Division");
    Fight(Nations::BRITAIN, 17000, 160, 70, 2600, 40, "Armoured Division");
    Fight(Nations::US, 12000, 60, 50, 500, 10, "Armored Division");
    Play("land");
}

TEST_F(ReplayPicturesTest, AtSea) {
    BattleAt("Central Mediterranean");
    TaskForce &axis = Sail(Nations::ITALY, "Littorio-Class", 2, "Zara-Class", 3);
    TaskForce &allies = Sail(Nations::BRITAIN, "Queen Elizabeth-Class", 2, "Leander-Class", 4);
    report->InvolvedTaskForce[0].ShipLosses = {axis.Ships[0], axis.Ships[3]};
    report->InvolvedTaskForce[1].ShipLosses = {allies.Ships[2]};
    Fly("Ju 87B-2", ActionDisplaySquadron::ROLE_NAVALSTRIKE);
    Fly("Ju 87B-2", ActionDisplaySquadron::ROLE_NAVALSTRIKE, ActionDisplaySquadron::FATE_LOSS);
    Fly("Swordfish Mk. I", ActionDisplaySquadron::ROLE_NAVALSTRIKE);
    Play("sea");
}

TEST_F(ReplayPicturesTest, AirRaid) {
    BattleAt("Catania");
    Fight(Nations::GERMANY, 14000, 90, 60, 0, 0, "Panzer Division");
    Fly("Bf 109G-6", ActionDisplaySquadron::ROLE_CAP);
    Fly("Bf 109G-6", ActionDisplaySquadron::ROLE_INTERCEPT_STRIKE);
    Fly("P-40F Warhawk", ActionDisplaySquadron::ROLE_CAP);
    Fly("P-40F Warhawk", ActionDisplaySquadron::ROLE_CAP, ActionDisplaySquadron::FATE_LOSS);
    Fly("B-17F Flying Fortress", ActionDisplaySquadron::ROLE_STRIKE);
    Fly("B-17F Flying Fortress", ActionDisplaySquadron::ROLE_STRIKE, ActionDisplaySquadron::FATE_LOSS);
    Fly("C-47 Skytrain", ActionDisplaySquadron::ROLE_PARADROP);
    Play("raid");
}

TEST_F(ReplayPicturesTest, Landing) {
    BattleAt("Gela");
    report->Weather = 20;
    Sail(Nations::BRITAIN, "Queen Elizabeth-Class", 1, "Leander-Class", 3);
    report->InvolvedTaskForce[0].Bombard = true;
    report->InvolvedTaskForce[0].Attack = false;
    Fight(Nations::GERMANY, 14000, 90, 60, 3000, 30, "Panzer Division");
    Fight(Nations::BRITAIN, 17000, 20, 70, 2600, 0, "Infantry Division");
    report->InvolvedDivision.back().Role = ActionDisplayDivision::ROLE_LANDING;
    Play("landing");
}

TEST_F(ReplayPicturesTest, OnEveryGround) {
    BattleAt("Gela");
    Fight(Nations::GERMANY, 9000, 50, 30, 3000, 30, "Panzer Division");
    Fight(Nations::USSR, 9000, 50, 30, 3000, 30, "Tank Corps");
    Location &place = *game->lman->location[ui->ReviewIndex];
    player.Resize(640, 360);
    player.Frames(20);
    for (int ground = 0; ground < 15; ++ground)
        for (const bool winter : {false, true}) {
            place.TerrainImageIndex = ground;
            place.Damage = winter ? 60 : 0;
            report->Temperature = winter ? -5 : 20;
            report->Weather = winter ? 20 : 60;
            ui->ReplayAction();
            for (int i = 0; i < 45; ++i)
                player.Scene().RunFrame(1.0f / 30);
            player.Frames();
            player.TakePicture("replay-ground-" + std::to_string(ground) + (winter ? "-winter" : ""));
        }
}

} // namespace
} // namespace quorvan
