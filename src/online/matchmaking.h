#pragma once

#include "ecs/entity.h"

#include <string_view>

class App;

/// The entity that says in which mode the coming match is played. Without a flag on it, it is online.
Entity GetModeLogicEntity(App& app);

/// Leaves a seat behind that can be taken again, and ends the connection. `why` is logged.
void LeaveRooms(App& app, std::string_view why);
