import QtQuick
import Korvane

/// The menu of a player whose row was tapped. For the player's own row, shows the public profile instead.
Item {
    id: menu

    property var person: ({})          // see PersonRow, with { id }; for a chat text, `person` is the id of its author
    property var can: []               // keys of the available actions
    readonly property bool asks: person.role === "asking"   // a join request, not a member
    signal chosen(string key)          // "accept", "promote", "demote" or "kick"
    signal reported(string id, string reason)

    function open(row, subject, choices) {
        person = subject
        can = choices || ["profile", "report"].concat(subject.can || [])
        if (subject.you)
            profile.open()
        else
            list.open(row)
    }

    anchors.fill: parent
    z: 11   // above sheets that contain rows

    RowMenu {
        id: list
        choices: [
            { key: "profile", icon: "profile", text: qsTr("View profile") }, { key: "accept", icon: "check", text: qsTr("Accept") },
            { key: "promote", icon: "promote", text: qsTr("Promote") }, { key: "demote", icon: "demote", text: qsTr("Demote") },
            { key: "kick", icon: "kick", text: menu.asks ? qsTr("Decline") : qsTr("Remove") }, { key: "report", icon: "report", text: qsTr("Report") }
        ].filter(choice => menu.can.includes(choice.key))
        onChosen: key => key === "profile" ? profile.open() : key === "report" ? report.open() : menu.chosen(key)
    }
    PersonSheet { id: profile; person: menu.person }
    ReportSheet {
        id: report
        name: menu.person.name ?? ""
        onReported: reason => menu.reported(menu.person.person ?? menu.person.id, reason)
    }
}
