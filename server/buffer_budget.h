#pragma once

#include <cstddef>
#include <functional>
#include <unordered_set>

/// Limits the memory for received and unsent data of all connections. When the limit is exceeded, connections that use
/// more than an equal share are closed.
class BufferBudget {
public:
    explicit BufferBudget(std::size_t most) : most(most) {}

    class Share {
    public:
        Share(BufferBudget& budget, std::function<void()> close) : close(std::move(close)), budget(budget)
        {
            budget.shares.insert(this);
        }
        Share(const Share&) = delete;
        ~Share()
        {
            if (budget.shares.erase(this))
                budget.used -= bytes;
        }

        /// Sets the number of bytes used by this connection.
        void SetUsage(std::size_t now)
        {
            if (!budget.shares.contains(this))
                return;
            budget.used += now - bytes;
            bytes = now;
            if (budget.used > budget.most)
                budget.Clear();
        }

        std::function<void()> close; ///< Must not destroy any `Share` during the call.

    private:
        friend BufferBudget;

        BufferBudget& budget;
        std::size_t bytes = 0;
    };

    void CloseAll() const
    {
        for (const Share* share : shares)
            share->close();
    }

private:
    void Clear()
    {
        std::erase_if(shares, [this, equal = most / shares.size()](const Share* share) {
            if (share->bytes <= equal)
                return false;
            used -= share->bytes;
            share->close();
            return true;
        });
    }

    std::size_t most;
    std::size_t used = 0;
    std::unordered_set<Share*> shares; ///< All open connections.
};
