#include "game_controller.h"

#include "app/app.h"
#include "app/components.h"
#include "app/internet_checker.h"
#include "backend/backend.h"
#include "economy/packs.h"
#include "economy/save_store.h"
#include "online/photon_configs.h"
#include "online/realtime/client.h"
#include "platform/store.h"
#include "player/voice_chat.h"
#include "reset.h"

GameController::GameController(App& app, Feature given) : app(app), systems(std::move(given)), pause(app)
{
    app.packs.Settle();
    systems.Start();
    app.game.Create().Set<AppStart>();
}

void GameController::Frame(float seconds)
{
    app.frameTime = seconds;
    if (app.photonConfigs.needsInternet)
        app.internet.Tick(seconds);
    app.realtime.Dispatch();
    app.backend.Update(seconds);
    app.store.Deliver();
    systems.Run();
    app.voiceChat.Update();
    Context* const contexts[] = {&app.game, &app.core, &app.input, &app.ui};
    for (Context* context : contexts)
        context->Tell();
    if (app.core.Has<ResetGameContext>())
        ResetGame(app, "ResetGameContextsSystem - resetting game contexts");
    for (Context* context : contexts)
        context->EndFrame();
    app.save.Tick(seconds);
}
