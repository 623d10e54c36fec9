#pragma once

#include "ecs/component.h"

#include <vector>

/// All component types of the program, by number.
std::vector<const ComponentType*>& ComponentTypes();
