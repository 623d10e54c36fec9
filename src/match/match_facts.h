#pragma once

#include "board/geometry.h"
#include "board/weapon_data.h"
#include "online/realtime/records.h"

#include <array>
#include <map>
#include <memory>

/// What is true of a match, without the devices that show it. Its room's table says all of it. Players are 1 and 2.
struct MatchFacts {
    struct Player {
        std::string userId;
        int streak = 0;
        std::shared_ptr<const ShipData> fleet; ///< of the opponent a device has only what it has seen
        std::vector<int> shotAt;               ///< tiles of his board, each once and the latest last
        std::map<std::string, int>
            loads; ///< by weapon that he brought: his turns until it may fire, the coming one counted

        bool HasLost() const; ///< all his ships are sunk
        /// The special weapon that his last turn saw fire, or null: it has its whole load time before it. Until his next
        /// turn no other may fire.
        const WeaponData* LastSpecial(const std::vector<WeaponData>& weapons) const;
    };

    const Player& operator[](int player) const { return players.at(player - 1); }
    Player& operator[](int player) { return players.at(player - 1); }
    /// 0 for a stranger.
    int PlayerOf(const std::string& userId) const;
    bool HasBothFleets() const { return players[0].fleet && players[1].fleet; }

    std::array<Player, 2> players;
    bool hasStarted = false;
    OnlineTurnData turn; ///< of player 0 before the first one; its time is the room's
    bool isOver = false;
    int loser = 0; ///< 0 in a match that was called off
};

bool IsSunk(const ShipInfo& ship, const TileSet& shotAt);

/// The match that a room's table tells.
MatchFacts ReadMatch(const realtime::Properties& table);

/// What a room writes of `now` that it did not write of `before`.
realtime::Properties Changes(const MatchFacts& before, const MatchFacts& now);

// What changes a match. Each throws std::invalid_argument with the rule that is broken, and then changes nothing.

/// What a player tells of himself: streak, fleet, the weapons that he brings, that he gives up. Returns the value as
/// the room writes it.
std::string TakeWord(MatchFacts& match, int player, const realtime::Properties::Entry& written,
                     const std::vector<WeaponData>& weapons);
/// With a loaded weapon that he brought, or the one that everybody has. `turn` has to be his, and loses an action.
void TakeShot(MatchFacts& match, OnlineTurnData& turn, const FiredTilesData& shot,
              const std::vector<WeaponData>& weapons);

void BeginTurn(MatchFacts& match, int player, double now);
void End(MatchFacts& match, int loser);
