#include "clans/clans.h"

#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/accounts_socket.h"
#include "backend/operations.h"
#include "backend/town.h"
#include "clans/components.h"
#include "economy/economy.h"
#include "temporary_folder.h"

#include <gmock/gmock.h>

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

struct Sailor : Citizen {
    using Citizen::Citizen;

    Clans& clans = app.clans;
    const ClanPage& page = app.clans.Page();
    std::string told; ///< the last message shown above the screens
    Subscription listening = app.ui.OnAdded<UiMessage>([this](const UiMessage& message) { told = message.value; });

    std::string Id() const { return app.session.UserId(); }
    std::int64_t Coins() const { return app.economy.Balance("coin"); }
    void Enrich() { app.economy.wallet.Set(*app.catalog.Find<data::Currency>("coin"), 5000); }

    /// The one clan that is offered.
    void Join()
    {
        clans.Open();
        Frame();
        ASSERT_THAT(page.clansToJoin, SizeIs(1));
        clans.Join(page.clansToJoin[0].id);
        Frame();
    }
    void Found(bool isOpen = true)
    {
        Enrich();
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
    RolesEnum RoleOf(const Sailor& other) const
    {
        const auto found = std::ranges::find(page.members, other.Id(), &ClanMember::userId);
        return found == page.members.end() ? RolesEnum::NoClan : found->role;
    }
};

/// Runs frames for all players until all requests have been answered.
void Pass(std::initializer_list<Sailor*> sailors, int frames = 20)
{
    for (; frames > 0; --frames)
        for (Sailor* sailor : sailors)
            sailor->Frame(1);
}

TEST(Clans, CanBeCreatedJoinedAndChattedIn)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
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
    Town town;
    Sailor founder(town), one(town), two(town);
    Pass({&founder, &one, &two});
    founder.Found(false);
    for (Sailor* asker : {&one, &two}) {
        asker->Join();
        EXPECT_FALSE(asker->page.own);
        EXPECT_THAT(asker->page.joinRequests, SizeIs(1));
    }
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::JoinRequest);
    one.clans.LookAt(founder.page.own->id);
    Pass({&founder, &one});
    EXPECT_EQ(one.page.viewedClan.members, 1) << "players who only want to join are not counted";
    EXPECT_EQ(founder.page.own->members, 1);
    founder.clans.Act(one.Id(), MemberAct::Accept);
    founder.clans.Act(two.Id(), MemberAct::Kick);
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::Member);
    EXPECT_EQ(founder.RoleOf(two), RolesEnum::NoClan);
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
    Town town;
    Sailor founder(town), asker(town);
    Pass({&founder, &asker});
    founder.Found(false);
    asker.Join();
    Pass({&founder});
    ASSERT_EQ(founder.RoleOf(asker), RolesEnum::JoinRequest);
    LeaveGroup(asker.app.session, founder.page.own->id, [](const auto&) {});
    Pass({&asker, &founder});
    EXPECT_EQ(founder.RoleOf(asker), RolesEnum::NoClan);
    EXPECT_THAT(founder.page.messages, IsEmpty()) << "withdrawing a request does not count as leaving";
}

TEST(Clans, RejectPlayersOfOtherClans)
{
    Town town;
    Sailor closed(town), open(town), asker(town);
    Pass({&closed, &open, &asker});
    closed.Found(false);
    asker.Join();
    open.Enrich();
    open.clans.Create({"Sharks", "We play", "23"});
    Pass({&open});
    asker.clans.Join(open.page.own->id);
    closed.clans.Act(asker.Id(), MemberAct::Accept);
    Pass({&closed});
    EXPECT_EQ(closed.RoleOf(asker), RolesEnum::JoinRequest);
    Pass({&asker, &closed});
    EXPECT_EQ(closed.RoleOf(asker), RolesEnum::NoClan) << "joining a clan withdraws other requests";

    std::vector<ErrorCode> refusals;
    const auto note = [&refusals](const auto& answer) { refusals.push_back(answer.failure.reason); };
    JoinGroup(asker.app.session, closed.page.own->id, note);
    CreateGroup(asker.app.session, {.name = "Whales"}, note);
    Pass({&asker});
    EXPECT_THAT(refusals, ElementsAre(ErrorCode::Forbidden, ErrorCode::Forbidden));
    ASSERT_TRUE(asker.page.own);
    EXPECT_EQ(asker.page.own->name, "Sharks");
}

