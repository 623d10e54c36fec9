import QtQuick
import Korvane

/// A fleet moored side by side, three tiles wide and seven long; ships that have sunk are crossed out.
Item {
    id: roster

    property var sunk: []
    property real tile: 45

    width: 3 * tile
    height: 7 * tile
    LayoutMirroring.enabled: false

    component Berth: Ship {
        id: berth
        vertical: true
        tile: roster.tile
        sunk: roster.sunk.includes(name)
        lifted: !sunk

        Picture {
            x: (berth.height - size) / 2   // a vertical ship has its sides swapped
            y: (berth.width - size) / 2
            visible: berth.sunk
            name: "marks/sunk"
            size: berth.tile * 1.9
        }
    }
    Berth { name: "carrier"; row: 0; column: 0 }
    Berth { name: "destroyer"; row: 5; column: 0 }
    Berth { name: "submarine"; row: 2; column: 1 }
    Berth { name: "korvane"; row: 0; column: 2 }
    Berth { name: "cruiser"; row: 4; column: 2 }
}
