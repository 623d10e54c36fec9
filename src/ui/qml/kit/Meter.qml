import QtQuick
import Korvane

/// A progress bar that fills in reading direction.
Plate {
    id: meter

    property real share: 0
    property color fill: Theme.own
    property color deepFill: Qt.darker(fill, 1.6)

    height: 26
    cut: 9
    rim: 3
    sunken: true

    Plate {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 4 }
        width: Math.max((meter.width - 8) * meter.share, 18)
        cut: 7
        rim: 0
        shadow: 0
        gloss: .25
        color: meter.fill
        Behavior on width { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }
        deepColor: meter.deepFill
    }
}
