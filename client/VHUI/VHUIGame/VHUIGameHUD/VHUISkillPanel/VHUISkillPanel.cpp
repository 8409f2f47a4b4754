/*
 * Joins the five skill buttons to the game. A tap asks the player object to cast, and a long press
 * opens the register dialog for that list position. The waiting time starts with the
 * REQ_CAST_SKILL message and not with the tap, and it reaches all the buttons. Hotkey and weapon
 * messages make the buttons read the avatar's list again.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillPanel.h"

#include "client/VHGame/VHGame.h"

COMPONENT(VHUISkillPanel);

static constexpr int kFirstSkillSlot = 100;  // of the register dialog

void VHUISkillPanel::Fields(engine::FieldVisitor& f) {
  // The same five as kBtnsOfWeapon in the button's code. R_SKILL_HOTKEY_INFO relies on the two
  // being equal.
  f(FIELD(SkillBtns), 5);
  f(FIELD(TargetBtn));
}

void VHUISkillPanel::OnCreated() {
  TargetBtn->onClick = [] { VHGame::Instance->ManualTarget.SetMenualTarget(); };
}

void VHUISkillPanel::Initialize() {
  for (int i = 0; i < std::ssize(SkillBtns); ++i) {
    VHUISkillBtn& button = *SkillBtns[i];
    // Gives the button its index, which ResetAllSkillBtns below needs to find the right entry.
    button.Init(i);
    button.OnTap = [](int skill) { VHGame::Instance->OnMyPlayer.DO_MY_PLAYER_SKILL(skill); };
    button.OnLongPress = [this](int position) { _RegisterDlg.Open(kFirstSkillSlot + position); };
  }
  ResetAllSkillBtns();
}

void VHUISkillPanel::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_SKILL_HOTKEY_INFO,
                                     {this, &VHUISkillPanel::R_SKILL_HOTKEY_INFO});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_SET_SKILL_HOTKEY_OK,
                                               {this, &VHUISkillPanel::R_SET_SKILL_HOTKEY_OK});
  VHRefMessenger1<int, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::R_MY_PLAYER_EQUIP_INFO, {this, &VHUISkillPanel::R_MY_PLAYER_EQUIP_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::REQ_CAST_SKILL,
                                     {this, &VHUISkillPanel::StartSkillCoolTime});
}

void VHUISkillPanel::R_SKILL_HOTKEY_INFO(int position) {
  // The list holds five entries for each weapon, so the remainder gives the button: position 8 is
  // the second weapon's entry 3, and 8 % 5 = 3. If that weapon is not in hand, the button just
  // reads its present entry again.
  if (position >= 0 && !SkillBtns.empty()) SkillBtns[position % SkillBtns.size()]->ResetInfo();
}

void VHUISkillPanel::R_SET_SKILL_HOTKEY_OK(int result, int, int) {
  // Any other result leaves the dialog open, so the player can choose again.
  if (result == 0) CloseRegisterDlg();
}

void VHUISkillPanel::R_MY_PLAYER_EQUIP_INFO(int slot, const ITEM_FACTOR&) {
  if (slot == VHUIKeyWeaponSlot) ResetAllSkillBtns();
}

void VHUISkillPanel::ResetAllSkillBtns() {
  for (const auto& button : SkillBtns) button->ResetInfo();
}

void VHUISkillPanel::UpdateEx() {
  for (const auto& button : SkillBtns) button->UpdateEx();
}

void VHUISkillPanel::StartSkillCoolTime(int skill) {
  for (const auto& button : SkillBtns) button->StartCoolTime(skill);
}
