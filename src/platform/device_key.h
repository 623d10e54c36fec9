#pragma once

#include <filesystem>
#include <string>

/// The device's secret key: 64 random characters, created on first use and stored in `file`, readable by its owner
/// only. It may only be sent to the match server, and must never be logged.
std::string DeviceKey(const std::filesystem::path& file);
