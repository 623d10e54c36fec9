#include "clans/rules.h"

#include "clans/bad_words.h"

#include <gmock/gmock.h>

namespace {

const BadWords badWords({"ass", "shit", "کسکش", "کیری"});

TEST(BadWords, AreFoundWhateverTheyWear)
{
    for (const char* text :
         {"shit", "oh SHIT!", "shiiiit", "s\u00ADhit", "کس‌کش", "كسكش", "کـــسکش", "کيري", "asss"})
        EXPECT_TRUE(badWords.IsBadWord(text)) << text;
    for (const char* text : {"", "as", "pass", "shitake", "هیچ‌کس", "\xff\xe2", "👩‍👩‍👧"})
        EXPECT_FALSE(badWords.IsBadWord(text)) << text;
    EXPECT_EQ(badWords.Mark("Shit, no ass", "<", ">"), "<Shit>, no <ass>");
}

TEST(ClanRights, FollowBothRoles)
{
    using enum RolesEnum;
    constexpr ClanRights none{}, demote{false, true, false}, both{true, true, false}, lead{true, false, true},
        kick{false, false, true};
    const ClanRights table[][4] = {
        {demote, both, lead, kick}, {none, demote, lead, kick}, {none, none, none, none}, {none, none, none, none}};
    for (int own = 0; own < 4; ++own)
        for (int other = 0; other < 4; ++other)
            EXPECT_EQ(RightsOver(RolesEnum(own), RolesEnum(other)), table[own][other]) << own << " over " << other;
}

TEST(ClanWishes, AreJudgedInTheOrderOfTheForm)
{
    const std::string longText(251, 'x');
    const ClanWish good{"Sea Wolves", "We play", "23"};
    const auto with = [&](auto field, std::string value) {
        ClanWish wish = good;
        wish.*field = std::move(value);
        return Judge(wish, badWords);
    };
    EXPECT_EQ(Judge(good, badWords), WishFault::None);
    EXPECT_EQ(with(&ClanWish::name, "shit and a name that is too long"), WishFault::NameWords);
    EXPECT_EQ(with(&ClanWish::name, "ab"), WishFault::NameLength);
    EXPECT_EQ(with(&ClanWish::name, "   "), WishFault::NameLength);
    EXPECT_EQ(with(&ClanWish::name, "گرگ"), WishFault::None);
    EXPECT_EQ(with(&ClanWish::description, "  \n"), WishFault::DescriptionMissing);
    EXPECT_EQ(with(&ClanWish::description, longText), WishFault::DescriptionMissing);
    EXPECT_EQ(with(&ClanWish::description, "no shit"), WishFault::DescriptionWords);
    EXPECT_EQ(with(&ClanWish::province, ""), WishFault::ProvinceMissing);
}

TEST(ClanDescriptions, BreakBeforeTheFiftyFirstLetter)
{
    const std::string word(24, 'a');
    EXPECT_EQ(InLines(word + " " + word + " b"), word + " " + word + "\nb");
    EXPECT_EQ(InLines(word + " " + word + "b c"), word + " " + word + "b\nc");
    EXPECT_EQ(InLines(std::string(60, 'a') + "  b"), std::string(60, 'a') + "\nb");
}

TEST(ClanMessages, AreWhatTheServerSaysNotTheSender)
{
    const auto read = [](int code, const char* content, const char* sender = "other") {
        return ReadMessage({"c", "m", code, sender, "", content, "2026-12-22T19:05:55Z"}, "me", badWords);
    };
    EXPECT_EQ(read(0, R"({"type": 6, "message": "hi"})")->type, ClanMessageType::ChatMessage);
    EXPECT_EQ(read(6, "{}")->type, ClanMessageType::KickedfromGroup);
    EXPECT_TRUE(read(0, R"({"message": "shit"})", "me")->isHidden);
    EXPECT_FALSE(read(0, R"({"message": "shit"})"));
    for (const int code : {-1, 1, 2, 8, 10, 99})
        EXPECT_FALSE(read(code, R"({"message": "hi"})")) << code;
    for (const char* content : {"", "[]", R"({"message": 5})", R"({"message": " "})", R"({"type": 10})"})
        EXPECT_FALSE(read(0, content)) << content;
    EXPECT_TRUE(ChangesMembers({.content = R"({"type": 10})"}));
    EXPECT_FALSE(ChangesMembers({.content = R"({"type": 6})"}));
}

} // namespace
