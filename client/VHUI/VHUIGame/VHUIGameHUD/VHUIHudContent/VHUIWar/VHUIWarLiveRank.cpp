/*
 * Turns rank rows into moves of three name widgets between three fixed places. SetRankInfo builds
 * the new names, asks PlanMoves which widget goes where, then slides, rewrites or pulses the
 * widgets and stores the result in _PlaceOf and _CurRankName for the next comparison. While
 * _IsAnim is set, new rows are dropped.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarLiveRank.h"

#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "engine/base/Format.h"
#include "engine/scene/Engine.h"

COMPONENT(VHUIWarLiveRank);

void VHUIWarLiveRank::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RankParent), MAX_RANK);
  f(FIELD(_RankTxts), MAX_RANK);
  f(FIELD(_NameTxts), MAX_RANK);
}

void VHUIWarLiveRank::OnCreated() {
  for (int i = 0; i < MAX_RANK; ++i) {
    _RankTxts[i]->Set(engine::Format(VHStringTable::Get(VHStrID::RANK), i + 1));
    _NameTxts[i]->Set("");
  }
}

void VHUIWarLiveRank::SetRankInfo(VHRankRows& rows) {
  if (_IsAnim) return;
  std::array<std::string, MAX_RANK> next, shown;
  for (std::size_t i = 0; i < std::min<std::size_t>(MAX_RANK, rows.size()); ++i) {
    const auto& [tribe, guild, name, points] = rows[i];
    // The bare name is kept for comparison, since the shown text also holds the points, and a
    // change of points alone must not pulse.
    next[i] = name;
    shown[i] =
        engine::Format("{0} ({1:n0})", VHTribeUtil::GetTribeColorWithName(tribe, name), points);
  }
  const Places places = PlanMoves(next);
  for (int i = 0; i < MAX_RANK; ++i) {
    const int from = _PlaceOf[i], to = places[i];
    engine::GameObject& name = _NameTxts[i]->Owner();
    if (from != to) {
      _NameTxts[i]->Set(shown[to]);
      Slide(name, *_RankParent[to]);
    } else if (!next[to].empty()) {
      _NameTxts[i]->Set(shown[to]);
      if (_CurRankName[to] != next[to]) Punch(name);
    }
  }
  _PlaceOf = places;
  _CurRankName = next;
}

// A name keeps its widget; the widgets of those who fell out take the places that are left.
VHUIWarLiveRank::Places VHUIWarLiveRank::PlanMoves(
    const std::array<std::string, MAX_RANK>& next) const {
  constexpr int kNone = -1;
  Places places = {kNone, kNone, kNone};
  std::array<bool, MAX_RANK> taken{};
  const auto take = [&](int widget, auto fits) {
    for (int place = 0; place < MAX_RANK && places[widget] == kNone; ++place) {
      if (taken[place] || !fits(place)) continue;
      places[widget] = place;
      taken[place] = true;
    }
  };
  // First pass: a widget follows its own name. With A, B, C shown and B, A, D coming, widget 0
  // takes place 1 and widget 1 takes place 0. Empty names match nothing.
  for (int i = 0; i < MAX_RANK; ++i)
    take(i, [&](int place) {
      return !next[place].empty() && next[place] == _CurRankName[_PlaceOf[i]];
    });
  // Second pass: leftover widgets take the lowest free place, here widget 2 gets place 2. There
  // are as many places as widgets, so no kNone gets into _PlaceOf, which is used as an index.
  for (int i = 0; i < MAX_RANK; ++i) take(i, [](int) { return true; });
  return places;
}

void VHUIWarLiveRank::Slide(engine::GameObject& name, engine::GameObject& place) {
  _IsAnim = true;
  name.SetParent(&place, true);
  // Measured after the change of parent, so this is the offset from the new place; the step
  // shrinks it to zero.
  const engine::Vec2 start = engine::PivotInParent(name);
  engine::Engine::Get().TheTweens().Start(
      {.target = &name,
       .duration = 0.5,
       .ease = engine::Ease::OutExpo,
       .step = [&name, start](float t) { engine::SetPivotInParent(name, start * (1 - t)); },
       .finished = [this] { _IsAnim = false; }});
}

void VHUIWarLiveRank::Punch(engine::GameObject& name) {
  engine::Engine::Get().TheTweens().Start(
      {.target = &name, .duration = 0.3, .step = [&name](float t) {
         // The sine goes from 0 to 1 and back, so the size peaks at 1.25 for t = 0.5 and ends at
         // 1.
         const float size = 1 + 0.25f * std::sin(t * engine::kPi);
         name.SetLocalScale({size, size, 1});
       }});
}
