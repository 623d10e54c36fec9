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

/// A copy of the whole save file at the accounts server, for a player who loses the file, or brings his login to
/// another device.
///
/// The copies are compared by how often they were written. Nothing is sent before that was done; after it, each new
/// state of the file is sent once, the newest last. A newer copy of the server's takes the file's place at the start,
/// or at the next one when it comes too late. What was paid for in the other of the two is not lost with it.
class CloudCopy {
public:
    /// All have to outlive it.
    CloudCopy(Session& session, SaveStore& save, Packs& packs, std::filesystem::path file);

    /// Looks for a newer copy, for three seconds at most. `wait` lets the device work for a moment.
    static void Fetch(const Device& device, const AccountsServer& server, const std::function<void()>& wait);
    /// Lets a newer copy take its place, and returns the file. To be called before the file is read.
    static std::filesystem::path Settle(const std::filesystem::path& file);

    /// To be called every frame.
    void Update(double seconds);
    /// Ends the wait between tries.
    void TryNow() { retry.TryNow(); }

private:
    void Compare();
    void Send();

    Session& session;
    SaveStore& save;
    Packs& packs;
    std::filesystem::path file;
    enum class Stage { Unknown, Leading, Outrun } stage = Stage::Unknown;
    bool isOwed = false;
    Retry retry;
    Hook saved;
};
