#pragma once

#include "client/VHGlobalData/RankRecords.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"

// A place in a ranking: medals for the first three, a number for all others.
class VHUIRankBadge : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(int index);  // from 0

  engine::Ref<engine::Text> _RankLabel;
  std::vector<engine::Ref<engine::Image>> _RankImage;
};

// A player in a ranking.
class VHUIRankItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(const RANK_AVATAR_INFO_FACTOR& row, int index);
  void Show(int index, std::string_view name, int level, int points);

  engine::Ref<VHUIRankBadge> _Badge;
  engine::Ref<engine::Text> _UserNameLabel, _UserLvLabel, _UserPointLabel;
  engine::Ref<VHUITribeIcon> _TribeIcon;  // not in every ranking
};
