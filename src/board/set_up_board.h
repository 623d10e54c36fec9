#pragma once

#include "board/fleet.h"

/// The player's fleet before a match. Each ship has a seat, its place on the board, and can be dragged. A ship dropped
/// where it does not fit returns to its seat. A ship dragged off the board loses its seat, and gets a random one when
/// it is dropped.
class SetUpBoard {
public:
    struct Ship {
        Vector middle; ///< current position, even while dragged
        Orientation orientation = Orientation::Horizontal;
        std::optional<ShipPosition> seat;
        bool isInHand = false;
        bool couldNotTurn = false; ///< could not be rotated in place; each random seat now changes its orientation
    };
    /// Where a dragged ship would be placed if it were dropped now.
    struct Berth {
        ShipPosition position;
        bool isFree = false;
    };

    explicit SetUpBoard(const Fleet& seats) { Deal(seats); }

    const Ship& operator[](int ship) const { return ships.at(ship); }
    /// Returns nothing if the ship is outside the board or across its edge.
    std::optional<Berth> BerthOf(int ship) const;
    /// The first ship without a seat, if any.
    std::optional<int> Missing() const;
    /// Throws if a ship has no seat.
    Fleet Seats() const;

    void Carry(int ship, Vector middle);
    /// Returns false if the ship did not fit there.
    bool Drop(int ship, Random& random);
    /// Rotates the ship around one of its own tiles, or moves it anywhere if there is no room. Does nothing while it is
    /// dragged.
    void Turn(int ship, Random& random);
    void Deal(const Fleet& seats);

private:
    TileSet TakenByOthers(int ship) const;
    void Sit(int ship, const ShipPosition& seat);
    void SitAnywhere(int ship, Random& random);

    std::array<Ship, GameConfig::ShipCount> ships;
};
