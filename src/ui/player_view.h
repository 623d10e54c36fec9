#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The player on this device, as the menus show him.
class PlayerView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(int matches READ Matches NOTIFY changed)
    Q_PROPERTY(int wins READ Wins NOTIFY changed)
    Q_PROPERTY(bool startsAnew READ StartsAnew CONSTANT) ///< because the saved game could not be read
    Q_PROPERTY(int shortestName READ ShortestName CONSTANT)
    Q_PROPERTY(int longestName READ LongestName CONSTANT)

public:
    explicit PlayerView(App& app);

    QString Name() const;
    int Matches() const;
    int Wins() const;
    bool StartsAnew() const;
    int ShortestName() const;
    int LongestName() const;

    /// False when the name is too short or too long; then nothing changes.
    Q_INVOKABLE bool rename(const QString& name);

Q_SIGNALS:
    void changed();

private:
};
