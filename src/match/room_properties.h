#pragma once

#include <array>
#include <string>
#include <string_view>

/// The facts of a match, each a text in its room. Those that each player has are listed by player.
namespace RoomPropertiesKey {

using ByPlayer = std::array<std::string_view, 2>;

constexpr std::string_view MatchStart = "0";
constexpr ByPlayer UserId{"1", "2"};
constexpr ByPlayer Streak{"3", "4"};
constexpr ByPlayer Ships{"5", "6"}; // the player's secret
constexpr std::string_view Fire = "7";
constexpr ByPlayer DestroyedTiles{"8", "9"}; // on the player's own board
constexpr ByPlayer WeaponsCoolDown{"10", "11"};
constexpr std::string_view Turn = "13";
constexpr std::string_view MatchFinish = "14";
constexpr std::string_view MatchWinner = "15";
constexpr std::string_view MatchLoser = "16";
constexpr std::string_view QuiteGame = "17";
constexpr ByPlayer SeenShips{"18", "19"}; // what the opponent has found of them

} // namespace RoomPropertiesKey

/// The bot's user id. Nobody who comes to a room may bear it: his opponent's device would play for him.
constexpr std::string_view botUserId = "BotPlayer";

/// Whether this is what a room says, before its match begins, to those who search one.
bool IsForSearch(std::string_view key, std::string_view value);
