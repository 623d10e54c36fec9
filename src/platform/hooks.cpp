#include "platform/hooks.h"

#include <spdlog/spdlog.h>

void detail::LogFailedHook(const std::exception& error) { spdlog::error("A hooked action failed: {}", error.what()); }
