import QtQuick
import Korvane

/// One board of a match with its ships, the marks of shots, and the current aim.
Board {
    id: field

    required property BoardView sea
    property real flight: 1     // progress of the flying shells, 0 to 1
    property var paint: ({})    // paint schemes by ship name

    function shake(strength) {
        if (Theme.calm)
            return
        quake.strength = strength
        quake.restart()
    }

    /// Lets the ships that are still afloat jump.
    function cheer() { leap.restart() }

    Item {
        anchors { fill: parent; margins: -field.tile / 2 }
        visible: field.sea.ships.some(ship => ship.shown)
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Theme.texture(this)

        Item {
            anchors { fill: parent; margins: field.tile / 2 }
            Repeater {
                id: ships
                model: field.sea.ships
                Ship {
                    required property var modelData

                    name: modelData.kind
                    skin: field.paint[modelData.kind] || 0
                    row: modelData.row
                    column: modelData.column
                    vertical: modelData.vertical
                    tile: field.tile
                    sunk: modelData.sunk
                    lifted: leap.up && !sunk
                    time: Math.floor(field.tide * 3) / 3   // foam along the hull is expensive to draw and hardly moves
                    opacity: modelData.shown ? 1 : 0
                    visible: opacity > 0
                    cached: false
                    Behavior on opacity { enabled: !field.sea.isNew; NumberAnimation { duration: Theme.slide } }
                }
            }
        }
    }
    Aim { tiles: field.sea.aim; centre: field.sea.centre; time: field.tide }
    Repeater {
        model: 64
        Loader {
            id: place
            required property int index
            readonly property int outcome: field.sea.tiles[index]

            x: index % 8 * field.tile
            y: Math.floor(index / 8) * field.tile
            active: outcome !== BoardView.Water
            sourceComponent: Shot {
                width: field.tile
                height: field.tile
                outcome: place.outcome
                fresh: !field.sea.isNew
            }
        }
    }
    // Keeps the target of flying shells marked while the player aims again.
    Aim { tiles: field.sea.shells.filter(tile => !field.sea.aim.includes(tile)) }
    Volley {
        id: volley
        weapon: field.sea.weapon
        tiles: field.sea.shells.map(tile => Qt.point(tile % 8, Math.floor(tile / 8)))
        tile: field.tile
        flight: field.flight
        incoming: field.sea.isOwn
    }
    Connections {
        target: field.sea
        function onShellsChanged() {
            if (field.sea.shells.length && !field.sea.isNew)
                field.Window.window.sounded(volley.style.sound)
        }
        function onStruck(places) {
            if (field.sea.isNew)
                return
            for (const place of places) {
                const isHit = field.sea.tiles[place] !== BoardView.Miss
                field.Window.window.sounded(isHit ? "shot_hit_01" : "shot_miss_01")
                if (isHit) {
                    effects.blast(place)
                    field.shake(.35)
                } else {
                    effects.splash(place)
                }
            }
        }
        function onSank(places) {
            if (field.sea.isNew)
                return
            field.Window.window.sounded("ShipDeath")
            field.shake(1)
            effects.swallow(places)
        }
    }
    BoardEffects { id: effects; anchors.fill: parent; tile: field.tile }
    SequentialAnimation {
        id: leap
        property bool up: false
        PropertyAction { target: leap; property: "up"; value: true }
        PauseAnimation { duration: Theme.slide }
        PropertyAction { target: leap; property: "up"; value: false }
        ScriptAction {
            script: {
                field.Window.window.sounded("ship_replace")
                for (let i = 0; i < ships.count; ++i)
                    if (!ships.itemAt(i).sunk)
                        effects.settle(ships.itemAt(i).places())
            }
        }
    }

    transform: Translate { id: offset }
    SequentialAnimation {
        id: quake
        property real strength: 1
        NumberAnimation { target: offset; property: "x"; to: 12 * quake.strength; duration: 45 }
        NumberAnimation { target: offset; property: "x"; to: -10 * quake.strength; duration: 60 }
        NumberAnimation { target: offset; property: "y"; to: 7 * quake.strength; duration: 45 }
        NumberAnimation { target: offset; property: "x"; to: 5 * quake.strength; duration: 60 }
        ParallelAnimation {
            NumberAnimation { target: offset; property: "x"; to: 0; duration: 80 }
            NumberAnimation { target: offset; property: "y"; to: 0; duration: 80 }
        }
    }
}
