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

/// The save file: typed values by key, held in memory and stored in one compressed file.
///
/// All changes of a frame are written at its end in a single write, so a killed game leaves either all of them or none.
/// "file-version" counts the writes. The previous version of the file is kept as a backup. An unreadable file is
/// renamed and the backup used instead; without a backup, the store starts empty. Values of the wrong type are treated
/// as missing.
class SaveStore {
public:
    /// Seconds to wait after a failed write.
    static constexpr float saveDelay = 5;

    /// Loads the file if it exists. Without a path, nothing is saved.
    explicit SaveStore(std::filesystem::path file = {});
    ~SaveStore();

    /// The write count of the file that a store would load from this path, or nothing if there is none. Does not change
    /// any files.
    static std::optional<std::int32_t> WritesOf(const std::filesystem::path& file);

    /// Switches to the backup if it exists and `isSound` accepts it, and renames the current file. Call at startup
    /// only: unsaved changes are lost.
    bool RestoreBackup(const std::function<bool(const SaveStore& backup)>& isSound);

    bool HasKey(std::string_view key) const;
    /// All keys that start with this text.
    std::vector<std::string> Keys(std::string_view beginning) const;

    void SetInt(std::string_view key, std::int32_t value);
    void SetLong(std::string_view key, std::int64_t value);
    void SetFloat(std::string_view key, float value);
    void SetString(std::string_view key, std::string_view value);

    // These throw std::out_of_range if there is no such value.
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

    /// Marks the store as changed, for values that are only added by `onSaving`.
    void RequestSave() { hasChanged = true; }
    /// Writes pending changes. Call at the end of every frame.
    void EndFrame(float seconds);
    /// Writes immediately. Use it when data must be on disk before a server, a store or the device is told about it, or
    /// when no further frame may follow. Returns false, and logs the error, if writing failed.
    bool PerformSave();

    Hooks<> onSaving;     ///< called before each write, to add values that are kept elsewhere
    Hooks<> onCacheSaved; ///< called after each successful write

    /// The name that the unreadable file was given at startup if no backup could replace it, otherwise empty.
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
    std::filesystem::path backup;
    std::filesystem::path damaged;
    std::unique_ptr<nlohmann::json> entries; ///< {"SelectedIslandId": {"text": "3"}}
    bool hasChanged = false;                 ///< since the last write
    float untilSave = 0;                     ///< seconds to wait after a failed write
    std::int32_t fileVersion = 0;            ///< written last by this run
};
