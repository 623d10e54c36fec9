#pragma once

#include "ui/presenter.h"

#include <QtQml/qqmlregistration.h>

/// The player of this device, as shown in the menus.
class PlayerView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString name READ Name NOTIFY changed)
    Q_PROPERTY(QString face READ Face NOTIFY changed)
    Q_PROPERTY(QString frame READ Frame NOTIFY changed)
    Q_PROPERTY(QString title READ Title NOTIFY changed)
    Q_PROPERTY(int level READ Level NOTIFY changed)         ///< this and the next three follow the menu's animations
    Q_PROPERTY(int rank READ Rank NOTIFY changed)           ///< 1 to 11
    Q_PROPERTY(qreal progress READ Progress NOTIFY changed) ///< towards the next level, 0 to 1
    Q_PROPERTY(qint64 coins READ Coins NOTIFY changed)
    Q_PROPERTY(qint64 gems READ Gems NOTIFY changed)
    Q_PROPERTY(int renamePrice READ RenamePrice NOTIFY changed)
    Q_PROPERTY(int matches READ Matches NOTIFY changed)
    Q_PROPERTY(int wins READ Wins NOTIFY changed)
    Q_PROPERTY(int shortestName READ ShortestName CONSTANT)
    Q_PROPERTY(int longestName READ LongestName CONSTANT)

public:
    explicit PlayerView(App& app);

    QString Name() const;
    QString Face() const;
    QString Frame() const;
    QString Title() const;
    int Level() const;
    int Rank() const;
    qreal Progress() const;
    qint64 Coins() const;
    qint64 Gems() const;
    int RenamePrice() const;
    int Matches() const;
    int Wins() const;
    int ShortestName() const;
    int LongestName() const;

    Q_INVOKABLE bool isName(const QString& text) const;
    /// Returns false and changes nothing if the name is invalid or too expensive.
    Q_INVOKABLE bool rename(const QString& name);

Q_SIGNALS:
    void changed();
};
