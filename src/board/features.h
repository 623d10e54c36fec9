#pragma once

class App;
class Feature;

/// The player's own board in a match.
Feature SelfPlayerFeature(App& app);

/// The opponent's board in a match. Its ships stay hidden until they sink.
Feature OtherPlayerFeature(App& app);

/// What shots had done to both boards, put back when an interrupted match is restored. Belongs between the fleets and
/// the last shot that are read from the room.
Feature RestoreBoardsFeature(App& app);
