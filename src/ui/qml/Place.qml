import QtQuick

/// A named screen of a `Stage`. It is created when it is shown.
QtObject {
    required property string name
    property string next   // name of a screen to load in the background while this one is shown
    default required property Component screen
}
