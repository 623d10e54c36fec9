#pragma once

class App;
class Feature;

/// All systems of the game, in the order in which they run.
Feature AllFeature(App& app);
