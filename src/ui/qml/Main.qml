import QtQuick
import QtQuick.Window as Device
import Korvane

/// The game's window: the screen that the game shows, with what it needs of the game.
Window {
    id: window

    required property GameView game
    property bool lessMotion: false
    signal pressed(string button)   // any button
    signal sounded(string name)     // what a screen lets hear

    width: 540
    height: 960
    visible: true
    title: qsTr("Korvane")
    color: Theme.ink
    onPressed: button => game.screens.press(button)
    onSounded: name => game.screens.sound(name)
    Component.onCompleted: game.loading.start()

    Binding { target: Theme; property: "calm"; value: window.lessMotion }
    FramePace { id: pace; window: window }
    Binding { target: Theme; property: "quality"; value: pace.ease }
    Binding { target: Theme; property: "pixels"; value: stage.unit * Device.Screen.devicePixelRatio }
    Binding { target: Theme; property: "islandName"; value: window.game.screens.island }

    Shortcut { sequences: [StandardKey.Cancel, StandardKey.Back]; onActivated: window.game.screens.goBack() }

    Stage {
        id: stage
        objectName: "stage"
        anchors.fill: parent
        current: window.game.screens.current
        screens: ({ Loading: start, Main: menu, BoardSetUp: setUp, MatchMaking: searching, MatchFound: found,
                    GameBoard: board, Victory: victory, Defeat: defeat })
        next: ({ Loading: "Main", MatchFound: "GameBoard" })
        onReady: name => { if (name === "Main") window.game.loading.menuIsReady() }
    }

    Screen {
        anchors.fill: parent
        ReturnSheet { way: window.game.way }
    }

    Component { id: start; Loading { loading: window.game.loading } }
    Component { id: menu; MainMenu { screens: window.game.screens; player: window.game.player; settings: window.game.settings } }
    Component { id: setUp; FleetSetup { screens: window.game.screens; fleet: window.game.fleet } }
    Component { id: searching; Search { screens: window.game.screens; search: window.game.search } }
    Component { id: found; MatchFound { match: window.game.match } }
    Component { id: board; MatchBoard { screens: window.game.screens; match: window.game.match } }
    Component { id: victory; Victory { screens: window.game.screens; match: window.game.match } }
    Component { id: defeat; Defeat { screens: window.game.screens } }
}
