#include "app/save_store.h"

#include "platform/files.h"
#include "platform/json.h"

#include <spdlog/spdlog.h>
#define ZLIB_CONST
#include <zlib.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <stdexcept>
#include <system_error>

using nlohmann::json;

namespace {

constexpr std::string_view versionKey = "file-version";
constexpr std::size_t longest = 1 << 24; ///< limit for unpacked data: far above any real save, and a small file could
                                         ///< unpack to any size

template <class T>
constexpr const char* typeName = nullptr;
template <>
constexpr const char* typeName<std::int32_t> = "int";
template <>
constexpr const char* typeName<std::int64_t> = "long";
template <>
constexpr const char* typeName<float> = "float";
template <>
constexpr const char* typeName<std::string> = "text";

std::string Compressed(std::string_view text)
{
    constexpr int gzip = 16;
    z_stream stream{};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, MAX_WBITS + gzip, 8, Z_DEFAULT_STRATEGY) != Z_OK)
        throw std::bad_alloc();
    std::string packed(deflateBound(&stream, text.size()), '\0');
    stream.next_in = reinterpret_cast<const Bytef*>(text.data());
    stream.avail_in = static_cast<uInt>(text.size());
    stream.next_out = reinterpret_cast<Bytef*>(packed.data());
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

/// Reads compressed and uncompressed files.
std::string Content(const std::filesystem::path& path)
{
    const gzFile input = gzopen(path.c_str(), "rb");
    if (!input)
        throw std::system_error(errno, std::generic_category());
    std::string text;
    std::array<char, 1 << 16> part;
    int count = 0;
    while (text.size() <= longest && (count = gzread(input, part.data(), part.size())) > 0)
        text.append(part.data(), count);
    if (gzclose(input) != Z_OK || count < 0 || text.size() > longest)
        throw std::runtime_error("the file is truncated, damaged or too large");
    return text;
}

json Entries(const std::filesystem::path& path)
{
    json entries = json::parse(Content(path));
    if (!entries.is_object())
        throw std::runtime_error("not a JSON object");
    return entries;
}

/// The backup of the previous version of the file.
std::filesystem::path BackupOf(std::filesystem::path file) { return file.empty() ? file : file += ".former"; }

} // namespace

SaveStore::SaveStore(std::filesystem::path file)
    : file(std::move(file)), backup(BackupOf(this->file)), entries(std::make_unique<json>(json::object()))
{
    if (Load(this->file))
        return;
    std::error_code ignored;
    if (std::filesystem::exists(this->file, ignored))
        SetAside();
    if (Load(backup))
        damaged.clear();
}

SaveStore::~SaveStore() = default;

std::optional<std::int32_t> SaveStore::WritesOf(const std::filesystem::path& file)
{
    SaveStore store;
    return store.Load(file) || store.Load(BackupOf(file)) ? std::optional(store.GetInt(versionKey, 0)) : std::nullopt;
}

bool SaveStore::RestoreBackup(const std::function<bool(const SaveStore& backup)>& isSound)
{
    SaveStore previous;
    if (!previous.Load(backup) || !isSound(previous))
        return false;
    spdlog::warn("Restored the previous save file");
    SetAside();
    damaged.clear(); // nothing was lost, so there is nothing to report
    entries.swap(previous.entries);
    return true;
}

/// Returns false if the file is missing or unreadable.
bool SaveStore::Load(const std::filesystem::path& from)
{
    try {
        if (!std::filesystem::exists(from))
            return false;
        *entries = Entries(from);
        return true;
    } catch (const std::exception& error) {
        spdlog::error("Cannot read save file {}: {}", from.string(), error.what());
        return false;
    }
}

void SaveStore::SetAside()
{
    int number = 1;
    do {
        damaged = file;
        damaged += ".damaged" + std::to_string(number++);
    } while (std::filesystem::exists(damaged));
    std::error_code problem;
    std::filesystem::rename(file, damaged, problem);
    if (problem)
        spdlog::error("Cannot rename the damaged save file: {}", problem.message());
    else
        spdlog::warn("Kept the old save file as {}", damaged.string());
}

