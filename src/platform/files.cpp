#include "platform/files.h"

#include <spdlog/spdlog.h>

#include <cerrno>
#include <chrono>
#include <cstring>
#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <thread>
#include <unistd.h>

using namespace std::chrono_literals;

namespace {

class Descriptor {
public:
    Descriptor(const std::filesystem::path& path, int flags)
        : path(path), number(::open(path.c_str(), flags | O_CLOEXEC, 0600))
    {
        Check(number >= 0);
    }
    Descriptor(const Descriptor&) = delete;
    ~Descriptor() { ::close(number); }

    void Write(std::string_view content) const
    {
        while (!content.empty()) {
            const ssize_t written = ::write(number, content.data(), content.size());
            Check(written >= 0 || errno == EINTR);
            content.remove_prefix(written > 0 ? written : 0);
        }
    }

    void Flush() const { Check(::fsync(number) == 0); }

private:
    void Check(bool done) const
    {
        if (!done)
            throw std::system_error(errno, std::generic_category(), path.string());
    }

    std::filesystem::path path;
    int number;
};

} // namespace

void ReplaceFile(const std::filesystem::path& path, std::string_view content, const std::filesystem::path& backup)
{
    std::filesystem::create_directories(path.parent_path());
    std::filesystem::path draft = path;
    draft += ".new";
    try {
        const Descriptor file(draft, O_WRONLY | O_CREAT | O_TRUNC);
        file.Write(content);
        file.Flush(); // flush before renaming: otherwise a power cut could leave an empty file under the final name
        if (!backup.empty() && std::filesystem::exists(path))
            std::filesystem::rename(path, backup);
        std::filesystem::rename(draft, path);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(draft, ignored);
        throw;
    }
    Descriptor(path.parent_path(), O_RDONLY | O_DIRECTORY).Flush();
}

bool LockFolder(const std::filesystem::path& folder)
{
    std::error_code ignored;
    std::filesystem::create_directories(folder, ignored);
    const int lock = ::open((folder / "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600); // never closed
    if (lock >= 0)
        ::futimens(lock, nullptr);
    for (const auto end = std::chrono::steady_clock::now() + 5s; lock < 0 || ::flock(lock, LOCK_EX | LOCK_NB) != 0;) {
        if (errno != EWOULDBLOCK) {
            spdlog::warn("Cannot lock {}; a second game there would not be detected: {}", folder.string(),
                         std::strerror(errno));
            return true;
        }
        if (std::chrono::steady_clock::now() > end)
            return false;
        std::this_thread::sleep_for(50ms);
    }
    return true;
}
