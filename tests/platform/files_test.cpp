#include "platform/files.h"

#include "temporary_folder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

TEST(LockFolderTest, LocksFolderUntilProgramEnds)
{
    const TemporaryFolder folder;
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t first = fork();
    if (first == 0) {
        const char answer = LockFolder(folder.path / "data") ? 'y' : 'n';
        _exit(write(ready[1], &answer, 1) == 1 ? pause() : 1);
    }
    char answer = 0;
    ASSERT_EQ(read(ready[0], &answer, 1), 1);
    EXPECT_EQ(answer, 'y');
    EXPECT_FALSE(LockFolder(folder.path / "data"));
    EXPECT_TRUE(LockFolder(folder.path / "other"));
    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);
    EXPECT_TRUE(LockFolder(folder.path / "data"));
}

TEST(LockFolderTest, AllowsFoldersWithoutLockSupport)
{
    const TemporaryFolder folder;
    std::filesystem::create_directories(folder.path / "lock");
    EXPECT_TRUE(LockFolder(folder.path));
}
