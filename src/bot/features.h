#pragma once

class App;
class Feature;

/// The bot: its fleet, its strength, and for each of its actions the choice of a shot. Runs after the weapons,
/// of which a new turn frees some, and before the match, which takes its shots.
Feature BotFeature(App& app);
