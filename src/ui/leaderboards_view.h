#pragma once

#include "backend/records.h"
#include "ui/presenter.h"
#include "ui/row_list.h"

#include <QTimer>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/// The leaderboard on show. It is asked for while its screen is there.
class LeaderboardsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString board READ Board NOTIFY changed)
    Q_PROPERTY(RowList* podium MEMBER podium CONSTANT) ///< each as in `Person`, with { id, rank, score, you }
    Q_PROPERTY(RowList* others MEMBER others CONSTANT)
    Q_PROPERTY(QVariantMap own READ Own NOTIFY changed) ///< rank 0 without a place
    Q_PROPERTY(bool loading READ IsLoading NOTIFY changed)
    Q_PROPERTY(bool offline READ IsOffline NOTIFY changed)
    Q_PROPERTY(int secondsLeft READ SecondsLeft NOTIFY ticked) ///< until it starts anew, or 0

public:
    explicit LeaderboardsView(App& app);

    QString Board() const { return QString::fromStdString(shown.name); }
    QVariantMap Own() const;
    bool IsLoading() const { return shown.state == data::Leaderboard::State::Loading; }
    bool IsOffline() const { return shown.state == data::Leaderboard::State::Offline; }
    int SecondsLeft() const;

    /// "weekly", "monthly" or "global". The one on show is tried again.
    Q_INVOKABLE void show(const QString& board);
    /// Notes on this device what the player has against somebody.
    Q_INVOKABLE void report(const QString& id, const QString& reason);

    RowList* podium = new RowList(this); ///< the first three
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
