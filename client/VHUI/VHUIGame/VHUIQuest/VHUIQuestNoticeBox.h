#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"

// Somebody calls the player to a new quest, for five seconds. A tap leads there.
class VHUIQuestNoticeBox : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Initialize() override;
  void UpdateEx() override;  // each level may bring a quest

  void Open();
  void Close();
  void OnSelfClick();

  engine::Ref<engine::Text> NameLbl, TalkLbl;
  engine::Ref<engine::Image> CharImg;
  int CheckPlayerLevel = 0;  // the level at which a quest was last looked for

 private:
  void SetQuestInfo();
};
