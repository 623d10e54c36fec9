#include "app/time_text.h"

#include <gtest/gtest.h>

TEST(TimeTextTest, ReadsFormatsOfAllVersions)
{
    const auto time = ParseTime("2026-12-22T19:05:55Z");
    ASSERT_TRUE(time);
    EXPECT_EQ(ToIsoTime(*time), "2026-12-22T19:05:55Z");
    EXPECT_TRUE(ParseTime("12/22/2026 7:05:55 PM"));
    for (const char* wrong :
         {"", "yesterday", "2026-12-22T19:05:55Z and more", "۲۰۲۶", "9999-12-31T23:59:59Z", "0001-01-01T00:00:00Z"})
        EXPECT_FALSE(ParseTime(wrong)) << wrong;
}
