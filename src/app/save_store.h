#pragma once

#include "platform/hooks.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

/// The game's memory: typed values by key, held whole in memory and kept in one compressed file.
/// A change reaches the disk `saveDelay` seconds after the last one of a burst. The entry "file-version" counts the
/// writes. Beside the file lies the one before it. A file that cannot be read is set aside, and the store goes on from
/// the former one, else from nothing. A value of the wrong type counts as absent.
class SaveStore {
public:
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

    /// Lets time pass for the delayed write. To be called every frame.
    void Tick(float seconds);
    /// Writes now, in place of a delayed write. For a pause, and for the end of the game.
    void PerformSave();
    /// Writes now; a delayed write still follows. False, and logged, when the disk refused: the next write tries again.
    bool SaveCache();

    Hooks<> onCacheSaved; ///< after each successful write but a bare SaveCache

    /// Where the unreadable file of this start was put, if there was nothing to go on from; else empty.
    const std::filesystem::path& DamagedFile() const { return damaged; }

private:
    template <class T>
    void Set(std::string_view key, const T& value);
    template <class T>
    std::optional<T> Find(std::string_view key) const;
    template <class T>
    T Get(std::string_view key) const;

    void RequestSave() { untilSave = saveDelay; }
    bool Load(const std::filesystem::path& from);
    void SetAside();

    std::filesystem::path file;
    std::filesystem::path former;
    std::filesystem::path damaged;
    std::unique_ptr<nlohmann::json> entries; ///< {"SelectedIslandId": {"text": "3"}}
    float untilSave = 0;                     ///< 0: nothing to write
    std::int32_t fileVersion = 0;            ///< that this run wrote last
};
