#include "platform/hooks.h"

#include <spdlog/spdlog.h>

void detail::LogFailedHook(const std::exception& error) { spdlog::error("A hook failed: {}", error.what()); }
