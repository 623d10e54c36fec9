#include "online/realtime/rooms.h"

namespace realtime {

namespace {

class LocalLink : public Link {
public:
    explicit LocalLink(Rooms& rooms) : rooms(rooms) {}
    ~LocalLink() override { Close(); }

    void Open(const std::string& userId, const std::string&) override
    {
        connection = rooms.Open(userId, [this](const RoomEvent& event) { arrived.push_back(event); });
    }

    void Send(const Request& request) override { rooms.Handle(connection, request); }

    void Close() override
    {
        rooms.Close(connection);
        arrived.clear();
    }

    std::vector<RoomEvent> Receive() override
    {
        rooms.KeepAlive(connection);
        rooms.Update();
        return std::exchange(arrived, {});
    }

    double ServerTime() const override { return rooms.ServerTime(); }
    std::string Server() const override { return ""; }

private:
    Rooms& rooms;
    int connection = 0;
    std::vector<RoomEvent> arrived;
};

} // namespace

std::unique_ptr<Link> LinkTo(Rooms& rooms) { return std::make_unique<LocalLink>(rooms); }

} // namespace realtime
