import QtQuick
import Korvane

/// The wait for an opponent: a lighthouse beam searches a dark sea.
Screen {
    id: screen

    required property ScreensView screens
    required property SearchView search

    function back() {
        if (search.canCancel)
            search.cancel()
    }

    Component.onCompleted: screens.sound("matchMaking")
    Component.onDestruction: screens.silence("matchMaking")

    room: wide ? Qt.size(1080, 1400) : Qt.size(1080, 1920)
    backdrop: [
        Backdrop { anchors.fill: parent; light: .4 }
    ]

    Item {
        id: radar
        anchors.horizontalCenter: parent.horizontalCenter
        y: screen.wide ? 40 : 420
        width: 900
        height: 900

        Repeater {
            model: 3
            Rectangle {
                id: ring
                required property int index
                anchors.centerIn: parent
                width: 900
                height: width
                radius: width / 2
                color: "transparent"
                border { width: 8; color: Theme.own }
                scale: 0
                opacity: 0
                SequentialAnimation {
                    running: !Theme.calm
                    loops: Animation.Infinite
                    PauseAnimation { duration: ring.index * 900 }
                    ParallelAnimation {
                        NumberAnimation { target: ring; property: "scale"; from: .3; to: 1; duration: 2700; easing.type: Easing.OutQuad }
                        NumberAnimation { target: ring; property: "opacity"; from: .55; to: 0; duration: 2700; easing.type: Easing.OutQuad }
                    }
                    PauseAnimation { duration: (2 - ring.index) * 900 }
                }
            }
        }
        Glow { anchors { fill: parent; margins: -120 } color: Theme.go; rays: 5; opacity: .7 }
        Picture {
            anchors.centerIn: parent
            name: "marks/emblem"
            size: 330
            SequentialAnimation on rotation {
                running: !Theme.calm
                loops: Animation.Infinite
                NumberAnimation { to: 8; duration: Theme.breath * 2; easing.type: Easing.InOutSine }
                NumberAnimation { to: -8; duration: Theme.breath * 2; easing.type: Easing.InOutSine }
            }
        }
    }
    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: screen.wide ? 940 : 1330
        text: {
            switch (screen.search.trouble) {
            case SearchView.NoConnection: return qsTr("No connection. Trying again…")
            case SearchView.NoPlace: return qsTr("Servers are full. Trying again…")
            case SearchView.OldGame: return qsTr("Please update the game")
            case SearchView.OldServer: return qsTr("Back after the update")
            default: return qsTr("Looking for an opponent")
            }
        }
        size: 66
    }
    PushButton {
        objectName: "cancel"
        anchors.horizontalCenter: parent.horizontalCenter
        y: screen.wide ? 1170 : 1580
        width: 480
        text: qsTr("CANCEL")
        textSize: Theme.keySize
        color: Theme.tool
        deepColor: Theme.toolDeep
        opacity: screen.search.canCancel ? 1 : 0
        enabled: screen.search.canCancel
        Behavior on opacity { NumberAnimation { duration: Theme.slide } }
        onClicked: screen.search.cancel()
    }
}
