/*
 * Gathers received items and shows them together when the run ends. SetItem fills
 * _ResultItemFactors, and UI_GHCHA_END either passes the list to the reveal dialog or fills the
 * page's own cells. Initialize must come before the first run, and hiding the page calls it again.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIGachaResultPage.h"

#include "client/VHUI/VHUICommon/VHUIScene.h"

COMPONENT(VHUIGachaResultItem);
COMPONENT(VHUIGachaResultPage);

void VHUIGachaResultItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_Effect), engine::optional);
}

void VHUIGachaResultItem::SetItem(const ITEM_FACTOR& item, bool isffectActive) {
  if (_Effect) _Effect->SetActive(isffectActive);
  _Item->InitializeOrReset(item);
  Owner().SetActive(true);
}

void VHUIGachaResultPage::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ClosBtn), engine::optional);
  f(FIELD(_ResultItem), 10);
  f(FIELD(_WholeEffect), engine::optional);
}

void VHUIGachaResultPage::OnCreated() {
  if (_ClosBtn) _ClosBtn->onClick = [this] { OnCloseBtnClick(); };
}

void VHUIGachaResultPage::Initialize() {
  _ResultItemFactors.clear();
  for (const auto& cell : _ResultItem) cell->Owner().SetActive(false);
  _Isinit = true;
}

void VHUIGachaResultPage::SetItem(int tWorkSort, ITEM_FACTOR item, int duplication) {
  constexpr int kSilverFromBox = 8, kSilverItem = 1;
  // Changes only the local copy; the amount still comes from `duplication`.
  if (tWorkSort == kSilverFromBox) item.mIndex = kSilverItem;
  item.mDuplication = duplication;
  _ResultItemFactors.push_back(item);
}

bool VHUIGachaResultPage::UI_GHCHA_END() {
  if (!_Isinit || _ResultItemFactors.empty()) return false;
  // If the dialog doesn't open, the results are kept and the page shows them itself.
  if (CurGachaDirectType == IN_REVEAL_DLG &&
      VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::GACHA, _ResultItemFactors)) {
    _ResultItemFactors.clear();
    return false;
  }
  ShowResults();
  return true;
}

void VHUIGachaResultPage::ShowResults() {
  // Results beyond the cells are not shown: 12 results on 10 cells show the first 10. A single
  // result lights its cell's effect, several light the page's.
  const std::size_t count = std::min(_ResultItemFactors.size(), _ResultItem.size());
  for (std::size_t i = 0; i < count; ++i)
    _ResultItem[i]->SetItem(_ResultItemFactors[i], count == 1);
  if (_WholeEffect) _WholeEffect->SetActive(count > 1);
  Owner().SetActive(true);
}

void VHUIGachaResultPage::OnCloseBtnClick() {
  // Hiding resets the page, so it comes before the callback, which may start a new run.
  Owner().SetActive(false);
  if (OnCloseAction) OnCloseAction();
}
