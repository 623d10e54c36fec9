#pragma once

#include "ecs/entity.h"
#include "ecs/subscription.h"
#include "ecs/trigger.h"

#include <cstddef>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// Query term: the entity has none of these components.
template <class... T>
struct Without {
};

/// A query. Each combination of terms is registered once per program.
struct Matcher {
    std::vector<ComponentId> all, none;
    std::size_t number = 0;

    static const Matcher& Register(Matcher matcher);
    bool operator==(const Matcher& other) const { return all == other.all && none == other.none; }
};

/// A set of entities with their components. Queries and lookups reflect every change immediately. Systems are notified
/// when it is their turn to run, listeners at the end of the frame.
class Context {
public:
    explicit Context(std::string_view name);
    Context(const Context&) = delete;
    ~Context();

    Entity Create();

    /// The matching entities, in the order in which they began to match.
    template <class... Terms>
    Entities With();

    /// The entity whose component has this key, or none.
    template <FoundAsOne T>
    Entity Find(const KeyOf<T>& key)
    {
        const Entities found = static_cast<IndexOf<T>&>(IndexFor(componentType<T>)).Find(key);
        return found.empty() ? Entity() : found.front();
    }

    template <FoundAsMany T>
    Entities FindAll(const KeyOf<T>& key)
    {
        return static_cast<IndexOf<T>&>(IndexFor(componentType<T>)).Find(key);
    }

    // Access to components with a single holder. These functions throw if several entities have the component.

    /// The entity with the component, or none.
    template <class T>
    Entity Holder() const
    {
        return SingleHolder(componentType<T>);
    }

    template <class T>
    bool Has() const
    {
        return static_cast<bool>(SingleHolder(componentType<T>));
    }

    template <class T>
    const T& Get() const
    {
        return NeededHolder(componentType<T>).template Get<T>();
    }

    /// Creates an entity with the flag unless one exists.
    template <Flag T>
    void Set()
    {
        if (!Has<T>())
            Create().template Set<T>();
    }

    /// Creates an entity with the component. Throws if one exists.
    template <class T, class... Values>
    requires(!Flag<T>) Entity Set(Values&&... values)
    {
        const Entity holder = CreateSingle(componentType<T>);
        holder.template Add<T>(std::forward<Values>(values)...);
        return holder;
    }

    /// Replaces the value on the entity that has the component, or creates an entity with it.
    template <class T, class... Values>
    void Replace(Values&&... values)
    {
        const Entity holder = SingleHolder(componentType<T>);
        (holder ? holder : Create()).template Replace<T>(std::forward<Values>(values)...);
    }

    /// Destroys the entity that has the component, if any. To remove only the component, use `Entity::Remove`.
    template <class T>
    void DestroyHolder()
    {
        if (const Entity holder = SingleHolder(componentType<T>))
            holder.Destroy();
    }

    // Triggers for systems. With several components, an entity counts as added when it has gained all of them, and as
    // removed when it then loses one.

    template <class... T>
    Trigger Added()
    {
        return {*this, Trigger::On::Added, {componentType<T>.id...}};
    }

    template <class... T>
    Trigger Removed()
    {
        return {*this, Trigger::On::Removed, {componentType<T>.id...}};
    }

    // Notifications for views: once per frame for each changed entity, with its current values.

    template <class T, class Listener>
    [[nodiscard]] Subscription OnAdded(Listener listener)
    {
        return Listen(componentType<T>, Trigger::On::Added, detail::Listening<T>(std::move(listener)));
    }

    template <class T, class Listener>
    [[nodiscard]] Subscription OnRemoved(Listener listener)
    {
        return Listen(componentType<T>, Trigger::On::Removed, detail::Listening<detail::Gone>(std::move(listener)));
    }

    /// Notifies the listeners of all changes since the last call, ordered by component name.
    void NotifyListeners();

    /// Destroys the messages of this frame.
    void EndFrame();

    /// Destroys all entities and discards pending notifications to systems and views. Listeners stay registered.
    void Reset();

    std::string_view Name() const { return name; }
    std::size_t Size() const { return alive; }

private:
    friend class Entity;
    friend class Collector;
    friend class Trigger;

    struct Record;
    struct Pool;
    struct Group;
    struct Watch;

    Entities Matching(const Matcher& matcher);
    Index& IndexFor(const ComponentType& type);
    Entity SingleHolder(const ComponentType& type) const;
    Entity NeededHolder(const ComponentType& type) const;
    Entity CreateSingle(const ComponentType& type);

    bool IsAlive(const EntityKey& entity) const;
    bool Holds(const EntityKey& entity, ComponentId id) const;
    void* Value(const Entity& entity, const ComponentType& type) const;
    void Put(const Entity& entity, const ComponentType& type, void* value, bool mayReplace);
    void TakeOff(const Entity& entity, const ComponentType& type);
    void Destroy(const Entity& entity);

    Pool& PoolOf(ComponentId id);
    void TouchCollectors(const Entity& entity, const Pool& pool, Trigger::On change) const;
    void Regroup(const Entity& entity, const Pool& pool);
    Subscription Listen(const ComponentType& type, Trigger::On change,
                        std::function<void(Entity, const void*)> listener);
    [[noreturn]] void Fail(const Entity& entity, const ComponentType& type, std::string_view problem) const;

    std::string name;
    std::vector<Record> records;
    std::vector<std::uint32_t> vacant;          ///< free records
    std::vector<std::unique_ptr<Pool>> pools;   ///< by component number
    std::vector<std::unique_ptr<Group>> groups; ///< by matcher number
    std::vector<Collector*> collectors;
    /// The key is the component's name in lower case and its number, because names are only unique within a namespace.
    std::map<std::pair<std::string, ComponentId>, std::unique_ptr<Watch>> watches;
    std::vector<Pool*> passing; ///< pools that contain messages of this frame
    std::size_t alive = 0;
    std::uint32_t additions = 0; ///< counter that gives every addition a sequence number
};

namespace detail {

template <class T>
struct Term {
    static void AddTo(Matcher& matcher) { matcher.all.push_back(componentType<T>.id); }
};
template <class... T>
struct Term<Without<T...>> {
    static void AddTo(Matcher& matcher) { (matcher.none.push_back(componentType<T>.id), ...); }
};

} // namespace detail

template <class... Terms>
Entities Context::With()
{
    static const Matcher& matcher = []() -> const Matcher& {
        Matcher made;
        (detail::Term<Terms>::AddTo(made), ...);
        return Matcher::Register(std::move(made));
    }();
    return Matching(matcher);
}
