#include "app/save_store.h"

#include "platform/files.h"
#include "platform/random.h"
#include "temporary_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <array>
#include <chrono>
#include <csignal>
#include <fstream>
#include <functional>
#include <set>
#include <sys/resource.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

using namespace std::chrono_literals;

namespace {

struct SaveStoreTest : testing::Test {
    TemporaryFolder folder;
    std::filesystem::path file = folder.path / "SaveFile.es3";

    int Version() const { return SaveStore(file).GetInt("file-version", 0); }
    std::string Bytes() const
    {
        std::ifstream input(file, std::ios::binary);
        return {std::istreambuf_iterator(input), {}};
    }
};

/// Runs the function in a separate process, which can be killed.
pid_t Apart(const std::function<void()>& run)
{
    const pid_t process = fork();
    if (process == 0) {
        run();
        _exit(0);
    }
    return process;
}

} // namespace

TEST_F(SaveStoreTest, SavesAllTypes)
{
    {
        SaveStore store(file);
        store.SetInt("int", -3);
        store.SetLong("long", 1'742'515'200'000'000'001);
        store.SetFloat("float", 0.1f);
        store.SetString("text", "ناخدا \"7\"\n");
        store.SetString("broken", "a\xff");
        store.PerformSave();
    }
    const SaveStore store(file);
    EXPECT_EQ(store.GetInt("int"), -3);
    EXPECT_EQ(store.GetLong("long"), 1'742'515'200'000'000'001);
    EXPECT_EQ(store.GetFloat("float"), 0.1f);
    EXPECT_EQ(store.GetString("text"), "ناخدا \"7\"\n");
    EXPECT_EQ(store.GetString("broken"), "a\uFFFD");
    EXPECT_THAT(Bytes(), testing::StartsWith("\x1f\x8b")); // gzip
}

TEST_F(SaveStoreTest, MissingKeyReturnsDefaultOrThrows)
{
    SaveStore store(file);
    EXPECT_FALSE(store.HasKey("SelectedIslandId"));
    EXPECT_EQ(store.GetString("SelectedIslandId", "3"), "3");
    EXPECT_THROW(store.GetString("SelectedIslandId"), std::out_of_range);

    store.SetString("SelectedIslandId", "5");
    EXPECT_EQ(store.GetString("SelectedIslandId", "3"), "5");
    store.DeleteKey("SelectedIslandId");
    EXPECT_FALSE(store.HasKey("SelectedIslandId"));
}

TEST_F(SaveStoreTest, WritesChangesOncePerFrame)
{
    SaveStore store(file);
    int saved = 0;
    const Hook counting = store.onCacheSaved.Add([&] { ++saved; });
    const Hook late = store.onSaving.Add([&] { store.SetInt("late", saved); });
    store.EndFrame(1);
    EXPECT_FALSE(std::filesystem::exists(file));
    store.SetInt("number", 1);
    store.SetInt("number", 2);
    store.DeleteKey("nothing");
    store.EndFrame(0);
    EXPECT_EQ(saved, 1);
    EXPECT_EQ(SaveStore(file).GetInt("number"), 2);
    EXPECT_EQ(SaveStore(file).GetInt("late"), 0);

    store.SetInt("number", 2);
    store.DeleteKey("nothing");
    store.EndFrame(60);
    EXPECT_EQ(saved, 1) << "nothing has changed";
    store.RequestSave();
    store.EndFrame(0);
    EXPECT_EQ(SaveStore(file).GetInt("late"), 1);

    store.DeleteKey("number");
    EXPECT_TRUE(store.PerformSave());
    store.EndFrame(60);
    EXPECT_EQ(saved, 3) << "nothing has changed since the last write";
    EXPECT_FALSE(SaveStore(file).HasKey("number"));
}

TEST_F(SaveStoreTest, ContinuesWriteCountFromFile)
{
    SaveStore(file).PerformSave();
    SaveStore store(file);
    store.PerformSave();
    EXPECT_EQ(Version(), 2);
    store.DeleteAllKey();
    EXPECT_FALSE(store.HasKey("file-version"));
    store.PerformSave();
    EXPECT_EQ(Version(), 3);
}

TEST_F(SaveStoreTest, CompressesUncompressedFile)
{
    ReplaceFile(file, R"({"file-version": {"int": 41}, "WinCounter": {"text": "12"}})");
    SaveStore store(file);
    EXPECT_EQ(store.GetString("WinCounter"), "12");
    EXPECT_TRUE(store.DamagedFile().empty());
    store.PerformSave();
    EXPECT_THAT(Bytes(), testing::StartsWith("\x1f\x8b"));
    EXPECT_EQ(Version(), 42);
}

TEST_F(SaveStoreTest, WrongTypeCountsAsMissing)
{
    ReplaceFile(file, R"({"file-version": {"int": "x"}, "SelectedIslandId": {"text": 3}, "big": {"int": 4294967296},
                          "flag": {"long": true}, "share": {"float": null}, "bare": 3, "WinCounter": {"text": "12"}})");
    SaveStore store(file);
    EXPECT_EQ(store.GetString("SelectedIslandId", "0"), "0");
    EXPECT_EQ(store.GetInt("big", -1), -1);
    EXPECT_EQ(store.GetLong("flag", -1), -1);
    EXPECT_EQ(store.GetFloat("share", -1), -1);
    EXPECT_EQ(store.GetInt("bare", -1), -1);
    store.PerformSave();
    EXPECT_EQ(Version(), 1);
    EXPECT_EQ(SaveStore(file).GetString("WinCounter"), "12") << "other values are kept";
}

