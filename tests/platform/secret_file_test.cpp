#include "platform/secret_file.h"

#include "platform/files.h"
#include "temporary_folder.h"

#include <gtest/gtest.h>

TEST(SecretFileTest, IsOnlyReadableByOwner)
{
    const TemporaryFolder folder;
    const auto file = folder.path / "data" / "secrets.json";
    SecretFile now(file);
    EXPECT_FALSE(now.Get("token"));
    now.Set("token", "\"پ\"\n");
    now.Set("id", "7");
    now.Remove("id");
    const SecretFile next(file);
    EXPECT_EQ(next.Get("token"), "\"پ\"\n");
    EXPECT_FALSE(next.Get("id"));
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
}

TEST(SecretFileTest, KeepsDamagedFileUnderAnotherName)
{
    const TemporaryFolder folder;
    const auto file = folder.path / "secrets.json";
    for (const char* text : {"", "{\"token\":", "[]", "{\"token\":7}"}) {
        ReplaceFile(file, text);
        EXPECT_FALSE(SecretFile(file).Get("token")) << text;
        EXPECT_FALSE(std::filesystem::exists(file)) << text;
        EXPECT_TRUE(std::filesystem::exists(folder.path / "secrets.json.damaged")) << text;
    }
}

/// For example, a file owned by root after the game was run as root.
TEST(SecretFileTest, DoesNotReplaceInaccessibleFile)
{
    const TemporaryFolder folder;
    const auto file = folder.path / "secrets.json";
    std::filesystem::create_symlink(file, file);
    SecretFile(file).Set("token", "new");
    EXPECT_TRUE(std::filesystem::is_symlink(folder.path / "secrets.json.damaged"));
    EXPECT_EQ(SecretFile(file).Get("token"), "new");
}
