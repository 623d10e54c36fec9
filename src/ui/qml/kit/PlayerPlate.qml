import QtQuick
import Korvane

/// A player's portrait and name in a match, lit while he has the turn. The opponent's is the mirror image of one's own.
Plate {
    id: plate

    required property ProfileView profile
    property bool opponent: false
    property bool turn: false
    property int absence: 0   // seconds that are left to come back

    width: 400
    height: 136
    brass: turn
    glow: turn ? .45 : 0
    glowColor: opponent ? Theme.opponent : Theme.go
    Behavior on glow { NumberAnimation { duration: Theme.slide } }

    Item {
        anchors.fill: parent
        LayoutMirroring.enabled: plate.opponent !== Theme.persian
        LayoutMirroring.childrenInherit: true

        Avatar {
            id: avatar
            anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
            face: plate.profile.face
            size: 132
        }
        Column {
            anchors { left: avatar.right; right: parent.right; leftMargin: 20; rightMargin: 16; verticalCenter: parent.verticalCenter }
            spacing: 2

            Label {
                width: parent.width
                text: plate.profile.name
                textFormat: Text.PlainText
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 28
                elide: Text.ElideRight
                horizontalAlignment: Text.AlignLeft
            }
            Label {
                width: parent.width
                text: plate.absence ? qsTr("Away · %1").arg(plate.absence)
                    : plate.profile.level ? qsTr("Level %1").arg(plate.profile.level)
                    : plate.opponent ? qsTr("Opponent") : qsTr("You")
                font.pixelSize: Theme.smallSize
                color: plate.opponent ? Theme.opponent : Theme.own
                horizontalAlignment: Text.AlignLeft
            }
        }
    }
}
