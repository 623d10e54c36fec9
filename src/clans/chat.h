#pragma once

#include "backend/errand.h"
#include "clans/records.h"

class App;
class BadWords;
struct ChatChannel;
struct ChatEntry;

/// The chat of the player's clan. What was said while he was away is read when he comes back.
class ClanChat {
public:
    /// All have to outlive it, and are only used later.
    ClanChat(App& app, ClanPage& page, const BadWords& badWords) : app(app), page(page), badWords(badWords) {}

    /// Asks the server to be let in. Once is enough, unless it refuses.
    void Join(const std::string& clanId);
    /// He is let in, for the first time or again. False when it is another clan's.
    bool Enter(const ChatChannel& chat);
    void Leave();

    /// False for a blank text, and while another is on its way.
    bool Say(const std::string& text);
    void TakeBack(const std::string& messageId);

    /// False when it was said in another chat.
    bool Hear(const ChatEntry& message);
    /// To be called every frame.
    void Update(double seconds);

private:
    void LoadHistory();
    void TakeHistory(const std::vector<ChatEntry>& past);
    /// Tells the screens of it, and once more when the senders' profiles are there.
    void Show(const std::vector<std::string>& senders = {});

    App& app;
    ClanPage& page;
    const BadWords& badWords;
    std::string clan, channel; ///< the latter when he is in
    Errand history;
    std::vector<std::string> heard; ///< whose messages came in this frame
};
