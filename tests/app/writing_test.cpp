#include "app/writing.h"

#include <gtest/gtest.h>

TEST(Writing, RemovesDirectionControls)
{
    const struct {
        const char *written, *read;
    } cases[]{
        {"Sea Wolves", "Sea Wolves"},
        {"\u202Eabc\u202C", "abc"},
        {"\u2067a\u2069\u200F\u061Cb", "ab"},
        {"می\u200Cروم", "می\u200Cروم"},
        {"👩\u200D🚀 ❤\uFE0F", "👩\u200D🚀 ❤\uFE0F"},
        {" a\n", " a\n"},
        {"", ""},
        {" \n\u00A0\u3000", ""},
        {"\u200B\u200C\u200D\u2060\uFEFF\u00AD", ""},
        {"\u3164\u2800\u202E", ""},
        {"\xE2\x80", "\xE2\x80"},
    };
    for (const auto& [written, read] : cases)
        EXPECT_EQ(SanitizeText(written), read) << written;
}

TEST(Writing, IsTruncatedByCharacters)
{
    EXPECT_EQ(InOneLine("a\nb\r\nc\u2028\u2029d\u0085"), "a b  c  d ");
    EXPECT_EQ(FirstLetters("سلام ناخدا", 6), "سلام ن");
    EXPECT_EQ(FirstLetters("سلام", 6), "سلام");
}
