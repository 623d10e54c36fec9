import QtQuick
import QtQuick.Window as Device
import Korvane

/// The game's window: the screen that the game shows, with the presenters it needs.
Window {
    id: window

    required property ScreensView screens
    required property LoadingView loading
    required property PlayerView player
    required property SettingsView settings
    required property SetUpView fleet
    required property SearchView search
    required property ReturnView way
    required property MatchView match
    property bool lessMotion: false
    signal pressed(string button)   // any button
    signal sounded(string name)     // what a screen lets hear

    width: 540
    height: 960
    visible: true
    title: qsTr("Korvane")
    color: Theme.ink
    onPressed: button => screens.press(button)
    onSounded: name => screens.sound(name)
    Component.onCompleted: loading.start()

    Binding { target: Theme; property: "calm"; value: window.lessMotion }
    FramePace { id: pace; window: window }
    Binding { target: Theme; property: "quality"; value: pace.ease }
    Binding { target: Theme; property: "pixels"; value: Math.min(window.width / 1080, window.height / 1920) * Device.Screen.devicePixelRatio }
    Binding { target: Theme; property: "islandName"; value: window.screens.island }

    Shortcut { sequences: [StandardKey.Cancel, StandardKey.Back]; onActivated: window.screens.goBack() }

    Stage {
        anchors.fill: parent
        current: window.screens.current
        screens: ({ Loading: start, Main: menu, BoardSetUp: setUp, MatchMaking: searching, MatchFound: found,
                    GameBoard: board, Victory: victory, Defeat: defeat })
        next: ({ Loading: "Main", MatchFound: "GameBoard" })
        onReady: name => { if (name === "Main") window.loading.menuIsReady() }
    }

    Screen {
        anchors.fill: parent
        ReturnSheet { way: window.way }
    }

    Component { id: start; Loading { loading: window.loading } }
    Component { id: menu; MainMenu { screens: window.screens; player: window.player; settings: window.settings } }
    Component { id: setUp; FleetSetup { screens: window.screens; fleet: window.fleet } }
    Component { id: searching; Search { screens: window.screens; search: window.search } }
    Component { id: found; MatchFound { match: window.match } }
    Component { id: board; MatchBoard { screens: window.screens; match: window.match } }
    Component { id: victory; Victory { screens: window.screens; match: window.match } }
    Component { id: defeat; Defeat { screens: window.screens } }
}
