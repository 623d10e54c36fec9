#include "clans/clans.h"

#include "app/app.h"
#include "app/data_files.h"
#include "app/json.h"
#include "backend/backend.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "clans/components.h"
#include "clans/rules.h"
#include "economy/economy.h"
#include "economy/save_store.h"
#include "ui/components.h"

#include <algorithm>

namespace {

constexpr int mostOffers = 10;
constexpr int longestHistory = 100; // requests to join stand in it, too, and can be many
constexpr std::size_t shownHistory = 25;
constexpr int seats = 50;
constexpr int wasRemoved = 1001; // the code of a notice
constexpr double refusedAgain = 5;

/// What was paid for a clan, until it is known whether there is one: {"name", "level"}.
constexpr const char* foundingKey = "FoundingClan";

const data::VirtualTransaction& PriceOfClan(const App& app)
{
    return *app.catalog.Find<data::VirtualTransaction>("clan_CreateClan");
}

bool IsMember(int state) { return state <= int(RolesEnum::Member); }

void Sort(std::vector<ClanMember>& members)
{
    std::ranges::stable_sort(members, {}, [](const ClanMember& member) {
        return std::pair(member.role >= RolesEnum::JoinRequest, -member.score);
    });
}

} // namespace

void Clans::Errand::Want()
{
    isWanted = true;
    retry = {};
}

bool Clans::Errand::Begins(double seconds)
{
    retry.Pass(seconds);
    if (!isWanted || isBusy || !retry.IsDue())
        return false;
    isWanted = false;
    return isBusy = true;
}

void Clans::Errand::Ends(bool isDone)
{
    isBusy = false;
    if (isDone)
        return;
    isWanted = true;
    retry.Fail();
}

Clans::Clans(App& app) : app(app), badWords(*ReadJson<std::vector<std::string>>(DataFiles().at("bad_words"))) {}

void Clans::Start()
{
    if (app.save.HasKey(foundingKey))
        groups.Want();
}

void Clans::Open()
{
    page.founding = ClanPage::Founding::None;
    page.isOffline = false;
    if (OwnId())
        own.errand.Want();
    else
        groups.Want();
    Show();
}

void Clans::Search(const std::string& name)
{
    page.sought = name;
    page.isOffline = false;
    if (name.empty() && hasSuggestions)
        page.offered = met;
    else
        offers.Want();
    Show();
}

void Clans::LookAt(const std::string& clanId)
{
    seen.clanId = clanId;
    seen.members.clear();
    seen.errand.Want();
    Show();
}

void Clans::Join(const std::string& clanId)
{
    Begin();
    JoinGroup(app.session, clanId, [this, clanId](const Answer<Done>& joined) {
        if (joined.failure.reason == Reason::NotFound)
            Forget(clanId);
        End(joined);
    });
}

void Clans::Leave()
{
    if (!OwnId())
        return;
    Begin();
    LeaveGroup(app.session, *OwnId(), [this, id = *OwnId()](const Answer<Done>& left) {
        if (left || left.failure.reason != Reason::Invalid)
            return End(left);
        // The server keeps the last captain. It dissolves the clan only when nobody else is in it.
        DissolveGroup(app.session, id, [this, id](const Answer<Done>& gone) {
            if (gone)
                Forget(id);
            const bool isRefused = !gone && gone.failure.reason == Reason::Invalid;
            if (isRefused)
                Tell("lastCaptain");
            End(isRefused ? Done() : gone);
        });
    });
}

WishFault Clans::Found(const ClanWish& wish)
{
    const WishFault fault = Judge(wish, badWords);
    if (fault != WishFault::None || OwnId() || isCreating)
        return fault;
    if (app.save.HasKey(foundingKey)) {
        Tell("clanUnknown");
        groups.Want();
        return fault;
    }
    if (!app.economy.Buy(PriceOfClan(app)).empty())
        return fault; // the economy tells what is missing
    app.save.SetString(foundingKey, ToText({{"name", PrefixGameId(wish.name)}, {"level", wish.level}}));
    Save();
    isCreating = true;
    page.founding = ClanPage::Founding::Busy;
    Show();
    const NewGroup group{PrefixGameId(wish.name),
                         InLines(wish.description),
                         std::to_string(wish.badge),
                         wish.province,
                         wish.isOpen,
                         seats};
    CreateGroup(app.session, group, [this](const Answer<NakamaGroup>& created) {
        isCreating = false;
        refusal = created ? Reason::NoAnswer : created.failure.reason;
        groups.Want();
    });
    return fault;
}

