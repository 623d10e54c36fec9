#pragma once

#include "backend/records.h"

#include <QVariantMap>

/// A player as rows and podiums show him, from his public profile: { face, frame, level, name, note }. His texts come
/// from another device: show them as plain text.
QVariantMap Person(const PublicProfile& profile);
