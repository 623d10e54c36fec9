#pragma once

#include "board/geometry.h"
#include "board/weapon_data.h"
#include "online/realtime/records.h"

#include <array>
#include <map>
#include <memory>

/// The state of a match, independent of the devices that display it. It is read from the properties of the room.
/// Players are numbered 1 and 2.
struct MatchFacts {
    struct Player {
        std::string userId;
        int streak = 0;
        std::shared_ptr<const ShipData> fleet; ///< for the opponent: only the parts that are visible on this device
        std::vector<int> shotAt; ///< tiles shot at on this player's board, without duplicates, latest last
        /// For each weapon in the loadout: the player's turns until it can fire, including the next one.
        std::map<std::string, int> loads;

        bool HasLost() const; ///< whether all ships of this player are sunk
        /// The special weapon fired in the player's last turn, or null. Its load time is still complete. No other
        /// special weapon can be fired until the player's next turn.
        const WeaponData* LastSpecial(const std::vector<WeaponData>& weapons) const;
    };

    const Player& operator[](int player) const { return players.at(player - 1); }
    Player& operator[](int player) { return players.at(player - 1); }
    /// Returns 0 if the user is not a player of this match.
    int PlayerOf(const std::string& userId) const;
    bool HasBothFleets() const { return players[0].fleet && players[1].fleet; }

    std::array<Player, 2> players;
    bool hasStarted = false;
    OnlineTurnData turn; ///< player 0 before the first turn; the time is that of the room's clock
    bool isOver = false;
    int loser = 0; ///< 0 if the match was called off
};

bool IsSunk(const ShipInfo& ship, const TileSet& shotAt);

/// Reads the match from the properties of its room.
MatchFacts ReadMatch(const realtime::Properties& table);

/// The room properties that differ between the two states.
realtime::Properties Changes(const MatchFacts& before, const MatchFacts& now);

// Changes to a match. These functions throw std::invalid_argument with the violated rule, and then change nothing.

/// Applies an entry that players write about themselves: streak, fleet, weapons, resignation. Returns the value in the
/// format in which the room stores it.
std::string ApplyEntry(MatchFacts& match, int player, const realtime::Properties::Entry& written,
                       const std::vector<WeaponData>& weapons);
/// Applies a shot with the default weapon, or with a loaded weapon from the player's loadout. `turn` must be the
/// player's, and loses one shot.
void ApplyShot(MatchFacts& match, OnlineTurnData& turn, const FiredTilesData& shot,
               const std::vector<WeaponData>& weapons);

void BeginTurn(MatchFacts& match, int player, double now);
void End(MatchFacts& match, int loser);
