#include "clans/bad_words.h"

#include "app/writing.h"

#include <algorithm>

namespace {

/// Characters that do not change a word: zero-width characters, the Arabic letter extender (tatweel), accents.
bool IsSilent(char32_t letter)
{
    return letter == 0xAD || letter == 0x640 || (letter >= 0x64B && letter <= 0x65F) || letter == 0x670 ||
        (letter >= 0x300 && letter <= 0x36F) || (letter >= 0x200B && letter <= 0x200F) || letter == 0x2060 ||
        letter == 0xFEFF;
}

/// Persian and Arabic digits and punctuation.
bool IsPersianSign(char32_t letter)
{
    return (letter >= U'٠' && letter <= U'٭') || (letter >= U'۰' && letter <= U'۹') || letter == U'،' ||
        letter == U'؛' || letter == U'؟' || letter == U'۔';
}

bool IsPartOfWord(char32_t letter)
{
    if (letter < 0x80)
        return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z');
    return IsSilent(letter) || (letter >= 0xC0 && letter < 0x2000 && !IsPersianSign(letter));
}

char32_t Plain(char32_t letter)
{
    if (letter >= 'A' && letter <= 'Z')
        return letter + ('a' - 'A');
    if (letter == U'ي' || letter == U'ى')
        return U'ی';
    return letter == U'ك' ? U'ک' : letter;
}

} // namespace

BadWords::BadWords(const std::vector<std::string>& given)
{
    for (const std::string& word : given)
        words.push_back(RunsOf(ToLetters(word)));
}

BadWords::Runs BadWords::RunsOf(std::u32string_view word)
{
    Runs runs;
    for (const char32_t letter : word) {
        if (IsSilent(letter))
            continue;
        if (runs.empty() || runs.back().first != Plain(letter))
            runs.emplace_back(Plain(letter), 0);
        ++runs.back().second;
    }
    return runs;
}

bool BadWords::IsBad(const Runs& word) const
{
    const auto isStretched = [](const auto& run, const auto& bad) {
        return run.first == bad.first && run.second >= bad.second;
    };
    return std::ranges::any_of(words, [&](const Runs& bad) { return std::ranges::equal(word, bad, isStretched); });
}

template <class Take>
void BadWords::EachBad(std::string_view text, Take take) const
{
    for (std::size_t at = 0; at < text.size();) {
        const std::size_t begin = at;
        std::u32string word;
        while (at < text.size()) {
            const Letter letter = FirstLetter(text.substr(at));
            if (!IsPartOfWord(letter.value))
                break;
            word += letter.value;
            at += letter.size;
        }
        if (at == begin)
            at += FirstLetter(text.substr(at)).size;
        else if (IsBad(RunsOf(word)))
            take(begin, at);
    }
}

bool BadWords::IsBadWord(std::string_view text) const
{
    bool isBad = false;
    EachBad(text, [&](std::size_t, std::size_t) { isBad = true; });
    return isBad;
}

std::string BadWords::Mark(std::string_view text, std::string_view prefix, std::string_view postfix) const
{
    std::string marked;
    std::size_t done = 0;
    EachBad(text, [&](std::size_t begin, std::size_t end) {
        marked.append(text.substr(done, begin - done)).append(prefix).append(text.substr(begin, end - begin));
        marked.append(postfix);
        done = end;
    });
    return marked.append(text.substr(done));
}
