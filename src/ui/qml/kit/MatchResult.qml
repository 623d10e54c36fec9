import QtQuick
import Korvane

/// The result screen of a match: the title (its content), the rewards, and buttons to continue. In a wide window, it is
/// beside the fleet.
Item {
    id: result

    required property ScreensView screens
    required property RewardsView rewards
    required property bool wide
    property alias words: words.text
    default property alias title: head.data

    function back() { screens.goToMenu() }

    x: wide ? 1080 : 0
    width: 1080
    height: parent.height
    enabled: !arrival.running   // the match can end just when the player presses FIRE, which was at the same place

    Timer { id: arrival; interval: 1000; running: true }

    Item { id: head; anchors.horizontalCenter: parent.horizontalCenter; y: result.wide ? 260 : 395 }
    Label { id: words; anchors.horizontalCenter: parent.horizontalCenter; y: result.wide ? 410 : 540 }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - (result.wide ? 580 : 490)
        spacing: 56
        Repeater {
            model: [{ icon: "coin", amount: result.rewards.coins }, { icon: "experience", amount: result.rewards.experience }, { icon: "trophy", amount: result.rewards.trophies }]
                .filter(gain => gain.amount > 0)
            Row {
                id: gain
                required property var modelData
                spacing: 12
                Picture { name: "icons/" + gain.modelData.icon; size: 92 }
                Letters { anchors.verticalCenter: parent.verticalCenter; text: "+" + Theme.number(gain.modelData.amount); size: 72; golden: true }
            }
        }
    }
    PushButton {
        objectName: "playAgain"
        anchors { left: parent.left; leftMargin: 60 }
        y: parent.height - 330
        width: 620
        height: 180
        text: qsTr("PLAY AGAIN")
        textSize: 78
        glow: .6
        onClicked: result.screens.playAgain()
    }
    PushButton {
        objectName: "menu"
        anchors { right: parent.right; rightMargin: 60 }
        y: parent.height - 330
        width: 300
        height: 180
        text: qsTr("MENU")
        textSize: Theme.keySize
        color: Theme.tool
        deepColor: Theme.toolDeep
        onClicked: result.screens.goToMenu()
    }
}
