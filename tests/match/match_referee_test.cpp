#include "match/match_referee.h"

#include "board/fleet.h"
#include "board/wire.h"
#include "match/match_facts.h"
#include "match/room_properties.h"
#include "match/room_values.h"

#include <gtest/gtest.h>

namespace {

using namespace RoomPropertiesKey;

/// A property that a player writes.
struct Written {
    double when;
    std::string who;
    std::string_view key;
    std::string value;
};
using Writes = std::vector<Written>;

Written Shot(double when, const std::string& who, std::vector<int> tiles)
{
    const int shooter = who == "anna" ? 1 : 2;
    return {when, who, Fire, ToJson(FiredTilesData{OpponentOf(shooter), shooter, std::move(tiles)})};
}

Writes operator+(Writes writes, const Writes& more)
{
    writes.insert(writes.end(), more.begin(), more.end());
    return writes;
}

// The ships are at the left edge of the first five rows.
const std::string fleet = [] {
    Fleet ships;
    for (int ship = 0; ship < GameConfig::ShipCount; ++ship)
        ships[ship] = {{ship, 0}, shipKinds[ship].length, Orientation::Horizontal};
    return ToJson(ToShipData(ships, true));
}();

/// Anna's streak is worse than Omid's, so she has the first turn, at 105.
const Writes introductions{{100, "anna", Streak[0], "-1000000"},
                           {100, "omid", Streak[1], "1000000"},
                           {100, "anna", WeaponsCoolDown[0], R"({"weaponBomb":3,"weaponTorpedo":1})"}};
const Writes start = introductions + Writes{{100, "anna", Ships[0], fleet}, {100, "omid", Ships[1], fleet}};
const Writes threeShots = start + Writes{Shot(106, "anna", {60}), Shot(107, "anna", {61}), Shot(108, "anna", {62})};
const Writes sunkFleet = [] {
    Writes writes = start;
    double now = 106;
    for (const std::vector<int>& tiles :
         {std::vector{0, 1, 8}, {9, 10, 16}, {17, 18, 24}, {25, 26, 27}, {32, 33, 34}, {35, 36}}) {
        for (const int tile : tiles)
            writes.push_back(Shot(now, "anna", {tile}));
        now += 31; // Omid's turn times out
    }
    return writes;
}();

/// A room with its referee and its properties.
struct TestRoom {
    TestRoom()
    {
        Arrive("anna", 99);
        Arrive("omid", 100);
    }

    void Arrive(const std::string& who, double when)
    {
        table.Arrive(who);
        table.Follow(when);
    }
    void Leave(const std::string& who, double when)
    {
        AdvanceTo(when);
        table.Leave(who, when);
        table.Follow(when);
    }
    /// Advances the time in the same steps as a room does.
    void AdvanceTo(double when)
    {
        for (int steps = 0; table.NextTime() <= when; ++steps) {
            ASSERT_LT(steps, 100) << "nothing happens at " << table.NextTime();
            table.Follow(table.NextTime());
        }
    }
    /// Returns the reason for the rejection.
    std::string Write(const Written& written)
    {
        AdvanceTo(written.when);
        realtime::Refusals refusals;
        table.Write(written.who, {{std::string(written.key), written.value}}, written.when, refusals);
        table.Follow(written.when);
        return refusals.empty() ? "" : refusals.begin()->first;
    }
    void WriteAll(const Writes& writes)
    {
        for (const Written& written : writes)
            ASSERT_EQ(Write(written), "") << written.when << ": " << written.key << " = " << written.value;
    }
    MatchFacts Match() const { return ReadMatch(table.Read()); }

