#include "ecs/feature.h"

#include <iterator>
#include <spdlog/spdlog.h>

Feature&& Feature::Include(Feature other) &&
{
    std::ranges::move(other.starters, std::back_inserter(starters));
    std::ranges::move(other.systems, std::back_inserter(systems));
    return std::move(*this);
}

void Feature::Start()
{
    for (const Entry& starter : starters)
        Run(starter, {});
}

void Feature::Run()
{
    for (const Entry& entry : systems) {
        if (!entry.collector)
            Run(entry, {});
        else if (!entry.collector->Empty())
            if (const Entities entities = entry.collector->Take(); !entities.empty())
                Run(entry, entities);
    }
}

void Feature::Run(const Entry& entry, const Entities& entities)
{
    try {
        entry.system(*app, entities);
    } catch (const std::exception& error) {
        spdlog::error("{} failed: {}", entry.name, error.what());
    }
}
