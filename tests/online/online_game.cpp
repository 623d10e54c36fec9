#include "online/online_game.h"

#include "board/fleet.h"

void OnlineGame::Search()
{
    app.game.Create().Add<PlayerShipDataToPhoton>(ToShipData(RandomFleet(app.random), true));
}
