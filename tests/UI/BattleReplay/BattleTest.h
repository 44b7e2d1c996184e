#pragma once

#include "AirAndNavy/AircraftDictionary.h"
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

namespace quorvan {

// Made-up battles at real places, for the replay.
class BattleTest : public GameScreenTest {
protected:
    BattleTest() {
        Random::Seed(1944);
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

    ActionDisplay &Replay() const { return *ui->AARActionDisplay; }

    AAR *report = nullptr;
};

} // namespace quorvan
