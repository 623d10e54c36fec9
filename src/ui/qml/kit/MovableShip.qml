import QtQuick
import Korvane

/// A ship that a finger lifts, carries and turns. It glides to wherever the game gives it a place.
Ship {
    id: view

    required property ShipView ship
    property bool held: false
    readonly property bool afloat: ship.row < 8
    signal taken()
    signal moved(real row, real column)
    signal dropped()
    signal tapped()
    signal seated()

    /// Draws the eye to a ship that has no place yet.
    function refuse() { sway.restart() }

    function settle() {
        if (held)
            return
        const wasThere = Math.abs(row - ship.row) + Math.abs(column - ship.column) < .01
        vertical = ship.vertical
        row = ship.row
        column = ship.column
        if (!wasThere && afloat)
            landing.restart()
    }

    objectName: name
    name: ship.kind
    visible: ship.shown
    lifted: held || !afloat
    scale: held ? 1.06 : afloat ? 1 : .92
    z: held ? 2 : glide.running ? 1 : 0

    Component.onCompleted: settle()
    Connections {
        target: view.ship
        function onChanged() { view.settle() }
    }
    Behavior on row { enabled: !view.held; NumberAnimation { id: glide; duration: 400; easing.type: Easing.OutCubic } }
    Behavior on column { enabled: !view.held; NumberAnimation { duration: 400; easing.type: Easing.OutCubic } }
    Behavior on scale { NumberAnimation { duration: Theme.press * 1.5; easing.type: Easing.OutQuad } }
    SequentialAnimation {
        id: landing
        PauseAnimation { duration: 330 }
        ScriptAction {
            script: {
                view.Window.window.sounded("ship_replace")
                view.seated()
            }
        }
    }
    SequentialAnimation {
        id: sway
        loops: 3
        NumberAnimation { target: view; property: "column"; to: view.ship.column + .12; duration: 70 }
        NumberAnimation { target: view; property: "column"; to: view.ship.column - .12; duration: 120 }
        NumberAnimation { target: view; property: "column"; to: view.ship.column; duration: 70 }
    }

    DragHandler {
        id: hand
        property real fromRow
        property real fromColumn

        function follow() {
            const from = view.parent.mapFromItem(null, centroid.scenePressPosition)
            const to = view.parent.mapFromItem(null, centroid.scenePosition)
            view.row = fromRow + (to.y - from.y) / view.tile
            view.column = fromColumn + (to.x - from.x) / view.tile
            view.moved(view.row, view.column)
        }

        target: null
        onActiveChanged: {
            view.held = active
            if (!active)
                return view.dropped()
            view.Window.window.sounded("ship_select")
            fromRow = view.row
            fromColumn = view.column
            view.taken()
            follow()
        }
        onCentroidChanged: if (active) follow()
    }
    TapHandler {
        onTapped: {
            view.Window.window.sounded("ship_turn")
            view.tapped()
        }
    }
}
