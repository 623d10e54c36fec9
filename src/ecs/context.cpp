#include "ecs/context.h"

#include "ecs/component_types.h"
#include "ecs/pool.h"

#include <algorithm>
#include <deque>
#include <spdlog/spdlog.h>

/// The entities that match a query with several terms.
struct Context::Group {
    explicit Group(const Matcher& matcher) : matcher(matcher) {}

    bool Matches(const std::bitset<MaxComponents>& held) const
    {
        const auto holds = [&](ComponentId id) { return held[id]; };
        return std::ranges::all_of(matcher.all, holds) && std::ranges::none_of(matcher.none, holds);
    }

    void Update(const Entity& entity, bool matches)
    {
        if (entity.index >= isMember.size())
            isMember.resize(entity.index + 1);
        if (isMember[entity.index] == matches)
            return;
        isMember[entity.index] = matches;
        if (matches)
            members.Append(entity);
        else
            members.Erase(entity);
    }

    const Matcher& matcher;
    EntityList members;
    std::vector<bool> isMember;
};

/// The listeners of one component type.
struct Context::Watch {
    using Listeners = std::vector<std::shared_ptr<Subscription::Listener>>;

    struct Side {
        explicit Side(Trigger trigger) : changed({std::move(trigger)}) {}

        Collector changed;
        Listeners listeners;
    };

    Watch(Context& context, const ComponentType& type)
        : type(type),
          added({context, Trigger::On::Added, {type.id}}),
          removed({context, Trigger::On::Removed, {type.id}})
    {
    }

    void Notify(Side& side)
    {
        if (side.changed.Empty())
            return;
        for (const Entity& entity : side.changed.Take()) {
            // Listeners can be added and removed by the calls below, so copy the list first.
            std::erase_if(side.listeners, [](const auto& listener) { return listener->ended; });
            calling = side.listeners;
            for (const auto& listener : calling)
                Call(*listener, entity, &side == &added);
        }
        calling.clear();
    }

    void Call(const Subscription::Listener& listener, const Entity& entity, bool addition) const
    {
        if (listener.ended || (addition && !entity.context->Holds(entity, type.id)))
            return;
        try {
            listener.call(entity, addition && type.size ? entity.context->Value(entity, type) : nullptr);
        } catch (const std::exception& error) {
            spdlog::error("A listener to {} failed: {}", type.name, error.what());
        }
    }

    const ComponentType& type;
    Side added, removed;
    Listeners calling;
};

const Matcher& Matcher::Register(Matcher matcher)
{
    static std::deque<Matcher> matchers;
    for (std::vector<ComponentId>* ids : {&matcher.all, &matcher.none})
        std::ranges::sort(*ids);
    const auto known = std::ranges::find(matchers, matcher);
    if (known != matchers.end())
        return *known;
    matcher.number = matchers.size();
    return matchers.emplace_back(std::move(matcher));
}

Context::Context(std::string_view name) : name(name), pools(ComponentTypes().size()) {}

Context::~Context() { Reset(); }

Entity Context::Create()
{
    if (vacant.empty()) {
        vacant.push_back(static_cast<std::uint32_t>(records.size()));
        records.emplace_back();
    }
    const std::uint32_t index = vacant.back();
    vacant.pop_back();
    records[index].alive = true;
    ++alive;
    return Entity(EntityKey{this, index, records[index].generation});
}

Entities Context::Matching(const Matcher& matcher)
{
    if (matcher.all.size() == 1 && matcher.none.empty())
        return PoolOf(matcher.all.front()).holders.Snapshot();
    if (matcher.number < groups.size() && groups[matcher.number])
        return groups[matcher.number]->members.Snapshot();

    if (matcher.number >= groups.size())
        groups.resize(matcher.number + 1);
    Group& group = *(groups[matcher.number] = std::make_unique<Group>(matcher));
    for (const std::vector<ComponentId>* ids : {&matcher.all, &matcher.none})
        for (const ComponentId id : *ids)
            PoolOf(id).groups.push_back(&group);

    // Sort the entities as if the group had existed from the start: by the time at which each began to match.
    std::vector<std::pair<std::uint32_t, Entity>> joined;
    for (std::uint32_t index = 0; index < records.size(); ++index) {
        const Record& record = records[index];
        if (!record.alive || !group.Matches(record.held))
            continue;
        std::uint32_t began = 0;
        for (const ComponentId id : matcher.all)
            began = std::max(began, PoolOf(id).addedAt[index]);
        joined.emplace_back(began, EntityKey{this, index, record.generation});
    }
    std::ranges::sort(joined, {}, [](const auto& member) { return member.first; });
    for (const auto& [when, entity] : joined)
        group.Update(entity, true);
    return group.members.Snapshot();
}

