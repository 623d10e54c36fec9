#pragma once

#include "platform/clock.h"
#include "platform/device.h"
#include "platform/haptics.h"
#include "platform/mixer.h"
#include "platform/qt/desktop_notifications.h"
#include "platform/qt/qt_intercom.h"
#include "platform/qt/qt_network.h"
#include "platform/qt/qt_preferences.h"
#include "platform/qt/qt_texts.h"
#include "platform/qt/sound_output.h"
#include "platform/secret_file.h"
#include "platform/store.h"

/// For desktops, which cannot vibrate.
class QuietHaptics final : public Haptics {
    bool AreThere() const override { return false; }
    void Impact() override {}
};

/// The device of a game with a window.
class QtDevice {
public:
    /// `folder` stores the game's data. `show` is called with each selected language, including the initial one.
    QtDevice(const QString& folder, QtTexts::Show show);

    operator Device();

private:
    QtPreferences preferences;
    SecretFile secrets;
    SystemClock clock;
    Mixer sound;
    SoundOutput output{sound};
    QuietHaptics haptics;
    QtIntercom intercom{sound};
    QtTexts texts;
    QtNetwork network;
    std::unique_ptr<AppStore> store;
    DesktopNotifications notifications;
    std::filesystem::path saveFile;
};

/// The folder in KORVANE_DATA, or else the standard folder for application data.
QString DataFolder();
