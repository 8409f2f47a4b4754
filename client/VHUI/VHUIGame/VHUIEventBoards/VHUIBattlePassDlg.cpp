/*
 * Shows the battle passes one page at a time. ShowPage collects the table rows of the chosen pass
 * in _Steps and reloads the scroller, which then asks GetCellView for rows; each is filled by
 * SetStep from its table row and the avatar's current progress. The progress belongs to one pass,
 * so rows of the others are drawn locked and without a mission text. Nothing here sends a request:
 * the dialog just displays the table and the avatar's data.
 */
#include "client/VHUI/VHUIGame/VHUIEventBoards/VHUIBattlePassDlg.h"

#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIBattlePassSlot);
COMPONENT(VHUIBattlePassDlg);

using engine::Format;

// Returns a reference into the current avatar's data, so each call sees the present values. Just
// the first entry is used.
static const BATTLEPASS_INFO& Progress() {
  return VH_GLOBAL_DATA::CUR_AVATAR().mBattlePassInfo_1[0];
}

// ---- A step

void VHUIBattlePassSlot::Fields(engine::FieldVisitor& f) {
  f(FIELD(StepTxts));
  f(FIELD(StepMissionTxt));
  f(FIELD(LockImg));
  f(FIELD(GagueOnObj));
  f(FIELD(Items), 2);
  f(FIELD(Items_Check), 2);
}

// For missions that count, a step before the current one shows its full target, the current one
// the live value, and later ones 0. With order 4 and a target of 10, step 3 reads 10 of 10, step 4
// mBattlePassValue of 10, and step 5 0 of 10.
static std::string MissionText(const VH_BATTLE_PASS_DATA& row, int step) {
  enum { OWN_ITEM = 8, PLAIN = 10 };
  const std::string text = VHStringTable::Get(row.mMissionStr);
  if (row.mMissionType == PLAIN) return text;
  // For this type mMissionValue is an item index and not an amount, so the text takes the item's
  // name.
  if (row.mMissionType == OWN_ITEM)
    return Format(text, VHItemUtil::GetItemName(ITEM_FACTOR{.mIndex = row.mMissionValue}));
  const int order = Progress().mBattlePassOrder;
  const int done = step == order  ? Progress().mBattlePassValue
                   : step < order ? row.mMissionValue
                                  : 0;
  return Format(text, done, row.mMissionValue);
}

void VHUIBattlePassSlot::SetStep(const VH_BATTLE_PASS_DATA& row, int step, VHUIRewardBoard& board) {
  const bool isActive = Progress().mBattlePassType == row.mPassType;
  // The current step itself isn't reached yet: with order 4, steps 1 to 3 are.
  const bool isReached = isActive && step < Progress().mBattlePassOrder;
  StepTxts->Set(Format(VHStringTable::Get(98121_str), row.mMissionOrder));
  StepMissionTxt->Set(isActive ? MissionText(row, step) : "");
  LockImg->SetActive(!isActive);
  GagueOnObj->SetActive(isReached);
  for (int i = 0; i < 2; ++i) {
    // mPremiumRewars is a flat list of item and count pairs: reward 0 is at 0 and 1, reward 1 at 2
    // and 3.
    const int reward[2] = {row.mPremiumRewars[2 * i], row.mPremiumRewars[2 * i + 1]};
    board.ShowReward(*Items[i], reward);
    // A hidden reward must not keep a check mark, hence the second test.
    Items_Check[i]->SetActive(isReached && board.IsReward(reward));
  }
}

// ---- The passes

void VHUIBattlePassDlg::Fields(engine::FieldVisitor& f) {
  VHUIRewardBoard::Fields(f);
  f(FIELD(PassMenuBtns), NUM_PASSES);
  f(FIELD(PassNameTxt));
  f(FIELD(PassInfoTxt));
  f(FIELD(PremiumBuyPriceTxt));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIBattlePassDlg::OnCreated() {
  VHUIRewardBoard::OnCreated();
  _Scroller->SetSource(this);
  for (int page = 0; page < NUM_PASSES; ++page) {
    _ButtonGroup.RegisterButtonGroup(PassMenuBtns[page].Get());
    PassMenuBtns[page]->SetButton(
        &_ButtonGroup, [this, page] { ShowPage(page); }, -1);
  }
}

void VHUIBattlePassDlg::OnOpen() {
  VHUIRewardBoard::OnOpen();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(98122_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  _ButtonGroup.RefreshGroupUI(0);
  ShowPage(0);
}

// The page counts from 0 while mPassType counts from 1. kPasses needs an entry for each of the
// NUM_PASSES pages, in the order of the buttons.
void VHUIBattlePassDlg::ShowPage(int page) {
  static constexpr struct {
    int name, item;  // the item that activates it
  } kPasses[] = {{98123_str, 90284},
                 {98124_str, 90285},
                 {201702_str, 99735},
                 {201703_str, 99736},
                 {201704_str, 99737}};
  constexpr int kRowsOfPass = 100;
  const auto* event = VHEventUtil::FIND_PERIOD(VHEventUtil::BATTLE_PASS);
  PassNameTxt->Set(VHStringTable::Get(kPasses[page].name));
  PassInfoTxt->Set(
      Format(VHStringTable::Get(98127_str), event ? VHEventUtil::GetPeriodText(*event) : ""));
  int price = 0;
  // The price is that of the shop row whose first mGetItem is the pass item. It stays 0 if none is
  // sold, and the last match wins if there are several.
  for (const VH_SHOP_GOLD_DATA& sold : VHShopGoldDataTable::ShopGoldDataDic)
    if (sold.mGetItem[0] == kPasses[page].item) price = sold.mPrice;
  PremiumBuyPriceTxt->Set(Format("{0:n0}", price));

  _Steps.clear();
  const VH_BATTLE_PASS_DATA* row = nullptr;
  // Each pass has a block of 100 row numbers: page 2 looks at 201 to 300 and keeps those with
  // mPassType 3. Numbers without a row are skipped.
  for (int step = 1; step <= kRowsOfPass; ++step)
    if (VHBattlePassDataTable::TRY_GET_BATTLE_PASS_DATA(page * kRowsOfPass + step, row) &&
        row->mPassType == page + 1)
      _Steps.push_back(row);
  _Scroller->Reload();
}

engine::Component* VHUIBattlePassDlg::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIBattlePassSlot* row = _Scroller->TakeRow(_Row);
  // The step is the place in _Steps counted from 1, and SetStep compares it with mBattlePassOrder.
  row->SetStep(*_Steps[index], index + 1, *this);
  return row;
}
