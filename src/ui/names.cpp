#include "ui/names.h"

#include "board/game_config.h"

#include <QCoreApplication>

#include <algorithm>
#include <array>
#include <charconv>

namespace {

constexpr std::array titles{
    QT_TRANSLATE_NOOP("Titles", "First Voyage"),
    QT_TRANSLATE_NOOP("Titles", "Deckhand"),
    QT_TRANSLATE_NOOP("Titles", "Brave but Seasick"),
    QT_TRANSLATE_NOOP("Titles", "Bathtub Captain"),
    QT_TRANSLATE_NOOP("Titles", "Boot Fisher"),
    QT_TRANSLATE_NOOP("Titles", "Galley Cook"),
    QT_TRANSLATE_NOOP("Titles", "Night Watch"),
    QT_TRANSLATE_NOOP("Titles", "Lucky Shot"),
    QT_TRANSLATE_NOOP("Titles", "Knot Wizard"),
    QT_TRANSLATE_NOOP("Titles", "Seagull Whisperer"),
    QT_TRANSLATE_NOOP("Titles", "Helmsman"),
    QT_TRANSLATE_NOOP("Titles", "Pearl Diver"),
    QT_TRANSLATE_NOOP("Titles", "Who Needs a Compass?"),
    QT_TRANSLATE_NOOP("Titles", "Harbour Pilot"),
    QT_TRANSLATE_NOOP("Titles", "Wave Rider"),
    QT_TRANSLATE_NOOP("Titles", "Smells of Gunpowder"),
    QT_TRANSLATE_NOOP("Titles", "Flag Bearer"),
    QT_TRANSLATE_NOOP("Titles", "Storm Chaser"),
    QT_TRANSLATE_NOOP("Titles", "Never Misses Twice"),
    QT_TRANSLATE_NOOP("Titles", "Ghost in the Fog"),
    QT_TRANSLATE_NOOP("Titles", "Master Gunner"),
    QT_TRANSLATE_NOOP("Titles", "Submarine Hunter"),
    QT_TRANSLATE_NOOP("Titles", "Sharks Know Me"),
    QT_TRANSLATE_NOOP("Titles", "Terror of the Reefs"),
    QT_TRANSLATE_NOOP("Titles", "The Sea in My Veins"),
    QT_TRANSLATE_NOOP("Titles", "Friend of the Wind"),
    QT_TRANSLATE_NOOP("Titles", "Iron Captain"),
    QT_TRANSLATE_NOOP("Titles", "Fleet Breaker"),
    QT_TRANSLATE_NOOP("Titles", "Thunder at Sea"),
    QT_TRANSLATE_NOOP("Titles", "Heir of Sindbad"),
    QT_TRANSLATE_NOOP("Titles", "Kraken Tamer"),
    QT_TRANSLATE_NOOP("Titles", "Commodore"),
    QT_TRANSLATE_NOOP("Titles", "Lion of the Persian Gulf"),
    QT_TRANSLATE_NOOP("Titles", "Admiral"),
    QT_TRANSLATE_NOOP("Titles", "Sea Dragon"),
    QT_TRANSLATE_NOOP("Titles", "Lord of Seven Islands"),
    QT_TRANSLATE_NOOP("Titles", "Bane of Admirals"),
    QT_TRANSLATE_NOOP("Titles", "Simurgh of the Seas"),
    QT_TRANSLATE_NOOP("Titles", "The Sea Salutes Me"),
    QT_TRANSLATE_NOOP("Titles", "Legend of Korvane"),
};

constexpr std::array paints{
    QT_TRANSLATE_NOOP("Paints", "Classic"),      QT_TRANSLATE_NOOP("Paints", "Old Fleet"),
    QT_TRANSLATE_NOOP("Paints", "Storm Cloud"),  QT_TRANSLATE_NOOP("Paints", "Dazzle"),
    QT_TRANSLATE_NOOP("Paints", "Coral Reef"),   QT_TRANSLATE_NOOP("Paints", "Deep Winter"),
    QT_TRANSLATE_NOOP("Paints", "Persian Tile"), QT_TRANSLATE_NOOP("Paints", "Lava"),
    QT_TRANSLATE_NOOP("Paints", "Neon Night"),   QT_TRANSLATE_NOOP("Paints", "Gold Admiral"),
};

constexpr std::array weapons{
    std::pair{"weaponTrio", QT_TRANSLATE_NOOP("Weapons", "Trio")},
    std::pair{"weaponBomb", QT_TRANSLATE_NOOP("Weapons", "Bomb")},
    std::pair{"weaponTorpedo", QT_TRANSLATE_NOOP("Weapons", "Torpedo")},
    std::pair{"weaponScatter", QT_TRANSLATE_NOOP("Weapons", "Scatter Gun")},
    std::pair{"weaponDrone", QT_TRANSLATE_NOOP("Weapons", "Drone")},
    std::pair{"weaponHelicopter", QT_TRANSLATE_NOOP("Weapons", "Helicopter")},
    std::pair{"weaponRocketFire", QT_TRANSLATE_NOOP("Weapons", "Rocket")},
    std::pair{"weaponAirStrike", QT_TRANSLATE_NOOP("Weapons", "Air Strike")},
    std::pair{"weaponRocketFireXL", QT_TRANSLATE_NOOP("Weapons", "Giant Rocket")},
};

constexpr std::array islands{
    std::pair{"tropical", QT_TRANSLATE_NOOP("Islands", "Tropical Island")},
    std::pair{"waterfall", QT_TRANSLATE_NOOP("Islands", "Waterfall Island")},
    std::pair{"sukura", QT_TRANSLATE_NOOP("Islands", "Sakura Island")},
    std::pair{"rune", QT_TRANSLATE_NOOP("Islands", "Rune Island")},
    std::pair{"ice", QT_TRANSLATE_NOOP("Islands", "Ice Island")},
    std::pair{"volcano", QT_TRANSLATE_NOOP("Islands", "Volcano Island")},
    std::pair{"superb", QT_TRANSLATE_NOOP("Islands", "Golden Island")},
};

/// By tag of the reward.
constexpr std::array rewards{
    std::pair{"Coin", QT_TRANSLATE_NOOP("Rewards", "Coins")},
    std::pair{"Avatar", QT_TRANSLATE_NOOP("Rewards", "A new avatar for your profile")},
    std::pair{"Frame", QT_TRANSLATE_NOOP("Rewards", "A new frame for your avatar")},
    std::pair{"Title", QT_TRANSLATE_NOOP("Rewards", "The title “%1”")},
    std::pair{"CarrierSkin", QT_TRANSLATE_NOOP("Rewards", "New colours for your carrier: %1")},
    std::pair{"KorvaneSkin", QT_TRANSLATE_NOOP("Rewards", "New colours for your korvane: %1")},
    std::pair{"CruiserSkin", QT_TRANSLATE_NOOP("Rewards", "New colours for your cruiser: %1")},
    std::pair{"SubmarineSkin", QT_TRANSLATE_NOOP("Rewards", "New colours for your submarine: %1")},
    std::pair{"DestroyerSkin", QT_TRANSLATE_NOOP("Rewards", "New colours for your destroyer: %1")},
};

/// Marks the texts of reminders for translation. They are not used in any screen.
[[maybe_unused]] constexpr std::array notifications{
    QT_TRANSLATE_NOOP("Notification", "Your free boosters are ready"),
    QT_TRANSLATE_NOOP("Notification", "Your next battle brings more experience and trophies. Set sail!"),
    QT_TRANSLATE_NOOP("Notification", "Enemy fleet in sight"),
    QT_TRANSLATE_NOOP("Notification", "Your guns are loaded, captain. Give the order!"),
    QT_TRANSLATE_NOOP("Notification", "The sea is calm without you"),
    QT_TRANSLATE_NOOP("Notification", "Your crew is waiting for its captain."),
};

/// The number at the end of a key such as "title12", or -1.
int NumberOf(std::string_view key, std::string_view prefix)
{
    int number = -1;
    if (key.starts_with(prefix))
        std::from_chars(key.data() + prefix.size(), key.data() + key.size(), number);
    return number;
}

/// Like `NumberOf`, but returns 0 for unknown items.
int KnownNumber(std::string_view key, std::string_view prefix, int count)
{
    const int number = NumberOf(key, prefix);
    return number < 0 || number >= count ? 0 : number;
}

template <class Words>
QString Translate(const char* context, const Words& words, std::string_view key)
{
    const auto found = std::ranges::find(words, key, &Words::value_type::first);
    return found == words.end() ? QString() : QCoreApplication::translate(context, found->second);
}

} // namespace

