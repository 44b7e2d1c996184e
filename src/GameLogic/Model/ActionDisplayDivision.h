#pragma once

namespace quorvan {

class DivisionType;

// The part that a division played in the battle at one location, for the battle replay: its state when it was
// entered, and what it has lost here since.
class ActionDisplayDivision {
public:
    static constexpr int ROLE_DEFENDING = 0;
    static constexpr int ROLE_ATTACKING = 1;
    static constexpr int ROLE_LANDING = 2;
    static constexpr int ROLE_LEAVING = 3; // aboard ships

    int Strength;
    int Armour;
    int Guns;
    int Team;
    int Role;
    int Index; // the division's slot
    const DivisionType *Type;
    float Entrenchment;
    int Nationality;
    int Losses_Men = 0;
    int Losses_Armour = 0;
    int Losses_Guns = 0;

    ActionDisplayDivision(int Strength, int Armour, int Guns, int Role, int Team, int Index,
                          const DivisionType *Type, float Entrenchment, int Nationality)
        : Strength(Strength), Armour(Armour), Guns(Guns), Team(Team), Role(Role), Index(Index), Type(Type),
          Entrenchment(Entrenchment), Nationality(Nationality) {}
};

} // namespace quorvan
