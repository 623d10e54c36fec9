#pragma once

#include "ecs/feature.h"

// The systems of `MatchFeature`, by behaviour. Their order is in match_feature.cpp.

// firing.cpp: from the fire button, or the bot's decision, to a shot for the room
System AnswerShot_Turn_System;
System FiredTilesSystem;
System BotFiredTilesSystem;

// result.cpp: what the result means to the player
System PlayerStreakInitSystem;
System ChangePlayerStreakSystem;
System WaitForSinking_Result_System;
System ShowResult_TimeOut_System;
