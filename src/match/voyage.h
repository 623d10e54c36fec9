#pragma once

#include "app/navigator.h"

#include <vector>

/// The player's way into a match, through it, out of it and back into it. Whatever happens is told to `Take`, in any
/// order; the answer is what has to be done, in this order. It knows neither entities nor rooms nor the device.
///
/// When the game is killed, a match leaves two things on the device: the trace by which its room is found again, and
/// the note in the save file that a result is owed. The trace comes first and goes last. So a note always has its way
/// back, and a match without one is settled, whatever else is left of it.
struct Voyage {
    enum class Stage {
        Ashore,    ///< outside a match, where the player walks by himself
        Searching, ///< for an opponent
        Engaged,   ///< with one: he is presented, the boards appear, and stay until the last ship has gone down
        Asleep,    ///< with the device, while the match goes on
        Asked,     ///< whether he wants to go back into a match. He can play on while time is `left`
        Returning, ///< into its room
        Resigning, ///< he does not want to. Its room is told, and may know that he has won
    };
    enum class Result { None, Won, Lost };
    /// What the player still has to read.
    enum class Word { None, NoServer, NoOpponent, CalledOff, TooLate, NoConnection };

    /// What is left of an interrupted match.
    enum class WayBack {
        None,      ///< or it is settled
        Unbegun,   ///< it had no fleets yet, or its trace was lost with the device's preferences
        Open,      ///< he may still play on
        ForResult, ///< he was away for too long, but its room can still tell how it ended
        Closed,
    };

    struct Event {
        enum What {
            Passed, ///< a frame's `seconds`
            // the player and his device
            Started, ///< he searches; for so many `seconds` only among people
            Cancelled,
            FellAsleep, ///< or the game is closed
            // the same, with the `way` back that there is now; for so many `seconds` he could play on
            Woke,
            CameHome, ///< the menu is shown
            HasRead,  ///< his last word
            WentBack, ///< his answers when he was asked
            GaveUp,
            // the rooms
            InLobby,
            NoneOpen, ///< where somebody waits
            Alone,    ///< in a room; `seconds` until another one is looked for
            Together, ///< with the opponent
            RoomGone, ///< the one to go back to
            CutOff,   ///< or not connected at all
            // the match, as its room tells it
            Began,
            Moved, ///< both boards stand, and something may have changed there
            Won,   ///< `seconds` until the last ship has gone down
            Lost,
            CalledOff,
        } what;
        float seconds = 0;
        WayBack way = WayBack::None;
    };

    enum class Order {
        Connect,
        FindRoom,
        OpenRoom,
        LookAgain, ///< nobody came into this one
        PlayBot,   ///< in a room on this device, at once
        EnterRoom, ///< of the interrupted match
        Resign,
        Leave, ///< the room and the connection
        Reset, ///< the same, and the boards
        KeepTrace,
        TakeFee,
        // Each settles the match, if it is not settled, and then forgets the trace.
        ReturnFee,
        PayWin,
        PayLoss,
        PayAbsence, ///< lost while he was away
    };
    using Orders = std::vector<Order>;

    Orders Take(const Event& event);

    /// The screen that belongs to the stage; ashore it is the one that is shown already.
    ScreenName Screen(ScreenName shown) const;

    /// On the way back into a match, up to the end of the frame in which it stands again.
    bool IsRestoring() const { return stage == Stage::Returning || stage == Stage::Resigning; }

    /// The player has something to answer, to wait for or to read, over whatever is shown.
    bool HasTheFloor() const { return stage == Stage::Asked || stage == Stage::Returning || word != Word::None; }

    auto operator<=>(const Voyage&) const = default;

    Stage stage = Stage::Ashore;
    float left = 0;         ///< seconds that the stage may take, or its presentation does
    float untilNext = 0;    ///< seconds until the next step is taken unasked; 0 when there is none
    int failures = 0;       ///< to connect, in this stage
    bool isInRoom = false;  ///< alone, while he searches; of his match, on the way back
    bool hasBegun = false;  ///< so that it costs its fee
    bool stands = false;    ///< on both boards
    bool hasMissed = false; ///< the last return did not get through: the next one is his own wish
    Result result = Result::None;
    Word word = Word::None;
    ScreenName shore = screens::MainMenu; ///< where a match has led him

private:
    Orders WalkAshore(const Event& event);
    Orders Search(const Event& event, bool isNext);
    Orders Fight(const Event& event);
    Orders Return(const Event& event, bool isNext);
    Orders Follow(const Event& event, Stage open);

    void Enter(Stage next, float seconds = 0);
    Orders Land(ScreenName where, Word told, Orders orders);
    /// The match stands as it would had he never left.
    void Resume();
    Orders Decide(const Event& event, Order loss);
    void TryLater();
};
