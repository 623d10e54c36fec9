#include "app/app.h"

#include "app/data_files.h"
#include "app/internet_checker.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/backend.h"
#include "clans/clans.h"
#include "economy/market.h"
#include "economy/packs.h"
#include "match/match_flow.h"
#include "match/match_referee.h"
#include "online/realtime/client.h"
#include "online/realtime/link.h"
#include "online/room_callbacks.h"
#include "online/voice_chat.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/random.h"
#include "player/analytics.h"
#include "player/reminders.h"
#include "player/saved_keys.h"
#include "progression/reward_show.h"
#include "weapons/weapon_service.h"

namespace {

/// Seconds since 1970, for matches against the computer. While it is called every frame, the time advances with the
/// frames, so that changing the device's clock neither extends nor ends a turn. After a pause, the device's clock is
/// used, unless it was set back.
std::function<double()> MatchTime(const App& app, const Clock& clock)
{
    return [&, now = 0., asked = -1., pauses = 0]() mutable {
        const double passed = app.seconds - std::exchange(asked, app.seconds);
        now += passed;
        if (std::exchange(pauses, app.pauses) != app.pauses || passed > .5)
            now = std::max(now, std::chrono::duration<double>(clock.Now().time_since_epoch()).count());
        return now;
    };
}

} // namespace

/// The members are constructed in this order, and may use those before them.
struct App::Services {
    Services(App& app, const Device& device, std::unique_ptr<realtime::Link> rooms, const Random& random,
             const Servers& servers)
        : internet(device.network,
                   {.isConnectedToServer =
                        [this] {
                            return (realtime.IsInRoom() && !realtime.IsOffline()) || backend.accountsSocket.IsOpen();
                        }}),
          save(servers.keepSaveFile ? CloudCopy::ApplyFetched(device.saveFile) : device.saveFile),
          catalog(ReadCatalog(DataFiles())),
          economy(catalog, save),
          packs(economy, save, device.store),
          rewards(economy),
          weapons(app.game, economy.inventory, ReadWeapons(DataFiles().at("weapons"))),
          random(random),
          realtime(std::move(rooms), {MatchReferees(Opposition::Bot, random), MatchTime(app, device.clock)}),
          roomCallbacks(realtime, app.game),
          backend(app, device, servers, save, packs),
          reconnecting(internet.onInternetStatusChanged.Add([this](bool isConnected) {
              if (isConnected)
                  backend.TryNow();
          })),
          clans(app),
          navigator([&app](ScreenName now) {
              app.ui.Replace<UiVisibleView>(std::string(now.category), std::string(now.name));
          }),
          lifeCycle(device.preferences, std::string(SavedKeys::IsPaused)),
          reminderLifeCycle(device.preferences, std::string(SavedKeys::IsPausedForReminders)),
          voiceChat(realtime, lifeCycle, device.intercom),
          reminders(app.core, device, save, reminderLifeCycle),
          analytics(Analytics::ToFile(device.saveFile.empty() ? device.saveFile
                                                              : device.saveFile.parent_path() / "analytics.jsonl")),
          reportingSales(packs.onSold.Add([this](const data::IAPTransaction& pack, const std::string& order) {
              const bool inRials = currencyCountry == "Iran";
              analytics.SendPurchaseEvent(pack.key, "", inRials ? pack.rials : std::int64_t(pack.dollars), 0, order,
                                          inRials ? "IRR" : "USD");
          }))
    {
        analytics.isFirebaseReady = true; // reports go to a file, which needs no preparation
    }

    InternetChecker internet;
    SaveStore save;
    Catalog catalog;
    Economy economy;
    Packs packs;
    RewardShow rewards;
    WeaponService weapons;
    RoomSettings roomSettings;
    Random random;
    realtime::Client realtime;
    RoomCallbacks roomCallbacks;
    Backend backend;
    Hook reconnecting;
    Clans clans;
    Navigator navigator;
    MatchFlow matchFlow;
    LifeCycleService lifeCycle, reminderLifeCycle;
    VoiceChat voiceChat;
    Reminders reminders;
    Analytics analytics;
    Hook reportingSales;
};

App::App(const Device& device, std::unique_ptr<realtime::Link> rooms, const Random& random, const Servers& servers)
    : services(std::make_unique<Services>(*this, device, std::move(rooms), random, servers)),
      preferences(device.preferences),
      clock(device.clock),
      sound(device.sound),
      haptics(device.haptics),
      texts(device.texts),
      network(device.network),
      store(device.store),
      internet(services->internet),
      save(services->save),
      catalog(services->catalog),
      economy(services->economy),
      packs(services->packs),
      rewards(services->rewards),
      weapons(services->weapons),
      roomSettings(services->roomSettings),
      realtime(services->realtime),
      roomCallbacks(services->roomCallbacks),
      backend(services->backend),
      session(backend.session),
      accountsSocket(backend.accountsSocket),
      clans(services->clans),
      random(services->random),
      navigator(services->navigator),
      matchFlow(services->matchFlow),
      lifeCycle(services->lifeCycle),
      reminderLifeCycle(services->reminderLifeCycle),
      voiceChat(services->voiceChat)
{
}

App::~App() = default;
