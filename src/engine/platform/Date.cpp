#include "platform/Date.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <chrono>
#include <ctime>

namespace quorvan {

namespace {

using std::chrono::days;
using std::chrono::floor;
using std::chrono::seconds;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr int64_t DAY = 86400;
constexpr sys_days FIRST = std::chrono::year{1} / 1 / 1;
constexpr int64_t LAST_SECOND = (sys_days{std::chrono::year{10000} / 1 / 1} - FIRST).count() * DAY - 1;

struct Names {
    std::array<std::string_view, 12> Months;
    std::array<std::string_view, 7> Days;
};

constexpr Names ENGLISH = {{"January", "February", "March", "April", "May", "June", "July", "August",
                            "September", "October", "November", "December"},
                           {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"}};
constexpr Names SPANISH = {{"enero", "febrero", "marzo", "abril", "mayo", "junio", "julio", "agosto",
                            "septiembre", "octubre", "noviembre", "diciembre"},
                           {"domingo", "lunes", "martes", "miércoles", "jueves", "viernes", "sábado"}};

int64_t DayNumber(int64_t time) {
    return time / DAY;
}

year_month_day Calendar(int64_t time) {
    return year_month_day{FIRST + days{DayNumber(time)}};
}

// Takes a number of at most so many digits from the front of the text.
std::optional<int> TakeNumber(std::string_view &text, size_t digits) {
    int number = 0;
    const char *last = text.data() + std::min(digits, text.size());
    const auto [end, error] = std::from_chars(text.data(), last, number);
    if (error != std::errc{} || text.front() == '-')
        return {};
    text.remove_prefix(static_cast<size_t>(end - text.data()));
    return number;
}

bool Take(std::string_view &text, char character) {
    if (!text.starts_with(character))
        return false;
    text.remove_prefix(1);
    return true;
}

} // namespace

Date::Date(int year, int month, int day, int hour, int minute, int second) {
    const auto first = std::chrono::year{year} / 1 / 1 + std::chrono::months{month - 1};
    const int64_t number = (sys_days{first} - FIRST).count() + day - 1;
    seconds = std::clamp<int64_t>(number * DAY + hour * 3600 + minute * 60 + second, 0, LAST_SECOND);
}

Date Date::Now() {
    return FromSystemTime(std::time(nullptr));
}

Date Date::FromSystemTime(int64_t time) {
    const std::time_t clock = time;
    std::tm local{};
    localtime_r(&clock, &local);
    return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec};
}

std::optional<Date> Date::Parse(std::string_view text) {
    while (!text.empty() && text.front() == ' ')
        text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ')
        text.remove_suffix(1);
    const auto month = TakeNumber(text, 2);
    if (!month || !Take(text, '/'))
        return {};
    const auto day = TakeNumber(text, 2);
    if (!day || !Take(text, '/'))
        return {};
    const auto year = TakeNumber(text, 4);
    if (!year || *year < 1)
        return {};
    const auto date = std::chrono::year{*year} / *month / *day;
    if (!date.ok())
        return {};
    if (text.empty())
        return Date{*year, *month, *day};

    if (!Take(text, ' '))
        return {};
    const auto hour = TakeNumber(text, 2);
    if (!hour || *hour > 23 || !Take(text, ':'))
        return {};
    const auto minute = TakeNumber(text, 2);
    if (!minute || *minute > 59 || !Take(text, ':'))
        return {};
    const auto second = TakeNumber(text, 2);
    if (!second || *second > 59 || !text.empty())
        return {};
    return Date{*year, *month, *day, *hour, *minute, *second};
}

int Date::Year() const {
    return static_cast<int>(Calendar(seconds).year());
}

int Date::Month() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(seconds).month()));
}

int Date::Day() const {
    return static_cast<int>(static_cast<unsigned>(Calendar(seconds).day()));
}

int Date::DayOfYear() const {
    const sys_days start = Calendar(seconds).year() / 1 / 1;
    return static_cast<int>(DayNumber(seconds) - (start - FIRST).count()) + 1;
}

int Date::Hour() const {
    return static_cast<int>(seconds % DAY / 3600);
}

int Date::Minute() const {
    return static_cast<int>(seconds % 3600 / 60);
}

int Date::Second() const {
    return static_cast<int>(seconds % 60);
}

Date Date::AddDays(int count) const {
    Date date;
    date.seconds = std::clamp<int64_t>(seconds + count * DAY, 0, LAST_SECOND);
    return date;
}

int Date::DaysSince(const Date &other) const {
    return static_cast<int>((seconds - other.seconds) / DAY);
}

std::string Date::Format(std::string_view pattern, std::string_view culture) const {
    const Names &names = culture == "es-ES" ? SPANISH : ENGLISH;
    const std::string_view monthName = names.Months[static_cast<size_t>(Month() - 1)];
    // The year 1 began on a Monday.
    const std::string_view dayName = names.Days[static_cast<size_t>((DayNumber(seconds) + 1) % 7)];
    const int hour12 = (Hour() + 11) % 12 + 1;
    std::string text;
    for (size_t i = 0; i < pattern.size();) {
        const char letter = pattern[i];
        const size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
        const int count = static_cast<int>(end - i);
        const auto number = [&](int value) { text += fmt::format("{:0{}}", value, count); };
        if (letter == 'y')
            number(count <= 2 ? Year() % 100 : Year());
        else if (letter == 'M' && count >= 3)
            text += count == 3 ? monthName.substr(0, 3) : monthName;
        else if (letter == 'M')
            number(Month());
        else if (letter == 'd' && count >= 3)
            text += dayName;
        else if (letter == 'd')
            number(Day());
        else if (letter == 'H')
            number(Hour());
        else if (letter == 'h')
            number(hour12);
        else if (letter == 'm')
            number(Minute());
        else if (letter == 's')
            number(Second());
        else if (letter == 't')
            text += Hour() < 12 ? "AM" : "PM";
        else
            text += pattern.substr(i, end - i);
        i = end;
    }
    return text;
}

std::string Date::ToText() const {
    return Format("MM/dd/yyyy HH:mm:ss");
}

} // namespace quorvan
