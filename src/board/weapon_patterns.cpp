#include "board/weapon_patterns.h"

#include <stdexcept>
#include <utility>

WeaponPatterns::WeaponPatterns(std::vector<data::Pattern> patterns)
{
    if (patterns.empty())
        throw std::invalid_argument("A weapon needs at least one pattern");
    this->patterns.reserve(patterns.size());
    for (data::Pattern& pattern : patterns)
        this->patterns.push_back(std::make_shared<const data::Pattern>(std::move(pattern)));
}

const WeaponPatterns::Pattern& WeaponPatterns::Default()
{
    current = 0;
    return patterns[current];
}

const WeaponPatterns::Pattern& WeaponPatterns::Next()
{
    current = (current + 1) % patterns.size();
    return patterns[current];
}
