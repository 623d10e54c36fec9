#pragma once

#include "platform/clock.h"
#include "platform/haptics.h"
#include "platform/http.h"
#include "platform/intercom.h"
#include "platform/network.h"
#include "platform/notifications.h"
#include "platform/preferences.h"
#include "platform/sound.h"
#include "platform/texts.h"
#include "platform/web_socket.h"

#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

// A device without a screen, for tests and simulations. All members are public so that tests can read and set them.

struct MemoryPreferences final : Preferences {
    std::optional<std::string> Get(std::string_view key) const override;
    using Preferences::Set;
    void Set(const std::map<std::string, std::string>& changes) override;
    void Remove(std::string_view key) override;

    std::map<std::string, std::string, std::less<>> values;
};

/// A clock that only moves when `now` is changed.
struct ManualClock final : Clock {
    std::chrono::system_clock::time_point Now() const override { return now; }

    std::chrono::system_clock::time_point now{std::chrono::sys_days{std::chrono::year{2025} / 3 / 21}};
};

struct SilentSound final : Sound {
    void PlaySound(std::string_view name) override;
    void StopPlaying(std::string_view name) override;
    void MuteBus(SoundBus bus) override { muted.insert(bus); }
    void UnmuteBus(SoundBus bus) override { muted.erase(bus); }

    std::vector<std::string> asked; ///< "play crumpled", "stop mus_menu", in order
    std::set<SoundBus> muted;
};

struct CountedHaptics final : Haptics {
    bool AreThere() const override { return true; }

    int impacts = 0;

private:
    void Impact() override { ++impacts; }
};

/// Tests send speech through `onSpoken`.
struct ManualIntercom final : Intercom {
    Permission MicrophonePermission() const override { return permission; }
    void AskPermission() override { permission = Permission::Asked; }
    void OpenMicrophone(bool open) override { isOpen = open; }
    void Play(const std::string& packet) override { played.push_back(packet); }

    Permission permission = Permission::Granted;
    bool isOpen = false;
    std::vector<std::string> played;
};

/// Returns the texts in `words`, or the id for missing ones.
struct PlainTexts final : Texts {
    std::vector<std::string> Languages() const override { return {"en", "fa"}; }
    std::string Language() const override { return language; }
    void Select(std::string_view code) override;
    std::string Get(std::string_view table, std::string_view id) const override;

    std::string language = "en";
    std::map<std::pair<std::string, std::string>, std::string> words; ///< by table and id
};

/// Collects notifications instead of showing them.
struct PendingNotifications final : Notifications {
    struct Pending {
        std::string id;
        std::chrono::local_seconds time; ///< the epoch if a delay was given
        std::chrono::seconds delay;
        bool repeats;
        Notice notice;
    };

    std::string Schedule(std::chrono::local_seconds time, const Notice& notice) override;
    std::string Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice) override;
    void Cancel(std::string_view id) override;
    void CancelAll() override { pending.clear(); }

    std::vector<Pending> pending;

private:
    int last = 0;
};

/// Holds requests until the test answers them.
struct ManualNetwork final : Network {
    struct PendingRequest {
        std::string url;
        std::chrono::seconds limit;
        Done done;
    };

    bool IsReachable() const override { return reachable; }
    void Head(std::string_view url, std::chrono::seconds limit, Done done) override;
    /// Answers the oldest request.
    void Reply(const std::string& error = "");

    bool reachable = true;
    std::vector<PendingRequest> pending;
};

/// Holds requests until the test answers them.
struct ManualHttp final : Http {
    struct PendingRequest {
        Request request;
        Done done;
    };

    void Send(const Request& request, Done done) override { pending.push_back({request, std::move(done)}); }
    void Deliver() override {}
    /// Answers the oldest request.
    void Reply(int status, const std::string& text = "");

    std::vector<PendingRequest> pending;
};

/// The test acts as the server.
struct ManualSocket final : WebSocket {
    void Open(const std::string& url, const std::string& authorization) override;
    void Send(std::string_view text) override;
    void Close() override { state = State::Lost; }
    std::vector<std::string> Receive() override { return std::exchange(arrived, {}); }
    State Now() const override { return state; }

    std::string url, authorization;
    State state = State::Lost;
    std::vector<std::string> sent, arrived;
};
