import QtQuick
import Korvane

/// Where the player's finger rests on the glass.
Item {
    Repeater {
        model: [{ size: 150, strength: .16 }, { size: 96, strength: .3 }]
        Rectangle {
            required property var modelData
            anchors.centerIn: parent
            width: modelData.size
            height: width
            radius: width / 2
            color: Qt.rgba(1, 1, 1, modelData.strength)
            border { width: 4; color: Qt.rgba(1, 1, 1, modelData.strength * 2) }
        }
    }
}
