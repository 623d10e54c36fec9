#pragma once

#include "ui/presenter.h"

#include <QElapsedTimer>
#include <QHash>
#include <QtQml/qqmlregistration.h>

/// Which screen is shown, and what the player does to get to another.
class ScreensView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(QString current READ Current NOTIFY changed)
    Q_PROPERTY(QString island READ Island NOTIFY changed)

public:
    explicit ScreensView(App& app);

    QString Current() const;
    /// The name of the chosen island's picture.
    QString Island() const;

    Q_INVOKABLE void play();
    Q_INVOKABLE void playAgain();
    /// From the set-up board, or from a result.
    Q_INVOKABLE void goToMenu();
    /// The device's back key.
    Q_INVOKABLE void goBack();
    /// Every button reports here when it is pressed, so that it clicks and is felt.
    Q_INVOKABLE void press(const QString& button);
    /// What happens in one moment, on many tiles for instance, sounds once.
    Q_INVOKABLE void sound(const QString& name);
    Q_INVOKABLE void silence(const QString& name);

Q_SIGNALS:
    void changed();

private:
    QHash<QString, QElapsedTimer> heard;
};
