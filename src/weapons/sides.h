#pragma once

#include "board/components.h"
#include "board/game_config.h"
#include "ecs/context.h"
#include "match/components.h"
#include "weapons/components.h"

// The components that distinguish the player's weapons from the bot's. The rules are the same for both.

struct PlayerSide {
    using Owner = SelfPlayer;       ///< on the player or bot, which also has its `Turn`
    using Weapon = ::Weapon;        ///< on each weapon of this side
    using InHand = CurrentWeapon;   ///< on the selected weapon
    using Target = OtherPlayerTile; ///< on the tiles of the targeted board
    static constexpr bool isBot = false;
};

struct BotSide {
    using Owner = Bot;
    using Weapon = BotWeapon;
    using InHand = BotCurrentWeapon;
    using Target = SelfPlayerTile;
    static constexpr bool isBot = true;
};

/// The weapon of this side with the given key, or an empty entity.
template <class Side>
Entity GetWeapon(Context& game, const std::string& key)
{
    for (const Entity weapon : game.FindAll<WeaponKey>(key))
        if (weapon.Has<typename Side::Weapon>())
            return weapon;
    return {};
}

/// The weapon that both sides always have. It hits one tile, needs no loading and is never disabled.
template <class Side>
Entity GetDefaultWeapon(Context& game)
{
    return GetWeapon<Side>(game, std::string(GameConfig::Default));
}

inline bool IsDefault(Entity weapon) { return weapon.Get<WeaponKey>().value == GameConfig::Default; }
