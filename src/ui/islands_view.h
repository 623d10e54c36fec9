#pragma once

#include "ui/presenter.h"

#include <QVariantList>

/// The road across the seven islands, up to the progress that the menu has shown, and the start of a match.
class IslandsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QVariantList islands READ Islands NOTIFY changed)
    Q_PROPERTY(int page MEMBER page WRITE turn NOTIFY changed) ///< the displayed island
    Q_PROPERTY(int perWin READ PerWin NOTIFY changed)          ///< trophies
    Q_PROPERTY(QString look READ Look NOTIFY changed)          ///< of the displayed island, or of the match
    Q_PROPERTY(QString affordableIsland READ AffordableIsland NOTIFY changed) ///< name of the most advanced one

public:
    explicit IslandsView(App& app);

    QVariantList Islands() const;
    int PerWin() const;
    QString Look() const;
    QString AffordableIsland() const;

    Q_INVOKABLE void turn(int island);
    /// Shows the island where the player can win the next trophy.
    Q_INVOKABLE void goHome();
    Q_INVOKABLE void goToAffordableIsland();
    Q_INVOKABLE void play();

Q_SIGNALS:
    void changed();

private:
    int Home() const;
    QVariantMap Island(int island) const;

    int page;
    int home; ///< value of `Home` at the last update
};
