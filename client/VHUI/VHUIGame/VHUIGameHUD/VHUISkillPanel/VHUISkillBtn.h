#pragma once

#include <functional>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIKeyParts.h"

// One skill of the weapon in hand: a tap casts it, a long press chooses another.
class VHUISkillBtn : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Init(int btnIndex) { _BtnIndex = btnIndex; }
  void ResetInfo();  // from the avatar's list
  // After any cast: the button of that skill rests, the others lock for a moment.
  void StartCoolTime(int castSkill);
  void UpdateEx();

  engine::Ref<engine::Image> SkillIcon, CoolImg;
  int SkillIndex = 0;  // 0: none
  std::function<void(int skill)> OnTap;
  std::function<void(int position)> OnLongPress;  // in the avatar's list

 private:
  void OnSelfClick();
  void ShowUsable();

  int _BtnIndex = 0;
  int _InfoIndex = -1;
  VHUICoolTime _CoolTime;
};
