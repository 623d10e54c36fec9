#include "player/rating.h"

#include "app/app.h"
#include "platform/preferences.h"
#include "player/components.h"

#include <algorithm>
#include <string_view>

namespace {

constexpr std::string_view key = "rateKeys";
constexpr std::string_view answers[] = {"rate", "googleForm", "backClicked"}; // indexed by `RatingAnswer`

} // namespace

bool IsTimeToRate(const App& app)
{
    constexpr int matches[] = {4, 10, 20};
    return std::ranges::count(matches, app.core.Get<PlayerPlayedMatchCounter>().value) &&
        app.preferences.Get(key) != answers[0];
}

void NoteRating(App& app, RatingAnswer answer) { app.preferences.Set(key, answers[int(answer)]); }
