/*
 * Leads the quick slots as a group: numbers them at the entry of a zone, fills them, drives them
 * in each frame and turns messages into calls on the keys. It also settles what a key can't know
 * alone: which of several automatic keys goes first, which ones rest together, and whether
 * AutoMove should run fast or jump far. Initialize must come before PrepareGame, because a key
 * finds its row by the number it got there.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIHotKeyPanel);

void VHUIHotKeyPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(HotKeys), 14);
  f(FIELD(AutoHuntBtn));
  // May be absent from the scene, hence the null checks wherever it is used.
  f(FIELD(_ExitBtn), engine::optional);
}

void VHUIHotKeyPanel::OnCreated() {
  if (_ExitBtn) _ExitBtn->onClick = [this] { OnExitBtnClick(); };
}

void VHUIHotKeyPanel::Initialize() {
  for (int i = 0; i < std::ssize(HotKeys); ++i) HotKeys[i]->Init(*this, i);
  const bool worldWar = VHZoneUtil::IsWorldWarZone();
  AutoHuntBtn->Owner().SetActive(!worldWar &&
                                 !VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()));
  if (_ExitBtn) _ExitBtn->Owner().SetActive(worldWar);
}

void VHUIHotKeyPanel::PrepareGame() {
  // The flags for AutoMove are read from the keys, so the keys have to be filled first.
  ResetHotKeysInfo();
  UpdateGameStateInfo();
}

void VHUIHotKeyPanel::UpdateEx() {
  for (const auto& key : HotKeys) key->UpdateEx();
}

void VHUIHotKeyPanel::ResetHotKeysInfo() {
  for (const auto& key : HotKeys) key->UpdateKeyInfo(true);
}

// ---- Keys among themselves

int VHUIHotKeyPanel::FindSkillHotKey(int skillIndex) const {
  const auto found = std::ranges::find_if(HotKeys, [=](const auto& key) {
    return key->ItemSort == VHUIHotKey::SKILL && key->ItemIndex == skillIndex;
  });
  // If a skill lies on several keys, the lowest slot is found.
  return found == HotKeys.end() ? -1 : static_cast<int>(found - HotKeys.begin());
}

// Of keys switched on at 5 and 9, the second gives way to the first and not the other way round.
// Equal times hold up neither, since only a strictly smaller one counts as earlier.
template <class IsRival>
bool VHUIHotKeyPanel::IsOneBefore(int keyIdx, IsRival isRival) const {
  if (!IsBetween(keyIdx, 0, std::ssize(HotKeys) - 1)) return false;
  const VHUIHotKey& own = *HotKeys[keyIdx];
  return std::ranges::any_of(HotKeys, [&](const auto& key) {
    return key.Get() != &own && key->IsAutoUsed() && key->AutoUseTime < own.AutoUseTime &&
           isRival(*key, own);
  });
}

// One shared type bit makes two items rivals, whatever their numbers.
bool VHUIHotKeyPanel::FindPrevAutoUseItemKey(int keyIdx) const {
  return IsOneBefore(keyIdx, [](const VHUIHotKey& other, const VHUIHotKey& own) {
    // An empty stack gives way: it drinks nothing.
    return other.ItemSort == VHUIHotKey::ITEM && other.ItemCount > 0 &&
           other.CheckKeyType(own.Kind.KeyType);
  });
}

// Skills are rivals only if they are the same skill: two different buffs share a type bit but must
// both be kept up.
bool VHUIHotKeyPanel::FindPrevAutoUseSkillKey(int keyIdx) const {
  return IsOneBefore(keyIdx, [](const VHUIHotKey& other, const VHUIHotKey& own) {
    return other.ItemSort == VHUIHotKey::SKILL && other.ItemIndex == own.ItemIndex;
  });
}

// The bits are a mask: HP, 2, also reaches a potion of both sorts, 2 | 4 = 6. A mask of 0 reaches
// no key.
void VHUIHotKeyPanel::StartHotKeysCoolTime(int bits) {
  for (const auto& key : HotKeys)
    if (key->CheckKeyType(bits)) key->StartCoolTime();
}

// One automatic key is enough to set a flag, and with none left it goes off. Has to follow each
// reading of the avatar's list, or AutoMove would keep the former state.
void VHUIHotKeyPanel::UpdateGameStateInfo() {
  if (!VHGame::Instance) return;
  const auto isOn = [this](int bit) {
    return std::ranges::any_of(
        HotKeys, [=](const auto& key) { return key->IsAutoUsed() && key->CheckKeyType(bit); });
  };
  VHGame::Instance->AutoMove.IsFastRunState = isOn(VHHotKeyKind::SKILL_FAST_RUN);
  VHGame::Instance->AutoMove.IsLongJumpState = isOn(VHHotKeyKind::SKILL_LONG_JUMP);
}

// ---- What the server and the player do

void VHUIHotKeyPanel::RegisterMsgListeners(VHMsnLRT val) {
  using Panel = VHUIHotKeyPanel;
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_ITEM_HOTKEY_INFO,
                                     {this, &Panel::R_ITEM_HOTKEY_INFO});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_USE_ITEM_HOTKEY_OK,
                                          {this, &Panel::R_USE_ITEM_HOTKEY_OK});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_SET_ITEM_HOTKEY_OK,
                                               {this, &Panel::R_SET_ITEM_HOTKEY_OK});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Panel::R_INVENTORY_INFO});
  VHRefMessenger1<int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_MY_PLAYER_EQUIP_INFO,
                                                      {this, &Panel::R_MY_PLAYER_EQUIP_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::REQ_CAST_SKILL, {this, &Panel::REQ_CAST_SKILL});
}

void VHUIHotKeyPanel::R_ITEM_HOTKEY_INFO(int) {
  // Not forced, so keys whose content is unchanged keep their cool time. All keys are compared
  // with the list, whichever slot the message names.
  for (const auto& key : HotKeys) key->UpdateKeyInfo(false);
  UpdateGameStateInfo();
}

void VHUIHotKeyPanel::R_USE_ITEM_HOTKEY_OK(int result, int slot) {
  // The slot comes with the message, so its range is checked before it is used as an index.
  if (result != 0 || !IsBetween(slot, 0, std::ssize(HotKeys) - 1)) return;
  const VHUIHotKey& key = *HotKeys[slot];
  // Keys that share a bit rest along with the used one, so a second potion of the same sort can't
  // be drunk from the next slot meanwhile.
  StartHotKeysCoolTime(key.Kind.KeyType);
  // An MP potion drunk automatically makes no sound; an HP potion is heard either way.
  if (VHItemUtil::IsHPRecoveryItem(key.ItemIndex) ||
      (VHItemUtil::IsMPRecoveryItem(key.ItemIndex) && !key.IsAutoUsed()))
    VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_503);
}

void VHUIHotKeyPanel::R_SET_ITEM_HOTKEY_OK(int result, int, int sort) {
  if (result == 0 && IsBetween(sort, 0, 2)) CloseRegisterDlg();  // 3: only its automatic use
}

// The last of a stack leaves an empty slot that doesn't name it any more, so every key counts.
void VHUIHotKeyPanel::R_INVENTORY_INFO(int, int, const ITEM_FACTOR&) {
  for (const auto& key : HotKeys) key->Item_UpdateItemCount();
}

void VHUIHotKeyPanel::R_MY_PLAYER_EQUIP_INFO(int slot, const ITEM_FACTOR&) {
  // The rows in the avatar's list stay the same, but which weapon buffs are usable depends on the
  // weapon, so the keys are rebuilt by force. This also ends their running cool times.
  if (slot == VHUIKeyWeaponSlot) ResetHotKeysInfo();
}

void VHUIHotKeyPanel::REQ_CAST_SKILL(int skill) {
  // The skill may be cast from elsewhere and lie on no quick slot; then nothing rests. Otherwise
  // its whole type does: one buff, 128, starts the rest of all buff keys.
  const int key = FindSkillHotKey(skill);
  if (key >= 0) StartHotKeysCoolTime(HotKeys[key]->Kind.KeyType);
}

void VHUIHotKeyPanel::OnExitBtnClick() {
  constexpr int kReallyLeave = 96592_str, kNotHere = 99807_str;
  VHUIScene* scene = VHUIScene::Current();
  if (!VHZoneUtil::IsWorldWarZone()) return scene->ShowCommonMsg(VHStringTable::Get(kNotHere));
  scene->OpenYesNoMsgBox(VHStringTable::Get(kReallyLeave), 0, [](VHUIMsgBox&, int button) {
    // The answer comes later than the click, when the game may already be gone.
    if (button == VHUIMsgBox::BT_YES && VHGame::Instance)
      VHGame::Instance->WorldWarHop.ReturnToOriZone();
  });
}
