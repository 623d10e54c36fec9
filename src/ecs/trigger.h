#pragma once

#include "ecs/component.h"
#include "ecs/entity.h"

#include <cstdint>
#include <vector>

/// Describes which changes wake a system. The system receives the entities that still match when it runs.
class Trigger {
public:
    enum class On : std::uint8_t { Added, Removed };

    Trigger(Context& context, On on, std::vector<ComponentId> components);

    template <class... T>
    Trigger With() &&
    {
        (with.push_back(componentType<T>.id), ...);
        return std::move(*this);
    }

    template <class... T>
    Trigger Without() &&
    {
        (without.push_back(componentType<T>.id), ...);
        return std::move(*this);
    }

    bool Passes(const Entity& entity) const;

    Context* context;
    On on;
    std::vector<ComponentId> components; ///< if several, an entity matches when one changes while it has the others
    std::vector<ComponentId> with;
    std::vector<ComponentId> without;
};

/// Collects the entities that match its triggers, starting when it is created: each entity once, in the order of its
/// first change.
class Collector {
public:
    explicit Collector(std::vector<Trigger> triggers);
    Collector(const Collector&) = delete;
    ~Collector();

    /// Makes the collector set this bit whenever it has entities.
    void SetWakeBit(std::uint64_t& bits, std::uint64_t bit);
    bool Empty() const { return touched.empty(); }
    void Touch(const Entity& entity);
    /// Returns the collected entities that still match, and starts a new collection, so a system may change the
    /// entities it receives.
    Entities Take();
    void Drop();

    const std::vector<Trigger> triggers;

private:
    std::uint64_t unusedBits = 0;
    std::uint64_t* wakeBits = &unusedBits;
    std::uint64_t bit = 0;
    std::vector<Entity> touched;
    std::vector<std::uint32_t> lastTouched; ///< by entity index: generation + 1 while the entity is in `touched`
    EntityList batch;
};
