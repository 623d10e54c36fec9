import QtQuick
import Korvane
import QtQuick.Particles

/// Sparks and smoke that rise from a fire.
Item {
    id: embers

    property real strength: 1
    property color color: "#ffae3d"
    // An ImageParticle does not multiply its colour by its alpha: grey smoke needs a colour as dark as what it covers.
    property color smoke: "#241d22"

    Air { id: fire; running: embers.visible }
    ImageParticle { system: fire; groups: ["smoke"]; source: "qrc:/assets/marks/puff.svg"; color: embers.smoke; alpha: .36 }
    ImageParticle { system: fire; groups: ["spark"]; source: "qrc:///particleresources/glowdot.png"; color: embers.color; colorVariation: .12 }
    Emitter {
        system: fire
        group: "smoke"
        enabled: fire.ready
        anchors.fill: parent
        emitRate: 14 * embers.strength
        lifeSpan: 3200
        size: embers.width * 1.1
        endSize: embers.width * 3
        velocity: PointDirection { x: 34; y: -70; xVariation: 22; yVariation: 16 }
    }
    Emitter {
        system: fire
        group: "spark"
        enabled: fire.ready
        anchors.fill: parent
        emitRate: 26 * embers.strength
        lifeSpan: 1900
        lifeSpanVariation: 700
        size: 26
        sizeVariation: 12
        endSize: 6
        velocity: AngleDirection { angle: -85; angleVariation: 34; magnitude: 130; magnitudeVariation: 70 }
        acceleration: PointDirection { x: 26; y: 10 }
    }
}
