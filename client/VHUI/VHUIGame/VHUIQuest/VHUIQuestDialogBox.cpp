/*
 * Leads the player through an NPC's speech page by page and then offers the answer that fits the
 * quest's state. Open resets everything, loads quest and NPC, and cuts the speech into lines;
 * UpdateDialogBox then shows the current page or, once past the last, the buttons. Accepting,
 * talking and completing each send a step to the server and close the box only if it went out.
 * _TalkList, _CurTalkPageIdx and _QuestState carry the state between these calls.
 */
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestDialogBox.h"

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHQuestTexts.h"
#include "client/VHUtils/VHContentUtils/VHNPCUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHUIQuestDialogBox);

using State = VH_GLOBAL_DATA;
using enum VHEnum::E_QUEST_STATE;

// Tells the player if sending fails. Callers close the box only on true, so after a failure the
// same button can be pressed again.
static bool Send(int step) {
  const bool isSent = VH_NETWORK_OBJECT::Instance().T_QUEST(step);
  if (!isSent) VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(VHStrID::FAIL_SEND_PACKET));
  return isSent;
}

void VHUIQuestDialogBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(TitleLbl));
  f(FIELD(TalkLbl));
  f(FIELD(HiddenTalkLbl));
  f(FIELD(CharImg));
  f(FIELD(RewradRoot));
  f(FIELD(NextBtn));
  f(FIELD(AcceptBtn));
  f(FIELD(CompleteBtn));
  f(FIELD(CloseBtn));
}

void VHUIQuestDialogBox::OnCreated() {
  NextBtn->onClick = [this] { OnNextBtnClick(); };
  AcceptBtn->onClick = [this] { OnAcceptBtnClick(); };
  CompleteBtn->onClick = [this] { OnCompleteBtnClick(); };
  CloseBtn->onClick = [this] { Close(); };
}

void VHUIQuestDialogBox::OnUpdate() {
  if (VHGame::Instance && VHGame::Instance->MyPlayer && VHGame::Instance->MyPlayer->IsDead())
    Close();
}

void VHUIQuestDialogBox::Open(int npcIndex) {
  Owner().SetActive(true);
  // The speech has to be split first, because UpdateDialogBox works from its lines and the state.
  ResetDialogInfo(npcIndex);
  UpdateDialogBox();
}

// ---- The speech

void VHUIQuestDialogBox::ResetDialogInfo(int npcIndex) {
  const auto log = [](std::string_view text, int index) {
    engine::LogError(
        engine::Format("VHUIQuestDialogBox.ResetDialogInfo> " + std::string(text), index));
  };
  // Emptied before anything can return early. With no lines and state NONE, the box then offers
  // nothing but its close button.
  _QuestState = NONE;
  _CurTalkPageIdx = 0;
  _TalkList.clear();
  TitleLbl->Set("");
  CharImg->SetEnabled(false);
  if (!State::IsCurQuestReady()) return;
  const VH_QUEST_DATA* quest = nullptr;
  const VH_NPC_DATA* npc = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest))
    return log("QuestData({0}) not found!!", State::CurQuestIndex);
  if (!VHNPCDataTable::TRY_GET_NPC_DATA(npcIndex, npc))
    return log("NPCData({0}) not found!!", npcIndex);

  VHNPCUtil::SetPortrait(CharImg.Get(), npc);
  TitleLbl->Set(VHNPCUtil::GetNPCName(npc));
  RewradRoot->SetReward(quest->mReward);
  // Read only after both lookups, so a missing row leaves NONE and no answer button.
  _QuestState = State::GetCurQuestState();
  const struct {
    int npc, speech;
  } talks[] = {{quest->mStartNPCNumber, quest->mStartSpeech},
               {quest->mKeyNPCNumber, quest->mProcessSpeech},
               {quest->mEndNPCNumber, quest->mSuccessSpeech}};
  // Has to leave before the state's number picks a row of talks, since there is no row for NONE.
  // The order of the rows depends on the enum's values.
  if (_QuestState == NONE) return;
  const auto& [who, speech] = talks[static_cast<int>(_QuestState)];
  // Another NPC than the one meant for this state says nothing, so the answers appear at once.
  if (who == npcIndex) SetTalk(VHQuestTexts::Speech(speech));
}

void VHUIQuestDialogBox::SetTalk(const std::string& speech) {
  // This label is used to break the speech into lines, so its layout decides where the lines and
  // thus the pages end.
  HiddenTalkLbl->Set(speech);
  for (const engine::TextLine& line : HiddenTalkLbl->Lines()) {
    std::string text;
    for (const engine::TextRun& run : line.runs) text += run.text;
    // Blank lines are dropped and take no room on a page.
    if (!text.empty()) _TalkList.push_back(text);
  }
}

int VHUIQuestDialogBox::Pages() const {
  // Rounds up, so a last page that is not full still counts: with three lines to a page, 7 lines
  // make (7 + 2) / 3 = 3 pages. No lines make 0.
  return (static_cast<int>(_TalkList.size()) + NUM_LINES_PER_PAGE - 1) / NUM_LINES_PER_PAGE;
}

void VHUIQuestDialogBox::UpdateDialogBox() {
  // Once the index reaches the number of pages, the speech is over: the text goes blank and the
  // answers replace the next button. Without a speech that holds from the start.
  const bool isTalking = _CurTalkPageIdx < Pages();
  std::string page;
  const std::size_t first = _CurTalkPageIdx * NUM_LINES_PER_PAGE;
  for (std::size_t i = first; i < first + NUM_LINES_PER_PAGE && i < _TalkList.size(); ++i)
    page += _TalkList[i] + "\n";
  TalkLbl->Set(page);
  NextBtn->Owner().SetActive(isTalking);
  RewradRoot->Owner().SetActive(!isTalking && _QuestState != NONE);
  AcceptBtn->Owner().SetActive(!isTalking && _QuestState == READY);
  // In state ACCEPT this shows only if there is no speech, as the last page of one sends its own
  // step in OnNextBtnClick.
  CompleteBtn->Owner().SetActive(!isTalking && (_QuestState == ACCEPT || _QuestState == COMPLETE));
  CloseBtn->Owner().SetActive(!isTalking);
}

// ---- The player's answers

void VHUIQuestDialogBox::OnNextBtnClick() {
  constexpr int kTalk = 2;
  // An accepted quest has no answer page: on the last page, index 2 of 3, the button sends the
  // talk step instead of turning. If that fails, the index stays and the page remains.
  if (_QuestState == ACCEPT && _CurTalkPageIdx >= Pages() - 1) {
    if (Send(kTalk)) Close();
    return;
  }
  ++_CurTalkPageIdx;
  UpdateDialogBox();
}

void VHUIQuestDialogBox::OnAcceptBtnClick() {
  constexpr int kAccept = 1;
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest)) return;
  // Checked before sending, and the box stays open after the message.
  if (State::CUR_AVATAR().mLevel < quest->mLevel)
    return VHUIScene::Current()->ShowErrorMsg(VHStringTable::Get(11076_str));
  // The quest panel opens only once the request is out.
  if (!Send(kAccept)) return;
  if (VHUIGame::Instance) VHUIGame::Instance->HUD->LEFT_MENU->OpenQuestPanel(true);
  Close();
}

void VHUIQuestDialogBox::OnCompleteBtnClick() {
  constexpr int kComplete = 3;
  // Closes as soon as the request is sent, without waiting for the server's answer.
  if (Send(kComplete)) Close();
}
