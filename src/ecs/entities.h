#pragma once

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

class Context;

/// Identifies an entity. `Entity` adds the functions; lists and indices do not need them.
struct EntityKey {
    Context* context = nullptr;
    std::uint32_t index = 0;
    std::uint32_t generation = 0;

    bool operator==(const EntityKey&) const = default;
};

class Entity;

/// An ordered snapshot of entities. Later changes do not affect it, and taking one copies nothing.
class Entities {
public:
    Entities() = default;

    const Entity* begin() const;
    const Entity* end() const;
    std::size_t size() const;
    bool empty() const { return size() == 0; }
    const Entity& operator[](std::size_t place) const;
    const Entity& front() const;

private:
    friend class EntityList;
    explicit Entities(std::shared_ptr<const std::vector<Entity>> list) : list(std::move(list)) {}

    std::shared_ptr<const std::vector<Entity>> list;
};

/// Whether the list contains no entity other than `entity`.
bool HoldsNoOther(const Entities& list, const Entity& entity);

/// A copy-on-write list: changing it copies it only while a snapshot of it is in use.
class EntityList {
public:
    void Append(const Entity& entity);
    void Erase(const Entity& entity);
    void Clear();
    std::size_t Size() const;
    const Entity& Front() const;
    Entities Snapshot() const { return Entities(list); }

private:
    std::vector<Entity>& Own();

    std::shared_ptr<std::vector<Entity>> list;
};
