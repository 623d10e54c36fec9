import QtQuick
import Korvane

/// Presents the rewards of a match above the menu, one after another. A tap speeds them up.
Item {
    id: show

    required property RewardsView rewards
    required property PlayerView player
    required property MainMenu menu
    readonly property int scene: rewards.scene

    /// Also called when the screen is created, to show a scene that has already started.
    function begin() {
        if (scene === RewardsView.CoinsFly) {
            menu.showCoins(rewards.amount)
            Window.window.sounded("coin")
        } else if (scene === RewardsView.ExperienceFlies) {
            menu.showExperience(rewards.amount)
        } else if (scene === RewardsView.NewLevel) {
            Window.window.sounded("level_up")
        } else if (scene === RewardsView.NewIsland) {
            menu.celebrate()
            Window.window.sounded("level_up")
        }
    }

    anchors.fill: parent
    z: 9
    visible: scene !== RewardsView.Nothing
    Component.onCompleted: begin()
    Connections {
        target: show.rewards
        function onBegun() {
            show.begin()
            // Taps that skip the flying rewards must not press the buttons that appear after them.
            if ([RewardsView.Nothing, RewardsView.NewLevel, RewardsView.StepIsWon].includes(show.scene))
                show.Window.window.cover(800)
        }
    }

    TapHandler { gesturePolicy: TapHandler.ReleaseWithinBounds; onTapped: show.rewards.next() }
    Loader {
        anchors.fill: parent
        active: show.scene === RewardsView.NewLevel
        sourceComponent: LevelUp {
            level: show.player.level
            rank: show.player.rank
            progress: show.player.progress
            weapon: show.rewards.picture
            weaponName: show.rewards.words
            onContinued: show.rewards.next()
        }
    }
    Loader {
        anchors.fill: parent
        active: show.scene === RewardsView.StepIsWon
        sourceComponent: RewardWon {
            picture: show.rewards.picture
            amount: show.rewards.amount > 1 ? show.rewards.amount : 0
            words: show.rewards.words
            usable: show.rewards.usable
            used: show.rewards.used
            onUsedNow: show.rewards.use()
            onContinued: show.rewards.next()
        }
    }
}
