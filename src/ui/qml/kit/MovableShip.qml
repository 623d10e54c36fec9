import QtQuick
import Korvane

/// A ship that can be dragged, and rotated with a tap. It glides to the position that the game assigns.
Ship {
    id: view

    required property ShipView ship
    readonly property bool held: hand.active && enabled   // the screen can close during a drag
    property bool glides: false   // false for the initial position
    readonly property bool gliding: down.running || across.running || swing.running
    signal moved(real row, real column)
    signal dropped()
    signal tapped()
    signal seated()

    /// Shakes the ship to show that it has no place.
    function refuse() { sway.restart() }

    function settle() {
        if (held)
            return
        if (vertical !== ship.vertical)
            turn()
        row = ship.row
        column = ship.column
    }

    /// Rotates around the centre.
    function turn() {
        const shift = (tiles - 1) / 2 * (vertical ? -1 : 1), glided = glides
        glides = false
        vertical = !vertical
        row -= shift
        column += shift
        glides = glided
        if (glides && !Theme.calm)
            swing.restart()
    }

    objectName: name
    name: ship.kind
    visible: ship.shown
    lifted: held
    scale: held ? 1.06 : 1
    z: held ? 2 : gliding ? 1 : 0

    onGlidingChanged: {
        if (gliding || held || !glides)
            return
        Window.window.sounded("ship_replace")
        seated()
    }

    Component.onCompleted: { settle(); glides = true }
    Connections {
        target: view.ship
        function onChanged() { view.settle() }
    }
    component Glide: NumberAnimation { duration: 400; easing.type: Easing.InOutQuad }
    Behavior on row { enabled: view.glides && !view.held; Glide { id: down } }
    Behavior on column { enabled: view.glides && !view.held; Glide { id: across } }
    Behavior on scale { NumberAnimation { duration: Theme.press * 1.5; easing.type: Easing.OutQuad } }
    NumberAnimation { id: swing; target: view; property: "rotation"; from: view.vertical ? -90 : 90; to: 0; duration: Theme.slide; easing.type: Easing.OutCubic }
    SequentialAnimation {
        id: sway
        loops: 3
        NumberAnimation { target: view; property: "column"; to: view.ship.column + .12; duration: 70 }
        NumberAnimation { target: view; property: "column"; to: view.ship.column - .12; duration: 120 }
        NumberAnimation { target: view; property: "column"; to: view.ship.column; duration: 70 }
    }

    DragHandler {
        id: hand
        property point grip   // position of the finger relative to the ship

        function finger() { return view.parent.mapFromItem(null, centroid.scenePosition) }
        function follow() {
            view.column = (finger().x - grip.x) / view.tile
            view.row = (finger().y - grip.y) / view.tile
            view.moved(view.row, view.column)
        }

        target: null
        onCentroidChanged: if (view.held) follow()
    }
    onHeldChanged: {
        if (!held)
            return dropped()
        swing.complete()
        Window.window.sounded("ship_select")
        const pressed = mapFromItem(null, hand.centroid.scenePressPosition)
        // If the drag started beside the ship, grab the ship where the finger reached it.
        hand.grip = contains(pressed) ? pressed : Qt.point(hand.finger().x - x, hand.finger().y - y)
        hand.follow()
    }
    TapHandler {
        onTapped: {
            view.Window.window.sounded("ship_turn")
            view.tapped()
        }
    }
}
