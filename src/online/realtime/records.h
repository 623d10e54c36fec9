#pragma once

#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace realtime {

/// What a player's own properties may hold in a room.
constexpr std::size_t maxKeys = 64;
constexpr std::size_t maxTableSize = 32 * 1024; ///< Of all keys and values, in bytes.

/// Texts by key, in the order in which the keys were first set.
class Properties {
public:
    using Entry = std::pair<std::string, std::string>;

    Properties() = default;
    Properties(std::initializer_list<Entry> entries);

    /// The value, or null when the key is absent.
    const std::string* Find(std::string_view key) const;
    void Set(std::string_view key, std::string_view value);
    void Merge(const Properties& changes);

    /// Nobody may fill the memory that all share.
    bool HasSpaceFor(const Entry& entry) const;

    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }
    std::size_t size() const { return entries.size(); }
    bool empty() const { return entries.empty(); }
    /// The same texts under the same keys, in any order.
    bool operator==(const Properties& other) const;

private:
    std::vector<Entry> entries;
};

struct Player {
    int number = 0; ///< In order of joining, from 1; a returning player has it back.
    std::string userId;
    bool isLocal = false;
    bool isInactive = false; ///< Away, with the seat kept.
    double awaySince = 0;    ///< On the rooms' clock.
    Properties properties;
};

/// A room as one client knows it.
struct Room {
    std::string name;
    bool open = true;
    bool visible = true;
    int owner = 0; ///< The number of the player who owns it.
    Properties properties;
    std::vector<Player> players; ///< By number, inactive ones included.

    /// The player, or null.
    const Player* Find(int number) const;
};

struct RoomOptions {
    bool open = true;
    bool visible = true;
    int maxPlayers = 2;
    Properties properties;
    std::vector<std::string> listedKeys; ///< The properties that a random join may ask for.
};

enum class DisconnectCause {
    DnsFailureOnConnect,
    ConnectionRefused,
    AuthenticationFailed,
    ClientTimeout, ///< An established connection fell silent.
    ServerTimeout,
    ConnectionLost,
    DisconnectByServerLogic,
    DisconnectByClientLogic,
    ServerFull, ///< And there is no other.
    GameTooOld, ///< Only an update leads to the others.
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
