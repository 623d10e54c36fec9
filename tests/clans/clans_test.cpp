#include "clans/clans.h"

#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/accounts_game.h"
#include "backend/accounts_socket.h"
#include "backend/operations.h"
#include "clans/components.h"
#include "economy/economy.h"
#include "temporary_folder.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct ClanPlayer : AccountsGame {
    using AccountsGame::AccountsGame;

    Clans& clans = app.clans;
    const ClanPage& page = app.clans.Page();
    std::string lastMessage; ///< the last message shown above the screens
    Subscription listening =
        app.ui.OnAdded<UiMessage>([this](const UiMessage& message) { lastMessage = message.value; });

    std::string Id() const { return app.session.UserId(); }
    std::int64_t Coins() const { return app.economy.Balance("coin"); }
    void AddCoins() { app.economy.wallet.Set(*app.catalog.Find<data::Currency>("coin"), 5000); }

    /// Joins the only clan in the list.
    void Join()
    {
        clans.Open();
        Frame();
        ASSERT_THAT(page.clansToJoin, SizeIs(1));
        clans.Join(page.clansToJoin[0].id);
        Frame();
    }
    void CreateClan(bool isOpen = true)
    {
        AddCoins();
        EXPECT_THAT(clans.Create({"Sea Wolves", "We play", "23", 4, 10, isOpen}), IsEmpty());
        Frame(20);
    }
    std::vector<std::string> Texts() const
    {
        std::vector<std::string> texts;
        for (const ClanMessage& message : page.messages)
            if (message.type == ClanMessageType::ChatMessage)
                texts.push_back(message.text);
        return texts;
    }
    RolesEnum RoleOf(const ClanPlayer& other) const
    {
        const auto found = std::ranges::find(page.members, other.Id(), &ClanMember::userId);
        return found == page.members.end() ? RolesEnum::NoClan : found->role;
    }
};

/// Runs frames for all players until all requests have been answered.
void Pass(std::initializer_list<ClanPlayer*> players, int frames = 20)
{
    for (; frames > 0; --frames)
        for (ClanPlayer* player : players)
            player->Frame(1);
}

TEST(Clans, CanBeCreatedJoinedAndChattedIn)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    ASSERT_TRUE(founder.page.own);
    EXPECT_EQ(founder.page.own->name, "Sea Wolves");
    EXPECT_EQ(founder.page.own->badge, 4);
    EXPECT_EQ(founder.page.own->level, 10);
    EXPECT_EQ(founder.Coins(), 4000);

    other.Join();
    Pass({&founder, &other});
    EXPECT_TRUE(other.page.own);
    EXPECT_EQ(founder.RoleOf(other), RolesEnum::Member);
    EXPECT_FALSE(other.page.isLoading);

    EXPECT_FALSE(other.clans.Say(" "));
    EXPECT_TRUE(other.clans.Say("Ahoy!"));
    EXPECT_FALSE(other.clans.Say("Ahoy!")) << "another text is being sent";
    EXPECT_TRUE(founder.clans.Say("Welcome"));
    founder.clans.Handle(ChatEntry{.channelId = "of another clan",
                                   .messageId = "m",
                                   .content = R"({"message": "late"})",
                                   .createTime = "2026-12-22T19:05:55Z"});
    Pass({&founder, &other});
    founder.clans.Handle(ChatEntry{.channelId = "3." + founder.page.own->id + "..",
                                   .messageId = founder.page.messages.back().id,
                                   .content = R"({"message": "twice"})",
                                   .createTime = "2026-12-22T19:05:55Z"});
    EXPECT_THAT(founder.Texts(), ElementsAre("Ahoy!", "Welcome"));
    EXPECT_EQ(founder.Texts(), other.Texts());
    EXPECT_FALSE(other.page.isSending);
}

