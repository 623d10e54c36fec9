import QtQuick
import Korvane

/// The result screen of a lost match.
Screen {
    id: screen

    required property ScreensView screens
    required property RewardsView rewards

    Component.onCompleted: screens.sound("defeat")

    room: halves
    backdrop: [
        Sea {
            anchors.fill: parent
            tile: 210
            detail: .6
            deep: "#0a1c33"
            shallow: "#2b4d68"
            light: "#9db8d0"
            foam: .5
            relief: .9
        },
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: "#f0101b33" }
                GradientStop { position: .34; color: "#60283a5c" }
                GradientStop { position: .66; color: Theme.shade(.13) }
                GradientStop { position: .9; color: Theme.shade(.88) }
            }
        }
    ]

    component Wreck: Ship { vertical: true; sunk: true; opacity: .85 }
    Item {
        y: screen.wide ? -420 : 0
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true
        Wreck { name: "destroyer"; tile: 108; x: 90; y: 1060; rotation: -14 }
        Wreck { name: "carrier"; tile: 112; x: 270; y: 760; rotation: 9 }
        Wreck { name: "korvane"; tile: 136; x: 480; y: 700; rotation: -6 }
        Wreck { name: "cruiser"; tile: 116; x: 716; y: 850; rotation: 15 }
        Wreck { name: "submarine"; tile: 110; x: 880; y: 960; rotation: -10 }
        Embers { x: 500; y: 860; width: 90; height: 30; strength: .5 }
    }
    MatchResult {
        screens: screen.screens
        rewards: screen.rewards
        wide: screen.wide
        words: qsTr("The sea gives every captain a second chance")

        Letters {
            anchors.centerIn: parent
            text: qsTr("DEFEAT")
            size: Theme.hugeSize
            light: "#f4f8fb"
            shade: "#8fa9c4"
            edge: "#14243a"
        }
    }
}
