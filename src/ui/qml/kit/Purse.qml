import QtQuick
import Korvane

/// How many coins or gems a player owns; a tap leads to the shop.
Plate {
    id: purse

    required property string icon
    required property int amount

    width: 248
    height: 72
    cut: 20
    sunken: true
    color: Theme.ink
    deepColor: Theme.night

    Picture {
        anchors { verticalCenter: parent.verticalCenter; left: parent.left; leftMargin: -12 }
        name: "icons/" + purse.icon
        size: 80
    }
    Label {
        anchors { verticalCenter: parent.verticalCenter; right: plus.left; rightMargin: 12 }
        text: Theme.number(purse.amount)
        font.pixelSize: Theme.smallSize
    }
    Plate {
        id: plus
        anchors { verticalCenter: parent.verticalCenter; right: parent.right; rightMargin: 8 }
        width: 50
        height: 50
        cut: 14
        lip: 4
        rim: 3
        brass: true
        shadow: 0
        color: Theme.good
        deepColor: Theme.goodDeep
        Repeater {
            model: 2
            Rectangle { anchors.centerIn: parent; width: index ? 8 : 26; height: index ? 26 : 8; radius: 3 }
        }
    }
}
