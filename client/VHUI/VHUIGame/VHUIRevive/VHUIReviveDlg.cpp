/*
 * Leads a defeated player from the countdown back to life. OnOpen resets the state and locks the
 * buttons; R_REVIVE_TIME unlocks them when the time is up, and in a Mooto zone also starts sending
 * requests without a click. OnUpdate watches the player and closes the dialog once he has been
 * dead, or has asked, and is dead no longer. The messages about experience and inventory only fill
 * labels.
 */
#include "client/VHUI/VHUIGame/VHUIRevive/VHUIReviveDlg.h"

#include <algorithm>
#include <cstdint>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"

using engine::Format;

COMPONENT(VHUIReviveDlg);

void VHUIReviveDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(ExpLossLbl));
  f(FIELD(KillerLbl));
  f(FIELD(DeadTimeLbl));
  f(FIELD(RemainTimeLbl));
  f(FIELD(SuhobuCountLbl));
  f(FIELD(ReviveBtn));
  f(FIELD(AttackReviveBtn));
  f(FIELD(DefenseReviveBtn));
}

void VHUIReviveDlg::OnCreated() {
  ReviveBtn->onClick = [this] { Revive(PLAIN); };
  DefenseReviveBtn->onClick = [this] { Revive(DEFENSE); };
  AttackReviveBtn->onClick = [this] { Revive(ATTACK); };
}

void VHUIReviveDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_REVIVE_TIME,
                                     {this, &VHUIReviveDlg::R_REVIVE_TIME});
  VHMessenger<float, int>::RegisterListener(val, VHMsgID::R_EXPERIENCE_INFO,
                                            {this, &VHUIReviveDlg::R_EXPERIENCE_INFO});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::R_INVENTORY_INFO, {this, &VHUIReviveDlg::R_INVENTORY_INFO});
}

void VHUIReviveDlg::OnOpen() {
  // Cleared at each opening: an _AwaitsLife left from the last defeat could close the dialog
  // before the player is seen dead.
  _IsAllowed = _AwaitsLife = false;
  ExpLossLbl->Set("");
  RemainTimeLbl->Set("");
  KillerLbl->Set(VH_GLOBAL_DATA::KILLER.AvatarName);
  const std::chrono::hh_mm_ss now(engine::DateTime::Now().TimeOfDay());
  DeadTimeLbl->Set(Format("{0:00} : {1:00} : {2:00}", now.hours().count(), now.minutes().count(),
                          now.seconds().count()));
  ShowCharms();
  // The zone decides between the plain button and the pair for attack and defense; the two kinds
  // are never shown together.
  const bool hasSides = VHZoneUtil::IsCurZoneIS481Type();
  ReviveBtn->Owner().SetActive(!hasSides);
  AttackReviveBtn->Owner().SetActive(hasSides);
  DefenseReviveBtn->Owner().SetActive(hasSides);
  SetInteractable(false);
}

void VHUIReviveDlg::SetInteractable(bool val) {
  // Hidden buttons are set too, so it doesn't matter here which of them the zone shows.
  for (const auto& button : {ReviveBtn, AttackReviveBtn, DefenseReviveBtn})
    button->SetInteractable(val);
}

// ---- The way back

void VHUIReviveDlg::R_REVIVE_TIME(int time) {
  // Once the countdown is over, further messages are ignored; otherwise each one could start
  // another ReviveByItself.
  if (_IsAllowed) return;
  RemainTimeLbl->Set(Format("{0}{1}", time, VHStringTable::Get(10260_str)));
  // Times of 2 and 1 only change the label; 0 goes on to unlock the buttons.
  if (time > 0) return;
  _IsAllowed = true;
  SetInteractable(true);
  if (VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType())) StartTask(ReviveByItself());
}

void VHUIReviveDlg::Revive(Sort sort) {
  // The result tells only whether the request went out. After a failure the buttons stay enabled,
  // so the player can press again.
  if (VH_NETWORK_OBJECT::Instance().T_REVIVE(sort))
    _AwaitsLife = true;
  else
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(VHStrID::FAIL_SEND_PACKET));
}

// Nothing can be sent while an earlier answer is awaited.
engine::Task<> VHUIReviveDlg::ReviveByItself() {
  for (;;) {
    // With |= a send that fails can't clear the flag that an earlier one has set.
    _AwaitsLife |= VH_NETWORK_OBJECT::Instance().T_REVIVE(PLAIN);
    co_await engine::Seconds(0.5);
  }
}

// Closing needs both the remembered flag and a player who isn't dead now. If the dialog opens
// before he counts as dead, the flag is still false and the dialog stays.
void VHUIReviveDlg::OnUpdate() {
  if (VHGame::Instance && VHGame::Instance->MyPlayer->IsDead())
    _AwaitsLife = true;
  else if (_AwaitsLife)
    Close(0);
}

// ---- What the defeat cost

void VHUIReviveDlg::R_EXPERIENCE_INFO(float loss, int monsterIndex) {
  constexpr float kMostPercent = 10;
  const VH_LEVEL_DATA* row = nullptr;
  // Without a row for the level there is no range to compare with, and the label keeps its text.
  if (!VHLevelDataTable::TRY_GET_LEVEL_DATA(VH_GLOBAL_DATA::CUR_AVATAR().mLevel, row)) return;
  // A monster index of 0 counts as no loss, whatever amount came with it.
  if (monsterIndex == 0) loss = 0;
  const int range = row->mRangeInfo[0];
  // In a range of 20000 a loss of 500 gives 2.50%, while 3000 gives 15 and is shown as 10.00%. The
  // cap touches only the percentage, not the amount, and a range of 0 gives 0 instead of a
  // division by zero.
  const float percent = range > 0 ? loss / static_cast<float>(range) * 100 : 0;
  ExpLossLbl->Set(
      Format("{0:n0} ({1:F2}%)", static_cast<std::int64_t>(loss), std::min(percent, kMostPercent)));
}

void VHUIReviveDlg::R_INVENTORY_INFO(int, int, ITEM_FACTOR& item) {
  // The message only says that a charm has changed; the count is taken anew from the avatar's
  // inventory.
  if (VHItemUtil::IsSuhobu(item.mIndex)) ShowCharms();
}

void VHUIReviveDlg::ShowCharms() {
  // Adds up the stacks, not the slots: stacks of 30 and 5 give 35.
  std::int64_t count = 0;
  for (const ITEM_FACTOR& item : VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo)
    if (VHItemUtil::IsSuhobu(item.mIndex)) count += item.mDuplication;
  SuhobuCountLbl->Set(Format(VHStringTable::Get(12722_str), count));
}
