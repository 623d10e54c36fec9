#pragma once

#include "backend/retry.h"
#include "platform/hooks.h"

#include <filesystem>
#include <functional>

class Packs;
class SaveStore;
class Session;
struct AccountsServer;
struct Device;

/// Keeps a copy of the save file on the accounts server, for players who lose the file or move their login to another
/// device.
///
/// The newer version is the one with the higher write count. The copies are compared before anything is sent. After
/// that, each new state of the file is sent once. If the server's copy is newer, it replaces the file at startup, or at
/// the next startup if it arrives too late. Purchases from the version that is replaced are kept.
class CloudCopy {
public:
    /// All arguments must outlive this object.
    CloudCopy(Session& session, SaveStore& save, Packs& packs, std::filesystem::path file);

    /// Checks for a newer copy, for at most three seconds. `wait` is called repeatedly to process events.
    static void Fetch(const Device& device, const AccountsServer& server, const std::function<void()>& wait);
    /// Replaces the save file by a newer copy, if one was fetched, and returns the path of the file. Call before the
    /// file is read.
    static std::filesystem::path ApplyFetched(const std::filesystem::path& file);

    /// Call every frame.
    void Update(double seconds);
    /// Skips the delay before the next attempt.
    void TryNow() { retry.TryNow(); }

private:
    void Compare();
    void Send();

    Session& session;
    SaveStore& save;
    Packs& packs;
    std::filesystem::path file;
    enum class Stage { Unknown, IsNewest, IsOutdated } stage = Stage::Unknown;
    bool hasChanged = false; ///< since the file was last sent
    Retry retry;
    Hook saved;
};
