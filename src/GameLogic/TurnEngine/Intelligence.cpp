// What each side knows of every location, and the page of reports about the computer opponent.

#include "AirAndNavy/AircraftDictionary.h"
#include "AirAndNavy/ShipDictionary.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "Opponent/AI.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

void GameLogic::SetFullIntel() {
    for (Location *location : lman->location)
        location->IntelLevel = {500, 500};
}

void GameLogic::SpreadIntelligence() {
    for (Location *location : lman->location)
        location->IntelLevel = {};
    WatchHeldGround();
}

void GameLogic::WatchHeldGround() {
    for (Location *location : lman->location) {
        if (location->Ocean)
            continue;
        const size_t holder = static_cast<size_t>(location->Team);
        location->IntelLevel[holder] = 500;
        for (Location *neighbour : location->LandRoute)
            neighbour->IntelLevel[holder] += 2;
    }
}

void GameLogic::ResetIntelLevels() {
    Log::Info("Resetting intel levels");
    SpreadIntelligence();
    for (const Division *division : uman->dvn)
        if (division)
            division->Location->IntelLevel[static_cast<size_t>(division->Team)] += 2;
    for (const TaskForce *taskForce : uman->tf)
        if (taskForce)
            taskForce->Location->IntelLevel[static_cast<size_t>(taskForce->Team)] += 2;
}

namespace {

bool Coin() {
    return Random::Range(0, 2) == 1;
}

std::string_view ResistanceGroup(int nation) {
    switch (nation) {
    case Nations::VICHY_FRANCE:
    case Nations::FRANCE:
    case Nations::FREE_FRANCE:
        return "French resistance";
    case Nations::POLAND:
        return "Polish Underground State";
    case Nations::DUTCH:
        return "Dutch resistance";
    case Nations::BELGIUM:
        return "Belgian resistance";
    case Nations::KINGDOM_OF_YUGOSLAVIA:
        return "Yugoslav partisans";
    case Nations::USSR:
        return "Soviet partisans";
    case Nations::SLOVAKIA:
        return "Slovak partisans";
    default:
        return "Resistance forces";
    }
}

// Writes single sentences about the enemy. A kind of sentence that finds nothing to tell gives "".
class Informant {
public:
    explicit Informant(const GameLogic &game) : game(game), enemy(game.ai->team) {}

    std::string Report(int kind) const {
        switch (kind) {
        case 0:
            return SquadronSpotted();
        case 1:
            return game.victory->Naval ? ShipSpotted() : "";
        case 3:
            return OrderOverheard();
        case 4:
            return GameLogic::PlayerTeam[0] != Teams::AXIS ? ResistanceCounts() : "";
        case 5:
            return game.victory->Naval ? (Coin() ? NewWarship() : NewAircraft()) : "";
        case 6:
            return InvasionPlanned();
        case 7:
            return Random::Range(0, 100) >= 70 ? Morale() : "";
        case 8:
            return Random::Range(0, 100) >= 70 ? Entrenchment() : "";
        case 9:
            return Defenders();
        case 10:
            return Harbour();
        default:
            return "";
        }
    }

private:
    static std::string Source() { return GameLogic::GetRandomIntelSource(); }
    std::string Enemy() const { return Teams::GetDescriptor(enemy); }
    bool IsEnemyMove(const Order *order, int type) const {
        return order && order->Type == type && order->Unit->Team == enemy;
    }

    // Draws up to ten locations and takes the first that fits.
    template <class Test>
    const Location *Draw(Test fits) const {
        const std::vector<Location *> &map = game.lman->location;
        for (int draw = 0; draw < 10 && !map.empty(); ++draw) {
            const Location *location =
                map[static_cast<size_t>(Random::Range(0, static_cast<int>(map.size())))];
            if (location->Team == enemy && fits(location))
                return location;
        }
        return nullptr;
    }
    static bool IsLand(const Location *location) { return !location->Ocean; }

    // The enemy's men at a location, and the sum of a quality of theirs.
    struct Strength {
        float Men = 0;
        float Sum = 0;
        float Mean() const { return Sum / Men; }
    };
    template <class Quality>
    Strength Weigh(const Location *place, Quality quality) const {
        Strength strength;
        for (const Division *division : game.uman->dvn)
            if (division && division->Location == place && division->Team == enemy) {
                const float men = static_cast<float>(division->Strength);
                strength.Men += men;
                strength.Sum += quality(*division) * men;
            }
        return strength;
    }

    std::string SquadronSpotted() const {
        const Squadron *squadron = game.uman->sqn[static_cast<size_t>(Random::Range(0, game.uman->SqnCount))];
        if (!squadron || squadron->Strength < 2 || squadron->Team != enemy)
            return "";
        if (Coin())
            return Source() + "a squadron of " + squadron->Type->Name + " is at " + squadron->Location->Name +
                   ".";
        return Enemy() + " " + Text::ToLower(squadron->Type->ClassName()) + "s spotted near " +
               squadron->Location->Name + ".";
    }

