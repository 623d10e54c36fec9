#include "app/components.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "board/game_config.h"
#include "economy/economy.h"
#include "headless_game.h"
#include "platform/haptics.h"
#include "player/components.h"
#include "player/settings.h"
#include "player/username.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct PlayerTest : testing::Test {
    realtime::Rooms rooms{[] { return 0.0; }};
    HeadlessGame game{rooms};
    App& app = game.app;

    /// Starts the game again with the stored data.
    void StartAgain() { GameController(app, AllFeature(app)).Frame(HeadlessGame::frame); }
};

} // namespace

TEST_F(PlayerTest, NewPlayerIsGuestWithAllSettingsOn)
{
    game.Frame();
    EXPECT_EQ(app.core.Holder<MainPlayer>().Get<PlayerUsername>().value, GameConfig::DefaultUsername);
    EXPECT_EQ(app.core.Get<PlayerPlayedMatchCounter>().value, 0);
    EXPECT_EQ(app.core.Get<PlayerWinCounter>().value, 0);
    EXPECT_THAT(game.device.sound.muted, IsEmpty());
    for (const char* key : {"PlayerMusicToggle", "PlayerSfxToggle", "PlayerHapticToggle", "PlayerNotificationsToggle"})
        EXPECT_EQ(app.save.GetString(key), "ON");
    EXPECT_EQ(app.save.GetString("PlayerUsername"), GameConfig::DefaultUsername);
    EXPECT_EQ(app.save.GetString("WinCounter"), "0");
    EXPECT_EQ(app.save.GetString("PlayerStreak"), "0");
}

TEST_F(PlayerTest, SettingsApplyFromStart)
{
    app.save.SetString("PlayerMusicToggle", "OFF");
    app.save.SetString("PlayerSfxToggle", "off?");
    app.save.SetString("PlayerHapticToggle", "OFF");
    app.save.SetString("selected-locale", "fa");
    StartAgain();
    EXPECT_THAT(game.device.sound.muted, ElementsAre(SoundBus::SFX, SoundBus::Music));
    EXPECT_EQ(game.device.texts.language, "fa");
    app.haptics.LightImpact();
    EXPECT_EQ(game.device.haptics.impacts, 0);

    TurnSwitch(app, "music", true);
    TurnSwitch(app, "haptics", true);
    EXPECT_THAT(game.device.sound.muted, ElementsAre(SoundBus::SFX));
    EXPECT_EQ(app.save.GetString("PlayerMusicToggle"), "ON");
    app.haptics.LightImpact();
    EXPECT_EQ(game.device.haptics.impacts, 2) << "enabling vibration vibrates once";
}

TEST_F(PlayerTest, LanguageIsSetBeforeFirstFrame)
{
    for (const char* language : {"fa", "FA", "de", ""})
        ChooseLanguage(app, language);
    game.Frame();
    EXPECT_EQ(game.device.texts.language, "fa");

    game.device.texts.language = "en";
    const GameController next(app, AllFeature(app));
    EXPECT_EQ(game.device.texts.language, "fa");
}

TEST_F(PlayerTest, UnsupportedLanguageIsNotSaved)
{
    game.Frame();
    app.core.Holder<Setting>().Replace<PlayerLanguage>("tlh");
    game.Frame();
    EXPECT_EQ(game.device.texts.language, "en");
    EXPECT_EQ(app.save.GetString("selected-locale"), "en");
}

TEST_F(PlayerTest, CountersAndNameAreSaved)
{
    game.Frame();
    app.save.SetString("PlayedMatchCounter", "7");
    app.save.SetString("WinCounter", "3");
    ASSERT_TRUE(SetPlayerUsername(app, "ناخدا"));
    game.Frame();
    app.save.SetString("PlayerStreak", "5");
    StartAgain();
    EXPECT_EQ(app.core.Get<PlayerPlayedMatchCounter>().value, 7);
    EXPECT_EQ(app.core.Get<PlayerWinCounter>().value, 3);
    EXPECT_EQ(app.save.GetString("PlayerStreak"), "5");
    EXPECT_EQ(app.core.Holder<MainPlayer>().Get<PlayerUsername>().value, "ناخدا");
}

TEST_F(PlayerTest, RejectsNamesOfInvalidLength)
{
    game.Frame();
    const data::Currency& coin = *app.catalog.Find<data::Currency>("coin");
    app.economy.wallet.Set(coin, 10000);
    for (const char* name : {"", "ab", "اب", "seventeen letters", "🚢🚢🚢🚢🚢🚢🚢🚢🚢", "\u200B\u200B\u200B", "ab\u202E"})
        EXPECT_FALSE(SetPlayerUsername(app, name)) << name;
    EXPECT_EQ(app.core.Holder<MainPlayer>().Get<PlayerUsername>().value, GameConfig::DefaultUsername);
    for (const char* name : {"sixteen\nletters!", "abc", "🚢🚢"})
        EXPECT_TRUE(SetPlayerUsername(app, name)) << name;
    EXPECT_EQ(app.economy.wallet.Balance(coin), 0) << "the first new name is free, the others cost 5000 coins each";
    EXPECT_FALSE(SetPlayerUsername(app, "Alborz"));
    EXPECT_EQ(app.core.Holder<MainPlayer>().Get<PlayerUsername>().value, "🚢🚢");
}

TEST_F(PlayerTest, ButtonsPlaySoundUnlessCategoryDisablesIt)
{
    game.Frame();
    game.device.sound.asked.clear();
    const auto press = [&](const char* category) {
        app.ui.Replace<UiButtonClicked>("Start");
        app.ui.Holder<UiButtonClicked>().Replace<UiButtonClickedCategory>(category);
        game.Frame();
    };
    press("Battle");
    EXPECT_THAT(game.device.sound.asked, ElementsAre("stop crumpled", "play crumpled", "play button_click"));
    game.device.sound.asked.clear();
    press("NO SFX");
    EXPECT_THAT(game.device.sound.asked, ElementsAre("stop crumpled", "play crumpled"));
    EXPECT_EQ(game.device.haptics.impacts, 2);

    app.ui.Create().Set<TriggerHapticLightImpact>();
    game.Frame();
    game.Frame();
    EXPECT_EQ(game.device.haptics.impacts, 3);
}

TEST_F(PlayerTest, MusicDependsOnScreen)
{
    game.Frame();
    const struct {
        ScreenName view;
        std::vector<std::string> heard;
    } cases[]{
        {screens::MainMenu, {"stop mus_inGame", "play mus_menu"}},
        {screens::Shop, {"stop mus_inGame", "play mus_menu"}},
        {screens::BoardSetUp, {"stop mus_menu", "play mus_inGame"}},
        {screens::MatchMaking, {}},
        {screens::GameBoard, {"stop mus_menu", "play mus_inGame"}},
    };
    for (const auto& [view, heard] : cases) {
        game.device.sound.asked.clear();
        app.ui.Replace<UiVisibleView>(std::string(view.category), std::string(view.name));
        game.Frame();
        EXPECT_EQ(game.device.sound.asked, heard) << view.name;
    }
}
