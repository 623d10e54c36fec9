#pragma once

class App;
class Feature;

/// The bot: its difficulty, and the choice, aim and firing of each shot. Runs after the weapons, which are updated at
/// the start of a turn.
Feature BotFeature(App& app);
