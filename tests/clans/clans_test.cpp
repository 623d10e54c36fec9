#include "clans/clans.h"

#include "backend/operations.h"
#include "backend/town.h"
#include "economy/economy.h"
#include "economy/save_store.h"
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

    std::string Id() const { return app.session.UserId(); }
    std::int64_t Coins() const { return app.economy.wallet.Balance(*app.catalog.Find<data::Currency>("coin")); }
    void Enrich() { app.economy.wallet.Set(*app.catalog.Find<data::Currency>("coin"), 5000); }

    /// The one clan that is offered.
    void Join()
    {
        clans.Open();
        Frame();
        ASSERT_THAT(page.offered, SizeIs(1));
        clans.Join(page.offered[0].id);
        Frame();
    }
    void Found(bool isOpen = true)
    {
        Enrich();
        EXPECT_EQ(clans.Found({"Sea Wolves", "We play", "23", 4, 10, isOpen}), WishFault::None);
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

/// Frames for all, until everything has been asked and answered.
void Pass(std::initializer_list<Sailor*> sailors, int frames = 20)
{
    for (; frames > 0; --frames)
        for (Sailor* sailor : sailors)
            sailor->Frame(1);
}

TEST(Clans, AreFoundedJoinedAndTalkedIn)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    ASSERT_THAT(founder.page.own, SizeIs(1));
    EXPECT_EQ(founder.page.own[0].name, "Sea Wolves");
    EXPECT_EQ(founder.page.own[0].badge, 4);
    EXPECT_EQ(founder.page.own[0].level, 10);
    EXPECT_EQ(founder.Coins(), 4000);

    other.Join();
    Pass({&founder, &other});
    EXPECT_THAT(other.page.own, SizeIs(1));
    EXPECT_EQ(founder.RoleOf(other), RolesEnum::Member);
    EXPECT_FALSE(other.page.isLoading);

    EXPECT_FALSE(other.clans.Say(" "));
    EXPECT_TRUE(other.clans.Say("Ahoy!"));
    EXPECT_TRUE(founder.clans.Say("Welcome"));
    Pass({&founder, &other});
    EXPECT_THAT(founder.Texts(), ElementsAre("Ahoy!", "Welcome"));
    EXPECT_EQ(founder.Texts(), other.Texts());
    EXPECT_FALSE(other.page.isSending);
}

TEST(Clans, LetInWhomTheirLeadersAccept)
{
    Town town;
    Sailor founder(town), one(town), two(town);
    Pass({&founder, &one, &two});
    founder.Found(false);
    for (Sailor* asker : {&one, &two}) {
        asker->Join();
        EXPECT_THAT(asker->page.own, IsEmpty());
        EXPECT_THAT(asker->page.asked, SizeIs(1));
    }
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::JoinRequest);
    founder.clans.Act(one.Id(), MemberAct::Accept);
    founder.clans.Act(two.Id(), MemberAct::Kick);
    Pass({&founder});
    EXPECT_EQ(founder.RoleOf(one), RolesEnum::Member);
    EXPECT_EQ(founder.RoleOf(two), RolesEnum::NoClan);
    one.clans.Open();
    two.clans.Open();
    Pass({&founder, &one, &two});
    EXPECT_THAT(one.page.own, SizeIs(1));
    EXPECT_THAT(two.page.asked, IsEmpty()) << "he may ask again";

    founder.clans.Act(one.Id(), MemberAct::Promote);
    Pass({&founder, &one});
    EXPECT_EQ(one.RoleOf(one), RolesEnum::Admin);
    founder.clans.Act(one.Id(), MemberAct::Demote);
    Pass({&founder, &one});
    founder.clans.Act(one.Id(), MemberAct::Kick);
    Pass({&founder, &one});
    EXPECT_THAT(one.page.own, IsEmpty());
    EXPECT_THAT(one.page.members, IsEmpty());
    EXPECT_THAT(one.page.messages, IsEmpty());
}

TEST(Clans, AreLeftByAllButTheLastCaptain)
{
    Town town;
    Sailor founder(town), other(town);
    Pass({&founder, &other});
    founder.Found();
    other.Join();
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_THAT(founder.page.own, SizeIs(1));
    other.clans.Leave();
    Pass({&founder, &other});
    EXPECT_THAT(other.page.own, IsEmpty());
    founder.clans.Leave();
    Pass({&founder, &other});
    EXPECT_THAT(founder.page.own, IsEmpty());
    EXPECT_TRUE(town.database.Row("SELECT 1 FROM clan", {}).is_null()) << "nobody is left";
}

TEST(Clans, GiveThePriceBackWhenThereIsNoClan)
{
    Town town;
    Sailor founder(town), late(town);
    Pass({&founder, &late});
    founder.Found();
    late.Found();
    EXPECT_EQ(late.page.founding, ClanPage::Founding::NameTaken);
    EXPECT_EQ(late.Coins(), 5000);
}

TEST(Clans, SettleWhatWasPaidAfterAKill)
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
            founder.clans.Found({"Sea Wolves", "We play", "23"});
            founder.Frame(1);
            secrets = founder.device.secrets;
        }
        town.isDown = false;
        town.loseAnswersTo = "nothing";
        Sailor again(town, file, secrets);
        again.Frame(30);
        EXPECT_THAT(again.page.own, SizeIs(arrived));
        EXPECT_EQ(again.Coins(), arrived ? 4000 : 5000);
    }
}

TEST(Clans, FillInWhatWasSaidDuringABreak)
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
    EXPECT_TRUE(founder.page.isUnsent);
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

} // namespace
