#include "app/utility.h"

#include "platform/random.h"

#include <gtest/gtest.h>

TEST(Utility, Chance)
{
    Random random(1);
    const auto wins = [&](float percent) {
        int won = 0;
        for (int each = 0; each < 10000; ++each)
            won += GetChance(random, percent);
        return won;
    };
    EXPECT_EQ(wins(.9f), 0);
    EXPECT_NEAR(wins(37.9f), 3700, 200);
    EXPECT_EQ(wins(1e9f), 10000);
    EXPECT_EQ(RandomString(random, 20).find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789"), std::string::npos);
    EXPECT_NE(RandomString(random, 20), RandomString(random, 20));
    EXPECT_EQ(LinearSequence(3, 10, 2.5f), 17.5f);
    EXPECT_EQ(LinearSequence(-1, 10, 2.5f), 10);
}

TEST(Utility, Numbers)
{
    for (const auto& [text, number] : {std::pair{"0", 0}, {"-3", -3}, {"12", 12}})
        EXPECT_EQ(ParseInteger(text), number);
    for (const char* text : {"", " 1", "1 ", "1.5", "one", "99999999999", "True"})
        EXPECT_FALSE(ParseInteger(text)) << text;
}

TEST(Utility, Names)
{
    EXPECT_TRUE(CheckUserNameCount("Ali", 3, 12));
    EXPECT_FALSE(CheckUserNameCount("Ali1", 3, 12));
    EXPECT_FALSE(CheckUserNameCount("Al", 3, 12));
    EXPECT_TRUE(CheckMobileNumber("09123456789"));
    EXPECT_TRUE(CheckMobileNumber("09۱۲۳۴۵۶۷۸۹"));
    EXPECT_FALSE(CheckMobileNumber("9123456789"));
    EXPECT_FALSE(CheckMobileNumber("091234567890"));
}
