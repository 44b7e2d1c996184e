// The war's opening years as they went in history: who attacks whom and when, whom they ask for help, and
// which nations go along.

#include "Model/Location.h"
#include "Model/LocationManager.h"
#include "Model/Nations.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/VictoryCondition.h"
#include "platform/Log.h"

#include <algorithm>
#include <initializer_list>

namespace quorvan {

namespace {

constexpr auto Month = Utilities::DateInt;

using Group = std::initializer_list<int>;

class Script {
public:
    explicit Script(GameLogic &game) : game(game) {
        const Date lastTurn = game.date.AddDays(-game.victory->DisplayTimeIncrement);
        before = Utilities::DateInt(lastTurn.Month(), lastTurn.Year());
    }

    // The order counts: later events see what earlier ones have changed.
    void Run() {
        InvasionOfPoland();
        InvasionOfScandinavia();
        InvasionOfTheWest();
        ItalyJoins();
        InvasionOfGreece();
        WinterWar();
        InvasionOfYugoslavia();
        InvasionOfTheSovietUnion();
        PearlHarbor();
        RomaniaComesToTheRescue();
        JoinAlliances();
    }

private:
    using N = Nations;

    void InvasionOfPoland() {
        if (now >= Month(9, 1939) && Neutral(N::POLAND) && Involved(N::GERMANY) && Involved(N::POLAND) &&
            !Played(N::GERMANY)) {
            Log::Info("Historical event: Invasion of Poland");
            GoToWar({N::GERMANY, N::POLAND});
            Announce("Germany launches invasion of Poland.");
        }
        if (MayRequest(N::POLAND, N::GERMANY, Month(9, 1939)))
            Request(N::POLAND, {N::BRITAIN, N::FRANCE}, " honour its alliance and join the war",
                    "declares war on Germany");
    }

    void InvasionOfScandinavia() {
        if (Began(4, 1940) && (Neutral(N::DENMARK) || Neutral(N::NORWAY)) && Involved(N::GERMANY) &&
            !Played(N::GERMANY) && (Involved(N::DENMARK) || Involved(N::NORWAY))) {
            Log::Info("Historical event: Invasion of Denmark & Norway");
            GoToWar({N::GERMANY, N::DENMARK, N::NORWAY});
            Announce("Germany launches invasion of Denmark and Norway.");
        }
        if (MayRequest(N::NORWAY, N::GERMANY, Month(4, 1940)))
            Request(N::NORWAY, {N::BRITAIN}, " help defend its territory from Axis aggression",
                    "declares war on Germany");
    }

    void InvasionOfTheWest() {
        const Group victims = {N::BELGIUM, N::DUTCH, N::FRANCE};
        if (Began(5, 1940) && AnyOf(victims, &Script::Neutral) && AnyOf(victims, &Script::Involved) &&
            Involved(N::GERMANY) && !Played(N::GERMANY)) {
            Log::Info("Historical event: Invasion of France, Belgium, Netherlands");
            GoToWar({N::GERMANY, N::BELGIUM, N::DUTCH, N::FRANCE});
            Announce("Germany launches invasion of France, Belgium, and the Netherlands.");
        }
        for (const int victim : victims)
            if (MayRequest(victim, N::GERMANY, Month(5, 1940)))
                Request(victim, {N::BRITAIN}, " help defend western Europe", "enters the war");
    }

    void ItalyJoins() {
        if (now < Month(6, 1940) || Neutral(N::GERMANY) || !Neutral(N::ITALY) || Played(N::ITALY))
            return;
        GoToWar({N::ITALY});
        Announce("Italy enters the war.");
    }

    void InvasionOfGreece() {
        if (Began(11, 1940) && Neutral(N::GREECE) && Involved(N::ITALY) && Involved(N::GREECE) &&
            !Played(N::ITALY)) {
            Log::Info("Historical event: Invasion of Greece");
            GoToWar({N::ITALY, N::GREECE});
            Announce("Italy launches invasion of Greece.");
        }
        if (MayRequest(N::GREECE, N::ITALY, Month(11, 1940))) {
            Request(N::GREECE, {N::BRITAIN}, " honour its alliance and join the war", "enters the war");
            Request(N::ITALY, {N::GERMANY}, " assist with the invasion", "enters the war");
        }
    }

    void WinterWar() {
        if (now == Month(11, 1939) && (Neutral(N::FINLAND) || Neutral(N::USSR)) && Involved(N::USSR) &&
            Involved(N::FINLAND) && !Played(N::USSR)) {
            game.SovietsFightOnlyFinland &= Neutral(N::USSR);
            GoToWar({N::FINLAND, N::USSR});
            Announce("USSR declares war on Finland.");
        }
        // The peace binds players too, but ends no other war of the Soviets.
        if (now == Month(3, 1940) && !Neutral(N::FINLAND) && !Neutral(N::USSR) && Involved(N::USSR) &&
            Involved(N::FINLAND)) {
            game.SetDiplomacyLevel(N::FINLAND, N::DIPLOMACY_NEUTRAL);
            if (game.SovietsFightOnlyFinland)
                game.SetDiplomacyLevel(N::USSR, N::DIPLOMACY_NEUTRAL);
            Announce("Winter War ends; Finland and USSR agree to a ceasefire.");
        }
    }

