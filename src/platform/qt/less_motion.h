#pragma once

#include <functional>

class QObject;

/// Asks the desktop whether reduced motion is enabled, and calls `wanted` if so, unless `listener` has been destroyed.
/// Does nothing if the desktop does not support the setting.
void AskForLessMotion(QObject* listener, std::function<void()> wanted);
