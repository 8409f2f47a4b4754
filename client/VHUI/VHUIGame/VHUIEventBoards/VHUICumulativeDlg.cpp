/*
 * Shows the rewards for gold bought and gold spent on two pages. ShowPage gathers the table rows
 * of a category in _Tiers and reloads the scroller; GetCellView then has SetTier draw a row
 * against the avatar's counters. No request is sent from here.
 */
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUICumulativeDlg.h"

#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "engine/base/Format.h"

COMPONENT(VHUICumulativeItem);
COMPONENT(VHUICumulativeDlg);

using engine::Format;

// ---- A reward's amount

void VHUICumulativeItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(TitleTxt));
  f(FIELD(GagueTxt));
  f(FIELD(GagueImg));
  f(FIELD(Items), 2);
  f(FIELD(BlockImgs), 2);
}

void VHUICumulativeItem::SetTier(const VH_ACCUMULATE_PAY_INFO_DATA& row, VHUIRewardBoard& board) {
  const auto& counters = VH_GLOBAL_DATA::CUR_AVATAR().mGoldEventInfo;
  const bool isBought = row.mCategory == 1;
  // Category 1 is measured by counter 1, the other by counter 3. A negative counter is taken as 0,
  // so neither text nor bar drops below empty.
  const int amount = row.mAccumulate, done = std::max(isBought ? counters[1] : counters[3], 0);
  TitleTxt->Set(
      Format(VHStringTable::Get(isBought ? 98136_str : 98137_str), Format("{0:n0}", amount)));
  GagueTxt->Set(Format("{0:n0} / {1:n0}", done, amount));
  // With 1500 of 2000 the bar is at 0.75, and with 2500 it stops at 1. An amount of 0 counts as
  // full, which also avoids dividing by zero.
  GagueImg->fill = amount > 0 ? std::min(static_cast<float>(done) / amount, 1.f) : 1;
  for (int i = 0; i < 2; ++i) {
    board.ShowReward(*Items[i], row.mReward[i]);
    // The overlay appears once the amount is reached, but not over a reward that ShowReward has
    // hidden.
    BlockImgs[i]->SetActive(done >= amount && board.IsReward(row.mReward[i]));
  }
}

// ---- The board

void VHUICumulativeDlg::Fields(engine::FieldVisitor& f) {
  VHUIRewardBoard::Fields(f);
  f(FIELD(CumulaMenuBtns), 2);
  f(FIELD(TitleTxt));
  f(FIELD(InfoTxt));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUICumulativeDlg::OnCreated() {
  VHUIRewardBoard::OnCreated();
  _Scroller->SetSource(this);
  for (int page = 0; page < 2; ++page) {
    _ButtonGroup.RegisterButtonGroup(CumulaMenuBtns[page].Get());
    // Buttons count from 0 and categories from 1, hence page + 1.
    CumulaMenuBtns[page]->SetButton(
        &_ButtonGroup, [this, page] { ShowPage(page + 1); }, -1);
  }
}

void VHUICumulativeDlg::OnOpen() {
  VHUIRewardBoard::OnOpen();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(98133_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  _ButtonGroup.RefreshGroupUI(0);
  ShowPage(1);
}

void VHUICumulativeDlg::ShowPage(int category) {
  TitleTxt->Set(VHStringTable::Get(category == 1 ? 98134_str : 98135_str));
  InfoTxt->Set(VHStringTable::Get(98138_str));
  _Tiers.clear();
  // Tiers keep the order of the table, as nothing sorts them here.
  for (const auto& row : VHAccumulatePayInfoDataTable::AccumulatePayInfoDataDic)
    if (row.mCategory == category) _Tiers.push_back(&row);
  _Scroller->Reload();
}

engine::Component* VHUICumulativeDlg::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUICumulativeItem* row = _Scroller->TakeRow(_Row);
  row->SetTier(*_Tiers[index], *this);
  return row;
}
