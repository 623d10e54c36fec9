#include "clans/clans.h"

#include "app/app.h"
#include "app/data_files.h"
#include "app/ui_components.h"
#include "app/writing.h"
#include "backend/backend.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/session.h"
#include "clans/components.h"
#include "clans/rules.h"
#include "platform/json.h"
#include "platform/random.h"

#include <algorithm>
#include <functional>

namespace {

constexpr int mostClansToJoin = 10;
constexpr int mostListed = 50;                     // ten of these are suggested
constexpr int wasAccepted = -4, wasRemoved = 1001; // notification codes
constexpr double refusedAgain = 5;

bool IsMember(int state) { return state <= int(RolesEnum::Member); }

void Sort(std::vector<ClanMember>& members)
{
    std::ranges::stable_sort(members, {}, [](const ClanMember& member) {
        return std::pair(member.role >= RolesEnum::JoinRequest, -member.score);
    });
}

} // namespace

Clans::Clans(App& app)
    : app(app),
      badWords(*ReadJson<std::vector<std::string>>(DataFiles().at("bad_words"))),
      chat(app, page, badWords),
      creation(app, page, [this] { groups.Request(); })
{
}

void Clans::Start()
{
    if (creation.IsOpen())
        groups.Request();
}

void Clans::Open()
{
    page.creation = ClanPage::Creation::None;
    (page.own ? own.fetch : groups).Request();
    if (clansToJoin.HasFailed())
        clansToJoin.Request();
    Show();
}

void Clans::Search(const std::string& name)
{
    page.searchText = SanitizeText(name);
    if (!page.searchText.empty() || !hasSuggestions)
        clansToJoin.Request();
    Show();
}

void Clans::LookAt(const std::string& clanId)
{
    viewed.clanId = clanId;
    viewed.members.clear();
    viewed.fetch.Request();
    Show();
}

void Clans::Join(const std::string& clanId)
{
    Begin();
    JoinGroup(app.session, clanId, [this, clanId](const Response<Done>& joined) {
        if (joined.failure.reason == ErrorCode::NotFound)
            Forget(clanId);
        Clan* const clan = FindKnown(clanId);
        if (joined || joined.failure.reason != ErrorCode::Invalid || !clan)
            return End(joined);
        clan->isFull = true;
        ShowMessage("clanFull");
        End(Done());
    });
}

void Clans::Leave()
{
    if (!page.own)
        return;
    Begin();
    LeaveGroup(app.session, own.clanId, [this, id = own.clanId](const Response<Done>& left) {
        if (left || left.failure.reason != ErrorCode::Invalid)
            return End(left);
        // The last captain cannot leave, but can dissolve the clan if it has no other members.
        DissolveGroup(app.session, id, [this, id](const Response<Done>& gone) {
            if (gone)
                Forget(id);
            const bool isRefused = !gone && gone.failure.reason == ErrorCode::Invalid;
            if (isRefused)
                ShowMessage("lastCaptain");
            End(isRefused ? Done() : gone);
        });
    });
}

std::vector<NewClanError> Clans::Create(NewClan newClan)
{
    newClan.name = SanitizeText(newClan.name);
    newClan.description = SanitizeText(newClan.description);
    std::vector<NewClanError> errors = Validate(newClan, badWords);
    if (!errors.empty() || page.own || creation.IsRequestPending())
        return errors;
    if (creation.IsOpen()) {
        ShowMessage("clanUnknown");
        groups.Request();
    } else
        creation.Begin(newClan);
    Show();
    return errors;
}

void Clans::Act(const std::string& userId, MemberAct act)
{
    const auto known = std::ranges::find(page.members, userId, &ClanMember::userId);
    if (known == page.members.end())
        return;
    Begin();
    // Check the member's state first, because another admin may have changed it: rejecting a request that was just
    // accepted would remove the new member.
    ListMembers(app.session, own.clanId,
                [this, clan = own.clanId, userId, act,
                 role = known->role](const Response<std::vector<data::GroupMember>>& list) {
                    if (!list)
                        return End(list.failure);
                    const auto now = std::ranges::find(*list, userId,
                                                       [](const data::GroupMember& member) { return member.user.id; });
                    if (now == list->end() || RolesEnum(now->state) != role)
                        return End(Failure{ErrorCode::NotFound});
                    ActOnMember(app.session, clan, userId, act, [this](const Response<Done>& done) { End(done); });
                });
}

