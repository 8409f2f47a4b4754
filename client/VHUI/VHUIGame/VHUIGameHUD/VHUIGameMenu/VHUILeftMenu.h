#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyPanel.h"
#include "client/VHUI/VHUIGame/VHUIQuest/VHUIQuestPanel.h"

// Two tabs at the side, for the quest and the party. Tapping the open one closes it, and it stays
// closed in the next zones.
class VHUILeftMenu : public VHUIPanel {
 public:
  enum class E_TAB_ID { NONE = 0, QUEST = 1, PARTY = 2 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Initialize();
  void PrepareGame();
  void OpenAsLeft();  // the tab that the player left open

  void Open(E_TAB_ID tabID, bool forcedly);
  void Close();
  void OpenQuestPanel(bool forcedly) { Open(E_TAB_ID::QUEST, forcedly); }
  void OpenPartyPanel() { Open(E_TAB_ID::PARTY, false); }

  engine::Ref<VHUIButton> QuestOpenBtn, PartyOpenBtn;
  engine::Ref<VHUIQuestPanel> QuestPanel;
  engine::Ref<VHUIPartyPanel> PartyPanel;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void ShowTab(E_TAB_ID tabID);
  void R_QUEST_INFO(int tWorkSort);
  E_TAB_ID _CurTabID = E_TAB_ID::NONE;
};
