#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <vector>

/// Keeps an action hooked on. It ends with its last owner.
using Hook = std::shared_ptr<void>;

namespace detail {
void LogFailedHook(const std::exception& error);
}

/// Actions that others hang on an event, run in the order in which they came. One that fails is logged, and the rest
/// run.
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
        for (const auto& hook : std::vector(actions)) { // an action may add others and end them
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
