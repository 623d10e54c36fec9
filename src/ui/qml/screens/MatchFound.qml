import QtQuick
import Korvane

/// Two fleets meet: the opponent's in the dusk above, the player's in the island's light below.
Screen {
    component Side: Item {
        id: side

        required property string face
        required property string name
        required property string title
        required property int level
        required property var weapons
        property color color: Theme.own

        anchors { left: parent.left; right: parent.right; leftMargin: 64; rightMargin: 64 }

        Avatar { id: portrait; anchors.left: parent.left; face: side.face; level: side.level; size: 286 }
        Column {
            anchors { left: portrait.right; leftMargin: 48; verticalCenter: portrait.verticalCenter }
            spacing: 6
            Letters { text: side.name; size: Theme.headingSize; anchors.left: parent.left }
            Label { text: side.title;  color: side.color; anchors.left: parent.left }
            Item { width: 1; height: 14 }
            Loadout { weapons: side.weapons; size: 118; anchors.left: parent.left }
        }
        Item {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 372
            width: 868
            LayoutMirroring.enabled: false
            Ship { name: "carrier"; tile: 92; sailing: true }
            Ship { name: "korvane"; tile: 92; sailing: true; x: 500 }
            Ship { name: "destroyer"; tile: 92; sailing: true; x: 30; y: 106 }
            Ship { name: "cruiser"; tile: 92; sailing: true; x: 270; y: 106 }
            Ship { name: "submarine"; tile: 92; sailing: true; x: 590; y: 106 }
        }
    }

    Sea { anchors.fill: parent; tile: 190; detail: .6; deep: "#1d0f45"; shallow: "#6a459f"; light: "#ffb9c9"; foam: .3; relief: .6 }
    Item {
        id: border
        x: -300
        y: 960
        width: 1680
        height: 1500
        rotation: -8
        transformOrigin: Item.Top
        clip: true
        Sea { anchors.fill: parent; tile: 190; detail: .6; foam: .3; relief: .7 }
    }
    Plate { x: border.x; y: border.y - 12; width: border.width; height: 26; rotation: border.rotation; brass: true; color: Theme.brassLight; deepColor: Theme.brass; cut: 0 }
    Glow { anchors.centerIn: parent; width: 1300; height: 1300; color: Theme.go; rays: 11 }

    Side {
        y: 76
        face: "captain"; name: "Sindbad"; level: 16
        title: "Terror of the Reefs"
        weapons: ["bomb", "drone", "helicopter", "trio"]
        color: "#ffb5a6"
    }
    Side {
        y: 1230
        face: "corsair"; name: "Darya"; level: 14
        title: "Storm Chaser"
        weapons: ["rocketFire", "torpedo", "airStrike", "scatter"]
    }

    Picture { anchors.centerIn: parent; name: "marks/emblem"; size: 320 }
}
