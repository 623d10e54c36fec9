import QtQuick
import Korvane

/// The Battle tab: an island to sail for, the rewards it holds, and the key that starts a match.
Screen {
    Sea {
        anchors.fill: parent
        tile: 190
        detail: .6
        relief: .7
        foam: .4
    }
    Island {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 190
        width: 1180
        height: 1049
    }
    Glow { anchors.horizontalCenter: parent.horizontalCenter; y: 180; width: 900; height: 800; opacity: .55 }
    Embers { x: 500; y: 560; width: 110; height: 30 }
    Ship { name: "korvane"; tile: 62; x: 770; y: 372; sailing: true }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#b0071423" }
            GradientStop { position: .22; color: "#00071423" }
            GradientStop { position: .56; color: "#00071423" }
            GradientStop { position: .9; color: "#d0071423" }
        }
    }

    ProfilePlate {
        anchors { left: parent.left; leftMargin: Theme.edge; top: parent.top; topMargin: 44 }
        face: "corsair"; name: "Darya"; level: 14; progress: .62
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.edge; top: parent.top; topMargin: 64 }
        spacing: 34
        Purse { icon: "coin"; amount: 12450 }
        Purse { icon: "gem"; amount: 86 }
    }

    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 200
        text: qsTr("VOLCANO")
        size: Theme.titleSize
        light: "#fff1c4"
        shade: "#ff9d3c"
        edge: "#4d1420"
    }

    IslandLights { anchors.horizontalCenter: parent.horizontalCenter; y: 336 }

    ToolKey { x: 48; y: 216; size: 106; icon: "back" }
    ToolKey { x: 926; y: 216; size: 106; icon: "back"; mirrored: true }

    TrophyRoad {
        anchors { left: parent.left; leftMargin: 92; right: parent.right; rightMargin: 36 }
        y: 1150
        trophies: 1240
        steps: [
            { at: 1100, icon: "icons/coin" },
            { at: 1200, icon: "weapons/torpedo" },
            { at: 1300, icon: "icons/chest" },
            { at: 1400, icon: "icons/gem" },
            { at: 1500, icon: "weapons/rocketFireXL" }
        ]
    }

    PushButton {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1420
        width: 620
        height: 190
        text: qsTr("PLAY")
        textSize: Theme.titleSize
        glow: .6
    }
    PriceTag {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1600
        amount: 250
    }

    Footer {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: -8; rightMargin: -8; bottomMargin: -12 }
        height: 190
    }
}
