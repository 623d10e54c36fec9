#pragma once

#include "ecs/component.h"

#include <vector>

/// Every component of the program, by number.
std::vector<const ComponentType*>& ComponentTypes();