TEST(Clans, AdmitAcceptedRequests)
{
    TestAccountsServer server;
    ClanPlayer founder(server), one(server), two(server);
    Pass({&founder, &one, &two});
    founder.CreateClan(false);
    for (ClanPlayer* applicant : {&one, &two}) {
        applicant->Join();
        EXPECT_FALSE(applicant->page.own);
        EXPECT_THAT(applicant->page.joinRequests, SizeIs(1));
    }
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::JoinRequest);
    one.clans.LookAt(founder.page.own->id);
    Pass({&founder, &one});
    EXPECT_EQ(one.page.viewedClan.members, 1) << "players who only want to join are not counted";
    EXPECT_EQ(founder.page.own->members, 1);
    founder.clans.Act(two.Id(), MemberAct::Kick);
    for (int frame = 0; frame < 20 && founder.page.isLoading; ++frame)
        founder.Frame(1);
    EXPECT_EQ(founder.RoleOf(two), RolesEnum::NoClan) << "the screen is blocked until the list is up to date";
    founder.clans.Act(one.Id(), MemberAct::Accept);
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::Member);
    Pass({&founder, &one, &two});
    EXPECT_TRUE(one.page.own);
    EXPECT_THAT(two.page.joinRequests, IsEmpty()) << "a rejected player can ask again";

    founder.clans.Act(one.Id(), MemberAct::Promote);
    Pass({&founder, &one});
    EXPECT_EQ(one.RoleOf(one), RolesEnum::Admin);
    founder.clans.Act(one.Id(), MemberAct::Demote);
    Pass({&founder, &one});
    founder.clans.Act(one.Id(), MemberAct::Kick);
    Pass({&founder, &one});
    EXPECT_FALSE(one.page.own);
    EXPECT_TRUE(one.page.isRemoved);
    EXPECT_THAT(one.page.members, IsEmpty());
    EXPECT_THAT(one.page.messages, IsEmpty());
}

TEST(Clans, ForgetWithdrawnRequests)
{
    TestAccountsServer server;
    ClanPlayer founder(server), applicant(server);
    Pass({&founder, &applicant});
    founder.CreateClan(false);
    applicant.Join();
    Pass({&founder});
    ASSERT_EQ(founder.RoleOf(applicant), RolesEnum::JoinRequest);
    LeaveGroup(applicant.app.session, founder.page.own->id, [](const auto&) {});
    Pass({&applicant, &founder});
    EXPECT_EQ(founder.RoleOf(applicant), RolesEnum::NoClan);
    EXPECT_THAT(founder.page.messages, IsEmpty()) << "withdrawing a request does not count as leaving";
}

TEST(Clans, RejectPlayersOfOtherClans)
{
    TestAccountsServer server;
    ClanPlayer closed(server), open(server), applicant(server);
    Pass({&closed, &open, &applicant});
    closed.CreateClan(false);
    applicant.Join();
    open.AddCoins();
    open.clans.Create({"Sharks", "We play", "23"});
    Pass({&open});
    applicant.clans.Join(open.page.own->id);
    closed.clans.Act(applicant.Id(), MemberAct::Accept);
    Pass({&closed});
    EXPECT_EQ(closed.RoleOf(applicant), RolesEnum::JoinRequest);
    Pass({&applicant, &closed});
    EXPECT_EQ(closed.RoleOf(applicant), RolesEnum::NoClan) << "joining a clan withdraws other requests";

    std::vector<ErrorCode> refusals;
    const auto note = [&refusals](const auto& answer) { refusals.push_back(answer.failure.reason); };
    JoinGroup(applicant.app.session, closed.page.own->id, note);
    CreateGroup(applicant.app.session, {.name = "Whales"}, note);
    Pass({&applicant});
    EXPECT_THAT(refusals, ElementsAre(ErrorCode::Forbidden, ErrorCode::Forbidden));
    ASSERT_TRUE(applicant.page.own);
    EXPECT_EQ(applicant.page.own->name, "Sharks");
}

/// On Nakama, two clans can accept a player at the same moment.
TEST(Clans, AreLeftIfPlayerIsInTwo)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.AddCoins();
    other.clans.Create({"Sharks", "We play", "23"});
    Pass({&other});
    server.database.Execute("INSERT INTO member VALUES (?, ?, 2, 0)", {founder.page.own->id, other.Id()});
    other.clans.Handle(Connected());
    Pass({&other});
    ASSERT_TRUE(other.page.own);
    EXPECT_EQ(other.page.own->name, "Sharks");
    EXPECT_EQ(server.database.Rows("SELECT 1 FROM member WHERE account = ?", {other.Id()}).size(), 1u);
}

