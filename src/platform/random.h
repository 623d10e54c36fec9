#pragma once

#include <cstdint>
#include <iterator>
#include <random>
#include <type_traits>
#include <utility>

/// All chance in a game. The same seed gives the same game on every machine.
class Random {
public:
    explicit Random(std::uint32_t seed = std::random_device{}()) : bits(seed) {}

    /// A whole number from 0 up to, not including, `limit`, which is at least 1.
    int Below(int limit) { return static_cast<int>(std::uint64_t{bits()} * static_cast<std::uint32_t>(limit) >> 32); }

    /// From 0 up to, not including, 1.
    double Unit() { return bits() / 4294967296.0; }

    /// Any element, each equally likely; of an empty list, the default of its type.
    template <class List>
    auto Pick(const List& list)
    {
        return std::empty(list) ? std::decay_t<decltype(list[0])>() : list[Below(static_cast<int>(std::size(list)))];
    }

    /// Every order is equally likely.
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
