#pragma once

#include <filesystem>
#include <string>

/// The device's secret, 64 characters drawn by chance when it is first asked for. It stays in `file`, which only its
/// owner may read, and goes to nobody but the room server: never into a log.
std::string DeviceKey(const std::filesystem::path& file);
