import QtQuick
import Korvane

/// What a shot left on a tile. A new one falls first, and its mark follows when it has struck.
Item {
    id: shot

    required property int outcome   // a BoardView.Tile
    required property bool fresh    // it was fired just now
    property int shown: BoardView.Water
    property real rise: 0           // of the shell, 1 when it comes into sight
    signal fired()
    signal struck()

    /// A shot that sinks a ship is a hit first; the crosses come when the ship has gone down.
    function land() {
        if (shown === BoardView.Water) {
            shown = outcome === BoardView.Miss ? BoardView.Miss : BoardView.Hit
            struck()
            if (!Theme.calm)
                appear.restart()
        }
        if (outcome === BoardView.Sunk)
            goDown.restart()
    }

    Component.onCompleted: {
        if (!fresh)
            return shown = outcome
        fired()
        fall.restart()
    }
    onOutcomeChanged: fall.restart()

    SequentialAnimation {
        id: fall
        NumberAnimation { target: shot; property: "rise"; from: 1; to: 0; duration: Theme.flight; easing.type: Easing.InQuad }
        ScriptAction { script: shot.land() }
    }
    SequentialAnimation {
        id: goDown
        PauseAnimation { duration: 400 }
        NumberAnimation { targets: [mark, heat]; property: "opacity"; to: 0; duration: Theme.slide }
        PauseAnimation { duration: Theme.flight * 2 }
        PropertyAction { target: shot; property: "shown"; value: BoardView.Sunk }
        NumberAnimation { target: mark; property: "opacity"; to: 1; duration: Theme.slide }
    }
    Glow {
        id: heat
        anchors { fill: parent; margins: -shot.width * .55 }
        visible: shot.shown === BoardView.Hit
        color: "#ff4a0a"
    }
    Picture {
        id: mark
        visible: shot.shown !== BoardView.Water
        name: "marks/" + (shot.shown === BoardView.Miss ? "miss" : shot.shown === BoardView.Sunk ? "sunk" : "hit")
        size: shot.width
        NumberAnimation { id: appear; target: mark; property: "scale"; from: .2; to: 1; duration: Theme.slide * 1.4; easing.type: Easing.OutBack }
    }
    Picture {
        visible: fall.running && shot.shown === BoardView.Water
        name: "marks/shell"
        rotation: 180
        size: shot.width
        scale: .45 + shot.rise
        x: (shot.width - size) / 2 - shot.rise * shot.width * 1.2
        y: (shot.height - size) / 2 - shot.rise * shot.height * 2.4
        opacity: 1 - shot.rise * shot.rise
    }
}
