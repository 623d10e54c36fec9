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

/// Receives the events of a client. The client's state has already been updated.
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

    /// Also called when an inactive player returns.
    virtual void PlayerEnteredRoom(const Player&) {}
    /// Called once per absence. When an inactive player's seat expires, the player disappears from the list without a
    /// further call.
    virtual void PlayerLeftRoom(const Player&) {}
    virtual void OwnerChanged(const Player&) {}

    virtual void RoomPropertiesChanged(const Properties& /*changed*/) {}
    virtual void PlayerPropertiesChanged(const Player&, const Properties& /*changed*/) {}
    virtual void EventReceived(std::uint8_t /*code*/, const std::string& /*text*/) {}
};

/// Configuration of the local room in which a client plays alone.
struct OfflineRooms {
    MakeReferee makeReferee;
    std::function<double()> seconds = [] { return 0.; }; ///< A clock that also advances while the game is closed.
};

/// Client for the rooms in which matches are played. Use it on the main thread only.
///
/// The result of each operation is reported to the listeners during a later `Dispatch`, in order. Exceptions: the
/// client's own property changes and the results of offline mode are reported immediately. Operations that need a
/// connection do nothing without one. If the connection ends, pending operations are not reported separately, only
/// `Disconnected` is.
class Client {
public:
    /// The name of the room that a random join enters in offline mode.
    static constexpr std::string_view offlineRoom = "offline room";

    explicit Client(std::unique_ptr<Link> link, OfflineRooms offlineRooms = {});
    ~Client();

    /// Listeners are called in the order in which they were added. They must outlive the client or be removed.
    void Add(Listener& listener);
    void Remove(Listener& listener);

    /// Delivers pending events. Call once per frame, before the systems run. It also keeps the connection alive.
    void Dispatch();

    /// Reports `Connected` and `Welcomed`, or `Disconnected`, preceded by `AuthenticationFailed` if that was the
    /// reason. Ends offline mode. Ignored if already connected. To return to a room, pass the `Server` that it is on.
    void Connect(const std::string& userId, const std::string& server = "");
    /// Reports `Welcomed` immediately. The client then plays alone in a local room. Ignored while connected.
    void StartOfflineMode(const std::string& userId);
    /// Takes effect immediately; `Disconnected` is reported later. The seat in a room is kept, as with
    /// `LeaveRoom(true)`.
    void Disconnect();

    /// Reports `JoinedLobby`. Not available in offline mode.
    void JoinLobby();
    /// Reports `JoinedRoom` or `JoinRandomRoomFailed`. Joins a room for `maxPlayers` players whose listed properties
    /// contain all expected ones. In offline mode, enters `offlineRoom`.
    void JoinRandomRoom(const Properties& expected, int maxPlayers = 2);
    /// Reports `CreatedRoom` and `JoinedRoom`, or `CreateRoomFailed`.
    void CreateRoom(const std::string& name, const RoomOptions& options);
    /// Reports `JoinedRoom` or `JoinRoomFailed`. Returns to a seat that was kept.
    void RejoinRoom(const std::string& name);
    /// Reports `JoinedRoom` or `JoinRoomFailed`. Offline mode only. `table` contains the properties that the room had
    /// before.
    void JoinRoom(const std::string& name, const Properties& table);
    /// Takes effect immediately; `LeftRoom` is reported later.
    void LeaveRoom(bool becomeInactive);

    /// Only the owner of the room can change these; other calls are ignored.
    void SetOpen(bool open);
    void SetVisible(bool visible);

    /// Ignored outside a room. The other players are notified. This client's own listeners are called immediately.
    void SetRoomProperties(const Properties& changes);
    void SetPlayerProperties(const Properties& changes);
    /// Sends an event to all other connected players. It is not stored.
    void SendEvent(std::uint8_t code, const std::string& text);

    /// Also true while connecting and in offline mode.
    bool IsConnected() const { return state != State::Disconnected; }
    bool IsOffline() const { return state == State::Offline; }
    bool IsInRoom() const { return room.has_value(); }
    bool IsOwner() const;
    /// The current room, or null. The object stays the same until the room is left.
    const Room* CurrentRoom() const { return room ? &*room : nullptr; }
    /// This client in the list of players, or null outside a room.
    const Player* LocalPlayer() const;
    /// The user id of the last connection or offline mode.
    const std::string& UserId() const { return userId; }
    /// Time in seconds, the same for all players of a room. Never runs backwards.
    double ServerTime() const;
    /// The server of the current rooms. Empty if they are in this process.
    std::string Server() const;

private:
    enum class State { Disconnected, Connecting, Connected, Offline };
    struct Reader;

    template <class... Parameters, class... Values>
    void Report(void (Listener::*callback)(Parameters...), const Values&... values);
    void ReportFailure(void (Listener::*failed)(short, const std::string&), Refusal reason);
    bool IsOnline() const { return state == State::Connected; }
    void EnterOfflineRoom(const std::string& name, const Properties& table);
    /// Applies `changes`, and everything that the referee of the local room adds to them, and notifies the listeners.
    void FollowOffline(Properties changes);
    void SetAccess(bool open, bool visible);

    std::unique_ptr<Link> link;
    std::vector<Listener*> listeners;
    State state = State::Disconnected;
    std::string userId;
    std::optional<Room> room;
    OfflineRooms offlineRooms;
    std::optional<Table> offlineTable;      ///< Properties of the room in offline mode.
    std::vector<std::function<void()>> due; ///< Reports for the next dispatch that were created locally.
    int endedConnections = 0;
    int ownChanges = 0;                                    ///< Number of own changes to room properties since joining.
    std::map<std::string, int, std::less<>> lastOwnChange; ///< By property key.
};

} // namespace realtime
