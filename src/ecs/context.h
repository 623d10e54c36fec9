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

/// In a query: the entity holds none of these.
template <class... T>
struct Without {
};

/// A query, registered once for each combination that the program asks for.
struct Matcher {
    std::vector<ComponentId> all, none;
    std::size_t number = 0;

    static const Matcher& Register(Matcher matcher);
    bool operator==(const Matcher& other) const { return all == other.all && none == other.none; }
};

/// One world of entities. Everything follows a change at once, but for systems, which wake at their turn,
/// and listeners, which hear of a frame's changes at its end.
class Context {
public:
    explicit Context(std::string_view name);
    Context(const Context&) = delete;
    ~Context();

    Entity Create();

    /// The entities that match, in the order in which they began to.
    template <class... Terms>
    Entities With();

    /// The entity, if any, whose component has this key.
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

    // A component with a single holder. These fail when there are several.

    /// The holder, or none.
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

    /// Makes an entity with the flag, unless there is one.
    template <Flag T>
    void Set()
    {
        if (!Has<T>())
            Create().template Set<T>();
    }

    /// Makes an entity with the component; fails when there is one.
    template <class T, class... Values>
    requires(!Flag<T>) Entity Set(Values&&... values)
    {
        const Entity holder = CreateSingle(componentType<T>);
        holder.template Add<T>(std::forward<Values>(values)...);
        return holder;
    }

    /// Changes the holder's value, or makes a holder.
    template <class T, class... Values>
    void Replace(Values&&... values)
    {
        const Entity holder = SingleHolder(componentType<T>);
        (holder ? holder : Create()).template Replace<T>(std::forward<Values>(values)...);
    }

    /// With all that is on it, if there is one. To take only the component off, go through the entity.
    template <class T>
    void DestroyHolder()
    {
        if (const Entity holder = SingleHolder(componentType<T>))
            holder.Destroy();
    }

    // What systems wake on. Several components: an entity comes to hold them all, or loses one of them.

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

    // What views listen to: each changed entity once a frame, with its values at that moment.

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

    /// Tells the listeners of all that changed since the last time, by component in alphabetical order.
    void Tell();

    /// Destroys this frame's messages.
    void EndFrame();

    /// Destroys every entity and drops what systems and views had not yet seen of this context. Listeners stay.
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

    bool Lives(const EntityKey& entity) const;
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
    std::vector<std::uint32_t> vacant;          ///< records to use again
    std::vector<std::unique_ptr<Pool>> pools;   ///< by component number
    std::vector<std::unique_ptr<Group>> groups; ///< by matcher number
    std::vector<Collector*> collectors;
    /// By the component's name in lower case, and its number, since two namespaces may have one name.
    std::map<std::pair<std::string, ComponentId>, std::unique_ptr<Watch>> watches;
    std::vector<Pool*> passing; ///< pools with messages of this frame
    std::size_t alive = 0;
    std::uint32_t additions = 0; ///< numbers each addition, to tell which came first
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
