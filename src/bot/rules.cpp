#include "bot/rules.h"

#include "board/game_config.h"
#include "platform/random.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr float ShortestAction = 3, LongestAction = 5;
constexpr float PauseBeforeShot = 0.3f; // between the last move of the aim and the shot

float Between(float one, float other, Random& random)
{
    return one + (other - one) * static_cast<float>(random.Unit());
}

} // namespace

float CalculateBotDifficulty(int streak)
{
    constexpr std::array steps{0.15f, 0.3f, 0.42f, 0.5f, 0.58f, 0.7f, 0.85f};
    constexpr int near = steps.size() / 2, far = 20;
    streak = std::clamp(streak, -far, far);
    const float beyond = 0.1f * std::max(std::abs(streak) - near, 0) / (far - near);
    return steps[std::clamp(streak, -near, near) + near] + std::copysign(beyond, static_cast<float>(streak));
}

float GetRandomTime(float turnSecondsLeft, int actionsLeft, Random& random)
{
    if (turnSecondsLeft <= ShortestAction)
        return turnSecondsLeft / actionsLeft;
    return Between(ShortestAction, std::min(turnSecondsLeft, LongestAction), random);
}

bool CanDrag(int distance, float secondsLeft)
{
    const int wholeSeconds = distance / GameConfig::BotDragSpeed;
    return secondsLeft - PauseBeforeShot >= wholeSeconds;
}

float GetClickTime(float secondsLeft, Random& random) { return Between(1, secondsLeft - PauseBeforeShot, random); }
