#pragma once

#include "board/components.h"
#include "board/game_config.h"
#include "ecs/context.h"
#include "match/components.h"
#include "weapons/components.h"

// The player's weapons and the bot's obey the same rules. What sets the two apart stands here.

struct PlayerSide {
    using Owner = SelfPlayer;       ///< on the entity that holds this side's turns
    using Weapon = ::Weapon;        ///< on each of its weapons
    using InHand = CurrentWeapon;   ///< on the weapon that aims and fires now
    using Target = OtherPlayerTile; ///< on the tiles that it aims at
    static constexpr bool isBot = false;
};

struct BotSide {
    using Owner = Bot;
    using Weapon = BotWeapon;
    using InHand = BotCurrentWeapon;
    using Target = SelfPlayerTile;
    static constexpr bool isBot = true;
};

/// A side's weapon of this key, or none.
template <class Side>
Entity GetWeapon(Context& game, const std::string& key)
{
    for (const Entity weapon : game.FindAll<WeaponKey>(key))
        if (weapon.Has<typename Side::Weapon>())
            return weapon;
    return {};
}

/// The weapon that a side always has: one tile, never loading, never disabled.
template <class Side>
Entity GetDefaultWeapon(Context& game)
{
    return GetWeapon<Side>(game, std::string(GameConfig::Default));
}

inline bool IsDefault(Entity weapon) { return weapon.Get<WeaponKey>().value == GameConfig::Default; }
