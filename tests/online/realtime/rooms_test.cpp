#include "online/realtime/device.h"

#include <list>
#include <set>

namespace realtime {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST_F(RoomsTest, RandomJoinRequiresMatchingRoom)
{
    const RoomOptions waiting{.properties = {{"0", "False"}, {"Pool", "a"}, {"5", "fleet"}},
                              .listedKeys = {"0", "Pool"}};
    using Change = void (*)(Client & host);
    struct {
        const char* name;
        Properties expected;
        Change change;
        bool fits;
    } const cases[] = {
        {"no expected properties", {}, [](Client&) {}, true},
        {"all listed properties match", {{"0", "False"}, {"Pool", "a"}}, [](Client&) {}, true},
        {"different value", {{"0", "False"}, {"Pool", "b"}}, [](Client&) {}, false},
        {"missing property", {{"Level", "1"}}, [](Client&) {}, false},
        {"unlisted property", {{"5", "fleet"}}, [](Client&) {}, false},
        {"value changed since creation",
         {{"0", "False"}},
         [](Client& host) {
             host.SetRoomProperties({{"0", "True"}});
         },
         false},
        {"closed", {}, [](Client& host) { host.SetOpen(false); }, false},
        {"hidden", {}, [](Client& host) { host.SetVisible(false); }, false},
        {"only an inactive player inside", {}, [](Client& host) { host.LeaveRoom(true); }, false},
    };
    for (const auto& [name, expected, change, fits] : cases) {
        SCOPED_TRACE(name);
        Rooms own([this] { return now; });
        Device host(own, "host"), guest(own, "guest");
        host.client.CreateRoom("sea", waiting);
        host.Frame();
        change(host.client);
        guest.client.JoinRandomRoom(expected);
        guest.Frame();
        EXPECT_EQ(guest.client.IsInRoom(), fits);
    }
}

TEST_F(RoomsTest, RandomJoinReachesEveryWaitingPlayer)
{
    std::list<Device> hosts;
    for (const char* name : {"idle 1", "idle 2", "idle 3", "anna", "omid"}) {
        hosts.emplace_back(rooms, name).client.CreateRoom(name, {});
        hosts.back().Frame();
    }
    Device guest(rooms, "omid");
    std::set<std::string> met;
    for (int attempt = 0; attempt < 200; ++attempt) {
        guest.client.JoinRandomRoom({});
        guest.Frame();
        met.insert(guest.client.CurrentRoom()->name);
        guest.client.LeaveRoom(false);
        guest.Frame();
    }
    EXPECT_THAT(met, ElementsAre("anna", "idle 1", "idle 2", "idle 3")) << "but never their own room";
}

TEST_F(RoomsTest, InactivePlayersKeepTheirSeats)
{
    Device host(rooms, "host"), guest(rooms, "guest"), late(rooms, "late");
    host.client.CreateRoom("sea", {});
    host.Frame();
    guest.client.JoinRandomRoom({});
    guest.Frame();
    guest.client.LeaveRoom(true);
    late.client.JoinRandomRoom({});
    late.Frame();
    EXPECT_FALSE(late.client.IsInRoom());
}

TEST_F(RoomsTest, JoiningPlayerGetsSnapshotThenChangesInOrder)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    anna.client.CreateRoom("sea", {.properties = {{"0", "False"}}});
    anna.Frame();
    anna.client.SetPlayerProperties({{"1", "Anna"}});
    anna.client.SetRoomProperties({{"1", "anna"}, {"0", "True"}});

    omid.client.JoinRandomRoom({});
    anna.client.SetRoomProperties({{"3", "2"}});
    anna.client.SendEvent(1, "[19,27]");
    anna.client.SetPlayerProperties({{"2", "7"}});
    anna.client.SetRoomProperties({{"3", "4"}});
    anna.client.SetOpen(false);
    EXPECT_THAT(omid.Frame(),
                ElementsAre("joined room", "room: 3=2", "event 1: [19,27]", "player 1: 2=7", "room: 3=4"));
    const Properties& properties = omid.client.CurrentRoom()->properties;
    EXPECT_THAT(std::vector(properties.begin(), properties.end()),
                ElementsAre(Pair("0", "True"), Pair("1", "anna"), Pair("3", "4")));
    EXPECT_EQ(omid.client.CurrentRoom()->Find(1)->properties, (Properties{{"1", "Anna"}, {"2", "7"}}));
    EXPECT_FALSE(omid.client.CurrentRoom()->open);
    EXPECT_EQ(omid.client.LocalPlayer()->number, 2);
    EXPECT_THAT(anna.Frame(), ElementsAre("entered: 2")) << "own changes are not reported";
}

