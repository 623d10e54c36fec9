#pragma once

#include "online/records.h"
#include "ui/presenter.h"

#include <QStringList>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/// The profile of a player in a match. The texts come from another device, so display them as plain text.
class ProfileView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString name MEMBER name NOTIFY changed)
    Q_PROPERTY(QString title MEMBER title NOTIFY changed)
    Q_PROPERTY(QString face MEMBER face NOTIFY changed)
    Q_PROPERTY(QString frame MEMBER frame NOTIFY changed)
    Q_PROPERTY(QVariantMap paint MEMBER paint NOTIFY changed) ///< number of the paint scheme by ship name
    Q_PROPERTY(int level MEMBER level NOTIFY changed)
    Q_PROPERTY(int rank MEMBER rank NOTIFY changed) ///< 1 to 11, see RankEmblem
    Q_PROPERTY(QStringList weapons MEMBER weapons NOTIFY changed)

public:
    ProfileView(App& app, data::PlayerPropertyOwner owner);

Q_SIGNALS:
    void changed();

private:
    void Show(const PlayerPropertySpots& profile);

    QString name, title, face, frame;
    QVariantMap paint;
    int level = 0, rank = 1;
    QStringList weapons; ///< pictures, in slot order
};
