#pragma once

#include "headless_game.h"
#include "match/match_referee.h"

#include <functional>
#include <initializer_list>

/// A game with a simulated player. The player shoots next to hits while the ship is afloat, and at random otherwise.
struct TestPlayer : HeadlessGame {
    /// Uses its own random numbers. With those of the game, it would guess the positions of the opponent's ships.
    explicit TestPlayer(std::unique_ptr<realtime::Link> rooms, std::uint32_t seed = 1,
                        const std::filesystem::path& saveFile = {})
        : HeadlessGame(std::move(rooms), seed, saveFile), random(~seed)
    {
    }
    explicit TestPlayer(realtime::Rooms& rooms, std::uint32_t seed = 1) : TestPlayer(realtime::LinkTo(rooms), seed) {}

    /// Starts a match from the first screen, the menu or a result.
    void Search();

    /// Performs the player's actions between two frames.
    void Act();

    float pace = 0.5f;        ///< seconds before each shot
    bool isHasty = false;     ///< fires again without waiting for the last shot
    bool usesWeapons = false; ///< uses special weapons whenever possible, and aims them where they cover the most tiles
    bool ignoresHits = false; ///< ignores previous hits

private:
    /// Returns the centre for the selected weapon.
    int ChooseTarget();
    /// Selects a special weapon, if one is loaded. Takes effect in the next frame.
    bool SelectWeapon();

    Random random;
    float waited = 0;
};

/// Games that share their rooms and their clock.
struct Simulation {
    /// Runs all games until `done` returns true or the time limit is reached. Returns whether it was done.
    bool Play(std::initializer_list<TestPlayer*> players, const std::function<bool()>& done, float limit);

    double seconds = 0;
    realtime::Rooms rooms{[this] { return seconds; }, MatchReferees(Opposition::Person, Random(1))};
};
