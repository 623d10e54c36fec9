import QtQuick

/// Makes a key of what it lies in: a tap clicks and is felt, by the name of the item, before it does anything else.
TapHandler {
    property string name: parent.objectName
    property string category   // as in Main.pressed

    onTapped: parent.Window.window.pressed(name, category)
}
