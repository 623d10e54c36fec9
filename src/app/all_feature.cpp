#include "app/app.h"
#include "app/features.h"
#include "ecs/feature.h"
#include "player/features.h"

Feature AllFeature(App& app)
{
    return Feature(app)
        .Include(MainPlayerFeature(app))
        .Include(SettingFeature(app))
        .Include(PlayerPrefsFeature(app))
        .Include(KorvaneUIManagerFeature(app))
        .Include(AudioFeature(app))
        .Include(BackgroundFeature(app))
        .Include(LogicFeature(app));
}

Feature LogicFeature(App& app)
{
    return Feature(app);
}
