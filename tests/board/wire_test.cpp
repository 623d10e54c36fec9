#include "board/wire.h"

#include "board/fleet.h"

#include <gmock/gmock.h>

#include <cstdlib>
#include <ctime>

using namespace std::chrono;
using std::chrono::system_clock;

namespace {

/// Sets another time zone for the duration of a test.
class TimeZone {
public:
    explicit TimeZone(const char* zone) { setenv("TZ", zone, 1), tzset(); }
    ~TimeZone() { unsetenv("TZ"), tzset(); }
};

constexpr system_clock::time_point noon = sys_days{year{2025} / 3 / 21} + 12h;

TEST(Wire, RecordsHaveFixedFormat)
{
    const ShipData fleet{.isHuman = true, .ships = {{0, true, {85, -42.5}, {3, 11}}, {1, false, {0.1f, 0}, {}}}};
    EXPECT_EQ(ToJson(fleet),
              R"({"IsHuman":true,"Ships":[{"Index":0,"IsVertical":true,"Position":[85.0,-42.5],"Tiles":[3,11]},)"
              R"({"Index":1,"IsVertical":false,"Position":[0.1,0.0],"Tiles":[]}]})");
    EXPECT_EQ(ToJson(FiredTilesData{2, 1, {26, 27, 28}}), R"({"ReceiverId":2,"SenderId":1,"TilesId":[26,27,28]})");
    EXPECT_EQ(ToJson(OnlineTurnData{{1, 3}, 5321.482}), R"({"SentTime":5321.482,"PlayerId":1,"RemainingActions":3})");
    EXPECT_EQ(ToJson(OnlineTurnData{{1, 3}, 85}), R"({"SentTime":85.0,"PlayerId":1,"RemainingActions":3})");
}

TEST(Wire, TimeKeepsUtcOffset)
{
    const struct {
        const char* zone;
        system_clock::duration after;
        std::string text;
    } cases[] = {
        {"UTC", 0s, "2025-03-21T12:00:00+00:00"},
        {"IRST-3:30", 0s, "2025-03-21T15:30:00+03:30"},
        {"NST3:30", 250ms, "2025-03-21T08:30:00.25-03:30"},
        {"UTC", 123456700ns, "2025-03-21T12:00:00.1234567+00:00"},
    };
    for (const auto& [name, after, text] : cases) {
        SCOPED_TRACE(text);
        std::string json;
        {
            TimeZone zone(name);
            json = ToJson(OfflineTurnData{{2, 1}, noon + after});
        }
        EXPECT_EQ(json, R"({"SentTime":")" + text + R"(","PlayerId":2,"RemainingActions":1})");
        TimeZone elsewhere("JST-9");
        EXPECT_EQ(ParseOfflineTurnData(json), (OfflineTurnData{{2, 1}, noon + after}));
    }
}

TEST(Wire, ReadsWhatItWrites)
{
    Fleet ships;
    for (int ship = 0; ship < 5; ++ship)
        ships[ship] = {{ship, 1}, shipKinds[ship].length, Orientation::Horizontal};
    const ShipData fleet = ToShipData(ships, true);
    EXPECT_EQ(ParseShipData(ToJson(fleet)), fleet);

    const FiredTilesData shot{1, 2, {}};
    EXPECT_EQ(ParseFiredTilesData(ToJson(shot)), shot);
    EXPECT_EQ(ParseOnlineTurnData(R"({"RemainingActions":2, "PlayerId":1, "SentTime":7})"), (OnlineTurnData{{1, 2}, 7}))
        << "accepts any order of members, and an integer as the time";
}

TEST(Wire, InvalidDataIsRejected)
{
    EXPECT_FALSE(ParseShipData(R"({"IsHuman":false,"Ships":[]})"));
    for (const char* text :
         {"", "{", "[]", "null", R"({"ReceiverId":1,"SenderId":1,"TilesId":[3]})",
          R"({"ReceiverId":0,"SenderId":1,"TilesId":[3]})", R"({"ReceiverId":1,"SenderId":3,"TilesId":[3]})",
          R"({"ReceiverId":1,"SenderId":2,"TilesId":[64]})", R"({"ReceiverId":1,"SenderId":2,"TilesId":[3,-1]})",
          R"({"ReceiverId":1,"SenderId":2,"TilesId":[4294967296]})",
          R"({"ReceiverId":1,"SenderId":2,"TilesId":[true]})", R"({"ReceiverId":1,"SenderId":2,"TilesId":null})"})
        EXPECT_FALSE(ParseFiredTilesData(text)) << text;
    EXPECT_FALSE(ParseOnlineTurnData(R"({"SentTime":1.0,"PlayerId":3,"RemainingActions":3})"));
    for (const char* time :
         {"", "yesterday", "2025-03-21", "2025-03-21T12:00:00", "2025-13-21T12:00:00Z", "2025-03-21T12:00:00+"})
        EXPECT_FALSE(
            ParseOfflineTurnData(R"({"SentTime":")" + std::string(time) + R"(","PlayerId":1,"RemainingActions":3})"))
            << time;
}

TEST(Wire, ComputesSecondsLeftInTurn)
{
    for (const auto& [now, left] : {std::pair{90., 30.f}, {129.5, .5f}, {130., 0.f}, {165., 0.f}})
        EXPECT_EQ(SecondsLeft({{1, 2}, 100}, now), left) << now;
}

} // namespace
