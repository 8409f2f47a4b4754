/*
 * Declares the dialog that joins four tabs, a skill list, a detail panel and the quick slots. The
 * selected skill is the state they share: the private handlers change it when messages arrive and
 * bring the parts up to date.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillEffectButton.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillInfo.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillQuickSlot.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillScroller.h"

// Where skills are learned, raised, and laid on the skill buttons.
class VHUISkillDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;  // closes the quick slots first

  engine::Ref<VHUISkillEffectButton> _CommonSkillMenuButton, _AttackSkillMenuButton,
      _BuffSkillMenuButton, _PartySkillMenuButton;
  engine::Ref<VHUISkillScroller> _SkillScroller;
  engine::Ref<VHUISkillInfo> _UISkillDetailInfo;
  engine::Ref<VHUISkillQuickSlotController> _QuickSlotController;
  engine::Ref<engine::Text> _SkillPointLabel;
  // Starts at 0 for none; SetSkillInfo lets only indexes above 0 in.
  int CurrRegistSkillIndex = 0;  // the selected skill

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnOpen() override;

 private:
  void SetSkillPointLabel();
  void SetSkillInfo(int currSelectSkillIndex);
  void SetRegistrateCurrSkill(int currSelectSkillIndex);
  void UpdateSkillInfoList();
  // The three numbers of the answer aren't needed, since everything is redrawn.
  void OnSetSkillHotkeyOK(int, int, int) { UpdateSkillInfoList(); }

  // The four tab buttons are given its address, so it must stay in place as long as they use it.
  VHUIEffectButtonGroup _ButtonGroup;
};