    std::string ShipSpotted() const {
        const TaskForce *taskForce = game.uman->tf[static_cast<size_t>(Random::Range(0, game.uman->TfCount))];
        if (!taskForce || taskForce->Ships.empty())
            return "";
        const Ship *ship =
            taskForce->Ships[static_cast<size_t>(Random::Range(0, taskForce->TotalShipCount()))];
        if (taskForce->Team != enemy)
            return "";
        const std::string kind = WarshipType::FullClassString(ship->Type->Class);
        if (Coin())
            return "Unidentified " + kind + " spotted near " + taskForce->Location->Name + ".";
        return ship->Name + " (" + kind + ") spotted near " + taskForce->Location->Name + ".";
    }

    std::string OrderOverheard() const {
        for (int draw = 0; draw < 30; ++draw) {
            const Order *order = game.order[static_cast<size_t>(Random::Range(0, game.OrderSlotsInUse()))];
            const bool bombardment = IsEnemyMove(order, Order::ORDER_BOMBARD);
            if (!bombardment && !IsEnemyMove(order, Order::ORDER_MOVE_GROUND) &&
                !IsEnemyMove(order, Order::ORDER_MOVE_SEATRANSPORT))
                continue;
            const Location *target = order->Location;
            if (bombardment && target->Team != enemy && Coin())
                return Source() + "a naval attack on " + target->Name + " may be imminent.";
            if (bombardment)
                return Source() + Teams::GetIndefinite(enemy) + " task force is heading towards " +
                       target->Name + ".";
            if (target->Team == enemy)
                return Source() + Enemy() + " reinforcements are moving to " + target->Name + ".";
            if (Coin())
                return Source() + "an attack on " + target->Name + " may be imminent.";
            return Source() + Teams::GetPresentTense(enemy) + " planning an invasion of " + target->Name +
                   ".";
        }
        return "";
    }

    std::string ResistanceCounts() const {
        const Location *place = Draw([](const Location *location) {
            const int nation = location->Nationality;
            return IsLand(location) && (Nations::GetTeam(nation) == Teams::ALLIED ||
                                        nation == Nations::VICHY_FRANCE || nation == Nations::SLOVAKIA);
        });
        if (!place)
            return "";
        int men = 0, tanks = 0, guns = 0, fighters = 0, bombers = 0;
        for (const Division *division : game.uman->dvn)
            if (division && division->Location == place && division->Team == enemy) {
                men += division->Strength;
                tanks += division->Armour;
                guns += division->Guns;
            }
        for (const Squadron *squadron : game.uman->sqn)
            if (squadron && squadron->Location == place && squadron->Team == enemy) {
                const int kind = squadron->Type->Class;
                (kind == AircraftType::FIGHTER || kind == AircraftType::FIGHTER_BOMBER ? fighters
                                                                                       : bombers) +=
                    squadron->Strength;
            }

        std::string report = std::string(ResistanceGroup(place->Nationality)) + " report that " + place->Name;
        if (men > 0) {
            report += " is defended by " + Utilities::GroundStr(men, tanks, guns, 100);
            if (fighters > 0)
                report += ", " + Utilities::CountStr(fighters, "fighter");
            if (bombers > 0)
                report += ", " + Utilities::CountStr(bombers, "bomber");
            return report;
        }
        report += " is undefended";
        if (fighters + bombers > 0)
            report += " apart from " + Text::Plain(fighters + bombers) + " aircraft (" +
                      Text::Plain(fighters) + (fighters == 1 ? " fighter, " : " fighters, ") +
                      Text::Plain(bombers) + (bombers == 1 ? " bomber)" : " bombers)");
        return report;
    }

    // Whether a type enters service between now and the end of the next turn.
    template <class Type>
    bool IsComing(const Type &type) const {
        const float turnEnd =
            static_cast<float>(game.TimeIncrement) / 30 + static_cast<float>(GameLogic::DateStatic);
        return turnEnd >= static_cast<float>(type.IntroDate) && GameLogic::DateStatic < type.IntroDate &&
               type.Team == enemy;
    }

    std::string NewWarship() const {
        for (const WarshipType &type : ShipDictionary::ShType)
            if (type.DictionaryIndex > 0 && IsComing(type) && !Coin())
                return Source() + type.Name + " " + WarshipType::FullClassString(type.Class) +
                       "s will soon enter service.";
        return "";
    }

    std::string NewAircraft() const {
        for (const AircraftType &type : AircraftDictionary::AcType)
            if (type.DictionaryIndex > 0 && IsComing(type) && !Coin())
                return Source() + "the " + type.Name + " (" + type.ClassName() + ") will soon enter service.";
        return "";
    }

