#include "platform/device_key.h"

#include "temporary_folder.h"

#include <gtest/gtest.h>

TEST(DeviceKeyTest, IsStableAndPrivate)
{
    const TemporaryFolder first, second;
    const auto file = first.path / "data" / "device.key";
    const std::string key = DeviceKey(file);
    EXPECT_EQ(key.size(), 64u);
    EXPECT_EQ(DeviceKey(file), key);
    EXPECT_NE(DeviceKey(second.path / "device.key"), key);
    using std::filesystem::perms;
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
}
