import QtQuick
import Korvane

/// One sea of a match: its ships, what shots did to it, and where it is aimed at. What is new since the board is shown
/// plays out before it rests.
Board {
    id: field

    required property BoardView sea
    property bool isOwn: false
    property bool live: false   // what was there at first just lies there

    function shake(strength) {
        if (Theme.calm)
            return
        quake.strength = strength
        quake.restart()
    }

    Component.onCompleted: live = true

    Item {
        anchors { fill: parent; margins: -field.tile / 2 }
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Theme.texture(this)

        Item {
            anchors { fill: parent; margins: field.tile / 2 }
            Repeater {
                model: field.sea.ships
                Ship {
                    id: ship
                    required property var modelData
                    readonly property bool lost: modelData.sunk

                    name: modelData.kind
                    row: modelData.row
                    column: modelData.column
                    vertical: modelData.vertical
                    tile: field.tile
                    opacity: modelData.shown && (field.isOwn || sunk) ? 1 : 0
                    visible: opacity > 0
                    kept: false

                    onLostChanged: lost ? sinking.restart() : sunk = false
                    Component.onCompleted: sunk = lost
                    SequentialAnimation {
                        id: sinking
                        PauseAnimation { duration: Theme.flight + 400 }
                        ScriptAction {
                            script: {
                                ship.sunk = true
                                field.Window.window.sounded("ShipDeath")
                                field.shake(1)
                                waves.swallow(ship.places())
                            }
                        }
                    }
                    Behavior on opacity { enabled: field.live; NumberAnimation { duration: Theme.slide } }
                }
            }
        }
    }
    Aim { tiles: field.sea.aim; centre: field.sea.centre }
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
                onFired: field.Window.window.sounded("shot_flying_01")
                fresh: field.live
                onStruck: {
                    field.Window.window.sounded(shown === BoardView.Miss ? "shot_miss_01" : "shot_hit_01")
                    if (shown === BoardView.Miss)
                        return waves.splash(place.index)
                    waves.blast(place.index)
                    field.shake(.35)
                }
            }
        }
    }
    Waves { id: waves; anchors.fill: parent; tile: field.tile }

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
