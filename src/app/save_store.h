#pragma once

#include "platform/hooks.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// The game's memory: typed values by key, held whole in memory and kept in one compressed file.
/// All that changes in a frame is on disk with its end, in one write, so a kill leaves all of it or nothing. The entry
/// "file-version" counts the writes. Beside the file lies the one before it. A file that cannot be read is set aside,
/// and the store goes on from the former one, else from nothing. A value of the wrong type counts as absent.
class SaveStore {
public:
    /// Seconds until a disk that refused is tried again.
    static constexpr float saveDelay = 5;

    /// Loads the file, if there is one. Without a path, nothing outlives the store.
    explicit SaveStore(std::filesystem::path file = {});
    ~SaveStore();

    /// How often the file was written that a store would go on from. Nothing when there is none; all stay as they are.
    static std::optional<std::int32_t> WritesOf(const std::filesystem::path& file);

    /// Takes over the file before the last write, if there is one that `isSound`, and sets the last one aside. For the
    /// start: what was not yet written is lost.
    bool GoBack(const std::function<bool(const SaveStore& former)>& isSound);

    bool HasKey(std::string_view key) const;
    /// All that begin like this.
    std::vector<std::string> Keys(std::string_view beginning) const;

    void SetInt(std::string_view key, std::int32_t value);
    void SetLong(std::string_view key, std::int64_t value);
    void SetFloat(std::string_view key, float value);
    void SetString(std::string_view key, std::string_view value);

    // These throw std::out_of_range when there is no such value under the key.
    std::int32_t GetInt(std::string_view key) const;
    std::int64_t GetLong(std::string_view key) const;
    float GetFloat(std::string_view key) const;
    std::string GetString(std::string_view key) const;

    std::int32_t GetInt(std::string_view key, std::int32_t otherwise) const;
    std::int64_t GetLong(std::string_view key, std::int64_t otherwise) const;
    float GetFloat(std::string_view key, float otherwise) const;
    std::string GetString(std::string_view key, std::string_view otherwise) const;

    void DeleteKey(std::string_view key);
    void DeleteAllKey();

    /// That something has changed which comes with `onSaving`.
    void RequestSave() { hasChanged = true; }
    /// Writes what has changed. To be called at the end of every frame.
    void EndFrame(float seconds);
    /// Writes now. For what has to be on disk before somebody else hears of it (a server, a store, the device), and
    /// when no frame may follow. False, and logged, when the disk refused.
    bool PerformSave();

    Hooks<> onSaving;     ///< before each write, for what is kept elsewhere until then
    Hooks<> onCacheSaved; ///< after each successful one

    /// Where the unreadable file of this start was put, if there was nothing to go on from; else empty.
    const std::filesystem::path& DamagedFile() const { return damaged; }

private:
    template <class T>
    void Set(std::string_view key, const T& value);
    template <class T>
    std::optional<T> Find(std::string_view key) const;
    template <class T>
    T Get(std::string_view key) const;

    bool Write();
    bool Load(const std::filesystem::path& from);
    void SetAside();

    std::filesystem::path file;
    std::filesystem::path former;
    std::filesystem::path damaged;
    std::unique_ptr<nlohmann::json> entries; ///< {"SelectedIslandId": {"text": "3"}}
    bool hasChanged = false;                 ///< since the last write
    float untilSave = 0;                     ///< seconds, after one that failed
    std::int32_t fileVersion = 0;            ///< that this run wrote last
};
