#pragma once

/// What this build is called, for players and for the rules that say which builds are too old.
constexpr const char* buildVersion = "1.0";
constexpr int buildId = 45;
