import QtQuick
import Korvane
import QtQuick.Particles

/// Confetti in the colours of the islands. It ends after a short time, because particles redraw the window 60 times per
/// second.
Item {
    id: confetti

    property bool isOver: false

    Timer { running: true; interval: 8000; onTriggered: confetti.isOver = true }
    Particles { id: particles; running: !confetti.isOver || !empty }
    Repeater {
        model: [Islands.ice, Islands.sukura, Islands.superb, Islands.tropical, Islands.volcano]
        Item {
            id: paper
            required property int index
            required property IslandLook modelData
            anchors.fill: parent

            ImageParticle {
                system: particles
                groups: ["paper" + paper.index]
                source: "qrc:/assets/marks/paper.svg"
                color: paper.modelData.glow
                colorVariation: .08
                rotationVariation: 180
                rotationVelocityVariation: 240
            }
            Emitter {
                system: particles
                group: "paper" + paper.index
                enabled: particles.ready && !confetti.isOver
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
