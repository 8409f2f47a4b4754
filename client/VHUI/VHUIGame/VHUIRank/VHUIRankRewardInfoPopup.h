/*
 * Declares a row for one reward and the popup that lists such rows. The popup keeps the rewards in
 * a vector of its own and, as the scroller's source, hands them to the rows one by one.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHRanking.h"
#include "engine/ui/ListView.h"

// What a place in a ranking gives: an item, or money.
class VHUIRankReward : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(const VHRanking::Reward& reward);

  engine::Ref<engine::Text> _RankLabel, _ItemLabel, _SilverLabel, _GoldLabel;
  // Active only for amounts above zero; the labels are written either way.
  engine::Ref<engine::GameObject> _Silver, _Gold;
};

// Shown and hidden through its owner object, so calling ActivePopup while it is open just replaces
// the contents.
class VHUIRankRewardInfoPopup : public engine::Component, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void ActivePopup(VHRanking::E_RANK_TYPE type);

  int GetNumberOfCells() override { return static_cast<int>(_Rewards.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIButton> CloseBtn;
  engine::Ref<engine::Text> _SendRewradInfoDescLabel, _RewardTipInfoLabel;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIRankReward> _Row;
  float _CellSize = 56;

 private:
  // Replaced as a whole by ActivePopup; the index of a cell is a position in it.
  std::vector<VHRanking::Reward> _Rewards;
};
