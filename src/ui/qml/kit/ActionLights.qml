import QtQuick
import Korvane

/// The remaining shots of the turn, as shells. Used ones are dark.
Grid {
    id: lights

    property int shots: 3
    property bool theirs: false
    property real size: 98

    spacing: Theme.gap * 2

    Repeater {
        model: 3
        Item {
            required property int index
            readonly property bool lit: index < lights.shots
            width: lights.size
            height: lights.size

            Glow {
                anchors { fill: parent; margins: -46 }
                color: lights.theirs ? Theme.opponent : Theme.go
                opacity: parent.lit ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.slide } }
            }
            Picture { name: parent.lit ? "icons/shellLoaded" : "icons/shellFired"; size: lights.size }
        }
    }
}
