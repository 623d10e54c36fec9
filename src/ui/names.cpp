#include "ui/names.h"

#include "board/game_config.h"

#include <QCoreApplication>

#include <algorithm>
#include <array>
#include <charconv>

namespace {

constexpr std::array titles{
    QT_TRANSLATE_NOOP("Titles", "New Recruit"),  QT_TRANSLATE_NOOP("Titles", "Deckhand"),
    QT_TRANSLATE_NOOP("Titles", "Night Watch"),  QT_TRANSLATE_NOOP("Titles", "Helmsman"),
    QT_TRANSLATE_NOOP("Titles", "Pearl Diver"),  QT_TRANSLATE_NOOP("Titles", "Harbour Pilot"),
    QT_TRANSLATE_NOOP("Titles", "Storm Chaser"), QT_TRANSLATE_NOOP("Titles", "Master Gunner"),
    QT_TRANSLATE_NOOP("Titles", "Wave Rider"),   QT_TRANSLATE_NOOP("Titles", "Terror of the Reefs"),
};

/// The number at the end of a key such as "title12", or -1.
int NumberOf(std::string_view key, std::string_view prefix)
{
    int number = -1;
    if (key.starts_with(prefix))
        std::from_chars(key.data() + prefix.size(), key.data() + key.size(), number);
    return number;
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
    return QStringLiteral("avatar%1").arg(std::max(NumberOf(key, "avatar"), 0) % pictures);
}

const char* TitleWords(std::string_view key)
{
    const int number = NumberOf(key, "title");
    return titles[number < 0 ? 0 : number % titles.size()];
}
