#pragma once

class App;
class Feature;

/// Every system of the game, in running order.
Feature AllFeature(App& app);

/// The match itself.
Feature LogicFeature(App& app);

/// Empties the Game context when `ResetGameContext` is raised. Runs after the views were told.
Feature ResetFeature(App& app);
