#include "GameScreen/UIManager.h"
#include "LocalisationManager.h"
#include "Model/Location.h"
#include "Model/Teams.h"
#include "Model/UnitManager.h"
#include "Model/Utilities.h"
#include "TurnEngine/GameLogic.h"
#include "TurnEngine/SandboxManager.h"
#include "TurnEngine/VictoryCondition.h"
#include "interface/SceneParts.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

using Words = LocalisationManager;

const std::string &Word(Words::TextId id) {
    return Words::GetString(id);
}

// What one side must do to win, and how far it has come.
struct Goals {
    int Side;
    const std::vector<Location *> &Mandatory;
    const std::vector<Location *> &Optional;
    int OptionalsRequired;
    bool Territory; // wins by holding its objectives
    int IndustryTarget;
    int CasualtyTarget;
    Words::TextId IndustryWords;
    Words::TextId CasualtyWords;

    int Opponent() const { return Utilities::OtherTeam(Side); }
    std::vector<std::string> NotHeld(const std::vector<Location *> &objectives) const {
        std::vector<std::string> names;
        for (const Location *objective : objectives)
            if (objective->Team != Side)
                names.push_back(objective->Name);
        return names;
    }
    int OptionalsHeld() const {
        return static_cast<int>(std::ranges::count(Optional, Side, &Location::Team));
    }
    bool HoldsItsObjectives() const {
        return Territory && NotHeld(Mandatory).empty() && OptionalsHeld() >= OptionalsRequired;
    }
};

Goals AlliedGoals(const VictoryCondition &victory) {
    return {Teams::ALLIED,
            victory.AlliedMandatory,
            victory.AlliedOptional,
            victory.AlliedOptionalsRequired,
            victory.AlliedTerritoryVictory,
            victory.AlliedIndustryTarget,
            victory.AlliedCasualtyTarget,
            Words::TEXT_DAMAGE_AXIS_INDUSTRY,
            Words::TEXT_AXIS_CASUALTIES};
}

Goals AxisGoals(const VictoryCondition &victory) {
    return {Teams::AXIS,
            victory.AxisMandatory,
            victory.AxisOptional,
            victory.AxisOptionalsRequired,
            victory.AxisTerritoryVictory,
            victory.AxisIndustryTarget,
            victory.AxisCasualtyTarget,
            Words::TEXT_DAMAGE_ALLIED_INDUSTRY,
            Words::TEXT_ALLIED_CASUALTIES};
}

// "capture Rome and Naples plus at least 2 of Foggia, Bari, or Taranto"
std::string TerritoryText(const Goals &goals) {
    const std::vector<std::string> missing = goals.NotHeld(goals.Mandatory);
    std::string text =
        Word(Words::TEXT_CAPTURE) + " " + UIManager::CreateListString(missing, Word(Words::TEXT_AND));
    const int needed = goals.OptionalsRequired - goals.OptionalsHeld();
    if (needed <= 0)
        return text;
    if (!missing.empty())
        text += " " + Word(Words::TEXT_PLUS) + " ";
    return text + Word(Words::TEXT_AT_LEAST) + " " + Text::Plain(needed) + " " + Word(Words::TEXT_OF) + " " +
           UIManager::CreateListString(goals.NotHeld(goals.Optional), Word(Words::TEXT_OR));
}

// "cause 12,000 more Axis casualties"
std::string DamageText(int target, int done, Words::TextId what) {
    return Word(Words::TEXT_CAUSE) + " " + Text::N0(std::max(0, target - done)) + " " +
           Word(Words::TEXT_MORE) + " " + Word(what);
}

// Empty for a side that has nothing to win by.
std::string GoalsText(const Goals &goals, const GameLogic &game) {
    std::string text;
    const auto add = [&text](const std::string &goal) {
        text += (text.empty() ? "" : " " + Word(Words::TEXT_OR) + " ") + goal;
    };
    const auto opponent = static_cast<std::size_t>(goals.Opponent());
    if (goals.Territory)
        add(TerritoryText(goals));
    if (goals.IndustryTarget > 0)
        add(DamageText(goals.IndustryTarget, game.IndustryDamageTotal[opponent], goals.IndustryWords));
    if (goals.CasualtyTarget > 0)
        add(DamageText(goals.CasualtyTarget, game.TotalCasualties[opponent], goals.CasualtyWords));
    if (const int timeout = game.victory->VictoryTimeout; timeout > 0) {
        const std::string date = " " + Utilities::DateIntToText(timeout);
        if (game.victory->TimeoutTeam != goals.Opponent())
            add(Word(Words::TEXT_SURVIVE_UNTIL) + date);
        else if (!text.empty())
            text += " " + Word(Words::TEXT_BY) + date;
    }
    if (text.empty())
        return "";
    const bool isNation = (goals.Side == Teams::AXIS ? Teams::AxisTeamNation : Teams::AlliedTeamNation) >= 0;
    return Teams::GetName(goals.Side) + (isNation ? " needs to " : " need to ") + text;
}

bool LoserWasStruck(const GameLogic &game) {
    return game.victor >= 0 &&
           game.NuclearWeaponsUsed[static_cast<std::size_t>(Utilities::OtherTeam(game.victor))] > 0;
}

std::string SurrenderText(int victor) {
    return Teams::GetName(Utilities::OtherTeam(victor)) + " surrenders following " +
           Teams::GetDescriptor(victor) + " nuclear attack.";
}

