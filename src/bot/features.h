#pragma once

class App;
class Feature;

/// The bot: its fleet, its difficulty, and the choice of each shot. Runs after the weapons, which are updated at the
/// start of a turn, and before the match, which executes the shots.
Feature BotFeature(App& app);
