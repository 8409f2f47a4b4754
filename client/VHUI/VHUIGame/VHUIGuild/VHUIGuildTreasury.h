#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"

// The guild's money. The master may take all of it.
class VHUIGuildStorage : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();

  engine::Ref<VHUIButton> _WithDrawBtn;
  engine::Ref<engine::Text> _GoldLabel, _SilverLabel;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_GUILD_MONEY_INFO();
  void R_GUILD_WITHDRAW_MONEY_OK(int result);
};

// The raids into which the master takes the guild, each once a week.
class VHUIGuildRaidInfo : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivateUI();

  std::vector<engine::Ref<VHUIButton>> _contentBtns;
  std::vector<engine::Ref<engine::Text>> _contentNeedTicketLabels, _raidPossibleLabels;

 private:
  void OnGuildRaidEntranceBtnClick(int raid);
};