    void InvasionOfYugoslavia() {
        const Group attackers = {N::ITALY, N::GERMANY, N::HUNGARY};
        if (Began(4, 1941) && Neutral(N::KINGDOM_OF_YUGOSLAVIA) && AnyOf(attackers, &Script::Involved) &&
            Involved(N::KINGDOM_OF_YUGOSLAVIA) && AnyOf(attackers, &Script::LeftToComputer)) {
            Log::Info("Historical event: Invasion of Yugoslavia");
            GoToWar({N::KINGDOM_OF_YUGOSLAVIA});
            Announce("Axis launch invasion of Yugoslavia.");
        }
        if (MayRequest(N::KINGDOM_OF_YUGOSLAVIA, N::GERMANY, Month(4, 1941))) {
            const std::string_view request = " assist with the invasion";
            Request(N::ITALY, {N::GERMANY}, request, "enters the war");
            Request(N::GERMANY, {N::ITALY, N::HUNGARY, N::BULGARIA}, request, "enters the war");
        }
    }

    void InvasionOfTheSovietUnion() {
        if (now >= Month(6, 1941) && Neutral(N::USSR) && Involved(N::GERMANY) && Involved(N::USSR) &&
            !Played(N::GERMANY) && !HeldByAllies("Paris") && !HeldByAllies("Belgrade")) {
            Log::Info("Historical event: Invasion of USSR");
            GoToWar({N::GERMANY, N::USSR});
            Announce("Axis launch invasion of USSR.");
        }
        if (now > Month(3, 1941) && MayRequest(N::USSR, N::GERMANY, Month(6, 1941))) {
            Request(N::GERMANY, {N::ITALY, N::HUNGARY, N::ROMANIA, N::BULGARIA},
                    " assist with Operation Barbarossa", "enters the war");
            Request(N::GERMANY, {N::FINLAND}, " assist with the war against Russia", "enters the war");
        }
    }

    void PearlHarbor() {
        if (!Began(12, 1941) || !Neutral(N::US) || !Involved(N::US))
            return;
        Log::Info("Historical event: Pearl Harbor");
        GoToWar({N::US, N::JAPAN});
        Announce("Japan attacks Pearl Harbor; US enters the war.");
    }

    void RomaniaComesToTheRescue() {
        if (!HeldByAllies("Berlin") || !Neutral(N::ROMANIA) || !Involved(N::ROMANIA) || Played(N::ROMANIA))
            return;
        Log::Info("Romania tries to rescue Germany");
        GoToWar({N::ROMANIA});
        Announce("Romania enters the war.");
    }

    void JoinAlliances() {
        if (!Neutral(N::BRITAIN))
            GoToWar({N::AUSTRALIA, N::NEW_ZEALAND, N::CANADA, N::SOUTH_AFRICA, N::IRAQ});
        if (!Neutral(N::GERMANY))
            GoToWar({N::SLOVAKIA});
        if (!Neutral(N::SLOVAKIA))
            GoToWar({N::SLOVAK_RESISTANCE});
        if (!Neutral(N::ITALY))
            GoToWar({N::KINGDOM_OF_ITALY, N::ETHIOPIA});
        if (!Neutral(N::ROMANIA) || !Neutral(N::KINGDOM_OF_ROMANIA))
            GoToWar({N::KINGDOM_OF_ROMANIA, N::ROMANIA});
        if (!Neutral(N::KINGDOM_OF_YUGOSLAVIA) || !Neutral(N::YUGOSLAVIA_NRA) || !Neutral(N::CROATIA))
            GoToWar({N::KINGDOM_OF_YUGOSLAVIA, N::YUGOSLAVIA_NRA, N::CROATIA});
    }

    // Conditions.
    bool Began(int month, int year) const { // during the last turn
        return GameLogic::DateInWindow(Month(month, year), before, now);
    }
    bool Neutral(int nation) const { return !Nations::InWar(nation); }
    bool Involved(int nation) const { return game.IsNationInvolved(nation); }
    bool Played(int nation) const { return Utilities::IsPlayerControlled(nation, 0); }
    bool LeftToComputer(int nation) const { return !Played(nation); }
    bool AnyOf(Group nations, bool (Script::*test)(int) const) const {
        return std::any_of(nations.begin(), nations.end(), [&](int nation) { return (this->*test)(nation); });
    }
    bool HeldByAllies(std::string_view place) const {
        const Location *location = game.lman->GetLocation(place);
        return location && location->Team == Teams::ALLIED;
    }
    // Once a game, when the victim and its enemy are at war. Where a campaign begins later than their war did
    // in history, the allies were asked long ago.
    bool MayRequest(int victim, int enemy, int beginOfWar) {
        constexpr int MonthsToAnswer = 3;
        bool &made = game.DiplomaticRequestsMade[static_cast<size_t>(victim)];
        if (made || Neutral(victim) || Neutral(enemy))
            return false;
        made = true;
        const auto wasAtWar = [](int nation) {
            return Nations::OldDiplomaticStatus[static_cast<size_t>(nation)] == Nations::DIPLOMACY_AT_WAR;
        };
        return now < beginOfWar + MonthsToAnswer || !wasAtWar(victim) || !wasAtWar(enemy);
    }

    // Effects.
    void GoToWar(Group nations) {
        for (const int nation : nations)
            game.SetDiplomacyLevel(nation, Nations::DIPLOMACY_AT_WAR);
    }
    void Request(int requestor, Group allies, std::string_view request, std::string_view action) {
        for (const int ally : allies)
            game.RequestAllyToJoin(requestor, ally, request, action);
    }
    void Announce(const std::string &text) { game.PostNews(text); }

    GameLogic &game;
    const int now = GameLogic::DateStatic;
    int before = 0;
};

} // namespace

void GameLogic::RunHistoricalEvents() {
    Script(*this).Run();
}

} // namespace quorvan
