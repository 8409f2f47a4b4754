/*
 * Follows the tribe war of the player's own level. The messages carry the index of a war, IsMine
 * drops those of other wars, and the index modulo 3 gives the place that VHMapObjectives lights
 * up. Initialize looks up the war's data; until then, or without such a war, every message is
 * ignored.
 */
#include "client/VHGame/VHMap/VHMapZon49Type.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"

COMPONENT(VHMapZon49Type);

void VHMapZon49Type::Initialize() {
  VHMapObjectives::Initialize();
  VHBattleUtil::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(_WarZoneData);
}

void VHMapZon49Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::ZONE49_TYPE_END,
                                          {this, &VHMapZon49Type::OnEnd});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::ZONE49_TYPE_OCCUPATION_START,
                                          {this, &VHMapZon49Type::OnStart});
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE49_TYPE_OCCUPATION_FAIL,
                                     {this, &VHMapZon49Type::OnFail});
}

bool VHMapZon49Type::IsMine(int tInfoIndex) const {
  // mIndex counts from 1 and the messages from 0: an mIndex of 5 matches index 4, whose place is 4
  // % 3 = 1. Refusing negative indexes keeps an mIndex of 0 from matching -1.
  return _WarZoneData && tInfoIndex >= 0 && _WarZoneData->mIndex - 1 == tInfoIndex;
}

void VHMapZon49Type::OnEnd(int tInfoIndex, int) {
  if (IsMine(tInfoIndex) && tInfoIndex % 3 < std::ssize(_Zone49_Type_WinEfect))
    OnWon(tInfoIndex % 3);
}

void VHMapZon49Type::OnStart(int tInfoIndex, int) {
  if (!IsMine(tInfoIndex)) return;
  OnTaking(tInfoIndex % 3, true);
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::ZONE49TYPE_START);
}

void VHMapZon49Type::OnFail(int tInfoIndex) {
  if (IsMine(tInfoIndex)) OnTaking(tInfoIndex % 3, false);
}
