#include "backend/profile.h"

#include <gtest/gtest.h>

TEST(Profile, HasFixedFormat)
{
    PublicProfile profile;
    profile.displayName = "سارا \"7\"";
    profile.metaData = {{"Level", "4"}, {"TitleKey", "title0"}};
    EXPECT_EQ(ProfileText(profile),
              R"({"id":null,"DisplayName":"سارا \"7\"","UserName":null,"AvatarItemKey":"avatar0",)"
              R"("borderItemKey":"frame0","MetaData":{"Level":"4","TitleKey":"title0"}})");
}

TEST(Profile, FieldNamesAreCaseInsensitive)
{
    const PublicProfile profile =
        ParseProfile(R"({"ID":"a","displayname":"\u202eOmid","AVATARITEMKEY":"avatar7","borderItemKey":null,)"
                     R"("metaData":{"Level":"4"},"of a later version":[1]})");
    EXPECT_EQ(profile.id, "a");
    EXPECT_EQ(profile.displayName, "Omid");
    EXPECT_EQ(profile.avatarItemKey, "avatar7");
    EXPECT_EQ(profile.borderItemKey, "frame0");
    EXPECT_EQ(profile.metaData.at("Level"), "4");
}

TEST(Profile, InvalidProfileBecomesGuest)
{
    const std::string guest = ProfileText(PublicProfile());
    for (const char* text :
         {"", "null", "[]", "3", "{", "https://example.org/me.png", R"({"DisplayName":7})",
          R"({"DisplayName":"Sara","MetaData":{"Level":4}})", R"({"DisplayName":"Sara","MetaData":[]})",
          R"({"DisplayName":"a\n\nname"})", R"({"DisplayName":"a name that is too long"})"})
        EXPECT_EQ(ProfileText(ParseProfile(text)), guest) << text;
}
