#include "board/commands.h"

#include "app/app.h"
#include "board/components.h"

namespace {

template <class Act>
void Change(App& app, Act act)
{
    if (!app.game.Has<SetUpFleet>())
        return;
    SetUpBoard fleet = app.game.Get<SetUpFleet>().value;
    act(fleet);
    app.game.Replace<SetUpFleet>(fleet);
}

} // namespace

void DealFleet(App& app)
{
    const Fleet seats = RandomFleet(app.random);
    if (app.game.Has<SetUpFleet>())
        Change(app, [&](SetUpBoard& fleet) { fleet.Deal(seats); });
    else
        app.game.Replace<SetUpFleet>(SetUpBoard(seats));
}

void CarryShip(App& app, int ship, Vector middle)
{
    Change(app, [&](SetUpBoard& fleet) { fleet.Carry(ship, middle); });
}

bool DropShip(App& app, int ship)
{
    bool isWhereDropped = false;
    Change(app, [&](SetUpBoard& fleet) { isWhereDropped = fleet.Drop(ship, app.random); });
    return isWhereDropped;
}

void TurnShip(App& app, int ship)
{
    Change(app, [&](SetUpBoard& fleet) { fleet.Turn(ship, app.random); });
}

std::optional<int> StartSearch(App& app)
{
    if (!app.game.Has<SetUpFleet>())
        return 0;
    SetUpBoard fleet = app.game.Get<SetUpFleet>().value;
    if (const std::optional<int> missing = fleet.Missing())
        return missing;
    for (int ship = 0; ship < GameConfig::ShipCount; ++ship)
        if (fleet[ship].isInHand) // held by another finger
            fleet.Drop(ship, app.random);
    app.game.Replace<SetUpFleet>(fleet);
    PublishFleet(app.game, ToShipData(fleet.Seats(), true));
    return {};
}

void PublishFleet(Context& game, ShipData fleet)
{
    for (const Entity record : game.With<PublishedFleet>())
        if (record.Get<PublishedFleet>().value.isHuman == fleet.isHuman)
            return record.Replace<PublishedFleet>(std::move(fleet));
    game.Create().Add<PublishedFleet>(std::move(fleet));
}
