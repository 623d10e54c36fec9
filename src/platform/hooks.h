#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <vector>

/// Keeps an action registered. The action is removed when the last copy is destroyed.
using Hook = std::shared_ptr<void>;

namespace detail {
void LogFailedHook(const std::exception& error);
}

/// A list of actions to run when an event occurs, in the order in which they were added. If one throws, the error is
/// logged and the others still run.
template <class... Args>
class Hooks {
public:
    [[nodiscard]] Hook Add(std::function<void(Args...)> action)
    {
        auto hook = std::make_shared<std::function<void(Args...)>>(std::move(action));
        actions.push_back(hook);
        return hook;
    }

    void Run(Args... args)
    {
        std::erase_if(actions, [](const auto& hook) { return hook.expired(); });
        for (const auto& hook : std::vector(actions)) { // copied, because an action may add and remove others
            const auto action = hook.lock();
            if (!action)
                continue;
            try {
                (*action)(args...);
            } catch (const std::exception& error) {
                detail::LogFailedHook(error);
            }
        }
    }

private:
    std::vector<std::weak_ptr<std::function<void(Args...)>>> actions;
};
