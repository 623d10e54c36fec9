/*
 * Maps the value of a component's key field to the entities that have it. Components choose the
 * field and the kind of lookup by declaring findOneBy or findAllBy. The Index interface passes
 * components as untyped pointers, which IndexOf casts back to T, so they must point to a T.
 */
#pragma once

#include "ecs/entities.h"

#include <memory>
#include <type_traits>
#include <unordered_map>

/// Finds entities by one field of a component. It is updated with every change.
class Index {
public:
    virtual ~Index() = default;
    /// Whether `entity` may get this component: unique keys reject a second entity.
    virtual bool Accepts(const Entity& entity, const void* component) const = 0;
    virtual void Insert(const Entity& entity, const void* component) = 0;
    virtual void Erase(const Entity& entity, const void* component) = 0;
};

template <class T>
concept FoundAsOne = requires
{
    T::findOneBy;
};
template <class T>
concept FoundAsMany = requires
{
    T::findAllBy;
};
template <class T>
concept Indexed = FoundAsOne<T> || FoundAsMany<T>;

namespace detail {

template <class T>
constexpr auto KeyField()
{
    if constexpr (FoundAsOne<T>)
        return T::findOneBy;
    else
        return T::findAllBy;
}

} // namespace detail

template <class T>
using KeyOf = std::remove_cvref_t<decltype(std::declval<T>().*detail::KeyField<T>())>;

template <class T>
class IndexOf final : public Index {
public:
    Entities Find(const KeyOf<T>& key) const
    {
        // Uses find() rather than operator[], so that looking up an unknown key adds no entry.
        const auto found = entities.find(key);
        return found == entities.end() ? Entities() : found->second.Snapshot();
    }

    bool Accepts(const Entity& entity, const void* component) const override
    {
        if constexpr (FoundAsMany<T>)
            return true;
        // The entity itself may already be listed, so it can replace its component with one that
        // has the same key.
        return HoldsNoOther(Find(Key(component)), entity);
    }

    void Insert(const Entity& entity, const void* component) override { entities[Key(component)].Append(entity); }

    void Erase(const Entity& entity, const void* component) override
    {
        // The component must still have the key it was inserted with, as the result is used
        // without a check.
        const auto found = entities.find(Key(component));
        found->second.Erase(entity);
        // Drops the empty entry, otherwise the map would keep every key ever used.
        if (found->second.Size() == 0)
            entities.erase(found);
    }

private:
    static const KeyOf<T>& Key(const void* component)
    {
        return static_cast<const T*>(component)->*detail::KeyField<T>();
    }

    std::unordered_map<KeyOf<T>, EntityList> entities;
};

template <class T>
std::unique_ptr<Index> MakeIndexOf()
{
    return std::make_unique<IndexOf<T>>();
}
