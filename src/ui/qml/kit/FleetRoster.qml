import QtQuick
import Korvane

/// A fleet moored side by side, two tiles wide and nine long; ships that have sunk are crossed out.
Item {
    id: roster

    required property var sunk   // by the ships' ids
    property var paint: ({})     // by their names
    property real tile: 62

    width: 2 * tile
    height: 9 * tile
    LayoutMirroring.enabled: false

    Repeater {
        model: [[7, 1], [4, 1], [5, 0], [0, 1], [0, 0]]
        Ship {
            id: berth
            required property int index
            required property var modelData

            name: Theme.ships[index]
            skin: roster.paint[name] || 0
            row: modelData[0]
            column: modelData[1]
            vertical: true
            tile: roster.tile
            sunk: roster.sunk[index]
            lifted: !sunk
            moored: true

            Picture {
                anchors.centerIn: parent
                visible: berth.sunk
                name: "marks/sunk"
                size: berth.tile * 1.7
            }
        }
    }
}
