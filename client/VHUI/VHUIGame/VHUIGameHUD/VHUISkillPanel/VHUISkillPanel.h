#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillBtn.h"

// The skill buttons of the weapon in hand, and the one that chooses the next target.
class VHUISkillPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Initialize() override;
  void UpdateEx() override;
  void ResetAllSkillBtns();
  void CloseRegisterDlg() { _RegisterDlg.Close(); }

  std::vector<engine::Ref<VHUISkillBtn>> SkillBtns;
  engine::Ref<VHUIButton> TargetBtn;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_SKILL_HOTKEY_INFO(int position);
  void R_SET_SKILL_HOTKEY_OK(int result, int button, int skill);
  void R_MY_PLAYER_EQUIP_INFO(int slot, const ITEM_FACTOR& item);
  void StartSkillCoolTime(int skill);

  VHUIRegisterDlg _RegisterDlg;
};
