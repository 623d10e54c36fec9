#pragma once

#include <functional>
#include <string>

class Context;

/// Permissions that the player must grant on some devices, identified by the device's own names. Needed for phones;
/// desktops do not ask.
class PermissionDialog {
public:
    enum class Answer { Granted, Denied, DontAskAgain };

    virtual ~PermissionDialog() = default;
    virtual bool IsGranted(const std::string& permission) const = 0;
    /// `answered` is called once, on the main thread.
    virtual void Ask(const std::string& permission, std::function<void(Answer)> answered) = 0;
};

/// For desktops, which grant everything.
struct DesktopPermissions final : PermissionDialog {
    bool IsGranted(const std::string&) const override { return true; }
    void Ask(const std::string&, std::function<void(Answer)> answered) override { answered(Answer::Granted); }
};

/// Stores the permissions that are already granted in `Permissions`.
void ReadPermissions(Context& core, const PermissionDialog& device);
/// Requests a permission that is not granted yet. If it is granted, it is added to `Permissions`.
void RequestPermission(Context& core, PermissionDialog& device, const std::string& permission);
