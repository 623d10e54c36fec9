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

/// Also writes the value, so that the key exists after the first start.
int StoredCount(App& app, std::string_view key)
{
    const int count = SavedNumber(app.save, key);
    app.save.SetString(key, std::to_string(count));
    return count;
}

/// Updates the save file in the same frame as the wallet, so that name and payment are saved together.
void NamePlayer(App& app, const std::string& name)
{
    app.save.SetString(SavedKeys::PlayerUsername, name);
    app.core.Holder<MainPlayer>().Replace<PlayerUsername>(name);
}

void LoadMainPlayer_System(App& app, const Entities&)
{
    app.core.Set<MainPlayer>();
    const std::string name = ReadUsername(app.save.GetString(SavedKeys::PlayerUsername, ""));
    NamePlayer(app, name.empty() ? std::string(GameConfig::DefaultUsername) : name);
    app.core.Replace<PlayerPlayedMatchCounter>(StoredCount(app, SavedKeys::PlayedMatchCounter));
    app.core.Replace<PlayerWinCounter>(StoredCount(app, SavedKeys::WinCounter));
    if (!app.save.HasKey(SavedKeys::PlayerStreak))
        app.save.SetString(SavedKeys::PlayerStreak, "0");
}

/// The length in UTF-16 code units, in which names are limited: 1 for most characters, 2 for emoji.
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
    std::string name = SanitizeText(text);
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

Feature MainPlayerFeature(App& app) { return Feature(app).AtStart<LoadMainPlayer_System>(); }
