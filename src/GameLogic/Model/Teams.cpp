/*
 * Supplies the words for a side in messages. The name, the adjective and the present tense first
 * look for a nation that stands for the side in the shared static fields, and otherwise use
 * general wording. The remaining forms depend on the side alone.
 */
#include "Model/Teams.h"

#include "LocalisationManager.h"

namespace quorvan {

std::string Teams::GetName(int n) {
    // Every value other than AXIS is treated as the Allies, so an invalid side is not reported.
    // Nation 0 counts as set; only negative values lead to the general name.
    const int nation = n == AXIS ? AxisTeamNation : AlliedTeamNation;
    if (nation >= 0)
        return Nations::GetName(nation);
    return LocalisationManager::GetString(n == AXIS ? LocalisationManager::TEXT_AXIS
                                                    : LocalisationManager::TEXT_ALLIES);
}

std::string Teams::GetDescriptor(int n) {
    const int nation = n == AXIS ? AxisTeamNation : AlliedTeamNation;
    if (nation >= 0)
        return Nations::GetNationality(nation);
    return LocalisationManager::GetString(n == AXIS ? LocalisationManager::TEXT_AXIS__ADJ
                                                    : LocalisationManager::TEXT_ALLIES__ADJ);
}

std::string Teams::GetPresentTense(int n) {
    const int nation = n == AXIS ? AxisTeamNation : AlliedTeamNation;
    if (nation >= 0)
        return "the " + Nations::GetNationality(nation) + " are";
    return n == AXIS ? "the Axis are" : "the Allies are";
}

std::string Teams::GetPastTense(int n) {
    return n == AXIS ? "the Axis have" : "the Allies have";
}

std::string Teams::GetIndefinite(int n) {
    return n == AXIS ? "an Axis" : "an Allied";
}

std::string Teams::GetPossessive(int n) {
    return n == AXIS ? "the Axis'" : "the Allies'";
}

} // namespace quorvan
