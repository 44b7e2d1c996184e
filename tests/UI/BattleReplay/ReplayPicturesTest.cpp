#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "BattleReplay/ActionDisplay.h"
#include "UI/GameScreen/GameScreenTest.h"
#include "GroundForces/DivisionDictionary.h"
#include "Model/AircraftType.h"
#include "Model/DivisionType.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Ship.h"
#include "Model/TaskForce.h"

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

    void Fight(int nation, int men, int tanks, int guns, int lostMen, int lostTanks, const std::string &name = "") {
        const auto &types = DivisionDictionary::DvnType;
        const auto type = std::ranges::find(types, name, &DivisionType::Name);
        report->InvolvedDivision.emplace_back(men, tanks, guns, 0, Nations::GetTeam(nation), 0,
                                              type == types.end() ? &types[0] : &*type, 60.0f, nation);
        report->InvolvedDivision.back().Losses_Men = lostMen;
        report->InvolvedDivision.back().Losses_Armour = lostTanks;
    }

    void Play(const std::string &name) {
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
    for (const auto &[name, width, height] :
         {std::tuple{"land", 1280, 720}, std::tuple{"land-upright", 720, 1280}}) {
        player.Resize(width, height);
        player.Frames(20);
        BattleAt("Catania");
        Fight(Nations::GERMANY, 14000, 90, 60, 3000, 30);
        Fight(Nations::ITALY, 9000, 0, 30, 4000, 0);
        Fight(Nations::BRITAIN, 17000, 160, 70, 2600, 40);
        Fight(Nations::US, 12000, 60, 50, 500, 10);
        Fly("P-40F Warhawk", ActionDisplaySquadron::ROLE_STRIKE);
        Play(name);
    }
}

} // namespace
} // namespace quorvan
