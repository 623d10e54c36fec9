import QtQuick
import QtQuick.Particles
import Korvane

/// Particle effects above a board: water, sparks and smoke. Each effect ends by itself.
Item {
    id: effects

    property real tile: 85

    function middle(place) { return Qt.point((place % 8 + .5) * tile, (Math.floor(place / 8) + .5) * tile) }
    function splash(place) {
        particles.running = true
        const at = middle(place)
        drops.burst(Theme.calm ? 8 : 26, at.x, at.y)
    }
    function blast(place) {
        particles.running = true
        const at = middle(place)
        sparks.burst(Theme.calm ? 8 : 34, at.x, at.y)
        smoke.burst(Theme.calm ? 1 : 4, at.x, at.y)
    }
    /// A ring of foam around a ship that has just been dropped.
    function settle(places) {
        particles.running = true
        for (const place of places) {
            const at = middle(place)
            foam.burst(Theme.calm ? 0 : 9, at.x, at.y)
        }
    }
    /// Foam above a sinking ship.
    function swallow(places) {
        particles.running = true
        for (const place of places) {
            const at = middle(place)
            foam.burst(Theme.calm ? 3 : 12, at.x, at.y)
            smoke.burst(Theme.calm ? 0 : 2, at.x, at.y)
        }
    }

    opacity: particles.running ? 1 : 0   // hides the last puff of smoke, which would otherwise stay
    Particles { id: particles; running: visible; onReadyChanged: running = !empty; onEmptyChanged: if (empty) running = false }
    ImageParticle { system: particles; groups: ["smoke"]; source: "qrc:/assets/marks/smoke.svg"; alpha: .4 }
    ImageParticle { system: particles; groups: ["drop"]; source: "qrc:///particleresources/glowdot.png"; color: "#d8f6ff"; colorVariation: .05 }
    ImageParticle { system: particles; groups: ["spark"]; source: "qrc:///particleresources/glowdot.png"; color: "#ffae3d"; colorVariation: .16 }
    Emitter {
        id: drops
        system: particles
        group: "drop"
        enabled: false
        lifeSpan: 620
        lifeSpanVariation: 200
        size: effects.tile * .3
        sizeVariation: effects.tile * .14
        endSize: effects.tile * .06
        velocity: AngleDirection { angle: -90; angleVariation: 70; magnitude: effects.tile * 2.7; magnitudeVariation: effects.tile * 1.6 }
        acceleration: PointDirection { y: effects.tile * 8 }
    }
    Emitter {
        id: foam
        system: particles
        group: "drop"
        enabled: false
        lifeSpan: 520
        lifeSpanVariation: 180
        size: effects.tile * .16
        sizeVariation: effects.tile * .1
        endSize: effects.tile * .05
        velocity: AngleDirection { angleVariation: 180; magnitude: effects.tile * 1.5; magnitudeVariation: effects.tile * .5 }
    }
    Emitter {
        id: sparks
        system: particles
        group: "spark"
        enabled: false
        lifeSpan: 720
        lifeSpanVariation: 300
        size: effects.tile * .42
        sizeVariation: effects.tile * .2
        endSize: 2
        velocity: AngleDirection { angleVariation: 180; magnitude: effects.tile * 2.4; magnitudeVariation: effects.tile * 1.8 }
        acceleration: PointDirection { y: effects.tile * 2 }
    }
    Emitter {
        id: smoke
        system: particles
        group: "smoke"
        enabled: false
        lifeSpan: 1900
        lifeSpanVariation: 500
        size: effects.tile * .5
        endSize: effects.tile * 1.5
        velocity: PointDirection { x: effects.tile * .3; y: -effects.tile * .5; xVariation: effects.tile * .3; yVariation: effects.tile * .25 }
    }
}
