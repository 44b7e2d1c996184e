/*
 * Collects the outcome of fighting at a location: a text log, losses by team, and records of the
 * squadrons, divisions and task forces that took part. Combat code feeds it through the Add
 * methods, and ToString() turns the loss totals into text, leaving out the log. Units should be
 * recorded as involved before their losses are added, because the loss methods for divisions and
 * task forces look for an existing record and do not create one. Team numbers index the arrays
 * directly, so they must be valid.
 */
#include "Model/AAR.h"

#include "Model/AircraftType.h"
#include "Model/Division.h"
#include "Model/Location.h"
#include "Model/Squadron.h"
#include "Model/TaskForce.h"
#include "Model/Teams.h"
#include "Model/Utilities.h"
#include "platform/Date.h"
#include "platform/Text.h"

#include <algorithm>

namespace quorvan {

// Effectiveness is a fraction, so 0.85 is shown as 85.
AAR::AAR(const Location *l) {
    AddLogLine("Weather in " + l->Name + ": " + l->GetWeatherQualityDescription() + ", " +
                   Text::N0(l->Temperature) + "°C",
               CATEGORY_INIT);
    AddLogLine("Air operations conducted with " + Text::N0(l->GetAirUnitEffectiveness() * 100) +
                   "% effectiveness",
               CATEGORY_INIT);
}

// A change of category puts a blank line before the message. An empty message returns first, so it
// cannot start a new group. A full stop is added unless the text ends in one or in a colon, which
// lets headings through unchanged.
void AAR::AddLogLine(std::string_view message, int LogCategory) {
    if (message.empty())
        return;
    if (LogCategory != CurrentCategory) {
        CurrentCategory = LogCategory;
        LogSB += "\n";
    }
    LogSB += message;
    if (!message.ends_with('.') && !message.ends_with(':'))
        LogSB += ".";
    LogSB += "\n";
}

// Infantry must already include the POWs, because TeamLosses() subtracts them again: 500 lost with
// 120 captured is reported as 380 plus 120 taken prisoner.
void AAR::AddLoss(int Team, int Infantry, int Armour, int Guns, int POWs) {
    InfantryLosses[Team] += Infantry;
    ArmourLosses[Team] += Armour;
    GunLosses[Team] += Guns;
    InfantryPOWs[Team] += POWs;
    if (Infantry > 0 || Armour > 0 || Guns > 0 || POWs > 0)
        Interesting = true;
}

void AAR::AddLoss(int Team, const AircraftType *Type, int Quantity, bool Uninteresting) {
    if (Quantity > 0 && !Uninteresting)
        Interesting = true;
    TotalAircraftLosses[Team] += Quantity;
    const auto &types = AircraftDictionary::AcType;
    // The offset from the start of the dictionary is the array index, so a pointer from elsewhere
    // counts in the total alone and gets no line in TeamLosses().
    if (Type >= types.begin() && Type < types.end())
        AircraftLosses[Team][Type - types.begin()] += Quantity;
}

// Counts a ship once, however often it is reported. The ship must still belong to its task force,
// which supplies the team and the index of the replay record.
void AAR::AddLoss(Ship *s) {
    Interesting = true;
    if (std::find(ShipLosses.begin(), ShipLosses.end(), s) != ShipLosses.end())
        return;
    const int team = s->TaskForce->Team;
    ++TotalShipLosses[team];
    ++ShipTypeLosses[team][s->Type->DictionaryIndex];
    ShipLosses.push_back(s);
    AddInvolvedTaskForceLosses(s, s->TaskForce->Index);
}

void AAR::AddMerchantLoss(int Team, int Ships, int Tonnage) {
    Interesting = true;
    MerchantLosses[Team] += Ships;
    MerchantTonnageLosses[Team] += Tonnage;
}

void AAR::AddDestroyedUnit(std::string_view name, int team) {
    UnitsDestroyed[team].append("\t").append(name).append("\n");
}

std::string AAR::TeamLosses(int Team) const {
    std::string text;
    if (InfantryLosses[Team] > 0 || ArmourLosses[Team] > 0 || GunLosses[Team] > 0)
        text += "\t" +
                Utilities::GroundStr(InfantryLosses[Team] - InfantryPOWs[Team], ArmourLosses[Team],
                                     GunLosses[Team], 100) +
                "\n";
    if (InfantryPOWs[Team] > 0)
        text += "\t" + Text::N0(InfantryPOWs[Team]) + (InfantryPOWs[Team] == 1 ? " man" : " men") +
                " taken prisoner\n";

    for (int i = 0; i < AircraftDictionary::COUNT; ++i)
        if (const int count = AircraftLosses[Team][i]; count > 0) {
            const AircraftType &type = AircraftDictionary::AcType[i];
            text += "\t" + Text::N0(count) + "x \t" + type.Name + " (" + type.ClassName() + ")\n";
        }

    // Walks the classes in the outer loop so that ships are listed class by class; the total lets
    // a team without ship losses skip the nested search.
    if (TotalShipLosses[Team] != 0)
        for (int category = 0; category < WarshipType::CLASS_COUNT; ++category)
            for (int i = 0; i < ShipDictionary::COUNT; ++i) {
                const int count = ShipTypeLosses[Team][i];
                if (count > 0 && ShipDictionary::ShType[i].Class == category)
                    text += "\t" + Text::N0(count) + "x \t" + ShipDictionary::ShType[i].Name + " " +
                            WarshipType::FullClassString(category) + " \n";
            }

    if (MerchantLosses[Team] >= 1)
        text += "\t" + Text::N0(MerchantLosses[Team]) + "x \tMerchant Ship (" +
                Text::N0(MerchantTonnageLosses[Team]) + " tons total)\n";
    return text;
}

std::string AAR::ToString() const {
    return Teams::GetDescriptor(Teams::AXIS) + ": " + TeamLosses(Teams::AXIS) + " - " +
           Teams::GetDescriptor(Teams::ALLIED) + ": " + TeamLosses(Teams::ALLIED);
}

void AAR::AddInvolvedSquadron(Squadron *s, int index, int role, int fate, Location *SqnBase,
                              bool merchant_attack) {
    // A squadron has one record per role. Repeated calls can turn its fate into a loss but not
    // back again.
    for (ActionDisplaySquadron &record : InvolvedSquadron)
        if (record.Index == index && record.Role == role) {
            if (fate == ActionDisplaySquadron::FATE_LOSS)
                record.Fate = fate;
            record.MerchantAttack |= merchant_attack;
            return;
        }
    NationInvolved[s->Nationality] = true;
    InvolvedSquadron.emplace_back(s->Type, index, s->Strength, role, s->Team, fate, s, SqnBase,
                                  merchant_attack);
}

// A paradrop has no real squadron behind it, so the record gets index -1, a null squadron and a
// fixed strength of 25, with the aircraft chosen by nation and month. Each call adds a record.
void AAR::AddTransportSquadron(const Division *d, int fate, Location *SqnBase, const Date &date) {
    NationInvolved[d->Nationality] = true;
    const AircraftType *type =
        Nations::ParadropAircraft(d->Nationality, Utilities::DateInt(date.Month(), date.Year()));
    InvolvedSquadron.emplace_back(type, -1, 25, ActionDisplaySquadron::ROLE_PARADROP, d->Team, fate, nullptr,
                                  SqnBase, false);
}

void AAR::AddInvolvedDivision(const Division *d, int role) {
    for (const ActionDisplayDivision &record : InvolvedDivision)
        if (record.Index == d->Index && record.Role == role)
            return;
    NationInvolved[d->Nationality] = true;
    InvolvedDivision.emplace_back(d->Strength, d->Armour, d->Guns, role, d->Team, d->Index, d->Type,
                                  d->Entrenchment, d->Nationality);
}

// Adds the losses to the division's record in each role, so a division listed in two roles shows
// the full figure twice; summing over records would double it.
void AAR::AddInvolvedDivisionLosses(const Division *d, int men, int armour, int guns) {
    for (ActionDisplayDivision &record : InvolvedDivision)
        if (record.Index == d->Index) {
            record.Losses_Men += men;
            record.Losses_Armour += armour;
            record.Losses_Guns += guns;
        }
    NationInvolved[d->Nationality] = true;
}

void AAR::AddInvolvedTaskForce(const TaskForce *t, int index, bool attack, bool bombard,
                               bool merchant_attack) {
    for (ActionDisplayTaskForce &record : InvolvedTaskForce)
        if (record.Index == index) {
            record.Attack |= attack;
            record.Bombard |= bombard;
            return;
        }
    NationInvolved[t->Nationality] = true;
    InvolvedTaskForce.emplace_back(t->Ships, attack, bombard, t->Team, index, merchant_attack);
}

// Does nothing if the task force has no record yet. AddLoss() will not pass the same ship again,
// so the record has to exist first.
void AAR::AddInvolvedTaskForceLosses(Ship *s, int index) {
    for (ActionDisplayTaskForce &record : InvolvedTaskForce)
        if (record.Index == index) {
            record.ShipLosses.push_back(s);
            return;
        }
}

} // namespace quorvan
