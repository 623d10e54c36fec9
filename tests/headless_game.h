#pragma once

#include "all_feature.h"
#include "app/app.h"
#include "app/save_store.h"
#include "game_controller.h"
#include "online/realtime/rooms.h"
#include "platform/device.h"
#include "platform/headless.h"
#include "platform/random.h"
#include "platform/test_store.h"
#include "player/saved_keys.h"
#include "progression/match_reward.h"

#include <cmath>

/// The device of a test game.
struct HeadlessDevice {
    MemoryPreferences preferences, secrets;
    ManualClock clock;
    SilentSound sound;
    CountedHaptics haptics;
    ManualIntercom intercom;
    PlainTexts texts;
    ManualNetwork network;
    TestStore store;
    PendingNotifications notifications;

    ManualHttp* http = nullptr; ///< this and the next belong to the last game created with this device
    ManualSocket* webSocket = nullptr;
    std::filesystem::path saveFile; ///< if empty, nothing is saved

    operator Device()
    {
        return {preferences, secrets,    clock,           sound, haptics,       intercom, texts,
                network,     Give(http), Give(webSocket), store, notifications, saveFile};
    }

private:
    template <class T>
    static std::function<std::unique_ptr<T>()> Give(T*& known)
    {
        return [&known] { return std::unique_ptr<T>(known = new T); };
    }
};

/// A whole game without a screen. Time only advances in `Frame` and `Run`. The same seed produces the same game.
struct HeadlessGame {
    static constexpr float frame = 1 / 60.f;

    explicit HeadlessGame(std::unique_ptr<realtime::Link> rooms, std::uint32_t seed = 1,
                          const std::filesystem::path& saveFile = {})
        : app((device.saveFile = saveFile, device), std::move(rooms), Random(seed))
    {
    }
    explicit HeadlessGame(realtime::Rooms& rooms, std::uint32_t seed = 1) : HeadlessGame(realtime::LinkTo(rooms), seed)
    {
    }

    void Frame(float seconds = frame)
    {
        device.clock.now += std::chrono::microseconds(std::lround(seconds * 1e6));
        controller.Frame(seconds);
    }

    /// Starts with the data that was on the device when `killed` was interrupted during a match.
    void GoOnAfter(HeadlessGame& killed)
    {
        device.preferences = killed.device.preferences;
        device.clock.now = killed.device.clock.now;
        for (const std::string_view key : {SavedKeys::OfflinePlayerProperties, SavedKeys::PlayerStreak})
            app.save.SetString(key, killed.app.save.GetString(key, ""));
        if (IsResultOwed(killed.app.economy))
            StartMatch(app.economy, 0);
    }

    /// Runs frames until `done` returns true or the time limit is reached. Returns whether it was done.
    template <class Done>
    bool RunUntil(Done done, float limit)
    {
        for (float passed = 0; passed < limit; passed += frame) {
            if (done())
                return true;
            Frame();
        }
        return done();
    }

    HeadlessDevice device;
    App app;
    GameController controller{app, AllFeature(app)};
};
