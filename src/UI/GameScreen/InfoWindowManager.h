#pragma once

#include "scene/Component.h"

#include <string>

namespace quorvan {

class Division;
class GameLogic;
class Image;
class Label;
class ScrollView;
class Ship;
class Squadron;
class TaskForce;
class Unit;

// The window with all that is known of one unit. It shows the unit as it was when the window was opened.
class InfoWindowManager : public Component {
public:
    Image *DivisionImageParent = nullptr;
    Image *SquadronImageParent = nullptr;
    Image *DivisionTankImageParent = nullptr; // on an object of its own
    Label *DivisionText = nullptr;
    Label *DivisionText2 = nullptr; // its tanks
    Label *SquadronText = nullptr;
    Label *TaskForceText = nullptr;
    Label *UnitName = nullptr;
    SceneObject *TaskForceInfoItemPrefab = nullptr; // the card of one ship
    // The three contents of the scroll view, one for each kind of unit. In that of the task force all but
    // "TaskForceText" are ship cards.
    SceneObject *TaskForceInfoItemParent = nullptr;
    SceneObject *SquadronInfoItemParent = nullptr;
    SceneObject *DivisionInfoItemParent = nullptr;
    ScrollView *Scroller = nullptr;
    GameLogic *game = nullptr;

    void Describe(Fields &fields) override;

    void SetUnit(const Unit *u);
    void ShowAgain(); // the same unit, in another language

    static std::string GetManeuverRating(float m);
    static std::string GetShipAARating(float f);
    static std::string GetShipASWRating(float f);
    static std::string GetAircraftArmamentRating(float f);
    static std::string GetAircraftDefensiveArmamentRating(float f);

private:
    void ShowDivision(const Division &division);
    void ShowSquadron(const Squadron &squadron);
    void ShowTaskForce(const TaskForce &group);
    void AddCard(const Ship &ship, const TaskForce &group);
    void ShowPanel(SceneObject *panel);

    const Unit *unit = nullptr;
};

} // namespace quorvan
