#pragma once

#include "backend/retrying_fetch.h"
#include "clans/records.h"

class App;
class BadWords;
struct ChatChannel;
struct ChatEntry;

/// The chat of the player's clan. Messages missed during an interruption are loaded from the history.
class ClanChat {
public:
    /// All arguments must outlive this object. The constructor does not use them yet.
    ClanChat(App& app, ClanPage& page, const BadWords& badWords) : app(app), page(page), badWords(badWords) {}

    /// Joins the chat. Retries are automatic unless the server refuses.
    void Join(const std::string& clanId);
    /// Call when the player has joined a chat, for the first time or again. Returns false if it belongs to another
    /// clan.
    bool Enter(const ChatChannel& chat);
    void Leave();

    /// Returns false if the text is blank or another one is being sent.
    bool Say(const std::string& text);
    void DeleteMessage(const std::string& messageId);

    /// Returns false if the message belongs to another chat.
    bool Handle(const ChatEntry& message);
    /// Call every frame.
    void Update(double seconds);

private:
    void LoadHistory();
    void ApplyHistory(const std::vector<ChatEntry>& past);
    /// Notifies the screens, and again when the senders' profiles are loaded.
    void Show(const std::vector<std::string>& senders = {});

    App& app;
    ClanPage& page;
    const BadWords& badWords;
    std::string clan, channel; ///< `channel` is empty until the chat is joined
    RetryingFetch history;
    std::vector<std::string> newSenders; ///< senders of the messages received in this frame
};
