#include "progression/match_payment.h"

#include "app/app.h"
#include "app/save_store.h"
#include "app/utility.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "progression/components.h"
#include "progression/match_reward.h"

#include <algorithm>

namespace {

template <class Counter>
void Count(App& app, std::string_view key, int more = 1)
{
    const int count = SavedNumber(app.save, key) + more;
    app.core.Replace<Counter>(count);
    app.save.SetString(key, std::to_string(count));
}

} // namespace

void TakeFee(App& app)
{
    Count<PlayerPlayedMatchCounter>(app, SavedKeys::PlayedMatchCounter);
    StartMatch(app.economy, app.core.Get<SelectedIslandID>().value);
    app.save.PerformSave();
}

void ReturnFee(App& app)
{
    if (IsResultOwed(app.economy))
        Count<PlayerPlayedMatchCounter>(app, SavedKeys::PlayedMatchCounter, -1);
    CallMatchOff(app.economy);
    app.save.PerformSave();
}

void PayResult(App& app, MatchResult result)
{
    const bool isWon = result == MatchResult::Won;
    const auto reward = EndMatch(app.economy, isWon);
    if (!reward)
        return;
    const int streak = result == MatchResult::LostWhileAway ? 0 : SavedNumber(app.save, SavedKeys::PlayerStreak);
    const int now = isWon ? std::max(streak, 0) + 1 : std::min(streak, 0) - 1;
    app.save.SetString(SavedKeys::PlayerStreak, std::to_string(now));
    if (isWon)
        Count<PlayerWinCounter>(app, SavedKeys::WinCounter);
    app.core.Replace<LastMatchReward>(*reward);
    app.save.PerformSave();
}
