import QtQuick
import Korvane

/// Shows one of several screens by its name. The last one slides away from the new one and then ends. The new one lies
/// still from the beginning, so that no touch misses it.
Item {
    id: stage

    required property string current
    required property var screens   // the component of each name
    property var next: ({})         // by a screen's name, that of the one to build ahead while it is shown
    property real unit: 1            // how many pixels the current one gives a unit of its canvas
    signal ready(string name)

    Repeater {
        model: Object.keys(stage.screens)
        Loader {
            required property string modelData
            readonly property bool here: modelData === stage.current
            property real away: here ? 0 : 1

            width: stage.width
            height: stage.height
            z: here ? 0 : 1
            x: here ? 0 : (Theme.persian ? 1 : -1) * width * away
            // One binding: the screen that was built ahead must not end at the moment it is shown.
            active: modelData === stage.current || modelData === stage.next[stage.current] || away < 1
            asynchronous: !here
            visible: here || away < 1
            enabled: here
            sourceComponent: stage.screens[modelData]
            onLoaded: stage.ready(modelData)

            Binding { target: stage; property: "unit"; when: here && item; value: item ? item.unit : 1; restoreMode: Binding.RestoreNone }
            Behavior on away {
                enabled: !Theme.calm
                NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic }
            }
        }
    }
}
