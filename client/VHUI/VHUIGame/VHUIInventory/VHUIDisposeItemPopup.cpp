/*
 * Gathers bag slots to sell and sells them one request at a time. Taps, the keypad and the grade
 * buttons all change the choice through Put, which keeps the map, the marks in the bag and the
 * silver total in step. The sale button hands DisposeItem to _Sale, which sends the first entry
 * left; UpdateDisposeItemList takes each reply, removes what was sold and passes the result on to
 * _Sale. While a sale runs, the choice can't be changed by taps or grade buttons.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIDisposeItemPopup.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUse.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUIDisposeItemPopup);

static constexpr int kDivineGrade = 4;

void VHUIDisposeItemPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SingleDisTxt));
  f(FIELD(_BulkDisTxt));
  f(FIELD(_GradeRow));
  f(FIELD(_GradeBtns), kDivineGrade);
  f(FIELD(_GradeBtnOnImgs), kDivineGrade);
  f(FIELD(_SilverCountTxt));
  f(FIELD(_DisposeBtn));
  f(FIELD(_CloseBtn));
}

void VHUIDisposeItemPopup::OnCreated() {
  for (int i = 0; i < static_cast<int>(_GradeBtns.size()); ++i)
    _GradeBtns[i]->onClick = [this, i] { OnClickGradeBtns(i); };
  _DisposeBtn->onClick = [this] { OnClickDisposeBtn(); };
  _CloseBtn->onClick = [this] { OnClickCloseBtn(); };
}

void VHUIDisposeItemPopup::CheckSale(const ITEM_FACTOR& itemFactor,
                                     const std::function<void()>& sell) {
  const VHItemRow row = itemFactor;
  if (VHItemUse::IsQuestItemInUse(row))
    return TheRulesScene.ShowErrorMsg(VHStringTable::Get(991001_str));
  if (row.Grade() != kDivineGrade) return sell();
  // The player answers after this method has returned, so the lambda holds its own copy of `sell`.
  // Any button but yes drops the sale.
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(13304_str), 0, [sell](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) sell();
      }));
}

void VHUIDisposeItemPopup::Initialize(bool isBulk, int bagMenuIndex) {
  _Sale.Stop();
  while (!_DisposeItemPackDic.empty()) {
    // A copy, not a reference: Put erases this entry from the map and still reads the slot
    // afterwards to clear its mark.
    const VHSlotRef item = _DisposeItemPackDic.begin()->second.Item;
    Put(item, 0);
  }
  _BagMenuType = bagMenuIndex;
  Owner().SetActive(true);
  Keypad->Owner().SetActive(false);
  // OnClickDisposeBtn turns the button off for the length of a sale, and the one stopped above may
  // have left it so.
  _DisposeBtn->SetInteractable(true);
  _SingleDisTxt->SetActive(!isBulk);
  _BulkDisTxt->SetActive(isBulk);
  _GradeRow->SetActive(isBulk);
  RefreshSliverCost();
  // Comes last, as it needs the sale stopped and _BagMenuType set: it returns early during a sale
  // and picks by that tab.
  if (isBulk) OnClickGradeBtns(0);
}

// ---- The choice

void VHUIDisposeItemPopup::AddDisposeItem(int inventoryIndex, const ITEM_FACTOR& itemFactor) {
  if (IsSelling()) return;
  const VHSlotRef item = VHSlotRef::InBag(inventoryIndex, itemFactor);
  if (_DisposeItemPackDic.contains(inventoryIndex)) return Put(item, 0);
  if (itemFactor.mDuplication <= 1) return Put(item, 1);
  // A stack needs a count first. Cancelling answers 0, which Put takes as a removal, so the slot
  // simply stays out of the choice.
  Keypad->Initialize(itemFactor.mDuplication, VHCalculaterValues::DISPOSE,
                     [this, item](int count) { Put(item, count); });
}

void VHUIDisposeItemPopup::OnDisabled() {
  // Hiding the keypad drops its callback, so no late count can reach Put once the choice below is
  // emptied.
  if (Keypad) Keypad->Owner().SetActive(false);  // it asks for a count of this sale
  _Sale.Stop();
  while (!_DisposeItemPackDic.empty()) {
    const VHSlotRef item = _DisposeItemPackDic.begin()->second.Item;
    Put(item, 0);
  }
}

void VHUIDisposeItemPopup::Put(const VHSlotRef& item, int count) {
  if (count > 0) {
    const VHItemRow row = item.Item;
    // Choosing a slot again replaces its entry instead of adding to it. The price is read now and
    // kept; an item without a row counts as 0 silver.
    _DisposeItemPackDic[item.Slot] = {item, row ? row->mSellCost : 0, count};
  } else {
    _DisposeItemPackDic.erase(item.Slot);
  }
  if (Bag) Bag->ItemDisposeImgOnOff(item.Slot, count > 0);
  RefreshSliverCost();
}

void VHUIDisposeItemPopup::ShowMarks() const {
  for (const auto& [slot, pack] : _DisposeItemPackDic)
    if (Bag) Bag->ItemDisposeImgOnOff(slot, true);
}

void VHUIDisposeItemPopup::OnClickGradeBtns(int index) {
  if (IsSelling()) return;
  for (int i = 0; i < static_cast<int>(_GradeBtnOnImgs.size()); ++i)
    _GradeBtnOnImgs[i]->SetActive(i == index);
  while (!_DisposeItemPackDic.empty()) {
    const VHSlotRef item = _DisposeItemPackDic.begin()->second.Item;
    Put(item, 0);
  }
  // The old choice is already gone here, so on this tab a grade button only clears.
  if (_BagMenuType == VHBagList::ETC) return;
  for (const auto& [slot, item, isWorn] : VHBagList::All()) {
    const VHItemRow row = item;
    // Buttons count from 0 and grades from 1: index 0 picks grade 1, index 3 picks grade 4.
    // Costumes are left out whatever their grade.
    if (VHBagList::TabOf(row) == _BagMenuType && row.Grade() == index + 1 &&
        row.Sort() != VHEnum::E_ITEM_SORT::COSTUME)
      Put(VHSlotRef::InBag(slot, item), 1);
  }
  // Within a grade the grid goes by slots, as the packs do.
  if (Bag && !_DisposeItemPackDic.empty()) Bag->ScrollTo(_DisposeItemPackDic.begin()->first);
  // Warns only when the divine button has really chosen something.
  if (index + 1 == kDivineGrade && !_DisposeItemPackDic.empty())
    VHUIScene::Current()->OpenOKMsgBox(VHStringTable::Get(991118_str));
}

// Summed in 64 bits, since one pack can pass the int limit: 3,000,000 silver times 1,000 pieces is
// 3,000,000,000, above 2,147,483,647.
std::int64_t VHUIDisposeItemPopup::TotalCost() const {
  std::int64_t total = 0;
  for (const auto& [slot, pack] : _DisposeItemPackDic) total += pack.TotalCost();
  return total;
}

void VHUIDisposeItemPopup::RefreshSliverCost() {
  _SilverCountTxt->Set(engine::Format("{0:n0}", TotalCost()));
}

// ---- The sale

void VHUIDisposeItemPopup::OnClickDisposeBtn() {
  const auto forbid = [](int text) { TheRulesScene.ShowErrorMsg(VHStringTable::Get(text)); };
  if (IsSelling()) return;
  if (_DisposeItemPackDic.empty()) return forbid(100368_str);
  // Checked for the whole choice before the first request. A total that brings the silver exactly
  // to kMaxSilver still passes.
  if (TotalCost() + VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney > VHInvenUtil::kMaxSilver)
    return forbid(10500_str);
  _DisposeBtn->SetInteractable(false);
  _Sale.Start([this] { return DisposeItem(); },
              [this](bool) {
                _DisposeBtn->SetInteractable(true);
                RefreshSliverCost();
                if (OnChanged) OnChanged();
              });
}

VHRequestRun::Step VHUIDisposeItemPopup::DisposeItem() {
  using enum VHRequestRun::Step;
  // What has gone in the meantime is not sold, and neither is what lies in its place.
  std::erase_if(_DisposeItemPackDic,
                [](const auto& pack) { return !pack.second.Item.StillThere(); });
  if (_DisposeItemPackDic.empty()) return NOTHING_LEFT;
  const auto& [slot, pack] = *_DisposeItemPackDic.begin();
  // The reply tells only whether the sale succeeded, so the slot is remembered here for
  // UpdateDisposeItemList.
  _SellingSlot = slot;
  // The stack may have shrunk since it was chosen: 10 chosen with 4 left sells 4. The request
  // never asks for fewer than 1, even if CountNow gives 0.
  const int count = std::min(pack.SellCount, std::max(pack.Item.CountNow(), 1));
  return VH_NETWORK_OBJECT::Instance().T_INVENTORY_TO_SHOP(slot, count) ? SENT : REFUSED;
}

void VHUIDisposeItemPopup::UpdateDisposeItemList(bool isSold) {
  // A reply that comes after the sale was stopped must not erase an entry of a newer choice that
  // uses the same slot.
  if (!IsSelling()) return;
  if (isSold) _DisposeItemPackDic.erase(_SellingSlot);
  _Sale.OnReply(isSold);
}

void VHUIDisposeItemPopup::OnClickCloseBtn() {
  Owner().SetActive(false);
  _DisposeItemPackDic.clear();
  if (OnChanged) OnChanged();
}
