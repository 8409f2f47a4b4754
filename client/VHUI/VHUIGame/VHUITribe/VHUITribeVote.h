/*
 * Declares the election page and the row of one candidate. The page is the source of its own list
 * and serves the rows from a copy of the candidates, renewed by RefreshUI. That method runs on the
 * vote's refresh message and also makes the page visible.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"
#include "engine/ui/ListView.h"

// A candidate.
class VHUITribeMasterVoteCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const UITribeItemData& data);
  void OnClickVote();

  engine::Ref<engine::Text> _PlayerNameLabel, _PlayerLevelLabel, _PlayerGiYaDoLabel,
      _PlayerVoteScoreLabel;
  engine::Ref<VHUITribeIcon> _TribeIcon;
  engine::Ref<VHUIButton> _VoteButton;

 private:
  // The candidate's index as SetItem got it; -1 until then, which keeps OnClickVote from sending
  // anything.
  int _VoteIdx = -1;
};

// The election of the tribe's master: players register as candidates, then all vote.
class VHUITribeVote : public VHUIPanel, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void RefreshUI();
  void OnCandidateBtnClick();

  int GetNumberOfCells() override { return static_cast<int>(_VoteItemDataList.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::Text> _MainExplanationLabel, _SubExplanationLabel,
      _CandidateTribeMasterBtnLabel, _CandidateCountLabel, _CandidateEmptyLabel;
  engine::Ref<VHUIButton> _CandidateTribeMasterBtn;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUITribeMasterVoteCellView> _Row;
  float _CellSize = 92;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetExplanationLabel();

  // Count and rows both come from here, so the scroller must be reloaded whenever it changes.
  std::vector<UITribeItemData> _VoteItemDataList;
};
