#include "backend/scores.h"

#include "app/save_store.h"
#include "backend/base64.h"
#include "backend/session.h"
#include "platform/headless.h"

#include <gtest/gtest.h>

/// For a player without a record, some servers return those of others.
TEST(ScoresTest, OnlyOwnRecordCounts)
{
    const struct {
        const char* owner;
        const char* sent;
    } cases[] = {{"sara", R"({"score":712})"}, {"omid", R"({"score":12})"}};
    for (const auto& [owner, sent] : cases) {
        SCOPED_TRACE(owner);
        ManualClock clock;
        ManualHttp http;
        MemoryPreferences secrets;
        secrets.Set("nakama.session", "head." + ToBase64(R"({"uid":"sara","exp":99999999999})") + ".seal");
        Session session({"https://sea", "key"}, "device-0001", http, secrets, clock.now);
        SaveStore save;
        Scores scores(session, save, clock);
        scores.Update(0, 12);
        scores.Update(0, 24);
        ASSERT_EQ(http.pending.size(), leaderboardNames.size()) << "one request per board at a time";
        http.Reply(200, std::string(R"({"records":[{"rank":"3","score":"700","owner_id":")") + owner + R"("}]})");
        scores.Update(0, 24);
        ASSERT_EQ(http.pending.size(), leaderboardNames.size());
        EXPECT_EQ(http.pending.back().request.method, "POST");
        EXPECT_EQ(http.pending.back().request.json, sent);
    }
}