/// On Nakama, two clans can accept a player at the same moment.
TEST(Clans, AreLeftIfPlayerIsInTwo)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    other.Enrich();
    other.clans.Create({"Sharks", "We play", "23"});
    Pass({&other});
    town.database.Execute("INSERT INTO member VALUES (?, ?, 2, 0)", {founder.page.own->id, other.Id()});
    other.clans.Handle(Connected());
    Pass({&other});
    ASSERT_TRUE(other.page.own);
    EXPECT_EQ(other.page.own->name, "Sharks");
    EXPECT_EQ(town.database.Rows("SELECT 1 FROM member WHERE account = ?", {other.Id()}).size(), 1u);
}

TEST(Clans, ShowMembersToOthers)
{
    Town town;
    Sailor founder(town), other(town), joiner(town);
    Pass({&founder, &other, &joiner});
    founder.Found();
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    other.clans.Open();
    Pass({&other});
    ASSERT_THAT(other.page.clansToJoin, SizeIs(1));
    EXPECT_FALSE(other.page.clansToJoin[0].isFull);
    town.database.Execute("UPDATE clan SET max_count = 1", {});
    other.Join();
    EXPECT_EQ(other.told, "clanFull");
    EXPECT_TRUE(other.page.clansToJoin[0].isFull);
    EXPECT_FALSE(other.page.isLoading);

    town.database.Execute("UPDATE clan SET max_count = 2", {});
    other.clans.LookAt(other.page.clansToJoin[0].id);
    Pass({&other});
    EXPECT_FALSE(other.page.viewedClan.isFull) << "a member has left";
}

TEST(Clans, CanBeLeftByAllButLastCaptain)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    other.Join();
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_TRUE(founder.page.own);
    EXPECT_EQ(founder.told, "lastCaptain");
    other.clans.Leave();
    Pass({&founder, &other});
    EXPECT_FALSE(other.page.own);
    bool isRefused = false;
    const auto listening = other.app.core.OnAdded<OnAccountsEvent>(
        [&](const OnAccountsEvent& event) { isRefused |= std::holds_alternative<ChatRefused>(event.value); });
    town.Start();
    Pass({&founder, &other}, 200);
    EXPECT_FALSE(isRefused) << "former members do not rejoin the chat";
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_FALSE(founder.page.own);
    EXPECT_TRUE(town.database.Row("SELECT 1 FROM clan", {}).is_null()) << "the clan is dissolved with its last member";
}

TEST(Clans, RefundPriceIfNotCreated)
{
    Town town;
    Sailor founder(town), late(town);
    Pass({&founder, &late});
    founder.Found();
    late.Found();
    EXPECT_EQ(late.page.creation, ClanPage::Creation::NameTaken);
    EXPECT_EQ(late.Coins(), 5000);
}

TEST(Clans, ArePaidOnceDespiteDoubleTap)
{
    Town town;
    Sailor founder(town);
    founder.Frame();
    founder.Enrich();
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
    EXPECT_EQ(town.database.Row("SELECT description FROM clan", {})["description"],
              "We play every evening, and whoever loses sings a\nsong.");
    EXPECT_EQ(founder.Coins(), 4000);
    EXPECT_EQ(founder.told, "");
}

TEST(Clans, KeepPaymentPendingUntilServerResponds)
{
    Town town;
    Sailor founder(town);
    founder.Frame();
    town.isDown = true;
    founder.Found();
    EXPECT_EQ(founder.Coins(), 4000);
    EXPECT_EQ(founder.page.creation, ClanPage::Creation::None) << "the player does not have to wait";
    founder.clans.Create({"Sea Wolves", "We play", "23"});
    EXPECT_EQ(founder.Coins(), 4000) << "the price is taken once";
    town.isDown = false;
    founder.Frame(70, 1);
    EXPECT_EQ(founder.Coins(), 5000);
    EXPECT_FALSE(founder.page.own);
}

