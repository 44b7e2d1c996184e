#include "Combat/Dogfight.h"

#include "Model/Order.h"
#include "platform/Random.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

namespace {

constexpr int LAST_ROUND = 1001;

float CombatValue(const Dogfight::Side &side) {
    return side.Squadron.GetExperienceModifier() *
           (2 * side.Type().Speed + 3.5f * side.Type().Maneuverability) * side.Handicap;
}

int RetreatCount(const Dogfight::Side &side) {
    const float strength = static_cast<float>(side.Strength);
    return Text::ToInt(std::clamp(strength * side.RetreatThreshold, 0.f, std::max(strength, 0.f)));
}

void LeaveFight(Squadron &squadron) {
    squadron.Order = nullptr;
    squadron.Grounded = true;
}

} // namespace

GameLogic::PerTeam GameLogic::AirCombat(Squadron *Attacker, int AttackerStrength, float AttackerHandicap,
                                        float AttackerRetreatThreshold, Squadron *Defender,
                                        int DefenderStrength, float DefenderHandicap,
                                        float DefenderRetreatThreshold, int AARcat) {
    if (!Attacker || !Defender || Attacker->Grounded || Defender->Grounded)
        return {};
    return Dogfight(*this, {*Attacker, AttackerStrength, AttackerHandicap, AttackerRetreatThreshold},
                    {*Defender, DefenderStrength, DefenderHandicap, DefenderRetreatThreshold}, AARcat)
        .Fight();
}

GameLogic::PerTeam Dogfight::Fight() {
    if (DefenderGetsAway() || FightRounds()) {
        const int attackerLearns = Random::Range(0, defender.Losses + 1);
        const int defenderLearns = Random::Range(0, attacker.Losses + 1);
        attacker.Squadron.AddExperience(attackerLearns);
        defender.Squadron.AddExperience(defenderLearns);
    }
    return {attacker.Losses, defender.Losses};
}

// Only a squadron on a mission tries to slip past; a patrol is there to fight.
bool Dogfight::DefenderGetsAway() const {
    const Order *mission = defender.Squadron.Order;
    if (!mission || mission->Type == Order::ORDER_CAP)
        return false;
    const float defenderSpeed = defender.Type().Speed * Random::Range(0.7f, 1.3f);
    const float attackerSpeed = attacker.Type().Speed * Random::Range(0.7f, 1.3f);
    if (defenderSpeed > attackerSpeed) {
        Log(defender,
            defender.Squadron.Name + " evades " + attacker.Squadron.Name + " and continues mission");
        return true;
    }
    if (defender.Type().MaxAltitude > attacker.Type().MaxAltitude * Random::Range(1.f, 1.3f)) {
        Log(defender,
            attacker.Squadron.Name + " is unable to reach altitude to engage " + defender.Squadron.Name);
        return true;
    }
    return false;
}

// False when the fight was broken up undecided; nobody learns from that.
bool Dogfight::FightRounds() {
    Log(attacker, "Merge! Dogfight commences between " + std::to_string(attacker.Strength) + "x " +
                      attacker.Type().Name + " and " + std::to_string(defender.Strength) + "x " +
                      defender.Type().Name);

    for (int round = 1; round <= LAST_ROUND; ++round) {
        Duel(attacker, defender, 0.7f, [this] {
            const float speed = attacker.Type().Speed;
            return (110 / speed - speed / 5000) * 100 > static_cast<float>(Random::Range(0, 100));
        });
        if (attacker.Left() > 0 && defender.Left() > 0)
            Duel(defender, attacker, 0.6f,
                 [this] { return Random::Range(0.f, defender.Type().Speed) < 100; });

        bool over = false;
        if (LosesHeart(attacker)) {
            Log(attacker, attacker.Squadron.Name + " aborts mission due to losses");
            LeaveFight(attacker.Squadron);
            over = true;
        }
        if (LosesHeart(defender)) {
            Log(attacker, defender.Squadron.Order
                              ? defender.Squadron.Name + " aborts mission due to losses"
                              : defender.Squadron.Name + " escapes from " + attacker.Squadron.Name +
                                    " with " + std::to_string(defender.Left()) + " aircraft remaining");
            LeaveFight(defender.Squadron);
            over = true;
        }
        over |= BurnFuel();
        for (const Side *side : {&attacker, &defender})
            if (side->Left() <= 0) {
                Log(attacker, side->Squadron.Name + " destroyed");
                over = true;
            }
        if (over)
            return round < LAST_ROUND;
    }
    return false;
}

// Every aircraft of the shooters tries to get behind an enemy. One that does may shoot him down, and may come
// before the guns in his tail.
template <class TailExposed>
void Dogfight::Duel(Side &shooters, Side &targets, float worstPosition, TailExposed tailExposed) {
    const float shooterValue = CombatValue(shooters);
    const float targetValue = CombatValue(targets);
    const bool helplessAttacker = &targets == &attacker && attacker.Type().Armament == 0;

    for (int i = 0; i < shooters.Left(); ++i) {
        const float shooterPosition = shooterValue * Random::Range(worstPosition, 1.f);
        const float targetPosition = targetValue * Random::Range(worstPosition, 1.f);
        if (shooterPosition <= targetPosition && !helplessAttacker)
            continue;

        const bool kill = Hits(shooters.Type().Armament, shooters, 50);
        if (kill) {
            ++targets.Losses;
            Log(attacker, targets.Type().Name + " shot down by " + shooters.Type().Name);
            shooters.Squadron.AddKill(&targets.Type());
        }
        if (tailExposed() && Hits(targets.Type().DefensiveArmament, targets, 40)) {
            ++shooters.Losses;
            Log(attacker, shooters.Type().Name + " shot down by defensive gunner in " +
                              (kill ? "downed " : "") + targets.Type().Name);
            targets.Squadron.AddKill(&shooters.Type());
        }
        if (shooters.Left() <= 0 || targets.Left() <= 0)
            return;
    }
}

bool Dogfight::Hits(float armament, const Side &shooters, int odds) {
    return armament * shooters.Squadron.GetExperienceModifier() > static_cast<float>(Random::Range(0, odds));
}

bool Dogfight::LosesHeart(const Side &side) {
    const int nerve = Random::Range(0, 3);
    return side.Losses >= nerve + RetreatCount(side) && side.Left() > 0;
}

bool Dogfight::BurnFuel() {
    for (const Side *side : {&attacker, &defender})
        if (--side->Squadron.FuelRemaining == 1)
            Log(*side, side->Squadron.Name + " is low on fuel and ammunition");
    bool dry = false;
    for (const Side *side : {&attacker, &defender})
        if (side->Squadron.FuelRemaining <= 0) {
            Log(*side, side->Squadron.Name + " aborts mission - out of fuel and ammunition");
            LeaveFight(side->Squadron);
            dry = true;
        }
    return dry;
}

void Dogfight::Log(const Side &where, const std::string &line) const {
    game.ReportOf(where.Squadron.Location).AddLogLine(line, category);
}

} // namespace quorvan
