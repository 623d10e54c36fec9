#pragma once

class App;
class Feature;

/// Brings this device to what is true of the match, and tells the room what only this device knows. Runs before the
/// match, so that a fact is acted on in the frame in which it is read.
Feature CreateComponentsFromRoomPropertiesFeature(App& app);

/// The profiles that both players show each other. Runs before `PhotonFeature`.
Feature PhotonPlayerPropertyFeature(App& app);

/// From a finished fleet to a found match: the connection, the room, and the limits of the wait.
Feature PhotonFeature(App& app);

/// The profile behind which the bot plays when nobody came. Runs after `PhotonFeature`.
Feature FakeOnlineFeature(App& app);

/// The way back to a match that a pause or a lost connection interrupted. Runs before the match.
Feature ReconnectFeature(App& app);

/// The steps from a found match to its shown board. They take their time whatever is drawn, so that a match never waits
/// for an animation. Runs after `PhotonFeature`.
Feature MatchFoundFeature(App& app);

/// Each player's aim on the other's board, while it moves. Runs after the match.
Feature PhotonEventFeature(App& app);

/// Sends the shots of a frame to the room. Runs after the match.
Feature SetRoomPropertiesFeature(App& app);

/// The player's own end of a search. Runs after `SetRoomPropertiesFeature`.
Feature CancelMatchMakingFeature(App& app);
