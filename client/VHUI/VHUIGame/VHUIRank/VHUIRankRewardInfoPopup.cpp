/*
 * Lists the rewards of one ranking in a popup. ActivePopup fetches them, picks the texts for the
 * ranking, shows the popup and reloads the list, which calls GetCellView to have a VHUIRankReward
 * write each one. Closing merely deactivates the object, so it can be shown again.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankRewardInfoPopup.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"

COMPONENT(VHUIRankReward);
COMPONENT(VHUIRankRewardInfoPopup);

using engine::Format;

void VHUIRankReward::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RankLabel));
  f(FIELD(_ItemLabel));
  f(FIELD(_SilverLabel));
  f(FIELD(_GoldLabel));
  f(FIELD(_Silver));
  f(FIELD(_Gold));
}

void VHUIRankReward::Show(const VHRanking::Reward& reward) {
  _RankLabel->Set(Format(VHStringTable::Get(11793_str), reward.rank));
  _ItemLabel->Set(reward.item);
  _SilverLabel->Set(Format("{0:N0}", reward.silver));
  _GoldLabel->Set(Format("{0:N0}", reward.gold));
  // Both parts are set on every call, so a row that is used again can't keep the state of an
  // earlier reward.
  _Silver->SetActive(reward.silver > 0);
  _Gold->SetActive(reward.gold > 0);
}

void VHUIRankRewardInfoPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(CloseBtn));
  f(FIELD(_SendRewradInfoDescLabel));
  f(FIELD(_RewardTipInfoLabel));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIRankRewardInfoPopup::OnCreated() {
  CloseBtn->onClick = [this] { Owner().SetActive(false); };
  _Scroller->SetSource(this);
}

void VHUIRankRewardInfoPopup::ActivePopup(VHRanking::E_RANK_TYPE type) {
  // Indexed by the ranking type: the three pairs serve the values 0 to 2, so their order must
  // follow the enum, and a new type needs a pair here.
  constexpr struct {
    int title, tip;
  } kTexts[] = {{11805_str, 12795_str}, {13145_str, 13146_str}, {97106_str, 97107_str}};
  _Rewards = VHRanking::RewardsOf(type);
  // NONE must not reach the table. The labels then keep the texts they had, while the list is
  // still reloaded.
  if (type != VHRanking::NONE) {
    _SendRewradInfoDescLabel->Set(VHStringTable::Get(kTexts[type].title));
    _RewardTipInfoLabel->Set(VHStringTable::Get(kTexts[type].tip));
  }
  Owner().SetActive(true);
  _Scroller->Reload();
}

engine::Component* VHUIRankRewardInfoPopup::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIRankReward* row = _Scroller->TakeRow(_Row);
  row->Show(_Rewards[index]);
  return row;
}
