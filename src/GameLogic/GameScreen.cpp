/*
 * Finds a month's name by its distance from January's text: 3 reads TEXT_JANUARY + 2.
 */
#include "GameScreen.h"

#include "LocalisationManager.h"

namespace quorvan {

std::string GameScreen::MonthNumberToText(int m) {
    return m >= 1 && m <= 12 ? LocalisationManager::GetString(LocalisationManager::TEXT_JANUARY + m - 1) : "";
}

} // namespace quorvan
