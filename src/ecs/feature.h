#pragma once

#include "ecs/context.h"

#include <memory>
#include <string_view>
#include <vector>

/// State shared by all systems, defined by the program. The entity core only passes it on.
class App;

/// A function that implements one behaviour. It receives the entities that triggered it, or none if it runs every
/// frame.
using System = void(App& app, const Entities& entities);

/// A list of systems in the order in which they run. The changes of a system are visible to later systems in the same
/// frame, and to earlier ones in the next.
class Feature {
public:
    explicit Feature(App& app) : app(&app) {}

    /// Runs the system once, before the first frame.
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

    /// Runs the system once for all entities that have matched one of the triggers since its last run.
    template <System* system, std::same_as<Trigger>... Triggers>
    Feature&& On(Triggers... triggers) &&
    {
        systems.push_back(
            {system, detail::NameOfValue<system>(), std::make_unique<Collector>(std::vector<Trigger>{triggers...})});
        return std::move(*this);
    }

    Feature&& Include(Feature other) &&;

    void Start();
    /// Runs all systems. If one throws, its name is logged and the others still run.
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
    std::vector<std::uint64_t> awake; ///< one bit per system, to skip inactive systems quickly
};
