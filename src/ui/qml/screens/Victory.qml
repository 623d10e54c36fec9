import QtQuick
import Korvane

/// The result screen of a won match.
Screen {
    id: screen

    required property ScreensView screens
    required property MatchView match
    required property RewardsView rewards

    Component.onCompleted: screens.sound("victory")

    room: halves
    backdrop: [
        Sea {
            anchors.fill: parent
            tile: 200
            detail: .6
            deep: "#0d3f77"
            shallow: "#2fa6c4"
            light: "#ffe2a0"
            foam: .3
            relief: .8
        },
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: "#f5ea6a35" }
                GradientStop { position: .2; color: "#d0d64a63" }
                GradientStop { position: .4; color: "#706a3d98" }
                GradientStop { position: .56; color: "#003a3d98" }
                GradientStop { position: .7; color: Theme.shade(.25) }
                GradientStop { position: .86; color: Theme.shade(.88) }
            }
        }
    ]

    Glow { x: screen.wide ? 420 : -660; y: screen.wide ? -940 : -805; width: 2400; height: 2400; color: "#a0ffd98a"; rays: 13 }

    component Parade: Ship { vertical: true; sailing: true }
    Item {
        y: screen.wide ? -420 : 0
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true
        Parade { name: "destroyer"; skin: screen.match.player.paint.destroyer || 0; tile: 116; x: 62; y: 1060 }
        Parade { name: "carrier"; skin: screen.match.player.paint.carrier || 0; tile: 116; x: 236; y: 800 }
        Parade { name: "korvane"; skin: screen.match.player.paint.korvane || 0; tile: 150; x: 465; y: 640 }
        Parade { name: "cruiser"; skin: screen.match.player.paint.cruiser || 0; tile: 122; x: 716; y: 840 }
        Parade { name: "submarine"; skin: screen.match.player.paint.submarine || 0; tile: 116; x: 898; y: 1000 }
        transform: Translate {
            NumberAnimation on y { from: Theme.calm ? 0 : 900; to: 0; duration: 1600; easing.type: Easing.OutCubic }
        }
    }
    Confetti { anchors.centerIn: parent; width: screen.width / screen.unit; height: screen.height / screen.unit; visible: !Theme.calm }

    MatchResult {
        screens: screen.screens
        rewards: screen.rewards
        wide: screen.wide
        words: screen.match.opponentLeft ? qsTr("Your opponent has left the battle") : ""

        Letters {
            anchors.centerIn: parent
            text: qsTr("VICTORY")
            size: Theme.hugeSize
            golden: true
            shine: .62
            NumberAnimation on scale { from: Theme.calm ? 1 : .3; to: 1; duration: Theme.flight; easing.type: Easing.OutBack }
        }
    }
}
