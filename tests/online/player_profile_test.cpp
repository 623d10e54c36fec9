#include "online/player_profile.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::Pair;

const PlayerPropertySpots player{
    .username = "ناخدا \"۷\"",
    .level = 7,
    .titleKey = "title3",
    .avatarKey = "avatar2",
    .frameKey = "frame1",
    .shipSkins = {{ShipSkin::Cruiser, "c"},
                  {ShipSkin::Korvane, "k"},
                  {ShipSkin::Destroyer, "d"},
                  {ShipSkin::Carrier, "a"},
                  {ShipSkin::Submarine, "s"}},
    .weapons = {"weaponTrio", "weaponBomb"},
};

std::vector<realtime::Properties::Entry> Texts(const PlayerPropertySpots& profile)
{
    const realtime::Properties texts = ToProperties(profile);
    return {texts.begin(), texts.end()};
}

TEST(PlayerProfileTest, IsEncodedAsSevenProperties)
{
    EXPECT_THAT(
        Texts(player),
        ElementsAre(
            Pair("1", R"({"value":"ناخدا \"۷\""})"), Pair("2", R"({"value":"7"})"), Pair("3", R"({"value":"title3"})"),
            Pair("4", R"({"value":"avatar2"})"), Pair("5", R"({"value":"frame1"})"),
            Pair("6", R"({"value":{"Korvane":"k","Submarine":"s","Carrier":"a","Destroyer":"d","Cruiser":"c"}})"),
            Pair("7", R"({"value":["weaponTrio","weaponBomb"]})")));
}

TEST(PlayerProfileTest, ReadsWhatItWrites)
{
    PlayerPropertySpots read;
    for (const auto& [key, text] : Texts(player))
        ReadProperty(read, key, text);
    EXPECT_EQ(Texts(read), Texts(player));
}

TEST(PlayerProfileTest, InvalidPropertiesAreIgnored)
{
    PlayerPropertySpots kept = player;
    const std::pair<const char*, const char*> texts[] = {
        {"1", ""},
        {"1", "{"},
        {"1", "7"},
        {"1", R"({"value":7})"},
        {"1", R"({"name":"x"})"},
        {"1", R"({"value":"ab"})"},
        {"1", R"({"value":"a name that is too long"})"},
        {"1", R"({"value":"a\u2028\u2028b"})"},
        {"1", R"({"value":"\u200b\u200b\u200b"})"},
        {"2", R"({"value":7})"},
        {"2", R"({"value":"many"})"},
        {"2", R"({"value":"-1"})"},
        {"6", R"({"value":{"Cruiser":1}})"},
        {"5", R"({"value":"../islands/ice"})"},
        {"7", R"({"value":[1]})"},
        {"7", R"({"value":["../islands/ice"]})"},
        {"7", R"({"value":["weaponTrio","weaponTrio","weaponTrio","weaponTrio","weaponTrio"]})"},
        {"8", R"({"value":"x"})"},
        {"0", R"({"value":"x"})"},
        {"", R"({"value":"x"})"},
    };
    for (const auto& [key, text] : texts)
        ReadProperty(kept, key, text);
    ReadProperty(kept, "7", R"({"value":)" + std::string(1'000'000, '[') + std::string(1'000'000, ']') + "}");
    EXPECT_EQ(Texts(kept), Texts(player));
}

} // namespace
