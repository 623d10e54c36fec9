#pragma once

#include "platform/notifications.h"

#include <QString>

#include <optional>

/// Shown by the desktop. Until its time has come, a reminder waits with the user's session, which then starts this
/// program for a moment; the reminders end with that session. Without one, none is kept and the log says so.
class DesktopNotifications final : public Notifications {
public:
    /// `folder` keeps the words of what waits.
    explicit DesktopNotifications(QString folder) : folder(std::move(folder)) {}

    std::string Schedule(std::chrono::local_seconds time, const Notice& notice) override;
    std::string Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice) override;
    void Cancel(std::string_view id) override;
    void CancelAll() override;

private:
    std::string Schedule(const QStringList& when, const char* trigger, bool repeats, const Notice& notice);
    QString FileOf(std::string_view id) const;

    QString folder;
};

/// Shows what waits in a file, until the player has seen it. One that does not repeat is then forgotten. An arrival
/// when he opens it and has not come back to the game by himself meanwhile.
std::optional<Notifications::Arrival> ShowReminder(const QString& file);
