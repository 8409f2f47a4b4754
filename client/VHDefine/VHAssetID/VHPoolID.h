/*
 * Turns the number of an object into the key of its pool by adding the base of its kind. Numbers
 * that are equal in two kinds thus stay apart: 20000220 becomes 30020000220 as an effect and
 * 70020000220 as a bullet. The keys need 64 bits, since even the lowest base is beyond a 32-bit
 * integer.
 */
#pragma once

#include <cstdint>

// The numbers of object pools: a range for each kind of object, wide enough for any 32-bit key
// below a thousand million.
struct VHPoolID {
  static constexpr std::int64_t PI_PC_SKELETON = 20000000000;
  // Only a thousand million above the skeletons, where the other bases are ten or nine thousand
  // million apart.
  static constexpr std::int64_t PI_P_SHOP_FLAG = 21000000000;
  static constexpr std::int64_t PI_EFFECT = 30000000000;
  static constexpr std::int64_t PI_DROP_ITEM = 40000000000;
  static constexpr std::int64_t PI_PET = 50000000000;
  static constexpr std::int64_t PI_VEHICLE = 60000000000;
  static constexpr std::int64_t PI_BULLET = 70000000000;
  static constexpr std::int64_t PI_UI_OBJ = 80000000000;
  static constexpr std::int64_t PI_BATTLE_FX = 90000000000;

  // Tribe 2 and gender 1 give 20000000021. The gender has the last digit to itself, so it must
  // stay below 10.
  static constexpr std::int64_t GetPCSkeltonPoolID(int tribe, int gender) {
    return PI_PC_SKELETON + tribe * 10 + gender;
  }
  static constexpr std::int64_t GetPrivateShopFlagPoolID(int tribe) {
    return PI_P_SHOP_FLAG + tribe;
  }
  // A negative number would fall into the range below: effect -1 would give 29999999999, among the
  // keys that start at PI_P_SHOP_FLAG.
  static constexpr std::int64_t GetEffectPoolID(int effectID) { return PI_EFFECT + effectID; }
  static constexpr std::int64_t GetDropItemPoolID(int itemIndex) {
    return PI_DROP_ITEM + itemIndex;
  }
  static constexpr std::int64_t GetPetPoolID(int petID) { return PI_PET + petID; }
  static constexpr std::int64_t GetVehiclePoolID(int vehicleIndex) {
    return PI_VEHICLE + vehicleIndex;
  }
  static constexpr std::int64_t GetBulletPoolID(int bulletID) { return PI_BULLET + bulletID; }
  // An asset used both here and as a battle effect gets two separate pools.
  static constexpr std::int64_t GetUIObjPoolID(int assetID) { return PI_UI_OBJ + assetID; }
  static constexpr std::int64_t GetBattleFxPoolID(int assetID) { return PI_BATTLE_FX + assetID; }
};
