#pragma once

class App;
class Feature;

// The parts of `ShipFeature`, in the order in which they run.

/// A ship follows the finger, and the tiles beneath show whether it fits.
Feature DraggingFeature(App& app);

/// A ship that was let go, turned or dealt glides to its tiles, and its place is remembered.
Feature SittingFeature(App& app);

/// A press turns a ship.
Feature TurningFeature(App& app);

/// Random places: for the whole fleet, or for a ship that has nowhere else to go.
Feature DealingFeature(App& app);
