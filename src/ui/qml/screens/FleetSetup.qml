import QtQuick
import Korvane

/// Before the match: the cruiser is in the player's hand, the submarine still waits in the dock.
Screen {
    Backdrop { anchors.fill: parent }

    ToolKey {
        anchors { left: parent.left; leftMargin: 48 }
        y: 56
        size: 116
        icon: "back"
        mirrored: Theme.persian
    }
    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 62
        text: qsTr("YOUR FLEET")
        size: Theme.headingSize
    }

    Board {
        id: sea
        anchors.horizontalCenter: parent.horizontalCenter
        y: 236
        tile: 116
        frame: 26
        active: true

        Fleet {
            ships: [["carrier", 0, 1], ["korvane", 2, 6, true], ["destroyer", 6, 1]]
        }
        Marks { kind: "berth"; places: [[4, 2], [4, 3], [4, 4]] }
        Ship { name: "cruiser"; tile: sea.tile; x: 2.22 * tile; y: 3.62 * tile; lifted: true; scale: 1.1; rotation: -3 }
        Finger { x: 3.9 * sea.tile; y: 4.2 * sea.tile }
    }

    Plate {
        id: dock
        anchors { horizontalCenter: parent.horizontalCenter; top: sea.bottom; topMargin: 62 }
        width: 980
        height: 296
        sunken: true
        color: Theme.ink
        deepColor: Theme.night

        component Berth: Ship {
            property bool placed: true
            tile: 96
            lifted: true
            opacity: placed ? .16 : 1
        }
        Berth { name: "carrier"; x: 46; y: 34 }
        Berth { name: "korvane"; x: 550; y: 34 }
        Berth { name: "cruiser"; x: 76; y: 160 }
        Berth { name: "submarine"; x: 396; y: 160; placed: false }
        Berth { name: "destroyer"; x: 716; y: 160 }
    }

    Label {
        anchors { horizontalCenter: parent.horizontalCenter; top: dock.bottom; topMargin: 24 }
        text: qsTr("Tap a ship to turn it")
        font.pixelSize: Theme.smallSize
        color: Theme.textQuiet
    }

    ToolKey { id: random; anchors.left: dock.left; y: 1634; size: 170; icon: "dice" }
    ToolKey { id: again; anchors { left: random.right; leftMargin: 28 } y: 1634; size: 170; icon: "turn" }
    PushButton {
        anchors { left: again.right; leftMargin: 28; right: dock.right }
        y: 1634
        height: 158
        text: qsTr("START")
        glow: .5
    }
}