// Why the war is over; empty while it is not. Both sides may have reached their goals in one turn: then the
// victor's count.
std::string Verdict(const GameLogic &game, const Goals &allied, const Goals &axis) {
    const std::string achieved = " have achieved all victory conditions (";
    std::string first, victors;
    const auto add = [&](int side, const std::string &text) {
        if (std::string &verdict = side == game.victor ? victors : first; verdict.empty())
            verdict = Teams::GetName(side) + text;
    };
    for (const Goals *goals : {&allied, &axis})
        if (goals->HoldsItsObjectives())
            add(goals->Side, achieved + "all required territory captured)");
    for (const Goals *goals : {&allied, &axis})
        if (goals->IndustryTarget >= 1 &&
            game.IndustryDamageTotal[static_cast<std::size_t>(goals->Opponent())] >= goals->IndustryTarget)
            add(goals->Side,
                achieved + Teams::GetDescriptor(goals->Opponent()) + " industrial capacity destroyed)");
    for (const Goals *goals : {&allied, &axis}) {
        const auto opponent = static_cast<std::size_t>(goals->Opponent());
        if (goals->CasualtyTarget >= 1 && game.TotalCasualties[opponent] >= goals->CasualtyTarget)
            add(goals->Side,
                achieved + Text::N0(goals->CasualtyTarget) + " " + Word(goals->CasualtyWords) + ")");
    }
    if (game.victory->VictoryTimeout != -1 && GameLogic::DateStatic >= game.victory->VictoryTimeout)
        add(game.victory->TimeoutTeam == Teams::AXIS ? Teams::AXIS : Teams::ALLIED,
            " have survived until time limit.");
    if (victors.empty() && LoserWasStruck(game))
        victors = SurrenderText(game.victor);
    return victors.empty() ? first : victors;
}

// Whoever plays a nation may have nothing to command: not yet, or no longer.
std::string MissingForcesText(const GameLogic &game) {
    if (!game.FriendlyAI || game.uman->PlayerHasForces())
        return "";
    const std::string nation = Nations::GetName(GameLogic::PlayerNation[0]);
    if (const int next = game.uman->NextForcesOfPlayer())
        return "The next forces of " + nation + " arrive in " + Utilities::DateIntToText(next) + ".\n\n";
    return nation +
           " has no forces now, and none are certain to come. You can watch how the war goes on, or leave it "
           "by the menu.\n\n";
}

std::string LossesText(const GameLogic &game, std::size_t team) {
    const auto line = [team](const GameLogic::PerTeam &losses, Words::TextId what) {
        return "\t" + Text::N0(losses[team]) + " " + Word(what);
    };
    return line(game.GroundCasualties, Words::TEXT_SOLDIERS) + " (" + Text::N0(game.PoWCasualties[team]) +
           " captured)\n" + line(game.TankCasualties, Words::TEXT_TANKS) + "\n" +
           line(game.AircraftCasualties, Words::TEXT_AIRCRAFT) + "\n" +
           line(game.AircrewCasualties, Words::TEXT_AIR_CREW) + "\n" +
           line(game.ShipCasualties, Words::TEXT_WARSHIPS) + "\n" +
           line(game.SailorCasualties, Words::TEXT_SAILORS) + "\n" +
           "Total losses: " + Text::N0(game.TotalCasualties[team]) + " " + Word(Words::TEXT_MEN) + "\n";
}

} // namespace

void UIManager::UpdateOverviewText() {
    // A loaded game has no campaign until its first frame.
    Write(OverviewText, Game && Game->victory ? MissingForcesText(*Game) + GetVictoryConditionText() +
                                                    "\n\n" + GetStatisticsText()
                                              : "");
}

void UIManager::WriteVictory() {
    Write(VictoryText,
          Word(Game->victor == Teams::AXIS ? Words::TEXT_AXIS_VICTORY : Words::TEXT_ALLIED_VICTORY));
    const auto losses = [this](Words::TextId heading, std::size_t team) {
        return "\n" + Word(heading) + ": " + Text::N0(Game->TotalCasualties[team]);
    };
    const bool lost = GameLogic::PlayerCount == 1 && Game->victor != Team;
    Show(VictoryLaurel, !lost);
    Write(VictoryDetails, (lost ? "You have lost.\n\n" : "") +
                              Game->date.Format("d MMMM yyyy", Words::culture) +
                              losses(Words::TEXT_TOTAL_AXIS_CASUALTIES, Teams::AXIS) +
                              losses(Words::TEXT_TOTAL_ALLIED_CASUALTIES, Teams::ALLIED));
}

std::string UIManager::GetVictoryConditionText() const {
    if (SandboxManager::SandboxEnabled)
        return LoserWasStruck(*Game) ? SurrenderText(Game->victor)
                                     : Word(Words::TEXT_SANDOX_VICTORY_CONDITION);
    const Goals allied = AlliedGoals(*Game->victory), axis = AxisGoals(*Game->victory);
    if (const std::string verdict = Verdict(*Game, allied, axis); !verdict.empty())
        return verdict;
    const std::string ofAllies = GoalsText(allied, *Game), ofAxis = GoalsText(axis, *Game);
    return ofAllies + (ofAllies.empty() || ofAxis.empty() ? "" : "\n\n") + ofAxis;
}

std::string UIManager::GetStatisticsText() const {
    const auto total = [this](Words::TextId heading, std::size_t team) {
        return Word(heading) + ": <indent=16em>" + Text::N0(Game->TotalCasualties[team]) + "</indent>\n";
    };
    return total(Words::TEXT_TOTAL_AXIS_CASUALTIES, Teams::AXIS) +
           total(Words::TEXT_TOTAL_ALLIED_CASUALTIES, Teams::ALLIED) + "\n" +
           Word(Words::TEXT_AXIS_CASUALTIES_AND_LOSSES) + ":\n" + LossesText(*Game, Teams::AXIS) + "\n" +
           Word(Words::TEXT_ALLIED_CASUALTIES_AND_LOSSES) + ":\n" + LossesText(*Game, Teams::ALLIED);
}

} // namespace quorvan
