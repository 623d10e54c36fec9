import QtQuick
import Korvane

/// Before the match: five ships are dragged from the dock onto the sea, turned with a tap, or dealt at random.
Screen {
    id: screen

    required property ScreensView screens
    required property SetUpView fleet

    backdrop: Backdrop { anchors.fill: parent }

    ToolKey {
        objectName: "back"
        anchors { left: parent.left; leftMargin: 48 }
        y: 56
        size: 116
        icon: "back"
        mirrored: Theme.persian
        onClicked: screen.screens.goToMenu()
    }
    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 62
        text: qsTr("YOUR FLEET")
        size: Theme.headingSize
    }

    Plate {
        id: dock
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1240
        width: 1010
        height: 308
        sunken: true
        color: Theme.ink
        deepColor: Theme.night
    }
    Board {
        id: sea
        objectName: "sea"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 232
        tile: 116
        frame: 26
        active: true

        Aim { kind: "berth"; tiles: screen.fleet.free }
        Aim { kind: "taken"; tiles: screen.fleet.taken }
        Waves { id: waves; anchors.fill: parent; tile: sea.tile }
    }
    Item {
        x: sea.x
        y: sea.y
        LayoutMirroring.enabled: false

        Repeater {
            id: ships
            model: screen.fleet.ships
            MovableShip {
                required property var modelData
                required property int index
                ship: modelData
                tile: sea.tile
                onTaken: screen.fleet.take(index)
                onMoved: (row, column) => screen.fleet.move(index, row, column)
                onDropped: screen.fleet.drop(index)
                onTapped: screen.fleet.turn(index)
                onSeated: waves.settle(places())
            }
        }
    }

    Label {
        id: hint
        objectName: "hint"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1560
        text: notice.running ? qsTr("Every ship needs a place on the sea") : qsTr("Drag ships onto the sea. Tap one to turn it")
        font.pixelSize: Theme.smallSize
        color: notice.running ? Theme.opponent : Theme.textQuiet
    }
    Timer { id: notice; interval: 2600 }
    Connections {
        target: screen.fleet
        function onIncomplete(ship) {
            notice.restart()
            ships.itemAt(ship).refuse()
        }
    }

    ToolKey { id: random; objectName: "random"; anchors { left: parent.left; leftMargin: 50 } y: 1650; size: 170; icon: "dice"; onClicked: screen.fleet.deal() }
    ToolKey {
        id: again
        objectName: "again"
        anchors { left: random.right; leftMargin: 28 }
        y: 1650
        size: 170
        icon: "turn"
        onClicked: screen.fleet.dealOneByOne()
    }
    PushButton {
        objectName: "start"
        anchors { left: again.right; leftMargin: 28; right: parent.right; rightMargin: 50 }
        y: 1650
        height: 158
        text: qsTr("START")
        glow: .5
        onClicked: screen.fleet.start()
    }
}
