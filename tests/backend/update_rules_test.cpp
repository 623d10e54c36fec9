#include "backend/update_rules.h"

#include <gtest/gtest.h>

TEST(UpdateRules, DecideWhetherBuildMustUpdate)
{
    using enum UpdateTypeEnum;
    const std::string usual = "AppVersion-LessThan-40-ForceUpdate#AppVersion-LessThan-45-OptionalUpdate";
    const struct {
        std::string rules;
        int build;
        std::optional<UpdateTypeEnum> update;
    } cases[] = {
        {"", 40, None},
        {usual, 39, ForceUpdate},
        {usual, 40, OptionalUpdate},
        {usual, 45, None},
        {"AppVersion-LessThan-45-OptionalUpdate#AppVersion-EqualTo-40-ForceUpdate", 40, ForceUpdate},
        {"AppVersion-EqualTo-40-None", 40, None},
        {"appversion-equalto-40-forceupdate", 40, ForceUpdate},
        {"AppVersion-GreaterThan-30-OptionalUpdate", 40, OptionalUpdate},
        {"AppVersion-Greater-30-ForceUpdate", 40, None},
        {"AppVersion-EqualTo- 40 -ForceUpdate-and more", 40, ForceUpdate},
        {"AppVersion-EqualTo -40-ForceUpdate", 40, None},
        {"AppVersion-EqualTo-40", 40, {}},
        {"AppVersion-EqualTo-forty-ForceUpdate", 40, {}},
        {"AppVersion-EqualTo--ForceUpdate", 40, {}},
        {"AppVersion-LessThan--5-ForceUpdate", 40, {}},
        {"AppVersion-LessThan-99999999999-ForceUpdate", 40, {}},
        {"AppVersion-EqualTo-40-ForceUpdate#", 40, {}},
        {"#", 40, {}},
    };
    for (const auto& [rules, build, update] : cases)
        EXPECT_EQ(CheckBuild(rules, build), update) << rules << " for " << build;
}
