#pragma once

#include "platform/notifications.h"

#include <QString>

#include <optional>

/// Notifications shown by the desktop. Reminders are scheduled with systemd in the user's session, which starts this
/// program when one is due; they are lost when the session ends. Without systemd, reminders are not scheduled, and this
/// is logged.
class DesktopNotifications final : public Notifications {
public:
    /// `folder` stores the texts of scheduled reminders.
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

/// Shows the reminder stored in `file` and waits for the player's reaction. Deletes the file unless the reminder
/// repeats. Returns an arrival if the player opened the reminder and the game is not already running again.
std::optional<Notifications::Arrival> ShowReminder(const QString& file);
