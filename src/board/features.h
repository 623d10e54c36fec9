#pragma once

class App;
class Feature;

/// The five ships of the set-up board: in the dock, in the hand, turned, dealt, and sitting. Answers
/// `InstantiateBoardSetUp`.
Feature ShipFeature(App& app);

/// The tiles of the set-up board and the marks of the ships on them. Runs right after the ships: whatever these decide
/// in a frame, they decide by the marks of the frame before.
Feature TileFeature(App& app);

/// The check of the player's fleet at the start, and the player's own board in a match.
Feature SelfPlayerFeature(App& app);

/// The opponent's board in a match. Its ships stay hidden until they sink.
Feature OtherPlayerFeature(App& app);

/// What shots had done to both boards, put back when an interrupted match is restored. Belongs between the fleets and
/// the last shot that are read from the room.
Feature RestoreBoardsFeature(App& app);
