#include "ui/clans_view.h"
#include "ui/shown_game.h"

#include "app/navigator.h"
#include "app/ui_components.h"
#include "backend/accounts_game.h"
#include "backend/backend.h"
#include "backend/operations.h"
#include "clans/clans.h"
#include "economy/economy.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

#include <gtest/gtest.h>

namespace {

struct ClansViewTest : testing::Test {
    struct Member : AccountsGame {
        using AccountsGame::AccountsGame;

        Clans& clans = app.clans;
        ClansView view{app};
    };

    ClansViewTest()
    {
        ChangeAccount(other.app.session, {.avatarUrl = R"({"DisplayName": "Omid"})"}, [](const auto&) {});
        Pass();
        const auto& coin = *founder.app.catalog.Find<data::Currency>("coin");
        founder.app.economy.wallet.Set(coin, 5000);
        founder.clans.Create({.name = "Sea Wolves", .description = "We play", .province = "23", .isOpen = false});
        Pass();
        other.clans.Join(founder.clans.Page().own->id);
        Pass();
        founder.clans.Act(other.app.session.UserId(), MemberAct::Accept);
        Pass();
        other.clans.Open();
        Pass();
    }

    void Pass()
    {
        for (int frame = 0; frame < 20; ++frame)
            for (AccountsGame* game : {&founder, &other})
                game->Frame(1);
    }

    /// The newest entry of the chat, or one before it.
    static QVariantMap Last(const Member& member, int before = 0)
    {
        const auto& entries = *member.view.property("entries").value<RowList*>();
        return entries.rowCount() > before ? entries.data(entries.index(before)).toMap() : QVariantMap();
    }

    TestAccountsServer server;
    Member founder{server}, other{server};
};

} // namespace

TEST_F(ClansViewTest, EventsShowPlayerConcerned)
{
    founder.clans.Act(other.app.session.UserId(), MemberAct::Promote);
    Pass();
    EXPECT_EQ(Last(founder)["kind"].toString(), "promoted");
    EXPECT_EQ(Last(founder)["name"].toString(), "Omid");
}

TEST_F(ClansViewTest, BadWordsAreMarkedForAuthorAndTextIsEscaped)
{
    founder.clans.Say("<b>oh</b>\nSHIT & <img src='http://nowhere/a.png'>");
    Pass();
    EXPECT_EQ(
        Last(founder)["marked"].toString(),
        "&lt;b&gt;oh&lt;/b&gt;<br><font color=\"yellow\">SHIT</font> &amp; &lt;img src='http://nowhere/a.png'&gt;");
    EXPECT_NE(Last(other)["kind"].toString(), "text") << "hidden from other players";
}

TEST_F(ClansViewTest, OnlyAdminsSeeJoinRequests)
{
    Member applicants[]{Member(server), Member(server), Member(server)};
    for (Member& applicant : applicants) {
        applicant.Frame();
        applicant.clans.Join(founder.clans.Page().own->id);
        applicant.Frame();
    }
    Pass();
    EXPECT_EQ(Last(founder)["kind"].toString(), "request");
    EXPECT_EQ(Last(founder, 2)["kind"].toString(), "joined") << "many requests do not hide the chat";
    EXPECT_EQ(founder.view.News(), 3) << "requests are answered in the chat";
    EXPECT_EQ(Last(other)["kind"].toString(), "joined");
    EXPECT_EQ(other.view.News(), 0);
}

TEST_F(ClansViewTest, OnlyAdminsCanActOnOthers)
{
    const auto rights = [](const Member& member) {
        const auto& people = *member.view.property("members").value<RowList*>();
        QStringList all;
        for (int row = 0; row < people.rowCount(); ++row)
            if (const QVariantMap person = people.data(people.index(row)).toMap(); !person["you"].toBool())
                all += person["can"].toStringList();
        return all;
    };
    EXPECT_EQ(rights(founder), (QStringList{"promote", "kick"}));
    EXPECT_EQ(rights(other), QStringList());
}

/// The list can change while a menu is open.
TEST_F(ClansViewTest, ActionsApplyToRoleThatPlayerHasSeen)
{
    const QString id = QString::fromStdString(other.app.session.UserId());
    for (int tap = 0; tap < 2; ++tap) {
        founder.view.act(id, "member", "promote");
        Pass();
    }
    const auto& members = founder.clans.Page().members;
    EXPECT_EQ(std::ranges::count(members, RolesEnum::Superadmin, &ClanMember::role), 1);
    EXPECT_EQ(std::ranges::count(members, RolesEnum::Admin, &ClanMember::role), 1);
}

