#pragma once

#include "backend/records.h"
#include "clans/records.h"
#include "ecs/marks.h"

/// Comes anew with each change of what it points to.
struct ShownClans {
    const ClanPage* value;
};

/// In the chat of any group that the player has joined.
struct NakamaRecievedChannelMessage : Message {
    NakamaChannelMessage value;
};
