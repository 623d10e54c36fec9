import QtQuick

/// One of the screens of a `Stage`, by its name. It is made when it is shown.
QtObject {
    required property string name
    property string next   // the name of another to build ahead while this one is shown
    default required property Component screen
}
