import QtQuick
import Korvane

/// The player's own name, and how many matches he has won. A tap changes the name.
Plate {
    id: plate

    required property string name
    required property int matches
    required property int wins
    signal clicked()

    objectName: "profile"
    width: 560
    height: 124

    Avatar {
        id: avatar
        anchors { left: parent.left; leftMargin: 8; verticalCenter: parent.verticalCenter }
        face: "avatar0"
        size: 130
    }
    Label {
        id: words
        anchors { left: avatar.right; leftMargin: 24; right: pen.left; rightMargin: 8; top: parent.top; topMargin: 2 }
        text: plate.name
        textFormat: Text.PlainText
        elide: Text.ElideRight
        horizontalAlignment: Text.AlignLeft
    }
    Label {
        anchors { left: words.left; right: words.right; bottom: parent.bottom; bottomMargin: 6 }
        text: plate.matches ? qsTr("%1 of %2 won").arg(plate.wins).arg(plate.matches) : qsTr("First voyage")
        font.pixelSize: Theme.smallSize
        color: Theme.own
        horizontalAlignment: Text.AlignLeft
    }
    Picture { id: pen; anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter } name: "icons/pen"; size: 64 }
    TapHandler {
        onTapped: {
            plate.Window.window.pressed(plate.objectName)
            plate.clicked()
        }
    }
}
