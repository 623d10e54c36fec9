#pragma once

#include "app/navigator.h"

#include <vector>

/// State machine for finding, playing, leaving and resuming a match. `Handle` accepts events in any order and returns
/// the actions to execute, in this order. It does not depend on entities, rooms or the device.
///
/// Two records on the device survive if the game is killed during a match: the resume data, which is needed to find the
/// room again, and a note in the save file that a result is owed. The resume data is written first and deleted last. A
/// note therefore always comes with resume data, and a match without a note is settled, whatever else remains of it.
struct MatchFlow {
    enum class Stage {
        Idle,          ///< not in a match; the player navigates freely
        Searching,     ///< looking for an opponent
        InMatch,       ///< from presenting the opponent until the last ship has sunk
        Paused,        ///< the device sleeps while the match continues
        ReturnOffered, ///< the player decides whether to return to a match; playing on is possible while time is `left`
        Returning,     ///< reconnecting to the room
        Resigning,     ///< the player declined to return; the room is informed, and may answer that the player has won
    };
    enum class Result { None, Won, Lost };
    /// A message that the player has to confirm.
    enum class Notice { None, NoServer, NoOpponent, CalledOff, TooLate, NoConnection };

    /// What remains of an interrupted match.
    enum class InterruptedMatch {
        None,      ///< nothing, or the match is settled
        Unbegun,   ///< the match had no fleets yet, or the resume data was lost with the device's preferences
        Open,      ///< the player can still continue
        ForResult, ///< the player was away too long, but the room still knows the result
        Closed,
    };

    struct Event {
        enum What {
            TimePassed, ///< `seconds` of a frame
            // player and device
            Started, ///< a search; only people can join during the first `seconds`
            Cancelled,
            AppPaused, ///< or the game was closed
            // these include the `interrupted` match, and for how many `seconds` it stays open
            AppResumed,
            MenuShown,
            NoticeConfirmed,
            ReturnAccepted, ///< the player's answers when asked to return
            ReturnDeclined,
            // room connection
            InLobby,
            NoOpenRoom,     ///< no room where somebody is waiting
            Alone,          ///< in a room; try another one after `seconds`, or when the bot is due
            Together,       ///< the opponent is in the same room
            RoomGone,       ///< the room to return to no longer exists
            ConnectionLost, ///< the connection failed or was lost
            // state of the match in its room
            Began,
            BoardsChanged, ///< both boards are set up; their state may have changed
            Won,           ///< the last ship takes `seconds` to sink
            Lost,
            CalledOff,
        } what;
        float seconds = 0;
        InterruptedMatch interrupted = InterruptedMatch::None;
    };

    enum class Action {
        Connect,
        FindRoom,
        OpenRoom,
        SearchAgain, ///< leave this room, where nobody has joined, and search again
        PlayBot,     ///< in a local room, immediately
        EnterRoom,   ///< of the interrupted match
        Resign,
        Leave, ///< leave the room and disconnect
        Reset, ///< as `Leave`, and clear the boards
        SaveResumeData,
        TakeFee,
        // These settle the match unless it is settled already, then delete the resume data.
        ReturnFee,
        PayWin,
        PayLoss,
        PayAbsence, ///< loss during an absence
    };
    using Actions = std::vector<Action>;

    Actions Handle(const Event& event);

    /// The screen for the current stage. Outside a match, `shown` stays.
    ScreenName Screen(ScreenName shown) const;

    /// True while returning to a match, until the end of the frame in which it is restored.
    bool IsRestoring() const { return stage == Stage::Returning || stage == Stage::Resigning; }

    /// Whether the player has to answer, wait for or read something, whatever screen is shown.
    bool NeedsAttention() const
    {
        return stage == Stage::ReturnOffered || stage == Stage::Returning || notice != Notice::None;
    }

    auto operator<=>(const MatchFlow&) const = default;

    Stage stage = Stage::Idle;
    float left = 0;                 ///< time limit of the stage, or duration of its presentation, in seconds
    float untilNext = 0;            ///< seconds until the next automatic step; 0 if there is none
    int failures = 0;               ///< connection attempts that failed in this stage
    bool isInRoom = false;          ///< while searching: alone in a room; while returning: in the room of the match
    bool hasBegun = false;          ///< the match has begun, so it costs its fee
    bool hasBoards = false;         ///< both boards are set up
    bool hasFailedToReturn = false; ///< the last attempt to return failed; the next one must be started by the player
    Result result = Result::None;
    Notice notice = Notice::None;
    ScreenName nextScreen = screens::MainMenu; ///< the screen to show after a match

private:
    Actions HandleIdle(const Event& event);
    Actions HandleSearching(const Event& event, bool isNext);
    Actions HandleMatch(const Event& event);
    Actions HandleReturning(const Event& event, bool isNext);
    Actions ResumeOrEnd(const Event& event, Stage open);

    void Enter(Stage next, float seconds = 0);
    Actions BecomeIdle(ScreenName where, Notice newNotice, Actions actions);
    /// Continues the match as if the player had never left.
    void Resume();
    Actions SetResult(const Event& event, Action loss);
    void ScheduleRetry();
};
