import QtQuick
import Korvane

/// Shows one of several screens, selected by name. The previous screen slides out and is then destroyed. The new one does
/// not move, so that it can be touched immediately.
Item {
    id: stage

    required property string current
    default property list<Place> places
    readonly property string next: Array.from(places).find(place => place.name === current)?.next ?? ""
    property bool clear: false   // the screens have no background, so the previous one must fade out
    property real unit: 1   // pixels per canvas unit of the current screen
    signal ready(string name)
    signal failed(string name)   // the screen could not be loaded
    onCurrentChanged: Window.window?.cover()   // there is no window yet for the first screen

    /// Reloads screens that could not be loaded.
    function reload() {
        for (let place = 0; place < builders.count; ++place)
            if (builders.itemAt(place).status === Loader.Error) {
                builders.itemAt(place).unloaded = true
                builders.itemAt(place).unloaded = false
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
            property bool unloaded: false

            width: stage.width
            height: stage.height
            z: here ? 0 : 1
            opacity: here || !stage.clear ? 1 : 1 - 2 * away
            x: here ? 0 : (Theme.persian ? 1 : -1) * width * away
            // This must be a single binding, or a screen loaded in advance would be destroyed when it is shown.
            active: !unloaded && (place.name === stage.current || place.name === stage.next || away < 1)
            asynchronous: !here
            visible: here || away < 1
            clip: !here && !stage.clear   // or what lies beyond the screen's edge would slide across the next screen
            enabled: here
            sourceComponent: place.screen
            onStatusChanged: if (status === Loader.Error) stage.failed(place.name)
            onLoaded: stage.ready(place.name)

            Binding { target: stage; property: "unit"; when: here && item; value: item?.unit ?? 1; restoreMode: Binding.RestoreNone }
            Behavior on away {
                enabled: !Theme.calm
                NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic }
            }
        }
    }
}
