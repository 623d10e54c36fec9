#include "power_failure.h"

#include <gtest/gtest.h>

#include <fcntl.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

namespace {

int stepsLeft = -1; ///< negative for no limit

} // namespace

void FailAfter(int steps) { stepsLeft = steps; }

void CountStep()
{
    if (stepsLeft-- == 0)
        _exit(1);
}

// All writing to disk ends with one of these functions. They replace the system's versions in the whole test program.
extern "C" int fsync(int file)
{
    CountStep();
    return syscall(SYS_fsync, file);
}
extern "C" int rename(const char* from, const char* to) noexcept
{
    CountStep();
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
