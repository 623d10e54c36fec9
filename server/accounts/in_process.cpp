#include "in_process.h"

#include <spdlog/spdlog.h>

#include <atomic>

using namespace std::chrono_literals;

namespace accounts {

namespace {

/// Passes messages from the server thread to the game thread.
template <class T>
class MessageQueue {
public:
    void Put(T message)
    {
        const std::lock_guard lock(mutex);
        messages.push_back(std::move(message));
    }

    std::vector<T> Take()
    {
        const std::lock_guard lock(mutex);
        return std::exchange(messages, {});
    }

private:
    std::mutex mutex;
    std::vector<T> messages;
};

/// Removes "http://here" from the URL.
std::string PathOf(const std::string& url)
{
    const std::size_t host = url.find("//");
    const std::size_t path = url.find('/', host == url.npos ? 0 : host + 2);
    return path == url.npos ? "/" : url.substr(path);
}

class InProcessHttp final : public Http {
public:
    InProcessHttp(Post post, std::unique_ptr<Http> fallback) : post(std::move(post)), fallback(std::move(fallback)) {}

    void Send(const Request& request, Done done) override
    {
        if (!request.url.starts_with(localUrl))
            return fallback->Send(request, std::move(done));
        open[++last] = std::move(done);
        const accounts::Request accountsRequest{request.method, PathOf(request.url), request.authorization,
                                                request.json};
        post([accountsRequest, queue = answers, number = last](Server& server) {
            const accounts::Response response = server.Handle(accountsRequest);
            queue->Put({number, {response.status, response.json.dump()}});
        });
    }

    void Deliver() override
    {
        for (const auto& [number, response] : answers->Take())
            open.extract(number).mapped()(response);
        if (fallback)
            fallback->Deliver();
    }

private:
    Post post;
    std::unique_ptr<Http> fallback;
    std::map<int, Done> open;
    int last = 0;
    std::shared_ptr<MessageQueue<std::pair<int, Http::Response>>> answers =
        std::make_shared<decltype(answers)::element_type>();
};

class InProcessWebSocket final : public WebSocket {
public:
    explicit InProcessWebSocket(Post post) : post(std::move(post)) {}
    ~InProcessWebSocket() override { Close(); }

    void Open(const std::string& url, const std::string& authorization) override
    {
        Close();
        connection = std::make_shared<Connection>();
        post([connection = connection,
              request = accounts::Request{"GET", PathOf(url), authorization, ""}](Server& server) {
            const bool isAccepted = server.Enter(connection->Number(), request, [connection](const std::string& text) {
                connection->received.Put(text);
            });
            connection->state = isAccepted ? State::Open : State::Refused;
        });
    }

    void Send(std::string_view text) override
    {
        if (Now() != State::Open)
            return;
        post([connection = connection, text = std::string(text)](Server& server) {
            if (connection->state == State::Open && !server.Handle(connection->Number(), text))
                Leave(server, *connection);
        });
    }

    void Close() override
    {
        if (connection)
            post([connection = connection](Server& server) { Leave(server, *connection); });
        connection = nullptr;
    }

    std::vector<std::string> Receive() override
    {
        return connection ? connection->received.Take() : std::vector<std::string>();
    }
    State Now() const override { return connection ? connection->state.load() : State::Lost; }

private:
    struct Connection {
        /// Unique per connection.
        Socket Number() const { return number; }

        MessageQueue<std::string> received;
        std::atomic<State> state = State::Connecting;

    private:
        static inline std::atomic<Socket> last = 0;
        Socket number = ++last;
    };

    static void Leave(Server& server, Connection& connection)
    {
        if (connection.state == State::Open)
            server.Leave(connection.Number());
        connection.state = State::Lost;
    }

    Post post;
    std::shared_ptr<Connection> connection;
};

} // namespace

std::unique_ptr<Http> HttpTo(Post post, std::unique_ptr<Http> fallback)
{
    return std::make_unique<InProcessHttp>(std::move(post), std::move(fallback));
}

std::unique_ptr<WebSocket> WebSocketTo(Post post) { return std::make_unique<InProcessWebSocket>(std::move(post)); }

Worker::Worker(std::string file, Server::Settings settings)
    : thread([this, file = std::move(file), settings = std::move(settings)] { Work(file, settings); })
{
}

Worker::~Worker()
{
    {
        const std::lock_guard lock(mutex);
        isOver = true;
    }
    hasWork.notify_one();
    thread.join();
}

void Worker::Do(Task task)
{
    {
        const std::lock_guard lock(mutex);
        tasks.push_back(std::move(task));
    }
    hasWork.notify_one();
}

void Worker::Work(const std::string& file, const Server::Settings& settings)
{
    try {
        Database database(file);
        return Serve(database, settings);
    } catch (const std::exception& fault) {
        spdlog::error("The local accounts database failed; accounts are lost when the game exits: {}", fault.what());
    }
    Database database(":memory:");
    Serve(database, settings);
}

void Worker::Serve(Database& database, const Server::Settings& settings)
{
    Server server(database, RealEnvironment(), settings);
    const auto isCalled = [this] { return isOver || !tasks.empty(); };
    for (bool isSettled = true;;) {
        std::unique_lock lock(mutex);
        if (isSettled) {
            hasWork.wait(lock, isCalled);
        } else if (!hasWork.wait_for(lock, 1s, isCalled)) {
            lock.unlock();
            database.Checkpoint();
            isSettled = true;
            continue;
        }
        if (tasks.empty())
            return;
        const Task task = std::move(tasks.front());
        tasks.pop_front();
        lock.unlock();
        task(server);
        isSettled = false;
    }
}

} // namespace accounts
