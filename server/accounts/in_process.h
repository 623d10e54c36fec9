#pragma once

#include "platform/http.h"
#include "platform/web_socket.h"
#include "server.h"

#include <condition_variable>
#include <deque>
#include <memory>
#include <mutex>
#include <thread>

namespace accounts {

/// What is to be done with a server.
using Task = std::function<void(Server&)>;

/// Lets it be done, now or later, here or on another thread, in order.
using Post = std::function<void(Task)>;

/// How a game in this process names the server.
inline const std::string here = "http://here";

/// The game's way to a server in its own process. Requests to other addresses go on to `beyond`.
std::unique_ptr<Http> HttpTo(Post post, std::unique_ptr<Http> beyond);
std::unique_ptr<WebSocket> WebSocketTo(Post post);

/// A server on a thread of its own, which waits for the disk in place of the game.
class Worker {
public:
    /// `file` keeps everything. Should that fail, the game has a server without a memory.
    Worker(std::string file, Server::Settings settings);
    /// Ends what is begun.
    ~Worker();

    void Do(Task task);

private:
    void Work(const std::string& file, const Server::Settings& settings);
    void Serve(Database& database, const Server::Settings& settings);

    std::mutex mutex;
    std::condition_variable news;
    std::deque<Task> tasks;
    bool isOver = false;
    std::thread thread;
};

} // namespace accounts