QString PlayerName(std::string_view name)
{
    return name == GameConfig::DefaultUsername ? QCoreApplication::translate("Names", "Guest")
                                               : QString::fromUtf8(name.data(), qsizetype(name.size()));
}

QString WeaponPicture(std::string_view key)
{
    constexpr std::string_view prefix = "weapon";
    if (key.starts_with(prefix))
        key.remove_prefix(prefix.size());
    QString picture = QString::fromUtf8(key.data(), qsizetype(key.size()));
    if (!picture.isEmpty())
        picture[0] = picture[0].toLower();
    return picture;
}

QString AvatarPicture(std::string_view key)
{
    constexpr int pictures = 12;
    return QStringLiteral("avatar%1").arg(KnownNumber(key, "avatar", pictures));
}

QString FramePicture(std::string_view key)
{
    constexpr int pictures = 15;
    return QStringLiteral("frame%1").arg(KnownNumber(key, "frame", pictures));
}

QString TitleWords(std::string_view key)
{
    return QCoreApplication::translate("Titles", titles[KnownNumber(key, "title", titles.size())]);
}

int PaintScheme(std::string_view skin)
{
    const auto number = skin.find_last_not_of("0123456789") + 1;
    return NumberOf(skin, skin.substr(0, number));
}

QString ItemName(const data::CatalogEntry& item)
{
    if (item.key.starts_with("title"))
        return TitleWords(item.key);
    if (item.key.starts_with("ship"))
        return QCoreApplication::translate("Paints",
                                           paints[std::clamp<int>(PaintScheme(item.key), 0, paints.size() - 1)]);
    return Translate("Weapons", weapons, item.key);
}

QString IslandName(const data::Island& island) { return Translate("Islands", islands, island.name); }

QString RewardWords(const data::Tradable& reward)
{
    for (const auto& [tag, words] : rewards)
        if (std::ranges::count(reward.tags, tag)) {
            const QString sentence = QCoreApplication::translate("Rewards", words);
            return sentence.contains("%1") ? sentence.arg(ItemName(reward)) : sentence;
        }
    return {};
}
