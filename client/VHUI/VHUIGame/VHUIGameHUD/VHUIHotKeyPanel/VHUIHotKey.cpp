/*
 * Runs one quick slot. UpdateKeyInfo copies the slot's row from the avatar's list and works out
 * its Kind, which decides what is drawn, what a tap does and whether UpdateEx may use it by
 * itself. Gestures only send requests: the content changes when the panel calls UpdateKeyInfo, and
 * the rest begins when it calls StartCoolTime. Init has to come before these, as it sets the
 * slot's number and the panel that is asked about rival keys.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKey.h"

#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Clock.h"

COMPONENT(VHUIHotKey);

static constexpr float kSwipe = 30;  // pixels up or down
static constexpr int kToggleSort = 3;

void VHUIHotKey::Fields(engine::FieldVisitor& f) {
  f(FIELD(ItemUI));
  f(FIELD(SkillIcon));
  f(FIELD(CoolImg));
  f(FIELD(DisableImg));
  f(FIELD(AutoUseFx));
  f(FIELD(AutoUseImg));
}

void VHUIHotKey::OnCreated() {
  auto& press = VHUIKeyPress(Owner());
  press.on_tap = [this] { OnSelfClick(); };
  press.on_long_press = [this] {
    if (_Owner) _Owner->OnKeyLongPress(_KeyIndex);
  };
  // The finger must have moved more than 30 up or down: 31 switches, 30 doesn't. After a long
  // press the movement is ignored, or a drag would also switch automatic use on the key whose
  // dialog has just opened.
  press.on_end = [this, &press](engine::Vec2 moved) {
    if (!press.WasLong() && std::abs(moved.y) > kSwipe) ToggleAutoUse();
  };
}

void VHUIHotKey::Init(VHUIHotKeyPanel& owner, int index) {
  _Owner = &owner;
  _KeyIndex = index;
  ClearKeyInfo();
}

// ---- What lies on it

void VHUIHotKey::ClearKeyInfo() {
  ItemSort = EMPTY;
  ItemIndex = ItemCount = AutoUseTime = 0;
  AutoUseState = -1;
  Kind = {};
  _CoolTime.Clear();
  ItemUI->Owner().SetActive(false);
  SkillIcon->Owner().SetActive(false);
  CoolImg->Owner().SetActive(false);
  ShowState();
}

void VHUIHotKey::UpdateKeyInfo(bool forcedly) {
  const auto [sort, number, autoUse, autoUseTime] =
      ElementOr(VH_GLOBAL_DATA::CUR_AVATAR().mItemHotkeyInfo, _KeyIndex);
  // ClearKeyInfo also ends a running cool time, so the key is rebuilt only for another thing or
  // when forced. A mere switch of automatic use leaves the rest running.
  if (forcedly || sort != ItemSort || number != ItemIndex) {
    ClearKeyInfo();
    ItemSort = sort;
    ItemIndex = number;
    if (sort == ITEM) Item_ResetKeyInfo();
    if (sort == SKILL) Skill_ResetKeyInfo();
  }
  if (IsEmpty()) return;
  AutoUseState = autoUse;
  AutoUseTime = autoUseTime;
  Item_UpdateItemCount();
  ShowState();
}

static int CountInBag(int item) {
  return Truncated(static_cast<double>(VHInvenUtil::GetItemTotalAmountInInven(item)));
}

void VHUIHotKey::Item_ResetKeyInfo() {
  const VH_ITEM_DATA* row = nullptr;
  // With no table row the Kind stays as ClearKeyInfo left it, so the key isn't empty but shows as
  // disabled.
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(ItemIndex, row)) return;
  ItemCount = CountInBag(ItemIndex);
  Kind = VHHotKeyKind::OfItem(*row, ItemCount > 0);
  ItemUI->InitializeOrReset({.mIndex = ItemIndex, .mDuplication = ItemCount});
  ItemUI->SetQuickSlotItemCount(ItemCount);
  ItemUI->Owner().SetActive(true);
}

void VHUIHotKey::Skill_ResetKeyInfo() {
  const VH_SKILL_DATA* row = nullptr;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(ItemIndex, row)) return;
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  ItemCount = 1;
  Kind = VHHotKeyKind::OfSkill(ItemIndex, me.PureTribe(), me.mWeapon);
  VHUIUtil::SetImageSprite(SkillIcon.Get(), row->mDataNumber2D);
  SkillIcon->Owner().SetActive(true);
}

void VHUIHotKey::Item_UpdateItemCount() {
  // OfItem gives at least 0.7, so a cool time of 0 means that no table row was found for the item.
  if (ItemSort != ITEM || Kind.CoolTime == 0) return;
  const int count = CountInBag(ItemIndex);
  if (count == ItemCount) return;
  ItemCount = count;
  ItemUI->SetQuickSlotItemCount(count);
  if (count == 0 || Kind.IsUsable) return;
  Kind.IsUsable = true;  // it was bought again
  ShowState();
}

// At most one of the three marks is on: automatic use on, automatic use possible, or not usable.
// Must run after a change to Kind, AutoUseState or the cool time, since none of the marks is
// refreshed elsewhere.
void VHUIHotKey::ShowState() {
  AutoUseFx->SetActive(Kind.IsUsable && IsAutoUsed());
  AutoUseImg->SetActive(Kind.IsUsable && !IsAutoUsed() && Kind.IsAutoUsable);
  DisableImg->SetActive(!IsEmpty() && !Kind.IsUsable);
  if (auto* button = Owner().GetComponent<VHUIButton>())
    button->SetInteractable(Kind.IsUsable && !_CoolTime.IsRunning());
}

// ---- Each frame

void VHUIHotKey::StartCoolTime() {
  _CoolTime.Start(Kind.CoolTime, CoolImg.Get());
  ShowState();
}

void VHUIHotKey::UpdateEx() {
  if (_CoolTime.IsRunning()) {
    _CoolTime.Update();
    // Only the frame in which the rest ends needs a redraw, to make the button respond again.
    if (!_CoolTime.IsRunning()) ShowState();
  }
  if (Kind.IsUsable && IsAutoUsed() && !_CoolTime.IsRunning()) ProcessAutoUse();
}

void VHUIHotKey::ProcessAutoUse() {
  const VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  if (!me || me->IsDead()) return;
  if (ItemSort == SKILL) {
    // Asked again in each frame until the key rests or the buff shows on the actor. Of several
    // automatic keys with the same skill, the one switched on first casts.
    if (IsBuffOver() && !_Owner->FindPrevAutoUseSkillKey(_KeyIndex)) DO_SKILL(false);
    return;
  }
  const double now = engine::TheClock().Time();
  // Only a key with the MP bit gets further, and the search through the other keys comes last.
  if (now < _NextAutoUse || ItemCount == 0 || !CheckKeyType(VHHotKeyKind::ITEM_MP_POTION) ||
      !NeedsMana() || _Owner->FindPrevAutoUseItemKey(_KeyIndex))
    return;
  if (VH_NETWORK_OBJECT::Instance().T_USE_ITEM_HOTKEY(_KeyIndex))
    _NextAutoUse = now + VHHotKeyKind::DEF_COOL_TIME;
}

bool VHUIHotKey::NeedsMana() const {
  const auto& [most, present] = VHGame::Instance->MyPlayer->AvatarInfo.mManaInfo;
  const auto ratio = static_cast<float>(VH_GLOBAL_DATA::CUR_AVATAR().mAutoRecoveryManaRatio);
  // With a ratio of 50 and a maximum of 255 the limit is 127.5, cut to 127: at 127 mana a potion
  // is drunk, at 128 not yet.
  return Truncated(ratio * 0.01f * static_cast<float>(most)) >= present;
}

bool VHUIHotKey::IsBuffOver() const {
  const auto& buffs = VHGame::Instance->MyPlayer->AvatarInfo.mSkillBuffInfo;
  // An index of -1 fails the range test, so a skill that gives nothing lasting is never cast from
  // here.
  return IsBetween(Kind.BuffIndex, 0, std::ssize(buffs) - 1) && buffs[Kind.BuffIndex][1] <= 0;
}

// ---- The thumb

void VHUIHotKey::OnSelfClick() {
  // A key in automatic use doesn't answer taps; it has to be switched off by a swipe first.
  if (IsEmpty() || !Kind.IsUsable || IsAutoUsed() || _CoolTime.IsRunning() || !VHUICanUseKeys())
    return;
  // Long jump and fast run do nothing at a tap. They work through automatic use, which the panel
  // passes on to AutoMove.
  if (ItemSort == ITEM)
    UseItem();
  else if (!CheckKeyType(VHHotKeyKind::SKILL_LONG_JUMP | VHHotKeyKind::SKILL_FAST_RUN))
    DO_SKILL(true);
}

void VHUIHotKey::UseItem() {
  const bool travels = CheckKeyType(VHHotKeyKind::ITEM_ZONE_MOVE),
             returns = CheckKeyType(VHHotKeyKind::ITEM_RETURN_HOME),
             inArena = VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType());
  // A war of the worlds bars both ways out, the arena only the move to another zone.
  if ((VHZoneUtil::IsWorldWarZone() && (travels || returns)) || (inArena && travels))
    return TheRulesScene.ShowCommonMsg(VHStringTable::Get(VHStrID::NOT_IN_THIS_PLACE));
  if (travels) return IVHGameUI::Instance->OpenZoneInfoDlg();
  // A return item must first pass its own check; other items are asked for straight away.
  if (!returns || VHItemUtil::TryUseIfReturnHomeItem(ItemIndex))
    VH_NETWORK_OBJECT::Instance().T_USE_ITEM_HOTKEY(_KeyIndex);
}

// What is cast by itself doesn't complain, frame after frame, that the mana is used up.
void VHUIHotKey::DO_SKILL(bool speak) {
  constexpr int kSkillRange = 7;
  VHGame::Instance->MyPlayer->Commands.DO_SKILL(
      ItemIndex, speak, false, VH_GLOBAL_DATA::CUR_AVATAR().mAutoHuntInfo[kSkillRange], {});
}

void VHUIHotKey::ToggleAutoUse() {
  // The sort 3 stands in place of SKILL or ITEM and changes only automatic use. AutoUseState isn't
  // touched here; it follows with the avatar's list.
  if (!IsEmpty() && Kind.IsAutoUsable)
    VH_NETWORK_OBJECT::Instance().T_SET_ITEM_HOTKEY(_KeyIndex, kToggleSort, ItemIndex,
                                                    !IsAutoUsed());
}