Index& Context::IndexFor(const ComponentType& type) { return *PoolOf(type.id).index; }

Entity Context::SingleHolder(const ComponentType& type) const
{
    const Pool* pool = pools[type.id].get();
    if (!pool || pool->holders.Size() == 0)
        return {};
    if (pool->holders.Size() > 1)
        throw EntityError(
            fmt::format("{} has {} entities with {}, expected one", name, pool->holders.Size(), type.name));
    return pool->holders.Front();
}

Entity Context::NeededHolder(const ComponentType& type) const
{
    const Entity holder = SingleHolder(type);
    if (!holder)
        throw EntityError(fmt::format("{} has no entity with {}", name, type.name));
    return holder;
}

Entity Context::CreateSingle(const ComponentType& type)
{
    if (SingleHolder(type))
        throw EntityError(fmt::format("{} already has an entity with {}; use Replace to change it", name, type.name));
    return Create();
}

bool Context::IsAlive(const EntityKey& entity) const
{
    const Record& record = records[entity.index];
    return record.alive && record.generation == entity.generation;
}

bool Context::Holds(const EntityKey& entity, ComponentId id) const
{
    return records[entity.index].held[id] && records[entity.index].generation == entity.generation;
}

void* Context::Value(const Entity& entity, const ComponentType& type) const
{
    if (!Holds(entity, type.id))
        Fail(entity, type, "is missing");
    return pools[type.id]->At(entity.index);
}

void Context::Put(const Entity& entity, const ComponentType& type, void* value, bool mayReplace)
{
    if (!IsAlive(entity))
        Fail(entity, type, "is added to a destroyed entity");
    Pool& pool = PoolOf(type.id);
    const bool replaces = records[entity.index].held[type.id];
    if (replaces && !mayReplace)
        Fail(entity, type, "is already present");
    if (pool.index && !pool.index->Accepts(entity, value))
        Fail(entity, type, "has a key that another entity already uses");

    if (replaces) {
        TouchCollectors(entity, pool, Trigger::On::Removed);
        if (pool.index)
            pool.index->Erase(entity, pool.At(entity.index));
        if (type.size)
            type.destroy(pool.At(entity.index));
    }
    if (type.size)
        type.move(pool.PlaceFor(entity.index), value);
    if (pool.index)
        pool.index->Insert(entity, pool.At(entity.index));
    if (!replaces) {
        records[entity.index].held[type.id] = true;
        if (entity.index >= pool.addedAt.size())
            pool.addedAt.resize(entity.index + 1);
        pool.addedAt[entity.index] = ++additions;
        pool.holders.Append(entity);
        Regroup(entity, pool);
        if (type.isMessage && !pool.passing) {
            pool.passing = true;
            passing.push_back(&pool);
        }
    }
    TouchCollectors(entity, pool, Trigger::On::Added);
}

void Context::TakeOff(const Entity& entity, const ComponentType& type)
{
    if (!Holds(entity, type.id))
        Fail(entity, type, "cannot be removed: it is missing");
    Pool& pool = *pools[type.id];
    TouchCollectors(entity, pool, Trigger::On::Removed);
    records[entity.index].held[type.id] = false;
    pool.holders.Erase(entity);
    Regroup(entity, pool);
    if (pool.index)
        pool.index->Erase(entity, pool.At(entity.index));
    if (type.size)
        type.destroy(pool.At(entity.index));
}

