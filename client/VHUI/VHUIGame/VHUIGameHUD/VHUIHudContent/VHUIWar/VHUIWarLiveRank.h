#pragma once

#include <array>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "engine/ui/Graphics.h"

// The three best fighters of a war. A name slides to its new place, and pulses where it is new.
class VHUIWarLiveRank : public engine::Component, public VHListener {
 public:
  static constexpr int MAX_RANK = 3;
  using Places = std::array<int, MAX_RANK>;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // The first three: tribe, guild, name, points. What comes during a slide is passed over.
  void SetRankInfo(VHRankRows& rows);

  std::vector<engine::Ref<engine::GameObject>> _RankParent;  // the places, the first at the top
  std::vector<engine::Ref<engine::Text>> _RankTxts;          // their numbers
  std::vector<engine::Ref<engine::Text>> _NameTxts;          // move from place to place

 private:
  Places PlanMoves(const std::array<std::string, MAX_RANK>& next) const;
  void Slide(engine::GameObject& name, engine::GameObject& place);
  void Punch(engine::GameObject& name);

  std::array<std::string, MAX_RANK> _CurRankName;  // by place
  Places _PlaceOf = {0, 1, 2};                     // of each name widget
  bool _IsAnim = false;
};
