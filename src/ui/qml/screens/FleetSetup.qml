import QtQuick
import Korvane

/// Before a match, the player drags the five ships on the board and rotates them with a tap. They are placed at random
/// first.
Screen {
    id: screen

    required property ScreensView screens
    required property SetUpView fleet
    property var paint: ({})     // paint schemes by ship name

    function back() { screens.goBack() }

    backdrop: Backdrop { anchors.fill: parent }
    room: wide ? Qt.size(1600, 1060) : Qt.size(1080, 1560)

    Board {
        id: sea
        objectName: "sea"
        x: screen.wide && Theme.persian ? screen.room.width - 76 - width : 76
        y: screen.wide ? 66 : 226
        tile: 116
        frame: 26
        active: true

        Aim { kind: "berth"; tiles: screen.fleet.free }
        BoardEffects { id: effects; anchors.fill: parent; tile: sea.tile }
    }
    Item {
        z: 1   // keeps a dragged ship above everything else
        x: sea.x
        y: sea.y
        width: sea.width
        height: sea.height
        LayoutMirroring.enabled: false

        Repeater {
            id: ships
            model: screen.fleet.ships
            MovableShip {
                required property var modelData
                required property int index
                ship: modelData
                tile: sea.tile
                skin: screen.paint[name] || 0
                onMoved: (row, column) => screen.fleet.move(index, row, column)
                onDropped: screen.fleet.drop(index)
                onTapped: screen.fleet.turn(index)
                onSeated: effects.settle(places())
            }
        }
        Aim { z: 3; kind: "taken"; tiles: notice.running ? notice.tiles : screen.fleet.taken }
    }

    // Below the board, or beside it in a wide window.
    Item {
        id: side
        anchors { left: screen.wide ? sea.right : parent.left; leftMargin: screen.wide ? 76 : 50; right: parent.right; rightMargin: 50 }
        y: screen.wide ? sea.y : 0
        height: screen.wide ? sea.height : 1512

        IconButton {
            objectName: "back"
            anchors.left: parent.left
            y: screen.wide ? 0 : 48 - screen.spare
            size: 116
            icon: "back"
            mirrored: Theme.persian
            onClicked: screen.back()
        }
        Letters {
            anchors.horizontalCenter: parent.horizontalCenter
            y: screen.wide ? 190 : 54 - screen.spare
            text: qsTr("YOUR FLEET")
            size: Theme.headingSize
        }
        Label {
            objectName: "hint"
            anchors { left: parent.left; right: parent.right }
            y: screen.wide ? 330 : 1206
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.WordWrap
            text: notice.running ? notice.words : qsTr("Drag a ship to move it, tap it to turn it")
            font.pixelSize: Theme.smallSize
            color: notice.running ? Theme.opponent : Theme.textQuiet
        }
        IconButton {
            id: random
            objectName: "random"
            repeats: true
            anchors { left: parent.left; bottom: screen.wide ? start.top : start.bottom; bottomMargin: screen.wide ? 44 : 0 }
            size: 170
            icon: "dice"
            onClicked: screen.fleet.deal()
        }
        PushButton {
            id: start
            objectName: "start"
            anchors {
                left: screen.wide ? parent.left : random.right
                leftMargin: screen.wide ? 0 : 28
                right: parent.right
                bottom: parent.bottom
                bottomMargin: screen.wide ? 0 : Math.min(0, 90 - screen.spare)
            }
            height: random.height
            text: qsTr("START")
            glow: .5
            onClicked: screen.fleet.start()
        }
    }

    Timer {
        id: notice
        property string words
        property var tiles: []
        property bool untilWhole: false
        interval: 2000
    }
    function explain(words, tiles, untilWhole) {
        notice.words = words
        notice.tiles = tiles
        notice.untilWhole = untilWhole
        notice.restart()
    }
    Connections {
        target: screen.fleet
        function onRefused(tiles) {
            screen.explain(tiles.length ? qsTr("Another ship lies there") : qsTr("The whole ship has to be on the sea"), tiles, false)
        }
        function onIncomplete(ship) {
            screen.explain(qsTr("Every ship needs a place on the sea"), [], true)
            ships.itemAt(ship).refuse()
        }
        function onWholeChanged() {
            if (notice.untilWhole && screen.fleet.whole)
                notice.stop()
        }
    }
}
