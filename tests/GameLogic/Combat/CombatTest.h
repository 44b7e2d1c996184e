#pragma once

#include "GameLogic/SmallMap.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <string_view>

namespace quorvan {

// The small map with its reports open, as they are when the fighting of a turn begins.
class CombatTest : public testing::Test {
protected:
    SmallMap map;
    GameLogic &game = map.game;

    CombatTest() { OpenReports(); }

    // Once more for a new turn, or when a test has added places.
    void OpenReports() { game.OpenReports(); }

    // Another place, ready for play.
    Location &AddPlace(const std::string &name, int nation, float x = 0, float y = 0,
                       std::vector<int> seas = {}) {
        Location &place = map.Add(name, nation, x, y, std::move(seas));
        map.Prepare();
        OpenReports();
        return place;
    }

    const std::string &LogOf(const Location &place) { return game.ReportOf(&place).LogSB; }
    bool Logged(const Location &place, std::string_view text) {
        return LogOf(place).find(text) != std::string::npos;
    }
    int TimesLogged(const Location &place, std::string_view text) {
        int times = 0;
        for (std::size_t at = LogOf(place).find(text); at != std::string::npos;
             at = LogOf(place).find(text, at + 1))
            ++times;
        return times;
    }
    bool Headlined(const Location &place, std::string_view text) {
        return std::ranges::count(game.ReportOf(&place).HistoryString, text) > 0;
    }
};

} // namespace quorvan
