#pragma once

#include <cstddef>
#include <memory>
#include <vector>

/// Whether the weapon's slot in the weapon bar is switched on.
enum class WeaponsStatus { Selected, DeSelected };

/// A tile that a weapon covers, seen from the weapon's centre.
struct Coordinate {
    int x = 0; ///< rows down
    int y = 0; ///< columns to the right

    bool operator==(const Coordinate&) const = default;
};

namespace data {

/// The tiles that one shot covers. Two patterns are the same only when they are the same object.
using Pattern = std::vector<Coordinate>;

} // namespace data

/// A weapon's patterns, and which of them it last gave out.
/// Both sides' weapons of one key share one of these, so a turn of the shape by one moves the place for both.
class WeaponPatterns {
public:
    using Pattern = std::shared_ptr<const data::Pattern>;

    /// Fails without a pattern.
    explicit WeaponPatterns(std::vector<data::Pattern> patterns);

    /// The first pattern. `Next` goes on from there.
    const Pattern& Default();
    /// The pattern after the one last given out; after the last comes the first.
    const Pattern& Next();

    const std::vector<Pattern>& All() const { return patterns; }

private:
    std::vector<Pattern> patterns;
    std::size_t current = 0;
};
