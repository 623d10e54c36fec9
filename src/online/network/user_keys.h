#pragma once

#include <functional>
#include <string>
#include <unordered_map>

namespace realtime {

/// Binds each user id to the first device key that used it, so that no other device can take it. Stores hashes only.
class UserKeys {
public:
    /// Seconds until the id of a disconnected user is released. Longer than any room keeps a seat.
    static constexpr double memory = 900;
    /// Above this number, ids are released as soon as no match can wait for their users, because anybody can create new
    /// ids.
    static constexpr std::size_t earlyReleaseLimit = 100'000;

    explicit UserKeys(std::function<std::string(std::string_view)> hash) : hash(std::move(hash)) {}

    /// Whether the key belongs to this id. An unused id is bound to the key. Call `Leave` once for each successful
    /// admission.
    bool Admit(const std::string& userId, std::string_view key);
    void Leave(const std::string& userId, double now);

    /// Releases the ids of users who have been away too long.
    void Update(double now);

private:
    struct Owner {
        std::string hash;
        int visits = 0;
        double leftAt = 0;
    };

    std::function<std::string(std::string_view)> hash;
    std::unordered_map<std::string, Owner> owners;
};

} // namespace realtime
