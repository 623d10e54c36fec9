import QtQuick
import Korvane

/// The public profile of a player.
Sheet {
    id: sheet

    required property var person   // see PersonRow; the note is a title

    panelHeight: 740

    Column {
        y: -110
        width: parent.width
        spacing: 14
        Avatar {
            anchors.horizontalCenter: parent.horizontalCenter
            face: sheet.person.face || ""
            frame: sheet.person.frame || ""
            size: 280
        }
        Item { width: 1; height: 20 }
        Label {
            width: parent.width
            text: sheet.person.name || ""
            font { pixelSize: 64; weight: Font.Black }
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            width: parent.width
            visible: text
            text: sheet.person.note || ""
            elide: Text.ElideRight
            horizontalAlignment: Text.AlignHCenter
            color: Theme.brass
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 60
            Fact { icon: "experience"; text: qsTr("Level %1").arg(sheet.person.level || 1); size: Theme.bodySize; color: Theme.text }
            Fact { icon: "points"; text: Theme.number(sheet.person.score || 0); size: Theme.bodySize; color: Theme.text }
        }
    }
}
