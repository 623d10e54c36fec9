#pragma once

#include "ecs/context.h"

#include <memory>
#include <string_view>
#include <vector>

/// What the systems of a program share. The entity core only passes it on.
class App;

/// One idea of behaviour. It is given the entities that woke it; a system that runs every frame is given none.
using System = void(App& app, const Entities& entities);

/// Systems in running order. What one does, the ones after it see in the same frame and the ones before it in the next.
class Feature {
public:
    explicit Feature(App& app) : app(&app) {}

    /// Runs once, before the first frame.
    template <System* system>
    Feature&& AtStart() &&
    {
        starters.push_back({system, detail::NameOfValue<system>(), nullptr});
        return std::move(*this);
    }

    template <System* system>
    Feature&& EveryFrame() &&
    {
        systems.push_back({system, detail::NameOfValue<system>(), nullptr});
        return std::move(*this);
    }

    /// Runs once for all entities that one of the triggers has named since the last time.
    template <System* system, std::same_as<Trigger>... Triggers>
    Feature&& On(Triggers... triggers) &&
    {
        systems.push_back(
            {system, detail::NameOfValue<system>(), std::make_unique<Collector>(std::vector<Trigger>{triggers...})});
        return std::move(*this);
    }

    Feature&& Include(Feature other) &&;

    void Start();
    /// A system that throws is logged by name, and the others go on.
    void Run();

    std::size_t Size() const { return systems.size(); }

private:
    struct Entry {
        System* system;
        std::string_view name;
        std::unique_ptr<Collector> collector;
    };

    void Run(const Entry& entry, const Entities& entities);
    void WakeOnChanges();
    std::size_t NextAwake(std::size_t from) const;

    App* app;
    std::vector<Entry> starters;
    std::vector<Entry> systems;
    std::vector<std::uint64_t> awake; ///< a bit for each system, so that a frame passes quickly over those that sleep
};
