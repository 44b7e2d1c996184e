#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace quorvan {

// A calendar date with the time of day, to the second, without a time zone.
class Date {
public:
    // 1 January of the year 1.
    Date() = default;
    // A month or day too many runs on into the next year or month.
    Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    // The local clock.
    static Date Now();
    // From the seconds that files carry, in local time.
    static Date FromSystemTime(int64_t seconds);
    // Reads month/day/year, with or without hours:minutes:seconds behind it.
    static std::optional<Date> Parse(std::string_view text);

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfYear() const;
    int Hour() const;
    int Minute() const;
    int Second() const;

    Date AddDays(int days) const;
    // Whole days from the other date to this one.
    int DaysSince(const Date &other) const;

    // Letters in the pattern stand for parts of the date, as in "d MMMM yyyy", "dddd", "MM/dd/yyyy HH:mm:ss"
    // or "h:mm tt". Names of months and days are English, or Spanish for the culture "es-ES".
    std::string Format(std::string_view pattern, std::string_view culture = "en-US") const;
    // As files hold it and `Parse` reads it: "09/01/1939 00:00:00".
    std::string ToText() const;

    auto operator<=>(const Date &) const = default;

private:
    int64_t seconds = 0;
};

} // namespace quorvan
