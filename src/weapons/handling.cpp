#include "weapons/handling.h"

#include "board/aim.h"

void Aim(Entity weapon, int tile)
{
    const data::Pattern& pattern = *weapon.Get<CurrentPattern>().value;
    weapon.Replace<WeaponCenter>(IndexToID(MoveOntoBoard(pattern, IDToIndex(tile))));
}

void TurnPattern(Entity weapon, const WeaponPatterns::Pattern& pattern)
{
    weapon.Replace<CurrentPattern>(pattern);
    Aim(weapon, weapon.Get<WeaponCenter>().value);
}
