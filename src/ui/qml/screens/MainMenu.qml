import QtQuick
import Korvane

/// The island to sail for, the player, and the key that starts a match.
Screen {
    id: screen

    required property ScreensView screens
    required property PlayerView player
    required property SettingsView settings

    backdrop: [
        Sea { anchors.fill: parent; tile: 190; detail: .6; relief: .7; foam: .4 },
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: "#b0071423" }
                GradientStop { position: .22; color: "#00071423" }
                GradientStop { position: .56; color: "#00071423" }
                GradientStop { position: .9; color: "#d0071423" }
            }
        }
    ]

    Island {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 330
        width: 1180
        height: 1049
    }
    Glow { anchors.horizontalCenter: parent.horizontalCenter; y: 320; width: 900; height: 800; opacity: .55 }
    Embers { visible: Theme.island.crater > 0; x: 500; y: 700; width: 110; height: 30 }
    Ship {
        name: "korvane"
        tile: 62
        x: Theme.calm ? 770 : 1240 - Clock.time * 40 % 1800
        y: 460
        sailing: true
    }

    ProfilePlate {
        anchors { left: parent.left; leftMargin: Theme.edge; top: parent.top; topMargin: 44 - screen.spare }
        name: screen.player.name
        matches: screen.player.matches
        wins: screen.player.wins
        onClicked: nameDialog.open()
    }
    ToolKey {
        objectName: "settings"
        anchors { right: parent.right; rightMargin: Theme.edge; top: parent.top; topMargin: 44 - screen.spare }
        size: 132
        icon: "settings"
        onClicked: settingsSheet.open()
    }

    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 250
        text: Theme.islandWords
        size: Theme.titleSize
        light: "#fff1c4"
        shade: "#ff9d3c"
        edge: "#4d1420"
    }

    PushButton {
        objectName: "play"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1500
        width: 640
        height: 200
        text: qsTr("PLAY")
        textSize: Theme.titleSize
        glow: .6
        onClicked: screen.screens.play()
    }
    Label {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1750
        width: 900
        visible: screen.player.startsAnew
        text: qsTr("Your saved game could not be read, so you start anew. The old one is kept.")
        font.pixelSize: Theme.smallSize
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
    }

    Settings { id: settingsSheet; settings: screen.settings }
    NameDialog { id: nameDialog; player: screen.player }
}
