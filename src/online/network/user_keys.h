#pragma once

#include <functional>
#include <string>
#include <unordered_map>

namespace realtime {

/// Knows which device a user id belongs to: the first whose key came with it. Keeps hashes, never the keys.
class UserKeys {
public:
    /// Seconds for which an absent user's id stays bound; longer than any room keeps a seat.
    static constexpr double memory = 900;
    /// With more than these, only as long as a match waits for him: everybody can think of new ids.
    static constexpr std::size_t mostAtLeisure = 100'000;

    explicit UserKeys(std::function<std::string(std::string_view)> hash) : hash(std::move(hash)) {}

    /// Whether the id is this key's, which it becomes when it is nobody's. Each admission ends with a `Leave`.
    bool Admit(const std::string& userId, std::string_view key);
    void Leave(const std::string& userId, double now);

    /// Gives ids back that were absent for too long.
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
