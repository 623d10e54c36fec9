import QtQuick

/// Makes a key of what it lies in: a tap clicks and is felt, by the name of the item, before it does anything else.
TapHandler {
    property string name: parent.objectName
    property string category       // as in Main.pressed
    property bool repeats: false   // it is there to be tapped again and again

    onTapped: {
        parent.Window.window.pressed(name, category)
        if (!repeats)
            parent.Window.window.cover()
    }
}
