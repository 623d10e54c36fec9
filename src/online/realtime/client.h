#pragma once

#include "online/realtime/records.h"
#include "online/realtime/referee.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>

namespace realtime {

class Link;

/// Hears what happens to a client. The client's state is already the new one.
class Listener {
public:
    virtual ~Listener() = default;

    virtual void Connected() {}
    virtual void Welcomed() {}
    virtual void AuthenticationFailed(const std::string& /*message*/) {}
    virtual void Disconnected(DisconnectCause) {}

    virtual void JoinedLobby() {}
    virtual void CreatedRoom() {}
    virtual void CreateRoomFailed(short /*returnCode*/, const std::string& /*message*/) {}
    virtual void JoinedRoom() {}
    virtual void JoinRoomFailed(short /*returnCode*/, const std::string& /*message*/) {}
    virtual void JoinRandomRoomFailed(short /*returnCode*/, const std::string& /*message*/) {}
    virtual void LeftRoom() {}

    /// Also when an inactive player returns.
    virtual void PlayerEnteredRoom(const Player&) {}
    /// Once for each absence: an inactive player whose seat runs out later is no longer listed, without a word.
    virtual void PlayerLeftRoom(const Player&) {}
    virtual void OwnerChanged(const Player&) {}

    virtual void RoomPropertiesChanged(const Properties& /*changed*/) {}
    virtual void PlayerPropertiesChanged(const Player&, const Properties& /*changed*/) {}
    virtual void EventReceived(std::uint8_t /*code*/, const std::string& /*text*/) {}
};

/// What rules the room on this device in which a client plays alone.
struct OfflineRooms {
    MakeReferee makeReferee;
    std::function<double()> seconds = [] { return 0.; }; ///< A clock that goes on while the game is closed.
};

/// One player's way into the rooms where matches are played. For the main thread only.
///
/// An operation is answered through the listeners at a later `Dispatch`, in order. Only own property writes and the
/// results of offline mode are reported inside the call. What needs a connection does nothing without one, and what is
/// still unanswered when the connection ends is answered by `Disconnected` alone.
class Client {
public:
    /// The room that a random join enters in offline mode.
    static constexpr std::string_view offlineRoom = "offline room";

    explicit Client(std::unique_ptr<Link> link, OfflineRooms offlineRooms = {});
    ~Client();

    /// Listeners are told in the order in which they were added, and have to outlive the client or be removed.
    void Add(Listener& listener);
    void Remove(Listener& listener);

    /// Delivers what has arrived. Runs once a frame, before the systems; a client that stops falls silent to the
    /// others.
    void Dispatch();

    /// `Connected`, then `Welcomed`; or `Disconnected`, after `AuthenticationFailed` when that was the reason.
    /// Ends offline mode; ignored while there is a connection. The way back to a room leads over its `Server`.
    void Connect(const std::string& userId, const std::string& server = "");
    /// `Welcomed` at once. From here on the client plays alone, in a room on this device. Ignored while
    /// connected.
    void StartOfflineMode(const std::string& userId);
    /// Effective at once; `Disconnected` follows. A seat in a room is kept as after leaving it inactive.
    void Disconnect();

    /// `JoinedLobby`. Offline mode has none.
    void JoinLobby();
    /// `JoinedRoom` or `JoinRandomRoomFailed`. Takes a room for this many players whose listed properties hold all the
    /// expected ones. Offline it enters `offlineRoom`.
    void JoinRandomRoom(const Properties& expected, int maxPlayers = 2);
    /// `CreatedRoom` and `JoinedRoom`, or `CreateRoomFailed`.
    void CreateRoom(const std::string& name, const RoomOptions& options);
    /// `JoinedRoom` or `JoinRoomFailed`. Back to a seat that was kept.
    void RejoinRoom(const std::string& name);
    /// `JoinedRoom` or `JoinRoomFailed`. Offline mode only. The room holds what it held when it was left.
    void JoinRoom(const std::string& name, const Properties& table);
    /// Effective at once; `LeftRoom` follows.
    void LeaveRoom(bool becomeInactive);

    /// Both are the owner's; from anyone else they are ignored.
    void SetOpen(bool open);
    void SetVisible(bool visible);

    /// Dropped outside a room. The others hear of a change, the writer only within the call.
    void SetRoomProperties(const Properties& changes);
    void SetPlayerProperties(const Properties& changes);
    /// To the others who are there now; it is not stored.
    void SendEvent(std::uint8_t code, const std::string& text);

    /// Also while connecting and in offline mode.
    bool IsConnected() const { return state != State::Disconnected; }
    bool IsOffline() const { return state == State::Offline; }
    bool IsInRoom() const { return room.has_value(); }
    bool IsOwner() const;
    /// The room as it is now, or null. It stays the same object until the room is left.
    const Room* CurrentRoom() const { return room ? &*room : nullptr; }
    /// This client's player in the room, or null.
    const Player* LocalPlayer() const;
    /// The id of the last connection or offline mode.
    const std::string& UserId() const { return userId; }
    /// Seconds that never run back, the same for all who share the room.
    double ServerTime() const;
    /// Which server's rooms these are; empty for those in this process.
    std::string Server() const;

private:
    enum class State { Disconnected, Connecting, Connected, Offline };
    struct Reader;

    template <class... Parameters, class... Values>
    void Report(void (Listener::*callback)(Parameters...), const Values&... values);
    void ReportFailure(void (Listener::*failed)(short, const std::string&), Refusal reason);
    bool IsOnline() const { return state == State::Connected; }
    void EnterOfflineRoom(const std::string& name, const Properties& table);
    /// Tells what the room on this device has to say by now, after what has changed already.
    void FollowOffline(Properties changes);
    void SetAccess(bool open, bool visible);

    std::unique_ptr<Link> link;
    std::vector<Listener*> listeners;
    State state = State::Disconnected;
    std::string userId;
    std::optional<Room> room;
    OfflineRooms offlineRooms;
    std::optional<Table> offlineTable;      ///< Of the room, in offline mode.
    std::vector<std::function<void()>> due; ///< What was decided here and is reported at the next dispatch.
    int endedConnections = 0;
    int ownChanges = 0;                                    ///< Of the room's properties, since it was joined.
    std::map<std::string, int, std::less<>> lastOwnChange; ///< By key.
};

} // namespace realtime