TEST(Clans, ShowMembersToOthers)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server), joiner(server);
    Pass({&founder, &other, &joiner});
    founder.CreateClan();
    WriteScore(founder.app.session, "korvane_global", 7, [](const auto&) {});
    Pass({&founder});
    other.clans.Open();
    Pass({&other});
    joiner.Join();
    Pass({&joiner});
    ASSERT_THAT(other.page.clansToJoin, SizeIs(1));
    EXPECT_EQ(other.page.clansToJoin[0].members, 1);
    other.clans.LookAt(founder.page.own->id);
    EXPECT_TRUE(other.page.isLoadingMembers);
    Pass({&other});
    EXPECT_FALSE(other.page.isLoadingMembers);
    ASSERT_THAT(other.page.viewedMembers, SizeIs(2));
    EXPECT_EQ(other.page.viewedMembers[0].score, 7);
    EXPECT_EQ(other.page.clansToJoin[0].members, 2);
}

TEST(Clans, ReportWhenFull)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.clans.Open();
    Pass({&other});
    ASSERT_THAT(other.page.clansToJoin, SizeIs(1));
    EXPECT_FALSE(other.page.clansToJoin[0].isFull);
    server.database.Execute("UPDATE clan SET max_count = 1", {});
    other.Join();
    EXPECT_EQ(other.lastMessage, "clanFull");
    EXPECT_TRUE(other.page.clansToJoin[0].isFull);
    EXPECT_FALSE(other.page.isLoading);

    server.database.Execute("UPDATE clan SET max_count = 2", {});
    other.clans.LookAt(other.page.clansToJoin[0].id);
    Pass({&other});
    EXPECT_FALSE(other.page.viewedClan.isFull) << "a member has left";
}

TEST(Clans, CanBeLeftByAllButLastCaptain)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.Join();
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_TRUE(founder.page.own);
    EXPECT_EQ(founder.lastMessage, "lastCaptain");
    other.clans.Leave();
    Pass({&founder, &other});
    EXPECT_FALSE(other.page.own);
    bool isRefused = false;
    const auto listening = other.app.core.OnAdded<OnAccountsEvent>(
        [&](const OnAccountsEvent& event) { isRefused |= std::holds_alternative<ChatRefused>(event.value); });
    server.Start();
    Pass({&founder, &other}, 200);
    EXPECT_FALSE(isRefused) << "former members do not rejoin the chat";
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_FALSE(founder.page.own);
    EXPECT_TRUE(server.database.Row("SELECT 1 FROM clan", {}).is_null())
        << "the clan is dissolved with its last member";
}

TEST(Clans, CanBeLeftAsSoonAsServerIsBack)
{
    TestAccountsServer server;
    ClanPlayer player(server);
    player.Frame();
    player.CreateClan();
    server.isDown = true;
    player.Frame(100, 1);
    server.isDown = false;
    player.clans.Leave();
    player.Frame();
    EXPECT_FALSE(player.page.own);
}

TEST(Clans, RefundPriceIfNotCreated)
{
    TestAccountsServer server;
    ClanPlayer founder(server), late(server);
    Pass({&founder, &late});
    founder.CreateClan();
    late.CreateClan();
    EXPECT_EQ(late.page.creation, ClanPage::Creation::NameTaken);
    EXPECT_EQ(late.Coins(), 5000);
}

TEST(Clans, ArePaidOnceDespiteDoubleTap)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    founder.AddCoins();
    founder.clans.Open();
    founder.Frame(1); // the founder's list of groups is being fetched, without the new one
    for (int tap = 0; tap < 2; ++tap)
        founder.clans.Create({"Sea Wolves", "We play every evening, and whoever loses sings a song.", "23"});
    for (int frame = 0; frame < 10; ++frame) {
        founder.Frame(1);
        EXPECT_EQ(founder.Coins(), 4000);
        EXPECT_NE(founder.page.creation, ClanPage::Creation::Failed);
    }
    ASSERT_TRUE(founder.page.own);
    EXPECT_EQ(server.database.Row("SELECT description FROM clan", {})["description"],
              "We play every evening, and whoever loses sings a\nsong.");
    EXPECT_EQ(founder.Coins(), 4000);
    EXPECT_EQ(founder.lastMessage, "");
}