void Clans::Act(const std::string& userId, MemberAct act)
{
    if (!OwnId())
        return;
    Begin();
    ActOnMember(app.session, *OwnId(), userId, act, [this, userId, act](const Answer<Done>& done) {
        if (done && act == MemberAct::Accept)
            accepted = userId;
        End(done);
    });
}

void Clans::TakeBack(const std::string& messageId)
{
    app.newsSocket.TakeBack(channel, messageId, [](const Answer<NakamaChannelMessage>&) {});
}

bool Clans::Say(const std::string& text)
{
    const std::string content = ToText({{"message", text}});
    if (page.isSending ||
        !ReadMessage({.senderId = "me", .content = content, .createTime = "2000-01-01T00:00:00Z"}, "me", badWords))
        return false;
    page.isUnsent = channel.empty();
    page.isSending = !channel.empty();
    Show();
    if (page.isSending)
        app.newsSocket.Say(channel, content, [this](const Answer<NakamaChannelMessage>& sent) {
            page.isUnsent = !sent;
            page.isSending = false;
            Show();
        });
    return true;
}

void Clans::Update(double seconds)
{
    if (groups.Begins(seconds))
        LoadGroups();
    if (offers.Begins(seconds))
        LoadOffers();
    for (Crew* crew : {&own, &seen})
        if (crew->errand.Begins(seconds))
            LoadCrew(*crew);
    if (history.Begins(seconds))
        LoadHistory();
}

void Clans::TakeConnection()
{
    if (OwnId())
        groups.Want(); // he may have been removed meanwhile
}

void Clans::TakeChat(const NakamaChannel& chat)
{
    if (!OwnId() || chat.groupId != *OwnId())
        return;
    channel = chat.id;
    history.Want();
    own.errand.Want();
}

void Clans::TakeRefusal(const std::string& clanId)
{
    if (!OwnId() || clanId != *OwnId())
        return;
    groups.Want();
    groups.retry.Wait(refusedAgain);
}

void Clans::TakeMessage(const NakamaChannelMessage& message)
{
    if (channel.empty() || message.channelId != channel)
        return;
    if (ChangesMembers(message))
        own.errand.Want();
    if (message.code == int(ClanMessageType::ChatRemove))
        std::erase_if(page.messages, [&](const ClanMessage& known) { return known.id == message.messageId; });
    const auto read = ReadMessage(message, app.session.UserId(), badWords);
    if (read && !std::ranges::count(page.messages, read->id, &ClanMessage::id)) {
        page.messages.push_back(*read);
        app.backend.profiles.Fetch({read->senderId}, [this](bool) { Show(); });
    }
    Show();
}

void Clans::TakeNotice(const NakamaNotification& notice)
{
    if (notice.code != wasRemoved || !OwnId() || ReadJson<std::string>(notice.content, "group_id") != *OwnId())
        return;
    page.isRemoved = true;
    groups.Want();
}

void Clans::LoadGroups()
{
    const std::string me = app.session.UserId();
    const auto fail = [this] {
        page.isOffline = true;
        if (page.founding == ClanPage::Founding::Busy && !isCreating) {
            page.founding = ClanPage::Founding::None;
            Tell("clanUnknown");
        }
        Show();
    };
    if (me.empty()) // the first login ever tells who he is
        return FetchAccount(app.session, [this, fail](const Answer<data::NakamaUser>& account) {
            groups.Ends(bool(account));
            account ? groups.Want() : fail();
        });
    // What was listed while the clan was being made may lack it.
    ListGroups(app.session, me,
               [this, fail, canSettle = !isCreating](const Answer<std::vector<data::Membership>>& list) {
                   groups.Ends(bool(list));
                   if (!list)
                       return fail();
                   page.isOffline = false;
                   TakeGroups(*list);
                   if (canSettle && !isCreating)
                       Settle(*list);
                   Show();
               });
}

