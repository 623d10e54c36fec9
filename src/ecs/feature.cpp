/*
 * Runs systems in list order and skips sleeping ones through a bit set with 64 systems per word.
 * The first frame sets the bits up and passes each collector a reference to its word, so the list
 * of systems must be complete by then. Systems without a collector keep their bit and run every
 * frame.
 */
#include "ecs/feature.h"

#include <bit>
#include <iterator>
#include <spdlog/spdlog.h>

namespace {
constexpr std::size_t wordBits = 64;
}

Feature&& Feature::Include(Feature other) &&
{
    std::ranges::move(other.starters, std::back_inserter(starters));
    std::ranges::move(other.systems, std::back_inserter(systems));
    return std::move(*this);
}

void Feature::Start()
{
    for (const Entry& starter : starters)
        Run(starter, {});
}

void Feature::Run()
{
    if (awake.empty())
        WakeOnChanges();
    // A system can wake later systems in this frame; earlier ones and itself run again in the next.
    for (std::size_t place = NextAwake(0); place < systems.size(); place = NextAwake(place + 1)) {
        const Entry& entry = systems[place];
        if (!entry.collector) {
            Run(entry, {});
            continue;
        }
        // Cleared before the system runs, so that a wake-up caused by its own changes survives
        // until the next frame.
        awake[place / wordBits] &= ~(std::uint64_t(1) << place % wordBits);
        if (const Entities entities = entry.collector->Take(); !entities.empty())
            Run(entry, entities);
    }
}

void Feature::WakeOnChanges()
{
    // The extra word keeps `awake` from being empty and lets NextAwake() start at systems.size():
    // with 64 systems, place 64 is in word 1.
    awake.assign(systems.size() / wordBits + 1, 0);
    for (std::size_t place = 0; place < systems.size(); ++place) {
        std::uint64_t& bits = awake[place / wordBits];
        const std::uint64_t bit = std::uint64_t(1) << place % wordBits;
        systems[place].collector ? systems[place].collector->SetWakeBit(bits, bit) : void(bits |= bit);
    }
}

std::size_t Feature::NextAwake(std::size_t from) const
{
    std::size_t word = from / wordBits;
    // Masks the places before `from` in the first word only: 70 starts in word 1 and drops its
    // bits 0 to 5.
    std::uint64_t bits = awake[word] & ~std::uint64_t(0) << from % wordBits;
    while (!bits && ++word < awake.size())
        bits = awake[word];
    return bits ? word * wordBits + std::countr_zero(bits) : systems.size();
}

void Feature::Run(const Entry& entry, const Entities& entities)
{
    try {
        entry.system(*app, entities);
    } catch (const std::exception& error) {
        spdlog::error("{} failed: {}", entry.name, error.what());
    }
}
