#include "bot/rules.h"

#include "board/geometry.h"
#include "match/first_turn.h"
#include "platform/random.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr float ShortestAction = 3, LongestAction = 5;
constexpr float PauseBeforeShot = 0.3f; // between the last movement of the aim and the shot

float Between(float one, float other, Random& random)
{
    return one + (other - one) * static_cast<float>(random.Unit());
}

} // namespace

float CalculateBotDifficulty(int streak)
{
    constexpr std::array steps{0.15f, 0.3f, 0.42f, 0.5f, 0.58f, 0.7f, 0.85f};
    constexpr int near = steps.size() / 2, far = longestStreak;
    streak = std::clamp(streak, -far, far);
    const float beyond = 0.1f * std::max(std::abs(streak) - near, 0) / (far - near);
    return steps[std::clamp(streak, -near, near) + near] + std::copysign(beyond, static_cast<float>(streak));
}

float CalculateYieldChance(float difficulty) { return 1.5f * (1 - difficulty); }

int CalculateBotLuck(int hits, int playersHits, bool playerShouldWin)
{
    return (playerShouldWin ? 1 : 3) * playersHits - 2 * hits;
}

float GetRandomTime(float turnSecondsLeft, int actionsLeft, Random& random)
{
    if (turnSecondsLeft <= ShortestAction)
        return turnSecondsLeft / actionsLeft;
    return Between(ShortestAction, std::min(turnSecondsLeft, LongestAction), random);
}

int DragDistance(int from, int to)
{
    const BoardIndex start = IDToIndex(from), end = IDToIndex(to);
    return std::abs(end.row - start.row) + std::abs(end.column - start.column);
}

bool CanDrag(int distance, float secondsLeft)
{
    const int wholeSeconds = distance / GameConfig::BotDragSpeed;
    return secondsLeft - PauseBeforeShot >= wholeSeconds;
}

float GetClickTime(float secondsLeft, Random& random) { return Between(1, secondsLeft - PauseBeforeShot, random); }

int NextOnTheWay(int from, int to)
{
    const BoardIndex now = IDToIndex(from), end = IDToIndex(to);
    const auto step = [](int distance) { return (distance > 0) - (distance < 0); };
    return IndexToID({now.row + step(end.row - now.row), now.column + step(end.column - now.column)});
}
