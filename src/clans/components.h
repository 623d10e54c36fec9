#pragma once

#include "clans/records.h"

/// Replaced whenever the page that it points to has changed.
struct ShownClans {
    const ClanPage* value;
};
