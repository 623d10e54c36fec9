import QtQuick
import Korvane

/// The remaining shots of the turn, as shells. Used ones are dark.
Grid {
    id: counter

    property int shots: 3
    property bool theirs: false
    property real size: 98

    spacing: Theme.gap * 2

    Repeater {
        model: 3
        Item {
            required property int index
            readonly property bool lit: index < counter.shots
            width: counter.size
            height: counter.size

            Glow {
                anchors { fill: parent; margins: -46 }
                color: counter.theirs ? Theme.opponent : Theme.go
                opacity: parent.lit ? 1 : 0
                Behavior on opacity { NumberAnimation { duration: Theme.slide } }
            }
            Picture { name: parent.lit ? "icons/shellLoaded" : "icons/shellFired"; size: counter.size }
        }
    }
}
