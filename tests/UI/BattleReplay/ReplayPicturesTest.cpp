#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "BattleReplay/ActionDisplay.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/AircraftType.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Ship.h"
#include "Model/TaskForce.h"
#include "Model/UnitStore.h"
#include "Model/WarshipType.h"
#include "UI/GameScreen/GameScreenTest.h"

#include <algorithm>
#include <string>
#include <vector>

namespace quorvan {
namespace {

// Plays made-up battles at real places, and takes pictures of them.
class ReplayPicturesTest : public GameScreenTest {
protected:
    ReplayPicturesTest() {
        Random::Seed(1944);
        GameLogic::PlayerTeam[0] = Teams::ALLIED;
        Start("Husky");
    }

    void BattleAt(const std::string &place) {
        const auto &places = game->lman->location;
        const auto found = std::ranges::find(places, place, &Location::Name);
        EXPECT_NE(found, places.end()) << place;
        ui->mode = UIManager::MODE_REVIEW;
        ui->ReviewIndex = static_cast<int>(found - places.begin());
        game->LocationAAR.clear();
        for (const Location *location : places)
            game->LocationAAR.emplace_back(location);
        report = &game->LocationAAR[ui->ReviewIndex];
        report->Weather = 60;
        report->Temperature = 15;
        report->DefendingTeam = Teams::AXIS;
    }

    void Fly(const std::string &name, int role, int fate = ActionDisplaySquadron::FATE_SUCCESS) {
        const auto &types = AircraftDictionary::AcType;
        const auto type = std::ranges::find(types, name, &AircraftType::Name);
        ASSERT_NE(type, types.end()) << name;
        report->InvolvedSquadron.emplace_back(&*type, 0, 20, role, type->Team, fate, nullptr, nullptr, false);
    }

    void Fight(int nation, int men, int tanks, int guns, int lostMen, int lostTanks,
               const std::string &name) {
        const auto &types = DivisionDictionary::DvnType;
        const auto type = std::ranges::find_if(
            types, [&](const DivisionType &each) { return each.Name == name && each.Nationality == nation; });
        ASSERT_NE(type, types.end()) << name;
        report->InvolvedDivision.emplace_back(men, tanks, guns, 0, Nations::GetTeam(nation), 0, &*type, 60.0f,
                                              nation);
        report->InvolvedDivision.back().Losses_Men = lostMen;
        report->InvolvedDivision.back().Losses_Armour = lostTanks;
    }

    TaskForce &Sail(int nation, const std::string &big, int bigs, const std::string &small, int smalls) {
        TaskForce &group = *UnitStore::Make<TaskForce>(
            "Fleet", game->lman->location[0], nation, WarshipType::GetShipTypeByName(big), bigs,
            WarshipType::GetShipTypeByName(small), smalls, nullptr, 0);
        report->InvolvedTaskForce.emplace_back(group.Ships, true, false, Nations::GetTeam(nation), 0, false);
        return group;
    }

    // In both layouts of the screen.
    void Play(const std::string &name) {
        PlayOn(name, 1280, 720);
        PlayOn(name + "-upright", 720, 1280);
    }

    void PlayOn(const std::string &name, int width, int height) {
        player.Resize(width, height);
        player.Frames(20);
        ui->ReplayAction();
        const ActionDisplay &replay = *ui->AARActionDisplay;
        int scene = -1;
        float shown = 0;
        while (replay.Timer > 0) {
            player.Scene().RunFrame(1.0f / 30);
            if (replay.CurrentScene != scene) {
                scene = replay.CurrentScene;
                shown = 0;
            }
            shown += 1.0f / 30;
            for (float moment : {0.9f, 1.8f, 2.7f})
                if (shown >= moment && shown < moment + 1.0f / 30) {
                    player.Frames();
                    player.TakePicture("replay-" + name + "-" + std::to_string(scene) + "-" +
                                       std::to_string(static_cast<int>(moment * 10)));
                }
        }
        player.Frames(2);
    }

    AAR *report = nullptr;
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

} // namespace
} // namespace quorvan
