#include "platform/json.h"

#include <cstdint>
#include <gtest/gtest.h>

namespace {

struct Score {
    std::uint8_t rank = 7;
    std::int64_t points = 0;
    float share = 0;
    bool isOwn = false;
    std::map<std::string, int> prizes;
};

} // namespace

template <>
inline constexpr std::tuple form<Score>{Named{"rank", &Score::rank}, Named{"points", &Score::points},
                                        Named{"share", &Score::share}, Named{"isOwn", &Score::isOwn},
                                        Named{"prizes", &Score::prizes}};

TEST(Json, ReadsRecord)
{
    const auto score =
        ReadJson<Score>(R"({"points":"-9007199254740993","share":1,"prizes":{"coin":5},"of a later version":[{}]})");
    ASSERT_TRUE(score);
    EXPECT_EQ(score->points, -9007199254740993);
    EXPECT_EQ(score->share, 1);
    EXPECT_EQ(score->prizes, (std::map<std::string, int>{{"coin", 5}}));
    EXPECT_EQ(score->rank, 7) << "missing members keep their default";
}

TEST(Json, RejectsWholeRecordForOneInvalidValue)
{
    for (const std::string wrong : {R"({"rank":256})",
                                    R"({"rank":-1})",
                                    R"({"rank":1.5})",
                                    R"({"rank":true})",
                                    R"({"rank":""})",
                                    R"({"rank":null})",
                                    R"({"points":"12x"})",
                                    R"({"points":" 12"})",
                                    R"({"points":1e30})",
                                    R"({"share":1e39})",
                                    R"({"share":1e999})",
                                    R"({"share":"1"})",
                                    R"({"share":false})",
                                    R"({"isOwn":1})",
                                    R"({"prizes":[]})",
                                    R"({"prizes":{"coin":"many"}})",
                                    "[]",
                                    "3",
                                    "null",
                                    "",
                                    R"({"rank":1)"})
        EXPECT_FALSE(ReadJson<Score>(wrong)) << wrong;
    EXPECT_FALSE(ReadJson<Score>(R"({"rank":)" + std::string(200000, '['))) << "nested too deeply";
    EXPECT_FALSE(ReadJson<Score>(R"({"rank":)" + std::string(200000, '[') + std::string(200000, ']') + "}"))
        << "nested too deeply";
}
