#include "app/components.h"
#include "board/components.h"
#include "ecs/context.h"
#include "match/components.h"
#include "online/components.h"
#include "weapons/components.h"

#include <gtest/gtest.h>

namespace {

/// Checks that the entity is found by `key`, and that no other entity can use it.
template <class T, class... Values>
void ExpectOne(const KeyOf<T>& key, const Values&... values)
{
    SCOPED_TRACE(componentType<T>.name);
    Context context("Test");
    const Entity holder = context.Create();
    holder.Add<T>(values...);
    EXPECT_EQ(context.Find<T>(key), holder);
    EXPECT_THROW(context.Create().Add<T>(values...), EntityError);
}

template <class T>
void ExpectOne(const KeyOf<T>& key)
{
    ExpectOne<T>(key, key);
}

/// Checks that several entities can share `key`, and that all are found.
template <class T>
void ExpectMany(const KeyOf<T>& key)
{
    SCOPED_TRACE(componentType<T>.name);
    Context context("Test");
    context.Create().Add<T>(key);
    context.Create().Add<T>(key);
    EXPECT_EQ(context.FindAll<T>(key).size(), 2u);
}

} // namespace

TEST(Indices, KeysOfOneEntity)
{
    ExpectOne<TimerKey>("BotClick");
    ExpectOne<PlayerID>(1);
    ExpectOne<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
    ExpectOne<PlayerPropertyUserID>("user");
}

TEST(Indices, KeysOfSeveralEntities)
{
    ExpectMany<TileId>(27);
    ExpectMany<ShipId>(4);
    ExpectMany<WeaponKey>("Default");
}
