#include "app/formatting.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(Formatting, Numbers)
{
    EXPECT_EQ(FormatNumber(999), "999");
    EXPECT_EQ(FormatNumber(1500), "1.5K");
    EXPECT_EQ(FormatNumber(1250), "1.3K") << "halves are rounded up";
    EXPECT_EQ(FormatNumber(999'999), "1000.0K");
    EXPECT_EQ(FormatNumber(999'999'999), "1000.0M");
    EXPECT_EQ(FormatNumber(1'000'000'000), "1.0B");
    EXPECT_EQ(FormatNumber(999'950.f), "1000.0K");
    EXPECT_EQ(FormatNumber(-5000.f), "-5000");
    EXPECT_EQ(FormatNumber(99.5f), "100");

    EXPECT_EQ(AbbreviateNumber(1'999'999), "1M");
    EXPECT_EQ(AbbreviateNumber(999'999), "999,999");
    EXPECT_EQ(AbbreviateNumber(-999), "-999");
    EXPECT_EQ(AbbreviateNumber(-1000), "-1,000");
    EXPECT_EQ(AbbreviateNumber(-1'500'000), "-1M");
    EXPECT_EQ(AbbreviateNumber(-1'500'000.f), "-2M");
}

TEST(Formatting, Times)
{
    struct {
        int seconds;
        const char *symbol, *alphabet, *smart, *none;
    } const cases[]{
        {-5, "-05s", "-05s", "-00:00:05", "-05s"},        {59, "59s", "59s", "00:00:59", "59s"},
        {61, "01':01''", "01m:01s", "00:01:01", "01:01"}, {3725, "1:2'", "1h:2m", "01:02:05", "1:2:5"},
        {90061, "1:1:1'", "1d:1h:1m", "1d 01h", "1:1:1"},
    };
    for (const auto& [seconds, symbol, alphabet, smart, none] : cases) {
        EXPECT_EQ(ConvertToBestFormat(seconds, TypeWrite::Symbol), symbol);
        EXPECT_EQ(ConvertToBestFormat(seconds, TypeWrite::Alphabet), alphabet);
        EXPECT_EQ(ConvertToBestFormat(seconds, TypeWrite::SmartTimerFormatter), smart);
        EXPECT_EQ(ConvertToBestFormat(seconds, TypeWrite::none), none);
        EXPECT_EQ(ConvertToBestFormat(std::chrono::seconds(seconds), TypeWrite::SmartTimerFormatter), symbol);
    }

    EXPECT_EQ(ToReadableString(26h), "1 day, 2 hours");
    EXPECT_EQ(ToReadableString(1s), "1 second");
    EXPECT_EQ(ToReadableString(0s), "0 seconds");
    EXPECT_EQ(TimeToString(24h + 5min), "5m");
    EXPECT_EQ(TimeToString(65min), "1h");
    EXPECT_EQ(ToMinuteSecond(25h + 2min + 3s), "02:03");
    EXPECT_EQ(ToHourMinute(25h + 2min + 3s), "01:02");
    EXPECT_EQ(ToHourMinuteSecond(25h + 2min + 3s), "01:02:03");
    EXPECT_THROW(ToHourMinute(-1s), std::invalid_argument);
}