TEST_F(RoomsTest, ConcurrentWritesConverge)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    for (const char* when : {"at first", "after a return"}) {
        SCOPED_TRACE(when);
        anna.client.SetRoomProperties({{"17", "1"}});
        omid.client.SetRoomProperties({{"17", "2"}});
        EXPECT_THAT(anna.Frame(), ElementsAre("room: 17=2"));
        EXPECT_THAT(omid.Frame(), ElementsAre("room: 17=1")) << "each client receives the other's change";
        EXPECT_EQ(anna.Property("17"), "2");
        EXPECT_EQ(omid.Property("17"), "2");

        anna.client.SetRoomProperties({{"17", "3"}});
        omid.Frame();
        EXPECT_EQ(omid.Property("17"), "3");

        omid.client.LeaveRoom(true);
        omid.client.RejoinRoom("sea");
        omid.Frame();
        anna.Frame();
    }
}

TEST_F(RoomsTest, InactivePlayerReturnsToSameSeat)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    omid.client.SetPlayerProperties({{"1", "Omid"}});
    omid.client.LeaveRoom(true);
    omid.client.Disconnect();
    EXPECT_THAT(anna.Frame(), ElementsAre("player 2: 1=Omid", "left: 2 inactive")) << "reported once";
    EXPECT_THAT(anna.Players(), ElementsAre(1, 2));
    anna.client.SetRoomProperties({{"13", "turn"}});

    now += 60;
    omid.client.Connect("omid");
    omid.Frame();
    omid.client.RejoinRoom("sea");
    EXPECT_THAT(omid.Frame(), ElementsAre("joined room"));
    EXPECT_EQ(omid.client.LocalPlayer()->number, 2);
    EXPECT_EQ(omid.client.LocalPlayer()->properties, (Properties{{"1", "Omid"}}));
    EXPECT_EQ(omid.Property("13"), "turn");
    EXPECT_THAT(anna.Frame(), ElementsAre("entered: 2"));
    EXPECT_FALSE(anna.client.CurrentRoom()->Find(2)->isInactive);
}

TEST_F(RoomsTest, SeatExpiresSilently)
{
    Device anna(rooms, "anna"), omid(rooms, "omid"), sara(rooms, "sara");
    Meet({&anna, &omid});
    omid.client.LeaveRoom(true);
    anna.Frame();
    for (int second = 0; second <= 60; ++second) {
        ++now;
        EXPECT_THAT(anna.Frame(), IsEmpty());
        omid.Frame();
        sara.Frame();
    }
    EXPECT_THAT(anna.Players(), ElementsAre(1));
    omid.client.RejoinRoom("sea");
    EXPECT_THAT(omid.Frame(), ElementsAre("join failed: No seat reserved for this user"));
    sara.client.JoinRandomRoom({});
    sara.Frame();
    EXPECT_EQ(sara.client.LocalPlayer()->number, 3) << "numbers are not reused";
    anna.Frame();
    EXPECT_THAT(anna.Players(), ElementsAre(1, 3));
}

TEST_F(RoomsTest, LeavingPermanentlyReleasesSeat)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    omid.client.LeaveRoom(false);
    EXPECT_THAT(anna.Frame(), ElementsAre("left: 2"));
    EXPECT_THAT(anna.Players(), ElementsAre(1));
    omid.client.RejoinRoom("sea");
    EXPECT_THAT(omid.Frame(), ElementsAre("left room", "join failed: No seat reserved for this user"));
}

TEST_F(RoomsTest, SilentClientBecomesInactive)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    now += 3600;
    EXPECT_THAT(anna.Frame(), IsEmpty()) << "the whole process was suspended";
    omid.Frame();
    for (int second = 0; second < Rooms::silenceLimit; ++second) {
        now += 1;
        EXPECT_THAT(anna.Frame(), IsEmpty());
    }
    now += 0.5;
    EXPECT_THAT(anna.Frame(), ElementsAre("left: 2 inactive"));
    EXPECT_THAT(anna.Frame(), IsEmpty());

    EXPECT_TRUE(omid.client.IsInRoom()) << "the client has not been notified yet";
    omid.client.SetRoomProperties({{"7", "late shot"}});
    EXPECT_THAT(anna.Frame(), IsEmpty());
    EXPECT_THAT(omid.Frame(), ElementsAre("disconnected: ClientTimeout"));

    omid.client.Connect("omid");
    omid.Frame();
    omid.client.RejoinRoom("sea");
    EXPECT_THAT(omid.Frame(), ElementsAre("joined room"));
    EXPECT_EQ(omid.Property("7"), "(none)");
}

