import QtQuick
import Korvane

/// Tells whose turn it is, or that its time is up.
Plate {
    id: sign

    required property MatchView match
    readonly property var look: match.timeUp ? { text: qsTr("TIME IS UP"), color: Theme.idle, deepColor: Theme.idleDeep, edge: Theme.ink }
        : match.turn === MatchView.Yours ? { text: qsTr("YOUR TURN"), color: Theme.go, deepColor: Theme.goDeep, edge: "#6b2f08" }
        : { text: qsTr("OPPONENT'S TURN"), color: Theme.opponent, deepColor: "#c2402f", edge: "#5a140e" }

    width: words.implicitWidth + 90
    height: 64
    cut: 20
    visible: match.turn !== MatchView.Nobody
    color: look.color
    deepColor: look.deepColor
    brass: true

    Letters {
        id: words
        anchors.centerIn: parent
        text: sign.look.text
        size: Theme.smallSize
        edge: sign.look.edge
    }
}
