#pragma once

#include <functional>

class QObject;

/// Asks the desktop whether its user wants less motion, and runs `wanted` if so, unless `listener` has ended by then.
/// A desktop that does not know, or does not answer, leaves everything as it is.
void AskForLessMotion(QObject* listener, std::function<void()> wanted);
