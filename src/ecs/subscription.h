#pragma once

#include "ecs/entity.h"

#include <functional>
#include <memory>

/// Keeps a listener registered until it is destroyed. It may outlive the context.
class [[nodiscard]] Subscription {
public:
    struct Listener {
        std::function<void(Entity entity, const void* component)> call;
        bool ended = false;
    };

    Subscription() = default;
    explicit Subscription(std::shared_ptr<Listener> listener) : listener(std::move(listener)) {}
    Subscription(Subscription&&) = default;
    Subscription& operator=(Subscription&& other) noexcept
    {
        End();
        listener = std::move(other.listener);
        return *this;
    }
    ~Subscription() { End(); }

private:
    void End()
    {
        if (listener)
            listener->ended = true; // do not destroy it: it may be running
        listener = nullptr;
    }

    std::shared_ptr<Listener> listener;
};

namespace detail {

/// Wraps a listener that takes (Entity, const T&), (const T&), (Entity) or nothing.
template <class T, class Listener>
auto Listening(Listener listener)
{
    return [listener = std::move(listener)](Entity entity, [[maybe_unused]] const void* component) mutable {
        if constexpr (!Flag<T> && std::invocable<Listener&, Entity, const T&>)
            listener(entity, *static_cast<const T*>(component));
        else if constexpr (!Flag<T> && std::invocable<Listener&, const T&>)
            listener(*static_cast<const T*>(component));
        else if constexpr (std::invocable<Listener&, Entity>)
            listener(entity);
        else
            listener();
    };
}

/// Stands in for the value of a removed component, which is no longer available.
struct Gone {};

} // namespace detail
