/*
 * Implements a shared list in which the vector is replaced by a private copy before a change if a
 * snapshot still points to it.
 */
#include "ecs/entities.h"

#include "ecs/entity.h"

#include <algorithm>

bool HoldsNoOther(const Entities& list, const Entity& entity)
{
    return std::all_of(list.begin(), list.end(), [&](const Entity& other) { return other == entity; });
}

std::vector<Entity>& EntityList::Own()
{
    if (!list)
        list = std::make_shared<std::vector<Entity>>();
    else if (list.use_count() > 1)
        list = std::make_shared<std::vector<Entity>>(*list);
    return *list;
}

void EntityList::Append(const Entity& entity) { Own().push_back(entity); }

void EntityList::Erase(const Entity& entity)
{
    if (!list)
        return;
    // Must come before the search, because it may replace the vector and the iterators have to
    // point into the new one.
    std::vector<Entity>& own = Own();
    // search backwards: recently added entities are removed most often
    const auto found = std::find(own.rbegin(), own.rend(), entity);
    // base() of a reverse iterator points one place behind its element, hence the step with
    // std::next.
    if (found != own.rend())
        own.erase(std::next(found).base());
}

void EntityList::Clear()
{
    // Leaves the old vector to its snapshots instead of copying it only to empty the copy.
    if (list && list.use_count() > 1)
        list = nullptr;
    else if (list)
        list->clear();
}

std::size_t EntityList::Size() const { return list ? list->size() : 0; }

const Entity& EntityList::Front() const { return list->front(); }
