#pragma once

#include "scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

namespace quorvan {

class Division;
class Image;
class Picture;
class Squadron;
class TaskForce;
class UIAudio;
class Unit;

// An entry of a unit list: a unit's flag and picture, as much of its strength as the player knows, and its
// order.
class UnitMenuItem : public Component {
public:
    void Describe(Fields &fields) override;
    void OnCreate() override;

    // `intel` is what the viewer knows of the unit, `Team` his side. `OrderText` stands in place of the
    // unit's order, if it is not empty.
    void SetDivision(Division *newDvn, float intel, int Team, const std::string &OrderText);
    void SetSquadron(Squadron *newSqn, float intel, int Team, const std::string &OrderText);
    void SetTaskForce(TaskForce *newTf, float intel, int Team, const std::string &OrderText);
    void ShowAgain(); // the same unit, whose order may be another by now
    void SetupNationality(const Unit &u);
    void PlaySelectSound(bool sel);
    Unit *ShownUnit() const;

    // How many aircraft there are, as far as a viewer of middling knowledge can tell.
    static std::string_view StrengthBand(const Squadron &s);
    static std::string_view AircraftWord(int aircraftClass); // "dive bombers"
    static std::string TextOf(const TaskForce &t, float intel);

    // The unit shown; the other two hold nothing.
    TaskForce *tf = nullptr;
    Squadron *sqn = nullptr;
    Division *dvn = nullptr;

    std::vector<const Picture *> Background; // the nations' flags
    Image *BackgroundImage = nullptr;
    Image *FlagImage = nullptr;
    Image *TypeImage = nullptr; // what kind of unit it is, if the player knows
    UIAudio *ua = nullptr;

private:
    void ShowType(const Picture *picture);
    void ShowUnit(const Unit &unit, std::string text, float intel, int Team, const std::string &OrderText);

    // As they came with the unit.
    float known = 0;
    int viewer = 0;
    std::string inPlaceOfOrder;
};

} // namespace quorvan
