// Plays a match in the window, visits the other screens, and saves a screenshot of each.
// Usage: pictures FOLDER en|fa [WIDTH HEIGHT]
#include "ui/shown_game.h"

#include "app/life_cycle_service.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/accounts_game.h"
#include "board/components.h"
#include "clans/clans.h"
#include "collection/commands.h"
#include "economy/economy.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "player/username.h"
#include "progression/reward_show.h"

#include <QDir>
#include <QGuiApplication>

#include <deque>

namespace {

void Expect(bool happened, const char* what)
{
    if (!happened)
        qFatal("It did not happen: %s", what);
}

/// Reports each text that does not fit its item or the window, once.
void LookForCutWords(const QQuickItem& item, const char* picture)
{
    static QStringList told;
    for (const QQuickItem* child : item.childItems()) {
        if (!child->isVisible() || !child->opacity())
            continue;
        const QString words = child->property("text").toString();
        const QSizeF room = child->size(),
                     needed(child->property("contentWidth").toReal(), child->property("contentHeight").toReal());
        const QRectF place = child->mapRectToScene({{}, room});
        const bool isCut = child->property("truncated").toBool() || needed.width() > room.width() + 1 ||
            (child->property("lineCount").toInt() > 1 && needed.height() > room.height() + 1) || place.left() < 0 ||
            place.right() > child->window()->width();
        if (child->inherits("QQuickText") && !words.isEmpty() && isCut && !told.contains(words)) {
            told << words;
            qInfo("%s cuts \"%s\": %g x %g in %g x %g at %g, %g", picture, qPrintable(words), needed.width(),
                  needed.height(), room.width(), room.height(), place.x(), place.y());
        }
        LookForCutWords(*child, picture);
    }
}

/// Takes the screenshots for one language.
struct Camera {
    void Take(ShownWindow& game, const char* name, int settle = 1000) const
    {
        game.Wait(settle);
        LookForCutWords(*game.Window().contentItem(), name);
        const QString file = folder.filePath(QStringLiteral("%1-%2.jpg").arg(name, language));
        Expect(game.Window().grabWindow().save(file, nullptr, 90), "the picture is saved");
    }
    /// Returns the text for the current language.
    const char* Say(const char* english, const char* persian) const { return language == "fa" ? persian : english; }

