#include "platform/Date.h"

#include <gtest/gtest.h>

using quorvan::Date;

TEST(Date, CountsDaysThroughTheCalendar) {
    const Date start{1939, 9, 1};
    EXPECT_EQ(start.AddDays(30), (Date{1939, 10, 1}));
    EXPECT_EQ((Date{1940, 2, 28}).AddDays(1), (Date{1940, 2, 29}));
    EXPECT_EQ((Date{1940, 1, 1}).AddDays(-1), (Date{1939, 12, 31}));
    EXPECT_EQ((Date{1940, 12, 31}).DayOfYear(), 366);
    EXPECT_EQ((Date{1945, 5, 8}).DaysSince(start), 2076);
    EXPECT_EQ(Date{}.AddDays(-5), Date{});
    EXPECT_LT(start, start.AddDays(1));
}

TEST(Date, WritesEveryPatternOfTheGame) {
    const Date date{1939, 9, 1, 14, 5, 9};
    EXPECT_EQ(date.ToText(), "09/01/1939 14:05:09");
    EXPECT_EQ(date.Format("d MMMM yyyy"), "1 September 1939");
    EXPECT_EQ(date.Format("d MMMM yyyy", "es-ES"), "1 septiembre 1939");
    EXPECT_EQ(date.Format("MMMM yyyy"), "September 1939");
    EXPECT_EQ(date.Format("yyyy-MM-dd hh:mm:ss"), "1939-09-01 02:05:09");
    EXPECT_EQ(date.Format("dddd, MMMM d, yyyy"), "Friday, September 1, 1939");
    EXPECT_EQ(date.Format("M/d/yyyy h:mm:ss tt"), "9/1/1939 2:05:09 PM");
    EXPECT_EQ((Date{1939, 9, 1}).Format("hh tt"), "12 AM");
    EXPECT_EQ((Date{2024, 2, 28}).Format("dddd", "es-ES"), "miércoles");
}

TEST(Date, ReadsBackWhatItWroteAndNothingDamaged) {
    const Date date{1941, 6, 22, 3, 15, 0};
    EXPECT_EQ(Date::Parse(date.ToText()), date);
    EXPECT_EQ(Date::Parse("6/22/1941"), (Date{1941, 6, 22}));
    for (const char *text : {"", "06", "22/06/1941 00:00:00", "02/30/1941 00:00:00", "06/22/1941 24:00:00",
                             "06/22/1941 00:00", "06/22/1941x", "-6/22/1941", "06/22/0000", "1941-06-22"})
        EXPECT_FALSE(Date::Parse(text)) << text;
}
