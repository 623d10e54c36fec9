#include "board_game.h"

#include "app/components.h"
#include "match/commands.h"
#include "match/components.h"
#include "online/components.h"
#include "player/commands.h"
#include "player/components.h"
#include "progression/commands.h"
#include "weapons/components.h"

#include <gtest/gtest.h>

namespace {

struct InputTest : testing::Test, BoardGame {};

TEST_F(InputTest, TheWayToTheSetUpBoardBuildsIt)
{
    IsEquippedWeaponsValid(app);
    input.RandomButton();
    Frame(2);
    EXPECT_EQ((app.game.With<BoardSetUpTile, ShipMarker>().size()), 17u);
}

TEST_F(InputTest, WhatHasNothingToActOnDoesNothing)
{
    input.BeginDrag(0);
    input.DragTo(0, {});
    input.EndDrag(0);
    input.ShipClicked(0);
    AimAt(app, {});
    NextPattern(app);
    QuitMatch(app);
    LanguageToggle(app, "fa");
    EXPECT_EQ(app.game.Size() + app.core.Size(), 0u);
}

TEST_F(InputTest, APlayerAimsTheCurrentWeaponAndQuitsByTheOwnId)
{
    const Entity weapon = app.game.Create(), self = app.game.Create();
    weapon.Set<CurrentWeapon>();
    self.Set<SelfPlayer>();
    self.Add<PlayerID>(2);
    AimAt(app, {1, 2});
    AimAt(app, {3, 4});
    QuitMatch(app);
    EXPECT_EQ(weapon.Get<MoveWeaponByPosition>().value, (Vector{3, 4}));
    EXPECT_EQ(app.game.Get<SelfPlayerWantToQuiteGame>().value, 2);
}

TEST_F(InputTest, OnlyKnownLanguagesAreChosen)
{
    const Entity settings = app.core.Create();
    settings.Set<Setting>();
    settings.Add<PlayerLanguage>("en");
    for (const char* language : {"fa", "FA", "de", ""})
        LanguageToggle(app, language);
    EXPECT_EQ(settings.Get<PlayerLanguage>().value, "fa");
}

} // namespace
