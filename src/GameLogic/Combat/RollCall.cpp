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
    bool Disarmed = false;
    bool WentOver = false;

    template <class U>
    void Count(const Entry<U> &entry, int &losses) {
        if (entry.Unit->Exists && entry.Unit->Team == entry.Team)
            return;
        ++losses;
        (entry.Unit->Exists ? WentOver : Disarmed) = true;
    }

    std::string Told(int nation) const {
        std::string english = Counted(Divisions, " division", " divisions");
        std::string spanish = Counted(Divisions, " división", " divisiones");
        if (Squadrons > 0) {
            english += " and " + Counted(Squadrons, " squadron", " squadrons");
            spanish += " y " + Counted(Squadrons, " escuadrón", " escuadrones");
        }
        const std::string name = Nations::GetName(nation);
        return Wording::Choose(
            {name + " has lost " + english + ", " + (Disarmed ? "disarmed" : "") +
                 (Disarmed && WentOver ? " or " : "") + (WentOver ? "gone over to the other side" : "") + ".",
             name + " pierde " + spanish + " por " + (Disarmed ? "desarme" : "") +
                 (Disarmed && WentOver ? " o " : "") + (WentOver ? "cambio de bando" : "") + "."});
    }
};

RollCall::RollCall(const GameLogic &game) {
    for (const Division *division : game.uman->dvn)
        if (division)
            divisions.push_back({division, division->Nationality, division->Team});
    for (const Squadron *squadron : game.uman->sqn)
        if (squadron)
            squadrons.push_back({squadron, squadron->Nationality, squadron->Team});
}

std::vector<std::string> RollCall::Missing() const {
    std::map<int, Losses> ofNation;
    const auto countAll = [&ofNation](const auto &entries, int Losses::*kind) {
        for (const auto &entry : entries) {
            Losses &losses = ofNation[entry.Nationality];
            losses.Count(entry, losses.*kind);
        }
    };
    countAll(divisions, &Losses::Divisions);
    countAll(squadrons, &Losses::Squadrons);
    std::vector<std::string> news;
    for (const auto &[nation, losses] : ofNation)
        // Where all go over together, the news says so already. Squadrons alone are lost with their bases,
        // and reported there.
        if (losses.Disarmed && losses.Divisions > 0)
            news.push_back(losses.Told(nation));
    return news;
}

} // namespace quorvan
