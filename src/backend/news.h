#pragma once

class App;

/// Hands over what the accounts server has answered and told since the last frame. What it told unasked are Core
/// entities for this frame: `Connected`, `ChatJoined`, `ChatRefused`, `NakamaRecievedChannelMessage` and
/// `NakamaNotificationRecieved`.
void HearAccountsServer(App& app, float seconds);
