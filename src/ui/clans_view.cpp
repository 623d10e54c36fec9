#include "ui/clans_view.h"

#include "app/navigator.h"
#include "app/ui_components.h"
#include "app/writing.h"
#include "backend/backend.h"
#include "backend/operations.h"
#include "clans/clans.h"
#include "clans/components.h"
#include "clans/rules.h"
#include "economy/catalog.h"
#include "platform/clock.h"
#include "ui/person.h"

#include <algorithm>
#include <array>

namespace {

constexpr std::array roles{"captain", "officer", "member", "asking", "asking"};

RolesEnum RoleOf(const std::vector<ClanMember>& people, const std::string& userId)
{
    const auto found = std::ranges::find(people, userId, &ClanMember::userId);
    return found == people.end() ? RolesEnum::NoClan : found->role;
}

const char* NameOf(RolesEnum role) { return roles.at(std::clamp(int(role), 0, int(roles.size()) - 1)); }

const char* Kind(ClanMessageType type)
{
    switch (type) {
    case ClanMessageType::JoinedGroup:
    case ClanMessageType::AddedtoGroup:
        return "joined";
    case ClanMessageType::LeftGroup:
        return "left";
    case ClanMessageType::KickedfromGroup:
        return "removed";
    case ClanMessageType::PromotedinGroup:
        return "promoted";
    case ClanMessageType::DemotedinGroup:
        return "demoted";
    default:
        return "text";
    }
}

bool IsOfClans(ScreenName screen)
{
    return screen == screens::Clans || screen == screens::MyClan || screen == screens::CreateClan;
}

} // namespace

ClansView::ClansView(App& app) : Presenter(app), page(app.clans.Page()), lastRead(app.clock.Now())
{
    Follow();
    OnAdded<ShownClans>(app.core, [this] { Follow(); });
    OnAdded<UiVisibleView>(app.ui, [this] { FollowScreen(); });
    minutes.callOnTimeout([this] { entries->Show(Entries()); });
}

