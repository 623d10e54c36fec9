#include "app/app.h"
#include "app/features.h"
#include "ecs/feature.h"

Feature AllFeature(App& app)
{
    return Feature(app).Include(LogicFeature(app));
}

Feature LogicFeature(App& app)
{
    return Feature(app);
}
