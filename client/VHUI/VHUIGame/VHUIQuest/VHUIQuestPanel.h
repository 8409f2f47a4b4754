#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// The current quest: what to do, how far it is, and the way there.
class VHUIQuestInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void ClearInfo();
  void UpdateInfo();
  void OnGiveUpBtnClick();
  void OnMoveBtnClick() { StartMove(); }

  // Sends the character on its way to the quest; false, with a message, where it may not go.
  static bool StartMove();

  engine::Ref<engine::Text> TitleLbl, DescLbl;
  engine::Ref<VHUIButton> GiveUpBtn, MoveBtn;
};

// The quest tab of the left menu, which passes on what the server says.
class VHUIQuestPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(QuestInfoUI)); }
  void Initialize() override { QuestInfoUI->ClearInfo(); }
  void PrepareGame() override { UpdateQuestInfoUI(); }
  void UpdateQuestInfoUI() { QuestInfoUI->UpdateInfo(); }
  void R_QUEST_INFO(int workSort);

  engine::Ref<VHUIQuestInfo> QuestInfoUI;
};
