/*
 * Holds the tribe's three pages in one dialog, with a button for each that swaps its label when it
 * is switched on or off. The pages are separate components that fill themselves; the dialog
 * decides which of them is active.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeInfo.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeScore.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeVote.h"

class VHUITribeBtn : public VHUIEffectButton {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetEffect(bool isOn) override;
  engine::Ref<engine::Text> _OnLabel, _OffLabel;
};

// The player's tribe. While a master is elected it opens with the election.
class VHUITribeMasterVoteDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void OnClickInfoMenu();
  void OnClickScoreMenu();
  void OnClickVoteMenu();

  engine::Ref<VHUITribeInfo> _TribeInfo;
  engine::Ref<VHUITribeScore> _TribeScore;
  engine::Ref<VHUITribeVote> _TribeVote;
  engine::Ref<VHUITribeBtn> _TribeInfoBtn, _TribeScoreBtn, _TribeVoteBtn;
  engine::Ref<VHUIButton> _CloseBtn;

 private:
  // Doubles as the button's index in _TribeBtnGroup, so the order must match the registration in
  // OnCreated.
  enum Menu { INFO, SCORE, VOTE };
  void CloseMenu();

  VHUIEffectButtonGroup _TribeBtnGroup;
  int _CurMenuIndex = INFO;
};
