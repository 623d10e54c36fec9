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

/// A function to run on the server's thread.
using Task = std::function<void(Server&)>;

/// Schedules a task. Tasks run in order, either immediately or later.
using Post = std::function<void(Task)>;

/// Base URL of the server in this process.
inline const std::string localUrl = "http://here";

/// An HTTP client for the server in this process. Requests to other URLs are passed on to `fallback`.
std::unique_ptr<Http> HttpTo(Post post, std::unique_ptr<Http> fallback);
std::unique_ptr<WebSocket> WebSocketTo(Post post);

/// Runs a server on a separate thread, so that the game does not block on the disk.
class Worker {
public:
    /// `file` is the database. If it fails, the server continues with a temporary one.
    Worker(std::string file, Server::Settings settings);
    /// Finishes all scheduled tasks.
    ~Worker();

    void Do(Task task);

private:
    void Work(const std::string& file, const Server::Settings& settings);
    void Serve(Database& database, const Server::Settings& settings);

    std::mutex mutex;
    std::condition_variable hasWork;
    std::deque<Task> tasks;
    bool isOver = false;
    std::thread thread;
};

} // namespace accounts
