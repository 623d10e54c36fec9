#include "app/app.h"

#include "app/data_files.h"
#include "online/realtime/link.h"
#include "ui/components.h"

App::App(const Device& device, std::unique_ptr<realtime::Link> rooms, Random random)
    : preferences(device.preferences), clock(device.clock), sound(device.sound), haptics(device.haptics),
      texts(device.texts), network(device.network), save(device.saveFile),
      weapons(game, ReadWeapons(DataFiles().at("weapons")),
          {"weaponRocketFire", "weaponTorpedo", "weaponAirStrike", "weaponScatter"}),
      realtime(std::move(rooms)), random(random),
      navigator([this](ScreenName now, ScreenName before) {
          ui.Replace<UiHideView>(std::string(before.category), std::string(before.name));
          ui.Replace<UiVisibleView>(std::string(now.category), std::string(now.name));
      }),
      lifeCycle(device.preferences, "pauseKey")
{
}
