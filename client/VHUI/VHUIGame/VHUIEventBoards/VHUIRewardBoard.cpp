/*
 * Gives the event boards their common handling of rewards. ShowReward registers the board as the
 * owner of a cell, so a tap comes back through NotifyItemListener and opens the popup, which OnABB
 * closes before the dialog itself.
 */
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIRewardBoard.h"

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

void VHUIRewardBoard::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_ItemInfoPopup));
}

bool VHUIRewardBoard::OnABB() {
  if (!_ItemInfoPopup->IsActive()) return VHUIDlgBox::OnABB();
  _ItemInfoPopup->OnClickCloseBtn();
  return true;
}

bool VHUIRewardBoard::IsReward(const int (&reward)[2]) {
  // An item of 0, a count of 0 or an index without a table row makes it no reward.
  return reward[0] > 0 && reward[1] > 0 && VHItemRow(reward[0]);
}

void VHUIRewardBoard::ShowReward(VHUIInventoryItem& cell, const int (&reward)[2]) {
  const ITEM_FACTOR item{.mIndex = reward[0], .mDuplication = reward[1]};
  const bool isThere = IsReward(reward);
  cell.Owner().SetActive(isThere);
  if (isThere) cell.InitializeOrReset(this, 0, item, VHEnum::E_ITEM_INFO_FROM::TRADE, false);
}

void VHUIRewardBoard::NotifyItemListener(int, ITEM_FACTOR& item, bool) {
  constexpr int kFirstThing = 2;  // there is nothing to tell about money
  if (item.mIndex < kFirstThing) return;
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(0, item, VHEnum::E_ITEM_INFO_FROM::BATTLE_PASS);
}
