#pragma once

#include <functional>

class QObject;

/// Asks the desktop whether reduced motion is enabled, and calls `onReduced` if so, unless `listener` has been
/// destroyed. Does nothing if the desktop does not support the setting.
void DetectReducedMotion(QObject* listener, std::function<void()> onReduced);
