#include "match/match_referee.h"

#include "app/data_files.h"
#include "app/utility.h"
#include "board/wire.h"
#include "match/first_turn.h"
#include "match/match_facts.h"
#include "match/room_properties.h"
#include "online/realtime/rooms.h"

#include <algorithm>
#include <limits>

using namespace GameConfig;

namespace {

constexpr double never = std::numeric_limits<double>::infinity();

/// Shared by all rooms.
struct Rules {
    std::vector<WeaponData> weapons;
    Random random;
};

bool IsOfBot(std::string_view key)
{
    using namespace RoomPropertiesKey;
    return key == Streak[1] || key == Ships[1] || key == WeaponsCoolDown[1];
}

class MatchReferee final : public realtime::Referee {
public:
    MatchReferee(const realtime::Properties& table, std::shared_ptr<Rules> rules, Opposition opposition)
        : rules(std::move(rules)), isOffline(opposition == Opposition::Bot), match(ReadMatch(table)), published(match)
    {
    }

    void Arrive(const std::string& userId) override
    {
        if (isOffline && !match.hasStarted)
            match[2].userId = botUserId;
        if (const auto seat = std::ranges::find(match.players, "", &MatchFacts::Player::userId);
            seat != match.players.end() && !match.PlayerOf(userId))
            seat->userId = userId;
        if (const int player = match.PlayerOf(userId))
            leftAt[player - 1] = never;
    }

    void Leave(const std::string& userId, double now) override
    {
        const int player = match.PlayerOf(userId);
        if (player && match.hasStarted)
            leftAt[player - 1] = now;
        else if (player)
            match[player].userId.clear();
    }

    std::string Apply(const std::string& userId, const realtime::Properties::Entry& written, double now) override;
    bool IsSecret(std::string_view key) const override
    {
        return !isOffline && std::ranges::count(RoomPropertiesKey::Ships, key) > 0;
    }
    realtime::Properties Follow(double now) override;
    double NextTime() const override;
    bool HasResult() const override { return match.loser != 0; }

private:
    std::string ApplyShotOf(int writer, const std::string& text, double now);
    void AwaitFleets(double now);
    void Continue(double now);
    void PassTurn(double now);
    int FirstPlayer() const;
    /// The player who has exceeded the time limit for returning, or 0. If both have, the one who left first.
    int PlayerAwayTooLong(double now) const;

    std::shared_ptr<Rules> rules;
    bool isOffline;
    MatchFacts match;
    MatchFacts published; ///< the state when the room last received changes
    double startedAt = never;
    double fleetsAt = never;
    OnlineTurnData lastTurn;                    ///< the previous turn, for shots that were sent in time but arrive late
    std::array<double, 2> leftAt{never, never}; ///< indexed by player
};

std::string MatchReferee::Apply(const std::string& userId, const realtime::Properties::Entry& written, double now)
{
    if (!match.hasStarted) {
        Require(IsForSearch(written.first, written.second), "the match has not begun");
        return written.second;
    }
    const int writer = match.PlayerOf(userId);
    Require(writer != 0, "not a player of this match");
    if (written.first == RoomPropertiesKey::Fire)
        return ApplyShotOf(writer, written.second, now);
    return ApplyEntry(match, isOffline && IsOfBot(written.first) ? 2 : writer, written, rules->weapons);
}

/// A shot sent at the very end of a turn can arrive in the next one. It still counts for the old turn: the shooter
/// could not know yet that the turn had ended.
std::string MatchReferee::ApplyShotOf(int writer, const std::string& text, double now)
{
    const auto shot = ParseFiredTilesData(text);
    Require(shot.has_value(), "malformed");
    Require(shot->senderId == writer || isOffline, "shot for the other player");
    const bool isLate = shot->senderId == lastTurn.playerId && match.turn.playerId != shot->senderId &&
        now < match.turn.sentTime + 2 * realtime::Rooms::silenceLimit;
    ApplyShot(match, isLate ? lastTurn : match.turn, *shot, rules->weapons);
    return ToJson(*shot);
}

void MatchReferee::PassTurn(double now)
{
    lastTurn = match.turn;
    BeginTurn(match, lastTurn.playerId ? OpponentOf(lastTurn.playerId) : FirstPlayer(), now);
}

int MatchReferee::FirstPlayer() const
{
    return isOffline ? ChooseFirstPlayer(match[1].streak, rules->random)
                     : DrawFirstPlayer(match[1].streak, match[2].streak, rules->random);
}

int MatchReferee::PlayerAwayTooLong(double now) const
{
    const int first = leftAt[0] <= leftAt[1] ? 1 : 2;
    return now >= leftAt[first - 1] + LongestAbsence ? first : 0;
}

realtime::Properties MatchReferee::Follow(double now)
{
    const auto hasJoined = [](const MatchFacts::Player& player) { return !player.userId.empty(); };
    if (!match.hasStarted && std::ranges::all_of(match.players, hasJoined)) {
        match.hasStarted = true;
        startedAt = now;
    }
    if (match.hasStarted && !match.isOver)
        match.HasBothFleets() ? Continue(now) : AwaitFleets(now);
    const realtime::Properties changes = Changes(published, match);
    if (!changes.empty())
        published = match;
    return changes;
}

/// Calls the match off if a player leaves before both fleets are placed, or if the fleets take too long.
void MatchReferee::AwaitFleets(double now)
{
    if (std::min(leftAt[0], leftAt[1]) < never || now >= startedAt + LongestArrival)
        End(match, 0);
}

void MatchReferee::Continue(double now)
{
    fleetsAt = std::min(fleetsAt, now);
    // It can only be later if the clock was set back between two runs of the game.
    match.turn.sentTime = std::min(match.turn.sentTime, now);
    const OnlineTurnData& turn = match.turn;
    const bool isDue = turn.playerId ? turn.remainingActions == 0 || now >= turn.sentTime + PlayerTurnTime
                                     : now >= fleetsAt + SecondsToBoard;
    if (const int absentPlayer = PlayerAwayTooLong(now))
        End(match, absentPlayer);
    else if (isDue)
        PassTurn(now);
}

double MatchReferee::NextTime() const
{
    if (!match.hasStarted || match.isOver)
        return never;
    if (!match.HasBothFleets())
        return startedAt + LongestArrival;
    const double turn = match.turn.playerId ? match.turn.sentTime + PlayerTurnTime : fleetsAt + SecondsToBoard;
    return std::min(turn, std::min(leftAt[0], leftAt[1]) + LongestAbsence);
}

} // namespace

realtime::MakeReferee MatchReferees(Opposition opposition, const Random& random)
{
    const auto shared = std::make_shared<Rules>(ReadWeapons(DataFiles().at("weapons")), random);
    return [shared, opposition](const realtime::Properties& table) {
        return std::make_unique<MatchReferee>(table, shared, opposition);
    };
}