void Clans::TakeGroups(const std::vector<data::Membership>& list)
{
    page.asked.clear();
    std::vector<Clan> joined;
    for (const auto& [group, state] : list) {
        const Clan clan = ReadClan(group);
        Meet(clan);
        if (IsMember(state))
            joined.push_back(clan);
        else
            page.asked.push_back(clan.id);
    }
    // He may have been let in by several: he stays where he is.
    const auto present = std::ranges::find(joined, OwnId() ? *OwnId() : "", &Clan::id);
    Enter(joined.empty() ? nullptr : present == joined.end() ? &joined.front() : &*present);
    if (!OwnId() && page.sought.empty()) {
        page.offered = met;
        if (!hasSuggestions)
            offers.Want();
    }
}

void Clans::Enter(const Clan* clan)
{
    if (const std::string* before = OwnId(); before && (!clan || clan->id != *before)) {
        app.newsSocket.Leave(*before);
        channel.clear();
        page.messages.clear();
        page.members.clear();
        page.isUnsent = false;
        own.errand.isWanted = history.isWanted = false;
        own.clanId.clear();
    }
    page.own.reset();
    if (!clan)
        return;
    page.own = *clan;
    page.isRemoved = false;
    app.newsSocket.Join(clan->id);
    if (std::exchange(own.clanId, clan->id) != clan->id)
        own.errand.Want();
}

void Clans::LoadOffers()
{
    FindGroups(app.session, PrefixGameId(page.sought), mostOffers,
               [this, sought = page.sought](const Answer<std::vector<NakamaGroup>>& found) {
                   offers.Ends(bool(found));
                   page.isOffline = !found;
                   if (found && sought == page.sought) {
                       page.offered.clear();
                       std::ranges::transform(*found, std::back_inserter(page.offered), ReadClan);
                       std::ranges::for_each(page.offered, [this](const Clan& clan) { Meet(clan); });
                       if (sought.empty()) {
                           hasSuggestions = !found->empty();
                           page.offered = met;
                       }
                   }
                   Show();
               });
}

void Clans::Meet(const Clan& clan)
{
    const auto known = std::ranges::find(met, clan.id, &Clan::id);
    if (known == met.end())
        met.push_back(clan);
    else
        *known = clan;
}

void Clans::Forget(const std::string& clanId)
{
    for (std::vector<Clan>* clans : {&met, &page.offered})
        std::erase_if(*clans, [&](const Clan& clan) { return clan.id == clanId; });
}

void Clans::LoadCrew(Crew& crew)
{
    ListMembers(app.session, crew.clanId,
                [this, &crew, id = crew.clanId](const Answer<std::vector<data::GroupMember>>& list) {
                    const bool isLeft = id != crew.clanId;
                    crew.errand.Ends(list || isLeft);
                    if (list && !isLeft)
                        TakeCrew(crew, *list);
                    Show();
                });
}

/// A score stays until there is a newer one.
void Clans::TakeCrew(Crew& crew, const std::vector<data::GroupMember>& list)
{
    std::vector<ClanMember> members;
    std::vector<std::string> ids;
    for (const auto& [user, state] : list) {
        const auto before = std::ranges::find(crew.members, user.id, &ClanMember::userId);
        members.push_back({user.id, RolesEnum(state), before == crew.members.end() ? 0 : before->score});
        ids.push_back(user.id);
    }
    crew.members = std::move(members);
    Sort(crew.members);
    if (&crew == &own) {
        const auto me = std::ranges::find(crew.members, app.session.UserId(), &ClanMember::userId);
        if (me == crew.members.end() || me->role > RolesEnum::Member)
            groups.Want();
        if (!accepted.empty() && !std::ranges::count(ids, accepted))
            Tell("clanChanged"); // he no longer wanted to join, or somebody refused him
        accepted.clear();
    }
    if (ids.empty())
        return;
    app.backend.profiles.Fetch(ids, [this](bool) { Show(); });
    LoadScores(crew, ids);
}

