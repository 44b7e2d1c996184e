#pragma once

namespace quorvan {

class AircraftType;
class Location;
class Squadron;

// The part that a squadron played in the battle at one location, for the battle replay.
class ActionDisplaySquadron {
public:
    static constexpr int FATE_LOSS = 0;
    static constexpr int FATE_ABORT = 1;
    static constexpr int FATE_SUCCESS = 2;

    static constexpr int ROLE_CAP = 0;
    static constexpr int ROLE_NAVALSTRIKE = 1;
    static constexpr int ROLE_STRIKE = 2;
    static constexpr int ROLE_INTERCEPT_NAVALSTRIKE = 3;
    static constexpr int ROLE_INTERCEPT_STRIKE = 4;
    static constexpr int ROLE_INTERCEPT_LANDING = 5;
    static constexpr int ROLE_KAMIKAZE = 6;
    static constexpr int ROLE_NUCLEARSTRIKE = 7;
    static constexpr int ROLE_RECON = 8;
    static constexpr int ROLE_PARADROP = 9;

    const AircraftType *Type;
    int Strength;
    int Role;
    int Team;
    int Fate;
    Squadron *s; // nothing for the transports of a paradrop
    Location *Base;
    int Index; // the squadron's slot, -1 for transports
    bool MerchantAttack;

    ActionDisplaySquadron(const AircraftType *Type, int Index, int Strength, int Role, int Team, int Fate,
                          Squadron *s, Location *Base, bool MerchantAttack)
        : Type(Type), Strength(Strength), Role(Role), Team(Team), Fate(Fate), s(s), Base(Base), Index(Index),
          MerchantAttack(MerchantAttack) {}
};

} // namespace quorvan
