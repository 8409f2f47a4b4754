/*
 * Runs the forge dialog: it decides which tab buttons can be seen, swaps one tab for another and
 * hands the item tapped in the bag to the current tab. Opening keeps a fixed order: bag page,
 * buttons, tab, and last the item that the caller brought, which needs an open tab to receive it.
 * The tabs reach back through RefreshBagUI to have the bag drawn again.
 */
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthDlg.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIEquipGrowthDlg);

using Forge = VHEnum::E_FORGE_TYPE;
constexpr int kTabs = 7;

// A missing content row counts as switched on; only a row that exists and is inactive hides the
// sockets.
static bool HasSockets() {
  const VH_CONTENT_DATA* sockets = nullptr;
  return !VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_ADD_SOCKET, sockets) ||
         sockets->mActive;
}

void VHUIEquipGrowthDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_Bag));
  f(FIELD(_ForgeTabs), kTabs);
  f(FIELD(_ForgeBtns), kTabs);
}

void VHUIEquipGrowthDlg::OnCreated() {
  for (int i = 0; i < static_cast<int>(_ForgeBtns.size()); ++i) {
    _ButtonGroup.RegisterButtonGroup(_ForgeBtns[i].Get());
    const auto open = [this, i] {
      // What is to grow comes first, and never lies among the materials.
      const bool isOpen = _ForgeTabs[i]->IsActive();
      if (!isOpen && _Bag->MenuType() == VHBagList::ETC)
        _Bag->OnBagMenuBtnClickByEquip(VHBagList::WEAPON);
      OpenTab(static_cast<Forge>(i));
    };
    _ForgeBtns[i]->SetButton(&_ButtonGroup, open, -1);
  }
  // Has to be set before a tab opens: ReSetUI calls it without a test, and an empty std::function
  // would throw.
  for (const auto& tab : _ForgeTabs) tab->RefreshBagUI = [this] { BagRefresh(); };
}

void VHUIEquipGrowthDlg::OnOpen() {
  VHForgeValue value;
  // A bare int names only the tab; with neither type in DlgValue the defaults of value stand.
  if (const auto* tab = std::any_cast<int>(&DlgValue))
    value.Tab = static_cast<Forge>(*tab);
  else if (const auto* whole = std::any_cast<VHForgeValue>(&DlgValue))
    value = *whole;
  _Bag->OnBagMenuBtnClickByEquip(value.BagTab);
  SetUpUI(value.Tab);
  OpenTab(value.Tab);
  // Comes after OpenTab, which empties the tab it opens and would drop the item. The caller's copy
  // may be old, so it is replaced by what the slot holds now.
  if (value.Item.StillThere()) {
    value.Item.Item = *value.Item.Now();
    _CurrForgeUIType->OnInvenItemSelect(value.Item);
  }
}

void VHUIEquipGrowthDlg::OnReopen() {
  if (_CurrForgeUIType) _CurrForgeUIType->ReSetUI();
}

void VHUIEquipGrowthDlg::OnClose(int result) {
  if (_CurrForgeUIType) _CurrForgeUIType->Close();
  VHUIDlgBox::OnClose(result);
}

// The tabs are two groups, of which each opening shows one.
void VHUIEquipGrowthDlg::SetUpUI(Forge first) {
  const bool isSecond = first == Forge::WAKEUP || first == Forge::TRANSFER;
  for (int i = 0; i < static_cast<int>(_ForgeBtns.size()); ++i) {
    const auto type = static_cast<Forge>(i);
    // Holds only as long as WAKEUP and TRANSFER stand behind all other kinds in the enum.
    const bool isOfSecond = type >= Forge::WAKEUP;
    _ForgeBtns[i]->Owner().SetActive(isOfSecond == isSecond &&
                                     (type != Forge::JEWEL || HasSockets()));
  }
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(isSecond ? 96105_str : 11318_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

void VHUIEquipGrowthDlg::OpenTab(Forge type) {
  const int asked = static_cast<int>(type);
  // A number outside the list falls back to tab 0, as does JEWEL while sockets are off: of seven
  // tabs the last is 6, so 7 opens tab 0.
  const bool isThere =
      IsBetween(asked, 0, std::ssize(_ForgeTabs) - 1) && (type != Forge::JEWEL || HasSockets());
  const int index = isThere ? asked : 0;
  _ButtonGroup.RefreshGroupUI(index);
  VHUIEquipGrowthFundamentalUI* tab = _ForgeTabs[index].Get();
  // Without this, a tap on the button of the current tab would open it again and so empty it.
  if (tab == _CurrForgeUIType.Get()) return;
  if (_CurrForgeUIType) _CurrForgeUIType->Close();
  _CurrForgeUIType = tab;
  // Set before Open, because Open leads to BagRefresh, which should already find the new tab and
  // kind.
  VHUIInventoryBag::Bagflags::ForgeType = static_cast<Forge>(index);
  tab->Open();
}

void VHUIEquipGrowthDlg::BagRefresh() {
  if (!_CurrForgeUIType || _CurrForgeUIType->IsEmpty()) _Bag->ItemClickedBorderClear();
  _Bag->InitializeOrReset(this, VHEnum::E_DLG_ID::FORGE);
}

void VHUIEquipGrowthDlg::OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) {
  VHSlotRef item = isEquipInBag ? VHSlotRef::Worn(slotIndex, itemFactor)
                                : VHSlotRef::InBag(slotIndex, itemFactor);
  // The bag may have changed since it was drawn; then the tap is dropped and the bag drawn anew.
  if (!item.StillThere()) return BagRefresh();
  item.Item = *item.Now();
  if (_CurrForgeUIType) _CurrForgeUIType->OnInvenItemSelect(item);
}
