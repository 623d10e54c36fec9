import QtQuick

/// Tells the log whenever a label changes, and what changed it. Only for finding faults, and never on what players write.
QtObject {
    required property string text
    property string last

    onTextChanged: {
        console.log(`Text changed from '${last}' to '${text}'`)
        console.trace()
        last = text
    }
}
