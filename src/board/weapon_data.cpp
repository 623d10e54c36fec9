#include "board/weapon_data.h"

#include "app/utility.h"
#include "board/game_config.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <spdlog/spdlog.h>

namespace {

using Json = nlohmann::ordered_json; // preserves the order of weapons in the file

data::Pattern ReadPattern(const std::vector<std::string>& rows)
{
    data::Pattern covered;
    std::vector<Coordinate> centres;
    Require(rows.size() <= GameConfig::BoardSize, "a pattern has more rows than the board");
    for (int row = 0; row < std::ssize(rows); ++row) {
        Require(rows[row].size() <= GameConfig::BoardSize, "a pattern has more columns than the board");
        Require(rows[row].find_first_not_of("#@.") == std::string::npos, "a pattern may only contain '#', '@' and '.'");
        for (int column = 0; column < std::ssize(rows[row]); ++column) {
            if (rows[row][column] == '.')
                continue;
            covered.push_back({row, column});
            if (rows[row][column] == '@')
                centres.push_back({row, column});
        }
    }
    Require(centres.size() == 1, "a pattern must have exactly one centre");
    for (Coordinate& tile : covered)
        tile = {tile.x - centres.front().x, tile.y - centres.front().y};
    return covered;
}

/// Whether the patterns are equal except for their centres. Both list their tiles row by row.
bool HaveOneShape(const data::Pattern& one, const data::Pattern& other)
{
    const auto seenFrom = [](const Coordinate& first) {
        return [first](const Coordinate& tile) { return Coordinate{tile.x - first.x, tile.y - first.y}; };
    };
    return std::ranges::equal(one, other, {}, seenFrom(one.front()), seenFrom(other.front()));
}

void RequireShapesOfItsOwn(const WeaponData& weapon, const std::vector<WeaponData>& others)
{
    for (const auto& pattern : weapon.patterns->All()) {
        Require(pattern->size() > 1, "a single tile is reserved for the default weapon");
        for (const WeaponData& other : others)
            for (const auto& taken : other.patterns->All())
                Require(!HaveOneShape(*pattern, *taken), "same shape as " + other.key);
    }
}

WeaponData ReadWeapon(const std::string& key, const Json& json)
{
    std::vector<data::Pattern> patterns;
    for (const Json& pattern : json.at("patterns"))
        patterns.push_back(ReadPattern(pattern.get<std::vector<std::string>>()));

    WeaponData weapon{key, std::make_shared<WeaponPatterns>(std::move(patterns)), json.at("loadTime"),
                      json.at("startup")};
    Require(key != GameConfig::Default, "this key is reserved for the default weapon");
    Require(weapon.loadTime >= 1, "loadTime must be at least 1");
    Require(weapon.startup >= 0, "startup must not be negative");
    // The match identifies the special weapon fired last by its full load time, so no other weapon may have that.
    Require(weapon.startup < weapon.loadTime, "startup must be shorter than loadTime");
    return weapon;
}

} // namespace

std::vector<WeaponData> ReadWeapons(std::string_view text)
{
    std::vector<WeaponData> weapons;
    const Json json = Json::parse(text, nullptr, false);
    if (!json.is_object())
        spdlog::error("Weapon data is not a JSON object; playing without special weapons");
    else
        for (const auto& [key, value] : json.items()) {
            try {
                WeaponData weapon = ReadWeapon(key, value);
                RequireShapesOfItsOwn(weapon, weapons);
                weapons.push_back(std::move(weapon));
            } catch (const std::exception& error) {
                spdlog::error("Ignored weapon \"{}\": {}", key, error.what());
            }
        }
    return weapons;
}
