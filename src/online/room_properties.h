#pragma once

#include <array>
#include <string>
#include <string_view>

class App;

/// The facts of a match, each a text in its room. Those that each player has are listed by player.
namespace RoomPropertiesKey {

using ByPlayer = std::array<std::string_view, 2>;

constexpr std::string_view MatchStart = "0";
constexpr ByPlayer UserId{"1", "2"};
constexpr ByPlayer Streak{"3", "4"};
constexpr ByPlayer Ships{"5", "6"};
constexpr std::string_view Fire = "7";
constexpr ByPlayer DestroyedTiles{"8", "9"}; // on the player's own board
constexpr ByPlayer WeaponsCoolDown{"10", "11"};
constexpr std::string_view DisableWeapons = "12"; // of the player with this id, until the next turn
constexpr std::string_view Turn = "13";
constexpr std::string_view MatchFinish = "14";
constexpr std::string_view MatchWinner = "15";
constexpr std::string_view MatchLoser = "16";
constexpr std::string_view QuiteGame = "17";

} // namespace RoomPropertiesKey

/// Tells the room a fact. Every device, this one too, acts on it when it reads it back: here in the next frame.
/// Dropped outside a room.
void SetRoomProperties(App& app, std::string_view key, std::string_view value);

/// What the room holds, own writes of this frame included; null when it holds nothing or there is no room.
const std::string* GetRoomProperty(const App& app, std::string_view key);

/// Whether this device writes the facts that both sides share. Nobody does while the match is being restored here.
bool SpeaksForRoom(const App& app);