TEST(Clans, KeepPaymentPendingUntilServerResponds)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    server.isDown = true;
    founder.CreateClan();
    EXPECT_EQ(founder.Coins(), 4000);
    EXPECT_EQ(founder.page.creation, ClanPage::Creation::None) << "the player does not have to wait";
    founder.clans.Create({"Sea Wolves", "We play", "23"});
    EXPECT_EQ(founder.Coins(), 4000) << "the price is taken once";
    server.isDown = false;
    founder.Frame(70, 1);
    EXPECT_EQ(founder.Coins(), 5000);
    EXPECT_FALSE(founder.page.own);
}

TEST(Clans, AcceptAnyTextOfFiveHundredCharacters)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    founder.CreateClan();
    const auto repeat = [](std::string_view what, int times) {
        std::string text;
        for (; times > 0; --times)
            text += what;
        return text;
    };
    const std::vector<std::string> texts{repeat("ش", 300) + repeat("🌊", 100), repeat("\"", 500), repeat("\\", 500),
                                         repeat("\x01", 499) + "!", "<img src=\"http://nowhere/a.png\">"};
    for (const std::string& text : texts) {
        EXPECT_TRUE(founder.clans.Say(text));
        founder.Frame();
    }
    EXPECT_EQ(founder.Texts(), texts);
    EXPECT_EQ(founder.page.pendingText, "");
}

TEST(Clans, SettlePaymentAfterKill)
{
    for (const bool arrived : {false, true}) {
        const TemporaryFolder folder;
        const auto file = folder.path / "save";
        TestAccountsServer server;
        MemoryPreferences secrets;
        {
            ClanPlayer founder(server, file);
            founder.Frame(20);
            founder.AddCoins();
            server.isDown = !arrived;
            server.loseResponsesTo = "POST/v2/group";
            founder.clans.Create({"Sea Wolves", "We play", "23"});
            founder.Frame(1);
            secrets = founder.device.secrets;
        }
        server.isDown = false;
        server.loseResponsesTo = "nothing";
        ClanPlayer again(server, file, secrets);
        again.Frame(30);
        EXPECT_EQ(again.page.own.has_value(), arrived);
        EXPECT_EQ(again.Coins(), arrived ? 4000 : 5000);
    }
}

TEST(Clans, CostFullPriceOrNothingOnAnyFailure)
{
    int founded = 0;
    for (const bool isKilled : {false, true})
        for (int step = 0; step < 8; ++step) {
            SCOPED_TRACE(testing::Message() << (isKilled ? "server killed" : "cut off") << " after " << step);
            TestAccountsServer server;
            ClanPlayer founder(server);
            founder.Frame();
            founder.AddCoins();
            founder.clans.Create({"Sea Wolves", "We play", "23", 0, 10});
            founder.Frame(step);
            if (isKilled)
                server.Start();
            else
                founder.isDisconnected = true;
            founder.Frame(30, 1);
            founder.isDisconnected = false;
            founder.Frame(70, 1);
            const bool isThere = !server.database.Row("SELECT 1 FROM clan", {}).is_null();
            founded += isThere;
            EXPECT_EQ(founder.page.own.has_value(), isThere);
            EXPECT_EQ(founder.Coins(), isThere ? 4000 : 5000);
            EXPECT_TRUE(!isThere || founder.page.own->level == 10);
            EXPECT_NE(founder.page.creation, ClanPage::Creation::Busy);
        }
    EXPECT_GT(founded, 0);
}

TEST(Clans, ArePaidOnceIfCreatedAfterRefund)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    server.delay = "POST/v2/group";
    founder.CreateClan();
    EXPECT_EQ(founder.Coins(), 5000);
    EXPECT_FALSE(founder.page.own);
    server.delay = "nothing";
    server.delayed.at(0)();
    founder.clans.Open();
    founder.Frame();
    ASSERT_TRUE(founder.page.own);
    EXPECT_EQ(founder.page.own->level, 10);
    EXPECT_EQ(founder.Coins(), 4000);
    founder.clans.Open();
    founder.Frame();
    EXPECT_EQ(founder.Coins(), 4000);
}

TEST(Clans, RetrySettingRequiredLevel)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    server.delay = "POST/v2/rpc/update_group_metadata";
    founder.CreateClan();
    ASSERT_TRUE(founder.page.own);
    EXPECT_EQ(founder.page.own->level, 1);
    server.delay = "nothing";
    server.Start();
    founder.Frame(70, 1);
    EXPECT_EQ(founder.page.own->level, 10);
    EXPECT_EQ(founder.Coins(), 4000);
}

