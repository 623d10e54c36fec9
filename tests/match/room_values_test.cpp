#include "match/room_values.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::Optional;

TEST(RoomValuesTest, PlayerIds)
{
    EXPECT_THAT(ParsePlayerId("2"), Optional(2));
    for (const char* text : {"0", "3", "-1", "", "BotPlayer"})
        EXPECT_FALSE(ParsePlayerId(text)) << text;
}

TEST(RoomValuesTest, TilesKeepOrderAndDuplicates)
{
    EXPECT_THAT(ParseTiles("[63, 0, 63]"), Optional(ElementsAre(63, 0, 63)));
    EXPECT_EQ(ToJson(std::vector{63, 0, 63}), "[63,0,63]");
    for (const char* text : {"", "[", "{}", "7", "[64]", "[-1]", R"(["x"])", "[[7]]"})
        EXPECT_FALSE(ParseTiles(text)) << text;
}

TEST(RoomValuesTest, CoolDownsByWeapon)
{
    const std::map<std::string, int> coolDowns{{"weaponBomb", 2}, {"weaponTrio", 0}};
    EXPECT_EQ(ToJson(coolDowns), R"({"weaponBomb":2,"weaponTrio":0})");
    EXPECT_THAT(ParseCoolDowns(ToJson(coolDowns)), Optional(coolDowns));
    for (const char* text : {"", "[]", "3", R"({"weaponBomb":-1})", R"({"weaponBomb":"x"})"})
        EXPECT_FALSE(ParseCoolDowns(text)) << text;
}

} // namespace
