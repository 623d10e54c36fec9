#include "power_failure.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <map>

#include <fcntl.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

int stepsLeft = -1; ///< negative for no limit
/// The new names of renamed files whose content has not been flushed. A power failure empties them.
std::map<ino_t, std::filesystem::path> unflushed;

ino_t IdOf(int file)
{
    struct stat status {};
    fstat(file, &status);
    return status.st_ino;
}

} // namespace

void FailAfter(int steps) { stepsLeft = steps; }

void CountStep()
{
    if (stepsLeft-- != 0)
        return;
    std::error_code ignored;
    for (const auto& [id, name] : unflushed)
        std::filesystem::resize_file(name, 0, ignored);
    _exit(1);
}

// All writing to disk ends with one of these functions. They replace the system's versions in the whole test program.
extern "C" ssize_t write(int file, const void* content, size_t size)
{
    if (stepsLeft >= 0)
        unflushed[IdOf(file)];
    return syscall(SYS_write, file, content, size);
}
extern "C" int fsync(int file)
{
    CountStep();
    unflushed.erase(IdOf(file));
    return syscall(SYS_fsync, file);
}
extern "C" int rename(const char* from, const char* to) noexcept
{
    CountStep();
    struct stat status {};
    stat(from, &status);
    if (const auto file = unflushed.find(status.st_ino); file != unflushed.end())
        file->second = to;
    const int done = renameat(AT_FDCWD, from, AT_FDCWD, to);
    CountStep();
    return done;
}

bool RunUntilPowerFailure(const std::function<void()>& play)
{
    const pid_t process = fork();
    if (process == 0) {
        play();
        _exit(0);
    }
    int status = 0;
    waitpid(process, &status, 0);
    EXPECT_TRUE(WIFEXITED(status) && WEXITSTATUS(status) <= 1);
    return status == 0;
}
