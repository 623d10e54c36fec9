#include "board/input.h"

#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/lookup.h"
#include "match/components.h"
#include "online/components.h"
#include "platform/haptics.h"
#include "platform/sound.h"
#include "player/components.h"
#include "progression/components.h"
#include "weapons/components.h"

void InputService::InstantiateBoardSetUp() { app.game.Create().Set<::InstantiateBoardSetUp>(); }

void InputService::BeginDrag(int id)
{
    if (const Entity ship = GetShip<BoardSetUpShip>(app.game, id)) {
        ship.Clear<ShipDragEnded>();
        ship.Set<ShipDragBegan>();
    }
}

void InputService::DragTo(int id, Vector place)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship.Has<ShipDragBegan>()) {
        ship.Replace<ShipPositionOnBoard>(place);
        ship.Set<ShipPositionChanged>();
    }
}

void InputService::EndDrag(int id)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship.Has<ShipDragBegan>()) {
        ship.Clear<ShipDragBegan>();
        ship.Set<ShipDragEnded>();
    }
}

void InputService::ShipClicked(int id)
{
    const Entity ship = GetShip<BoardSetUpShip>(app.game, id);
    if (ship && !ship.Has<ShipDragBegan>())
        ship.Set<::ShipClicked>();
}

void InputService::RandomButton() { app.game.Create().Set<RandomAll>(); }
void InputService::CleanUpButton() { app.game.Set<CleanUpInBoardSetUp>(); }
void InputService::StartButton() { app.game.Create().Set<CheckIfAllShipsAreSet>(); }
void InputService::CancelMatchMaking() { app.core.Set<::CancelMatchMaking>(); }

void InputService::AimAt(Vector place)
{
    if (const Entity weapon = app.game.Holder<CurrentWeapon>())
        weapon.Replace<MoveWeaponByPosition>(place);
}

void InputService::NextPattern()
{
    if (const Entity tile = app.game.Holder<Center>())
        tile.Set<EnableNextPattern>();
}

void InputService::FireButton() { app.game.Create().Set<::FireButton>(); }

void InputService::QuiteGame()
{
    if (const Entity self = app.game.Holder<SelfPlayer>())
        app.game.Replace<SelfPlayerWantToQuiteGame>(self.Get<PlayerID>().value);
}

void InputService::StartReconnect() { app.game.Set<::StartReconnect>(); }
void InputService::CancelReconnect() { app.game.Set<::CancelReconnect>(); }
void InputService::PlayAgainSelected() { app.core.Set<::PlayAgainSelected>(); }
void InputService::ResetGameContext() { app.core.Set<::ResetGameContext>(); }

void InputService::CheckSelectedIsland()
{
    const int island = app.core.Get<SelectedIslandID>().value;
    const Entity request = app.core.Create();
    request.Add<RequestToUseMap>(island);
    request.Set<CheckInternetConnection>();
    request.Set<BoosterPassCheck>();
}

void InputService::IsEquippedWeaponsValid()
{
    InstantiateBoardSetUp(); // it leads to the board, which after the start of the application nobody has built yet
    app.game.Create().Set<CheckEquippedWeaponsNumber>();
}

void InputService::GoToMapSelectionMenu()
{
    app.game.Holder<Game>().Replace<CleanUpGame>(GameCleanUp::MapSelection);
    CleanUpButton();
}

void InputService::GoToShop()
{
    ResetGameContext();
    app.navigator.Send("Landing", "Menu");
}

void InputService::GoToShopNotEnoughCoin() { app.navigator.Send("Landing", "Shop"); }

void InputService::CheckBoxSound()
{
    app.sound.Play("click");
    app.haptics.LightImpact();
}

void InputService::LanguageToggle(std::string_view language)
{
    const Entity settings = app.core.Holder<Setting>();
    if (settings && (language == "en" || language == "fa"))
        settings.Replace<PlayerLanguage>(std::string(language));
}

void InputService::SetUsername(std::string name)
{
    app.core.Holder<MainPlayer>().Replace<PlayerUsername>(std::move(name));
}
