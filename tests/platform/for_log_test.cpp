#include "platform/for_log.h"

#include <gtest/gtest.h>

namespace {

TEST(ForLogTest, UntrustedTextIsOneShortLine)
{
    const std::pair<std::string, std::string> cases[] = {
        {"Sara سارا", R"("Sara سارا")"},
        {"a\r\n[error] b", R"("a\r\n[error] b")"},
        {R"(a" b)", R"("a\" b")"},
        {"\x1b[2J\x07\x7f", R"("\x1b[2J\x07\x7f")"}, // control characters that a terminal would interpret
        {std::string("a\0b", 3), R"("a\x00b")"},
        {"\u0085\u2028\u202e", R"("\x85\u2028\u202e")"}, // other line breaks, and a change of direction
        {"\xff\xd8", R"("\xff\xd8")"},
        {std::string(100'000, 'a'), '"' + std::string(120, 'a') + "\"…"},
    };
    for (const auto& [written, logged] : cases)
        EXPECT_EQ(ForLog(written), logged);
}

} // namespace
