#pragma once

#include <vector>

#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

// One thing that a quest gives.
class VHUIQuestRewardItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetRewardRealItem(int id);
  void SetRewardNonItem(int id, int count);  // an icon, and how much

  engine::Ref<engine::Image> _NoneItemImage, _NoneItemBorder;
  engine::Ref<engine::Text> _ItemAmount;
  engine::Ref<VHUIItem> _UIItem;

 private:
  void InitItem();
};

class VHUIQuestReward : public engine::Component {
 public:
  static constexpr int NUM_REWARDS = 3;
  using Rewards = int[NUM_REWARDS][2];  // kind, and amount or item

  void Fields(engine::FieldVisitor& f) { f(FIELD(_RewradItems), NUM_REWARDS); }
  void SetReward(const Rewards& reward);

  std::vector<engine::Ref<VHUIQuestRewardItem>> _RewradItems;
};
