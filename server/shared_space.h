#pragma once

#include <cstddef>
#include <functional>
#include <unordered_set>

/// Limits the memory for received and unsent data of all connections. When the limit is exceeded, connections that use
/// more than an equal share are closed.
class SharedSpace {
public:
    explicit SharedSpace(std::size_t most) : most(most) {}

    class Part {
    public:
        Part(SharedSpace& space, std::function<void()> close) : close(std::move(close)), space(space)
        {
            space.parts.insert(this);
        }
        Part(const Part&) = delete;
        ~Part()
        {
            if (space.parts.erase(this))
                space.used -= bytes;
        }

        /// Sets the number of bytes used by this connection.
        void Hold(std::size_t now)
        {
            if (!space.parts.contains(this))
                return;
            space.used += now - bytes;
            bytes = now;
            if (space.used > space.most)
                space.Clear();
        }

        std::function<void()> close; ///< Must not destroy any `Part` during the call.

    private:
        friend SharedSpace;

        SharedSpace& space;
        std::size_t bytes = 0;
    };

    void CloseAll() const
    {
        for (const Part* part : parts)
            part->close();
    }

private:
    void Clear()
    {
        std::erase_if(parts, [this, equal = most / parts.size()](const Part* part) {
            if (part->bytes <= equal)
                return false;
            used -= part->bytes;
            part->close();
            return true;
        });
    }

    std::size_t most;
    std::size_t used = 0;
    std::unordered_set<Part*> parts; ///< All open connections.
};
