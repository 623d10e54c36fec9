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
#include "player/player_prefs_keys.h"
#include "player/username.h"

namespace {

int StoredCount(const App& app, std::string_view key) { return ParseInteger(app.save.GetString(key, "0")).value_or(0); }

/// The save file has it at the same moment, so no write can part it from its price.
void NamePlayer(App& app, const std::string& name)
{
    app.save.SetString(PlayerPrefsKeys::PlayerUsername, name);
    app.core.Holder<MainPlayer>().Replace<PlayerUsername>(name);
}

void LoadsMainPlayer_AppStart_System(App& app, const Entities&)
{
    app.core.Set<MainPlayer>();
    const std::string name = ReadUsername(app.save.GetString(PlayerPrefsKeys::PlayerUsername, ""));
    NamePlayer(app, name.empty() ? std::string(GameConfig::DefaultUsername) : name);
    if (!app.core.Has<PlayerPlayedMatchCounter>())
        app.core.Set<PlayerPlayedMatchCounter>(StoredCount(app, PlayerPrefsKeys::PlayedMatchCounter));
    app.core.Replace<PlayerWinCounter>(StoredCount(app, PlayerPrefsKeys::WinCounter));
}

void SavesMatches_PlayerPlayedMatchCounter_System(App& app, const Entities&)
{
    app.save.SetString(PlayerPrefsKeys::PlayedMatchCounter,
                       std::to_string(app.core.Get<PlayerPlayedMatchCounter>().value));
}

void SavesWins_PlayerWinCounter_System(App& app, const Entities&)
{
    app.save.SetString(PlayerPrefsKeys::WinCounter, std::to_string(app.core.Get<PlayerWinCounter>().value));
}

/// The unit in which names are limited everywhere: most letters count as one, an emoji as two.
int Utf16Length(std::string_view text)
{
    int length = 0;
    for (const unsigned char byte : text)
        length += (byte & 0xC0) == 0x80 ? 0 : byte >= 0xF0 ? 2 : 1;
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

Feature MainPlayerFeature(App& app)
{
    return Feature(app)
        .On<LoadsMainPlayer_AppStart_System>(app.game.Added<AppStart>())
        .On<SavesMatches_PlayerPlayedMatchCounter_System>(app.core.Added<PlayerPlayedMatchCounter>())
        .On<SavesWins_PlayerWinCounter_System>(app.core.Added<PlayerWinCounter>());
}