TEST_F(RoomsTest, LowestActivePlayerBecomesOwner)
{
    Device anna(rooms, "anna"), omid(rooms, "omid"), sara(rooms, "sara");
    Meet({&anna, &omid, &sara});
    omid.client.SetOpen(false);
    EXPECT_TRUE(omid.client.CurrentRoom()->open) << "only the owner can close the room";

    anna.client.LeaveRoom(true);
    EXPECT_THAT(omid.Frame(), ElementsAre("left: 1 inactive", "owner: 2"));
    EXPECT_THAT(sara.Frame(), ElementsAre("left: 1 inactive", "owner: 2"));
    EXPECT_TRUE(omid.client.IsOwner());

    anna.client.RejoinRoom("sea");
    anna.Frame();
    EXPECT_FALSE(anna.client.IsOwner());
    EXPECT_THAT(sara.Frame(), ElementsAre("entered: 1"));

    omid.client.LeaveRoom(true);
    EXPECT_THAT(anna.Frame(), ElementsAre("left: 2 inactive", "owner: 1"));
}

TEST_F(RoomsTest, FirstToReturnOwnsEmptyRoom)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    omid.client.LeaveRoom(true);
    anna.client.LeaveRoom(true);
    omid.client.RejoinRoom("sea");
    omid.Frame();
    EXPECT_TRUE(omid.client.IsOwner());
    EXPECT_TRUE(omid.client.CurrentRoom()->Find(1)->isInactive);
    anna.client.RejoinRoom("sea");
    anna.Frame();
    EXPECT_FALSE(anna.client.IsOwner());
}

TEST_F(RoomsTest, RejoinReplacesOldConnection)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    Device again(rooms, "anna");
    again.client.RejoinRoom("sea");
    EXPECT_THAT(again.Frame(), ElementsAre("joined room"));
    EXPECT_EQ(again.client.LocalPlayer()->number, 1);
    EXPECT_TRUE(again.client.IsOwner()) << "the seat was never vacant";
    EXPECT_THAT(omid.Frame(), ElementsAre("entered: 1"));
    EXPECT_THAT(anna.Frame(), ElementsAre("disconnected: DisconnectByServerLogic"));
    EXPECT_THAT(omid.Frame(), IsEmpty());
}

TEST_F(RoomsTest, EmptyRoomLastsOneMinute)
{
    for (const auto& [away, isThere] : {std::pair{60.0, true}, {60.1, false}}) {
        Rooms own([this] { return now; });
        Device anna(own, "anna"), omid(own, "omid");
        anna.client.CreateRoom("sea", {});
        anna.Frame();
        omid.client.JoinRandomRoom({});
        omid.client.Disconnect();
        anna.client.Disconnect();
        now += away;
        anna.client.Connect("anna");
        anna.Frame();
        anna.client.RejoinRoom("sea");
        anna.Frame();
        EXPECT_EQ(anna.client.IsInRoom(), isThere);
    }
}

TEST_F(RoomsTest, NumberOfRoomsIsLimited)
{
    for (int visit = 0; visit < 1000; ++visit) {
        Device alone(rooms, std::to_string(visit));
        alone.client.CreateRoom("sea", {});
    }
    EXPECT_EQ(rooms.RoomCount(), 0u) << "rooms without a match are not kept";

    // Two players who start many matches and leave all of them.
    std::vector<RoomEvent> events;
    const auto open = [&](const std::string& userId) {
        return rooms.Open(
            userId, [&events](const RoomEvent& event) { events.push_back(event); }, "an address");
    };
    const auto leaveMatch = [&](const std::string& opener, const std::string& name) {
        const int one = open(opener), two = open("friend");
        rooms.Handle(one, request::CreateRoom{name, {}});
        rooms.Handle(two, request::JoinRandomRoom{{}, 2});
        rooms.Close(one);
        rooms.Close(two);
        now += 0.1;
        rooms.Update();
    };
    const Capacity capacity;
    for (int match = 0; match < 20; ++match)
        leaveMatch("anna", std::to_string(match));
    EXPECT_LE(rooms.RoomCount(), capacity.roomsOfUser);
    for (int match = 0; match < 590; ++match)
        leaveMatch("user " + std::to_string(match), "room " + std::to_string(match));
    EXPECT_LE(rooms.RoomCount(), capacity.roomsOfAddress);
    now += 61;
    rooms.Update();
    EXPECT_EQ(rooms.RoomCount(), 0u);

    for (std::size_t used = 0; used <= capacity.roomsOfUser; ++used)
        rooms.Handle(open("anna"), request::CreateRoom{std::to_string(used), {}});
    EXPECT_EQ(rooms.RoomCount(), capacity.roomsOfUser) << "rooms with players are kept";
    EXPECT_EQ(std::get<event::CreateRoomFailed>(events.back()).reason, Refusal::Full);
}

