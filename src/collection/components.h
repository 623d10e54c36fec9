#pragma once

#include "app/records.h"
#include "collection/records.h"
#include "ecs/marks.h"

#include <memory>

class WeaponPatterns;

// Pictures are named, and loaded by who shows them. Keys are the catalog's. One component a line, as a table.
// clang-format off

// Avatars, frames and titles.
struct CoreAvatar {};
struct CoreFrame {};
struct CoreTitle {};
struct AvatarSpriteAddressable { std::string value; };
struct FrameSpriteAddressable { std::string value; };
struct TitleLocalizationKey { std::string value; };
struct AvatarInventoryItem {};
struct FrameInventoryItem {};
struct EquipNewAvatar {};
struct EquipNewFrame {};
struct EquipNewTitle {};
struct PlayerAvatar { std::string avatarKey; };
struct PlayerFrame { std::string frameKey; };
struct TriggerBuyTransaction {};

// Filling their lists on the profile screen.
struct InstantiateAvatarTransactions : Message { std::vector<std::string> avatarTransactionKeys; };
struct InstantiateFrameTransactions { std::vector<std::string> frameTransactionKeys; };
struct InstantiateTitleTransactions { std::vector<std::string> tileTransactionKeys; };
struct MakeAvatarInventoryItemView {};
struct InstantiateAvatarInventoryItems : Message { std::vector<std::string> avatarInventoryItemKeys; };
struct InstantiateFrameInventoryItems { std::vector<std::string> frameInventoryKeys; };
struct InstantiateTileInventoryItems { std::vector<std::string> titleInventoryKeys; };

// Ship skins.
struct CoreShipSkin {};
struct CoreDestroyerSkin {};
struct CoreSubmarineSkin {};
struct CoreCruiserSkin {};
struct CoreKorvaneSkin {};
struct CoreCarrierSkin {};
struct ShipSkinKey { std::string value; };                  // the look's name, not the item's
struct ShipSkinSpriteAddressable { std::string value; };
struct SpriteVertical {};
struct EquipNewSkin {};

// The looks that the player's fleet wears.
struct PlayerDestroyerSkinKey { std::string value; };
struct PlayerSubmarineSkinKey { std::string value; };
struct PlayerCruiserSkinKey { std::string value; };
struct PlayerKorvaneSkinKey { std::string value; };
struct PlayerCarrierSkinKey { std::string value; };

// Filling the lists of the fleet screen.
struct LoadFleetViewsCache {};
struct FleetInstantiationCache {
    std::vector<std::string> destroyerKeys;
    std::vector<std::string> submarineKeys;
    std::vector<std::string> cruiserKeys;
    std::vector<std::string> korvaneKeys;
    std::vector<std::string> carrierKeys;
};
struct MakeFleetViews {};
struct InstantiateDestroyerTransactions : Message { std::vector<std::string> destroyerTransactionKeys; };
struct InstantiateSubmarineTransactions : Message { std::vector<std::string> submarineTransactionKeys; };
struct InstantiateCruiserTransactions : Message { std::vector<std::string> cruiserTransactionKeys; };
struct InstantiateKorvaneTransactions : Message { std::vector<std::string> korvaneTransactionKeys; };
struct InstantiateCarrierTransactions : Message { std::vector<std::string> carrierTransactionKeys; };

// Weapons as items. Times are turns.
struct CoreWeapon {};
struct WeaponName { std::string value; };                   // id of the text
struct WeaponLoadTime { int value; };
struct WeaponStartupTurn { int value; };
struct WeaponPattern { std::shared_ptr<WeaponPatterns> value; };
struct SmallIconSpriteAddressable { std::string value; };
struct BigIconSpriteAddressable { std::string value; };
struct WeaponInventoryItem {};
struct WeaponItemAlpha { float value; };

// The loadout.
struct WeaponLogic {};
struct EquippedWeaponsKeys { std::vector<std::string> value; };     // one for each of the four slots, empty when free
struct EquippedWeaponID { int value; };                     // its slot, from 0
struct ShowEquipMoreWeapon : Message { int value; };        // how many it takes

// Filling the list of the weapon screen.
struct LoadWeaponViewsCache {};
struct WeaponInstantiationCache { std::vector<std::string> weaponTransactionKeys; };
struct MakeWeaponView {};
struct InstantiateWeaponTransactions { std::vector<std::string> weaponTransactionKeys; };

// Choosing a slot for a new weapon when all are taken.
struct ReplaceWeaponTarget {};                              // the new weapon
struct ReplaceTargetWeaponWithMe {};                        // the weapon that makes room
struct ShowReplaceWeapon : Message { std::string value; };  // picture of the new weapon
struct InWeaponRepalcement { std::string instantiatedObject; };     // the same while the choice is open
struct PlayFinalWeaponReplaceFeel { std::string destinationValue; };
struct PlayReplaceFeelForWeapons {};
struct StopFeelForWeaponReplace {};
struct LockEquippedWeapons {};
struct UnlockEquippedWeapons : Message {};

// The information panel of a weapon.
struct WeaponInfo { data::WeaponInfo value; };
struct WeaponInfoFeelAddress { std::string value; };
struct DestroyWeaponInfoFeel {};
struct IslandSideViewSwitch : Message { SwitchEnum value; };
