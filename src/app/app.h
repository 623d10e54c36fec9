#pragma once

#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "ecs/context.h"
#include "economy/save_store.h"
#include "online/photon_callbacks_service.h"
#include "online/photon_configs.h"
#include "platform/device.h"
#include "platform/random.h"
#include "weapons/weapon_service.h"

/// One game: its state and all that its systems use. Several can live in one process, and play each other.
class App {
public:
    App(const Device& device, std::unique_ptr<realtime::Link> rooms, Random random = Random());

    Context core{"Core"};
    Context foundation{"Foundation"};
    Context game{"Game"};
    Context input{"Input"};
    Context ui{"Ui"};

    Preferences& preferences;
    Clock& clock;
    Sound& sound;
    Haptics& haptics;
    Texts& texts;
    Network& network;

    SaveStore save;
    WeaponService weapons;
    PhotonConfigs photonConfigs;
    realtime::Client realtime;
    PhotonCallbacksService photonCallbacks{realtime, game};
    Random random;
    Navigator navigator;
    LifeCycleService lifeCycle; ///< pauses of the application
    float frameTime = 0; ///< seconds that passed before this frame
};
