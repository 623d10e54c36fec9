import QtQuick
import Korvane

/// One lamp for each shot of the turn; a spent shot puts one out.
Column {
    id: lights

    property int shots: 3
    property real size: 98

    spacing: Theme.gap

    Repeater {
        model: 3
        Item {
            readonly property bool lit: index < lights.shots
            width: lights.size
            height: lights.size

            Glow {
                anchors { fill: parent; margins: -46 }
                color: Theme.go
                visible: parent.lit
            }
            Picture { name: parent.lit ? "icons/lampLit" : "icons/lampSpent"; size: lights.size }
        }
    }
}
