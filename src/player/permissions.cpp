#include "player/permissions.h"

#include "ecs/context.h"
#include "player/components.h"

#include <algorithm>
#include <spdlog/spdlog.h>

void ReadPermissions(Context& core, const PermissionDialog& device)
{
    std::vector<std::string> granted;
    for (const char* permission :
         {"android.permission.CAMERA", "android.permission.RECORD_AUDIO", "android.permission.ACCESS_COARSE_LOCATION",
          "android.permission.ACCESS_FINE_LOCATION", "android.permission.READ_EXTERNAL_STORAGE",
          "android.permission.WRITE_EXTERNAL_STORAGE"})
        if (device.IsGranted(permission))
            granted.emplace_back(permission);
    core.Replace<Permissions>(std::move(granted));
}

void RequestPermission(Context& core, PermissionDialog& device, const std::string& permission)
{
    const Entity known = core.Holder<Permissions>();
    const auto isKnown = [known, permission] {
        return std::ranges::count(known.Get<Permissions>().values, permission) > 0;
    };
    if (isKnown())
        return;
    device.Ask(permission, [known, permission, isKnown](PermissionDialog::Answer answer) {
        if (answer != PermissionDialog::Answer::Granted) {
            const bool mayAskAgain = answer == PermissionDialog::Answer::Denied;
            spdlog::info("{}: Permission Denied{}", permission, mayAskAgain ? "" : ", DontAskAgain");
        } else if (known && !isKnown()) {
            std::vector<std::string> granted = known.Get<Permissions>().values;
            granted.push_back(permission);
            known.Replace<Permissions>(std::move(granted));
        }
    });
}
