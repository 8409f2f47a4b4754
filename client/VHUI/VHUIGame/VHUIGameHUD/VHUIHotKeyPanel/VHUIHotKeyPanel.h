#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIAutoHuntButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKey.h"

// The quick slots, with the buttons for automatic hunting and for leaving a war of the worlds.
class VHUIHotKeyPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Initialize() override;
  void PrepareGame() override;
  void UpdateEx() override;

  void CloseRegisterDlg() { _RegisterDlg.Close(); }
  void OnKeyLongPress(int keyIndex) { _RegisterDlg.Open(keyIndex); }
  int FindSkillHotKey(int skillIndex) const;  // -1: on none
  // Whether another key does the same automatically and was switched on earlier.
  bool FindPrevAutoUseItemKey(int keyIdx) const;
  bool FindPrevAutoUseSkillKey(int keyIdx) const;
  void StartHotKeysCoolTime(int bits);  // of all that share one of these

  std::vector<engine::Ref<VHUIHotKey>> HotKeys;
  engine::Ref<VHUIAutoHuntButton> AutoHuntBtn;
  engine::Ref<VHUIButton> _ExitBtn;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_ITEM_HOTKEY_INFO(int slot);
  void R_USE_ITEM_HOTKEY_OK(int result, int slot);
  void R_SET_ITEM_HOTKEY_OK(int result, int slot, int sort);
  void R_INVENTORY_INFO(int slot, int work, const ITEM_FACTOR& item);
  void R_MY_PLAYER_EQUIP_INFO(int slot, const ITEM_FACTOR& item);
  void REQ_CAST_SKILL(int skill);
  void ResetHotKeysInfo();
  void UpdateGameStateInfo();
  template <class IsRival>
  bool IsOneBefore(int keyIdx, IsRival isRival) const;
  void OnExitBtnClick();

  VHUIRegisterDlg _RegisterDlg;
};
