#include "board/ships.h"

#include "collection/shelf.h"
#include "collection/test_economy.h"

#include <gmock/gmock.h>

#include <fstream>

/// Detects mixed-up entries, which would show a ship in the wrong paint or length.
TEST(ShipKinds, MatchCatalogAndPictures)
{
    for (const ShipKind& ship : shipKinds) {
        SCOPED_TRACE(ship.name);
        EXPECT_EQ(&KindOf(ship.skin), &ship);
        for (const Offer& skin : ReadShelf(TestEconomy::TheCatalog(), ship.store)) {
            EXPECT_THAT(skin.item->tags, testing::Contains(std::string(ship.profile) + "Skin"));
            const std::string picture = std::get<std::string>(skin.item->staticProperties.at("Icon"));
            EXPECT_THAT(picture, testing::StartsWith(std::string("ships/") + ship.name));
            std::string size;
            std::getline(std::ifstream(KORVANE_ASSETS "/" + picture + ".svg"), size);
            EXPECT_THAT(size,
                        testing::HasSubstr("width=\"" + std::to_string(ship.length * GameConfig::CellSize) + "\""));
        }
    }
}
