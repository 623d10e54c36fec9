import QtQuick
import Korvane

/// The search for an opponent, shown as a lighthouse beam over a dark sea.
Screen {
    id: screen

    required property ScreensView screens
    required property SearchView search
    required property BoostersView boosters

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
                required property int index
                // Each ring grows for 2.7 of 4.5 seconds, and slows down.
                readonly property real rest: Math.max(0, 1 - (Clock.at(radar) - index * .9) % 4.5 / 2.7)
                anchors.centerIn: parent
                width: 900
                height: width
                radius: width / 2
                color: "transparent"
                border { width: 8; color: Theme.own }
                visible: rest > 0 && !Theme.calm
                scale: 1 - .7 * rest * rest
                opacity: .55 * rest * rest
            }
        }
        Glow { anchors { fill: parent; margins: -120 } color: Theme.go; rays: 5; opacity: .7 }
        Picture {
            anchors.centerIn: parent
            name: "marks/emblem"
            size: 330
            rotation: Theme.calm ? 0 : 8 * Math.sin(Clock.at(radar) * Math.PI * 500 / Theme.breath)
        }
    }
    Grid {
        anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: screen.wide ? 720 : 0 }
        y: screen.wide ? 200 : 130
        columns: screen.wide ? 1 : 2
        spacing: 90
        Repeater {
            model: ["experience", "trophy"].filter(kind => screen.boosters[kind].active)
            BoosterSign {
                required property string modelData
                kind: modelData
                experienceRate: screen.boosters.experienceRate
                size: 230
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
