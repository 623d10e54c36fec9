#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Finds bad words regardless of letter case, accents, repeated letters, zero-width characters and Arabic variants of
/// Persian letters. Only whole words count, so a harmless word that contains a bad one is not found.
class BadWords {
public:
    explicit BadWords(const std::vector<std::string>& words);

    bool IsBadWord(std::string_view text) const;
    /// Puts `prefix` and `postfix` around each bad word.
    std::string Mark(std::string_view text, std::string_view prefix, std::string_view postfix) const;

private:
    /// The letters of a word, and how often each is repeated.
    using Runs = std::vector<std::pair<char32_t, int>>;

    static Runs RunsOf(std::u32string_view word);
    bool IsBad(const Runs& word) const;
    template <class Take>
    void EachBad(std::string_view text, Take take) const;

    std::vector<Runs> words;
};
