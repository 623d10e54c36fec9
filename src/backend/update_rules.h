#pragma once

#include "backend/records.h"

#include <optional>
#include <string_view>

/// Decides whether this build must or can be updated. Rules are separated by "#":
/// "AppVersion-LessThan-40-ForceUpdate#AppVersion-LessThan-45-OptionalUpdate". A forced update takes precedence over an
/// optional one. Returns nothing if a rule is invalid.
std::optional<UpdateTypeEnum> CheckBuild(std::string_view rules, int buildId);
