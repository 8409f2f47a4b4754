#pragma once

#include "client/VHUI/VHUIGame/VHUIStore/StoreItem/VHUIStoreItem.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreEffectButton.h"
#include "engine/ui/ListView.h"

// What all shops have in common: the kinds of their goods, and the list of one kind.
class VHUIFundamentalStoreUI : public engine::Component, public engine::ListSource {
 public:
  static constexpr int MAX_MAIN_MENU = 10;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // Shows the first of these kinds; the list stays until the shop brings another.
  void Open(const std::vector<int>& labels, const std::function<void(int menu)>& onMenu);
  void EnrollItemList(VHShopOffers::List itemInfo, bool isComplete);
  void SetStoreUI(bool ison);

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<engine::GameObject> _ButtonRoot, _EmptyLabel;
  std::vector<engine::Ref<VHUIStoreEffectButton>> _MainTypeButtons;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIStoreCellView> _SilverCellView, _GoldCellView, _PointCellView, _EventCellView;
  float _CellSize = 120;
  int _NumberOfCellsPerRow = 2;

 private:
  VHUIEffectButtonGroup _MainTypeButtonGroup;
  VHShopOffers::List _ShopItemList;
};
