/*
 * Fills the panel that describes one item. SetInfo looks up the item's data row, remembers the
 * item with its place and screen, and then lets each Show method fill its part from these, ending
 * with the main buttons. The screen decides where the panel stands and which notes and forge
 * buttons appear. Later actions rely on the remembered slot reference, so it must always match
 * what is on show.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIDisposeItemPopup.h"
#include "client/VHUtils/VHContentUtils/VHItemUse.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;
using enum VHEnum::E_ITEM_INFO_FROM;
using Forge = VHEnum::E_FORGE_TYPE;
using Sort = VHEnum::E_ITEM_SORT;

COMPONENT(VHUIInventoryItemInfoPopup);

// The part that shows an item; what its buttons do stands in VHItemPopupActions.cpp.

void VHUIInventoryItemInfoPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NameTxt));
  // Four titles here and three forge buttons below are reached by fixed index, so the layout has
  // to supply that many.
  f(FIELD(_TitlesTxt), 4);
  f(FIELD(_CanNotDeal));
  f(FIELD(_PopupBorderImg));
  f(FIELD(_MainImg));
  f(FIELD(_MainImgBorder));
  f(FIELD(_EquipOnOffObj));
  f(FIELD(_EquipOnOffTxt));
  f(FIELD(_LockObj), engine::optional);
  f(FIELD(_EnhanceObj));
  f(FIELD(_EnhanceTxt));
  f(FIELD(_MeltTxt));
  f(FIELD(_ExpObj));
  f(FIELD(_ExpBar));
  f(FIELD(_ExpTxt));
  f(FIELD(_InfoTabs));
  f(FIELD(_ForgeBtnsObj));
  f(FIELD(_ForgeBtns), 3);
  f(FIELD(_CloseBtn));
  f(FIELD(_LeftBtn));
  f(FIELD(_MiddleBtn));
  f(FIELD(_RightBtn));
  f(FIELD(_LeftXpos));
  f(FIELD(_LeftXpos_storage));
  f(FIELD(_LeftXpos_privateShop));
  f(FIELD(_LeftXpos_trade));
  f(FIELD(_LeftXPos_Auction));
  f(FIELD(_RightXpos));
  f(FIELD(_RightXpos_storage));
  f(FIELD(_RightXpos_collect));
  f(FIELD(_RightXpos_enhance));
  f(FIELD(_RightXpos_privateShopBuy));
  f(FIELD(_RightXpos_fieldAuction));
}

void VHUIInventoryItemInfoPopup::OnCreated() {
  // In the order of _ForgeBtns: button 0 opens ENHANCE, 1 MELT and 2 JEWEL.
  constexpr Forge kTabs[] = {Forge::ENHANCE, Forge::MELT, Forge::JEWEL};
  _CloseBtn->onClick = [this] { OnClickCloseBtn(); };
  for (int i = 0; i < 3; ++i)
    _ForgeBtns[i]->onClick = [this, tab = kTabs[i]] {
      // The item may have been moved or spent since SetInfo; then the button does nothing.
      if (_Shown.StillThere()) OpenForge(tab, _Shown, VHEnum::E_DLG_OPT::ShowCurrent);
    };
}

void VHUIInventoryItemInfoPopup::OnClickCloseBtn() {
  // The owner's callback is optional, so the panel also hides itself afterwards and closes on
  // screens that set none.
  if (OnInfoPopupCloseAction) OnInfoPopupCloseAction();
  Owner().SetActive(false);
}

void VHUIInventoryItemInfoPopup::SetInfo(int slotIndex, const ITEM_FACTOR& itemFactor,
                                         E_ITEM_INFO_FROM isFrom) {
  const VHItemRow row = itemFactor;
  if (!row) {
    Owner().SetActive(false);  // it must not go on to show, and sell, another item
    return engine::LogError(
        Format("##### [mIndex:[{0}]]-아이템 데이터가 잘못되었습니다.", itemFactor.mIndex));
  }
  // Only the bag and the equipment have slots that can be looked up again. For the other screens
  // the place is NONE, and slotIndex is kept without one.
  const auto place = isFrom == BAG     ? VHSlotRef::BAG
                     : isFrom == EQUIP ? VHSlotRef::EQUIP
                                       : VHSlotRef::NONE;
  // Both must be set before the Show calls below, which read _Shown and _From instead of taking
  // them as arguments.
  _Shown = {place, slotIndex, itemFactor};
  _From = isFrom;
  Owner().Rect().position.x = XposOf(isFrom);
  ShowHead(row);
  ShowEquipNote(row);
  ShowForgeBtns(row);
  _InfoTabs->Show(itemFactor);
  InitializeMainBtns();
}

// Gives the panel's x position for a screen. EQUIP and PRIVATE_SHOP have no case of their own and
// end in the default.
float VHUIInventoryItemInfoPopup::XposOf(E_ITEM_INFO_FROM from) const {
  switch (from) {
    case BAG:
      return _LeftXpos;
    case STORAGE_BAG:
      return _LeftXpos_storage;
    case PRIVATE_SHOP_BAG:
      return _LeftXpos_privateShop;
    case TRADE:
      return _LeftXpos_trade;
    case AUCTION_SALE:
    case AUCTION_BUY:
      return _LeftXPos_Auction;
    case STORAGE:
      return _RightXpos_storage;
    case ITEM_COLLECT:
    case COMPOSE:
    case GACHA_DRAGON:
      return _RightXpos_collect;
    case ENHANCED:
      return _RightXpos_enhance;
    case PRIVATE_SHOP_BUY:
    case BATTLE_PASS:
      return _RightXpos_privateShopBuy;
    case FIELD_AUCTION:
    case CUMULATIVE:
      return _RightXpos_fieldAuction;
    default:
      return _RightXpos;
  }
}

void VHUIInventoryItemInfoPopup::ShowHead(VHItemRow row) {
  const ITEM_FACTOR& item = _Shown.Item;
  const engine::Color grade = VHItemUtil::GetItemGradeBorderColor(row);
  // Turns a colour part from 0..1 into 0..255, rounded to nearest: 0.5 gives 128 and 1 gives 255.
  // The tag below needs whole numbers for its two-digit hex parts.
  const auto byte = [](float part) { return static_cast<int>(part * 255 + 0.5f); };
  _NameTxt->Set(VH_ITEM_DATA_EXTENSIONS::GetItemName(item));
  _PopupBorderImg->color = _MainImgBorder->color = grade;
  VHUIUtil::SetImageSprite(_MainImg.Get(), row->mDataNumber2D);
  _TitlesTxt[0]->Set(VHItemUtil::GetItemTribeName(row));
  _TitlesTxt[1]->Set(VHItemUtil::GetItemTypeName(row->mSort));
  _TitlesTxt[2]->Set(Format("<color=#{0:X2}{1:X2}{2:X2}>{3}</color>{4}", byte(grade.r),
                            byte(grade.g), byte(grade.b), VHItemUtil::GetItemGradeName(row->mType),
                            VHStringTable::Get(11482_str)));
  _TitlesTxt[3]->Set(VHPCUtil::GetLevelText(row->mLevel));
  const bool isBound = VHItemUtil::IsBindItem(row), isPet = row->mSort == Sort::MYSTIC,
             canEnhance = VHItemUtil::IsAbleToEnhanceItem(row->mSort);
  _CanNotDeal->SetActive(isBound);
  if (_LockObj) _LockObj->SetActive(isBound);
  _ExpObj->SetActive(isPet);
  _EnhanceObj->SetActive(canEnhance);
  if (isPet) {
    // A percentage, while the bar wants a fraction: 45.5 shows as "45.5%" and fills the bar to
    // 0.455.
    const float grown = VHPetUtil::GetPetExpPer(item.mIndex, item.mExperience);
    _ExpTxt->Set(Format("{0:0.##}%", grown));
    _ExpBar->fill = grown * 0.01f;
  }
  // Written for every item; for kinds that can't be enhanced, _EnhanceObj is already hidden.
  _EnhanceTxt->Set(Format("{0:n0}", item.mImprove));
  _MeltTxt->Set(Format("{0}", item.mMelt));
}

// Gives equipment one of two notes: that it is worn, or that this character can't wear it. A bag
// item that the level and tribe allow gets none, nor does anything that isn't equipment.
void VHUIInventoryItemInfoPopup::ShowEquipNote(VHItemRow row) {
  const bool canWear =
      VHItemUtil::IsAbleToEquipBy_Level(row) && VHItemUtil::IsAbleToEquipBy_Tribe(row);
  const bool isTold = VHItemUtil::IsEquipItem(row->mSort) && (_From == EQUIP || !canWear);
  _EquipOnOffObj->SetActive(isTold);
  if (isTold) _EquipOnOffTxt->Set(VHStringTable::Get(_From == EQUIP ? 99555_str : 99556_str));
}

// Leaves out items by grade and by sort; passing one test is not enough. A grade 1 item is refused
// whatever its sort.
static bool CanRefine(VHItemRow row) {
  return !IsBetween(row.Grade(), 1, 2) && !IsBetween(static_cast<int>(row.Sort()), 2, 5) &&
         !IsOneOf(row.Sort(), Sort::COSTUME, Sort::DECORATION_02, Sort::DECORATION_03);
}

// Decides on the group first and then on each button. Forge buttons appear only for the worn items
// and the bag, where _Shown has a place that OpenForge can use.
void VHUIInventoryItemInfoPopup::ShowForgeBtns(VHItemRow row) {
  const bool isJewel = VHItemUtil::IsJewelItem(row->mSort),
             isOn = IsOneOf(_From, EQUIP, BAG) &&
                    (isJewel || VHItemUtil::IsAbleToEnhanceItem(row->mSort));
  const VH_CONTENT_DATA* sockets = nullptr;
  // Without an entry for the socket content there is no limit, and every item counts as having
  // sockets. With an entry, it must be active and the grade must be 3 or 4: grade 2 then loses the
  // jewel button.
  const bool hasSockets =
      !VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_ADD_SOCKET, sockets) ||
      (sockets->mActive && IsBetween(row.Grade(), 3, 4));
  // A jewel has no use for the first two buttons, so without sockets the group would be empty and
  // is hidden altogether.
  _ForgeBtnsObj->SetActive(isOn && (!isJewel || hasSockets));
  _ForgeBtns[0]->Owner().SetActive(!isJewel);
  _ForgeBtns[1]->Owner().SetActive(!isJewel);
  // Greyed out and not hidden, unlike the other two, so an item that can be enhanced but not
  // refined still shows the button.
  _ForgeBtns[1]->SetInteractable(CanRefine(row));
  _ForgeBtns[2]->Owner().SetActive(hasSockets);
}