TEST_F(SaveStoreTest, KeepsUnreadableFileUnderAnotherName)
{
    SaveStore(file).PerformSave();
    const std::string whole = Bytes();
    std::string changed = whole;
    changed[whole.size() - 6] ^= 1; // in the checksum
    {
        SaveStore store(file);
        store.SetString("emptiness", std::string(20'000'000, ' '));
        store.PerformSave();
    }
    const std::string endless = Bytes();
    std::set<std::filesystem::path> kept;
    for (const std::string& content : {std::string("no save file"), whole.substr(0, whole.size() / 2), changed,
                                       std::string("[1]"), std::string(), endless}) {
        ReplaceFile(file, content);
        std::filesystem::remove(file.string() + ".former");
        SaveStore store(file);
        EXPECT_FALSE(store.HasKey("file-version"));
        store.PerformSave();
        EXPECT_EQ(Version(), 1);

        std::ifstream input(store.DamagedFile(), std::ios::binary);
        EXPECT_EQ(std::string(std::istreambuf_iterator(input), {}), content);
        EXPECT_TRUE(kept.insert(store.DamagedFile()).second) << "overwrote an earlier damaged file";
    }
}

TEST_F(SaveStoreTest, UsesBackupIfFileIsUnreadableOrMissing)
{
    for (const bool isGone : {false, true}) {
        SaveStore store(file);
        store.SetString("WinCounter", "12");
        store.PerformSave();
        store.SetString("WinCounter", "13");
        store.PerformSave();
        const int version = Version();
        isGone ? std::filesystem::remove(file) : (ReplaceFile(file, "no save file"), true);
        EXPECT_EQ(SaveStore::WritesOf(file), version - 1);
        SaveStore next(file);
        EXPECT_EQ(next.GetString("WinCounter", ""), "12");
        EXPECT_TRUE(next.DamagedFile().empty()) << "nothing is lost";
    }
}

TEST_F(SaveStoreTest, KillAtAnyTimeLeavesCompleteFile)
{
    Random random(1);
    std::string noise(50'000, ' '); // hard to compress, so that writing takes a large part of the time
    for (char& letter : noise)
        letter = static_cast<char>('!' + random.Below(90));
    int last = 0;
    for (int kill = 0; kill < 200; ++kill) {
        const pid_t game = Apart([&] {
            SaveStore store(file);
            store.SetString("noise", noise);
            for (;;) {
                store.SetInt("next", store.GetInt("file-version", 0) + 1);
                store.PerformSave();
            }
        });
        const int patience = last ? 10'000 : 200'000; // on a busy machine, the process starts late
        std::this_thread::sleep_for(std::chrono::microseconds(random.Below(patience)));
        ::kill(game, SIGKILL);
        waitpid(game, nullptr, 0);

        const SaveStore store(file);
        ASSERT_TRUE(store.DamagedFile().empty()) << "after kill " << kill;
        ASSERT_GE(store.GetInt("file-version", 0), last);
        last = store.GetInt("file-version", 0);
        ASSERT_EQ(store.GetInt("next", 0), last);
    }
    EXPECT_GT(last, 0) << "killed before the first write";
}

TEST_F(SaveStoreTest, FullDiskKeepsOldFileAndRetries)
{
    SaveStore(file).PerformSave();
    const pid_t game = Apart([&] {
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit before;
        getrlimit(RLIMIT_FSIZE, &before);
        const rlimit full{10, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
        SaveStore store(file);
        bool isSaved = false;
        const Hook saving = store.onCacheSaved.Add([&] { isSaved = true; });
        store.SetInt("number", 1);
        if (store.PerformSave() || isSaved || Version() != 1)
            _exit(1);
        if (std::distance(std::filesystem::directory_iterator(folder.path), {}) != 1)
            _exit(2); // leaves temporary files behind
        setrlimit(RLIMIT_FSIZE, &before);
        store.EndFrame(SaveStore::saveDelay - 1);
        if (isSaved)
            _exit(3); // writing must not be retried every frame
        store.EndFrame(2);
        _exit(isSaved ? 0 : 4);
    });
    int status;
    waitpid(game, &status, 0);
    EXPECT_EQ(WEXITSTATUS(status), 0);
    EXPECT_EQ(SaveStore(file).GetInt("number"), 1);
}

TEST_F(SaveStoreTest, WorksWithoutAccessToFolder)
{
    SaveStore(file).PerformSave();
    std::filesystem::permissions(folder.path, std::filesystem::perms::none);
    const pid_t game = Apart([&] {
        if (geteuid() == 0 && seteuid(65534) != 0) // root can access any folder
            _exit(1);
        SaveStore store(file);
        store.SetInt("number", 1);
        store.EndFrame(0);
        _exit(!store.HasKey("file-version") || store.GetInt("number") != 1 ? 2 : 0);
    });
    int status;
    waitpid(game, &status, 0);
    std::filesystem::permissions(folder.path, std::filesystem::perms::owner_all);
    EXPECT_TRUE(WIFEXITED(status));
    EXPECT_EQ(WEXITSTATUS(status), 0);
    EXPECT_EQ(Version(), 1);
}
