#include "player/permissions.h"

#include "ecs/context.h"
#include "player/components.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using testing::ElementsAre;
using testing::SizeIs;

namespace {

constexpr auto camera = "android.permission.CAMERA", microphone = "android.permission.RECORD_AUDIO";

/// Holds requests until the test answers them.
struct ManualPermissionDialog final : PermissionDialog {
    bool IsGranted(const std::string& permission) const override { return permission == camera; }
    void Ask(const std::string&, std::function<void(Answer)> answered) override { asked.push_back(answered); }

    std::vector<std::function<void(Answer)>> asked;
};

} // namespace

TEST(PermissionsTest, RequestsOnlyMissingPermissions)
{
    using enum PermissionDialog::Answer;
    Context core("Core");
    ManualPermissionDialog dialog;
    ReadPermissions(core, dialog);
    RequestPermission(core, dialog, camera);
    EXPECT_THAT(dialog.asked, SizeIs(0));

    RequestPermission(core, dialog, microphone);
    RequestPermission(core, dialog, microphone);
    dialog.asked.at(0)(DontAskAgain);
    EXPECT_THAT(core.Get<Permissions>().values, ElementsAre(camera));
    dialog.asked.at(0)(Granted);
    dialog.asked.at(1)(Granted);
    EXPECT_THAT(core.Get<Permissions>().values, ElementsAre(camera, microphone));

    ReadPermissions(core, DesktopPermissions());
    EXPECT_THAT(core.Get<Permissions>().values, SizeIs(6));
}
