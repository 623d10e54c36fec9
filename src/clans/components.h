#pragma once

#include "clans/records.h"

/// Comes anew with each change of what it points to.
struct ShownClans {
    const ClanPage* value;
};
