#pragma once

#include "board/records.h"

#include <string>
#include <string_view>

class App;

/// What a player does on the screens of the menus, the set-up board and a match, as state that the game acts on in its
/// next frame. Every control calls one of these, and so does a test. Positions are in the units of the board, ships are
/// named by their id.
class InputService {
public:
    explicit InputService(App& app) : app(app) {}

    // The set-up board.
    void InstantiateBoardSetUp(); ///< harmless when it stands
    void BeginDrag(int ship);
    void DragTo(int ship, Vector place); ///< where its middle is now
    void EndDrag(int ship);
    void ShipClicked(int ship); ///< turns it, unless it is being dragged
    void RandomButton();
    void CleanUpButton();
    void StartButton();
    void CancelMatchMaking();

    // A match.
    void AimAt(Vector place); ///< on the opponent's board
    void NextPattern();
    void FireButton();
    void QuiteGame();
    void StartReconnect();
    void CancelReconnect();
    void PlayAgainSelected();
    void ResetGameContext();

    // The menus.
    void CheckSelectedIsland();
    void IsEquippedWeaponsValid();
    void GoToMapSelectionMenu();
    void GoToShop();
    void GoToShopNotEnoughCoin();
    void CheckBoxSound();
    void LanguageToggle(std::string_view language); ///< "en" or "fa", while the settings are there
    void SetUsername(std::string name);

private:
    App& app;
};