TEST(Clans, EndWaitAfterLostSearch)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    other.clans.Open();
    other.Frame();
    EXPECT_THAT(other.page.clansToJoin, IsEmpty());
    founder.CreateClan();
    other.clans.Open();
    other.Frame();
    EXPECT_THAT(other.page.clansToJoin, SizeIs(1)) << "suggestions are loaded when the screen opens";
    for (const char* lost : {"GET/v2/group?", "GET/v2/user/"}) {
        server.loseResponsesTo = lost;
        other.clans.Open();
        other.clans.Search("Sea");
        other.Frame();
        EXPECT_TRUE(other.page.isOffline);
        EXPECT_FALSE(other.page.isLoading);
        server.loseResponsesTo = "nothing";
        other.Frame(3, 1);
        EXPECT_FALSE(other.page.isOffline);
        EXPECT_THAT(other.page.clansToJoin, SizeIs(1));
    }
}

TEST(Clans, AreOfferedAgainAfterBeingSeen)
{
    TestAccountsServer server;
    std::vector<std::unique_ptr<ClanPlayer>> founders;
    for (int i = 0; i < 12; ++i) {
        ClanPlayer& founder = *founders.emplace_back(std::make_unique<ClanPlayer>(server));
        founder.Frame();
        founder.AddCoins();
        founder.clans.Create({"Clan " + std::string(1, char('A' + i)), "We play", "23"});
        founder.Frame(20);
    }
    server.database.Execute("UPDATE clan SET max_count = 1 WHERE name LIKE '%A'");
    ClanPlayer other(server);
    other.Frame();
    const auto names = [&other] {
        std::string names;
        for (const Clan& clan : other.page.clansToJoin)
            names += clan.name.back();
        return names;
    };
    other.clans.Open();
    other.Frame();
    const std::string suggested = names();
    EXPECT_THAT(suggested, SizeIs(10));
    EXPECT_EQ(suggested.find('A'), std::string::npos) << "full clans are not suggested";
    EXPECT_FALSE(std::ranges::is_sorted(suggested)) << "suggestions are in random order";
    other.clans.Search("clan a");
    other.Frame();
    EXPECT_EQ(names(), "A");
    const std::string rest(1, std::string("BCDEFGHIJKL")[std::string("BCDEFGHIJKL").find_first_not_of(suggested)]);
    other.clans.Search("clan " + rest);
    other.Frame(1);
    other.clans.Search("");
    other.Frame();
    EXPECT_EQ(names(), suggested + "A" + rest) << "results of an outdated search do not replace the suggestions";

    founders[suggested[0] - 'A']->clans.Leave();
    founders[suggested[0] - 'A']->Frame();
    other.clans.Join(other.page.clansToJoin.at(0).id);
    other.Frame();
    EXPECT_EQ(names(), suggested.substr(1) + "A" + rest) << "a dissolved clan is removed";
    EXPECT_EQ(other.lastMessage, "clanChanged");
    other.clans.Search("clan ");
    other.Frame();
    EXPECT_TRUE(std::ranges::is_sorted(names())) << "search results keep the server's order";
}

TEST(Clans, ListMembersByScoreAfterRetry)
{
    TestAccountsServer server;
    ClanPlayer founder(server), weak(server), strong(server);
    Pass({&founder, &weak, &strong});
    server.loseResponsesTo = "GET/v2/group/";
    founder.CreateClan();
    EXPECT_THAT(founder.page.members, IsEmpty());
    server.loseResponsesTo = "nothing";
    founder.Frame(70, 1);
    EXPECT_THAT(founder.page.members, SizeIs(1));

    for (auto& [player, score] : {std::pair{&weak, 5}, {&strong, 50}}) {
        WriteScore(player->app.session, "korvane_global", score, [](const auto&) {});
        player->Join();
        Pass({&founder, player});
    }
    const auto ids = [&founder] {
        std::vector<std::string> ids;
        for (const ClanMember& member : founder.page.members)
            ids.push_back(member.userId);
        return ids;
    };
    EXPECT_THAT(ids(), ElementsAre(strong.Id(), weak.Id(), founder.Id()));
    WriteScore(weak.app.session, "korvane_global", 70, [](const auto&) {});
    weak.Frame();
    founder.clans.Open();
    founder.Frame();
    EXPECT_THAT(ids(), ElementsAre(weak.Id(), strong.Id(), founder.Id()));
    server.loseResponsesTo = "GET/v2/leaderboard";
    founder.clans.Open();
    founder.Frame();
    EXPECT_EQ(founder.page.members[0].score, 70) << "keeps the last known score";
}

