#pragma once

class App;
class Feature;

/// Every system of the game, in running order.
Feature AllFeature(App& app);
