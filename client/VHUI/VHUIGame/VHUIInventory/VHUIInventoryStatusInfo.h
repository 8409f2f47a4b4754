#pragma once

#include <array>

#include "client/VHGlobalData/AvatarRecords.h"
#include "engine/ui/Graphics.h"

// The character's stats, alone or against those it would have with another item on. A page shows
// those that it has a label for.
class VHUIInventoryStatusInfo : public engine::Component {
 public:
  static constexpr int NUM_STATS = 16;
  struct Stat;

  void Fields(engine::FieldVisitor& f);
  void SetStatusInfo();
  void CompareItemStatusInfo(const ITEM_FACTOR& itemFactor);  // nothing changes for other items

  // In the order of the labels: eight whole numbers, then those with decimals.
  using Values = std::array<float, NUM_STATS>;
  static Values StatsOf(const G_AVATAR_INFO& avatar, bool isWithBuff);

  // The current avatar with the item in its slot.
  static G_AVATAR_INFO WithItem(const ITEM_FACTOR& itemFactor);

  engine::Ref<engine::Text> _AtkTxt, _DefTxt, _HPTxt, _MPTxt, _AtkSuccessTxt, _AtkDodgeTxt,
      _ElementAtkTxt, _ElementDefTxt, _CriticalRateTxt, _CriticalDefenceRateTxt, _SkillNoPotionTxt,
      _SkillStunTxt, _SkillSlowTxt, _SkillAttDownTxt, _SkillDefDownTxt, _SkillCriDownTxt;

 private:
  void Show(const Values& now, const Values& then);
};
