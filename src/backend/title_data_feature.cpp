#include "app/app.h"
#include "backend/components.h"
#include "backend/features.h"
#include "backend/title_data.h"
#include "ecs/feature.h"

namespace {

/// Until the servers say what it is. No price follows it: a pack has one in either money.
void SetExchangeRate_System(App& app, const Entities&) { app.core.Replace<DollarExchangeRate>(800000); }

void JudgesBuild_System(App& app, const Entities&) { JudgeByKnownRules(app); }

} // namespace

Feature TitleDataFeature(App& app)
{
    return Feature(app).AtStart<SetExchangeRate_System>().AtStart<JudgesBuild_System>();
}
