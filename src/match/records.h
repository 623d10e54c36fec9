#pragma once

/// What a shot did to a tile; a hit on the own fleet looks different from one on the opponent's.
enum class TileAnimationType { Miss, HitSelf, HitOpponent };

/// The same, as it is shown when an interrupted match is restored.
enum class TileReconnectAnimationType { Miss, HitSelf, HitOpponent };

enum class GameCleanUp { None, MapSelection, BoardSetUp, GameBoard, Full };

namespace data {

enum class ShipDirection { Left, Right, Up, Down, Unknown };

} // namespace data
