#pragma once

#include "client/VHGlobalData/ItemRecords.h"
#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// Stays until the defeated player lives again: the server may refuse, and there is no other way on.
class VHUIReviveDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  bool OnABB() override { return true; }

  engine::Ref<engine::Text> ExpLossLbl, KillerLbl, DeadTimeLbl, RemainTimeLbl, SuhobuCountLbl;
  engine::Ref<VHUIButton> ReviveBtn, AttackReviveBtn, DefenseReviveBtn;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  enum Sort { PLAIN = 0, DEFENSE = 1, ATTACK = 2 };

  void R_REVIVE_TIME(int time);
  void R_EXPERIENCE_INFO(float loss, int monsterIndex);
  void R_INVENTORY_INFO(int index, int tWorkSort, ITEM_FACTOR& item);
  void ShowCharms();
  void SetInteractable(bool val);
  void Revive(Sort sort);
  engine::Task<> ReviveByItself();

  bool _IsAllowed = false;   // the countdown is over
  bool _AwaitsLife = false;  // the player lies there, or has asked
};