TEST(Clans, ReportConcurrentChanges)
{
    TestAccountsServer server;
    ClanPlayer founder(server), applicant(server);
    Pass({&founder, &applicant});
    founder.CreateClan(false);
    applicant.Join();
    Pass({&founder});
    founder.isDisconnected = true;
    applicant.clans.Open();
    LeaveGroup(applicant.app.session, founder.page.own->id, [](const auto&) {});
    applicant.Frame();
    founder.isDisconnected = false;
    founder.clans.Act(applicant.Id(), MemberAct::Accept);
    founder.Frame();
    EXPECT_EQ(founder.lastMessage, "clanChanged");
    EXPECT_EQ(founder.RoleOf(applicant), RolesEnum::NoClan);
}

TEST(Clans, HandleTwoAdminsAnsweringSimultaneously)
{
    TestAccountsServer server;
    ClanPlayer founder(server), officer(server), applicant(server);
    Pass({&founder, &officer, &applicant});
    founder.CreateClan(false);
    officer.Join();
    for (const MemberAct act : {MemberAct::Accept, MemberAct::Promote}) {
        Pass({&founder});
        founder.clans.Act(officer.Id(), act);
    }
    Pass({&founder, &officer});
    officer.clans.Open();
    applicant.Join();
    Pass({&founder, &officer});
    ASSERT_EQ(officer.RoleOf(applicant), RolesEnum::JoinRequest);

    founder.clans.Act(applicant.Id(), MemberAct::Accept);
    Pass({&founder});
    ASSERT_EQ(officer.RoleOf(applicant), RolesEnum::JoinRequest) << "the officer has no update yet";
    officer.clans.Act(applicant.Id(), MemberAct::Kick);
    Pass({&founder, &officer});
    EXPECT_EQ(founder.RoleOf(applicant), RolesEnum::Member)
        << "rejecting an accepted request does not remove the member";
    EXPECT_EQ(officer.RoleOf(applicant), RolesEnum::Member);
    EXPECT_EQ(officer.lastMessage, "clanChanged");
}

TEST(Clans, DetectDeliveredTextWithLostResponse)
{
    for (const bool arrives : {false, true}) {
        TestAccountsServer server;
        ClanPlayer founder(server);
        founder.Frame();
        founder.CreateClan();
        founder.clans.Say("Ahoy!"); // an earlier message with the same text
        founder.Frame(20);
        founder.isDisconnected = !arrives;
        founder.clans.Say("Ahoy!");
        founder.isDisconnected = true;
        founder.Frame(20, 1);
        EXPECT_EQ(founder.page.pendingText, "Ahoy!");
        EXPECT_FALSE(founder.page.isSending);
        founder.isDisconnected = false;
        founder.Frame(70, 1);
        EXPECT_EQ(founder.page.pendingText, arrives ? "" : "Ahoy!");
        EXPECT_THAT(founder.Texts(), SizeIs(arrives ? 2 : 1));
    }
}

TEST(Clans, AreLeftOnAllDevicesOfPlayer)
{
    TestAccountsServer server;
    ClanPlayer founder(server);
    founder.Frame();
    founder.CreateClan();
    const std::string clan = founder.page.own->id;
    founder.clans.Handle(ServerNotice{.content = R"({"group_id": "another"})", .code = 1001});
    EXPECT_FALSE(founder.page.isRemoved);
    founder.clans.Say("Farewell");
    founder.Frame();
    DissolveGroup(founder.app.session, clan, [](const auto&) {}); // from another device of the same player
    founder.Frame();
    EXPECT_TRUE(founder.page.own) << "the server does not report this";
    founder.clans.Open();
    founder.Frame();
    EXPECT_FALSE(founder.page.own);
    EXPECT_THAT(founder.page.messages, IsEmpty());
}

