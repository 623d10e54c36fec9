import QtQuick
import Korvane

/// Shows one of several screens by its name. The last one slides away from the new one and then ends. The new one lies
/// still from the beginning, so that no touch misses it.
Item {
    id: stage

    required property string current
    default property list<Place> places
    readonly property string next: Array.from(places).find(place => place.name === current)?.next ?? ""
    property bool clear: false   // its places have no ground of their own: the last one fades while it goes
    property real unit: 1   // how many pixels the current one gives a unit of its canvas
    signal ready(string name)
    signal broken(string name)   // it could not be built
    onCurrentChanged: Window.window?.cover()   // there is none yet for the first one

    /// Builds again what is broken.
    function mend() {
        for (let place = 0; place < builders.count; ++place)
            if (builders.itemAt(place).status === Loader.Error) {
                builders.itemAt(place).resting = true
                builders.itemAt(place).resting = false
            }
    }

    Repeater {
        id: builders
        model: stage.places.length
        Loader {
            required property int index
            readonly property Place place: stage.places[index]
            readonly property bool here: place.name === stage.current
            property real away: here ? 0 : 1
            property bool resting: false

            width: stage.width
            height: stage.height
            z: here ? 0 : 1
            opacity: here || !stage.clear ? 1 : 1 - 2 * away
            x: here ? 0 : (Theme.persian ? 1 : -1) * width * away
            // One binding: the screen that was built ahead must not end at the moment it is shown.
            active: !resting && (place.name === stage.current || place.name === stage.next || away < 1)
            asynchronous: !here
            visible: here || away < 1
            enabled: here
            sourceComponent: place.screen
            onStatusChanged: if (status === Loader.Error) stage.broken(place.name)
            onLoaded: stage.ready(place.name)

            Binding { target: stage; property: "unit"; when: here && item; value: item?.unit ?? 1; restoreMode: Binding.RestoreNone }
            Behavior on away {
                enabled: !Theme.calm
                NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic }
            }
        }
    }
}
