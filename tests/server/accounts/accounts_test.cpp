#include "accounts/server.h"

#include <gtest/gtest.h>

namespace {

using namespace accounts;

struct Town {
    int LogIn(int device, const std::string& from)
    {
        const Json body = {{"id", "device-" + std::to_string(1'000'000 + device)}};
        return server.Take({"POST", "/v2/account/authenticate/device", "Basic " + Base64("key:"), body.dump(), from})
            .status;
    }

    /// How many of so many new players are let in.
    int Newcomers(int count, const std::string& from)
    {
        int welcome = 0;
        for (; count > 0; --count)
            welcome += LogIn(++last, from) == 200;
        return welcome;
    }

    std::int64_t now = 1'000'000;
    int last = 0;
    Database database{":memory:"};
    Server server{database, {[this] { return now; }, RealOutside().random}, {"key"}};
};

} // namespace

TEST(Accounts, EachAddressMakesOnlySoManyInAnHour)
{
    Town town;
    EXPECT_EQ(town.Newcomers(600, "198.51.100.7"), 500);
    EXPECT_EQ(town.LogIn(600, "198.51.100.7"), 429);
    EXPECT_EQ(town.LogIn(1, "198.51.100.7"), 200) << "who has an account is let in";
    EXPECT_EQ(town.Newcomers(1, "198.51.100.8"), 1);
    EXPECT_EQ(town.Newcomers(600, ""), 600) << "this machine may speak for everybody";
    town.now += 3600;
    EXPECT_EQ(town.LogIn(600, "198.51.100.7"), 200);
}

TEST(Accounts, EachAddressLogsInOnlySoOftenInAnHour)
{
    Town town;
    int welcome = 0;
    for (int i = 0; i < 20'100; ++i)
        welcome += town.LogIn(1, "198.51.100.7") == 200;
    EXPECT_EQ(welcome, 20'000);
    EXPECT_EQ(town.LogIn(1, "198.51.100.8"), 200);
}
