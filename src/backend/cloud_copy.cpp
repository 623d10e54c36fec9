#include "backend/cloud_copy.h"

#include "app/save_store.h"
#include "backend/base64.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/session.h"
#include "economy/economy.h"
#include "economy/packs.h"
#include "platform/clock.h"
#include "platform/device.h"
#include "platform/files.h"
#include "platform/http.h"
#include "platform/json.h"

#include <fstream>
#include <iterator>
#include <spdlog/spdlog.h>

namespace {

constexpr const char* folder = "config";
constexpr const char* name = "ES3File";

std::filesystem::path PathOfCopy(const std::filesystem::path& file)
{
    return file.parent_path() / "ES3File-Server.es3";
}

/// The last file that was replaced by a copy.
std::filesystem::path PathOfReplaced(std::filesystem::path file) { return file += ".before"; }

std::string Content(const std::filesystem::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator<char>(stream), {}};
}

/// Stores the server's copy next to the save file if its write count is at least `leastWrites`. Ignores an unreadable
/// copy. A copy whose economy is unreadable belongs to another version of the game, so it must not be overwritten on
/// the server. Returns whether the server's copy is newer, so that it must be kept. `packs` takes over the purchases of
/// an older one.
bool StoreIfNewer(const std::filesystem::path& file, const std::vector<StoredFile>& found, int leastWrites,
                  Packs* packs)
{
    const auto text = found.empty() ? std::nullopt : ReadJson<std::string>(found.front().text, "data");
    const std::string copy = text ? FromBase64(*text) : "";
    if (copy.empty() || copy == Content(file))
        return false;
    const std::filesystem::path place = PathOfCopy(file);
    try {
        ReplaceFile(place, copy);
        const auto writes = SaveStore::WritesOf(place);
        const bool isNewer = writes && *writes >= leastWrites;
        if (writes && !isNewer && packs)
            packs->TakeOver(SaveStore(place));
        if (!isNewer || !Economy::IsIn(SaveStore(place)))
            std::filesystem::remove(place);
        return isNewer;
    } catch (const std::exception& error) {
        spdlog::error("Cannot check the save file from the server: {}", error.what());
    }
    return false;
}

} // namespace

CloudCopy::CloudCopy(Session& session, SaveStore& save, Packs& packs, std::filesystem::path file)
    : session(session),
      save(save),
      packs(packs),
      file(std::move(file)),
      saved(save.onCacheSaved.Add([this] { hasChanged = true; }))
{
    packs.TakeOver(SaveStore(PathOfReplaced(this->file)));
}

void CloudCopy::Fetch(const Device& device, const AccountsServer& server, const std::function<void()>& wait)
{
    const auto start = device.clock.Now();
    const auto http = device.newHttp();
    Session session(server, PrefixGameId(DeviceId(device.secrets, device.id)), *http, device.secrets, start);
    bool isOver = false;
    const auto take = [&](const Response<std::vector<StoredFile>>& found) {
        isOver = true;
        if (found)
            StoreIfNewer(device.saveFile, *found, SaveStore::WritesOf(device.saveFile).value_or(0), nullptr);
    };
    FetchAccount(session, [&](const Response<data::User>& account) {
        isOver = !account;
        if (account)
            FetchFile(session, folder, name, take);
    });
    while (!isOver && device.clock.Now() < start + std::chrono::seconds(3)) {
        session.Update(0);
        wait();
    }
}

std::filesystem::path CloudCopy::ApplyFetched(const std::filesystem::path& file)
{
    std::error_code problem;
    if (file.empty() || !std::filesystem::exists(PathOfCopy(file), problem))
        return file;
    if (SaveStore::WritesOf(file) > SaveStore::WritesOf(PathOfCopy(file))) { // played on since the copy arrived
        std::filesystem::remove(PathOfCopy(file), problem);
        return file;
    }
    std::filesystem::rename(file, PathOfReplaced(file), problem); // the old file may not exist
    std::filesystem::rename(PathOfCopy(file), file, problem);
    spdlog::info("Loaded the newer save file of another device; the old file is {}", PathOfReplaced(file).string());
    return file;
}

void CloudCopy::Update(double seconds)
{
    const bool isWanted = stage == Stage::Unknown || (stage == Stage::IsNewest && hasChanged);
    if (retry.TryStart(seconds, isWanted && !session.Token().empty()))
        stage == Stage::Unknown ? Compare() : Send();
}

void CloudCopy::Compare()
{
    FetchFile(session, folder, name, [this](const Response<std::vector<StoredFile>>& files) {
        retry.Finish(bool(files));
        if (!files)
            return;
        const bool isOutdated = StoreIfNewer(file, *files, save.GetInt("file-version", 0) + 1, &packs);
        stage = isOutdated ? Stage::IsOutdated : Stage::IsNewest;
        hasChanged = true;
    });
}

void CloudCopy::Send()
{
    const std::string content = Content(file);
    hasChanged = false;
    if (content.empty())
        return retry.Finish(true);
    StoreFile(session, folder, name, ToText({{"data", ToBase64(content)}}), [this](const Response<Done>& done) {
        retry.Finish(bool(done));
        if (done)
            return;
        spdlog::error("Failed to upload file to Nakama: {}", done.failure.message);
        hasChanged = true;
    });
}
