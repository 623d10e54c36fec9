#include "online/network/messages.h"

#include <gmock/gmock.h>

namespace realtime {
namespace {

template <class... Messages>
std::vector<std::string> Texts(const Messages&... messages)
{
    return {ToText(messages)...};
}

TEST(MessagesTest, DecodeWhatWasEncoded)
{
    const Properties table{{"5", "{\"Ships\":[]}"}, {"0", "بازی"}, {"", "\n\x01\""}};
    const RoomOptions options{.open = false, .maxPlayers = 1, .properties = table, .listedKeys = {"0", "M"}};
    const Player anna{1, "anna", true, false, 0, table}, omid{2, "omid", false, true, 7.5, {}};
    using ToServer = ClientMessage;
    using ToClient = ServerMessage;

    for (const std::string& text :
         Texts(ToServer(Hello{"anna", "secret"}), ToServer(Ping{1.5}), ToServer(request::JoinLobby{}),
               ToServer(request::JoinRandomRoom{table, 2}), ToServer(request::CreateRoom{"sea", options}),
               ToServer(request::RejoinRoom{"sea"}), ToServer(request::LeaveRoom{true}),
               ToServer(request::SetAccess{true, false}), ToServer(request::SetRoomProperties{table}),
               ToServer(request::SetPlayerProperties{table}), ToServer(request::SendEvent{200, "[1,2]"}))) {
        const auto message = ParseClientMessage(text);
        ASSERT_TRUE(message) << text;
        EXPECT_EQ(ToText(*message), text);
        EXPECT_FALSE(ParseServerMessage(text)) << text;
    }
    for (const std::string& text :
         Texts(ToClient(Pong{1.5, 2}), ToClient(Redirection{"[::1]:8310"}), ToClient(event::Welcomed{}),
               ToClient(event::Refused{"no"}), ToClient(event::Closed{DisconnectCause::ClientTimeout}),
               ToClient(event::JoinedLobby{}), ToClient(event::CreatedRoom{}),
               ToClient(event::CreateRoomFailed{Refusal::NameTaken}), ToClient(event::JoinRoomFailed{Refusal::NoSeat}),
               ToClient(event::JoinRandomRoomFailed{Refusal::NoMatch}),
               ToClient(event::JoinedRoom{{"sea", true, false, 2, table, {anna, omid}}}),
               ToClient(event::PlayerEntered{omid}), ToClient(event::PlayerLeft{2, true}), ToClient(event::SeatLost{2}),
               ToClient(event::OwnerChanged{1}), ToClient(event::AccessChanged{false, true}),
               ToClient(event::RoomPropertiesChanged{table, 7}), ToClient(event::PlayerPropertiesChanged{2, table}),
               ToClient(event::EventSent{1, "[]"}))) {
        const auto message = ParseServerMessage(text);
        ASSERT_TRUE(message) << text;
        EXPECT_EQ(ToText(*message), text);
        EXPECT_FALSE(ParseClientMessage(text)) << text;
    }
}

TEST(MessagesTest, FormatIsStable)
{
    EXPECT_EQ(ToText(ClientMessage(Request(request::SetRoomProperties{{{"7", "a"}, {"0", "b"}}}))),
              R"(["SetRoomProperties",["7","a","0","b"]])");
    EXPECT_EQ(ToText(ServerMessage(RoomEvent(event::PlayerEntered{{2, "omid", false, false, 0, {{"1", "Omid"}}}}))),
              R"(["PlayerEntered",[2,"omid",false,false,0.0,["1","Omid"]]])");
    EXPECT_EQ(ToText(ClientMessage(Hello{"\xff", "k"})), "[\"Hello\",2,\"\xEF\xBF\xBD\",\"k\"]")
        << "invalid UTF-8 is replaced";
}

TEST(MessagesTest, InvalidDataIsRejected)
{
    const auto createRoom = [](const char* maxPlayers) {
        return std::string(R"(["CreateRoom","sea",[true,true,)") + maxPlayers + ",[],[]]]";
    };
    ASSERT_TRUE(ParseClientMessage(createRoom("2")));
    std::string keys;
    for (int key = 0; key <= int(maxKeys); ++key)
        keys += (key ? ",\"" : "\"") + std::to_string(key) + "\",\"\"";

    const std::vector<std::string> noRequests{"",
                                              "null",
                                              "7",
                                              "[]",
                                              "{}",
                                              "[[]]",
                                              R"(["JoinLobby")",
                                              R"(["Jump"])",
                                              R"(["JoinLobby",1])",
                                              R"({"0":"JoinLobby"})",
                                              R"(["RejoinRoom"])",
                                              R"(["RejoinRoom",7])",
                                              "[\"RejoinRoom\",\"\xff\"]",
                                              R"(["LeaveRoom",0])",
                                              R"(["SendEvent",256,""])",
                                              R"(["SendEvent",-1,""])",
                                              R"(["SendEvent",1.0,""])",
                                              R"(["SetRoomProperties",["0"]])",
                                              R"(["SetRoomProperties",["0",1]])",
                                              R"(["SetRoomProperties",{"0":"1"}])",
                                              R"(["SetRoomProperties",[)" + keys + "]]",
                                              R"(["Ping",1e999])",
                                              R"(["Ping","1"])",
                                              createRoom("0"),
                                              createRoom("3"),
                                              createRoom("2,31536000000"),
                                              std::string(10'000, '[')};
    for (const std::string& text : noRequests)
        EXPECT_FALSE(ParseClientMessage(text)) << text.substr(0, 80);

    const std::string anna = R"([1,"anna",true,false,0,[]])", omid = R"([2,"omid",false,false,0,[]])";
    const auto room = [](const std::string& players) {
        return R"(["JoinedRoom",["sea",true,true,1,[],[)" + players + "]]]";
    };
    ASSERT_TRUE(ParseServerMessage(room(anna + "," + omid)));
    const std::vector<std::string> noNews{room(""),
                                          room(omid),
                                          room(anna + "," + anna),
                                          R"(["PlayerEntered",)" + anna + "]",
                                          R"(["Closed",11])",
                                          R"(["JoinRoomFailed",0])"};
    for (const std::string& text : noNews)
        EXPECT_FALSE(ParseServerMessage(text)) << text;
}

} // namespace
} // namespace realtime
