import QtQuick
import Korvane
import QtQuick.Particles

/// Thin smoke that the wind carries off from several tiles of a board. A place is [row, column].
Item {
    id: smoke

    required property var places
    readonly property real tile: width / 8

    ParticleSystem { id: air }
    ImageParticle { system: air; source: "qrc:/assets/marks/puff.svg"; color: "#241d22"; alpha: .45 }
    Repeater {
        model: smoke.places
        Emitter {
            required property var modelData
            system: air
            x: (modelData[1] + .4) * smoke.tile
            y: (modelData[0] + .3) * smoke.tile
            width: smoke.tile * .2
            height: width
            emitRate: 4
            lifeSpan: 1900
            size: smoke.tile * .35
            endSize: smoke.tile * 1.1
            velocity: PointDirection { x: smoke.tile * .38; y: -smoke.tile * .5; xVariation: 8; yVariation: 8 }
        }
    }
}
