#pragma once

#include "ui/presenter.h"

#include <QElapsedTimer>
#include <QHash>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// The current screen, and the ways to change it.
class ScreensView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString current READ Current NOTIFY changed) ///< "Main" for all tabs of the main menu
    Q_PROPERTY(QString tab READ Tab NOTIFY changed)         ///< tab of the main menu; "Main" is the battle tab
    Q_PROPERTY(QString message READ Message NOTIFY changed) ///< message to show above any screen, see MessageSheet
    Q_PROPERTY(bool updatable READ IsUpdatable CONSTANT)    ///< whether a page with newer versions is known

public:
    explicit ScreensView(App& app);

    QString Current() const;
    QString Tab() const;
    QString Message() const;
    bool IsUpdatable() const;

    Q_INVOKABLE void playAgain();
    Q_INVOKABLE void leaveBoosters();
    /// Returns false if the player must select more weapons.
    Q_INVOKABLE bool leaveWeapons();
    Q_INVOKABLE void goToShop();
    /// Leaves the screens before a match, or the result of one.
    Q_INVOKABLE void goToMenu();
    /// Opens a tab of the main menu, or a screen that is opened from it.
    Q_INVOKABLE void open(const QString& screen);
    Q_INVOKABLE void goBack();
    /// Queues a message. Messages are shown one at a time.
    Q_INVOKABLE void showMessage(const QString& message);
    /// Closes the current message. `answer` is the key of the button, if the message has several.
    Q_INVOKABLE void answer(const QString& answer = {});
    /// Reports a pressed button. The default category is the current screen.
    Q_INVOKABLE void press(const QString& button, const QString& category);
    /// Plays a sound, unless it has just started. An event on many tiles is therefore heard once.
    Q_INVOKABLE void sound(const QString& name);
    Q_INVOKABLE void silence(const QString& name);

Q_SIGNALS:
    void changed();

private:
    QStringList messages; ///< the first one is shown
    QString update;       ///< the message that an update is available or required, or empty
    QHash<QString, QElapsedTimer> lastPlayed;
};
