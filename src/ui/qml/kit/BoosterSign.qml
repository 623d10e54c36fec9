import QtQuick
import Korvane

/// A booster and its effect.
Picture {
    id: sign

    required property string kind      // "experience" or "trophy"
    required property int experienceRate   // additional percentage

    name: "boosters/" + kind
    size: 330

    Letters {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -height * .65 }
        text: sign.kind === "trophy" ? "×2" : qsTr("+%1%").arg(sign.experienceRate)
        size: sign.size * .28
        golden: true
    }
}
