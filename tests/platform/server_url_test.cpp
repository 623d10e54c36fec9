#include "platform/server_url.h"

#include <gtest/gtest.h>

namespace {

TEST(ServerUrlTest, OnlyLocalConnectionsAreUnencrypted)
{
    const std::pair<const char*, const char*> cases[] = {
        {"localhost", "ws://localhost:8310"},
        {"127.0.0.1:9000", "ws://127.0.0.1:9000"},
        {"[::1]", "ws://[::1]:8310"},
        {"[::1]:9000", "ws://[::1]:9000"},
        {"rooms.example.org", "wss://rooms.example.org:8310"},
        {"192.168.1.7:443", "wss://192.168.1.7:443"},
        {"localhost.example.org", "wss://localhost.example.org:8310"},
        {"127.0.0.1.example.org", "wss://127.0.0.1.example.org:8310"},
    };
    for (const auto& [server, url] : cases)
        EXPECT_EQ(ServerUrl("ws", server, 8310), url);
}

} // namespace