TEST_F(ClansViewTest, MembersAppearWithTheirNames)
{
    Member visitor(server);
    visitor.Frame();
    visitor.clans.LookAt(founder.clans.Page().own->id);
    QVariantList people;
    for (int frame = 0; frame < 20 && people.empty(); ++frame) {
        visitor.Frame(1);
        people = visitor.view.ViewedMembers();
    }
    ASSERT_EQ(people.size(), 2);
    EXPECT_TRUE(std::ranges::any_of(people, [](const QVariant& row) { return row.toMap()["name"] == "Omid"; }));
}

TEST_F(ClansViewTest, TextCanBeSentSoonAfterLongInterruption)
{
    server.isDown = true;
    founder.Frame(200, 1); // the retry delays have grown
    server.isDown = false;
    for (int tap = 0; tap < 2; ++tap) {
        founder.view.say("Ahoy!");
        founder.Frame(20);
    }
    EXPECT_EQ(Last(founder)["text"].toString(), "Ahoy!");
}

TEST_F(ClansViewTest, RemovedPlayerIsNotified)
{
    std::string told;
    const auto listening = other.app.ui.OnAdded<UiMessage>([&](const UiMessage& message) { told = message.value; });
    other.app.navigator.Send("Loading", "Finished");
    other.app.navigator.Send(screens::MyClan.category, screens::MyClan.name);
    Pass();
    EXPECT_EQ(other.app.navigator.Current(), screens::MyClan);
    founder.clans.Act(other.app.session.UserId(), MemberAct::Kick);
    Pass();
    EXPECT_EQ(other.app.navigator.Current(), screens::Clans);
    EXPECT_EQ(told, "clanLost");
}

TEST(ClanScreens, CreateClanAndAcceptRequests)
{
    TestAccountsServer server;
    AccountsGame founder(server), first(server), second(server);
    ShownWindow window(founder.app, founder.device.texts, "en", [&] {
        for (AccountsGame* game : {&founder, &first, &second})
            game->Frame(1);
    });
    ASSERT_TRUE(window.WaitFor(screens::MainMenu));
    founder.app.economy.wallet.Set(*founder.app.catalog.Find<data::Currency>("coin"), 5000);
    ASSERT_TRUE(window.Click("clan"));
    ASSERT_TRUE(window.Click("createClan"));
    QQuickItem* form = window.WaitFor("name");
    ASSERT_TRUE(form);
    while (!form->property("province").isValid())
        form = form->parentItem();
    for (const auto& [name, value] : std::map<const char*, QVariant>{{"name", "Sea Wolves"},
                                                                     {"description", "We play"},
                                                                     {"badge", 3},
                                                                     {"province", "23"},
                                                                     {"open", false},
                                                                     {"level", 10}})
        form->setProperty(name, value);
    ASSERT_TRUE(window.Click("create"));
    const std::optional<Clan>& clan = founder.app.clans.Page().own;
    ASSERT_TRUE(window.WaitUntil([&] { return clan && clan->level == 10; }));
    EXPECT_EQ(clan->badge, 3);
    EXPECT_EQ(clan->province, "23");
    EXPECT_FALSE(clan->isOpen);

    first.app.clans.Join(clan->id);
    ASSERT_TRUE(window.Click("chat") && window.Click("accept"));
    EXPECT_TRUE(window.WaitUntil([&] { return first.app.clans.Page().own.has_value(); }));
    second.app.clans.Join(clan->id);
    ASSERT_TRUE(window.Click("members") && window.Click("asking") && window.Click("accept"));
    EXPECT_TRUE(window.WaitUntil([&] { return second.app.clans.Page().own.has_value(); }));

    QQuickItem* screen = window.WaitFor("leave");
    while (!screen->property("loading").isValid())
        screen = screen->parentItem();
    screen->setProperty("loading", true);
    ASSERT_TRUE(window.Click("leave"));
    EXPECT_FALSE(window.WaitFor("goAway", 2)) << "the clan may already be left";
}

