#pragma once

#include "ecs/component.h"
#include "ecs/entities.h"

#include <stdexcept>
#include <string>

/// What only a bug can cause: a component that is missing, held already or held twice, an entity that is gone.
/// The text names the component and the reason.
struct EntityError : std::logic_error {
    using std::logic_error::logic_error;
};

/// A reference to an entity. It may outlive the entity: then it is false, has nothing, and never reaches a newer one.
class Entity : public EntityKey {
public:
    Entity() = default;
    explicit Entity(const EntityKey& key) : EntityKey(key) {}

    explicit operator bool() const { return Lives(); }

    /// Whether it holds all of these.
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

    /// Fails, and changes nothing, when the component is there already.
    template <class T, class... Values>
    void Add(Values&&... values) const
    {
        T component = detail::Make<T>(std::forward<Values>(values)...);
        Put(componentType<T>, &component, false);
    }

    /// Adds or swaps the component, and tells everyone again even when the values are equal.
    template <class T, class... Values>
    void Replace(Values&&... values) const
    {
        T component = detail::Make<T>(std::forward<Values>(values)...);
        Put(componentType<T>, &component, true);
    }

    /// Fails when the component is not there.
    template <class T>
    void Remove() const
    {
        TakeOff(componentType<T>);
    }

    /// Setting a flag to what it is does nothing.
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

    /// Removes every component, each counting as a removal. A second time is an error.
    void Destroy() const;

    /// "SelfPlayerShip ShipId ShipVertical": what it holds, for errors and dumps.
    std::string Describe() const;

private:
    bool Lives() const;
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
