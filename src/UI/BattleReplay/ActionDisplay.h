#pragma once

#include "Model/Teams.h"
#include "scene/Component.h"

#include <vector>

namespace quorvan {

class ActionDisplayDivision;
class ActionDisplaySquadron;
class ActionDisplayTaskForce;
class Location;

// Plays the battle at one location again, from the records of its report.
class ActionDisplay : public Component {
public:
    // What is played; set before Play. The lists belong to the report.
    const std::vector<ActionDisplaySquadron> *DisplaySqn = nullptr;
    const std::vector<ActionDisplayTaskForce> *DisplayTf = nullptr;
    const std::vector<ActionDisplayDivision> *DisplayDvn = nullptr;
    const quorvan::Location *Location = nullptr;
    float Temperature = 0;
    float Weather = 0;
    int AttackingTeam = Teams::AXIS;
    int DateInt = 0;

    float Timer = 0; // seconds left in the scene; above 0 while a replay plays

    // The figures: by position in the catalogues, and by VehicleType::ActionDisplayIndex.
    std::vector<SceneObject *> AircraftType;
    std::vector<SceneObject *> ShipType;
    std::vector<SceneObject *> LandUnitType;

    void Describe(Fields &fields) override;

    void EndActionDisplay(); // takes all figures away
    void Play();
};

} // namespace quorvan
