// Plays a match in the window and keeps a picture of every screen.
//   pictures FOLDER en|fa [WIDTH HEIGHT]
#include "ui/shown_game.h"

#include "app/life_cycle_service.h"
#include "board/components.h"
#include "match/components.h"
#include "online/components.h"
#include "player/components.h"
#include "progression/reward_show.h"

#include <QDir>
#include <QGuiApplication>

namespace {

void Expect(bool happened, const char* what)
{
    if (!happened)
        qFatal("It did not happen: %s", what);
}

} // namespace

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    if (arguments.size() < 3)
        qFatal("pictures FOLDER en|fa [WIDTH HEIGHT]");
    const QString folder = arguments[1], language = arguments[2];

    ShownGame game(language, 5);
    game.Window().resize(arguments.value(3, "540").toInt(), arguments.value(4, "960").toInt());
    const auto take = [&](const char* name, int settle = 1000) {
        game.Wait(settle);
        const QString file = QDir(folder).filePath(QStringLiteral("%1-%2.jpg").arg(name, language));
        Expect(game.Window().grabWindow().save(file, nullptr, 90), "the picture is saved");
    };
    const auto name = [&](HeadlessGame& of, const char* english, const char* persian) {
        of.app.core.Holder<MainPlayer>().Replace<PlayerUsername>(language == "fa" ? persian : english);
    };

    take("Loading", 300);
    Expect(game.WaitFor(screens::MainMenu), "the menu is shown");
    name(game.player, "Darya", "دریا");
    name(game.rival, "Sindbad", "سندباد");
    take("MainMenu", 2500);
    game.player.app.navigator.Send("Landing", "ShowNotEnoughCoin");
    take("Message");
    Expect(game.Click("shop"), "the message leads to the shop");
    take("ShopTab", 1500);
    Expect(game.Click("tabSettings"), "settings open");
    take("Settings");
    Expect(game.Click("tabMain"), "the menu is left as it was");
    for (const auto& [tab, picture] : {std::pair{"tabFleet", "FleetTab"}, {"tabWeapons", "WeaponsTab"}}) {
        Expect(game.Click(tab), "the tab opens");
        take(picture, 1500);
    }
    Expect(game.Click("tabMain"), "the menu is left as it was");
    Expect(game.Click("profile"), "the profile opens");
    take("Profile", 1200);
    Expect(game.Click("rename"), "the name can be changed");
    take("NameDialog");
    Expect(game.Click("close"), "the name dialog closes");
    game.Wait(500);
    Expect(game.Click("back"), "the profile closes");
    game.Wait(500);
    game.player.app.game.Create().Set<ShowReconnectPopUp>();
    take("ReturnQuestion");
    Expect(game.Click("leave"), "the player does not go back");
    game.Wait(500);
    game.player.app.game.Create().Add<ReconnectFailed>(ReconnectFailCause::Disconnected_DontCleanUpPrefs);
    take("ReturnFailed");
    Expect(game.Click("understood"), "the reason has been read");
    game.Wait(500);

    Expect(game.Click("play"), "play is pressed");
    Expect(game.WaitFor(screens::Boosters), "boosters are offered");
    take("Boosters", 1200);
    Expect(game.Click("continue"), "the boosters are left");
    Expect(game.WaitFor(screens::ChooseWeapons), "weapons are chosen");
    take("ChooseWeapons", 1200);
    Expect(game.Click("continue"), "the weapons are left");
    Expect(game.WaitFor(screens::BoardSetUp), "the fleet can be placed");
    take("FleetSetup", 1500);
    Expect(game.Click("start"), "start is pressed");
    Expect(game.WaitFor(screens::MatchMaking), "the search begins");
    take("Search", 1800);
    game.BringRival();
    Expect(game.WaitFor(screens::MatchFound), "an opponent is found");
    take("MatchFound", 1900);
    Expect(game.WaitFor(screens::GameBoard), "the board is shown");

    game.playsItself = true;
    game.player.pace = game.rival.pace = 1.2f;
    game.haste = 2;
    const auto shots = [&] { return game.player.app.game.With<OtherPlayerTile, Destroyed>().size(); };
    const auto isSunk = [&] { return !game.player.app.game.With<OtherPlayerShip, Destroyed>().empty(); };
    Expect(game.WaitUntil([&] { return shots() > 12 && isSunk(); }, 200), "a ship sinks");
    game.haste = 1;
    take("MatchSinking", 1500);
    game.playsItself = false;
    const auto isMine = [&] { return game.player.app.game.Holder<SelfPlayer>().Has<Turn>(); };
    Expect(game.WaitUntil(isMine, 60), "it is the player's turn");
    game.Wait(1500);
    game.Click("weaponBomb");
    game.Wait(100);
    QQuickItem* sea = game.Find("target");
    game.Click(*sea, {sea->width() * 5.5 / 8, sea->height() * 4.5 / 8});
    take("MatchBoard", 900);
    game.rival.app.lifeCycle.PauseAction();
    take("OpponentAway", 1500);
    game.rival.app.lifeCycle.ResumeAction();
    game.rivalActs = false;
    game.playsItself = true;
    game.haste = 12;
    Expect(game.WaitFor(screens::Victory, 200), "the match is won");
    game.haste = 1;
    game.playsItself = false;
    take("Victory", 4500);

    Expect(game.Click("menu"), "the result is left");
    take("CoinsWon", 1100);
    const auto isStepWon = [&] { return game.player.app.rewards.Now() == RewardShow::Scene::Step; };
    Expect(game.WaitUntil(isStepWon, 20), "the first step of the road is complete");
    take("RewardWon", 1500);
    Expect(game.Click("use"), "the new face is put on");
    const auto isOver = [&] { return game.player.app.rewards.Now() == RewardShow::Scene::None; };
    while (!isOver()) {
        game.Wait(500);
        if (game.Find("continue"))
            game.Click("continue");
    }
    Expect(game.Click("play"), "there is another match");
    Expect(game.GoOnToFleet(), "the fleet can be placed again");
    game.Click("start");
    Expect(game.WaitFor(screens::GameBoard, 40), "a second match begins");
    game.Click("quit");
    take("GiveUp");
    game.Click("surrender");
    Expect(game.WaitFor(screens::Defeat), "giving up is a defeat");
    take("Defeat", 2500);
    return 0;
}
