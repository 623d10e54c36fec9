#include "app/app.h"
#include "backend/components.h"
#include "backend/features.h"
#include "backend/title_data.h"
#include "ecs/feature.h"

namespace {

/// Default until a server provides the rate. Prices do not depend on it: packs have a price in each currency.
void SetExchangeRate_System(App& app, const Entities&) { app.core.Replace<DollarExchangeRate>(800000); }

void CheckBuild_System(App& app, const Entities&) { CheckBuildBySavedRules(app); }

} // namespace

Feature TitleDataFeature(App& app)
{
    return Feature(app).AtStart<SetExchangeRate_System>().AtStart<CheckBuild_System>();
}
