#pragma once

#include <string>
#include <vector>

namespace quorvan {

class Division;
class GameLogic;
class Location;

// Men, tanks and guns that one attack from the air or the sea costs a division.
struct GroundLosses {
    int Men = 0;
    int Armour = 0;
    int Guns = 0;

    static GroundLosses AllOf(const Division &division) { return PartOf(division, 1); }
    // The most that bombs, or ships' guns, may take from each division in a turn. By Unit::Index.
    static std::vector<GroundLosses> Limits(const GameLogic &game);

    GroundLosses Within(const GroundLosses &limits) const;
    // Takes losses off these limits.
    void Spend(const GroundLosses &losses);

    GroundLosses &operator+=(const GroundLosses &other);
    bool Any() const { return Men > 0 || Armour > 0 || Guns > 0; }

    // Books the losses of the division in the report of the location. One that they destroy is listed there,
    // wherever it comes from or is bound for, and with it the tanks and guns that it leaves behind.
    void Book(Division &division, GameLogic &game, const Location &where, int prisoners = 0) const;
    // The same for an attack on its morale too; returns what that costs it.
    float TakeFrom(Division &division, GameLogic &game, const Location &where, float moraleImpact) const;

    std::string ToText() const;                       // "1,200 men, 3 guns"
    std::string CasualtyText(float moraleLoss) const; // "; casualties: 1,200 men (morale loss: 4%)"

private:
    static GroundLosses PartOf(const Division &division, int divisor);
};

} // namespace quorvan
