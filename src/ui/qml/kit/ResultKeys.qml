import QtQuick
import Korvane

/// The two ways on from the end of a match.
Item {
    id: keys

    required property ScreensView screens

    function back() { screens.goToMenu() }

    anchors.fill: parent

    PushButton {
        objectName: "playAgain"
        anchors { left: parent.left; leftMargin: 60 }
        y: 1590
        width: 620
        height: 180
        text: qsTr("PLAY AGAIN")
        textSize: 78
        glow: .6
        onClicked: keys.screens.playAgain()
    }
    PushButton {
        objectName: "menu"
        anchors { right: parent.right; rightMargin: 60 }
        y: 1590
        width: 300
        height: 180
        text: qsTr("MENU")
        textSize: Theme.keySize
        color: Theme.tool
        deepColor: Theme.toolDeep
        onClicked: keys.screens.goToMenu()
    }
}
