/*
 * Declares the dialog with its two rows of buttons, one for the kind of ranking and one for the
 * tribe. Both choices are kept here, and the list is given them anew at each refresh. The reward
 * popup gets the chosen kind when it opens.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankList.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankRewardInfoPopup.h"

// The rankings: players, guilds and the arena. Players and guilds also by tribe.
class VHUIRankDlg : public VHUIDlgBox {
 public:
  using E_RANK_TYPE = VHRanking::E_RANK_TYPE;
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool OnABB() override;

  void SelectRankType(E_RANK_TYPE type);
  void SelectTribeType(int tribe);  // 0: all

  engine::Ref<VHUIRankList> _RankList;
  std::vector<engine::Ref<VHUIForgeEffectButton>> _RankButton;   // by E_RANK_TYPE
  std::vector<engine::Ref<VHUIForgeEffectButton>> _SubMenuBtns;  // by tribe
  engine::Ref<VHUIRankRewardInfoPopup> _RankRewardPopup;
  engine::Ref<VHUIButton> _RankRewardBtn;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void EnrollButton();
  void RefreshRankUI();
  // Takes the message only as a signal; the ranks are read from the network object.
  void R_RANK_INFO_OK(G_RANK_INFO& info);
  void R_OBJECT_GUILD_INFO(int workSort, G_GUILD_INFO& guild);

  // Two groups, so that choosing a tribe leaves the button of the kind marked.
  VHUIEffectButtonGroup _MainMenuGroup, _SubMenuGroup;
  E_RANK_TYPE _SelectRankType = VHRanking::NONE;
  int _SelectTribeType = 0;
};