void Clans::LoadScores(Crew& crew, const std::vector<std::string>& userIds)
{
    FetchRanking(app.session, PrefixGameId("global"), 1, userIds, [this, &crew](const Answer<Ranking>& ranking) {
        if (!ranking)
            return;
        for (const data::LeaderboardRecord& record : ranking->ownerRecords)
            for (ClanMember& member : crew.members)
                if (member.userId == record.ownerId)
                    member.score = record.score;
        Sort(crew.members);
        Show();
    });
}

void Clans::LoadHistory()
{
    ListMessages(app.session, channel, longestHistory,
                 [this, from = channel](const Answer<std::vector<NakamaChannelMessage>>& list) {
                     history.Ends(list || from != channel);
                     if (!list || from != channel)
                         return;
                     std::vector<ClanMessage> read; // the newest first
                     std::vector<std::string> senders;
                     for (const NakamaChannelMessage& message : *list)
                         if (const auto one = ReadMessage(message, app.session.UserId(), badWords)) {
                             read.push_back(*one);
                             senders.push_back(one->senderId);
                         }
                     if (page.messages.empty() && read.size() > shownHistory)
                         read.resize(shownHistory);
                     std::ranges::reverse(read);
                     page.messages = WithHistory(page.messages, std::move(read));
                     app.backend.profiles.Fetch(senders, [this](bool) { Show(); });
                     Show();
                 });
}

/// What was paid for a clan ends here: as a clan, or in the purse again.
void Clans::Settle(const std::vector<data::Membership>& list)
{
    const bool isPaid = app.save.HasKey(foundingKey);
    const std::string note = isPaid ? app.save.GetString(foundingKey, "") : unanswered;
    if (note.empty())
        return;
    const std::string name = ReadJson<std::string>(note, "name").value_or("");
    const auto founded = std::ranges::find_if(list, [&name](const data::Membership& one) {
        return one.group.name == name && one.state == int(RolesEnum::Superadmin);
    });
    if (founded == list.end())
        return isPaid ? ReturnPrice(note) : void();
    if (!isPaid)
        TakePrice(note);
    unanswered.clear();
    page.founding = ClanPage::Founding::None;
    const std::string metadata = ClanMetadata(ReadJson<int>(note, "level").value_or(1));
    SetGroupMetadata(app.session, founded->group.id, metadata, [this](const Answer<Done>& done) {
        if (!done && done.failure.reason == Reason::NoAnswer)
            return; // the note stays for the next time
        app.save.DeleteKey(foundingKey);
        groups.Want();
    });
}

void Clans::ReturnPrice(const std::string& note)
{
    for (const data::Exchange& cost : PriceOfClan(app).costs)
        app.economy.wallet.Add(dynamic_cast<const data::Currency&>(*cost.tradable), cost.amount);
    app.save.DeleteKey(foundingKey);
    Save();
    unanswered = refusal == Reason::NoAnswer ? note : "";
    page.founding = refusal == Reason::Exists ? ClanPage::Founding::NameTaken : ClanPage::Founding::Failed;
}

/// The wish reached the server after all, when its price was already given back.
void Clans::TakePrice(const std::string& note)
{
    for (const data::Exchange& cost : PriceOfClan(app).costs) {
        const auto& currency = dynamic_cast<const data::Currency&>(*cost.tradable);
        app.economy.wallet.Remove(currency, std::min(cost.amount, app.economy.wallet.Balance(currency)));
    }
    app.save.SetString(foundingKey, note);
    Save();
}

/// At once, purse and note together: a kill could take the price, or give it back twice.
void Clans::Save()
{
    app.economy.Save();
    app.save.PerformSave();
}

void Clans::Begin()
{
    ++acts;
    Show();
}

void Clans::End(const Answer<Done>& answer)
{
    --acts;
    groups.Want();
    if (OwnId())
        own.errand.Want();
    if (!answer)
        Tell(answer.failure.reason == Reason::NotFound ? "clanChanged" : "clanFailed");
    Show();
}

void Clans::Tell(const char* message) { app.ui.Create().Add<UiMessage>(message); }

void Clans::Show()
{
    const bool isLooking = !page.isOffline && !OwnId() && (groups.IsOpen() || offers.IsOpen());
    page.isLookingUp = seen.errand.IsOpen();
    page.isLoading = acts > 0 || isLooking;
    app.core.Replace<ShownClans>(&page);
}
