#pragma once

#include "app/records.h"

#include <optional>
#include <string_view>

class Random;

// The people whom the bot pretends to be.

/// All of them, from the game's data. One that can't be read is logged and left out.
std::vector<FakeOnlinePlayerData> ReadFakeOpponents(std::string_view json);

/// By chance one of this island, counted from 0, who brings as many weapons as the player; when there is none, anyone.
/// Nobody who wears the player's own face, as long as there are others. Fails for an empty list.
const FakeOnlinePlayerData& ChooseFakeOpponent(const std::vector<FakeOnlinePlayerData>& opponents, int islandId,
                                               int weaponCount, std::string_view playersAvatar, Random& random);

/// The one text in which an interrupted match remembers its opponent.
std::string ToJson(const FakeOnlinePlayerData& opponent);
std::optional<FakeOnlinePlayerData> ParseFakeOpponent(std::string_view text);
