<?xml version="1.0" encoding="utf-8"?>
<!DOCTYPE TS>
<TS version="2.1" language="en" sourcelanguage="en">
<context>
    <name>BadgeSheet</name>
    <message>
        <source>BADGE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>BattleTab</name>
    <message>
        <source>You have won everything here</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Win every reward on the previous island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>PLAY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TO MY ISLAND</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Tap to skip</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>BoosterSign</name>
    <message>
        <source>+%1%</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Boosters</name>
    <message>
        <source>Ready</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>BOOSTERS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Experience</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>More experience from your next battle</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Trophies</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Two trophies instead of one if you win</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Next free boosters in %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You have reached the last level</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You have won all trophies of this island</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ChatRow</name>
    <message>
        <source>Only you can see this</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>now</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 min</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 h</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 d</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 joined the clan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 left the clan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 was removed</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 was promoted</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 was demoted</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>wants to join</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ChooseWeapons</name>
    <message>
        <source>YOUR WEAPONS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ClanFacts</name>
    <message>
        <source>%1/%2</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Open</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Private</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Level %1+</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ClanInfo</name>
    <message>
        <source>PENDING</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>FULL</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>JOIN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>ASK TO JOIN</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ClanRow</name>
    <message>
        <source>%1/%2</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Level %1+</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>JOIN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Pending</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Full</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Private</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Clans</name>
    <message>
        <source>CLANS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Find a clan by its name</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clans that begin with “%1”</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clans for you</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No clan has this name</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No clans yet</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Try another name, or create this clan yourself.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Create the first one!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CREATE A CLAN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Clans need the internet.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>One moment…</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>CollectionView</name>
    <message>
        <source>Won on %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sold on %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>CreateClan</name>
    <message>
        <source>NEW CLAN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Name</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>3 to 20 letters</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Please enter a name between 3 and 20 characters.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Invalid Name</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This name is taken</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>What is your clan about?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>We play every evening and help each other.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Please enter a description of up to 250 characters.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Invalid Descriptions</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Choose your province</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Open</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Private</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Everybody can join</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You decide who joins</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>From level %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>It did not work. You have your coins back.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CREATE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your clan is hoisting its flag…</source>
        <translation type="unfinished"></translation>
    </message>