TEST(Clans, RemoveDeletedTexts)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.Join();
    for (const char* text : {"one", "two"}) {
        founder.clans.Say(text);
        Pass({&founder, &other});
    }
    const auto said = [&] { return std::ranges::find(founder.page.messages, "one", &ClanMessage::text)->id; };
    other.clans.DeleteMessage(said());
    Pass({&founder, &other});
    EXPECT_THAT(founder.Texts(), ElementsAre("one", "two")) << "players can only delete their own texts";
    founder.clans.DeleteMessage(said());
    Pass({&founder, &other});
    EXPECT_THAT(founder.Texts(), ElementsAre("two"));
    EXPECT_THAT(other.Texts(), ElementsAre("two"));
}

TEST(Clans, ShowHistoryToNewMembers)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    for (int text = 0; text < 30; ++text) {
        server.now += 2; // the rate limit only allows this for a short time
        founder.clans.Say(std::to_string(text));
        founder.Frame();
    }
    other.Join();
    Pass({&founder, &other});
    ASSERT_GE(other.page.messages.size(), 25u);
    EXPECT_LE(other.page.messages.size(), 26u) << "25 texts, and the event of joining";
    EXPECT_EQ(other.Texts().back(), "29");
}

TEST(Clans, ShowTextsDespiteManyEvents)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    for (int text = 0; text < 5; ++text) {
        founder.clans.Say(std::to_string(text));
        founder.Frame();
    }
    other.Join();
    Pass({&founder, &other});
    int shown = 0;
    const Subscription listening = other.app.core.OnAdded<ShownClans>([&](const ShownClans&) { ++shown; });
    const auto hear = [&](int times, ClanMessageType type) {
        for (int time = 0; time < times; ++time)
            other.app.core.Create().Add<OnAccountsEvent>(
                ChatEntry{.channelId = "3." + founder.page.own->id + "..",
                          .messageId = std::to_string(int(type)) + " " + std::to_string(time),
                          .code = int(type),
                          .senderId = founder.Id(),
                          .content = R"({"message": "spam"})",
                          .createTime = "2026-12-22T19:05:55Z"});
        other.Frame(1);
    };
    hear(200, ClanMessageType::JoinedGroup);
    EXPECT_THAT(other.Texts(), ElementsAre("0", "1", "2", "3", "4"));
    shown = 0;
    hear(3000, ClanMessageType::ChatMessage);
    EXPECT_THAT(other.page.messages, SizeIs(100));
    EXPECT_LE(shown, 2) << "updates the screen once per frame";
}

TEST(Clans, LoadTextsMissedWhileDisconnected)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.Join();
    founder.clans.Say("one");
    Pass({&founder, &other});
    server.isDown = true;
    founder.clans.Say("lost");
    founder.Frame(90, 1);
    other.Frame(90, 1);
    EXPECT_EQ(founder.page.pendingText, "lost");
    server.isDown = false;
    server.Start();
    other.Frame(200, 1);
    other.clans.Say("two");
    other.Frame();
    founder.Frame(200, 1);
    other.clans.Say("three");
    Pass({&founder, &other});
    EXPECT_THAT(founder.Texts(), ElementsAre("one", "two", "three"));
    EXPECT_EQ(founder.Texts(), other.Texts());
}

TEST(Clans, RetryRefusedChat)
{
    TestAccountsServer server;
    ClanPlayer founder(server), other(server);
    Pass({&founder, &other});
    founder.CreateClan();
    other.Join();
    const std::string id = founder.page.own->id;
    founder.app.accountsSocket.Leave(id); // the socket does this after a refusal
    founder.clans.Handle(ChatRefused{.groupId = id});
    other.clans.Say("Where are you?");
    Pass({&founder, &other});
    EXPECT_THAT(founder.Texts(), IsEmpty());
    founder.Frame(10, 1);
    EXPECT_THAT(founder.Texts(), ElementsAre("Where are you?"));
}

/// The texts of a clan's chat, as stored by the server.
std::vector<std::string> Said(TestAccountsServer& server, const std::string& clan)
{
    std::vector<std::string> texts;
    for (const accounts::Json& message :
         server.database.Rows("SELECT content FROM message WHERE group_id = ? AND code = 0 ORDER BY number", {clan}))
        if (const auto content = accounts::Json::parse(message["content"].get<std::string>()); content.count("message"))
            texts.push_back(content["message"]);
    return texts;
}

