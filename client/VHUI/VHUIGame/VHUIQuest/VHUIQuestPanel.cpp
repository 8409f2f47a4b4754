/*
 * Shows the current quest in its tab and lets the player give it up or walk to it. R_QUEST_INFO
 * takes the result code of a quest message, has VHUIQuestInfo read the quest anew from the global
 * data and then tells the player the news. The view keeps no state of its own: UpdateInfo rebuilds
 * it from CurQuestIndex and the quest state each time. StartMove is static because the notice box
 * uses it too, without a panel.
 */
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestPanel.h"

#include <algorithm>

#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHQuestTexts.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHUIQuestInfo);
COMPONENT(VHUIQuestPanel);

using State = VH_GLOBAL_DATA;

// ---- The tab

void VHUIQuestPanel::R_QUEST_INFO(int workSort) {
  // Each result code with its text and whether that is shown as an error; code 3, for example,
  // brings up text 100456 as an error.
  static constexpr struct {
    int sort, text;
    bool isError;
  } kNews[] = {{1, 100452_str, true},  {2, 100453_str, false}, {3, 100456_str, true},
               {4, 100455_str, false}, {5, 100457_str, true},  {6, 100454_str, false},
               {9, 12629_str, false}};
  constexpr int kCompleted = 6;
  // Done before the lookup, so a code that has no text, such as 7 or 8, still refreshes the view.
  UpdateQuestInfoUI();
  const auto* news = std::ranges::find(kNews, workSort, [](const auto& each) { return each.sort; });
  if (news == std::end(kNews)) return;
  if (workSort == kCompleted) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::QUEST_COMPLETE);
  const std::string& text = VHStringTable::Get(news->text);
  news->isError ? VHUIScene::Current()->ShowErrorMsg(text)
                : VHUIScene::Current()->ShowCommonMsg(text);
}

// ---- The quest

void VHUIQuestInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(TitleLbl));
  f(FIELD(DescLbl));
  f(FIELD(GiveUpBtn));
  f(FIELD(MoveBtn));
}

void VHUIQuestInfo::OnCreated() {
  GiveUpBtn->onClick = [this] { OnGiveUpBtnClick(); };
  MoveBtn->onClick = [this] { OnMoveBtnClick(); };
}

void VHUIQuestInfo::ClearInfo() {
  TitleLbl->Set("");
  DescLbl->Set("");
  GiveUpBtn->Owner().SetActive(false);
  MoveBtn->Owner().SetActive(false);
}

void VHUIQuestInfo::UpdateInfo() {
  using enum VHEnum::E_QUEST_STATE;
  // Clearing first means that the early returns below leave no old text and both buttons hidden.
  ClearInfo();
  const auto state = State::GetCurQuestState();
  if (state == NONE) {
    TitleLbl->Set(VHStringTable::Get(100448_str));
    return DescLbl->Set(VHQuestTexts::NoQuest());
  }
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest))
    return engine::LogError(engine::Format("VHUIQuestInfo.UpdateInfo> QuestData({0}) not found!!",
                                           State::CurQuestIndex));
  TitleLbl->Set(VHStringTable::Get(quest->mSubject));
  DescLbl->Set(VHQuestTexts::Describe(*quest));
  // Only an accepted quest can be given up, while the way there is offered in every state but
  // NONE.
  GiveUpBtn->Owner().SetActive(state == ACCEPT);
  MoveBtn->Owner().SetActive(true);
}

void VHUIQuestInfo::OnGiveUpBtnClick() {
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(12627_str), 0, [](VHUIMsgBox&, int button) {
        constexpr int kGiveUp = 4, kAsArmed = 0;
        // The order matters: the request goes out only after a yes, and if T_QUEST returns false
        // the character is left as it is.
        if (button != VHUIMsgBox::BT_YES || !VH_NETWORK_OBJECT::Instance().T_QUEST(kGiveUp)) return;
        const auto& way = State::AUTO_MOVE_INFO;
        VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
        // Stops the character only if it is walking for a quest; an automatic move with another
        // aim goes on.
        if (me && way.IsAutoMoveState && way.ForQuest && me->Actions.IsInMoveAction())
          me->Commands.CHANGE_TO_IDLE_ACTION(kAsArmed, true);
      }));
}

bool VHUIQuestInfo::StartMove() {
  // The same zones in which the notice box stays closed; the false tells that box not to close on
  // the tap.
  if (VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()) || VHZoneUtil::IsWorldWarZone()) {
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(12789_str));
    return false;
  }
  if (VHGame::Instance) VHGame::Instance->MyPlayer->Auto.DoCurrentQuest(true);
  return true;
}
