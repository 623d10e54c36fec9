#include "platform/device_key.h"

#include "platform/files.h"

#include <fmt/format.h>
#include <fstream>
#include <random>
#include <spdlog/spdlog.h>

namespace {

constexpr int length = 64;

std::string NewKey()
{
    std::random_device bits;
    std::string key;
    while (key.size() < length)
        key += fmt::format("{:08x}", bits());
    return key;
}

} // namespace

std::string DeviceKey(const std::filesystem::path& file)
{
    std::string key;
    if (std::ifstream(file) >> key && key.size() == length)
        return key;
    key = NewKey();
    try {
        ReplaceFile(file, key);
    } catch (const std::exception& error) {
        spdlog::error("Cannot save the device key; the next start will create a new one: {}", error.what());
    }
    return key;
}
