#include "simulated_players.h"

#include "backend/base64.h"

#include <fmt/format.h>

namespace accounts {

namespace {

struct Clan {
    const char* name;
    const char* description;
    const char* province;
    int members;
};

constexpr Clan clans[] = {
    {"لنگرهای خلیج فارس", "هر شب یک نبرد، هر جمعه یک پیروزی.", "22", 9},
    {"Storm Riders", "We sail when others hide.", "07", 7},
    {"ملوانان خزر", "تازه‌کارها، خوش آمدید!", "01", 6},
    {"Night Watch", "Quiet, patient, deadly.", "03", 5},
    {"مرواریدهای کیش", "دوستی، بازی، دریا.", "22", 4},
};

class Client {
public:
    Client(Server& server, const std::string& key, const std::string& device) : server(server)
    {
        authorization = "Basic " + ToBase64(key + ":");
        const Json session = Send("POST", "/v2/account/authenticate/device?create=true", {{"id", device}});
        authorization = "Bearer " + Text(session, "token");
        id = Text(Send("GET", "/v2/account")["user"], "id");
        isNew = session.contains("created");
    }

    Json Send(const char* method, const std::string& address, const Json& body = {})
    {
        return server.Handle({method, address, authorization, body.is_null() ? "" : body.dump()}).json;
    }

    std::string id;
    bool isNew = false;

private:
    Server& server;
    std::string authorization;
};

void SubmitScores(Client& client, int level, std::size_t number)
{
    const std::int64_t week = 12 * (level + std::int64_t(number % 7));
    for (const auto& [board, score] : {std::pair("weekly", week), {"monthly", 3 * week}, {"global", 11 * week}}) {
        const std::string address = fmt::format("/v2/leaderboard/korvane_{}", board);
        if (client.Send("GET", address + "/owner/" + client.id).empty())
            client.Send("POST", address, {{"score", score}});
    }
}

/// Returns the id of the new clan.
std::string CreateClan(Client& client, const Clan& clan, std::size_t badge)
{
    const Json group = client.Send("POST", "/v2/group",
                                   {{"name", std::string("korvane_") + clan.name},
                                    {"description", clan.description},
                                    {"avatar_url", std::to_string(badge)},
                                    {"lang_tag", clan.province},
                                    {"open", true},
                                    {"max_count", 50}});
    const Json level = {{"group_id", group["id"]}, {"metadata", R"({"requiredLevel":"1"})"}};
    client.Send("POST", "/v2/rpc/update_group_metadata", level.dump());
    return group["id"];
}

} // namespace

void AddSimulatedPlayers(Server& server, const std::string& key, const std::vector<SimulatedPlayer>& players)
{
    std::string clan; // the clan that is being filled
    std::size_t clansCreated = 0;
    int seats = 0; // left in `clan`
    for (std::size_t number = 0; number < players.size(); ++number) {
        const SimulatedPlayer& player = players[number];
        Client client(server, key, fmt::format("korvane_extra_{:03}", number));
        SubmitScores(client, player.level, number);
        if (!client.isNew)
            continue;
        client.Send(
            "PUT", "/v2/account",
            {{"username", "korvane_" + client.id}, {"display_name", player.name}, {"avatar_url", player.profile}});
        if (seats > 0) {
            client.Send("POST", fmt::format("/v2/group/{}/join", clan));
            --seats;
        } else if (clansCreated < std::size(clans)) {
            clan = CreateClan(client, clans[clansCreated], clansCreated);
            seats = clans[clansCreated++].members - 1;
        }
    }
}

} // namespace accounts
