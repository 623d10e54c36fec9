#pragma once

#include <chrono>
#include <vector>

/// A point or a distance on a board in its own units: a tile is 85 wide, y grows upward.
struct Vector {
    float x = 0;
    float y = 0;

    bool operator==(const Vector&) const = default;
};

enum class Orientation { Horizontal, Vertical };

// What two devices tell each other of a match. Players are 1 and 2, a tile is row * 8 + column.

struct ShipInfo {
    int index = 0; ///< ship id
    bool isVertical = false;
    Vector position;        ///< its centre on the set-up board; a receiver places it by its tiles
    std::vector<int> tiles; ///< from head to tail

    bool operator==(const ShipInfo&) const = default;
};

/// A player's fleet, in the order of ship ids.
struct ShipData {
    bool isHuman = false; ///< placed by the player on this device, not dealt to the bot
    std::vector<ShipInfo> ships;

    bool operator==(const ShipData&) const = default;
};

/// One shot.
struct FiredTilesData {
    int receiverId = 0;
    int senderId = 0;
    std::vector<int> tilesId; ///< on the receiver's board

    bool operator==(const FiredTilesData&) const = default;
};

struct TurnData {
    int playerId = 0;
    int remainingActions = 0;

    bool operator==(const TurnData&) const = default;
};

struct OnlineTurnData : TurnData {
    double sentTime = 0; ///< when the turn began, in seconds of the rooms' clock

    bool operator==(const OnlineTurnData&) const = default;
};

struct OfflineTurnData : TurnData {
    std::chrono::system_clock::time_point sentTime; ///< when the turn began

    bool operator==(const OfflineTurnData&) const = default;
};
