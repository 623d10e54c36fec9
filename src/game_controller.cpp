#include "game_controller.h"

#include "app/app.h"
#include "app/components.h"
#include "app/internet_checker.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "backend/backend.h"
#include "economy/packs.h"
#include "online/realtime/client.h"
#include "online/voice_chat.h"
#include "platform/store.h"
#include "reset.h"

GameController::GameController(App& app, Feature given) : app(app), systems(std::move(given)), pause(app)
{
    app.packs.CompletePurchases();
    systems.Start();
}

void GameController::Frame(float seconds)
{
    app.frameTime = seconds;
    app.seconds += seconds;
    if (app.roomSettings.needsInternet)
        app.internet.Tick(seconds);
    app.realtime.Dispatch();
    app.backend.Update(seconds);
    app.store.Deliver();
    systems.Run();
    app.voiceChat.Update();
    Context* const contexts[] = {&app.game, &app.core, &app.ui};
    for (Context* context : contexts)
        context->NotifyListeners();
    if (app.core.Has<ResetGameContext>())
        ResetGame(app, "the boards are cleared");
    for (Context* context : contexts)
        context->EndFrame();
    app.save.EndFrame(seconds);
}