</context>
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
    <name>Field</name>
    <message>
        <source>%1 of %2</source>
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
        <source>Drag a ship to move it, tap it to turn it</source>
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
    <name>FleetTab</name>
    <message>
        <source>Carrier</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Korvane</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Cruiser</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Submarine</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Destroyer</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Footer</name>
    <message>
        <source>Shop</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Fleet</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Battle</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Weapons</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Settings</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Islands</name>
    <message>
        <source>Tropical Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Waterfall Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sakura Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rune Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ice Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Volcano Island</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Golden Island</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ItemFoot</name>
    <message>
        <source>EQUIP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>UNEQUIP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>In use</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Level %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ItemSlot</name>
    <message>
        <source>NEW</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>For sale as soon as you reach this island. Win battles to get there!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>A reward of this island. Win battles to get there!</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Leaderboards</name>
    <message>
        <source>LEADERBOARDS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Weekly</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Monthly</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>All time</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Next round in %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The board is on its way…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Nobody is here yet</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Win a battle and take first place!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The board needs the internet.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>LevelUp</name>
    <message>
        <source>LEVEL %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New weapon: %1</source>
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
    <name>LoadingView</name>
    <message>
        <source>The game did not open. Closing other apps may help.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Main</name>
    <message>
        <source>Korvane</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>One moment…</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MatchBoard</name>
    <message>
        <source>FIRE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GIVE UP?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You will lose this battle.</source>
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
    <message>
        <source>Ready in %1 turns</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ready next turn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>One special weapon a turn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>No microphone</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Hold to talk</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You have already shot there</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Wait for your turn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Three shots a turn</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MatchResult</name>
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
    <name>MemberRow</name>
    <message>
        <source>Captain</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Officer</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Member</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Wants to join</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MessageSheet</name>
    <message>
        <source>LOW ON COINS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TO THE SHOP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your purse is too light for this. Sail for the shop?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LOW ON GEMS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This costs more gems than you have. Sail for the shop?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NOT BOUGHT</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>OK</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The purchase did not go through. Please try again later.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NO INTERNET</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You need the internet to find an opponent.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>A NEW VOYAGE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your saved game could not be read, so this is a fresh start. The old one is kept.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NEW VERSION</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>UPDATE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This version is too old for the open sea. Please update to play on.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>A better Korvane is ready for you.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LATER</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>DROP ANCHOR?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Do you want to leave the game?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>STAY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LEAVE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NO LUCK</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>That did not work. Please try again later.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NO ANSWER YET</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Once you are online, you will have your new clan or your coins back.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LAST CAPTAIN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your clan needs a captain. Make somebody else captain before you leave.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TOO LATE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Somebody was faster. The list is up to date now.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>REMOVED</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You were removed from your clan. Other clans are looking for members!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your purse is too light for this. Battles and rewards will fill it!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This costs more gems than you have. Free boosters come every day!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>SAIL THERE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your purse is too light for this island. Win some coins on %1!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CLAN IS FULL</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Somebody took the last place. Other clans are looking for members!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This version is too old for the open sea. Get the new one where you got this.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>MyClan</name>
    <message>
        <source>Members</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Chat</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>All quiet</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Say hello to your clan!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Write to your clan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Not sent. Your text is still here.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LEAVE?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>You will leave %1 and its chat.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>STAY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LEAVE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>REMOVE?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 will be removed from the clan.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NO</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>REMOVE</source>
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
    <message>
        <source>The first new name was free. This one costs coins.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The first new name is free. Choose it well!</source>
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
    <name>Newcomer</name>
    <message>
        <source>All places are taken. Tap the weapon you want to replace.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CANCEL</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>NoConnection</name>
    <message>
        <source>No connection</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TRY AGAIN</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Notification</name>
    <message>
        <source>Your free boosters are ready</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your next battle brings more experience and trophies. Set sail!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Enemy fleet in sight</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your guns are loaded, captain. Give the order!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The sea is calm without you</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your crew is waiting for its captain.</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Paints</name>
    <message>
        <source>Classic</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Old Fleet</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Storm Cloud</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Dazzle</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Coral Reef</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Deep Winter</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Persian Tile</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Lava</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Neon Night</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Gold Admiral</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PersonMenu</name>
    <message>
        <source>View profile</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Promote</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Demote</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Decline</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Remove</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Report</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PersonRow</name>
    <message>
        <source>Level %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PersonSheet</name>
    <message>
        <source>Level %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>PlayerCard</name>
    <message>
        <source>Battles</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Wins</source>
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
    <name>PriceTag</name>
    <message>
        <source>Free</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Profile</name>
    <message>
        <source>PROFILE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Avatars</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Frames</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Titles</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ProvinceSheet</name>
    <message>
        <source>PROVINCE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Provinces</name>
    <message>
        <source>East Azerbaijan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>West Azerbaijan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ardabil</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Isfahan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Alborz</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ilam</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Bushehr</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Tehran</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Chaharmahal and Bakhtiari</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>South Khorasan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Razavi Khorasan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>North Khorasan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Khuzestan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Zanjan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Semnan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sistan and Baluchestan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Fars</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Qazvin</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Qom</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Kurdistan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Kerman</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Kermanshah</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Kohgiluyeh and Boyer-Ahmad</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Golestan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Gilan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Lorestan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Mazandaran</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Markazi</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Hormozgan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Hamadan</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Yazd</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>RateSheet</name>
    <message>
        <source>It sank</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>It leaks</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>It floats</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>It sails well</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>I love it!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>LIKE KORVANE?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Tap a star</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TELL US WHY</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>RATE IN THE STORE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ReportSheet</name>
    <message>
        <source>REPORT</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Why are you reporting %1?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Insults in the chat</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>An offensive name</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Unfair play</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Something else</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The note stays on this device.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Noted on this device</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The note is not sent to anyone.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>OK</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NOTE IT</source>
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
    <message>
        <source>A server problem ended your battle. Nobody lost.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Reconnect Time Has Finished! You have lost this battle.</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your last battle has ended. Do you want to see how?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>SHOW ME</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>NO</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>There was no server for your battle. Try again later!</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Reveal</name>
    <message>
        <source>IN USE</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>USE NOW</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>CONTINUE</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>RewardWon</name>
    <message>
        <source>REWARD WON</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Rewards</name>
    <message>
        <source>Coins</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>A new avatar for your profile</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>A new frame for your avatar</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The title “%1”</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New colours for your carrier: %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New colours for your korvane: %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New colours for your cruiser: %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New colours for your submarine: %1</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>New colours for your destroyer: %1</source>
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
    <message>
        <source>No connection. Trying again…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Servers are full. Trying again…</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Please update the game</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Back after the update</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>SettingsTab</name>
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
    <message>
        <source>GET HELP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Your player ID</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Version %1</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ShopTab</name>
    <message>
        <source>COINS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>GEMS</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>This harbour has no store yet. Battles and rewards still fill your purse!</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 (TEST)</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>ShopView</name>
    <message>
        <source>%1 Tooman</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>TimeLeft</name>
    <message>
        <source>%1 d %2 h</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 h %2 min</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 min %2 s</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 d</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>%1 h</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Titles</name>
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
    <message>
        <source>First Voyage</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Brave but Seasick</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Bathtub Captain</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Boot Fisher</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Galley Cook</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Lucky Shot</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Knot Wizard</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Seagull Whisperer</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Who Needs a Compass?</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Smells of Gunpowder</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Flag Bearer</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Never Misses Twice</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ghost in the Fog</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Submarine Hunter</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sharks Know Me</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The Sea in My Veins</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Friend of the Wind</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Iron Captain</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Fleet Breaker</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Thunder at Sea</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Heir of Sindbad</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Kraken Tamer</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Commodore</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Lion of the Persian Gulf</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Admiral</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Sea Dragon</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Lord of Seven Islands</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Bane of Admirals</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Simurgh of the Seas</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>The Sea Salutes Me</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Legend of Korvane</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>TrophyBar</name>
    <message>
        <source>%1/%2</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>TurnSign</name>
    <message>
        <source>OPPONENT&apos;S TURN</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>TIME IS UP</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>YOUR TURN</source>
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
<context>
    <name>WeaponInfo</name>
    <message>
        <source>Turns to load</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Ready from turn</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Comes with level</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>Weapons</name>
    <message>
        <source>Trio</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Bomb</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Torpedo</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Scatter Gun</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Drone</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Helicopter</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Rocket</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Air Strike</source>
        <translation type="unfinished"></translation>
    </message>
    <message>
        <source>Giant Rocket</source>
        <translation type="unfinished"></translation>
    </message>
</context>
<context>
    <name>WeaponsTab</name>
    <message numerus="yes">
        <source>Equip %n more weapon(s)</source>
        <translation>
            <numerusform>Equip one more weapon</numerusform>
            <numerusform>Equip %n more weapons</numerusform>
        </translation>
    </message>
</context>
</TS>
