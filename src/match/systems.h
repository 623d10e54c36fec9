#pragma once

#include "ecs/feature.h"

// The systems of `MatchFeature`, by behaviour. Their order is in match_feature.cpp.

// result.cpp: what the result means to the player
System PlayerStreakInitSystem;
System ChangePlayerStreakSystem;
System WaitForSinking_Result_System;
System ShowResult_TimeOut_System;
