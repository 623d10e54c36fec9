import QtQuick
import Korvane

/// Asks whether to return to an interrupted match, and shows the progress.
Question {
    id: sheet

    required property ReturnView returning
    property int told: ReturnView.Nothing   // keeps the text while the sheet fades out

    function follow() {
        if (returning.state === ReturnView.Nothing)
            return close()
        told = returning.state
        open()
    }

    title: qsTr("YOUR BATTLE")
    words: {
        switch (told) {
        case ReturnView.Asked: return qsTr("Your last battle is not over. Do you want to go back to it?")
        case ReturnView.AskedForResult: return qsTr("Your last battle has ended. Do you want to see how?")
        case ReturnView.UnderWay: return qsTr("Back to your battle…")
        case ReturnView.CalledOff: return qsTr("A server problem ended your battle. Nobody lost.")
        case ReturnView.TooLate: return qsTr("Reconnect Time Has Finished! You have lost this battle.")
        case ReturnView.NoConnection: return qsTr("No Internet Connection!")
        case ReturnView.NoServer: return qsTr("There was no server for your battle. Try again later!")
        case ReturnView.NoOpponent: return qsTr("Your opponent did not come. Try again!")
        default: return ""
        }
    }
    answers: told === ReturnView.Asked ? [{ key: "goBack", text: qsTr("GO BACK") }, { key: "leave", text: qsTr("GIVE UP") }]
           : told === ReturnView.AskedForResult ? [{ key: "goBack", text: qsTr("SHOW ME") }, { key: "leave", text: qsTr("NO") }]
           : closable ? [{ key: "understood", text: qsTr("OK") }] : []
    closable: told > ReturnView.UnderWay
    onAnswered: key => key === "goBack" ? returning.accept() : key === "leave" ? returning.decline() : dismiss()
    onDismissed: returning.dismiss()
    Component.onCompleted: follow()
    Connections {
        target: sheet.returning
        function onChanged() { sheet.follow() }
    }
}
