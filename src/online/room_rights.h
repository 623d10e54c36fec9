#pragma once

#include "online/realtime/rooms.h"

/// Each fact of a match is accepted from the one device that has the right to tell it: a player's own from that player,
/// a shot from the shooter, what both sides share from the room's owner.
bool MayWriteRoomProperty(const realtime::Writer& writer, const realtime::Properties& room,
                          const realtime::Properties::Entry& written);
