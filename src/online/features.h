#pragma once

class App;
class Feature;

/// Brings this device to what is true of the match, and tells the room what only this device knows. Runs before the
/// match, so that a fact is acted on in the frame in which it is read.
Feature FollowRoomFeature(App& app);

/// The profiles that both players show each other.
Feature ProfilesFeature(App& app);

/// Tells the voyage what happens to the player, to the connection and in the match. What a match brings about in one
/// frame is told in the next, so this runs before all that follows the room.
Feature VoyageFeature(App& app);

/// The profile behind which the bot plays when nobody came. Runs after `VoyageFeature`.
Feature FakeOnlineFeature(App& app);

/// Each player's aim on the other's board, while it moves. Runs after the match.
Feature AimPreviewFeature(App& app);

/// Sends the shots of a frame to the room. Runs after the match.
Feature SendShotsFeature(App& app);
