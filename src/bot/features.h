#pragma once

class App;
class Feature;

/// The bot: its fleet, its strength, and for each of its actions the choice of a shot. Runs after the weapons and the
/// boards, which carry out in the next frame what it decides, and before the match, which takes its shots.
Feature BotFeature(App& app);
