#pragma once

class App;
class Feature;

/// What matches cost and pay, and the boosters for them. Runs after the match.
Feature ProgressionFeature(App& app);
