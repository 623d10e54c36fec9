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
    Component.onCompleted: {
        game.loading.start()
        if (game.player.startsAnew)
            game.screens.tell("startsAnew")
    }

    Binding { target: Theme; property: "calm"; value: window.lessMotion }
    FramePace { id: pace; window: window }
    Binding { target: Theme; property: "quality"; value: pace.ease }
    Binding { target: Theme; property: "pixels"; value: stage.unit * Device.Screen.devicePixelRatio }
    Binding { target: Theme; property: "islandName"; value: window.game.screens.island }

    /// The back key goes to what is on top of all that can go back: whatever has a function `back`.
    function goBack(item) {
        if (!item.visible || !item.enabled)
            return false
        if (Array.from(item.children).reverse().sort((one, other) => other.z - one.z).some(goBack))
            return true
        if (item.back)
            item.back()
        return !!item.back
    }
    Shortcut { sequences: [StandardKey.Cancel, StandardKey.Back]; onActivated: window.goBack(window.contentItem) }

    readonly property var player: ({ name: game.player.name, face: "", frame: "", rank: 0, level: 0, progress: 0,
                                     matches: game.player.matches, wins: game.player.wins, coins: game.shop.coins, gems: game.shop.gems })

    // The first picture is a plain one: it stays while the graphics card learns to draw the rest.
    property bool seen: false
    Connections { target: window; enabled: !window.seen; function onFrameSwapped() { window.seen = true } }
    Screen {
        anchors.fill: parent
        Picture { anchors.horizontalCenter: parent.horizontalCenter; y: 560; name: "marks/emblem"; size: 420; visible: !window.seen }
    }

    Stage {
        id: stage
        visible: window.seen
        objectName: "stage"
        anchors.fill: parent
        current: window.game.screens.current
        onReady: name => { if (name === "Main") window.game.loading.menuIsReady() }

        Place { name: "Loading"; next: "Main"; Loading { loading: window.game.loading } }
        Place {
            name: "Main"
            MainMenu {
                tab: window.game.screens.tab
                player: window.player
                onChosen: tab => window.game.screens.open(tab)
                onProfileAsked: rename.open()
                onLeaveAsked: window.game.screens.tell("leave")
                pages: [   // a tab without a page is not offered
                    Place {
                        name: "Shop"
                        ShopTab {
                            coinPacks: window.game.shop.coinPacks
                            gemPacks: window.game.shop.gemPacks
                            buying: window.game.shop.buying
                            closed: window.game.shop.closed
                            trial: window.game.shop.trial
                            onBought: pack => window.game.shop.buy(pack)
                        }
                    },
                    Place {
                        name: "Main"
                        BattleTab {
                            islands: [{ name: window.game.screens.island, open: true, fee: 0, steps: [], won: 0, trophies: 0, needed: 0 }]
                            page: 0
                            onLeaderboardsAsked: window.game.screens.open("Leaderboards")
                            onClanAsked: window.game.screens.open("Clans")
                            onPlayed: window.game.screens.play()
                        }
                    },
                    Place { name: "Settings"; SettingsTab { settings: window.game.settings } }
                ]
                NameDialog { id: rename; name: window.player.name; price: 0; onEntered: name => window.game.player.rename(name) }
            }
        }
        Place {
            name: "Leaderboards"
            Leaderboards {
                readonly property LeaderboardsView view: window.game.leaderboards
                board: view.board
                people: view.people
                own: view.own
                secondsLeft: view.secondsLeft
                loading: view.loading
                offline: view.offline
                onBoardChosen: board => view.show(board)
                onRetried: view.show(board)
                onReported: (person, reason) => view.report(person.id, reason)
                onClosed: window.game.screens.goBack()
            }
        }
        Place {
            name: "Clans"
            Clans {
                readonly property ClansView view: window.game.clans
                clans: view.offered
                price: view.price
                sought: view.sought
                loading: view.loading
                offline: view.offline
                onSearched: name => view.search(name)
                onClanAsked: clan => {
                    info.clan = clan
                    view.lookAt(clan.id)
                    info.open()
                }
                onJoined: clan => view.join(clan.id)
                onFounded: window.game.screens.open("CreateClan")
                onRetried: view.retry()
                onClosed: window.game.screens.goBack()
                ClanInfo {
                    id: info
                    people: window.game.clans.seen
                    loading: window.game.clans.lookingUp && !people.length
                    onJoined: clan => {
                        close()
                        window.game.clans.join(clan.id)
                    }
                }
            }
        }
        Place {
            name: "CreateClan"
            CreateClan {
                readonly property ClansView view: window.game.clans
                price: view.price
                levels: [1, 5, 10, 15, 20, 30]
                badge: Math.floor(Math.random() * 20)
                nameProblem: view.nameProblem
                descriptionProblem: view.descriptionProblem
                provinceMissing: view.provinceMissing
                failed: view.failed
                creating: view.creating
                onCreated: view.create(name, description, badge, province, open, level)
                onClosed: window.game.screens.goBack()
            }
        }
        Place {
            name: "MyClan"
            MyClan {
                id: myClan
                readonly property ClansView view: window.game.clans
                clan: view.own
                people: view.members
                entries: view.entries
                tab: view.tab
                news: view.news
                unsent: view.unsent
                sending: view.sending
                keyboard: Qt.inputMethod.visible ? Qt.inputMethod.keyboardRectangle.height / unit : 0
                onTabChosen: tab => view.showTab(tab)
                onSaid: text => view.say(text)
                onAccepted: entry => view.act(entry.person, "accept")
                onRefused: entry => view.act(entry.person, "kick")
                onPromoteAsked: person => view.act(person.id, "promote")
                onDemoteAsked: person => view.act(person.id, "demote")
                onKickAsked: person => view.act(person.id, "kick")
                onReportAsked: subject => {
                    report.subject = subject
                    report.open()
                }
                onLeaveAsked: view.leave()
                onClosed: window.game.screens.goBack()
                ReportSheet {
                    id: report
                    property var subject
                    name: subject?.name ?? ""
                    onReported: reason => window.game.leaderboards.report(subject.person ?? subject.id, reason)
                }
                Waiting { anchors.fill: parent; visible: myClan.view.loading; cover: true; text: qsTr("One moment…") }
            }
        }
        Place { name: "BoardSetUp"; FleetSetup { screens: window.game.screens; fleet: window.game.fleet } }
        Place { name: "MatchMaking"; Search { screens: window.game.screens; search: window.game.search } }
        Place { name: "MatchFound"; next: "GameBoard"; MatchFound { match: window.game.match } }
        Place { name: "GameBoard"; MatchBoard { screens: window.game.screens; match: window.game.match } }
        Place { name: "Victory"; Victory { screens: window.game.screens; match: window.game.match } }
        Place { name: "Defeat"; Defeat { screens: window.game.screens } }
    }

    // What is above any screen.
    Screen {
        anchors.fill: parent
        room: halves
        ReturnSheet { way: window.game.way }
        MessageSheet {
            message: window.game.screens.message
            onAnswered: answer => {
                window.game.screens.answer(answer)
                if (answer === "update")
                    window.game.shop.update()
            }
            onDismissed: window.game.screens.answer()
        }
    }
}