template <class T>
void SaveStore::Set(std::string_view key, const T& value)
{
    json& entry = (*entries)[std::string(key)];
    json fresh{{typeName<T>, value}};
    hasChanged |= entry != fresh;
    entry = std::move(fresh);
}

template <class T>
std::optional<T> SaveStore::Find(std::string_view key) const
{
    const auto entry = entries->find(key);
    if (entry == entries->end() || !entry->contains(typeName<T>))
        return std::nullopt;
    const std::optional<T> value = ValueOf<T>(entry->at(typeName<T>));
    if (!value)
        spdlog::warn("Ignored an invalid {} in the save file, key \"{}\"", typeName<T>, key);
    return value;
}

template <class T>
T SaveStore::Get(std::string_view key) const
{
    if (const std::optional<T> value = Find<T>(key))
        return *value;
    throw std::out_of_range(fmt::format("the save file has no {} with key \"{}\"", typeName<T>, key));
}

bool SaveStore::HasKey(std::string_view key) const { return entries->contains(key); }

std::vector<std::string> SaveStore::Keys(std::string_view beginning) const
{
    std::vector<std::string> keys;
    for (const auto& [key, value] : entries->items())
        if (key.starts_with(beginning))
            keys.push_back(key);
    return keys;
}

void SaveStore::SetInt(std::string_view key, std::int32_t value) { Set(key, value); }
void SaveStore::SetLong(std::string_view key, std::int64_t value) { Set(key, value); }
void SaveStore::SetFloat(std::string_view key, float value) { Set(key, value); }
void SaveStore::SetString(std::string_view key, std::string_view value) { Set(key, std::string(value)); }

std::int32_t SaveStore::GetInt(std::string_view key) const { return Get<std::int32_t>(key); }
std::int64_t SaveStore::GetLong(std::string_view key) const { return Get<std::int64_t>(key); }
float SaveStore::GetFloat(std::string_view key) const { return Get<float>(key); }
std::string SaveStore::GetString(std::string_view key) const { return Get<std::string>(key); }

std::int32_t SaveStore::GetInt(std::string_view key, std::int32_t otherwise) const
{
    return Find<std::int32_t>(key).value_or(otherwise);
}
std::int64_t SaveStore::GetLong(std::string_view key, std::int64_t otherwise) const
{
    return Find<std::int64_t>(key).value_or(otherwise);
}
float SaveStore::GetFloat(std::string_view key, float otherwise) const { return Find<float>(key).value_or(otherwise); }
std::string SaveStore::GetString(std::string_view key, std::string_view otherwise) const
{
    return Find<std::string>(key).value_or(std::string(otherwise));
}

void SaveStore::DeleteKey(std::string_view key) { hasChanged |= entries->erase(std::string(key)) > 0; }

void SaveStore::DeleteAllKey()
{
    entries->clear();
    RequestSave();
}

void SaveStore::EndFrame(float seconds)
{
    untilSave = std::max(untilSave - seconds, 0.f);
    if (hasChanged && untilSave <= 0)
        PerformSave();
}

bool SaveStore::PerformSave()
{
    onSaving.Run();
    const bool isDone = Write();
    hasChanged = !isDone;
    untilSave = isDone ? 0 : saveDelay;
    if (isDone)
        onCacheSaved.Run();
    return isDone;
}

bool SaveStore::Write()
{
    fileVersion = std::max(fileVersion, GetInt(versionKey, 0)) + 1;
    (*entries)[std::string(versionKey)] = json{{typeName<std::int32_t>, fileVersion}};
    if (file.empty())
        return true;
    try {
        // Replace invalid UTF-8 in a string, or the rest of the file could not be saved either.
        ReplaceFile(file, Compressed(entries->dump(-1, ' ', false, json::error_handler_t::replace)), backup);
        return true;
    } catch (const std::exception& error) {
        spdlog::error("Cannot save the game: {}", error.what());
        return false;
    }
}
