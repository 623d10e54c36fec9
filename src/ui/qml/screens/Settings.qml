import QtQuick
import Korvane

/// What a player sets for himself. Each change acts at once.
Sheet {
    id: sheet

    required property SettingsView settings

    title: qsTr("SETTINGS")
    panelHeight: 970

    Column {
        width: parent.width

        Switch { objectName: "music"; icon: "music"; text: qsTr("Music"); on: sheet.settings.music; onToggled: on => sheet.settings.music = on }
        Switch { objectName: "effects"; icon: "sound"; text: qsTr("Sounds"); on: sheet.settings.effects; onToggled: on => sheet.settings.effects = on }
        Switch { objectName: "haptics"; icon: "haptics"; text: qsTr("Vibration"); on: sheet.settings.haptics; onToggled: on => sheet.settings.haptics = on }
        Switch {
            objectName: "notifications"; icon: "bell"; text: qsTr("Notifications")
            on: sheet.settings.notifications
            onToggled: on => sheet.settings.notifications = on
        }
        Item { width: 1; height: 40 }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 32

            Repeater {
                model: [{ code: "en", words: "English" }, { code: "fa", words: "فارسی" }]
                PushButton {
                    required property var modelData
                    readonly property bool chosen: sheet.settings.language === modelData.code
                    objectName: "language-" + modelData.code
                    width: 380
                    height: 130
                    text: modelData.words
                    textSize: 54
                    color: chosen ? Theme.go : Theme.tool
                    deepColor: chosen ? Theme.goDeep : Theme.toolDeep
                    onClicked: sheet.settings.language = modelData.code
                }
            }
        }
    }
}
