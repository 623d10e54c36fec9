#pragma once

#include "app/build.h"
#include "ui/presenter.h"

#include <QStringList>
#include <QVariantMap>
#include <QtQml/qqmlregistration.h>

/// The player's settings. Changes take effect immediately.
class SettingsView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QStringList switches READ Switches CONSTANT)                     ///< names in display order
    Q_PROPERTY(QVariantMap on READ On NOTIFY changed)                           ///< state by name
    Q_PROPERTY(QString language READ Language WRITE SetLanguage NOTIFY changed) ///< "en" or "fa"
    Q_PROPERTY(QString userId READ UserId NOTIFY changed)
    Q_PROPERTY(QString version READ Version CONSTANT)
    Q_PROPERTY(QString help READ Help CONSTANT) ///< URL of a help page, or empty

public:
    explicit SettingsView(App& app);

    QStringList Switches() const;
    QVariantMap On() const;
    QString Language() const;
    void SetLanguage(const QString& language);

    QString UserId() const;
    QString Version() const { return QString::fromLatin1(buildVersion); }
    QString Help() const;
    Q_INVOKABLE void copyUserId();
    Q_INVOKABLE void turn(const QString& name, bool on);

Q_SIGNALS:
    void changed();
};
