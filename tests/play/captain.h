#pragma once

#include "headless_game.h"
#include "match/match_referee.h"

#include <functional>
#include <initializer_list>

/// A game and somebody who plays it through its controls: beside his hits while their ships float, else anywhere.
struct Captain : HeadlessGame {
    /// The captain's chance is not the game's: he would guess where the fleet lies that was dealt by the same numbers.
    explicit Captain(std::unique_ptr<realtime::Link> rooms, std::uint32_t seed = 1,
                     const std::filesystem::path& saveFile = {})
        : HeadlessGame(std::move(rooms), seed, saveFile), mind(~seed)
    {
    }
    explicit Captain(realtime::Rooms& rooms, std::uint32_t seed = 1) : Captain(realtime::LinkTo(rooms), seed) {}

    /// From the first screen, the menu or a result: presses start as soon as the fleet is dealt.
    void Search();

    /// What the captain does between two frames.
    void Act();

    float pace = 0.5f;    ///< seconds to think before each shot
    bool isHasty = false; ///< fires at once, whether the last shot has arrived or not
    bool isArmed = false; ///< takes a special weapon whenever one has loaded, and aims it where it covers most
    bool forgets = false; ///< shoots anywhere, whatever he has hit

private:
    /// A centre for the weapon in hand.
    int ChooseTarget();
    /// Whether one was there to take. It is in hand one frame later.
    bool TakeWeapon();

    Random mind;
    float thought = 0;
};

/// Where the games of one test meet. Their time passes alike.
struct Port {
    /// Lets all play until `done`, or until the seconds have passed. Tells whether it was done.
    bool Play(std::initializer_list<Captain*> captains, const std::function<bool()>& done, float limit);

    double seconds = 0;
    realtime::Rooms rooms{[this] { return seconds; }, MatchReferees(Opposition::Person, Random(1))};
};
