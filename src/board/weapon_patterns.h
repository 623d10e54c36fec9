#pragma once

#include <cstddef>
#include <memory>
#include <vector>

/// Whether the weapon is selected in the weapon bar.
enum class WeaponsStatus { Selected, DeSelected };

/// A tile covered by a weapon, relative to the weapon's centre.
struct Coordinate {
    int x = 0; ///< rows down
    int y = 0; ///< columns to the right

    bool operator==(const Coordinate&) const = default;
};

namespace data {

/// The tiles covered by one shot. Patterns are compared by address.
using Pattern = std::vector<Coordinate>;

} // namespace data

/// The patterns of a weapon and the currently selected one. The weapons of both sides with the same key share this
/// object, so rotating one also advances the selection for the other.
class WeaponPatterns {
public:
    using Pattern = std::shared_ptr<const data::Pattern>;

    /// Throws if there are no patterns.
    explicit WeaponPatterns(std::vector<data::Pattern> patterns);

    /// Selects and returns the first pattern.
    const Pattern& Default();
    /// Selects and returns the next pattern, starting over after the last one.
    const Pattern& Next();

    const std::vector<Pattern>& All() const { return patterns; }

private:
    std::vector<Pattern> patterns;
    std::size_t current = 0;
};
