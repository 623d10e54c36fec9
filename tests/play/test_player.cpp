#include "play/test_player.h"

#include "app/navigator.h"
#include "board/commands.h"
#include "board/lookup.h"
#include "board/placement.h"
#include "collection/loadout.h"
#include "economy/economy.h"
#include "match/commands.h"
#include "match/components.h"
#include "progression/commands.h"
#include "weapons/components.h"
#include "weapons/weapon_bar.h"

#include <algorithm>
#include <array>

void TestPlayer::Search()
{
    if (app.navigator.Current() == screens::Loading)
        app.navigator.Send("Loading", "Finished");
    if (app.navigator.Current() != screens::BoardSetUp) {
        PlayAgain(app);
        Frame(); // ends the previous match
        LeaveBoosters(app);
        for (const auto* weapon : app.economy.catalog.Tagged<data::InventoryItemDefinition>("Weapon"))
            Equip(app.economy.inventory, weapon); // the last match may have unlocked one
        LeaveWeapons(app);
    }
    for (int frames = 0; frames < 10; ++frames) // time for the screen to change
        Frame();
    StartSearch(app);
}

void TestPlayer::Act()
{
    const Entity self = app.game.Holder<SelfPlayer>();
    if (!self.Has<Turn>())
        return;
    waited += frame;
    if (!isHasty && (self.Has<ShotOnItsWay>() || waited < pace))
        return;
    if (usesWeapons && SelectWeapon())
        return;
    waited = 0;
    AimAt(app, PositionOf(ChooseTarget()));
    Fire(app);
}

int TestPlayer::ChooseTarget()
{
    const TileSet shot = DestroyedTiles<OtherPlayerTile>(app.game);
    std::array<int, GameConfig::TileCount> worth{};
    for (int tile = 0; tile < GameConfig::TileCount; ++tile)
        worth[tile] = !shot[tile];
    for (const Entity tile : app.game.With<OtherPlayerTile, ShipMarker, Destroyed>()) {
        if (ignoresHits || GetShip<OtherPlayerShip>(app.game, tile.Get<ShipMarker>().value).Has<Destroyed>())
            continue;
        const auto [row, column] = IDToIndex(tile.Get<TileId>().value);
        for (const BoardIndex next :
             {BoardIndex{row, column + 1}, {row, column - 1}, {row + 1, column}, {row - 1, column}})
            if (InRange(next) && !shot[IndexToID(next)])
                worth[IndexToID(next)] = 10;
    }

    const Entity weapon = app.game.Holder<CurrentWeapon>();
    const data::Pattern oneTile{{0, 0}};
    std::vector<int> best;
    int most = 0;
    for (const auto& [center, tiles] : PlacementsOf(weapon ? *weapon.Get<CurrentPattern>().value : oneTile)) {
        int sum = 0;
        for (const int tile : tiles)
            sum += worth[tile];
        if (sum > most)
            best.clear();
        if (sum >= most)
            best.push_back(center);
        most = std::max(most, sum);
    }
    return random.Pick(best);
}

bool TestPlayer::SelectWeapon()
{
    const std::vector<WeaponSlot> bar = WeaponBar(app);
    const auto loaded = std::ranges::find(bar, false, &WeaponSlot::isLocked);
    if (loaded == bar.end() || std::ranges::count(bar, true, &WeaponSlot::isOn))
        return false;
    SwitchWeapon(app, loaded->key, true);
    return true;
}

bool Simulation::Play(std::initializer_list<TestPlayer*> players, const std::function<bool()>& done, float limit)
{
    for (float passed = 0; !done(); passed += HeadlessGame::frame) {
        if (passed >= limit)
            return false;
        seconds += HeadlessGame::frame;
        for (TestPlayer* player : players) {
            player->Act();
            player->Frame();
        }
    }
    return true;
}
