#pragma once

#include "ecs/context.h"

#include <bitset>

/// The slot of an entity: its components, and how often the slot has been reused.
struct Context::Record {
    std::bitset<MaxComponents> held;
    std::uint32_t generation = 0;
    bool alive = false;
};

/// All values of one component type in a context, indexed by entity number. They are stored in pages, so their
/// addresses never change.
struct Context::Pool {
    struct Wake {
        Collector* collector;
        const Trigger* trigger;
    };

    explicit Pool(const ComponentType& type) : type(type), index(type.makeIndex ? type.makeIndex() : nullptr) {}

    static constexpr std::uint32_t pageLength = 64;

    /// The value of an entity that has the component.
    void* At(std::uint32_t entity) const { return pages[entity / pageLength].get() + entity % pageLength * type.size; }

    /// Storage for a new value.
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
    std::vector<std::uint32_t> addedAt; ///< by entity number: sequence number of the addition
    EntityList holders;
    std::unique_ptr<Index> index;
    std::vector<Wake> wakes;
    std::vector<Group*> groups;
    bool passing = false;
};
