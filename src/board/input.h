#pragma once

#include "board/records.h"

class App;

/// What a player does on the set-up board, as state that the game acts on in its next frame. Positions are in the units
/// of the board, ships are named by their id.
class InputService {
public:
    explicit InputService(App& app) : app(app) {}

    void InstantiateBoardSetUp(); ///< harmless when it stands
    void BeginDrag(int ship);
    void DragTo(int ship, Vector place); ///< where its middle is now
    void EndDrag(int ship);
    void ShipClicked(int ship); ///< turns it, unless it is being dragged
    void RandomButton();
    void CleanUpButton();
    void StartButton();

private:
    App& app;
};
