import QtQuick
import Korvane

/// The game's window. The canvas of a screen scales to whatever size it has.
Window {
    width: 540
    height: 960
    visible: true
    title: qsTr("Korvane")
    color: Theme.ink

    MainMenu { anchors.fill: parent }
}
