#include "clans/rules.h"

#include "app/data_files.h"
#include "clans/bad_words.h"
#include "platform/json.h"

#include <gmock/gmock.h>

namespace {

const BadWords badWords({"ass", "shit", "کسکش", "کیری"});

TEST(BadWords, AreFoundDespiteDisguise)
{
    for (const char* text : {"shit", "oh SHIT!", "shiiiit", "s\u00ADhit", "کس‌کش", "كسكش", "کـــسکش", "کيري",
                             "asss", "shit2", "کسکش۲", "٣کسکش", "۵۰٪کسکش"})
        EXPECT_TRUE(badWords.IsBadWord(text)) << text;
    for (const char* text : {"", "as", "pass", "shitake", "هیچ‌کس", "\xff\xe2", "👩‍👩‍👧"})
        EXPECT_FALSE(badWords.IsBadWord(text)) << text;
    EXPECT_EQ(badWords.Mark("Shit, no ass", "<", ">"), "<Shit>, no <ass>");
}

TEST(BadWords, DoNotMatchHarmlessWords)
{
    const BadWords list(*ReadJson<std::vector<std::string>>(DataFiles().at("bad_words")));
    for (const char* text : {"هیچ کس نیست، هر کسی خواست بیاد", "کون و مکان", "گوه و پیچ", "بهشت برین", "کوس رسوایی",
                             "کشک و گیر و دار", "یه سیک و یه گامت", "توله سگ", "خریدم و پریدی",
                             "کی‌روش مربی بود", "Kos and kosher food", "Shiites and Sikhs",
                             "pass the class to Scunthorpe", "a cock and a tit", "Dick", "kuni and Kiri", "man migam"})
        EXPECT_FALSE(list.IsBadWord(text)) << text;
    for (const char* text :
         {"کس‌کش", "كـــسكش", "کصکش!", "مادر جنده", "koskesh", "KOSSSKESH", "Kir2", "you Fuckers"})
        EXPECT_TRUE(list.IsBadWord(text)) << text;
}

TEST(ClanRights, DependOnBothRoles)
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

TEST(ClanWishes, AreValidatedPerField)
{
    using enum NewClanError;
    const std::string longText(251, 'x'), bent = "\u202E"; // contains a change of direction
    const struct {
        NewClan newClan;
        std::vector<NewClanError> errors;
    } cases[]{
        {{"Sea Wolves", "We play", "23"}, {}},
        {{"گرگ", "نیم\u200Cفاصله", "23"}, {}},
        {{"shit and a name that is too long", "We play", "23"}, {NameWords}},
        {{"ab", "We play", "23"}, {NameLength}},
        {{"   ", "We play", "23"}, {NameLength}},
        {{"\u200C\u200D\u2060", "We play", "23"}, {NameLength}},
        {{"ab" + bent, "We play", "23"}, {NameLength}},
        {{"Sea Wolves", "  \n", "23"}, {DescriptionMissing}},
        {{"Sea Wolves", "\u200B", "23"}, {DescriptionMissing}},
        {{"Sea Wolves", longText, "23"}, {DescriptionMissing}},
        {{"Sea Wolves", "no shit", "23"}, {DescriptionWords}},
        {{"Sea Wolves", "We play", ""}, {}},
        {{"", "no shit", ""}, {NameLength, DescriptionWords}},
    };
    for (const auto& [newClan, errors] : cases)
        EXPECT_EQ(Validate(newClan, badWords), errors) << newClan.name << ", " << newClan.description;
}

TEST(ClanDescriptions, WrapAtFiftyCharacters)
{
    const std::string word(24, 'a');
    EXPECT_EQ(InLines(word + " " + word + " b"), word + " " + word + "\nb");
    EXPECT_EQ(InLines(word + " " + word + "b c"), word + " " + word + "b\nc");
    EXPECT_EQ(InLines(std::string(60, 'a') + "  b"), std::string(60, 'a') + "\nb");
}

TEST(ClanTexts, AreLimitedInLength)
{
    const std::string flood(2000, '\n');
    const Clan clan = ReadClan({.name = "korvane_Sea\nWolves" + flood, .description = "We\nplay" + flood});
    EXPECT_EQ(clan.name, "Sea Wolves" + std::string(10, ' '));
    EXPECT_EQ(clan.description, "We\nplay" + std::string(243, '\n'));
    const auto message = ReadMessage(
        {.senderId = "other", .content = ToText({{"message", "hi" + flood}}), .createTime = "2026-12-22T19:05:55Z"},
        "me", badWords);
    EXPECT_EQ(message->text, "hi" + std::string(498, '\n'));
}

TEST(ClanMessages, FollowOrderOfHistory)
{
    const auto messages = [](std::string_view ids) { // "b3" is a message sent in the third second.
        std::vector<ClanMessage> list;
        for (; !ids.empty(); ids.remove_prefix(2)) {
            const std::chrono::system_clock::time_point time{std::chrono::seconds(ids[1])};
            list.push_back({.id = std::string(ids.substr(0, 2)), .time = time});
        }
        return list;
    };
    const char* const cases[][4] = {{"nothing known", "", "a1b1", "a1b1"},
                                    {"one heard while it was listed", "a1b1c2", "a1b1", "a1b1c2"},
                                    {"one missed", "a1c1", "a1b1c1", "a1b1c1"},
                                    {"older ones known", "a1b1c1", "b1c1d1", "a1b1c1d1"},
                                    {"too many missed", "a1b1z9", "x8y9", "x8y9z9"},
                                    {"one taken back", "a1b1c2", "a1c2", "a1c2"},
                                    {"others in a second", "a1b1c1", "c1a1b1", "c1a1b1"},
                                    {"an empty one", "a1", "", "a1"}};
    for (const auto& [name, known, history, all] : cases) {
        std::string ids;
        for (const ClanMessage& message : WithHistory(messages(known), messages(history)))
            ids += message.id;
        EXPECT_EQ(ids, all) << name;
    }
}

TEST(ClanMessages, GetTypeFromServerNotSender)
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
    for (const char* content :
         {"", "[]", R"({"message": 5})", R"({"message": " "})", R"({"message": "\u200b\u200c"})", R"({"type": 10})"})
        EXPECT_FALSE(read(0, content)) << content;
    EXPECT_TRUE(ChangesMembers({.content = R"({"type": 10})"}));
    EXPECT_FALSE(ChangesMembers({.content = R"({"type": 6})"}));
}

} // namespace
