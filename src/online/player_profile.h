#pragma once

#include "ecs/entity.h"
#include "online/realtime/records.h"
#include "online/records.h"

class App;

/// The entity with the `PlayerPropertySpot` of a player. Created if it does not exist.
Entity ProfileOf(App& app, data::PlayerPropertyOwner owner);

// Encodes a profile as seven player properties, "1" to "7".

realtime::Properties ToProperties(const PlayerPropertySpots& profile);

/// Applies one property received from another device. Invalid values are logged and ignored.
void ReadProperty(PlayerPropertySpots& profile, std::string_view key, std::string_view text);
