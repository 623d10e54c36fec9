import QtQuick
import Korvane

/// The middle of a turn: one shot is spent, the rocket is chosen and aimed.
Screen {
    Backdrop { anchors.fill: parent }

    PlayerPlate {
        anchors { left: parent.left; leftMargin: Theme.edge; top: parent.top; topMargin: 44 }
        face: "corsair"; name: "Darya"; level: 14
        turn: true
    }
    TurnTimer { anchors.horizontalCenter: parent.horizontalCenter; y: 32; seconds: 18 }
    PlayerPlate {
        anchors { right: parent.right; rightMargin: Theme.edge; top: parent.top; topMargin: 44 }
        face: "captain"; name: "Sindbad"; level: 16
        opponent: true
    }

    Board {
        id: target
        anchors.horizontalCenter: parent.horizontalCenter
        y: 252
        active: true
        deep: "#0b3160"
        shallow: "#1f74a8"

        Ship { name: "cruiser"; row: 6; column: 1; sunk: true }
        Marks { kind: "sunk"; places: [[6, 1], [6, 2], [6, 3]] }
        Marks { kind: "miss"; places: [[0, 2], [1, 6], [3, 0], [4, 3], [5, 1], [7, 6]] }
        Marks { kind: "hit"; places: [[2, 3], [2, 4]] }
        Marks { kind: "aim"; places: [[3, 5], [2, 5], [4, 5], [3, 4], [3, 6]] }
        Marks { kind: "heart"; places: [[3, 5]] }
    }
    Plate {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: target.top; verticalCenterOffset: -24 }
        width: 320
        height: 60
        cut: 20
        color: Theme.go; deepColor: Theme.goDeep
        brass: true
        Letters {
            anchors.centerIn: parent
            text: qsTr("YOUR TURN")
            size: Theme.smallSize
            edge: "#6b2f08"
        }
    }
    Plate {
        anchors { right: target.left; rightMargin: 34; verticalCenter: target.verticalCenter }
        width: 150
        height: 384
        sunken: true
        color: Theme.ink; deepColor: Theme.night
        ActionLights { anchors.centerIn: parent; shots: 2 }
    }
    Plate {
        anchors { left: target.right; leftMargin: 34; verticalCenter: target.verticalCenter }
        width: 150
        height: 384
        sunken: true
        color: Theme.ink; deepColor: Theme.night
        FleetRoster { anchors.centerIn: parent; sunk: ["cruiser"] }
    }

    Board {
        id: home
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1026
        tile: 64
        frame: 16

        Ship { name: "carrier"; row: 0; column: 2; tile: 64 }
        Ship { name: "korvane"; row: 2; column: 6; tile: 64; vertical: true }
        Ship { name: "cruiser"; row: 4; column: 1; tile: 64 }
        Ship { name: "submarine"; row: 7; column: 4; tile: 64 }
        Ship { name: "destroyer"; row: 1; column: 0; tile: 64; vertical: true }
        Marks { kind: "hit"; places: [[0, 4], [0, 5], [4, 2]] }
        Marks { kind: "miss"; places: [[2, 2], [5, 5], [6, 1], [3, 4]] }
    }

    component Slots: Column { y: 1010; spacing: 42 }
    Slots {
        anchors { left: parent.left; leftMargin: Theme.edge }
        WeaponSlot { weapon: "rocketFire"; turnsToLoad: 3; chosen: true }
        WeaponSlot { weapon: "torpedo"; turnsToLoad: 2 }
    }
    Slots {
        anchors { right: parent.right; rightMargin: Theme.edge }
        WeaponSlot { weapon: "airStrike"; turnsToLoad: 5; turnsLeft: 3 }
        WeaponSlot { weapon: "scatter"; turnsToLoad: 4; turnsLeft: 1 }
    }

    PushButton {
        id: fire
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1630
        width: 560
        height: 180
        text: qsTr("FIRE")
        textSize: Theme.titleSize
        color: Theme.fire
        deepColor: Theme.fireDeep
        glow: .6
    }
    ToolKey { y: 1650; anchors { right: fire.left; rightMargin: 44 } icon: "turn" }
    ToolKey { y: 1650; anchors { left: fire.right; leftMargin: 44 } icon: "microphone" }
}
