/*
 * Holds one player's slot and record and places it in the scene. Initialize prepares the actor
 * once; after that Set fills the slot and Off empties it, as players come and go. Begin takes a
 * whole action record and CHANGE_ACTION only a new number, but both store it first, then play the
 * motion, then call ON_ACTION_CHANGE, which reads the stored action. The simulation works on the
 * record's place, while UpdateTransform shows that place plus a lag that fades away.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"

#include <algorithm>
#include <cmath>

#include "client/VHApp/VHLayer.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"

using engine::Vec3;

COMPONENT(VHPlayerActor);

void VHPlayerActor::Initialize(VHGame& ownerGame, int clientIndex) {
  _OwnerGame = &ownerGame;
  // Has to come before the body is made, because IsMyPlayer reads it to choose the layer.
  ClientIndex = clientIndex;
  _Body.Make(Owner(), IsMyPlayer() ? VHLayer::MY_PLAYER : VHLayer::PLAYER);
  Owner().SetActive(false);
}

static bool IsDeath(int actionIndex) {
  return actionIndex == VHPCA::DIE || actionIndex == VHPCA::RIDE_DIE;
}

void VHPlayerActor::Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_AVATAR& avatarInfo) {
  Owner().SetActive(true);
  TakeSlot(objectIndex, uniqueNumber);
  TakeRecord(avatarInfo);
  CountryCode = VHRegionUtil::GET_COUNTRY_CODE(AvatarInfo.mWorldNumber);
  _PrevFront = Action().mFront + 50;  // so that it turns at once
  _Lag = {};
  // Must precede Begin, or the new player's first action would be compared with the last one of
  // whoever held the slot before.
  Actions.Reset();
  View.Show();
  const bool lies = IsDeath(Action().mIndex);
  if (lies) Action().mSpeed = 0;
  Begin(Action());
  // Whoever was dead already when it came into view is shown lying, not falling again.
  if (lies)
    View.SetAnimToEnd();
  else if (AvatarInfo.mInvincibilityState[0] == 1)
    View.PlayInvincibleEffect(static_cast<float>(AvatarInfo.mInvincibilityState[1]));
}

void VHPlayerActor::TakeRecord(const G_OBJECT_FOR_AVATAR& avatarInfo) {
  AvatarInfo = avatarInfo;
  if (AvatarInfo.mWeapon < 1 || AvatarInfo.mWeapon > 3) AvatarInfo.mWeapon = 0;  // actions add it
}

void VHPlayerActor::Off() {
  FreeSlot();
  View.Hide();
  Owner().SetActive(false);
}

void VHPlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  // Others run on between two reports, so each report finds them a little beside their way. They
  // glide back to it; what is far away was a leap.
  constexpr float kLeap = 2;
  const Vec3 before = GetCoord1();
  Begin(actionInfo);
  // Keeps the shown place unchanged at the moment of the report: shown at 10 and reported at 10.5,
  // the lag becomes -0.5 and the sum is still 10.
  _Lag += before - GetCoord1();
  if (IsMyPlayer() || _Lag.SqrLength() > kLeap * kLeap) _Lag = {};
}

void VHPlayerActor::Begin(const G_ACTION_INFO& action) {
  AvatarInfo.mG_ACTION_INFO = action;
  View.PLAY_MOTION(action.mIndex);
  ON_ACTION_CHANGE();
}

void VHPlayerActor::CHANGE_ACTION(int actionIndex) {
  AvatarInfo.mG_ACTION_INFO.mIndex = actionIndex;
  View.PLAY_MOTION(actionIndex);
  ON_ACTION_CHANGE();
}

void VHPlayerActor::UpdateTransform(float deltaTime) {
  constexpr float kCatchUp = 10;  // a second
  if (_Lag != Vec3{}) {
    // A frame of 0.02 seconds leaves 80 percent of the lag. The floor at 0 keeps a frame longer
    // than 0.1 seconds from throwing the player past its place.
    _Lag = _Lag * std::max(0.f, 1 - deltaTime * kCatchUp);
    if (_Lag.SqrLength() < 1e-6f) _Lag = {};
  }
  Owner().SetLocalPosition(GetCoord1() + _Lag);
  const float front = Action().mFront;
  // The angle is stored only when it is shown, so slow turns add up until they exceed one degree.
  if (std::fabs(front - _PrevFront) <= 1) return;
  _PrevFront = front;
  Owner().SetLocalRotation(engine::Quat::Euler({0, front, 0}));
}

void VHPlayerActor::ResetEquipInfo(int equipInfoIndex, const ITEM_FACTOR& itemFactor) {
  constexpr int kWeapon = 5;
  if (equipInfoIndex < 0 || equipInfoIndex >= std::ssize(AvatarInfo.mEquipInfo)) return;
  const VH_ITEM_DATA* item = nullptr;
  if (equipInfoIndex == kWeapon && VHItemDataTable::TRY_GET_ITEM_DATA(itemFactor.mIndex, item))
    AvatarInfo.mWeapon = VHItemUtil::GetWeaponType(item->mSort);
  AvatarInfo.mEquipInfo[equipInfoIndex] = itemFactor;
  View.ResetEquipItem(equipInfoIndex);
  if (equipInfoIndex == kWeapon) OnWeaponChanged();
}

// Each kind of weapon is held in its own way.
void VHPlayerActor::OnWeaponChanged() {
  // Each number starts a block of three actions, one for each weapon. With weapon 2 the first
  // block gives 3 - 1 + 2 = 4, so a player in action 3 or 5 changes to 4; weapon 0 gives the
  // number just before the block.
  for (const int first : {3, 7, 28}) {
    const int held = first - 1 + AvatarInfo.mWeapon;
    if (Action().mIndex >= first && Action().mIndex < first + 3 && Action().mIndex != held)
      return CHANGE_ACTION(held);
  }
}
