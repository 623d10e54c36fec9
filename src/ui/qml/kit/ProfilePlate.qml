import QtQuick
import Korvane

/// The player's own name, level and progress, as the header shows them.
Plate {
    id: plate

    required property string face
    required property string name
    required property int level
    property real progress: 0

    width: 420
    height: 116

    Avatar {
        id: avatar
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        face: plate.face
        size: 122
    }
    Label {
        anchors { left: avatar.right; leftMargin: 22; top: parent.top; topMargin: 0 }
        text: plate.name
        font.pixelSize: Theme.bodySize
    }
    Plate {
        id: badge
        anchors { left: avatar.right; leftMargin: 18; bottom: parent.bottom; bottomMargin: 10 }
        width: 58
        height: 42
        cut: 12
        rim: 3
        brass: true
        shadow: 0
        Label { anchors.centerIn: parent; text: plate.level; font { pixelSize: 30; weight: Font.Black } }
    }
    Meter {
        anchors { left: badge.right; leftMargin: 8; right: parent.right; rightMargin: 20; verticalCenter: badge.verticalCenter }
        share: plate.progress
    }
}
