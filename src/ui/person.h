#pragma once

#include "backend/records.h"

#include <QVariantMap>

/// A player's public profile in the format of rows and podiums: { face, frame, level, name, note }. The texts come from
/// another device, so display them as plain text.
QVariantMap Person(const PublicProfile& profile);
