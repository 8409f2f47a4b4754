#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"

#include "client/VHApp/VHLayer.h"

COMPONENT(VHPlayerActor);

void VHPlayerActor::Initialize(VHGame& ownerGame, int clientIndex) {
  _OwnerGame = &ownerGame;
  ClientIndex = clientIndex;
  Owner().SetLayer(IsMyPlayer() ? VHLayer::MY_PLAYER : VHLayer::PLAYER);
  Owner().SetActive(false);
}

void VHPlayerActor::Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_AVATAR& avatarInfo) {
  Owner().SetActive(true);
  TakeSlot(objectIndex, uniqueNumber);
  AvatarInfo = avatarInfo;
  View.Show();
}

void VHPlayerActor::Off() {
  FreeSlot();
  View.Hide();
  Owner().SetActive(false);
}

void VHPlayerActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  AvatarInfo.mG_ACTION_INFO = actionInfo;
  View.PLAY_MOTION(actionInfo.mIndex);
  ON_ACTION_CHANGE();
}

void VHPlayerActor::CHANGE_ACTION(int actionIndex) {
  AvatarInfo.mG_ACTION_INFO.mIndex = actionIndex;
  View.PLAY_MOTION(actionIndex);
  ON_ACTION_CHANGE();
}

void VHPlayerActor::ResetEquipInfo(int equipInfoIndex, const ITEM_FACTOR& itemFactor) {
  if (equipInfoIndex < 0 || equipInfoIndex >= std::ssize(AvatarInfo.mEquipInfo)) return;
  AvatarInfo.mEquipInfo[equipInfoIndex] = itemFactor;
  View.ResetEquipItem(equipInfoIndex);
}
