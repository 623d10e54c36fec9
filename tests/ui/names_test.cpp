#include "ui/names.h"

#include "collection/test_economy.h"

#include <QFile>

#include <gtest/gtest.h>
#include <set>

/// The window has its own lists of names and pictures, to which each new item and island must be added.
TEST(Names, ExistForWholeCatalog)
{
    const Catalog& catalog = TestEconomy::TheCatalog();
    const auto tagged = [&](const char* tag) { return catalog.Tagged<data::InventoryItemDefinition>(tag); };
    for (const auto* avatar : tagged("Avatar"))
        EXPECT_EQ(AvatarPicture(avatar->key).toStdString(), avatar->key);
    for (const auto* frame : tagged("Frame"))
        EXPECT_EQ(FramePicture(frame->key).toStdString(), frame->key);
    std::set<QString> titles;
    for (const auto* title : tagged("Title"))
        EXPECT_TRUE(titles.insert(ItemName(*title)).second) << title->key;
    for (const auto* weapon : tagged("Weapon")) {
        EXPECT_FALSE(ItemName(*weapon).isEmpty()) << weapon->key;
        EXPECT_EQ(std::get<std::string>(weapon->staticProperties.at("BigIcon")),
                  "weapons/" + WeaponPicture(weapon->key).toStdString());
    }
    for (const data::Island& island : catalog.islands) {
        EXPECT_FALSE(IslandName(island).isEmpty()) << island.name;
        EXPECT_TRUE(QFile::exists(QString::fromStdString(":/assets/islands/" + island.name + ".webp"))) << island.name;
    }
}
