#include "ui/person.h"

#include "ui/names.h"

QVariantMap Person(const PublicProfile& profile)
{
    const auto extra = [&profile](const char* name) {
        const auto found = profile.metaData.find(name);
        return found == profile.metaData.end() ? std::string() : found->second;
    };
    return {{"face", AvatarPicture(profile.avatarItemKey)},
            {"frame", FramePicture(profile.borderItemKey)},
            {"level", QString::fromStdString(extra("Level")).toInt() + 1},
            {"name", PlayerName(profile.displayName)},
            {"note", TitleWords(extra("TitleKey"))}};
}