void ClansView::FollowScreen()
{
    MarkChatRead();
    Q_EMIT changed();
    if (IsOfClans(app.navigator.Current()) == isHere)
        return;
    isHere = !isHere;
    if (!isHere)
        return minutes.stop();
    errors.clear();
    minutes.start(60'000);
    app.clans.Open();
}

void ClansView::Follow()
{
    QVariantList clans;
    for (const Clan& clan : page.clansToJoin)
        clans.push_back(Row(clan));
    clansToJoin->Show(clans);
    members->Show(People(page.members, true));
    entries->Show(Entries());
    MarkChatRead();
    Q_EMIT changed();

    const ScreenName now = app.navigator.Current();
    if (page.own && (now == screens::Clans || now == screens::CreateClan))
        app.navigator.Send(screens::MyClan.category, screens::MyClan.name);
    else if (!page.own && now == screens::MyClan) {
        app.navigator.Send(screens::Clans.category, screens::Clans.name);
        if (page.isRemoved)
            app.ui.Create().Add<UiMessage>("clanLost");
    }
}

QVariantMap ClansView::Row(const Clan& clan) const
{
    return {{"id", QString::fromStdString(clan.id)},
            {"badge", clan.badge < badges ? clan.badge : 0},
            {"name", QString::fromStdString(clan.name)},
            {"description", QString::fromStdString(InOneLine(clan.description))},
            {"province", QString::fromStdString(clan.province)},
            {"members", clan.members},
            {"seats", clan.seats},
            {"full", clan.isFull},
            {"open", clan.isOpen},
            {"level", clan.level},
            {"pending", std::ranges::count(page.joinRequests, clan.id) > 0}};
}

QVariantMap ClansView::Own() const { return Row(page.own.value_or(Clan())); }

QVariantList ClansView::People(const std::vector<ClanMember>& people, bool isOwn) const
{
    const std::string& me = app.session.UserId();
    const RolesEnum role = RoleOf(people, me);
    QVariantList rows;
    for (const ClanMember& person : people) {
        QVariantMap row = Person(app.backend.profiles.Of(person.userId));
        QStringList can;
        const ClanRights rights = isOwn ? RightsOver(role, person.role) : ClanRights();
        if (rights.kick && person.role == RolesEnum::JoinRequest)
            can.push_back("accept");
        if (rights.promote)
            can.push_back("promote");
        if (rights.demote)
            can.push_back("demote");
        if (rights.kick)
            can.push_back("kick");
        row["id"] = QString::fromStdString(person.userId);
        row["rank"] = person.role < RolesEnum::JoinRequest ? int(rows.size()) + 1 : 0;
        row["score"] = double(person.score);
        row["you"] = person.userId == me;
        row["leads"] = person.role <= RolesEnum::Admin;
        row["role"] = NameOf(person.role);
        row["can"] = can;
        rows.push_back(row);
    }
    return rows;
}

/// Returns the text as HTML with its bad words in yellow.
QString ClansView::Marked(const QString& text) const
{
    const std::string escaped = text.toHtmlEscaped().replace('\n', "<br>").toStdString();
    return QString::fromStdString(app.clans.Words().Mark(escaped, "<font color=\"yellow\">", "</font>"));
}

/// The pending join requests, if the player can answer them.
QVariantList ClansView::Requests() const
{
    QVariantList rows;
    if (RoleOf(page.members, app.session.UserId()) > RolesEnum::Admin)
        return rows;
    for (const ClanMember& member : page.members)
        if (member.role == RolesEnum::JoinRequest) {
            QVariantMap row = Person(app.backend.profiles.Of(member.userId));
            row["id"] = row["person"] = QString::fromStdString(member.userId);
            row["kind"] = "request";
            rows.push_back(row);
        }
    return rows;
}

/// Newest first, after the next join requests. Showing all of them would hide the texts.
QVariantList ClansView::Entries() const
{
    const std::string& me = app.session.UserId();
    QVariantList rows = Requests().mid(0, 2);
    for (auto message = page.messages.rbegin(); message != page.messages.rend(); ++message) {
        QVariantMap row = Person(app.backend.profiles.Of(message->senderId));
        row["id"] = QString::fromStdString(message->id);
        row["person"] = QString::fromStdString(message->senderId);
        row["kind"] = Kind(message->type);
        row["text"] = QString::fromStdString(message->text);
        row["age"] =
            std::max(int(std::chrono::floor<std::chrono::minutes>(app.clock.Now() - message->time).count()), 0);
        row["mine"] = message->senderId == me;
        if (message->isHidden)
            row["marked"] = Marked(row["text"].toString());
        rows.push_back(row);
    }
    return rows;
}

int ClansView::News() const
{
    const auto isNew = [this](const ClanMessage& message) {
        return message.type == ClanMessageType::ChatMessage && message.time > lastRead &&
            message.senderId != app.session.UserId();
    };
    return tab == "chat" ? 0 : int(std::ranges::count_if(page.messages, isNew) + Requests().size());
}

int ClansView::Price() const
{
    return int(app.catalog.Find<data::VirtualTransaction>("clan_CreateClan")->costs.at(0).amount);
}

bool ClansView::Has(NewClanError error) const { return std::ranges::count(errors, error) > 0; }

QString ClansView::NameProblem() const
{
    return Has(NewClanError::NameWords)                  ? "words"
        : Has(NewClanError::NameLength)                  ? "length"
        : page.creation == ClanPage::Creation::NameTaken ? "taken"
                                                         : "";
}

QString ClansView::DescriptionProblem() const
{
    return Has(NewClanError::DescriptionWords) ? "words" : Has(NewClanError::DescriptionMissing) ? "missing" : "";
}

void ClansView::retry()
{
    app.backend.TryNow();
    app.clans.Open();
}

void ClansView::search(const QString& name) { app.clans.Search(name.toStdString()); }

void ClansView::lookAt(const QString& clan)
{
    app.clans.LookAt(clan.toStdString());
    Q_EMIT changed(); // update immediately, so that the members of the previous clan are never shown
}

void ClansView::join(const QString& clan) { app.clans.Join(clan.toStdString()); }
void ClansView::leave() { app.clans.Leave(); }

void ClansView::create(const QString& name, const QString& description, int badge, const QString& province, bool open,
                       int level)
{
    errors =
        app.clans.Create({name.toStdString(), description.toStdString(), province.toStdString(), badge, level, open});
    Q_EMIT changed();
}

void ClansView::act(const QString& person, const QString& role, const QString& what)
{
    const std::string id = person.toStdString();
    if (role != NameOf(RoleOf(page.members, id))) {
        app.ui.Create().Add<UiMessage>("clanChanged");
        return;
    }
    app.clans.Act(id,
                  what == "accept"        ? MemberAct::Accept
                      : what == "promote" ? MemberAct::Promote
                      : what == "demote"  ? MemberAct::Demote
                                          : MemberAct::Kick);
}

void ClansView::say(const QString& text)
{
    app.backend.TryNow();
    app.clans.Say(text.toStdString());
    Q_EMIT changed(); // update immediately, because the response can arrive before the end of the frame
}

void ClansView::showTab(const QString& chosen)
{
    tab = chosen;
    MarkChatRead();
    Q_EMIT changed();
}

void ClansView::MarkChatRead()
{
    if (tab == "chat" && app.navigator.Current() == screens::MyClan && !page.messages.empty())
        lastRead = page.messages.back().time;
}
