#pragma once

#include "ecs/feature.h"

#include <string_view>

// room_reader.cpp

/// Takes the room's news in order. After a second shot the rest waits for the next frame: each shot has its own.
System CreateComponentsFromRoomPropertiesSystem;

// turns.cpp: the room's owner writes them, and every device moves them when it reads them back

/// Puts the turn that was read on the player who has it, once both are there.
System AddTurn_CachedTurn_System;

System SetTurn_DecreaseTurn_System;
System SetTurn_ChangeTurn_System;
System SetTurn_Due_System;
/// Answers the requests of this frame.
System SetTurnSystem;

/// While a match is being restored: what the room holds under this key stands again.
void NoteRestored(App& app, std::string_view key);