void Clans::Update(double seconds)
{
    if (groups.TryStart(seconds))
        LoadGroups();
    if (clansToJoin.TryStart(seconds))
        LoadClansToJoin();
    for (MemberList* memberList : {&own, &viewed})
        if (memberList->fetch.TryStart(seconds))
            LoadMembers(*memberList);
    chat.Update(seconds);
}

void Clans::Handle(const AccountsEvent& event)
{
    std::visit([this](const auto& one) { On(one); }, event);
}

void Clans::On(const Connected&)
{
    if (page.own || !page.joinRequests.empty())
        groups.Request(); // the player may have been removed or accepted in the meantime
}

void Clans::On(const ChatJoined& joined)
{
    if (chat.Enter(joined.channel))
        own.fetch.Request();
}

void Clans::On(const ChatRefused& refused)
{
    if (refused.groupId == own.clanId)
        groups.RequestIn(refusedAgain);
}

void Clans::On(const ChatEntry& message)
{
    if (chat.Handle(message) && ChangesMembers(message))
        own.fetch.Request();
}

void Clans::On(const ServerNotice& notice)
{
    if (notice.code != wasAccepted && notice.code != wasRemoved)
        return;
    if (page.own && notice.code == wasRemoved)
        page.isRemoved |= ReadJson<std::string>(notice.content, "group_id") == own.clanId;
    groups.Request();
}

void Clans::LoadGroups()
{
    const std::string me = app.session.UserId();
    if (me.empty()) // the user id is unknown before the first login
        return FetchAccount(app.session, [this](const Response<data::User>& account) {
            account ? LoadGroups() : HandleGroupsFailure();
        });
    // A list requested while a clan is being created may not contain it yet.
    ListGroups(app.session, me,
               [this, canSettle = !creation.IsRequestPending()](const Response<std::vector<data::Membership>>& list) {
                   if (!list)
                       return HandleGroupsFailure();
                   groups.Finish(true);
                   SetGroups(*list);
                   if (canSettle && !creation.IsRequestPending())
                       creation.Settle(*list);
                   Show();
               });
}

void Clans::HandleGroupsFailure()
{
    groups.Finish(false);
    creation.Postpone();
    Show();
}

void Clans::SetGroups(std::vector<data::Membership> list)
{
    std::ranges::stable_sort(list, {}, &data::Membership::state);
    page.joinRequests.clear();
    std::optional<Clan> joined;
    for (const auto& [group, state] : list) {
        const Clan clan = ReadClan(group);
        Remember(clan);
        if (IsMember(state) && !joined)
            joined = clan;
        else
            page.joinRequests.push_back(clan.id);
    }
    if (joined) // Withdraw other join requests, and leave a second clan that accepted one of them at the same moment.
        for (const std::string& id : page.joinRequests)
            LeaveGroup(app.session, id, [](const Response<Done>&) {});
    Enter(joined);
    if (!page.own && page.searchText.empty() && !hasSuggestions)
        clansToJoin.Request();
}

void Clans::Enter(const std::optional<Clan>& clan)
{
    const std::string id = clan ? clan->id : "";
    const bool isNew = id != own.clanId;
    if (isNew && page.own) {
        chat.Leave();
        page.members.clear();
        own.fetch.Cancel();
    }
    own.clanId = id;
    page.own = clan;
    if (!clan)
        return;
    page.isRemoved = false;
    chat.Join(id);
    if (isNew)
        own.fetch.Request();
}

void Clans::LoadClansToJoin()
{
    FindGroups(app.session, PrefixGameId(page.searchText), page.searchText.empty() ? mostListed : mostClansToJoin,
               [this, isSearch = !page.searchText.empty()](const Response<std::vector<Group>>& list) {
                   clansToJoin.Finish(bool(list));
                   if (list)
                       SetClansToJoin(*list, isSearch);
                   Show();
               });
}

/// A server lists the same clans to everybody, so suggest a random selection of those with free places.
void Clans::SetClansToJoin(const std::vector<Group>& list, bool isSearch)
{
    std::vector<Clan> clans;
    std::ranges::transform(list, std::back_inserter(clans), ReadClan);
    if (!isSearch) {
        std::erase_if(clans, std::mem_fn(&Clan::isFull));
        app.random.Shuffle(clans);
        clans.resize(std::min<std::size_t>(clans.size(), mostClansToJoin));
        hasSuggestions = !clans.empty();
    }
    found.clear();
    for (const Clan& clan : clans) {
        Remember(clan);
        found.push_back(clan.id);
    }
}

