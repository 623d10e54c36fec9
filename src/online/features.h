#pragma once

class App;
class Feature;

/// Updates the boards from the room, and sends the data that only this device has. Runs before the match, so that
/// changes take effect in the same frame.
Feature FollowRoomFeature(App& app);

/// Exchanges the profiles of both players.
Feature ProfilesFeature(App& app);

/// Reports events of the player, the connection and the match to `MatchFlow`. Runs before `FollowRoomFeature`, so
/// events caused by the match are reported in the next frame.
Feature MatchFlowFeature(App& app);

/// The profile of the bot when it replaces an opponent. Runs after `MatchFlowFeature`.
Feature FakeOnlineFeature(App& app);

/// Shows each player's aim on the other's device while it moves. Runs after the match.
Feature AimPreviewFeature(App& app);

/// Sends the shots of this frame to the room. Runs after the match.
Feature SendShotsFeature(App& app);
