#pragma once

#include "ecs/component.h"
#include "ecs/entity.h"

#include <cstdint>
#include <vector>

/// What wakes a system, and which of the entities it is then given.
/// These are the ones for which the reason still holds when the system's turn comes.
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
    std::vector<ComponentId> components; ///< touched together: one changes while the others are held
    std::vector<ComponentId> with;
    std::vector<ComponentId> without;
};

/// Gathers, from its first moment on, the entities that its triggers name: each once, in order of first touch.
class Collector {
public:
    explicit Collector(std::vector<Trigger> triggers);
    Collector(const Collector&) = delete;
    ~Collector();

    /// Sets this bit whenever there is something to take.
    void Ring(std::uint64_t& bits, std::uint64_t bit);
    bool Empty() const { return touched.empty(); }
    void Touch(const Entity& entity);
    /// What was gathered and still passes. Gathering starts anew, so a system may touch what it is given.
    Entities Take();
    void Drop();

    const std::vector<Trigger> triggers;

private:
    std::uint64_t unheard = 0;
    std::uint64_t* bell = &unheard;
    std::uint64_t bit = 0;
    std::vector<Entity> touched;
    std::vector<std::uint32_t> lastTouched; ///< by entity index: generation + 1 while it is in `touched`
    EntityList batch;
};
