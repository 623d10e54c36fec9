import QtQuick
import Korvane

/// What the match has brought; the menu counts it up.
Row {
    id: gains

    required property RewardsView rewards

    anchors.horizontalCenter: parent.horizontalCenter
    spacing: 56

    Repeater {
        model: [{ icon: "coin", amount: gains.rewards.coins }, { icon: "experience", amount: gains.rewards.experience }, { icon: "trophy", amount: gains.rewards.trophies }]
            .filter(gain => gain.amount > 0)
        Row {
            id: gain
            required property var modelData
            spacing: 12
            Picture { name: "icons/" + gain.modelData.icon; size: 92 }
            Letters { anchors.verticalCenter: parent.verticalCenter; text: "+" + Theme.number(gain.modelData.amount); size: 72; light: "#fff8d8"; shade: "#ffae2e"; edge: "#5a1f12" }
        }
    }
}
