#pragma once

#include "app/records.h"

#include <optional>
#include <string_view>

class Catalog;
class Random;

// Profiles that make the bot look like a player.

/// Reads all profiles from the game data.
std::vector<FakeOnlinePlayerData> ReadFakeOpponents(std::string_view json);

/// Chooses a random profile for this island (from 0) with as many weapons as the player, or any other if there is none.
FakeOnlinePlayerData ChooseFakeOpponent(const std::vector<FakeOnlinePlayerData>& opponents, int islandId,
                                        int weaponCount, Random& random);

/// JSON encoding, for storing the opponent of an interrupted match.
std::string ToJson(const FakeOnlinePlayerData& opponent);
std::optional<FakeOnlinePlayerData> ParseFakeOpponent(std::string_view text);

/// Creates a random profile without a name. Its level and items are possible for a player on this island (from 0). For
/// extending the game's data; the game itself only uses the profiles there.
FakeOnlinePlayerData CreateFakeOpponent(const Catalog& catalog, int islandId, Random& random);
