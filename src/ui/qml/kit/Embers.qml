import QtQuick
import Korvane

/// Sparks and smoke rising from a fire. They are animated with `Clock`, because particles redraw the window 60 times per
/// second.
Item {
    id: embers

    property real strength: 1
    readonly property real time: Clock.at(embers)

    component Mote: Image {
        required property int index
        property real life                                           // seconds
        readonly property real way: embers.time / life + index * .618   // a different start for each
        readonly property int flight: Math.floor(way)
        readonly property real age: way - flight                     // 0 to 1
        readonly property real seconds: age * life
        readonly property real start: chance(0) * embers.width
        readonly property real drift: chance(1) * 2 - 1
        readonly property real lift: chance(2) * 2 - 1

        /// Returns a pseudo-random number from 0 to 1 that changes with each flight.
        function chance(sort) {
            const wild = 1e4 * Math.sin(flight * 7.3 + index * 3.1 + sort * 1.7)
            return wild - Math.floor(wild)
        }

        height: width
        sourceSize.width: 64
    }

    Repeater {
        model: embers.visible ? Math.round(36 * embers.strength) : 0
        Mote {
            source: "qrc:/assets/marks/smoke.svg"
            life: 3.2
            width: embers.width * (1.1 + 1.9 * age)
            x: start + (34 + 22 * drift) * seconds - width / 2
            y: embers.height / 2 - (70 + 16 * lift) * seconds - height / 2
            opacity: .36 * Math.min(1, 5 * age, 5 * (1 - age))
        }
    }
    Repeater {
        model: embers.visible ? Math.round(44 * embers.strength) : 0
        Mote {
            source: "qrc:/assets/marks/ember.svg"
            life: 1.9
            width: (34 + 14 * lift) * (1 - .75 * age)
            x: start + (60 * drift + 13 * seconds) * seconds - width / 2
            y: embers.height / 2 - (130 + 60 * lift) * seconds - height / 2
            opacity: Math.min(1, 8 * age, 3 * (1 - age))
        }
    }
}
