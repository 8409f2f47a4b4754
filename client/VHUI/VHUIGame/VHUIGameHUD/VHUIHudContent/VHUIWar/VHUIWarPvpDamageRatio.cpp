/*
 * Shows the avatar's PvP damage ratio as a number and as a share of the maximum on a slider. Init
 * and the message share one handler, which reads the current value from the global data.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarPvpDamageRatio.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"

COMPONENT(VHUIWarPvpDamageRatio);

void VHUIWarPvpDamageRatio::Fields(engine::FieldVisitor& f) {
  f(FIELD(_PvpRatioLabel));
  f(FIELD(_PvpRatioSlider));
}

void VHUIWarPvpDamageRatio::Init() {
  // Called directly, so that the widgets hold a value before the first message comes.
  R_PVP_DAMAGE_RATIO_INFO();
  SetUI(true);
}

void VHUIWarPvpDamageRatio::SetUI(bool on) {
  _PvpRatioLabel->Owner().SetActive(on);
  _PvpRatioSlider->Owner().SetActive(on);
}

void VHUIWarPvpDamageRatio::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_PVP_DAMAGE_RATIO_INFO,
                                  {this, &VHUIWarPvpDamageRatio::R_PVP_DAMAGE_RATIO_INFO});
}

void VHUIWarPvpDamageRatio::R_PVP_DAMAGE_RATIO_INFO() {
  const int ratio = VH_GLOBAL_DATA::CUR_AVATAR().mPVPDamageRatio;
  _PvpRatioLabel->Set(std::to_string(ratio));
  // The cast prevents an integer division, which would give 0 for a ratio below the maximum.
  _PvpRatioSlider->Set(static_cast<float>(ratio) / VHBattleUtil::PvpDamageRatio_Max);
}
