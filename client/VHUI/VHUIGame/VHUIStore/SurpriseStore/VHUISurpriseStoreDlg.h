/*
 * Declares the event exchange dialog, which is also the source of its own list. Its message
 * handlers react to inventory changes, tapped rewards and exchange replies, while the list
 * callbacks read _Rewards. The Ref fields are named in Fields, and OnCreated already uses the
 * scroller, the popup and the tab buttons, so these must be set by then.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreBuyPopup.h"
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreItem.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreEffectButton.h"
#include "engine/ui/ListView.h"

// The exchange of the events that run today: a tab for each, with its rewards.
class VHUISurpriseStoreDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  static constexpr int MAX_MAIN_MENU = 10;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  // The popup gets the back press first, and the dialog only if the popup didn't take it, so one
  // press doesn't close both.
  bool OnABB() override { return _BuyPopup->Back() || VHUIDlgBox::OnABB(); }

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::GameObject> _CurrencyGo, _ButtonRoot, _EmptyLabel, _TopMenuRect;
  engine::Ref<engine::Image> _CurrencyImage;
  engine::Ref<engine::Text> _CurrencyLabel, _EventDataLabel;
  std::vector<engine::Ref<VHUIStoreEffectButton>> _MainTypeButtons;
  engine::Ref<VHUISurpriseStoreBuyPopup> _BuyPopup;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUISurpriseStoreCellView> _Row;
  float _CellSize = 120;
  // Has to match the number of items in a row view. With 3 items in the view and 2 here, a reward
  // would appear in two rows; with 1 item, every second reward would be missing.
  int _NumberOfCellsPerRow = 2;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void Init();
  void ChangeMenu(int index);
  void RefreshTopLabel();
  void End(int text);

  // The arguments don't matter, as the label reads the total held from the inventory again.
  void R_INVENTORY_INFO(int, int, ITEM_FACTOR&) { RefreshTopLabel(); }
  void UI_SURPRISE_EVENT_ITEM_CLICK(VHUIDT::EVENT_INFO& info) { _BuyPopup->Open(info); }
  void R_EVENT_REWARD_TO_INVENTORY_OK(int result);

  VHUIEffectButtonGroup _MainTypeButtonGroup;
  std::vector<int> _EventData;  // the running events, one for each tab
  int _CurEventIndex = -1;
  std::vector<VHUIDT::EVENT_INFO> _Rewards;  // of the current event
};