TEST(ClanScreens, UnsentTextReturnsToField)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(import Korvane
        MyClan {
            clan: ({ badge: 0, name: "", description: "", province: "", members: 1, seats: 50, open: true, level: 1 })
            people: []
            entries: []
        })",
                      {});
    const std::unique_ptr<QObject> screen(component.createWithInitialProperties({{"unsentText", "Lost before"}}));
    ASSERT_TRUE(screen) << qPrintable(component.errorString());
    const auto draft = [&screen] { return screen->property("draft").toString(); };
    EXPECT_EQ(draft(), "Lost before");
    EXPECT_TRUE(screen->property("unsent").toBool());
    auto* const input = screen->findChild<QObject*>("draft")->property("input").value<QObject*>();
    for (const QString next : {"", "Anyone?"}) { // written while the text is being sent
        for (const bool isSent : {true, false}) {
            screen->setProperty("draft", "Ahoy!");
            screen->setProperty("sending", true);
            screen->setProperty("unsentText", "");
            EXPECT_EQ(draft(), "");
            screen->setProperty("draft", next);
            screen->setProperty("sending", false);
            screen->setProperty("unsentText", isSent ? "" : "Ahoy!");
            EXPECT_EQ(draft(), isSent ? next : ("Ahoy! " + next).trimmed());
            EXPECT_EQ(screen->property("unsent").toBool(), !isSent);
            EXPECT_TRUE(isSent || input->property("cursorPosition") == input->property("length"));
        }
        screen->setProperty("unsentText", ""); // it was delivered, but the response was lost
        EXPECT_EQ(draft().trimmed(), next);
    }

    screen->setProperty("draft", "");
    const auto* const send = screen->findChild<QQuickItem*>("send");
    EXPECT_FALSE(send->isEnabled());
    QInputMethodEvent word("Aho", {}); // that an on-screen keyboard can still change
    QCoreApplication::sendEvent(input, &word);
    EXPECT_TRUE(send->isEnabled());

    const qreal place = send->y();
    screen->setProperty("draft", "One\ntwo\nthree");
    EXPECT_EQ(send->y(), place) << "the button stays in place while the field grows";
}

TEST(ClanScreens, ScrollToNewestText)
{
    int drawn = 0;
    RowList entries;
    QVariantList rows;
    const auto hear = [&](int count) {
        for (; count > 0; --count)
            rows.push_front(QVariantMap{{"id", rows.size()}, {"kind", "text"}, {"age", 1}, {"text", "Ahoy!"}});
        entries.Show(rows);
    };
    hear(50);
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(import Korvane
        MyClan {
            width: 540
            height: 960
            clan: ({ badge: 0, name: "", description: "", province: "", members: 1, seats: 50, open: true, level: 1 })
            people: []
            tab: "chat"
        })",
                      {});
    const std::unique_ptr<QObject> screen(
        component.createWithInitialProperties({{"entries", QVariant::fromValue(&entries)}}));
    ASSERT_TRUE(screen) << qPrintable(component.errorString());
    QQuickWindow window;
    window.resize(540, 960);
    qobject_cast<QQuickItem*>(screen.get())->setParentItem(window.contentItem());
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
    auto* const texts = screen->findChild<QQuickItem*>("texts");
    const auto isNewestSeen = [texts] { return texts->property("contentY").toReal() + texts->height() >= 0; };
    QMetaObject::invokeMethod(texts, "positionViewAtEnd"); // scrolls to the oldest text
    EXPECT_FALSE(isNewestSeen());
    QMetaObject::invokeMethod(screen.get(), "said", Q_ARG(QString, "Ahoy!"));
    hear(20);
    QTest::qWait(1000);
    EXPECT_TRUE(isNewestSeen());

    QObject::connect(&window, &QQuickWindow::frameSwapped, &window, [&drawn] { ++drawn; });
    QTest::qWait(1000);
    EXPECT_LT(drawn, 3);

    QMetaObject::invokeMethod(texts, "positionViewAtEnd");
    for (const char* tab : {"members", "chat"})
        screen->setProperty("tab", tab);
    EXPECT_TRUE(isNewestSeen()) << "the chat opens at the newest text";
}