    QDir folder;
    QString language;
    QSize size;
};

void PlayMatches(const Camera& camera)
{
    ShownGame game(camera.language, 5);
    game.Window().resize(camera.size);
    const auto take = [&](const char* name, int settle = 1000) { camera.Take(game, name, settle); };
    const auto name = [&](HeadlessGame& of, const char* word) {
        of.app.core.Holder<MainPlayer>().Replace<PlayerUsername>(word);
    };

    Expect(game.WaitUntil([&] { return game.Find("stage"); }), "the game is drawn");
    take("Loading", 0);
    Expect(game.WaitFor(screens::MainMenu), "the menu is shown");
    name(game.player, camera.Say("Darya", "دریا"));
    name(game.opponent, camera.Say("Sindbad", "سندباد"));
    take("MainMenu", 2500);
    game.player.app.ui.Create().Add<UiMessage>("notEnoughCoins");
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
    game.player.app.matchFlow = {.stage = MatchFlow::Stage::ReturnOffered, .left = 60};
    take("ReturnQuestion");
    Expect(game.Click("leave"), "the player does not go back");
    game.Wait(500);
    game.player.app.matchFlow.notice = MatchFlow::Notice::NoConnection;
    take("ReturnFailed");
    Expect(game.Click("understood"), "the reason has been read");
    game.Wait(500);

    game.player.app.save.SetString(SavedKeys::PlayedMatchCounter, "3");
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
    game.LetOpponentJoin();
    Expect(game.WaitFor(screens::MatchFound), "an opponent is found");
    take("MatchFound", 1900);
    Expect(game.WaitFor(screens::GameBoard), "the board is shown");

    game.playsItself = true;
    game.player.pace = game.opponent.pace = 1.2f;
    game.speed = 2;
    const auto shots = [&] { return game.player.app.game.With<OtherPlayerTile, Destroyed>().size(); };
    const auto isSunk = [&] { return !game.player.app.game.With<OtherPlayerShip, Destroyed>().empty(); };
    Expect(game.WaitUntil([&] { return shots() > 12 && isSunk(); }, 200), "a ship sinks");
    game.speed = 1;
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
    game.opponent.app.lifeCycle.PauseAction();
    take("OpponentAway", 1500);
    game.opponent.app.lifeCycle.ResumeAction();
    game.opponentActs = false;
    game.playsItself = true;
    game.speed = 12;
    Expect(game.WaitFor(screens::Victory, 200), "the match is won");
    game.speed = 1;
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
    Expect(game.Click("star5"), "the player is asked what he thinks of the game");
    take("RateSheet");
    Expect(game.Click("close"), "he says nothing");
    game.Wait(500);
    Expect(game.Click("play"), "there is another match");
    Expect(game.GoOnToFleet(), "the fleet can be placed again");
    game.Click("start");
    Expect(game.WaitFor(screens::GameBoard, 40), "a second match begins");
    game.Click("quit");
    take("GiveUp");
    game.Click("surrender");
    Expect(game.WaitFor(screens::Defeat), "giving up is a defeat");
    take("Defeat", 2500);
}

/// Lets the player wear items that have not been won yet.
void Dress(AccountsGame& game, std::initializer_list<const char*> items)
{
    for (const char* item : items) {
        game.app.economy.inventory.Create(*game.app.catalog.Find<data::InventoryItemDefinition>(item));
        UseItem(game.app, item);
    }
}

void Win(AccountsGame& game, std::int64_t trophies)
{
    game.app.economy.wallet.Set(*game.app.catalog.Find<data::Currency>("leaderboardTrophy"), trophies);
}

void VisitPeople(const Camera& camera)
{
    TestAccountsServer server;
    AccountsGame player(server);
    std::deque<AccountsGame> others;
    const struct {
        const char *english, *persian, *avatar, *frame, *title;
    } people[] = {
        {"Sindbad", "سندباد", "avatar3", "frame4", "title9"},
        {"Mahnaz", "مهناز", "avatar4", "frame7", "title4"},
        {"Captain Pearl", "ناخدا مروارید", "avatar7", "frame2", "title12"},
        {"Omid", "امید", "avatar1", "frame1", "title1"},
        {"Sea Star", "ستاره دریا", "avatar5", "frame3", "title6"},
        {"Kaveh", "کاوه", "avatar9", "frame5", "title3"},
    };
    const auto settle = [&] {
        for (int frame = 0; frame < 40; ++frame) {
            player.Frame(1);
            for (AccountsGame& other : others)
                other.Frame(1);
        }
    };
    const auto enter = [&](AccountsGame& game, const char* name, std::int64_t trophies) {
        settle();
        SetPlayerUsername(game.app, name);
        Win(game, trophies);
    };
    int trophies = 396;
    for (const auto& [english, persian, avatar, frame, title] : people) {
        AccountsGame& other = others.emplace_back(server);
        enter(other, camera.Say(english, persian), trophies -= 48);
        Dress(other, {avatar, frame, title});
    }
    enter(player, camera.Say("Darya", "دریا"), 132);
    settle();

    const auto found = [&](AccountsGame& founder, const char* name, const char* about, bool isOpen, int badge) {
        founder.app.economy.wallet.Set(*founder.app.catalog.Find<data::Currency>("coin"), 5000);
        Expect(founder.app.clans.Create({name, about, "23", badge, 10, isOpen}).empty(), "a clan is founded");
        settle();
    };
    found(others[0], camera.Say("Sea Wolves", "گرگ‌های دریا"),
          camera.Say("We play every evening", "هر شب بازی می‌کنیم"), true, 4);
    found(others[3], camera.Say("Calm Waters", "آب‌های آرام"),
          camera.Say("Friends and family", "دوستان و خانواده"), false, 11);

    ShownWindow game(player.app, player.device.texts, camera.language, [&] {
        player.Frame(1);
        for (AccountsGame& other : others)
            other.Frame(1);
    });
    game.Window().resize(camera.size);
    const auto take = [&](const char* name, int settle = 1000) { camera.Take(game, name, settle); };
    Expect(game.WaitFor(screens::MainMenu), "the menu is shown");
    Expect(game.Click("leaderboards"), "the leaderboards open");
    take("Leaderboards", 2000);
    Expect(game.Click("back"), "the leaderboards close");
    Expect(game.Click("clan"), "the clans open");
    take("Clans", 1500);
    Expect(game.Click("createClan"), "a clan can be founded");
    take("CreateClan");
    Expect(game.Click("back"), "the form closes");

    AccountsGame& captain = others[0];
    for (AccountsGame* joiner : {&others[1], &others[2], &player}) {
        joiner->app.clans.Open();
        settle();
        joiner->app.clans.Join(captain.app.clans.Page().own->id);
        settle();
    }
    captain.app.clans.Say(camera.Say("Welcome aboard, Darya!", "خوش آمدی دریا!"));
    settle();
    player.app.clans.Say(camera.Say("Ahoy! Who plays tonight?", "سلام! امشب کی بازی می‌کند؟"));
    settle();
    others[1].app.clans.Say(camera.Say("Me, after nine", "من، بعد از ساعت نه"));
    take("MyClan", 2000);
    Expect(game.Click("chat"), "the chat opens");
    take("ClanChat");
}

} // namespace

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments();
    if (arguments.size() < 3)
        qFatal("pictures FOLDER en|fa [WIDTH HEIGHT]");
    const Camera camera{
        arguments[1], arguments[2], {arguments.value(3, "540").toInt(), arguments.value(4, "960").toInt()}};
    qputenv("KORVANE_STORE_PAGE", "https://example.org");
    PlayMatches(camera);
    VisitPeople(camera);
    return 0;
}
