import QtQuick
import Korvane

/// Takes the place of content that needs the internet, with a button to try again.
NothingHere {
    id: notice

    signal retried()

    anchors.centerIn: parent
    icon: "offline"
    text: qsTr("No connection")

    Item { width: 1; height: 10 }
    PushButton {
        objectName: "tryAgain"
        anchors.horizontalCenter: parent.horizontalCenter
        width: 520
        text: qsTr("TRY AGAIN")
        textSize: Theme.keySize
        onClicked: notice.retried()
    }
}
