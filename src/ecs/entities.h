#pragma once

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

class Context;

/// Where an entity stands. `Entity` adds the verbs; lists and indices need no more than this.
struct EntityKey {
    Context* context = nullptr;
    std::uint32_t index = 0;
    std::uint32_t generation = 0;

    bool operator==(const EntityKey&) const = default;
};

class Entity;

/// A snapshot of entities, in order. It stays what it was while the game changes beneath it, and copies nothing.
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

/// Whether nobody but `entity` is in the list.
bool HoldsNoOther(const Entities& list, const Entity& entity);

/// A list that hands out snapshots: it is copied only when it changes while somebody still walks it.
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
