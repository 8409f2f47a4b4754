/*
 * Calls the player to a quest when the level has changed and the current quest stands ready.
 * UpdateEx compares the avatar's level with CheckPlayerLevel, which Initialize sets, and opens the
 * box, which then fills itself from the quest and NPC tables. It goes away after its time, on a
 * tap that starts the way, or once IsBusy holds.
 */
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestNoticeBox.h"

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHQuestTexts.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestPanel.h"
#include "client/VHUtils/VHContentUtils/VHNPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHUIQuestNoticeBox);

using State = VH_GLOBAL_DATA;

void VHUIQuestNoticeBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(NameLbl));
  f(FIELD(TalkLbl));
  f(FIELD(CharImg));
}

void VHUIQuestNoticeBox::OnCreated() {
  Owner().GetComponent<VHUIButton>()->onClick = [this] { OnSelfClick(); };
}

void VHUIQuestNoticeBox::Initialize() {
  // The level at the start counts as already handled, so entering the game is no level-up.
  CheckPlayerLevel = State::CUR_AVATAR().mLevel;
}

// It waits while the player talks, is on the way for a quest, or is at war.
static bool IsBusy() {
  const auto& way = State::AUTO_MOVE_INFO;
  return VHUIGame::Instance->HUD->QuestDialogBox->Owner().IsActive() ||
         (way.IsAutoMoveState && way.ForQuest) ||
         VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()) || VHZoneUtil::IsWorldWarZone();
}

void VHUIQuestNoticeBox::UpdateEx() {
  // This comes before the level is compared, so a level gained while busy is not lost: going from
  // 9 to 10 in a war leaves CheckPlayerLevel at 9, and the first update after it still sees the
  // change.
  if (IsBusy()) {
    if (Owner().IsActive()) Close();
    return;
  }
  const int level = State::CUR_AVATAR().mLevel;
  if (level == CheckPlayerLevel) return;
  // Stored whether or not a quest is ready, so each change of level is looked at once.
  CheckPlayerLevel = level;
  if (State::GetCurQuestState() == VHEnum::E_QUEST_STATE::READY) Open();
}

void VHUIQuestNoticeBox::Open() {
  constexpr double kShown = 5;
  Owner().SetActive(true);
  SetQuestInfo();
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::QUEST_NOTICE);
  // Drops a close still pending, so a second opening gets its full time: opened at 0 s and again
  // at 3 s, the box closes at 8 s, not at 5 s.
  CancelCall("Close");
  CallLater("Close", kShown, [this] { Close(); });
}

void VHUIQuestNoticeBox::Close() {
  CancelCall("Close");
  Owner().SetActive(false);
}

void VHUIQuestNoticeBox::OnSelfClick() {
  if (VHUIQuestInfo::StartMove()) Close();
}

void VHUIQuestNoticeBox::SetQuestInfo() {
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest))
    return engine::LogError(engine::Format(
        "VHUIQuestNoticeBox.SetQuestInfo> QuestData({0}) not found!!", State::CurQuestIndex));
  const VH_NPC_DATA* npc = nullptr;
  VHNPCDataTable::TRY_GET_NPC_DATA(quest->mStartNPCNumber, npc);
  NameLbl->Set(VHNPCUtil::GetNPCName(npc));
  VHNPCUtil::SetPortrait(CharImg.Get(), npc);
  TalkLbl->Set(VHQuestTexts::Speech(quest->mCallSpeech));
}
