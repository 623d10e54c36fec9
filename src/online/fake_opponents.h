#pragma once

#include "app/records.h"

#include <optional>
#include <string_view>

class Catalog;
class Random;

// The people whom the bot pretends to be.

/// All of them, from the game's data.
std::vector<FakeOnlinePlayerData> ReadFakeOpponents(std::string_view json);

/// The first of this island, counted from 0, who brings as many weapons as the player; when there is none, anyone.
/// Nobody who wears the player's own face, as long as there are others. Fails for an empty list.
/// He goes to the end of the list, and comes again when the others have had their turn.
const FakeOnlinePlayerData& ChooseFakeOpponent(std::vector<FakeOnlinePlayerData>& opponents, int islandId,
                                               int weaponCount, std::string_view playersAvatar);

/// The one text in which an interrupted match remembers its opponent.
std::string ToJson(const FakeOnlinePlayerData& opponent);
std::optional<FakeOnlinePlayerData> ParseFakeOpponent(std::string_view text);

/// Somebody new for the game's data, still without a name: he may have reached this island, counted from 0, and could
/// own all that he wears and brings. The game itself only meets those who stand in its data.
FakeOnlinePlayerData InventFakeOpponent(const Catalog& catalog, int islandId, Random& random);
