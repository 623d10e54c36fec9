#include "online/realtime/device.h"

namespace realtime {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using Lines = std::vector<std::string>;
using Act = void (*)(Client&);

const auto nothing = [](Client&) {};
const auto connect = [](Client& client) { client.Connect("anna"); };
const auto create = [](Client& client) { client.CreateRoom("mine", {}); };
const auto playOffline = [](Client& client) { client.StartOfflineMode("anna"); };
const auto joinOffline = [](Client& client) {
    client.StartOfflineMode("anna");
    client.JoinRandomRoom({});
};

struct RealtimeClientTest : RoomsTest {};

TEST_F(RealtimeClientTest, AnswersEveryOperation)
{
    struct {
        const char* name;
        std::vector<Act> before; ///< Each runs in a separate frame.
        Act act;
        Lines within; ///< Reported during the call.
        Lines next;   ///< Reported in the next frame.
    } const cases[] = {
        {"connect", {}, connect, {}, {"connected", "connected to master"}},
        {"connect without an id",
         {},
         [](Client& client) { client.Connect(""); },
         {},
         {"not let in: A user id is needed", "disconnected: AuthenticationFailed"}},
        {"connect twice", {connect}, connect, {}, {}},
        {"connect ends offline mode", {joinOffline}, connect, {}, {"connected", "connected to master"}},
        {"join the lobby", {connect}, [](Client& client) { client.JoinLobby(); }, {}, {"joined lobby"}},
        {"join at random",
         {connect},
         [](Client& client) {
             client.JoinRandomRoom({{"0", "False"}});
         },
         {},
         {"joined room"}},
        {"join at random without a match",
         {connect},
         [](Client& client) {
             client.JoinRandomRoom({{"0", "True"}});
         },
         {},
         {"random join failed: No matching open room"}},
        {"create", {connect}, create, {}, {"created room", "joined room"}},
        {"create under a taken name",
         {connect},
         [](Client& client) { client.CreateRoom("theirs", {}); },
         {},
         {"create failed: Room name already in use"}},
        {"create from inside a room",
         {connect, create},
         [](Client& client) { client.CreateRoom("another", {}); },
         {},
         {"create failed: Already in a room"}},
        {"rejoin nothing",
         {connect},
         [](Client& client) { client.RejoinRoom("gone"); },
         {},
         {"join failed: Room not found"}},
        {"rejoin without a seat",
         {connect},
         [](Client& client) { client.RejoinRoom("theirs"); },
         {},
         {"join failed: No seat reserved for this user"}},
        {"join by name",
         {connect},
         [](Client& client) { client.JoinRoom("theirs", {}); },
         {},
         {"join failed: Joining a room by name works in offline mode only"}},
        {"leave", {connect, create}, [](Client& client) { client.LeaveRoom(true); }, {}, {"left room"}},
        {"leave nothing", {connect}, [](Client& client) { client.LeaveRoom(true); }, {}, {}},
        {"write to the room",
         {connect, create},
         [](Client& client) {
             client.SetRoomProperties({{"3", "1"}, {"0", "True"}});
         },
         {"room: 3=1 0=True"},
         {}},
        {"write to the player",
         {connect, create},
         [](Client& client) {
             client.SetPlayerProperties({{"1", "Anna"}});
         },
         {"player 1: 1=Anna"},
         {}},
        {"write outside a room",
         {connect},
         [](Client& client) {
             client.SetRoomProperties({{"3", "1"}});
             client.SetPlayerProperties({{"1", "Anna"}});
             client.SendEvent(1, "[1]");
         },
         {},
         {}},
        {"disconnect",
         {connect},
         [](Client& client) { client.Disconnect(); },
         {},
         {"disconnected: DisconnectByClientLogic"}},
        {"leave, then disconnect",
         {connect, create},
         [](Client& client) {
             client.LeaveRoom(true);
             client.Disconnect();
         },
         {},
         {"left room", "disconnected: DisconnectByClientLogic"}},
        {"disconnect, then connect at once",
         {connect, create},
         [](Client& client) {
             client.Disconnect();
             client.Connect("anna");
         },
         {},
         {"disconnected: DisconnectByClientLogic", "connected", "connected to master"}},
        {"without a connection",
         {},
         [](Client& client) {
             client.Disconnect();
             client.JoinLobby();
             client.JoinRandomRoom({});
             client.CreateRoom("mine", {});
             client.RejoinRoom("theirs");
             client.JoinRoom("theirs", {});
         },
         {},
         {}},

        {"offline mode", {}, playOffline, {"connected to master"}, {}},
        {"offline mode while connected", {connect}, playOffline, {}, {}},
        {"offline: no lobby", {playOffline}, [](Client& client) { client.JoinLobby(); }, {}, {}},
        {"offline: join at random",
         {playOffline},
         [](Client& client) {
             client.JoinRandomRoom({{"0", "False"}});
         },
         {"joined room"},
         {}},
        {"offline: join by name",
         {playOffline},
         [](Client& client) { client.JoinRoom("saved", {}); },
         {"joined room"},
         {}},
        {"offline: rejoin",
         {playOffline},
         [](Client& client) { client.RejoinRoom("saved"); },
         {"join failed: Rejoining does not work in offline mode"},
         {}},
        {"offline: write",
         {joinOffline},
         [](Client& client) {
             client.SetRoomProperties({{"0", "True"}});
             client.SetPlayerProperties({{"1", "Anna"}});
             client.SendEvent(1, "[1]");
         },
         {"room: 0=True", "player 1: 1=Anna"},
         {}},
        {"offline: leave", {joinOffline}, [](Client& client) { client.LeaveRoom(true); }, {"left room"}, {}},
        {"offline: disconnect",
         {joinOffline},
         [](Client& client) { client.Disconnect(); },
         {},
         {"disconnected: DisconnectByClientLogic"}},
    };
    for (const auto& [name, before, act, within, next] : cases) {
        SCOPED_TRACE(name);
        Rooms others([this] { return now; });
        Device host(others, "host");
        host.client.CreateRoom("theirs", {.properties = {{"0", "False"}}, .listedKeys = {"0"}});

        Device device(LinkTo(others));
        for (Act step : before) {
            step(device.client);
            device.Frame();
        }
        act(device.client);
        EXPECT_EQ(device.Events(), within);
        EXPECT_EQ(device.Frame(), next);
        EXPECT_THAT(device.Frame(), IsEmpty());
    }
}

TEST_F(RealtimeClientTest, StateFollowsOperations)
{
    Device device(LinkTo(rooms));
    Client& client = device.client;
    EXPECT_FALSE(client.IsConnected());

    client.Connect("anna");
    EXPECT_TRUE(client.IsConnected()) << "also true while connecting";
    device.Frame();
    client.CreateRoom("mine", {.properties = {{"0", "False"}}});
    EXPECT_FALSE(client.IsInRoom()) << "false until it is reported";
    device.Frame();
    EXPECT_TRUE(client.IsInRoom() && client.IsOwner() && !client.IsOffline());
    EXPECT_EQ(client.CurrentRoom()->name, "mine");
    EXPECT_EQ(client.LocalPlayer()->userId, "anna");

    client.Disconnect();
    EXPECT_FALSE(client.IsConnected() || client.IsInRoom() || client.IsOwner());

    client.StartOfflineMode("anna");
    client.JoinRandomRoom({});
    EXPECT_TRUE(client.IsConnected() && client.IsOffline() && client.IsOwner());
    EXPECT_EQ(client.CurrentRoom()->name, "offline room");
    EXPECT_EQ(client.LocalPlayer()->userId, "anna");
    EXPECT_THAT(device.Players(), ElementsAre(1));
    client.SetRoomProperties({{"5", "fleet"}});
    EXPECT_EQ(device.Property("5"), "fleet");

    client.Connect("anna");
    EXPECT_FALSE(client.IsOffline() || client.IsInRoom());
}

TEST_F(RealtimeClientTest, IgnoresMessagesAfterLeavingRoom)
{
    Device anna(rooms, "anna"), omid(rooms, "omid"), sara(rooms, "sara");
    Meet({&anna, &omid});
    sara.client.CreateRoom("lake", {});
    omid.client.SetRoomProperties({{"7", "shot"}});
    omid.client.SetPlayerProperties({{"1", "Omid"}});
    anna.client.LeaveRoom(true);
    anna.client.JoinRandomRoom({{"7", "shot"}});
    anna.client.JoinRandomRoom({});
    EXPECT_THAT(anna.Frame(), ElementsAre("left room", "random join failed: No matching open room", "joined room"));
    EXPECT_EQ(anna.client.CurrentRoom()->name, "lake");
    EXPECT_EQ(anna.Property("7"), "(none)");
}

TEST_F(RealtimeClientTest, IgnoresMessagesAfterDisconnecting)
{
    Device anna(rooms, "anna"), omid(rooms, "omid");
    Meet({&anna, &omid});
    omid.client.SetRoomProperties({{"7", "shot"}});
    anna.client.Disconnect();
    EXPECT_THAT(anna.Frame(), ElementsAre("disconnected: DisconnectByClientLogic"));

    // Also works if a listener disconnects while messages are being delivered.
    struct Quitter : Listener {
        explicit Quitter(Client& client) : client(client) { client.Add(*this); }
        ~Quitter() override { client.Remove(*this); }
        void RoomPropertiesChanged(const Properties&) override { client.Disconnect(); }
        Client& client;
    };
    Device sara(rooms, "sara"), reza(rooms, "reza");
    omid.client.LeaveRoom(false);
    sara.client.CreateRoom("lake", {});
    reza.client.JoinRandomRoom({});
    sara.Frame();
    reza.Frame();
    Quitter quitter(reza.client);
    sara.client.SetRoomProperties({{"1", "a"}});
    reza.client.JoinLobby();
    EXPECT_THAT(reza.Frame(), ElementsAre("room: 1=a"));
    EXPECT_THAT(reza.Frame(), ElementsAre("disconnected: DisconnectByClientLogic"));
}

/// Delivers the messages that the test provides.
struct ScriptedLink : Link {
    explicit ScriptedLink(std::vector<RoomEvent>& script) : script(script) {}
    void Open(const std::string&, const std::string&) override {}
    void Send(const Request&) override {}
    void Close() override {}
    std::vector<RoomEvent> Receive() override { return std::exchange(script, {}); }
    double ServerTime() const override { return 0; }
    std::string Server() const override { return ""; }
    std::vector<RoomEvent>& script;
};

TEST(RealtimeLinkTest, ReportsCauseOfLostConnectionAndLeavesRoom)
{
    std::vector<RoomEvent> script;
    Device device(std::make_unique<ScriptedLink>(script));
    for (const auto& [cause, name] : {std::pair{DisconnectCause::DnsFailureOnConnect, "DnsFailureOnConnect"},
                                      {DisconnectCause::ClientTimeout, "ClientTimeout"},
                                      {DisconnectCause::ServerTimeout, "ServerTimeout"}}) {
        device.client.Connect("anna");
        script = {event::Welcomed{}, event::JoinedRoom{{.owner = 1, .players = {{1, "anna", true}}}}};
        device.Frame();
        ASSERT_TRUE(device.client.IsInRoom());
        script = {event::Closed{cause}};
        EXPECT_THAT(device.Frame(), ElementsAre(std::string("disconnected: ") + name));
        EXPECT_FALSE(device.client.IsConnected() || device.client.IsInRoom());
    }
}

} // namespace
} // namespace realtime
