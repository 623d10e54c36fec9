import QtQuick
import Korvane

/// The five tabs of the main menu; the open one stands up from the bar.
Plate {
    id: footer

    property int current: 2
    readonly property var tabs: [
        { icon: "shop", name: qsTr("Shop") },
        { icon: "fleet", name: qsTr("Fleet") },
        { icon: "battle", name: qsTr("Battle") },
        { icon: "weapons", name: qsTr("Weapons") },
        { icon: "settings", name: qsTr("Settings") }
    ]

    cut: 0
    rim: 5
    brass: true

    Row {
        anchors.horizontalCenter: parent.horizontalCenter

        Repeater {
            model: footer.tabs
            Item {
                id: tab
                required property int index
                required property var modelData
                readonly property bool open: index === footer.current

                width: open ? 264 : 196
                height: footer.height

                Plate {
                    visible: tab.open
                    anchors { fill: parent; topMargin: -42; bottomMargin: 22 }
                    brass: true
                    rim: 5
                    glow: .35
                    color: Theme.tool
                    deepColor: Theme.toolDeep
                }
                Picture {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: tab.open ? -36 : 24 }
                    name: "icons/" + tab.modelData.icon
                    size: tab.open ? 128 : 86
                    opacity: tab.open ? 1 : .82
                }
                Label {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: tab.open ? 92 : 116 }
                    text: tab.modelData.name
                    font.pixelSize: tab.open ? Theme.bodySize : Theme.smallSize
                    color: tab.open ? Theme.text : Theme.textQuiet
                }
            }
        }
    }
}
