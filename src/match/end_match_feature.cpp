#include "app/app.h"
#include "app/navigator.h"
#include "board/components.h"
#include "match/components.h"
#include "match/features.h"
#include "match/rules.h"

namespace {

void PlayerQuiteGameSystem(App& app, const Entities& quits)
{
    const Entity player = app.game.Find<PlayerID>(quits.front().Get<PlayerQuiteGame>().value);
    if (player && !IsDecided(app.game))
        ProposeDeserter(app.game, player);
}

void OpponentQuiteGameSystem(App& app, const Entities& quits)
{
    const Entity self = app.game.Holder<SelfPlayer>();
    if (self && quits.front().Get<PlayerQuiteGame>().value != self.Get<PlayerID>().value)
        app.navigator.Send("GameBoard", "OpponentLeftTheRoom");
}

void DisConnectInMatchMakingSystem(App& app, const Entities&) { app.navigator.Send("GameBoard", "BackToMainMenu"); }

void SelfPLayerDisConnectInMatchSystem(App& app, const Entities&) { app.navigator.Send("GameBoard", "SelfDisconnect"); }

void OpponentDisConnectInMatchSystem(App& app, const Entities&)
{
    app.navigator.Send("GameBoard", "OpponentDisconnect");
}

} // namespace

Feature EndMatchFeature(App& app)
{
    return Feature(app)
        .On<PlayerQuiteGameSystem>(app.game.Added<PlayerQuiteGame>())
        .On<OpponentQuiteGameSystem>(app.game.Added<PlayerQuiteGame>())
        .On<DisConnectInMatchMakingSystem>(app.game.Added<DisConnectInMatchMaking>())
        .On<SelfPLayerDisConnectInMatchSystem>(app.game.Added<DisConnectLose>())
        .On<OpponentDisConnectInMatchSystem>(app.game.Added<DisConnectWin>());
}