TEST(Clans, AcceptAnyTextOfFiveHundredCharacters)
{
    Town town;
    Sailor founder(town);
    founder.Frame();
    founder.Found();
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
        Town town;
        MemoryPreferences secrets;
        {
            Sailor founder(town, file);
            founder.Frame(20);
            founder.Enrich();
            town.isDown = !arrived;
            town.loseAnswersTo = "POST/v2/group";
            founder.clans.Create({"Sea Wolves", "We play", "23"});
            founder.Frame(1);
            secrets = founder.device.secrets;
        }
        town.isDown = false;
        town.loseAnswersTo = "nothing";
        Sailor again(town, file, secrets);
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
            Town town;
            Sailor founder(town);
            founder.Frame();
            founder.Enrich();
            founder.clans.Create({"Sea Wolves", "We play", "23", 0, 10});
            founder.Frame(step);
            if (isKilled)
                town.Start();
            else
                founder.isCut = true;
            founder.Frame(30, 1);
            founder.isCut = false;
            founder.Frame(70, 1);
            const bool isThere = !town.database.Row("SELECT 1 FROM clan", {}).is_null();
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
    Town town;
    Sailor founder(town);
    founder.Frame();
    town.delay = "POST/v2/group";
    founder.Found();
    EXPECT_EQ(founder.Coins(), 5000);
    EXPECT_FALSE(founder.page.own);
    town.delay = "nothing";
    town.delayed.at(0)();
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
    Town town;
    Sailor founder(town);
    founder.Frame();
    town.delay = "POST/v2/rpc/update_group_metadata";
    founder.Found();
    ASSERT_TRUE(founder.page.own);
    EXPECT_EQ(founder.page.own->level, 1);
    town.delay = "nothing";
    town.Start();
    founder.Frame(70, 1);
    EXPECT_EQ(founder.page.own->level, 10);
    EXPECT_EQ(founder.Coins(), 4000);
}

TEST(Clans, EndWaitAfterLostSearch)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    other.clans.Open();
    other.Frame();
    EXPECT_THAT(other.page.clansToJoin, IsEmpty());
    founder.Found();
    other.clans.Open();
    other.Frame();
    EXPECT_THAT(other.page.clansToJoin, SizeIs(1)) << "suggestions are loaded when the screen opens";
    for (const char* lost : {"GET/v2/group?", "GET/v2/user/"}) {
        town.loseAnswersTo = lost;
        other.clans.Open();
        other.clans.Search("Sea");
        other.Frame();
        EXPECT_TRUE(other.page.isOffline);
        EXPECT_FALSE(other.page.isLoading);
        town.loseAnswersTo = "nothing";
        other.Frame(3, 1);
        EXPECT_FALSE(other.page.isOffline);
        EXPECT_THAT(other.page.clansToJoin, SizeIs(1));
    }
}

TEST(Clans, AreOfferedAgainAfterBeingSeen)
{
    Town town;
    std::vector<std::unique_ptr<Sailor>> founders;
    for (int i = 0; i < 12; ++i) {
        Sailor& founder = *founders.emplace_back(std::make_unique<Sailor>(town));
        founder.Frame();
        founder.Enrich();
        founder.clans.Create({"Clan " + std::string(1, char('A' + i)), "We play", "23"});
        founder.Frame(20);
    }
    town.database.Execute("UPDATE clan SET max_count = 1 WHERE name LIKE '%A'");
    Sailor other(town);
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
    EXPECT_EQ(other.told, "clanChanged");
}

