import QtQuick
import Korvane

/// A player's portrait, name and level. The opponent's plate is the mirror image of one's own.
Plate {
    id: plate

    required property string face
    required property string name
    required property int level
    property bool opponent: false
    property bool turn: false
    readonly property color side: opponent ? Theme.opponent : Theme.own

    width: 396
    height: 132
    brass: turn
    glow: turn ? .3 : 0

    Item {
        anchors.fill: parent
        LayoutMirroring.enabled: plate.opponent !== Theme.persian
        LayoutMirroring.childrenInherit: true

        Avatar {
            id: avatar
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            face: plate.face
            size: 128
        }
        Column {
            anchors { left: avatar.right; right: parent.right; leftMargin: 20; rightMargin: 16; verticalCenter: parent.verticalCenter }
            spacing: 4

            Label {
                width: parent.width
                text: plate.name
                font.pixelSize: Theme.bodySize
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 24
                horizontalAlignment: Text.AlignLeft
            }
            Label {
                width: parent.width
                text: qsTr("Level %1").arg(plate.level)
                font.pixelSize: Theme.smallSize
                color: plate.side
                horizontalAlignment: Text.AlignLeft
            }
        }
    }
}
