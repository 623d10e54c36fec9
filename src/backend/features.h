#pragma once

class App;
class Feature;

/// What the people who run the game ask of this build, until its servers say more.
Feature TitleDataFeature(App& app);
