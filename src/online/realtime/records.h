#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace realtime {

/// Limits for a player's own properties in a room.
constexpr std::size_t maxKeys = 64;
constexpr std::size_t maxTableSize = 32 * 1024; ///< Total size of keys and values in bytes.

/// Key-value pairs of strings, in the order in which the keys were first set.
class Properties {
public:
    using Entry = std::pair<std::string, std::string>;

    Properties() = default;
    Properties(std::initializer_list<Entry> entries);

    /// Returns null if the key is missing.
    const std::string* Find(std::string_view key) const;
    void Set(std::string_view key, std::string_view value);
    void Merge(const Properties& changes);

    /// Whether the entry fits into the limits, which protect the server's memory.
    bool HasSpaceFor(const Entry& entry) const;

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    std::size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    /// Compares keys and values, but not their order.
    bool operator==(const Properties& other) const;

private:
    std::vector<Entry> entries;
};

struct Player {
    int number = 0; ///< Counts from 1 in order of joining. Returning players keep their number.
    std::string userId;
    bool isLocal = false;
    bool isInactive = false; ///< Disconnected, but the seat is kept.
    double awaySince = 0;    ///< On the rooms' clock.
    Properties properties;
};

/// The state of a room as known to a client.
struct Room {
    std::string name;
    bool open = true;
    bool visible = true;
    int owner = 0; ///< Number of the owner.
    Properties properties;
    std::vector<Player> players; ///< Ordered by number, including inactive players.

    /// Returns null if there is no such player.
    const Player* Find(int number) const;
};

struct RoomOptions {
    bool open = true;
    bool visible = true;
    int maxPlayers = 2;
    Properties properties;
    std::vector<std::string> listedKeys; ///< Keys of the properties that random joins can ask for.
};

enum class DisconnectCause {
    DnsFailureOnConnect,
    ConnectionRefused,
    AuthenticationFailed,
    ClientTimeout, ///< The server stopped responding.
    ServerTimeout,
    ConnectionLost,
    DisconnectByServerLogic,
    DisconnectByClientLogic,
    ServerFull, ///< And there is no other server.
    GameTooOld, ///< The game must be updated.
    ServerTooOld,
};

std::string_view Name(DisconnectCause cause);

/// Why a room could not be created or joined.
enum class Refusal : short {
    AlreadyInARoom = 1,
    NameTaken,
    NoMatch,
    NoRoom,
    NoSeat,
    OfflineOnly,
    OnlineOnly,
    Full,
};

std::string Message(Refusal refusal);

} // namespace realtime
