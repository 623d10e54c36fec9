import QtQuick
import Korvane
import QtQuick.Particles

/// Paper in the colours of the seven islands, thrown from both sides.
Item {
    id: confetti

    Air { id: air }
    Repeater {
        model: [Islands.ice, Islands.sukura, Islands.superb, Islands.tropical, Islands.volcano]
        Item {
            id: paper
            required property int index
            required property IslandLook modelData
            anchors.fill: parent

            ImageParticle {
                system: air
                groups: ["paper" + paper.index]
                source: "qrc:/assets/marks/paper.svg"
                color: paper.modelData.glow
                colorVariation: .08
                rotationVariation: 180
                rotationVelocityVariation: 240
            }
            Emitter {
                system: air
                group: "paper" + paper.index
                enabled: air.ready
                x: -40
                y: -60
                width: confetti.width + 80
                height: 40
                emitRate: 5
                lifeSpan: 7000
                size: 34
                sizeVariation: 14
                velocity: PointDirection { y: 210; yVariation: 110; xVariation: 60 }
                startTime: 6000
            }
        }
    }
}
