/*
 * Shows the tribes in the order of their points, with the buffs that go with the rank. ActivateUI
 * runs when the page is opened and again when new points arrive, asks VHTribeUtil for ranks and
 * order, and hands one tribe to each place. Tribes count from 0 here, ranks from 1.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeScore.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUITribeScoreComponent);
COMPONENT(VHUITribeScore);

using engine::Format;

void VHUITribeScoreComponent::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RankTxt));
  f(FIELD(_ScoreTxt));
  f(FIELD(_TribeIco));
  f(FIELD(_Buff1_Label));
  f(FIELD(_Buff2_Label));
  f(FIELD(_Buff3_Label));
  f(FIELD(_Buff4_Label));
  f(FIELD(_BuffNone_Label));
}

void VHUITribeScoreComponent::SetTribeRank(int rank, int tribe, int score, bool allsame) {
  for (int i = 0; i < std::ssize(_TribeIco); ++i) _TribeIco[i]->Owner().SetActive(i == tribe);
  _ScoreTxt->Set(Format(VHStringTable::Get(99726_str), score));
  _RankTxt->Set(Format(VHStringTable::Get(10554_str), rank));
  _BuffNone_Label->Owner().SetActive(allsame);

  const VH_TRIBE_DATA* row = nullptr;
  VHTribeUtil::TRY_GET_MY_TRIBE_DATA(row);
  // Without a row for the player the values come from a default VH_TRIBE_DATA.
  const VH_TRIBE_DATA buffs = row ? *row : VH_TRIBE_DATA();
  const auto show = [&](engine::Text& label, int text, const auto& byRank) {
    // Rank 1 reads element 0. A buff of 0 is hidden, and so are all four when the tribes are
    // level, where _BuffNone_Label takes their place.
    const int value = ElementOr(std::span(byRank), rank - 1);
    label.Set(Format(VHStringTable::Get(text), value));
    label.Owner().SetActive(!allsame && value > 0);
  };
  show(*_Buff1_Label, 94007_str, buffs.mEXPTribeBuff);
  show(*_Buff2_Label, 99727_str, buffs.mDropTribeBuff);
  show(*_Buff3_Label, 99964_str, buffs.mMonTribeBuff);
  show(*_Buff4_Label, 99965_str, buffs.mSilverTribeBuff);
}

void VHUITribeScore::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_TRIBE_POINT_INFO,
                                  {this, &VHUITribeScore::ActivateUI});
}

void VHUITribeScore::ActivateUI() {
  using State = VH_GLOBAL_DATA;
  const int points[] = {State::TRIBE_POINT_INFO_1, State::TRIBE_POINT_INFO_2,
                        State::TRIBE_POINT_INFO_3};
  const auto [ranks, order] = VHTribeUtil::GetTribeScoreRank();
  // {1, 1, 1} counts 3 of 3 and is a tie; {1, 1, 3} counts 2 and is not.
  const bool allsame = std::ranges::count(ranks, ranks[0]) == std::ssize(ranks);
  for (std::size_t place = 0; place < std::min(order.size(), _TribeScoreComponent.size());
       ++place) {
    // order goes from place to tribe, ranks and points from tribe to value. With order {1, 0, 2}
    // the first place shows tribe 1, ranks[1] and points[1].
    const int tribe = order[place];
    _TribeScoreComponent[place]->SetTribeRank(ranks[tribe], tribe, points[tribe], allsame);
  }
  Owner().SetActive(true);
}
