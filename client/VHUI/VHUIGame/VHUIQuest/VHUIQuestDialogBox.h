#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestReward.h"

namespace VHEnum {
enum class E_QUEST_STATE : std::int8_t;
}

// An NPC talks about the current quest, five lines at a time. Then come the reward and what the
// player can do: take the quest or end it.
class VHUIQuestDialogBox : public VHUIHUDPanel {
 public:
  static constexpr int NUM_LINES_PER_PAGE = 5;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  void Open(int npcIndex);
  void Close() { Owner().SetActive(false); }
  void OnNextBtnClick();
  void OnAcceptBtnClick();
  void OnCompleteBtnClick();

  engine::Ref<engine::Text> TitleLbl, TalkLbl;
  engine::Ref<engine::Text> HiddenTalkLbl;  // as wide as a page; breaks the whole speech into lines
  engine::Ref<engine::Image> CharImg;
  engine::Ref<VHUIQuestReward> RewradRoot;
  engine::Ref<VHUIButton> NextBtn, AcceptBtn, CompleteBtn, CloseBtn;

 private:
  void ResetDialogInfo(int npcIndex);
  void SetTalk(const std::string& speech);
  void UpdateDialogBox();
  int Pages() const;

  VHEnum::E_QUEST_STATE _QuestState{-1};
  int _CurTalkPageIdx = 0;
  std::vector<std::string> _TalkList;  // lines
};
