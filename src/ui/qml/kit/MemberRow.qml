import QtQuick
import Korvane

/// A member of a clan and their role.
PersonRow {
    required property var member   // see PersonRow, with a `role`
    readonly property var roles: ({ captain: qsTr("Captain"), officer: qsTr("Officer"), member: qsTr("Member"), asking: qsTr("Wants to join") })

    objectName: member.role
    person: Object.assign({}, member, { note: roles[member.role] })
}
