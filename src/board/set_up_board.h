#pragma once

#include "board/fleet.h"

/// The player's fleet before a match, ship by ship in the hand or on its seat. One that is dropped where it does not
/// fit goes back to its seat. It loses that when it is carried off the board, and is then dealt another.
class SetUpBoard {
public:
    struct Ship {
        Vector middle; ///< where it is now, in the hand too
        Orientation orientation = Orientation::Horizontal;
        std::optional<ShipPosition> seat;
        bool isInHand = false;
        bool isUnwieldy = false; ///< had no room to turn once: dealt alone, it comes to lie the other way
    };
    /// Where a ship in the hand would lie if it were dropped now.
    struct Berth {
        ShipPosition position;
        bool isFree = false;
    };

    explicit SetUpBoard(const Fleet& seats) { Deal(seats); }

    const Ship& operator[](int ship) const { return ships.at(ship); }
    /// None beside the board, or across its edge.
    std::optional<Berth> BerthOf(int ship) const;
    /// The first ship without a seat, if any.
    std::optional<int> Missing() const;
    /// Fails while a ship is missing.
    Fleet Seats() const;

    void Carry(int ship, Vector middle);
    /// False when it could not stay there.
    bool Drop(int ship, Random& random);
    /// About one of its own tiles, or to anywhere when there is no room. Does nothing in the hand.
    void Turn(int ship, Random& random);
    void Deal(const Fleet& seats);

private:
    TileSet TakenByOthers(int ship) const;
    void Sit(int ship, const ShipPosition& seat);
    void SitAnywhere(int ship, Random& random);

    std::array<Ship, GameConfig::ShipCount> ships;
};
