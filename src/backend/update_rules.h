#pragma once

#include "backend/records.h"

#include <optional>
#include <string_view>

/// What the people who run the game ask of this build. The rules are joined by "#":
/// "AppVersion-LessThan-40-ForceUpdate#AppVersion-LessThan-45-OptionalUpdate". A forced update wins over an offered
/// one, whatever their order. Nothing when a rule can't be read; no rules ask for none.
std::optional<UpdateTypeEnum> JudgeBuild(std::string_view rules, int buildId);
