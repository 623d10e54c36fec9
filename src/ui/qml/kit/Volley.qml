import QtQuick
import Korvane

/// The animation of a shot, different for each weapon. All of it ends at the same moment: splashes hide the first results
/// until the last shell has hit.
Item {
    id: volley

    required property string weapon   // picture name; empty for the default weapon
    required property var tiles       // targets as { x, y }
    required property real tile
    required property real flight     // 0 at the start, 1 when it hits
    property bool incoming: false     // fired by the opponent, from above

    // craft: size of the aircraft or torpedo, in tiles. It passes over all targets, or flies to their centre if `from` is
    // set. shell: size of the shells, which fall from the craft, from `from`, or from the sky. lag: time between the first
    // and the last hit, as a share of the flight. burst: width of the explosion, in tiles. sound: heard
    // during the flight, made by tools/sound.
    readonly property var style: ({
        trio: { sound: "flight_trio", shell: 1.1, lag: .55 },
        scatter: { sound: "flight_scatter", shell: .6, from: [-1, 5] },
        drone: { sound: "flight_drone", craft: 2.2, from: [1, -2], shell: .55, lag: .3 },
        helicopter: { sound: "flight_helicopter", craft: 2.4, shell: .8, lag: .5 },
        airStrike: { sound: "flight_jets", craft: 3, turns: true, shell: .8, lag: .5 },
        torpedo: { sound: "flight_torpedo", craft: 1.8, turns: true, swims: true, lag: .7 },
        bomb: { sound: "flight_bomb", craft: 1.7, from: [-1, -4], high: 1.2, burst: 4 },
        rocketFire: { sound: "flight_rocket", craft: 2.2, turns: true, from: [-5, 5], burst: 5 },
        rocketFireXL: { sound: "flight_rocket", craft: 3.6, turns: true, from: [-6, 6], burst: 7 }
    })[weapon] ?? { sound: "shot_flying_01", shell: 1 }
    readonly property real lag: style.lag ?? 0
    readonly property var targets: tiles.map(({ x, y }) => Qt.vector2d(x, y)).sort((one, other) => one.x - other.x || one.y - other.y)
    readonly property vector2d first: targets[0] ?? Qt.vector2d(0, 0)
    readonly property vector2d last: targets[targets.length - 1] ?? first
    readonly property vector2d ahead: targets.length > 1 ? last.minus(first).normalized().times(2) : Qt.vector2d(2, 0)
    readonly property vector2d start: style.from ? middle.plus(Qt.vector2d(style.from[0], incoming ? -Math.abs(style.from[1]) : style.from[1])) : first.minus(ahead)
    readonly property vector2d end: style.from ? middle : style.swims ? last : last.plus(ahead)
    property vector2d middle          // this and the next are kept for the explosion
    property real burst: 1            // progress of the explosion

    function craftAt(moment) { return start.plus(end.minus(start).times(moment)) }

    onTargetsChanged: if (targets.length) middle = targets[0].plus(targets[targets.length - 1]).times(.5)
    onFlightChanged: if (flight >= 1 && targets.length && style.burst && !Theme.calm) bursting.restart()

    Repeater {
        model: volley.style.shell || volley.style.swims ? volley.targets : []
        Shell {
            required property int index
            required property vector2d modelData
            readonly property real end: 1 - volley.lag * (1 - (index + 1) / volley.targets.length)
            readonly property real begin: end - (volley.style.craft ? .35 : 1 - volley.lag)
            x: modelData.x * tile
            y: modelData.y * tile
            tile: volley.tile
            size: volley.style.shell ?? 0
            fall: volley.style.craft || volley.style.from ? modelData.minus(volley.craftAt(begin)) : Qt.vector2d(1.2, 2.4)
            flight: (volley.flight - begin) / (end - begin)
        }
    }
    Loader {
        active: !!volley.style.craft && volley.targets.length > 0
        sourceComponent: Item {
            readonly property vector2d place: volley.craftAt(volley.flight)
            x: (place.x + .5) * volley.tile
            y: (place.y + .5) * volley.tile
            rotation: volley.style.turns ? Theme.heading(volley.end.minus(volley.start)) - 45 : 0
            opacity: Math.min(1, volley.flight * 5, volley.style.shell ? (1 - volley.flight) * 5 : 1)

            Glow {   // wake of a torpedo
                visible: !!volley.style.swims
                x: -width
                y: -height / 2
                width: volley.tile * 2.5
                height: volley.tile * .9
                transformOrigin: Item.Right
                rotation: -45
                color: "#e8fbff"
            }
            Picture {
                anchors.centerIn: parent
                name: "weapons/" + volley.weapon
                size: volley.style.craft * volley.tile
                scale: 1 + (volley.style.high ?? 0) * (1 - volley.flight)
            }
        }
    }
    Loader {
        active: volley.burst < 1
        sourceComponent: Item {
            x: (volley.middle.x + .5) * volley.tile
            y: (volley.middle.y + .5) * volley.tile
            scale: .2 + .8 * volley.burst
            opacity: 1 - volley.burst
            Glow { anchors.centerIn: parent; width: volley.style.burst * volley.tile * 1.4; height: width; color: Theme.fire }
            Picture { anchors.centerIn: parent; name: "marks/miss"; size: volley.style.burst * volley.tile * 1.4 }
        }
    }
    NumberAnimation { id: bursting; target: volley; property: "burst"; from: 0; to: 1; duration: Theme.flight; easing.type: Easing.OutCubic }
}
