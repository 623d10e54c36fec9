import QtQuick
import Korvane

/// The fleet comes home in the morning light, and the rewards are counted.
Screen {
    Sea {
        anchors.fill: parent
        tile: 200
        detail: .6
        deep: "#0d3f77"
        shallow: "#2fa6c4"
        light: "#ffe2a0"
        foam: .3
        relief: .8
    }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#f5ea6a35" }
            GradientStop { position: .2; color: "#d0d64a63" }
            GradientStop { position: .4; color: "#706a3d98" }
            GradientStop { position: .56; color: "#003a3d98" }
            GradientStop { position: .7; color: "#40071423" }
            GradientStop { position: .86; color: "#e0071423" }
        }
    }
    Glow { anchors.horizontalCenter: parent.horizontalCenter; y: -860; width: 2400; height: 2400; color: "#a0ffd98a"; rays: 13 }

    component Parade: Ship { vertical: true; sailing: true }
    Item {
        LayoutMirroring.enabled: false
        LayoutMirroring.childrenInherit: true
        Parade { name: "destroyer"; tile: 116; x: 62; y: 960 }
        Parade { name: "carrier"; tile: 116; x: 236; y: 700 }
        Parade { name: "korvane"; tile: 150; x: 465; y: 540 }
        Parade { name: "cruiser"; tile: 122; x: 716; y: 740 }
        Parade { name: "submarine"; tile: 116; x: 898; y: 900 }
    }
    Confetti { anchors.fill: parent }

    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 250
        text: qsTr("VICTORY")
        size: Theme.hugeSize
        light: "#fff8d8"
        shade: "#ffae2e"
        edge: "#5a1f12"
        shine: .62
    }

    component Reward: Plate {
        id: reward
        required property string icon
        required property int amount
        width: 300
        height: 150
        brass: true
        Row {
            anchors.centerIn: parent
            spacing: 10
            Picture { anchors.verticalCenter: parent.verticalCenter; name: "icons/" + reward.icon; size: 90 }
            Letters { anchors.verticalCenter: parent.verticalCenter; text: "+" + Theme.number(reward.amount); size: Theme.keySize }
        }
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1350
        spacing: 30
        Reward { icon: "trophy"; amount: 28 }
        Reward { icon: "coin"; amount: 450 }
        Reward { icon: "experience"; amount: 120 }
    }

    PushButton {
        anchors { left: parent.left; leftMargin: 60 }
        y: 1590
        width: 620
        height: 180
        text: qsTr("PLAY AGAIN")
        glow: .6
    }
    PushButton {
        anchors { right: parent.right; rightMargin: 60 }
        y: 1590
        width: 300
        height: 180
        text: qsTr("MENU")
        textSize: Theme.keySize
        color: Theme.tool
        deepColor: Theme.toolDeep
    }
}
