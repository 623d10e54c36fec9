#pragma once

#include "ecs/entity.h"
#include "online/realtime/records.h"
#include "online/records.h"

class App;

/// The entity whose `PlayerPropertySpot` says what a match shows of a player. Made when there is none.
Entity ProfileOf(App& app, data::PlayerPropertyOwner owner);

// A player's profile as it travels with the player: seven texts, "1" to "7".

realtime::Properties ToProperties(const PlayerPropertySpots& profile);

/// Takes over one text of another device. What is no such text is logged, and the profile stays as it is.
void ReadProperty(PlayerPropertySpots& profile, std::string_view key, std::string_view text);
