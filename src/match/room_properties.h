#pragma once

#include <array>
#include <string>
#include <string_view>

/// Keys of the room properties that describe a match. Values that exist per player are indexed by player.
namespace RoomPropertiesKey {

using ByPlayer = std::array<std::string_view, 2>;

constexpr std::string_view MatchStart = "0";
constexpr ByPlayer UserId{"1", "2"};
constexpr ByPlayer Streak{"3", "4"};
constexpr ByPlayer Ships{"5", "6"}; // only visible to the player
constexpr std::string_view Fire = "7";
constexpr ByPlayer DestroyedTiles{"8", "9"}; // tiles shot at on the player's own board
constexpr ByPlayer WeaponsCoolDown{"10", "11"};
constexpr std::string_view Turn = "13";
constexpr std::string_view MatchFinish = "14";
constexpr std::string_view MatchWinner = "15";
constexpr std::string_view MatchLoser = "16";
constexpr std::string_view QuitGame = "17";
constexpr ByPlayer SeenShips{"18", "19"}; // the parts of the fleet that the opponent has found

} // namespace RoomPropertiesKey

/// The bot's user id. Rooms must reject it: the opponent's device would otherwise play for that user.
constexpr std::string_view botUserId = "BotPlayer";

/// Whether this is a valid room property for matchmaking. Only these can be set before the match begins.
bool IsForSearch(std::string_view key, std::string_view value);
