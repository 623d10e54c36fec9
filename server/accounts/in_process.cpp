#include "in_process.h"

#include <spdlog/spdlog.h>

#include <atomic>

using namespace std::chrono_literals;

namespace accounts {

namespace {

/// Passes messages from the server thread to the game thread.
template <class T>
class Mailbox {
public:
    void Put(T letter)
    {
        const std::lock_guard lock(mutex);
        letters.push_back(std::move(letter));
    }

    std::vector<T> Take()
    {
        const std::lock_guard lock(mutex);
        return std::exchange(letters, {});
    }

private:
    std::mutex mutex;
    std::vector<T> letters;
};

/// Removes "http://here" from the URL.
std::string PathOf(const std::string& url)
{
    const std::size_t host = url.find("//");
    const std::size_t path = url.find('/', host == url.npos ? 0 : host + 2);
    return path == url.npos ? "/" : url.substr(path);
}

class HttpHere final : public Http {
public:
    HttpHere(Post post, std::unique_ptr<Http> beyond) : post(std::move(post)), beyond(std::move(beyond)) {}

    void Send(const Request& request, Done done) override
    {
        if (!request.url.starts_with(here))
            return beyond->Send(request, std::move(done));
        open[++last] = std::move(done);
        const accounts::Request asked{request.method, PathOf(request.url), request.authorization, request.json};
        post([asked, box = answers, number = last](Server& server) {
            const accounts::Response response = server.Handle(asked);
            box->Put({number, {response.status, response.json.dump()}});
        });
    }

    void Deliver() override
    {
        for (const auto& [number, response] : answers->Take())
            open.extract(number).mapped()(response);
        if (beyond)
            beyond->Deliver();
    }

private:
    Post post;
    std::unique_ptr<Http> beyond;
    std::map<int, Done> open;
    int last = 0;
    std::shared_ptr<Mailbox<std::pair<int, Http::Response>>> answers =
        std::make_shared<decltype(answers)::element_type>();
};

class SocketHere final : public WebSocket {
public:
    explicit SocketHere(Post post) : post(std::move(post)) {}
    ~SocketHere() override { Close(); }

    void Open(const std::string& url, const std::string& authorization) override
    {
        Close();
        line = std::make_shared<Line>();
        post([line = line, request = accounts::Request{"GET", PathOf(url), authorization, ""}](Server& server) {
            const bool isIn =
                server.Enter(line->Number(), request, [line](const std::string& text) { line->heard.Put(text); });
            line->state = isIn ? State::Open : State::Refused;
        });
    }

    void Send(std::string_view text) override
    {
        if (Now() != State::Open)
            return;
        post([line = line, text = std::string(text)](Server& server) {
            if (line->state == State::Open && !server.Handle(line->Number(), text))
                Leave(server, *line);
        });
    }

    void Close() override
    {
        if (line)
            post([line = line](Server& server) { Leave(server, *line); });
        line = nullptr;
    }

    std::vector<std::string> Receive() override { return line ? line->heard.Take() : std::vector<std::string>(); }
    State Now() const override { return line ? line->state.load() : State::Lost; }

private:
    struct Line {
        /// Unique per connection.
        Socket Number() const { return number; }

        Mailbox<std::string> heard;
        std::atomic<State> state = State::Connecting;

    private:
        static inline std::atomic<Socket> last = 0;
        Socket number = ++last;
    };

    static void Leave(Server& server, Line& line)
    {
        if (line.state == State::Open)
            server.Leave(line.Number());
        line.state = State::Lost;
    }

    Post post;
    std::shared_ptr<Line> line;
};

} // namespace

std::unique_ptr<Http> HttpTo(Post post, std::unique_ptr<Http> beyond)
{
    return std::make_unique<HttpHere>(std::move(post), std::move(beyond));
}

std::unique_ptr<WebSocket> WebSocketTo(Post post) { return std::make_unique<SocketHere>(std::move(post)); }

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
