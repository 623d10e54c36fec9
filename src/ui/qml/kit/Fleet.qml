import QtQuick
import Korvane

/// Ships on a board, each as [name, row, column, vertical].
Item {
    id: fleet

    property var ships: []

    anchors.fill: parent

    Repeater {
        model: fleet.ships
        Ship {
            required property var modelData
            name: modelData[0]
            row: modelData[1]
            column: modelData[2]
            vertical: modelData[3] || false
            tile: fleet.width / 8
        }
    }
}