    std::string InvasionPlanned() const {
        const Location *target = nullptr;
        for (const Order *order : game.order)
            if (IsEnemyMove(order, Order::ORDER_MOVE_GROUND) && order->Location->Team != enemy &&
                Random::Range(0, 10) == 0)
                target = order->Location;
        if (!target)
            return "";
        int units = 0, men = 0;
        for (const Order *order : game.order)
            if ((IsEnemyMove(order, Order::ORDER_MOVE_GROUND) || IsEnemyMove(order, Order::ORDER_PARADROP)) &&
                order->Location == target) {
                ++units;
                men += static_cast<const Division *>(order->Unit)->Strength;
            }
        std::string force = Utilities::CountStr(units, "unit");
        if (Random::Range(0, 100) < 80) {
            const int guess = Text::ToInt(static_cast<float>(men) * Random::Range(0.8f, 1.3f));
            force = Text::N0(std::max(guess / 100 * 100, 100)) + " men";
        }
        return Source() + Teams::GetPresentTense(enemy) + " planning to invade " + target->Name + " with " +
               force;
    }

    std::string Morale() const {
        const Location *place = Draw([](const Location *) { return true; });
        if (!place)
            return "";
        const Strength strength = Weigh(place, [](const Division &division) { return division.Morale; });
        if (strength.Men <= 0)
            return Source() + place->Name + " is undefended.";
        return Source() + Enemy() + " forces in " + place->Name + " have " +
               Text::ToLower(Division::GetMoraleString(strength.Mean(), false)) + " morale.";
    }

    std::string Entrenchment() const {
        const Location *place = Draw(IsLand);
        if (!place)
            return "";
        const Strength strength =
            Weigh(place, [](const Division &division) { return division.Entrenchment; });
        if (strength.Men <= 0)
            return Source() + place->Name + " is undefended.";
        const float depth = strength.Mean();
        return Source() + Enemy() + " forces in " + place->Name + " " +
               (depth > 80   ? "are entrenched in extensive, fortified defense positions."
                : depth > 40 ? "have constructed significant defenses."
                : depth > 15 ? "have constructed a few defensive positions."
                             : "have not yet constructed defensive positions.");
    }

    std::string Defenders() const {
        const Location *place = Draw(IsLand);
        if (!place)
            return "";
        const Strength strength = Weigh(place, [](const Division &division) { return division.Experience; });
        if (strength.Men <= 0)
            return Source() + place->Name + " is undefended.";
        const int men = Text::ToInt(strength.Men);
        return Source() + place->Name + " is defended by at least " +
               Text::N0(Random::Range(men / 200, men / 100) * 100) + " " +
               Text::ToLower(Division::GetExperienceString(strength.Mean(), false)) + " troops.";
    }

    std::string Harbour() const {
        std::array<int, WarshipType::CLASS_COUNT> ships{};
        int total = 0;
        const Location *place = Draw([&](const Location *location) {
            for (const TaskForce *taskForce : game.uman->tf)
                if (taskForce && taskForce->Location == location && taskForce->Team == enemy)
                    for (const Ship *ship : taskForce->Ships) {
                        ++ships[static_cast<size_t>(ship->Type->Class)];
                        ++total;
                    }
            return total > 0;
        });
        if (!place)
            return "";
        if (Random::Range(0, 100) < 50) {
            const std::string report = Source() + "at least ";
            const int least = std::max(1, Random::Range(total / 2, total));
            return report + Text::N0(least) + (least == 1 ? " warship is" : " warships are") +
                   " located at " + place->Name + ".";
        }
        std::string report = Source();
        for (int kind = 0; kind < WarshipType::CLASS_COUNT; ++kind) {
            const int count = ships[static_cast<size_t>(kind)];
            if (count > 0)
                report += Text::N0(std::max(1, Random::Range(count / 2, count + 2))) + "x " +
                          WarshipType::ClassString(kind) + " ";
        }
        return report + "are located at " + place->Name + ".";
    }

    const GameLogic &game;
    const int enemy;
};

} // namespace

void GameLogic::GenerateIntelligence() {
    if (!AIEnabled || PlayerCount != 1)
        return;
    IntelLines = {};
    const Informant informant(*this);
    int lines = 0;
    for (int tries = 0; lines < INTEL_LINE_COUNT && tries < 500; ++tries) {
        const std::string line = informant.Report(Random::Range(0, 11));
        if (!line.empty())
            lines += AddIntelLine(line);
    }
}

int GameLogic::AddIntelLine(const std::string &l) {
    if (std::find(IntelLines.begin(), IntelLines.end(), l) != IntelLines.end())
        return 0;
    const auto free = std::find(IntelLines.begin(), IntelLines.end(), "");
    if (free == IntelLines.end())
        return 0;
    *free = l;
    return 1;
}

std::string GameLogic::GetRandomIntelSource() {
    static constexpr std::array<std::string_view, 5> Sources{
        "Codebreakers report that ", "Spies report that ", "Military intelligence believes ",
        "Captured documents indicate that ", "Prisoners of war claim that "};
    return std::string(Sources[static_cast<size_t>(Random::Range(0, static_cast<int>(Sources.size())))]);
}

std::string GameLogic::GetIntelligenceString() const {
    if (!AIEnabled || PlayerCount != 1)
        return "";
    std::string page;
    for (const std::string &line : IntelLines)
        page += line + "\n\n";
    return page;
}

} // namespace quorvan
