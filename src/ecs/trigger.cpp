#include "ecs/trigger.h"

#include "ecs/context.h"
#include "ecs/pool.h"

#include <algorithm>

Trigger::Trigger(Context& context, On on, std::vector<ComponentId> components)
    : context(&context), on(on), components(std::move(components))
{
}

bool Trigger::Passes(const Entity& entity) const
{
    const auto held = [&](ComponentId id) { return context->Holds(entity, id); };
    if (std::ranges::all_of(components, held) != (on == On::Added))
        return false;
    return std::ranges::all_of(with, held) && std::ranges::none_of(without, held);
}

Collector::Collector(std::vector<Trigger> given) : triggers(std::move(given))
{
    Context& context = *triggers.front().context;
    for (const Trigger& trigger : triggers) {
        if (trigger.context != &context)
            throw EntityError("All triggers of a system must be in the same context");
        for (const ComponentId id : trigger.components)
            context.PoolOf(id).wakes.push_back({this, &trigger});
    }
    context.collectors.push_back(this);
}

Collector::~Collector()
{
    Context& context = *triggers.front().context;
    for (const Trigger& trigger : triggers)
        for (const ComponentId id : trigger.components)
            std::erase_if(context.PoolOf(id).wakes, [&](const auto& wake) { return wake.collector == this; });
    std::erase(context.collectors, this);
}

void Collector::SetWakeBit(std::uint64_t& bits, std::uint64_t given)
{
    wakeBits = &bits;
    bit = given;
    if (!Empty())
        *wakeBits |= bit;
}

void Collector::Touch(const Entity& entity)
{
    if (entity.index >= lastTouched.size())
        lastTouched.resize(entity.index + 1);
    std::uint32_t& last = lastTouched[entity.index];
    if (last == entity.generation + 1)
        return;
    last = entity.generation + 1;
    touched.push_back(entity);
    *wakeBits |= bit;
}

Entities Collector::Take()
{
    batch.Clear();
    for (const Entity& entity : touched)
        if (std::ranges::any_of(triggers, [&](const Trigger& trigger) { return trigger.Passes(entity); }))
            batch.Append(entity);
    Drop();
    return batch.Snapshot();
}

void Collector::Drop()
{
    for (const Entity& entity : touched)
        lastTouched[entity.index] = 0;
    touched.clear();
}
