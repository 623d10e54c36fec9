#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Finds whole words, however they are dressed up: letter case, Arabic forms of Persian letters, half-spaces, accents
/// and stretched letters don't hide one. A harmless word that contains a bad one is none.
class BadWords {
public:
    explicit BadWords(const std::vector<std::string>& words);

    bool IsBadWord(std::string_view text) const;
    /// Encloses each bad word.
    std::string Mark(std::string_view text, std::string_view prefix, std::string_view postfix) const;

private:
    /// A word's letters, and how often each stands in a row.
    using Runs = std::vector<std::pair<char32_t, int>>;

    static Runs RunsOf(std::u32string_view word);
    bool IsBad(const Runs& word) const;
    template <class Take>
    void EachBad(std::string_view text, Take take) const;

    std::vector<Runs> words;
};
