import QtQuick
import Korvane

/// A member of a clan with his rank in it.
PersonRow {
    required property var member   // as in a PersonRow, with a `role`
    readonly property var roles: ({ captain: qsTr("Captain"), officer: qsTr("Officer"), member: qsTr("Member"), asking: qsTr("Wants to join") })

    person: Object.assign({}, member, { note: roles[member.role] })
}
