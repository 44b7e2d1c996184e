#pragma once

#include <initializer_list>
#include <string>
#include <string_view>

namespace quorvan {

// A dated news item. The turn engine queues it, the game screen shows it in the news window.
struct NewsEvent {
    static constexpr int FOR_BOTH = -1;

    std::string Message; // in the language that was selected when the item was made
    int Date = 0;        // month-number
    int Team = FOR_BOTH; // else only this side may read it

    // One text a language, English first. A language without a text of its own gets the English one.
    NewsEvent(int Date, std::initializer_list<std::string_view> Texts);
    NewsEvent(int Date, std::string Text, int Team = FOR_BOTH)
        : Message(std::move(Text)), Date(Date), Team(Team) {}
};

} // namespace quorvan
