#include "platform/secret_file.h"

#include "platform/files.h"
#include "platform/json.h"

#include <fstream>
#include <iterator>
#include <spdlog/spdlog.h>

SecretFile::SecretFile(std::filesystem::path given) : file(std::move(given))
{
    std::error_code problem;
    if (!exists(symlink_status(file, problem)))
        return;
    std::ifstream stream(file);
    const std::string text(std::istreambuf_iterator<char>(stream), {});
    if (const auto kept = ReadJson<std::map<std::string, std::string>>(text)) {
        values.insert(kept->begin(), kept->end());
        return;
    }
    std::filesystem::path aside = file;
    aside += ".damaged";
    std::filesystem::rename(file, aside, problem);
    spdlog::error("Cannot read the player's login; starting a new one, old file kept as {}", aside.string());
}

std::optional<std::string> SecretFile::Get(std::string_view key) const
{
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

void SecretFile::Set(const std::map<std::string, std::string>& changes)
{
    for (const auto& [key, value] : changes)
        values.insert_or_assign(key, value);
    Write();
}

void SecretFile::Remove(std::string_view key)
{
    if (const auto found = values.find(key); found != values.end()) {
        values.erase(found);
        Write();
    }
}

void SecretFile::Write() const
{
    try {
        ReplaceFile(file, ToText(values));
    } catch (const std::exception& error) {
        spdlog::error("Cannot save the player's login: {}", error.what());
    }
}
