#pragma once

#include <functional>
#include <string>

class Context;

/// What a device lets a game do only when the player allows it, by the device's own names. Phones will need it; the
/// game does not ask on a desktop.
class PermissionDialog {
public:
    enum class Answer { Granted, Denied, DontAskAgain };

    virtual ~PermissionDialog() = default;
    virtual bool IsGranted(const std::string& permission) const = 0;
    /// The answer comes once, on the main thread.
    virtual void Ask(const std::string& permission, std::function<void(Answer)> answered) = 0;
};

/// A desktop asks nobody.
struct DesktopPermissions final : PermissionDialog {
    bool IsGranted(const std::string&) const override { return true; }
    void Ask(const std::string&, std::function<void(Answer)> answered) override { answered(Answer::Granted); }
};

/// Notes in `Permissions` what the player has allowed before.
void ReadPermissions(Context& core, const PermissionDialog& device);
/// Asks for one that he has not allowed yet. `Permissions` tells when he does.
void RequestPermission(Context& core, PermissionDialog& device, const std::string& permission);
