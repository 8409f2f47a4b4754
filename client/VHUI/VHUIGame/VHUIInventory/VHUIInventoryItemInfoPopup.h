#pragma once

#include "client/VHCommon/VHRequestRun.h"
#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItemInfoTabs.h"
#include "client/VHUtils/VHContentUtils/VHBagList.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

class VHUIDisposeItemPopup;

// What the forge opens with: a tab of it, and the item to lay on it.
struct VHForgeValue {
  VHEnum::E_FORGE_TYPE Tab = VHEnum::E_FORGE_TYPE::ENHANCE;
  VHBagList::E_BAG_TYPE BagTab = VHBagList::WEAPON;
  VHSlotRef Item;
};

// All about one item, with the actions that fit the screen it is shown from. Its layout is
// "item_info_popup". The dialog fills it with SetInfo and shows it; what an action spends is what
// SetInfo showed, or nothing.
class VHUIInventoryItemInfoPopup : public engine::Component {
 public:
  using E_ITEM_INFO_FROM = VHEnum::E_ITEM_INFO_FROM;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Hides the panel of an item that the client doesn't know.
  void SetInfo(int slotIndex, const ITEM_FACTOR& itemFactor, E_ITEM_INFO_FROM isFrom);
  void OnClickCloseBtn();
  const VHSlotRef& Shown() const { return _Shown; }  // without a place outside bag and equipment

  // ---- The item in use. A box may be one of many that are opened in a row.
  bool IsUsing() const { return _UseRun.IsRunning(); }
  const VHSlotRef& Used() const { return _Used; }
  bool OnUseReply(int result, int bagSlot);  // false: the reply was to someone else's request

  // Given by the dialog. An action that hands over to another dialog raises the second.
  std::function<void()> OnInfoPopupCloseAction, OnDlgPopupCloseAction;
  std::function<void()> OnRenameAction;  // the character wants another name
  engine::Ref<VHUIDisposeItemPopup> DisposeItemPopup;

  engine::Ref<engine::Text> _NameTxt, _EquipOnOffTxt, _EnhanceTxt, _MeltTxt, _ExpTxt;
  std::vector<engine::Ref<engine::Text>> _TitlesTxt;  // tribe, kind, grade, level
  engine::Ref<engine::GameObject> _CanNotDeal, _EquipOnOffObj, _LockObj, _EnhanceObj, _ExpObj;
  engine::Ref<engine::Image> _PopupBorderImg, _MainImg, _MainImgBorder, _ExpBar;
  engine::Ref<VHUIItemInfoTabs> _InfoTabs;
  engine::Ref<engine::GameObject> _ForgeBtnsObj;
  std::vector<engine::Ref<VHUIButton>> _ForgeBtns;  // enhance, refine, jewels
  engine::Ref<VHUIButton> _CloseBtn, _LeftBtn, _MiddleBtn, _RightBtn;

  // Where the panel stands for each group of screens.
  float _LeftXpos = -630, _LeftXpos_storage = -360, _LeftXpos_privateShop = -400,
        _LeftXpos_trade = -430, _LeftXPos_Auction = -390, _RightXpos = 20, _RightXpos_storage = 250,
        _RightXpos_collect = 430, _RightXpos_enhance = 580, _RightXpos_privateShopBuy = 445,
        _RightXpos_fieldAuction = 80;

 private:
  float XposOf(E_ITEM_INFO_FROM from) const;
  void ShowHead(VHItemRow row);
  void ShowEquipNote(VHItemRow row);
  void ShowForgeBtns(VHItemRow row);

  // ---- Buttons
  void InitializeMainBtns();
  void ShowBagBtns();
  void ShowCollectBtns();
  // Does nothing any more once the item has gone.
  void ShowBtn(VHUIButton& button, const std::string& text, std::function<void()> action);

  // ---- Actions
  void Equip();
  void TakeOff();
  void AbsorbPets();
  void Sell();
  void Use();
  void Do(const struct VHItemUse& use);
  void OpenForge(VHEnum::E_FORGE_TYPE tab, const VHSlotRef& item, VHEnum::E_DLG_OPT opt);
  void LeaveDialog() {
    if (OnDlgPopupCloseAction) OnDlgPopupCloseAction();
  }

  bool StartUse(int count);
  VHRequestRun::Step UseNext();
  void EndUse();

  VHSlotRef _Shown;
  E_ITEM_INFO_FROM _From = E_ITEM_INFO_FROM::EQUIP;
  VHRequestRun _UseRun;
  VHSlotRef _Used;
  int _GaChaAmount = 0;  // still to be opened
};
