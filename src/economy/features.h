#pragma once

class App;
class Feature;

/// Keeps what the player has, and tells what changed. Runs first, so that a change is told to everybody in one frame.
Feature GameFoundationFeature(App& app);