TEST_F(RoomsTest, FullServerOnlyAllowsJoiningWaitingPlayers)
{
    Rooms small([this] { return now; }, {}, {.players = 2});
    Device anna(small, "anna");
    anna.client.CreateRoom("sea", {});
    anna.Frame();
    Device omid(small, "omid"), sara(small, "sara");
    omid.client.JoinRandomRoom({});
    EXPECT_THAT(omid.Frame(), ElementsAre("joined room"));
    sara.client.JoinRandomRoom({});
    sara.client.CreateRoom("lake", {});
    const std::string reason = Message(Refusal::Full);
    EXPECT_THAT(sara.Frame(), ElementsAre("random join failed: " + reason, "create failed: " + reason));
    omid.client.LeaveRoom(false);
    sara.client.JoinRandomRoom({});
    EXPECT_THAT(sara.Frame(), ElementsAre("joined room"));

    small.Drain();
    sara.client.Disconnect();
    sara.client.Connect("sara");
    sara.Frame();
    sara.client.RejoinRoom("sea");
    EXPECT_THAT(sara.Frame(), ElementsAre("joined room")) << "running matches continue";
    sara.client.LeaveRoom(false);
    sara.client.JoinRandomRoom({});
    EXPECT_THAT(sara.Frame(), ElementsAre("left room", "random join failed: " + reason));
    EXPECT_TRUE(small.AreInUse());
    anna.client.LeaveRoom(false);
    EXPECT_FALSE(small.AreInUse()) << "searching players do not keep a server from exiting";
}

TEST_F(RoomsTest, DevicesAgreeAfterInterruption)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    const RoomOptions options{.properties = {{"0", "False"}}, .listedKeys = {"0"}};
    anna.client.JoinRandomRoom(options.properties);
    EXPECT_THAT(anna.Frame(), ElementsAre("random join failed: No matching open room"));
    anna.client.CreateRoom("sea", options);
    anna.Frame();
    omid.client.JoinRandomRoom(options.properties);
    EXPECT_THAT(omid.Frame(), ElementsAre("joined room"));
    EXPECT_THAT(anna.Frame(), ElementsAre("entered: 2"));

    anna.client.SetRoomProperties({{"0", "True"}, {"5", "fleet 1"}});
    omid.client.SetRoomProperties({{"6", "fleet 2"}});
    anna.client.SetRoomProperties({{"13", "turn 1"}});
    EXPECT_DOUBLE_EQ(anna.client.ServerTime(), omid.client.ServerTime());
    anna.client.SendEvent(1, "[18]");
    anna.client.SetRoomProperties({{"7", "shot"}});
    EXPECT_THAT(omid.Frame(),
                ElementsAre("room: 0=True 5=fleet 1", "room: 13=turn 1", "event 1: [18]", "room: 7=shot"));
    EXPECT_THAT(anna.Frame(), ElementsAre("room: 6=fleet 2"));

    anna.client.LeaveRoom(true);
    anna.client.Disconnect();
    EXPECT_THAT(omid.Frame(), ElementsAre("left: 1 inactive", "owner: 2"));
    omid.client.SetRoomProperties({{"13", "turn 2"}});
    anna.client.Connect("anna");
    anna.Frame();
    anna.client.RejoinRoom("sea");
    anna.Frame();
    omid.Frame();
    omid.client.SetRoomProperties({{"14", "True"}, {"15", "2"}});
    anna.Frame();

    const Room& first = *anna.client.CurrentRoom();
    const Room& second = *omid.client.CurrentRoom();
    EXPECT_EQ(first.properties, second.properties);
    EXPECT_EQ(first.properties,
              (Properties{{"0", "True"},
                          {"5", "fleet 1"},
                          {"6", "fleet 2"},
                          {"13", "turn 2"},
                          {"7", "shot"},
                          {"14", "True"},
                          {"15", "2"}}));
    EXPECT_EQ(first.owner, second.owner);
}

} // namespace
} // namespace realtime
