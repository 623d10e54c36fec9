#pragma once

#include "backend/records.h"
#include "ui/presenter.h"
#include "ui/row_list.h"

#include <QTimer>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/// The current leaderboard. It is loaded while its screen is open.
class LeaderboardsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString board READ Board NOTIFY changed)
    Q_PROPERTY(RowList* podium MEMBER podium CONSTANT)
    Q_PROPERTY(RowList* others MEMBER others CONSTANT)
    Q_PROPERTY(QVariantMap own READ Own NOTIFY changed) ///< rank 0 if the player is not on the board
    Q_PROPERTY(bool loading READ IsLoading NOTIFY changed)
    Q_PROPERTY(bool offline READ IsOffline NOTIFY changed)
    Q_PROPERTY(int secondsLeft READ SecondsLeft NOTIFY ticked) ///< until the next reset, or 0

public:
    explicit LeaderboardsView(App& app);

    QString Board() const { return QString::fromStdString(shown.name); }
    QVariantMap Own() const;
    bool IsLoading() const { return shown.state == data::Leaderboard::State::Loading; }
    bool IsOffline() const { return shown.state == data::Leaderboard::State::Offline; }
    int SecondsLeft() const;

    /// `board` is "weekly", "monthly" or "global". Retries if the board is already shown.
    Q_INVOKABLE void show(const QString& board);
    /// Stores a complaint about a player on this device.
    Q_INVOKABLE void report(const QString& id, const QString& reason);

    RowList* podium = new RowList(this); ///< the top three
    RowList* others = new RowList(this);

Q_SIGNALS:
    void changed();
    void ticked();

private:
    void FollowScreen();
    QVariantMap Place(const std::string& id, std::int64_t rank, std::int64_t score) const;

    data::Leaderboard shown{"weekly"};
    QTimer seconds;
};
