import QtQuick
import Korvane

/// The mark of a shot on a tile.
Item {
    id: shot

    required property int outcome        // a BoardView.Tile
    required property bool fresh         // whether the shell has just hit
    property int shown: BoardView.Water  // the visible mark; the cross appears only after the ship has sunk

    Component.onCompleted: {
        shown = outcome
        if (fresh && !Theme.calm)
            appear.restart()
    }
    onOutcomeChanged: if (shown !== BoardView.Water) goDown.restart()   // also called for the initial value

    SequentialAnimation {
        id: goDown
        NumberAnimation { targets: [mark, heat]; property: "opacity"; to: 0; duration: Theme.slide }
        PauseAnimation { duration: Theme.flight * 2 }
        ScriptAction { script: shot.shown = shot.outcome }
        NumberAnimation { target: mark; property: "opacity"; to: 1; duration: Theme.slide }
    }
    Glow {
        id: heat
        anchors { fill: parent; margins: -shot.width * .55 }
        visible: shot.shown === BoardView.Hit || appear.running
        color: "#ff4a0a"
    }
    Picture {
        id: mark
        objectName: "mark"
        visible: shot.shown !== BoardView.Water
        name: "marks/" + (shot.shown === BoardView.Miss ? "miss" : shot.shown === BoardView.Sunk ? "sunk" : "hit")
        size: shot.width
    }
    ParallelAnimation {
        id: appear
        NumberAnimation { target: mark; property: "scale"; from: .2; to: 1; duration: Theme.slide * 1.4; easing.type: Easing.OutBack }
        ColorAnimation {   // fades the shell's splash, because the particles come a few frames later
            target: heat
            property: "color"
            from: "#e8fbff"
            to: shot.shown === BoardView.Hit ? "#ff4a0a" : "black"   // black light is invisible
            duration: Theme.slide * 1.4
        }
    }
}
