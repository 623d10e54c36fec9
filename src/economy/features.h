#pragma once

class App;
class Feature;

/// Shows the catalog and what the player has in the Foundation context, tells there what changed, and keeps it. Runs
/// first, so that every other feature sees all of it in one frame.
Feature GameFoundationFeature(App& app);