TEST(Clans, ListMembersByScoreAfterRetry)
{
    Town town;
    Sailor founder(town), weak(town), strong(town);
    Pass({&founder, &weak, &strong});
    town.loseAnswersTo = "GET/v2/group/";
    founder.Found();
    EXPECT_THAT(founder.page.members, IsEmpty());
    town.loseAnswersTo = "nothing";
    founder.Frame(70, 1);
    EXPECT_THAT(founder.page.members, SizeIs(1));

    for (auto& [sailor, score] : {std::pair{&weak, 5}, {&strong, 50}}) {
        WriteScore(sailor->app.session, "korvane_global", score, [](const auto&) {});
        sailor->Join();
        Pass({&founder, sailor});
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
    town.loseAnswersTo = "GET/v2/leaderboard";
    founder.clans.Open();
    founder.Frame();
    EXPECT_EQ(founder.page.members[0].score, 70) << "keeps the last known score";
}

TEST(Clans, ReportConcurrentChanges)
{
    Town town;
    Sailor founder(town), asker(town);
    Pass({&founder, &asker});
    founder.Found(false);
    asker.Join();
    Pass({&founder});
    founder.isCut = true;
    asker.clans.Open();
    LeaveGroup(asker.app.session, founder.page.own->id, [](const auto&) {});
    asker.Frame();
    founder.isCut = false;
    founder.clans.Act(asker.Id(), MemberAct::Accept);
    founder.Frame();
    EXPECT_EQ(founder.told, "clanChanged");
    EXPECT_EQ(founder.RoleOf(asker), RolesEnum::NoClan);
}

TEST(Clans, HandleTwoAdminsAnsweringSimultaneously)
{
    Town town;
    Sailor founder(town), officer(town), asker(town);
    Pass({&founder, &officer, &asker});
    founder.Found(false);
    officer.Join();
    for (const MemberAct act : {MemberAct::Accept, MemberAct::Promote}) {
        Pass({&founder});
        founder.clans.Act(officer.Id(), act);
    }
    Pass({&founder, &officer});
    officer.clans.Open();
    asker.Join();
    Pass({&founder, &officer});
    ASSERT_EQ(officer.RoleOf(asker), RolesEnum::JoinRequest);

    founder.clans.Act(asker.Id(), MemberAct::Accept);
    Pass({&founder});
    ASSERT_EQ(officer.RoleOf(asker), RolesEnum::JoinRequest) << "the officer has no update yet";
    officer.clans.Act(asker.Id(), MemberAct::Kick);
    Pass({&founder, &officer});
    EXPECT_EQ(founder.RoleOf(asker), RolesEnum::Member) << "rejecting an accepted request does not remove the member";
    EXPECT_EQ(officer.RoleOf(asker), RolesEnum::Member);
    EXPECT_EQ(officer.told, "clanChanged");
}

TEST(Clans, DetectDeliveredTextWithLostResponse)
{
    for (const bool arrives : {false, true}) {
        Town town;
        Sailor founder(town);
        founder.Frame();
        founder.Found();
        founder.clans.Say("Ahoy!"); // an earlier message with the same text
        founder.Frame(20);
        founder.isCut = !arrives;
        founder.clans.Say("Ahoy!");
        founder.isCut = true;
        founder.Frame(20, 1);
        EXPECT_EQ(founder.page.pendingText, "Ahoy!");
        EXPECT_FALSE(founder.page.isSending);
        founder.isCut = false;
        founder.Frame(70, 1);
        EXPECT_EQ(founder.page.pendingText, arrives ? "" : "Ahoy!");
        EXPECT_THAT(founder.Texts(), SizeIs(arrives ? 2 : 1));
    }
}

TEST(Clans, AreLeftOnAllDevicesOfPlayer)
{
    Town town;
    Sailor founder(town);
    founder.Frame();
    founder.Found();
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    for (int text = 0; text < 30; ++text) {
        town.now += 2; // the rate limit only allows this for a short time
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    other.Join();
    founder.clans.Say("one");
    Pass({&founder, &other});
    town.isDown = true;
    founder.clans.Say("lost");
    founder.Frame(90, 1);
    other.Frame(90, 1);
    EXPECT_EQ(founder.page.pendingText, "lost");
    town.isDown = false;
    town.Start();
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
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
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
std::vector<std::string> Said(Town& town, const std::string& clan)
{
    std::vector<std::string> texts;
    for (const accounts::Json& message :
         town.database.Rows("SELECT content FROM message WHERE group_id = ? AND code = 0 ORDER BY number", {clan}))
        if (const auto content = accounts::Json::parse(message["content"].get<std::string>()); content.count("message"))
            texts.push_back(content["message"]);
    return texts;
}

/// Checks that the device shows the state of the server.
void ExpectTruth(Town& town, const Sailor& sailor)
{
    const accounts::Json held =
        town.database.Rows("SELECT clan FROM member WHERE account = ? AND state < 3", {sailor.Id()});
    ASSERT_NE(sailor.page.own.has_value(), held.empty());
    EXPECT_FALSE(sailor.page.isLoading || sailor.page.isSending || sailor.page.isOffline)
        << "still shows a loading indicator";
    if (held.empty()) {
        EXPECT_TRUE(sailor.page.members.empty() && sailor.page.messages.empty()) << "late responses are ignored";
        return;
    }
    const std::string clan = sailor.page.own->id;
    std::map<std::string, int> shown, kept;
    for (const ClanMember& member : sailor.page.members)
        shown[member.userId] = int(member.role);
    for (const accounts::Json& member : town.database.Rows("SELECT account, state FROM member WHERE clan = ?", {clan}))
        kept[member["account"]] = member["state"];
    EXPECT_EQ(shown, kept);
    EXPECT_EQ(sailor.page.members.size(), kept.size());
    std::vector<std::string> said = Said(town, clan);
    const std::vector<std::string> seen = sailor.Texts();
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
    Town town(accounts::Json::object(), folder.path / "accounts.db");
    std::vector<std::unique_ptr<Sailor>> crew;
    for (int i = 0; i < 10; ++i)
        crew.emplace_back(std::make_unique<Sailor>(town))->Frame();
    const auto pass = [&crew](int frames, float seconds = HeadlessGame::frame) {
        for (; frames > 0; --frames)
            for (const auto& sailor : crew)
                sailor->Frame(1, seconds);
    };
    for (int i = 0; i < 3; ++i) {
        crew[i]->Enrich();
        crew[i]->clans.Create({"Clan " + std::to_string(i), "We play", "23", 0, 1, i != 1});
    }
    pass(20);
    const accounts::Json clans = town.database.Rows("SELECT id FROM clan", {});
    ASSERT_EQ(clans.size(), 3u);
    for (int act = 0; act < 1000; ++act) {
        Sailor& sailor = *crew[pick(crew.size())];
        if (!sailor.page.own)
            sailor.clans.Join(clans[pick(3)]["id"]);
        else if (const auto what = pick(12); what == 0)
            sailor.clans.Leave();
        else if (what < 6 && !sailor.page.members.empty())
            sailor.clans.Act(sailor.page.members[pick(sailor.page.members.size())].userId, MemberAct(pick(4)));
        else
            sailor.clans.Say("text " + std::to_string(act));
        town.now += act % 50 == 0 ? 3600 : pick(2); // joining is limited per hour
        pass(int(pick(3)), isStormy ? .5f : HeadlessGame::frame);
        if (isStormy && pick(10) == 0)
            town.Start();
        if (isStormy && pick(10) == 0)
            sailor.isCut = !sailor.isCut;
    }
    for (const auto& sailor : crew)
        sailor->isCut = false;
    pass(120, 1); // the longest retry delay
    for (const auto& sailor : crew)
        sailor->clans.Open();
    pass(60);
    std::size_t heard = 0;
    for (const auto& sailor : crew) {
        ExpectTruth(town, *sailor);
        heard += sailor->page.messages.size();
    }
    EXPECT_GT(heard, 50u) << "too few texts to compare";
}

TEST(Clans, MatchServerStateAfterRandomActions)
{
    for (unsigned seed = 1; seed <= 3; ++seed)
        for (const bool isStormy : {false, true})
            Live(seed, isStormy);
}

} // namespace
