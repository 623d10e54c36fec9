#include "online/room_rights.h"

#include <gtest/gtest.h>

TEST(RoomRightsTest, EachFactIsAcceptedFromItsRightfulWriterOnly)
{
    const realtime::Properties none, both{{"1", "anna"}, {"2", "omid"}};
    const std::string shotOfOne = R"({"ReceiverId":2,"SenderId":1,"TilesId":[18]})";
    const std::string shotOfTwo = R"({"ReceiverId":1,"SenderId":2,"TilesId":[18]})";
    const struct {
        realtime::Properties::Entry written;
        const realtime::Properties& room;
        bool byAnna, byOmid; ///< Anna came first and owns the room.
    } cases[] = {
        {{"1", "anna"}, none, true, false},    {{"1", "omid"}, none, false, false},
        {{"2", "omid"}, none, false, true},    {{"2", "anna"}, both, false, false},
        {{"3", "7"}, both, true, false},       {{"4", "7"}, both, false, true},
        {{"5", "{}"}, both, true, false},      {{"6", "{}"}, none, false, true},
        {{"10", "{}"}, both, true, false},     {{"11", "{}"}, both, false, true},
        {{"7", shotOfOne}, both, true, false}, {{"7", shotOfTwo}, both, false, true},
        {{"7", "[]"}, both, false, false},     {{"7", "{"}, both, false, false},
        {{"8", "[18]"}, both, false, true},    {{"9", "[18]"}, both, true, false},
        {{"12", "1"}, both, true, false},      {{"12", "2"}, both, false, true},
        {{"17", "1"}, both, true, false},      {{"17", "2"}, both, false, true},
        {{"0", "True"}, both, true, false},    {{"13", "{}"}, both, true, false},
        {{"14", "True"}, both, true, false},   {{"15", "1"}, both, true, false},
        {{"16", "2"}, both, true, false},      {{"DeveloperPool", "a"}, none, true, false},
    };
    for (const auto& [written, room, byAnna, byOmid] : cases) {
        SCOPED_TRACE(written.first + " = " + written.second);
        EXPECT_EQ(MayWriteRoomProperty({"anna", 1, true}, room, written), byAnna);
        EXPECT_EQ(MayWriteRoomProperty({"omid", 2, false}, room, written), byOmid);
    }
    EXPECT_TRUE(MayWriteRoomProperty({"omid", 1, true}, both, {"6", "{}"})) << "also after the other's seat is gone";
    EXPECT_FALSE(MayWriteRoomProperty({"omid", 1, true}, both, {"5", "{}"}));
    EXPECT_FALSE(MayWriteRoomProperty({"sara", 3, false}, both, {"17", "1"}));
}
