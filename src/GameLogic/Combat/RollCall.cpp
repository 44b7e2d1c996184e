/*
 * Finds out which nations lost units without a battle by comparing two moments. The constructor
 * notes the nationality and team of each unit before the change; Missing() then reads the same
 * units through the kept pointers and looks for those disarmed or now on another team. So the
 * object must be made before the change, and the units must outlive it.
 */
#include "Combat/RollCall.h"

#include "Model/Division.h"
#include "Model/Nations.h"
#include "Model/Squadron.h"
#include "Model/UnitManager.h"
#include "TurnEngine/GameLogic.h"
#include "Wording.h"
#include "platform/Text.h"

#include <map>

namespace quorvan {

namespace {

std::string Counted(int units, const char *one, const char *many) {
    return Text::N0(units) + (units == 1 ? one : many);
}

} // namespace

struct RollCall::Losses {
    int Divisions = 0;
    int Squadrons = 0;
    int Disarmed = 0; // of both; the others fight on for the other side

    // Needs at least one loss, or the sentence would have no number in it; Missing() sees to that
    // by asking for Disarmed above 0.
    std::string Told(int nation) const {
        std::string english, spanish;
        if (Divisions > 0) {
            english = Counted(Divisions, " division", " divisions");
            spanish = Counted(Divisions, " división", " divisiones");
        }
        if (Squadrons > 0) {
            english += (english.empty() ? "" : " and ") + Counted(Squadrons, " squadron", " squadrons");
            spanish += (spanish.empty() ? "" : " y ") + Counted(Squadrons, " escuadrón", " escuadrones");
        }
        // With 2 divisions and 1 squadron gone, Disarmed 3 means all laid down arms; Disarmed 2
        // means one changed sides.
        const bool all = Disarmed == Divisions + Squadrons;
        const std::string name = Nations::GetName(nation);
        return Wording::Choose(
            {name + " has lost " + english + ", disarmed" + (all ? "." : " or gone over to the other side."),
             name + " pierde " + spanish + " por desarme" + (all ? "." : " o cambio de bando.")});
    }
};

RollCall::RollCall(const GameLogic &game) {
    for (const Division *division : game.uman->dvn)
        if (division && division->Exists) // those lost in battle stay in the registry until the turn ends
            divisions.push_back({division, division->Nationality, division->Team});
    for (const Squadron *squadron : game.uman->sqn)
        if (squadron)
            squadrons.push_back({squadron, squadron->Nationality, squadron->Team});
}

std::vector<std::string> RollCall::Missing() const {
    std::map<int, Losses> ofNation;
    const auto count = [&ofNation](const auto &entry, bool isDisarmed, int Losses::*kind) {
        if (!isDisarmed && entry.Unit->Team == entry.Team)
            return;
        // Grouped by the nationality noted before, as the unit's own may have changed. A nation's
        // first loss creates its entry with zeros.
        Losses &losses = ofNation[entry.Nationality];
        ++(losses.*kind);
        losses.Disarmed += isDisarmed;
    };
    for (const Entry<Division> &entry : divisions)
        count(entry, !entry.Unit->Exists, &Losses::Divisions);
    // Others were destroyed on the ground or went with their fleet, which is told elsewhere.
    for (const Entry<Squadron> &entry : squadrons)
        count(entry, entry.Unit->Status == Unit::STATUS_SURRENDERED, &Losses::Squadrons);
    std::vector<std::string> news;
    // The map is sorted by nation number, so the news comes in that order.
    for (const auto &[nation, losses] : ofNation)
        if (losses.Disarmed > 0) // where all go over together, the news says so already
            news.push_back(losses.Told(nation));
    return news;
}

} // namespace quorvan
