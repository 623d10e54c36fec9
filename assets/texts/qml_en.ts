<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="en">
<context>
    <name>Defeat</name>
    <message>
        <source>DEFEAT</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The sea gives every captain a second chance</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>FleetSetup</name>
    <message>
        <source>YOUR FLEET</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>START</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Every ship needs a place on the sea</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Drag a ship to move it. Tap it to turn it</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Another ship lies there</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The whole ship has to be on the sea</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Loading</name>
    <message>
        <source>KORVANE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TRY AGAIN</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Main</name>
    <message>
        <source>Korvane</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MainMenu</name>
    <message>
        <source>PLAY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your saved game could not be read, so you start anew. The old one is kept.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MatchBoard</name>
    <message>
        <source>YOUR TURN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>FIRE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>OPPONENT&apos;S TURN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GIVE UP?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The match counts as lost.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>FIGHT ON</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GIVE UP</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>NameDialog</name>
    <message>
        <source>YOUR NAME</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 to %2 letters</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>SAVE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Names</name>
    <message>
        <source>Guest</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PlayerPlate</name>
    <message>
        <source>Level %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Opponent</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Away · %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ProfilePlate</name>
    <message>
        <source>%1 of %2 won</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>First voyage</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ResultKeys</name>
    <message>
        <source>PLAY AGAIN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>MENU</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ReturnSheet</name>
    <message>
        <source>YOUR BATTLE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your last battle is not over. Do you want to go back to it?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Back to your battle…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Match Has Finished!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Reconnect Time Has Finished!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No Internet Connection!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GO BACK</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GIVE UP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your opponent did not come. Try again!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>OK</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Search</name>
    <message>
        <source>Looking for an opponent</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CANCEL</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Settings</name>
    <message>
        <source>SETTINGS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Music</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sounds</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Vibration</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Notifications</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Theme</name>
    <message>
        <source>ICE ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>RUNE ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>SAKURA ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>SUPER ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TROPICAL ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>VOLCANO</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>WATERFALL</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Titles</name>
    <message>
        <source>New Recruit</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Deckhand</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Night Watch</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Helmsman</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Pearl Diver</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Harbour Pilot</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Storm Chaser</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Master Gunner</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Wave Rider</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Terror of the Reefs</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Victory</name>
    <message>
        <source>VICTORY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your opponent has left the battle</source>
        <translation type="unfinished"></translation>
    </message>
</context>
</TS>
