/*
 * Ranks the players of the present field's event and shows whether its boss lives. A message from
 * the server is first stored in the global data, from which ActivateUI takes the list of the
 * current zone, sorts it and has the scroller ask GetCellView for its rows. Opening the dialog
 * runs the same ActivateUI on what is already stored. The popup fills its reward texts once, when
 * it is created.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIEventRankDlg.h"

#include <algorithm>
#include <functional>

#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIEventInfoPopup);
COMPONENT(VHUIEventRankDlg);

using State = VH_GLOBAL_DATA;

// ---- Rewards

void VHUIEventInfoPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(CloseBtn));
  f(FIELD(_ItemInfoTexts));
}

void VHUIEventInfoPopup::OnCreated() {
  constexpr int GachaIndex[] = {252, 253, 254, 255};
  CloseBtn->onClick = [this] { Owner().SetActive(false); };
  // The shorter of the two sets the count, so neither is read past its end: three labels would use
  // rows 252 to 254.
  const auto count = std::min(_ItemInfoTexts.size(), std::size(GachaIndex));
  for (std::size_t i = 0; i < count; ++i) {
    const VH_GACHA_DATA* row = nullptr;
    // A label whose row is missing keeps the text it has.
    if (VHGachaDataTable::TRY_GET_GACHA_DATA(GachaIndex[i], row))
      _ItemInfoTexts[i]->Set(VHItemUtil::GetCountedName(row->mReward[0], row->mItemCount[0]));
  }
}

// ---- The ranking

void VHUIEventRankDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_RankRewardPopup));
  f(FIELD(_RankRewardBtn));
  f(FIELD(_CloseButton));
  f(FIELD(_MonsterAlive));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIEventRankDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _RankRewardBtn->onClick = [this] { _RankRewardPopup->ActivePopup(); };
  _RankRewardPopup->Owner().SetActive(false);
  _CloseButton->onClick = [this] { Close(0); };
  _Scroller->SetSource(this);
}

void VHUIEventRankDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<std::vector<std::string>, std::vector<int>, std::vector<int>>::RegisterListener(
      val, VHMsgID::R_NEWS_INFO_BOBUSANG_OCCUPY, {this, &VHUIEventRankDlg::R_NEWS_INFO_EVENTRANK});
}

bool VHUIEventRankDlg::OnABB() {
  // An open popup takes this call for itself: it closes, and the dialog stays open.
  if (!_RankRewardPopup->Owner().IsActive()) return VHUIDlgBox::OnABB();
  _RankRewardPopup->Owner().SetActive(false);
  return true;
}

void VHUIEventRankDlg::R_NEWS_INFO_EVENTRANK(std::vector<std::string> names,
                                             std::vector<int> levels, std::vector<int> points) {
  // Must come first, since ActivateUI reads the ranking back from the global data.
  State::SetGlobalEventRank(names, levels, points);
  ActivateUI();
}

void VHUIEventRankDlg::ActivateUI() {
  GRank = State::GetGlobalEventRank(State::CUR_ZONE_NUMBER);
  // Highest points first. The sort is stable, so players with equal points keep the order they
  // came in: 50, 80, 50 becomes 80, then the first 50, then the second.
  std::ranges::stable_sort(GRank, std::greater(), &EventRankInfo::mPoint);
  _Scroller->ReloadInPlace();
  const bool isAlive = State::CUR_ZONE_FIELD_EVENTBOSS_ALIVE();
  _MonsterAlive->Set(engine::Format("{0}: <color={1}>{2}</color>", VHStringTable::Get(99979_str),
                                    isAlive ? "lime" : "danger",
                                    VHStringTable::Get(isAlive ? 99980_str : 99981_str)));
}

engine::Component* VHUIEventRankDlg::GetCellView(int index) {
  // The bound is the fixed number of rows, not the number of players.
  if (index < 0 || index >= DataCount) return nullptr;
  // Places without a player show a default record: with 4 players, rows 4 to 14 do so.
  const EventRankInfo player = index < std::ssize(GRank) ? GRank[index] : EventRankInfo();
  VHUIRankItem* row = _Scroller->TakeRow(_Row);
  row->Show(index, player.mAvatarName, player.mLevel, player.mPoint);
  return row;
}
