/*
 * Shows the offers of one shop as rows of cells under menu tabs. Open labels the tabs and connects
 * them to the caller, and EnrollItemList takes a list and reloads the scroller, which calls back
 * for the rows. The first offer decides which cell view is used, so a list must hold offers of a
 * single shop.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIFundamentalStoreUI.h"

#include "client/VHLocalization/VHStringTable.h"

COMPONENT(VHUIFundamentalStoreUI);

using Shop = VHEnum::E_SHOP_CLASS_TYPE;

void VHUIFundamentalStoreUI::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ButtonRoot));
  f(FIELD(_EmptyLabel));
  f(FIELD(_MainTypeButtons), MAX_MAIN_MENU);
  f(FIELD(_Scroller));
  f(FIELD(_SilverCellView));
  f(FIELD(_GoldCellView));
  f(FIELD(_PointCellView));
  f(FIELD(_EventCellView));
  f(FIELD(_CellSize));
  f(FIELD(_NumberOfCellsPerRow));
}

void VHUIFundamentalStoreUI::OnCreated() {
  for (const auto& button : _MainTypeButtons)
    _MainTypeButtonGroup.RegisterButtonGroup(button.Get());
  _EmptyLabel->SetActive(false);
  _Scroller->SetSource(this);
}

void VHUIFundamentalStoreUI::Open(const std::vector<int>& labels,
                                  const std::function<void(int menu)>& onMenu) {
  for (int i = 0; i < std::ssize(_MainTypeButtons); ++i) {
    VHUIStoreEffectButton& button = *_MainTypeButtons[i];
    // Tabs beyond the labels get an empty text but still report their index, so onMenu must cope
    // with numbers past the last menu.
    button.SetLabel(i < std::ssize(labels) ? VHStringTable::Get(labels[i]) : "");
    button.SetButton(
        &_MainTypeButtonGroup, [onMenu, i] { onMenu(i); }, -1);
  }
  _MainTypeButtonGroup.RefreshGroupUI(0);
}

void VHUIFundamentalStoreUI::SetStoreUI(bool ison) {
  _ButtonRoot->SetActive(ison);
  _Scroller->Owner().SetActive(ison);
}

// ---- The list

void VHUIFundamentalStoreUI::EnrollItemList(VHShopOffers::List itemInfo, bool isComplete) {
  _ShopItemList = std::move(itemInfo);
  // An empty list counts as having nothing to sell only when the caller says that it is complete.
  _EmptyLabel->SetActive(isComplete && _ShopItemList.empty());
  // Event lists are asked for again every few seconds, hence the reload in place. The test for
  // emptiness comes first, as front() needs an element.
  const bool isRefreshed =
      !_ShopItemList.empty() && _ShopItemList.front().ShopClassType == Shop::EVENT_SHOP;
  isRefreshed ? _Scroller->ReloadInPlace() : _Scroller->Reload();
}

int VHUIFundamentalStoreUI::GetNumberOfCells() {
  // Rounds up, so a part-filled last row counts: 7 offers at 2 per row make (7 + 1) / 2 = 4 rows.
  const int perRow = std::max(_NumberOfCellsPerRow, 1);
  return (static_cast<int>(_ShopItemList.size()) + perRow - 1) / perRow;
}

engine::Component* VHUIFundamentalStoreUI::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  // An empty list has no rows, so the check above guarantees a first offer here.
  const Shop shop = _ShopItemList.front().ShopClassType;
  VHUIStoreCellView* row = _Scroller->TakeRow(shop == Shop::GOLD_SHOP         ? _GoldCellView
                                              : shop == Shop::KILL_POINT_SHOP ? _PointCellView
                                              : shop == Shop::EVENT_SHOP      ? _EventCellView
                                                                              : _SilverCellView);
  // At 2 per row, row 3 starts with offer 6.
  row->SetData(_ShopItemList, index * std::max(_NumberOfCellsPerRow, 1));
  return row;
}
