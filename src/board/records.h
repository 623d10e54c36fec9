#pragma once

#include <chrono>
#include <vector>

/// A point or distance in board units: a tile is 85 wide, y points up.
struct Vector {
    float x = 0;
    float y = 0;

    bool operator==(const Vector&) const = default;
};

enum class Orientation { Horizontal, Vertical };

// Data of a match that devices exchange. Players are 1 and 2, a tile is row * 8 + column.

struct ShipInfo {
    int index = 0; ///< ship id
    bool isVertical = false;
    Vector position;        ///< centre on the set-up board; receivers use `tiles` instead
    std::vector<int> tiles; ///< from head to tail

    bool operator==(const ShipInfo&) const = default;
};

/// A player's fleet, ordered by ship id.
struct ShipData {
    bool isHuman = false; ///< placed by the player of this device; false for the bot's fleet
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
    double sentTime = 0; ///< start of the turn, in seconds on the rooms' clock

    bool operator==(const OnlineTurnData&) const = default;
};

struct OfflineTurnData : TurnData {
    std::chrono::system_clock::time_point sentTime; ///< start of the turn

    bool operator==(const OfflineTurnData&) const = default;
};
