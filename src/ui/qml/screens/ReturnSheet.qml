import QtQuick
import Korvane

/// Leads the player back into a match that was interrupted.
Sheet {
    id: sheet

    required property ReturnView way
    readonly property int phase: way.state

    title: qsTr("YOUR BATTLE")
    panelHeight: 640
    closable: way.state !== ReturnView.Asked && way.state !== ReturnView.UnderWay
    onDismissed: way.dismiss()
    onPhaseChanged: way.state === ReturnView.Nothing ? close() : open()
    Component.onCompleted: if (way.state !== ReturnView.Nothing) open()

    Label {
        width: parent.width
        y: 10
        text: {
            switch (sheet.way.state) {
            case ReturnView.Asked: return qsTr("Your last battle is not over. Do you want to go back to it?")
            case ReturnView.UnderWay: return qsTr("Back to your battle…")
            case ReturnView.CalledOff: return qsTr("The server broke off your battle. Nobody has lost it.")
            case ReturnView.TooLate: return qsTr("Reconnect Time Has Finished! The battle counts as lost.")
            case ReturnView.NoConnection: return qsTr("No Internet Connection!")
            case ReturnView.NoOpponent: return qsTr("Your opponent did not come. Try again!")
            default: return ""
            }
        }
        wrapMode: Text.Wrap
        horizontalAlignment: Text.AlignHCenter
        font.pixelSize: 50
    }
    PushButton {
        objectName: "understood"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        visible: sheet.closable && sheet.way.state !== ReturnView.Nothing
        width: 380
        text: qsTr("OK")
        textSize: 56
        onClicked: sheet.dismiss()
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        spacing: 32
        visible: sheet.way.state === ReturnView.Asked
        PushButton { objectName: "goBack"; width: 380; text: qsTr("GO BACK"); textSize: 56; onClicked: sheet.way.accept() }
        PushButton {
            objectName: "leave"
            width: 380; text: qsTr("GIVE UP"); textSize: 56; color: Theme.tool; deepColor: Theme.toolDeep
            onClicked: sheet.way.decline()
        }
    }
}
