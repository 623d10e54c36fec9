#pragma once

#include "ecs/context.h"

#include <bitset>

/// An entity's place in its context: which components it holds, and how often the place was used before.
struct Context::Record {
    std::bitset<MaxComponents> held;
    std::uint32_t generation = 0;
    bool alive = false;
};

/// All that a context has of one component. A value stands at its entity's number, in pages that never move.
struct Context::Pool {
    struct Wake {
        Collector* collector;
        const Trigger* trigger;
    };

    explicit Pool(const ComponentType& type) : type(type), index(type.makeIndex ? type.makeIndex() : nullptr) {}

    static constexpr std::uint32_t pageLength = 64;

    /// Where the value of an entity that holds one stands.
    void* At(std::uint32_t entity) const { return pages[entity / pageLength].get() + entity % pageLength * type.size; }

    /// Where a new value goes.
    void* PlaceFor(std::uint32_t entity)
    {
        const std::uint32_t page = entity / pageLength;
        if (page >= pages.size())
            pages.resize(page + 1);
        if (!pages[page])
            pages[page] = std::make_unique<std::byte[]>(pageLength * type.size);
        return At(entity);
    }

    const ComponentType& type;
    std::vector<std::unique_ptr<std::byte[]>> pages;
    std::vector<std::uint32_t> addedAt; ///< by entity number: which addition brought it here
    EntityList holders;
    std::unique_ptr<Index> index;
    std::vector<Wake> wakes;
    std::vector<Group*> groups;
    bool passing = false;
};