void Context::Destroy(const Entity& entity)
{
    if (!IsAlive(entity))
        throw EntityError(fmt::format("Entity of {} destroyed twice", name));
    const std::bitset<MaxComponents> held = records[entity.index].held;
    const auto forEachHeld = [&](auto act) {
        for (std::size_t id = held._Find_first(); id < held.size(); id = held._Find_next(id))
            act(*pools[id]);
    };
    forEachHeld([&](Pool& pool) { TouchCollectors(entity, pool, Trigger::On::Removed); });

    Record& record = records[entity.index];
    record.held.reset();
    record.alive = false;
    ++record.generation;
    vacant.push_back(entity.index);
    --alive;

    forEachHeld([&](Pool& pool) {
        pool.holders.Erase(entity);
        for (Group* group : pool.groups)
            group->Update(entity, false);
        if (pool.index)
            pool.index->Erase(entity, pool.At(entity.index));
        if (pool.type.size)
            pool.type.destroy(pool.At(entity.index));
    });
}

Context::Pool& Context::PoolOf(ComponentId id)
{
    if (!pools[id])
        pools[id] = std::make_unique<Pool>(*ComponentTypes()[id]);
    return *pools[id];
}

void Context::TouchCollectors(const Entity& entity, const Pool& pool, Trigger::On change) const
{
    for (const auto& [collector, trigger] : pool.wakes) {
        const auto held = [&](ComponentId id) { return Holds(entity, id); };
        if (trigger->on == change && std::ranges::all_of(trigger->components, held))
            collector->Touch(entity);
    }
}

void Context::Regroup(const Entity& entity, const Pool& pool)
{
    for (Group* group : pool.groups)
        group->Update(entity, group->Matches(records[entity.index].held));
}

Subscription Context::Listen(const ComponentType& type, Trigger::On change,
                             std::function<void(Entity, const void*)> call)
{
    std::string key(type.name);
    std::ranges::transform(key, key.begin(),
                           [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
    std::unique_ptr<Watch>& watch = watches[{std::move(key), type.id}];
    if (!watch)
        watch = std::make_unique<Watch>(*this, type);

    const auto listener = std::make_shared<Subscription::Listener>(std::move(call));
    (change == Trigger::On::Added ? watch->added : watch->removed).listeners.push_back(listener);
    return Subscription(listener);
}

void Context::NotifyListeners()
{
    for (const auto& [key, watch] : watches) {
        watch->Notify(watch->added);
        watch->Notify(watch->removed);
    }
}

void Context::EndFrame()
{
    for (Pool* pool : passing) {
        pool->passing = false;
        // Moving the list out avoids copying it on every removal. It is put back afterwards to reuse its memory.
        EntityList leaving = std::move(pool->holders);
        for (const Entity& entity : leaving.Snapshot())
            Destroy(entity);
        leaving.Clear();
        pool->holders = std::move(leaving);
    }
    passing.clear();
}

void Context::Reset()
{
    for (std::uint32_t index = 0; index < records.size(); ++index)
        if (records[index].alive)
            Destroy(Entity(EntityKey{this, index, records[index].generation}));
    for (Collector* collector : collectors)
        collector->Drop();
}

void Context::Fail(const Entity& entity, const ComponentType& type, std::string_view problem) const
{
    throw EntityError(fmt::format("{} {} (in {}, on [{}])", type.name, problem, name, entity.Describe()));
}

bool Entity::IsAlive() const { return context && context->IsAlive(*this); }
bool Entity::Holds(const ComponentType& type) const { return context && context->Holds(*this, type.id); }

void Entity::Destroy() const
{
    if (!context)
        throw EntityError("Cannot destroy a null entity");
    context->Destroy(*this);
}

void* Entity::Value(const ComponentType& type) const
{
    if (!context)
        throw EntityError(fmt::format("{} read from a null entity", type.name));
    return context->Value(*this, type);
}

void Entity::Put(const ComponentType& type, void* value, bool mayReplace) const
{
    if (!context)
        throw EntityError(fmt::format("{} added to a null entity", type.name));
    context->Put(*this, type, value, mayReplace);
}

void Entity::TakeOff(const ComponentType& type) const
{
    if (!context)
        throw EntityError(fmt::format("{} removed from a null entity", type.name));
    context->TakeOff(*this, type);
}

void Entity::SetFlag(const ComponentType& type, bool held) const
{
    if (held == Holds(type))
        return;
    if (held)
        Put(type, nullptr, false);
    else
        TakeOff(type);
}

std::string Entity::Describe() const
{
    std::string names;
    for (const ComponentType* type : ComponentTypes())
        if (Holds(*type))
            names.append(names.empty() ? "" : " ").append(type->name);
    return names;
}
