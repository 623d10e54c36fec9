#pragma once

class App;
class Feature;

/// Keeps clans and their chat up to date with the server.
Feature ClansFeature(App& app);
