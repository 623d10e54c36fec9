import QtQuick
import Korvane

/// Asks for the player's name. One that is too short or too long is refused where it is written.
Sheet {
    id: sheet

    required property PlayerView player
    property bool refused: false

    function save() {
        refused = !player.rename(field.text)
        if (!refused)
            close()
    }

    title: qsTr("YOUR NAME")
    panelHeight: 660
    onOpenedChanged: {
        field.text = player.name
        field.focus = opened
        refused = false
    }

    Plate {
        id: frame
        width: parent.width
        height: 130
        sunken: true
        color: Theme.ink
        deepColor: Theme.night
        rimLight: sheet.refused ? Theme.opponent : Theme.steelLight
        brass: field.activeFocus && !sheet.refused

        TextInput {
            id: field
            objectName: "name"
            anchors { fill: parent; leftMargin: 36; rightMargin: 36 }
            verticalAlignment: Text.AlignVCenter
            horizontalAlignment: Text.AlignHCenter
            font { family: Theme.fontFamily; weight: Font.Bold; pixelSize: 56 }
            color: sheet.refused ? Theme.opponent : Theme.text
            selectionColor: Theme.tool
            selectByMouse: true
            clip: true
            maximumLength: 40
            onTextEdited: sheet.refused = false
            onAccepted: sheet.save()
        }
    }
    Label {
        anchors { horizontalCenter: parent.horizontalCenter; top: frame.bottom; topMargin: 20 }
        text: qsTr("%1 to %2 letters").arg(sheet.player.shortestName).arg(sheet.player.longestName)
        font.pixelSize: Theme.smallSize
        color: sheet.refused ? Theme.opponent : Theme.textQuiet
    }
    PushButton {
        objectName: "save"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: 460
        text: qsTr("SAVE")
        textSize: Theme.keySize
        onClicked: sheet.save()
    }
}