    realtime::Table table{{}, MatchReferees(Opposition::Person, Random(1))};
};

TEST(MatchRefereeTest, AcceptsOnlyValidChanges)
{
    const struct {
        const char* what;
        Writes before;
        Written written;
        std::string reason;
    } cases[] = {
        {"another fleet", start, {101, "omid", Ships[1], fleet}, "fleet already placed"},
        {"another fleet after the first shots",
         threeShots,
         {109, "omid", Ships[1], fleet},
         "the match has already begun"},
        {"the opponent's fleet", introductions, {101, "anna", Ships[1], fleet}, "not writable by this player"},
        {"an incomplete fleet", introductions, {101, "anna", Ships[0], R"({"IsHuman":true})"}, "malformed"},
        {"a weapon that is loaded too early",
         {},
         {101, "omid", WeaponsCoolDown[1], R"({"weaponBomb":0})"},
         "wrong initial load time"},
        {"other weapons", start, {101, "anna", WeaponsCoolDown[0], R"({"weaponTrio":2})"}, "weapons already chosen"},
        {"a resignation by a stranger", start, {106, "sara", QuitGame, "1"}, "not a player of this match"},
        {"a resignation for the opponent", start, {106, "omid", QuitGame, "1"}, "resignation for the other player"},
        {"a user id", start, {106, "omid", UserId[0], "omid"}, "not writable by this player"},

        {"a shot before the first turn", start, Shot(104, "anna", {5}), "not this player's turn"},
        {"a shot", start, Shot(106, "anna", {5}), ""},
        {"a shot in the opponent's turn", start, Shot(106, "omid", {5}), "not this player's turn"},
        {"a shot for the opponent",
         start,
         {106, "omid", Fire, ToJson(FiredTilesData{2, 1, {5}})},
         "shot for the other player"},
        {"a fourth shot", threeShots, Shot(109, "anna", {5}), "no shots left in this turn"},
        {"a shot that arrives late", start, Shot(139, "anna", {5}), ""},
        {"a shot long after the turn", start, Shot(156, "anna", {5}), "not this player's turn"},
        {"a shot at the own board",
         start,
         {106, "anna", Fire, R"({"ReceiverId":1,"SenderId":1,"TilesId":[5]})"},
         "malformed"},
        {"a shot after the end", sunkFleet, Shot(262, "anna", {5}), "the match is over"},

        {"a loaded weapon", start, Shot(106, "anna", {11, 10, 9, 8}), ""},
        {"the whole board", start, Shot(106, "anna", std::vector<int>(64, 7)),
         "no weapon of this shape in the loadout"},
        {"a shape of no weapon", start, Shot(106, "anna", {0, 1}), "no weapon of this shape in the loadout"},
        {"a shape across the edge", start, Shot(106, "anna", {6, 7, 8, 9}), "no weapon of this shape in the loadout"},
        {"a weapon outside the loadout", start, Shot(106, "anna", {0, 2, 9}), "no weapon of this shape in the loadout"},
        {"a weapon that is not loaded", start, Shot(106, "anna", {0, 1, 8, 9}), "the weapon is not loaded"},
        {"two special weapons in a turn", start + Writes{Shot(166, "anna", {60}), Shot(226, "anna", {11, 10, 9, 8})},
         Shot(227, "anna", {0, 1, 8, 9}), "a second special weapon in one turn"},

        {"a turn",
         start,
         {106, "omid", RoomPropertiesKey::Turn, ToJson(OnlineTurnData{{2, 3}, 106})},
         "not writable by this player"},
        {"the end of the match", start, {106, "omid", MatchFinish, "True"}, "not writable by this player"},
        {"a victory", start, {106, "omid", MatchWinner, "2"}, "not writable by this player"},
        {"tiles shot at", start, {106, "omid", DestroyedTiles[0], "[0,1]"}, "not writable by this player"},
    };
    for (const auto& [what, before, written, reason] : cases) {
        SCOPED_TRACE(what);
        TestRoom room;
        room.WriteAll(before);
        EXPECT_EQ(room.Write(written), reason);
    }
}

TEST(MatchRefereeTest, RoomWritesConsequences)
{
    TestRoom room;
    EXPECT_TRUE(room.Match().hasStarted);
    room.WriteAll(start);
    EXPECT_EQ(room.Match().turn.playerId, 0);
    room.AdvanceTo(105);
    EXPECT_EQ(room.Match().turn, (OnlineTurnData{{1, 3}, 105}));
    EXPECT_EQ(room.Match()[1].loads, (std::map<std::string, int>{{"weaponBomb", 2}, {"weaponTorpedo", 0}}));
    room.WriteAll({Shot(106, "anna", {11, 10, 9, 8})});
    EXPECT_EQ(room.Match().turn, (OnlineTurnData{{1, 2}, 105}));
    EXPECT_EQ(room.Match()[2].shotAt, (std::vector{11, 10, 9, 8}));
    EXPECT_EQ(room.Match()[1].loads.at("weaponTorpedo"), 6);
    room.WriteAll({Shot(107, "anna", {0}), Shot(108, "anna", {1})});
    EXPECT_EQ(room.Match().turn, (OnlineTurnData{{2, 3}, 108}));
    room.AdvanceTo(138);
    EXPECT_EQ(room.Match().turn, (OnlineTurnData{{1, 3}, 138}));
}

TEST(MatchRefereeTest, OpponentSeesOnlyFoundShips)
{
    const std::pair<Written, std::string> steps[] = {
        {Shot(106, "anna", {11, 10, 9, 8}), "........111............................."},
        {Shot(107, "anna", {0}), "5.......111............................."},
        {Shot(108, "anna", {1}), "00......111............................."},
        {{109, "omid", QuitGame, "2"}, "00......111.....222.....3333....44444..."},
    };
    TestRoom room;
    room.WriteAll(start);
    for (const auto& [written, seen] : steps) {
        EXPECT_EQ(room.Write(written), "");
        EXPECT_EQ(*room.table.Read().Find(SeenShips[1]), seen + std::string(24, '.'));
    }
    EXPECT_FALSE(room.table.Read().Find(Ships[1]));
    EXPECT_EQ(*room.table.ReadAs("omid").Find(Ships[1]), fleet);
}

TEST(MatchRefereeTest, RejectsUnrelatedProperties)
{
    const std::string blanks(16'000, ' ');
    const struct {
        const char* what;
        Writes before;
        Written written;
        std::string kept;
    } cases[] = {
        {"a property for matchmaking", {}, {99, "anna", "IsDeveloperRoom", "1"}, "1"},
        {"a long property for matchmaking", {}, {99, "anna", "DeveloperPool", blanks}, ""},
        {"an unknown property", {}, {99, "anna", "note", "1"}, ""},
        {"the end of a match before its start", {}, {99, "anna", MatchFinish, "True"}, ""},
        {"a streak", {}, {100, "anna", Streak[0], blanks + "7"}, "7"},
        {"no weapons", {}, {100, "anna", WeaponsCoolDown[0], blanks + "{}"}, "{}"},
        {"a fleet", {}, {100, "anna", Ships[0], blanks + fleet}, fleet},
        {"a shot", start, {106, "anna", Fire, blanks + Shot(0, "anna", {5}).value}, Shot(0, "anna", {5}).value},
        {"a property for matchmaking during a match", start, {106, "anna", "DeveloperPool", "1"}, ""},
    };
    for (const auto& [what, before, written, kept] : cases) {
        SCOPED_TRACE(what);
        TestRoom room;
        if (written.when < 100)
            room.table = realtime::Table({}, MatchReferees(Opposition::Person, Random(1)));
        room.WriteAll(before);
        EXPECT_EQ(room.Write(written).empty(), !kept.empty());
        const realtime::Properties table = room.table.ReadAs(written.who);
        const std::string* value = table.Find(written.key);
        EXPECT_EQ(value ? *value : "", kept);
    }

    TestRoom room;
    room.WriteAll(start + Writes{Shot(106, "anna", {60}), Shot(107, "anna", {5}), Shot(108, "anna", {60})});
    EXPECT_EQ(*room.table.Read().Find(DestroyedTiles[1]), "[5,60]");
}

TEST(MatchRefereeTest, WeaponsLoadByOwnersTurns)
{
    const struct {
        int startup, loadTime;
        const char* turns; ///< the turns in which it can fire, if it always fires immediately
    } cases[] = {
        {0, 2, "F-F-F-"}, {1, 2, "F-F-F-"}, {2, 3, "-F--F-"}, {3, 4, "--F---"}, {0, 4, "F---F-"},
    };
    const auto patterns = std::make_shared<WeaponPatterns>(std::vector<data::Pattern>{{{0, 0}, {0, 1}}});
    for (const auto& [startup, loadTime, turns] : cases) {
        const std::vector<WeaponData> weapons{{"gun", patterns, loadTime, startup}};
        MatchFacts match;
        ApplyEntry(match, 1, {"10", ToJson(std::map<std::string, int>{{"gun", startup}})}, weapons);
        std::string fired;
        while (fired.size() < 6) {
            BeginTurn(match, 1, 0);
            const bool isReady = match[1].loads.at("gun") == 0 && !match[1].LastSpecial(weapons);
            fired += isReady ? 'F' : '-';
            if (isReady)
                ApplyShot(match, match.turn, {2, 1, {0, 1}}, weapons);
            EXPECT_EQ(match[1].LastSpecial(weapons) != nullptr, isReady) << "for the rest of the turn";
            BeginTurn(match, 2, 0);
        }
        EXPECT_EQ(fired, turns) << "start-up " << startup << ", load time " << loadTime;
    }
}

TEST(MatchRefereeTest, MatchesEndWithCorrectResult)
{
    const struct {
        const char* what;
        std::function<void(TestRoom&)> play;
        bool isOver;
        int loser;
    } cases[] = {
        {"a sunk fleet", [](TestRoom& room) { room.WriteAll(sunkFleet); }, true, 2},
        {"one tile left to hit",
         [](TestRoom& room) {
             room.WriteAll({sunkFleet.begin(), sunkFleet.end() - 1});
         },
         false, 0},
        {"a resignation",
         [](TestRoom& room) {
             room.WriteAll(start + Writes{{101, "omid", QuitGame, "2"}});
         },
         true, 2},
        {"a resignation before both fleets are there",
         [](TestRoom& room) {
             room.WriteAll(introductions + Writes{{101, "omid", QuitGame, "2"}});
         },
         true, 0},
        {"a return after 59 seconds",
         [](TestRoom& room) {
             room.WriteAll(start);
             room.Leave("anna", 110);
             room.AdvanceTo(169);
             room.Arrive("anna", 169);
             room.AdvanceTo(300);
         },
         false, 0},
        {"an absence of a minute, while the opponent comes and goes",
         [](TestRoom& room) {
             room.WriteAll(start);
             room.Leave("anna", 110);
             for (const double when : {120, 145}) {
                 room.Leave("omid", when);
                 room.Arrive("omid", when + 20);
             }
             room.AdvanceTo(171);
         },
         true, 1},
        {"a fleet that never arrives",
         [](TestRoom& room) {
             room.WriteAll(introductions);
             room.AdvanceTo(115);
         },
         true, 0},
        {"a player who leaves before sending a fleet", [](TestRoom& room) { room.Leave("omid", 101); }, true, 0},
    };
    for (const auto& [what, play, isOver, loser] : cases) {
        SCOPED_TRACE(what);
        TestRoom room;
        play(room);
        EXPECT_EQ(room.Match().isOver, isOver);
        EXPECT_EQ(room.Match().loser, loser);
        EXPECT_EQ(room.table.HasResult(), loser != 0);
    }
}

} // namespace
