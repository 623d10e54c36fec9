#include "connections.h"

namespace accounts {

void Connections::Add(Socket socket, const User& user, Send send)
{
    connections[socket] = {user, std::move(send)};
    sockets[user.id].insert(socket);
}

void Connections::Remove(Socket socket)
{
    const auto own = sockets.find(UserOf(socket).id);
    own->second.erase(socket);
    if (own->second.empty())
        sockets.erase(own);
    connections.erase(socket);
}

void Connections::SendToUser(const std::string& userId, const Json& message)
{
    if (const auto own = sockets.find(userId); own != sockets.end())
        for (const Socket socket : own->second)
            SendTo(socket, message);
}

void Connections::SendQueued()
{
    for (const QueuedMessage& one : std::exchange(queue, {}))
        if (const auto connection = connections.find(one.to); connection != connections.end())
            connection->second.send(one.text);
}

} // namespace accounts
