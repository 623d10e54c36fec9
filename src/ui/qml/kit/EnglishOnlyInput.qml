import QtQuick

/// Keeps what is written in its target, a TextEdit or TextInput, to English letters and spaces. Not for a field in which
/// somebody may write Persian.
Connections {
    function onTextChanged() {
        for (let place = target.length - 1; place >= 0; --place)
            if (!/[A-Za-z ]/.test(target.text[place]))
                target.remove(place, place + 1)
    }
}
