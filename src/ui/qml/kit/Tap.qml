import QtQuick

/// Turns its parent into a button. A tap plays the button feedback, with the name of the item, before it is handled.
TapHandler {
    gesturePolicy: TapHandler.ReleaseWithinBounds
    property string name: parent.objectName
    property string category       // see Main.pressed
    property bool repeats: false   // whether the button is meant for repeated tapping

    onTapped: {
        parent.Window.window.pressed(name, category)
        if (!repeats)
            parent.Window.window.cover()
    }
}
