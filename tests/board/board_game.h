#pragma once

#include "board/components.h"
#include "board/features.h"
#include "board/fleet.h"
#include "board/input.h"
#include "board/lookup.h"
#include "ecs/feature.h"
#include "headless_game.h"

/// The boards alone, frame by frame, and the player's hand on them.
struct BoardGame {
    explicit BoardGame(std::uint32_t seed = 1) : app(device, realtime::LinkTo(rooms), Random(seed)) {}

    void Frame(int times = 1)
    {
        for (; times > 0; --times) {
            features.Run();
            app.game.Tell();
            app.game.EndFrame();
            app.ui.EndFrame();
        }
    }

    Entity Ship(int id) { return GetShip<BoardSetUpShip>(app.game, id); }
    Entity Tile(int id) { return GetTile<BoardSetUpTile>(app.game, id); }

    void Drag(int ship, Vector place)
    {
        input.BeginDrag(ship);
        input.DragTo(ship, place);
    }

    /// Drags the ship to where its head lies on this tile, and lets it go.
    void Drop(int ship, int head)
    {
        Drag(ship, Above(ship, head));
        input.EndDrag(ship);
    }

    Vector Above(int ship, int head)
    {
        return PositionOf(
            ShipPosition{IDToIndex(head), GameConfig::ShipsLength[ship],
                         Ship(ship).Has<ShipVertical>() ? Orientation::Vertical : Orientation::Horizontal});
    }

    /// The marks on the set-up board, row by row: "00....../.111...."; empty rows at the end are left out.
    std::string Marks()
    {
        std::string picture;
        for (int row = 0; row < GameConfig::BoardSize; ++row) {
            for (int column = 0; column < GameConfig::BoardSize; ++column) {
                const Entity tile = Tile(IndexToID({row, column}));
                picture += tile.Has<ShipMarker>() ? static_cast<char>('0' + tile.Get<ShipMarker>().value) : '.';
            }
            picture += '/';
        }
        while (picture.ends_with("......../"))
            picture.resize(picture.size() - 9);
        return picture;
    }

    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app;
    InputService input{app};
    Feature features = Feature(app)
                           .Include(RestoreBoardsFeature(app))
                           .Include(SelfPlayerFeature(app))
                           .Include(OtherPlayerFeature(app))
                           .Include(ShipFeature(app))
                           .Include(TileFeature(app));
};
