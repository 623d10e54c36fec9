#pragma once

#include <cstdint>
#include <iterator>
#include <random>
#include <type_traits>
#include <utility>

/// The game's random numbers. The same seed produces the same sequence on every platform.
class Random {
public:
    explicit Random(std::uint32_t seed = std::random_device{}()) : bits(seed) {}

    /// An integer in [0, limit). `limit` must be at least 1.
    int Below(int limit) { return static_cast<int>(std::uint64_t{bits()} * static_cast<std::uint32_t>(limit) >> 32); }

    /// A number in [0, 1).
    double Unit() { return bits() / 4294967296.0; }

    /// A random element, or a default value if the list is empty.
    template <class List>
    auto Pick(const List& list)
    {
        return std::empty(list) ? std::decay_t<decltype(list[0])>() : list[Below(static_cast<int>(std::size(list)))];
    }

    /// Shuffles the list uniformly.
    template <class List>
    void Shuffle(List& list)
    {
        using std::swap;
        for (int left = static_cast<int>(std::size(list)); left > 1; --left)
            swap(list[Below(left)], list[left - 1]);
    }

private:
    std::mt19937 bits;
};
