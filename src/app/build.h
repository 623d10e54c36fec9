#pragma once

/// The version shown to players, and the number that title data compares to require updates.
constexpr const char* buildVersion = "1.0";
constexpr int buildId = 45;