void Clans::Remember(const Clan& clan)
{
    if (Clan* const known = FindKnown(clan.id))
        *known = clan;
    else
        knownClans.push_back(clan);
}

Clan* Clans::FindKnown(const std::string& clanId)
{
    const auto known = std::ranges::find(knownClans, clanId, &Clan::id);
    return known == knownClans.end() ? nullptr : &*known;
}

void Clans::Forget(const std::string& clanId)
{
    std::erase_if(knownClans, [&](const Clan& clan) { return clan.id == clanId; });
}

void Clans::LoadMembers(MemberList& memberList)
{
    ListMembers(app.session, memberList.clanId,
                [this, &memberList, id = memberList.clanId](const Response<std::vector<data::GroupMember>>& list) {
                    std::vector<std::string> ids;
                    for (const data::GroupMember& member : list.value.value_or(std::vector<data::GroupMember>()))
                        ids.push_back(member.user.id);
                    // Without their profiles, all members would be shown as guests for a moment.
                    app.backend.profiles.Fetch(ids, [=, this, &memberList](bool) {
                        const bool isLeft = id != memberList.clanId;
                        memberList.fetch.Finish(list || isLeft);
                        if (list && !isLeft) {
                            SetMembers(memberList, *list);
                            LoadScores(memberList, ids);
                        }
                        Show();
                    });
                });
}

/// Keeps the known scores until new ones are loaded.
void Clans::SetMembers(MemberList& memberList, const std::vector<data::GroupMember>& list)
{
    std::vector<ClanMember> members;
    for (const auto& [user, state] : list) {
        const auto before = std::ranges::find(memberList.members, user.id, &ClanMember::userId);
        members.push_back({user.id, RolesEnum(state), before == memberList.members.end() ? 0 : before->score});
    }
    memberList.members = std::move(members);
    Sort(memberList.members);
    // The list also has players who only want to join.
    const int count = int(std::ranges::count_if(list, IsMember, &data::GroupMember::state));
    if (Clan* const clan = FindKnown(memberList.clanId)) {
        clan->members = count;
        clan->isFull = count >= clan->seats;
    }
    if (&memberList == &own) {
        page.own->members = count;
        const auto me = std::ranges::find(memberList.members, app.session.UserId(), &ClanMember::userId);
        if (me == memberList.members.end() || me->role > RolesEnum::Member)
            groups.Request();
    }
}

void Clans::LoadScores(MemberList& memberList, const std::vector<std::string>& userIds)
{
    FetchRanking(app.session, PrefixGameId("global"), 1, userIds,
                 [this, &memberList](const Response<Ranking>& ranking) {
                     if (!ranking)
                         return;
                     for (const data::LeaderboardRecord& record : ranking->ownerRecords)
                         for (ClanMember& member : memberList.members)
                             if (member.userId == record.ownerId)
                                 member.score = record.score;
                     Sort(memberList.members);
                     Show();
                 });
}

void Clans::Begin()
{
    app.session.TryNow();
    ++acts;
    Show();
}

void Clans::End(const Response<Done>& answer)
{
    --acts;
    isOutdated = true;
    groups.Request();
    if (page.own)
        own.fetch.Request();
    if (!answer)
        ShowMessage(answer.failure.reason == ErrorCode::NotFound ? "clanChanged" : "clanFailed");
    Show();
}

void Clans::ShowMessage(const char* message) { app.ui.Create().Add<UiMessage>(message); }

void Clans::Show()
{
    page.clansToJoin = knownClans;
    if (!page.searchText.empty()) {
        std::erase_if(page.clansToJoin, [this](const Clan& clan) { return !std::ranges::count(found, clan.id); });
        std::ranges::sort(page.clansToJoin, {}, [this](const Clan& clan) { return std::ranges::find(found, clan.id); });
    }
    if (const Clan* const clan = FindKnown(viewed.clanId))
        page.viewedClan = *clan;
    page.isLoadingMembers = viewed.fetch.IsPending();
    page.isOffline = groups.HasFailed() || clansToJoin.HasFailed();
    const auto isFetching = [](const RetryingFetch& fetch) { return fetch.IsPending() && !fetch.HasFailed(); };
    isOutdated &= isFetching(groups) || isFetching(own.fetch);
    page.isLoading =
        acts > 0 || isOutdated || (!page.own && !page.isOffline && (groups.IsPending() || clansToJoin.IsPending()));
    app.core.Replace<ShownClans>(&page);
}
