#include "backend/cloud_copy.h"

#include "app/json.h"
#include "backend/base64.h"
#include "backend/operations.h"
#include "backend/session.h"
#include "economy/save_store.h"
#include "platform/files.h"

#include <fstream>
#include <iterator>
#include <spdlog/spdlog.h>

namespace {

constexpr const char* folder = "config";
constexpr const char* name = "ES3File";

std::filesystem::path PlaceOfCopy(const std::filesystem::path& file)
{
    return file.parent_path() / "ES3File-Server.es3";
}

int Writes(const SaveStore& store) { return store.GetInt("file-version", 0); }

} // namespace

CloudCopy::CloudCopy(Session& session, SaveStore& save, std::filesystem::path file)
    : session(session), save(save), file(std::move(file)), saved(save.onCacheSaved.Add([this] { isOwed = true; }))
{
}

std::filesystem::path CloudCopy::Settle(const std::filesystem::path& file)
{
    if (file.empty() || !std::filesystem::exists(PlaceOfCopy(file)))
        return file;
    std::filesystem::path before = file;
    before += ".before";
    std::error_code problem;
    std::filesystem::rename(file, before, problem); // there may be none
    std::filesystem::rename(PlaceOfCopy(file), file, problem);
    spdlog::info("The player goes on where he was on another device; the old file is {}", before.string());
    return file;
}

void CloudCopy::Update(double seconds)
{
    retry.Pass(seconds);
    if (isAsking || !retry.IsDue() || session.Token().empty())
        return;
    if (stage == Stage::Unknown)
        Compare();
    else if (stage == Stage::Leading && isOwed)
        Send();
}

void CloudCopy::Compare()
{
    isAsking = true;
    FetchFile(session, folder, name, [this](const Answer<std::vector<StoredFile>>& files) {
        isAsking = false;
        if (!files)
            return retry.Fail();
        retry = {};
        const auto text = files->empty() ? std::nullopt : ReadJson<std::string>(files->front().text, "data");
        const bool isNewer = text && IsNewer(FromBase64(*text));
        stage = isNewer ? Stage::Outrun : Stage::Leading;
        isOwed = true;
    });
}

/// A newer one stays beside the save file. One that can't be read is none.
bool CloudCopy::IsNewer(const std::string& copy)
{
    const std::filesystem::path place = PlaceOfCopy(file);
    try {
        ReplaceFile(place, copy);
        const SaveStore found(place);
        if (found.DamagedFile().empty() && Writes(found) > Writes(save))
            return true;
        std::filesystem::remove(found.DamagedFile().empty() ? place : found.DamagedFile());
    } catch (const std::exception& error) {
        spdlog::error("The server's save file can't be looked at: {}", error.what());
    }
    return false;
}

void CloudCopy::Send()
{
    std::ifstream stream(file, std::ios::binary);
    const std::string content(std::istreambuf_iterator<char>(stream), {});
    isOwed = false;
    if (content.empty())
        return;
    isAsking = true;
    StoreFile(session, folder, name, ToText({{"data", ToBase64(content)}}), [this](const Answer<Done>& done) {
        isAsking = false;
        if (done) {
            retry = {};
            return;
        }
        spdlog::warn("The server's copy of the save file is old: {}", done.failure.message);
        isOwed = true;
        retry.Fail();
    });
}
