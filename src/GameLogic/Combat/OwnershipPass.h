#pragma once

#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "TurnEngine/GameLogic.h"

#include <array>
#include <string_view>
#include <vector>

namespace quorvan {

// Decides who holds each location after the fighting, and what follows when a key place falls: armistices,
// surrenders, coups and militia. The locations are walked once, in order; what a capture sets off changes
// what the later ones see.
class OwnershipPass {
public:
    explicit OwnershipPass(GameLogic &game);

    void Run();

private:
    // Why squadrons lose their base.
    enum class Loss { Capture, ChangeOfSides };

    // How much of a division is left when it has broken up; drawn between the two.
    struct Share {
        float Least;
        float Most;
    };

    // OwnershipPass.cpp
    bool IsLost(const Location &location); // to the other team, whether or not the pass has come to it
    void Capture(Location &location, int capturer);
    void ReportCapture(Location &location, int capturer) const;
    // The nation's land, and its units there, fall to the team.
    void NationalSurrender(int ConqueredNation, int ConqueringTeam);
    void EvacuateForeigner(Squadron &squadron);
    void Evacuate(Squadron &squadron, Loss loss);
    Location *FindNewBase(const Squadron &squadron, Loss loss);
    int &Men(int team, const Location &location) { return men[team][location.LocationManagerIndex]; }

    // AlliedCaptures.cpp
    void FollowAlliedCapture(Location &location);
    void VichySurrendersNorthAfrica();
    void ItalySignsArmistice(Location &rome);
    void ItalianTroopsChooseSides(const Location *rhodes);
    void RaiseKingdomOfItaly(Location &rome);
    void KingMichaelLaunchesCoup();

    // AxisCaptures.cpp
    void FollowAxisCapture(Location &location);
    void ParisFalls();
    void DivideFrance();
    void FrenchDivisionsChooseSides();
    void FrenchSquadronsChooseSides();
    void FrenchFleetChoosesSides();
    void SendHome(Unit &unit, bool needsPort) const;
    void SovietsAnnexEasternPoland();
    void DisarmPoles(const std::vector<Location *> &places);
    void RouseAlliedMilitia(const Location &location);
    void CancelOrdersTo(const std::vector<Location *> &places);
    bool YugoslaviaCollapses(const Location &location);
    void YugoslavsJoinPartisans();

    // Consequences.cpp
    Location *Find(std::string_view name) const;
    std::vector<Location *> LandOf(int nation) const;
    void Announce(std::string_view english, std::string_view spanish = "") const;
    void HandOverPlayer(int from, int to) const; // also to the other side
    bool RousesMilitia(const Location &location, int nation) const;
    // Up to so many divisions, of types from first to last, at every place that the nation's side still
    // holds. False when there are none.
    bool RaiseMilitia(int nation, bool homeOnly, int most, int firstType, int lastType);
    void Raise(Location &location, int nation, int type) const;
    void Raise(Division *division) const; // a new one
    void Raise(Squadron *squadron) const;
    void RaiseSquadron(std::string_view name, Location &location, int nation, int type) const;
    // Also changes its side when the nation is on the other one.
    void ChangeSides(Division &division, int nation, int type, Share left = {1, 1});
    static void Thin(Division &division, Share men, Share guns); // and without tanks
    void Remove(Division &division) const;
    void Remove(Squadron &squadron) const;
    void Disarm(Squadron &squadron) const; // removes it, and its nation is told
    void DisarmFleet(int nation) const;    // takes it out of the war, with the squadrons aboard

    GameLogic &game;
    // By team and location, kept up to date when a consequence moves divisions from one side to the other.
    // Divisions raised during the pass count from the next one on.
    std::array<std::vector<int>, 2> men;
};

} // namespace quorvan
