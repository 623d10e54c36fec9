#include "app/game_controller.h"

#include "app/app.h"
#include "app/components.h"
#include "app/features.h"

GameController::GameController(App& app) : app(app), all(AllFeature(app)), reset(ResetFeature(app)), pause(app)
{
    all.Start();
    CreateAppStart(app);
}

void GameController::Frame(float seconds)
{
    app.frameTime = seconds;
    app.realtime.Dispatch();
    all.Run();
    Context* const contexts[] = {&app.game, &app.core, &app.input, &app.ui, &app.foundation};
    for (Context* context : contexts)
        context->Tell();
    reset.Run();
    for (Context* context : contexts)
        context->EndFrame();
    app.save.Tick(seconds);
}

void CreateAppStart(App& app) { app.game.Create().Set<AppStart>(); }