TEST(ClanScreens, StayInPlaceWhileOwnTextIsScrolled)
{
    TestAccountsServer server;
    AccountsGame player(server);
    player.app.economy.wallet.Set(*player.app.catalog.Find<data::Currency>("coin"), 5000);
    ShownWindow game(player.app, player.device.texts, "en", [&] { player.Frame(1); });
    ASSERT_TRUE(game.WaitFor(screens::MainMenu) && game.Click("clan") && game.Click("createClan"));
    QQuickItem* const field = game.WaitFor("description");
    ASSERT_TRUE(field);
    auto* const input = field->property("input").value<QQuickItem*>();
    QQuickWindow& window = game.Window();
    window.requestActivate();
    ASSERT_TRUE(QTest::qWaitForWindowActive(&window));
    const auto lift = [&window] { return window.property("lift").toReal(); };
    window.setProperty("keyboard", .45 * window.height());
    game.WaitFor("name")->property("input").value<QQuickItem*>()->forceActiveFocus();
    QTest::keyClick(&window, Qt::Key_Tab);
    ASSERT_TRUE(input->hasActiveFocus());
    input->setProperty("text", QString("Ahoy!\n").repeated(20));
    input->setProperty("cursorPosition", 120);
    game.Wait(300);
    const qreal before = lift();
    input->parentItem()->parentItem()->setProperty("contentY", 0);
    game.Wait(300);
    EXPECT_EQ(lift(), before);
}

/// An on-screen keyboard covers nearly half of the screen.
TEST(ClanScreens, KeepFieldAndLastTextsAboveKeyboard)
{
    constexpr char chat[] = R"(import Korvane
        MyClan {
            clan: ({ badge: 0, name: "Sea Wolves", description: "", province: "23", members: 2, seats: 50, open: true, level: 1 })
            people: []
            draft: "four\nlines\nof\ntext"
        })";
    constexpr char search[] = "import Korvane; Clans { price: 1000 }";
    const QVariantMap clan{{"id", "a"}, {"badge", 0}, {"name", "Sea Wolves"}, {"members", 2}, {"seats", 50}};
    const QVariantMap said{
        {"id", "b"}, {"kind", "text"}, {"name", "Omid of the Seven Seas"}, {"age", 1}, {"text", "OK"}};
    struct {
        const char *source, *rows, *row, *field;
        QVariantMap last;
    } const cases[]{{chat, "entries", "entry", "draft", said}, {search, "clans", "clan", "clanName", clan}};

    QQmlEngine engine;
    for (const QString language : {"en", "fa"})
        for (const QSize size : {QSize(540, 960), QSize(360, 640)})
            for (auto [source, rows, row, field, last] : cases) {
                SCOPED_TRACE(testing::Message() << field << ' ' << size.width() << ' ' << qPrintable(language));
                engine.setUiLanguage(language);
                QQuickWindow window;
                window.resize(size);
                RowList list;
                list.Show({last});
                QQmlComponent component(&engine);
                component.setData(source, {});
                const std::unique_ptr<QObject> made(
                    component.createWithInitialProperties({{rows, QVariant::fromValue(&list)}}));
                auto* const screen = qobject_cast<QQuickItem*>(made.get());
                ASSERT_TRUE(screen) << qPrintable(component.errorString());
                screen->setParentItem(window.contentItem());
                screen->setSize(size);
                const qreal keyboard = .45 * size.height();
                screen->setProperty("keyboard", keyboard / screen->property("unit").toReal());
                window.show();
                ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
                screen->setProperty("tab", "chat");
                QTest::qWait(50); // the layout of the text is updated when it is drawn

                const auto placeOf = [&](auto isIt) {
                    for (QList<QQuickItem*> items{screen}; !items.empty(); items += items.takeFirst()->childItems())
                        if (isIt(*items.front()))
                            return items.front()->mapRectToScene(items.front()->boundingRect());
                    return QRectF();
                };
                const QRectF written = placeOf([&](QQuickItem& item) { return item.objectName() == field; });
                const QRectF read = placeOf([&](QQuickItem& item) { return item.property(row).toMap() == last; });
                const QRectF seen(0, 0, size.width(), size.height() - keyboard);
                EXPECT_TRUE(!written.isEmpty() && seen.contains(written)) << written.bottom();
                EXPECT_TRUE(!read.isEmpty() && seen.contains(read)) << read.top() << " to " << read.bottom();
                EXPECT_FALSE(written.intersects(read));
            }
}
