#include "clans/clan_creation.h"

#include "app/app.h"
#include "app/save_store.h"
#include "app/ui_components.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/procedures.h"
#include "clans/rules.h"
#include "economy/economy.h"
#include "platform/json.h"

#include <algorithm>

namespace {

constexpr int seats = 50;
constexpr const char* noteKey = "FoundingClan"; // {"name", "level"}

const data::VirtualTransaction& PriceOf(const App& app)
{
    return *app.catalog.Find<data::VirtualTransaction>("clan_CreateClan");
}

} // namespace

bool ClanCreation::IsOpen() const { return app.save.HasKey(noteKey); }

void ClanCreation::Begin(const NewClan& newClan)
{
    if (!app.economy.Buy(PriceOf(app)).empty())
        return; // the economy has reported what is missing
    app.save.SetString(noteKey, ToText({{"name", PrefixGameId(newClan.name)}, {"level", newClan.level}}));
    app.save.PerformSave(); // save before the server is asked
    isRequestPending = true;
    page.creation = ClanPage::Creation::Busy;
    const NewGroup group{PrefixGameId(newClan.name),
                         InLines(newClan.description),
                         std::to_string(newClan.badge),
                         newClan.province,
                         newClan.isOpen,
                         seats};
    CreateGroup(app.session, group, [this](const Response<Group>& created) {
        isRequestPending = false;
        refusal = created ? ErrorCode::NoResponse : created.failure.reason;
        fetchGroups();
    });
}

void ClanCreation::Settle(const std::vector<data::Membership>& groups)
{
    const std::string note = IsOpen() ? app.save.GetString(noteKey, "") : unanswered;
    if (note.empty())
        return;
    const std::string name = ReadJson<std::string>(note, "name").value_or("");
    const auto created = std::ranges::find_if(groups, [&name](const data::Membership& one) {
        return one.group.name == name && one.state == int(RolesEnum::Superadmin);
    });
    if (created == groups.end())
        return IsOpen() ? Return(note) : void();
    if (!IsOpen())
        Pay(note);
    unanswered.clear();
    page.creation = ClanPage::Creation::None;
    const std::string metadata = ClanMetadata(ReadJson<int>(note, "level").value_or(1));
    SetGroupMetadata(app.session, created->group.id, metadata, [this](const Response<Done>& done) {
        if (!done && done.failure.reason == ErrorCode::NoResponse)
            return; // keep the note, to try again later
        app.save.DeleteKey(noteKey);
        fetchGroups();
    });
}

void ClanCreation::Postpone()
{
    if (page.creation != ClanPage::Creation::Busy || isRequestPending)
        return;
    page.creation = ClanPage::Creation::None;
    app.ui.Create().Add<UiMessage>("clanUnknown");
}

void ClanCreation::Return(const std::string& note)
{
    for (const data::Exchange& cost : PriceOf(app).costs)
        app.economy.wallet.Add(dynamic_cast<const data::Currency&>(*cost.tradable), cost.amount);
    app.save.DeleteKey(noteKey);
    unanswered = refusal == ErrorCode::NoResponse ? note : "";
    page.creation = refusal == ErrorCode::Exists ? ClanPage::Creation::NameTaken : ClanPage::Creation::Failed;
}

/// Takes the price again, because the clan was created after the refund.
void ClanCreation::Pay(const std::string& note)
{
    for (const data::Exchange& cost : PriceOf(app).costs) {
        const auto& currency = dynamic_cast<const data::Currency&>(*cost.tradable);
        app.economy.wallet.Remove(currency, std::min(cost.amount, app.economy.wallet.Balance(currency)));
    }
    app.save.SetString(noteKey, note);
}
