import QtQuick
import Korvane

/// What can be done with a player whose row was tapped. About himself there is nothing to choose: he sees how he looks to
/// the others.
Item {
    id: menu

    property var person: ({})          // as in a PersonRow, with { id }; a text in a chat has its { person } beside its own id
    property var can: []               // the keys of what is offered
    readonly property bool asks: person.role === "asking"   // to be let into a clan: he is no member yet
    signal chosen(string key)          // "promote", "demote" or "kick"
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
    z: 11   // above a sheet with rows

    RowMenu {
        id: list
        choices: [
            { key: "profile", icon: "profile", text: qsTr("View profile") },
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
