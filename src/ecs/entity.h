#pragma once

#include "ecs/component.h"
#include "ecs/entities.h"

#include <stdexcept>
#include <string>

/// A programming error: a component that is missing, already present or not unique, or an entity that no longer exists.
/// The message names the component and the reason.
struct EntityError : std::logic_error {
    using std::logic_error::logic_error;
};

/// A reference to an entity. It is safe to keep after the entity is destroyed: it then converts to false, has no
/// components, and never refers to a newer entity.
class Entity : public EntityKey {
public:
    Entity() = default;
    explicit Entity(const EntityKey& key) : EntityKey(key) {}

    explicit operator bool() const { return IsAlive(); }

    /// Whether the entity has all of these components.
    template <class... T>
    bool Has() const
    {
        return (Holds(componentType<T>) && ...);
    }

    template <class T>
    const T& Get() const
    {
        static_assert(!Flag<T>, "a flag has no value");
        return *static_cast<const T*>(Value(componentType<T>));
    }

    /// Throws if the component is already present, and then changes nothing.
    template <class T, class... Values>
    void Add(Values&&... values) const
    {
        T component = detail::Make<T>(std::forward<Values>(values)...);
        Put(componentType<T>, &component, false);
    }

    /// Adds or replaces the component. Notifies in any case, even if the new value equals the old one.
    template <class T, class... Values>
    void Replace(Values&&... values) const
    {
        T component = detail::Make<T>(std::forward<Values>(values)...);
        Put(componentType<T>, &component, true);
    }

    /// Throws if the component is missing.
    template <class T>
    void Remove() const
    {
        TakeOff(componentType<T>);
    }

    /// Sets or clears a flag. Does nothing if the flag already has this state.
    template <Flag T>
    void Set(bool held = true) const
    {
        SetFlag(componentType<T>, held);
    }

    template <Flag T>
    void Clear() const
    {
        SetFlag(componentType<T>, false);
    }

    /// Removes all components, with a notification for each, and the entity. Throws if it is already destroyed.
    void Destroy() const;

    /// Lists the component names for errors and debugging: "SelfPlayerShip ShipId ShipVertical".
    std::string Describe() const;

private:
    bool IsAlive() const;
    bool Holds(const ComponentType& type) const;
    void* Value(const ComponentType& type) const;
    void Put(const ComponentType& type, void* value, bool mayReplace) const;
    void TakeOff(const ComponentType& type) const;
    void SetFlag(const ComponentType& type, bool held) const;
};

inline std::size_t Entities::size() const { return list ? list->size() : 0; }
inline const Entity* Entities::begin() const { return list ? list->data() : nullptr; }
inline const Entity* Entities::end() const { return begin() + size(); }
inline const Entity& Entities::operator[](std::size_t place) const { return begin()[place]; }
inline const Entity& Entities::front() const { return *begin(); }
