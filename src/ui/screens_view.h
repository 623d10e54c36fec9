#pragma once

#include "ui/presenter.h"

#include <QElapsedTimer>
#include <QHash>
#include <QStringList>
#include <QtQml/qqmlregistration.h>

/// Which screen is shown, and what the player does to get to another.
class ScreensView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QString current READ Current NOTIFY changed) ///< "Main" for all tabs of the main menu
    Q_PROPERTY(QString tab READ Tab NOTIFY changed)         ///< of the main menu; "Main" is the one to battle from
    Q_PROPERTY(QString message READ Message NOTIFY changed) ///< above any screen, as in MessageSheet
    Q_PROPERTY(bool updatable READ IsUpdatable CONSTANT)    ///< a page is known that has newer versions

public:
    explicit ScreensView(App& app);

    QString Current() const;
    QString Tab() const;
    QString Message() const;
    bool IsUpdatable() const;

    Q_INVOKABLE void playAgain();
    Q_INVOKABLE void leaveBoosters();
    /// False when he has to take more of them with him.
    Q_INVOKABLE bool leaveWeapons();
    Q_INVOKABLE void goToShop();
    /// From the way to a match, or from a result.
    Q_INVOKABLE void goToMenu();
    /// A tab of the main menu, or a screen that opens from it.
    Q_INVOKABLE void open(const QString& screen);
    Q_INVOKABLE void goBack();
    /// Messages are read one after another.
    Q_INVOKABLE void tell(const QString& message);
    /// The player has read the message, or chose one of its answers.
    Q_INVOKABLE void answer(const QString& answer = {});
    /// Every button reports here when it is pressed. One without a category is of its screen's.
    Q_INVOKABLE void press(const QString& button, const QString& category);
    /// What happens in one moment, on many tiles for instance, sounds once.
    Q_INVOKABLE void sound(const QString& name);
    Q_INVOKABLE void silence(const QString& name);

Q_SIGNALS:
    void changed();

private:
    QStringList messages; ///< the first is shown
    QString update;       ///< the message that this build is too old, if it is
    QHash<QString, QElapsedTimer> heard;
};
