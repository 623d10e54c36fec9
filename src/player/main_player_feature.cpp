#include "app/app.h"
#include "app/components.h"
#include "app/save_store.h"
#include "app/utility.h"
#include "app/writing.h"
#include "board/game_config.h"
#include "economy/economy.h"
#include "ecs/feature.h"
#include "player/components.h"
#include "player/features.h"
#include "player/saved_keys.h"
#include "player/username.h"

namespace {

/// The save file names it from the first start on.
int StoredCount(App& app, std::string_view key)
{
    const int count = SavedNumber(app.save, key);
    app.save.SetString(key, std::to_string(count));
    return count;
}

/// The save file has it at the same moment, so no write can part it from its price.
void NamePlayer(App& app, const std::string& name)
{
    app.save.SetString(SavedKeys::PlayerUsername, name);
    app.core.Holder<MainPlayer>().Replace<PlayerUsername>(name);
}

void LoadsMainPlayer_System(App& app, const Entities&)
{
    app.core.Set<MainPlayer>();
    const std::string name = ReadUsername(app.save.GetString(SavedKeys::PlayerUsername, ""));
    NamePlayer(app, name.empty() ? std::string(GameConfig::DefaultUsername) : name);
    app.core.Replace<PlayerPlayedMatchCounter>(StoredCount(app, SavedKeys::PlayedMatchCounter));
    app.core.Replace<PlayerWinCounter>(StoredCount(app, SavedKeys::WinCounter));
    if (!app.save.HasKey(SavedKeys::PlayerStreak))
        app.save.SetString(SavedKeys::PlayerStreak, "0");
}

/// The unit in which names are limited everywhere: most letters count as one, an emoji as two.
int Utf16Length(std::string_view text)
{
    int length = 0;
    for (const char32_t letter : ToLetters(text))
        length += letter > 0xFFFF ? 2 : 1;
    return length;
}

const data::VirtualTransaction& Renaming(const App& app)
{
    const Catalog& catalog = app.economy.catalog;
    const auto& first = *catalog.Find<data::VirtualTransaction>("firstUsernameChangeTicket");
    return app.economy.MissingCosts(first).empty() ? first
                                                   : *catalog.Find<data::VirtualTransaction>("useUsernameChangeTicket");
}

} // namespace

std::string ReadUsername(std::string_view text)
{
    std::string name = Readable(text);
    const int length = Utf16Length(name);
    const bool isName = length >= minimumUsernameLength && length <= maximumUsernameLength && name == InOneLine(name);
    return isName ? name : "";
}

std::int64_t RenamePrice(const App& app)
{
    const data::Exchange& price = Renaming(app).costs.front();
    return price.tradable->key == "coin" ? price.amount : 0;
}

bool SetPlayerUsername(App& app, std::string_view text)
{
    const std::string name = ReadUsername(InOneLine(text));
    if (name.empty() || !app.economy.Buy(Renaming(app)).empty())
        return false;
    NamePlayer(app, name);
    return true;
}

Feature MainPlayerFeature(App& app) { return Feature(app).AtStart<LoadsMainPlayer_System>(); }