/// Checks that the device shows the state of the server.
void ExpectServerState(TestAccountsServer& server, const ClanPlayer& player)
{
    const accounts::Json held =
        server.database.Rows("SELECT clan FROM member WHERE account = ? AND state < 3", {player.Id()});
    ASSERT_NE(player.page.own.has_value(), held.empty());
    EXPECT_FALSE(player.page.isLoading || player.page.isSending || player.page.isOffline)
        << "still shows a loading indicator";
    if (held.empty()) {
        EXPECT_TRUE(player.page.members.empty() && player.page.messages.empty()) << "late responses are ignored";
        return;
    }
    const std::string clan = player.page.own->id;
    std::map<std::string, int> shown, kept;
    for (const ClanMember& member : player.page.members)
        shown[member.userId] = int(member.role);
    for (const accounts::Json& member :
         server.database.Rows("SELECT account, state FROM member WHERE clan = ?", {clan}))
        kept[member["account"]] = member["state"];
    EXPECT_EQ(shown, kept);
    EXPECT_EQ(player.page.members.size(), kept.size());
    std::vector<std::string> said = Said(server, clan);
    const std::vector<std::string> seen = player.Texts();
    ASSERT_GE(said.size(), seen.size());
    said.erase(said.begin(), said.end() - std::ptrdiff_t(seen.size()));
    EXPECT_EQ(seen, said) << "the newest texts in order, without gaps or duplicates";
}

/// Ten players in three clans perform a thousand random actions. If `isStormy`, the server is killed at random, and
/// players lose their connection.
void Live(unsigned seed, bool isStormy)
{
    SCOPED_TRACE(testing::Message() << "seed " << seed << (isStormy ? " in a storm" : ""));
    std::mt19937 chance(seed);
    const auto pick = [&chance](std::size_t count) { return chance() % count; };
    const TemporaryFolder folder;
    TestAccountsServer server(accounts::Json::object(), folder.path / "accounts.db");
    std::vector<std::unique_ptr<ClanPlayer>> players;
    for (int i = 0; i < 10; ++i)
        players.emplace_back(std::make_unique<ClanPlayer>(server))->Frame();
    const auto pass = [&players](int frames, float seconds = HeadlessGame::frame) {
        for (; frames > 0; --frames)
            for (const auto& player : players)
                player->Frame(1, seconds);
    };
    for (int i = 0; i < 3; ++i) {
        players[i]->AddCoins();
        players[i]->clans.Create({"Clan " + std::to_string(i), "We play", "23", 0, 1, i != 1});
    }
    pass(20);
    const accounts::Json clans = server.database.Rows("SELECT id FROM clan", {});
    ASSERT_EQ(clans.size(), 3u);
    for (int act = 0; act < 1000; ++act) {
        ClanPlayer& player = *players[pick(players.size())];
        if (!player.page.own)
            player.clans.Join(clans[pick(3)]["id"]);
        else if (const auto what = pick(12); what == 0)
            player.clans.Leave();
        else if (what < 6 && !player.page.members.empty())
            player.clans.Act(player.page.members[pick(player.page.members.size())].userId, MemberAct(pick(4)));
        else
            player.clans.Say("text " + std::to_string(act));
        server.now += act % 50 == 0 ? 3600 : pick(2); // joining is limited per hour
        pass(int(pick(3)), isStormy ? .5f : HeadlessGame::frame);
        if (isStormy && pick(10) == 0)
            server.Start();
        if (isStormy && pick(10) == 0)
            player.isDisconnected = !player.isDisconnected;
    }
    for (const auto& player : players)
        player->isDisconnected = false;
    pass(120, 1); // the longest retry delay
    for (const auto& player : players)
        player->clans.Open();
    pass(60);
    std::size_t compared = 0;
    for (const auto& player : players) {
        ExpectServerState(server, *player);
        compared += player->page.messages.size();
    }
    EXPECT_GT(compared, 50u) << "too few texts to compare";
}

TEST(Clans, MatchServerStateAfterRandomActions)
{
    for (unsigned seed = 1; seed <= 3; ++seed)
        for (const bool isStormy : {false, true})
            Live(seed, isStormy);
}

} // namespace
