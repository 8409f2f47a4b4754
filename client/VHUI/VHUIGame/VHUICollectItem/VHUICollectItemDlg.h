/*
 * Declares the collection dialog and the two components its list is made of: a row for each set
 * and, within the row, a place for each item. The dialog is itself the source of its list view,
 * which asks it for the number, size and contents of the rows. Data flows from _List through
 * _Shown into the rows, and touches flow back from a place to OnItemClick.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHResultSequence.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionOption.h"
#include "client/VHUI/VHUIGame/VHUICollectItem/VHCollectionList.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "engine/ui/ListView.h"

// The two components take the dialog by reference in SetItem, before it is defined below.
class VHUICollectItemDlg;

// The place of one item in a set.
class VHUICollectionItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(VHUICollectItemDlg& owner, const VHCollectionEntry& entry, int slot);

  // SetItem sets all three according to the state of the entry, so nothing lingers from the set
  // that the row showed before.
  engine::Ref<engine::GameObject> ItemBlockImage, NewMarkImage, CompleteEffect;
  engine::Ref<VHUIItem> Item;
  engine::Ref<VHUIButton> ThisButton;
};

// One row of the list. It is reused for other sets, so SetItem must reset whatever a celebration
// changed.
class VHUIItemCollection : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetItem(VHUICollectItemDlg& owner, const VHCollectionEntry& entry);

  engine::Ref<engine::Text> TitleLabel, OptionLabel;
  // The position in this vector is the slot number within the set.
  std::vector<engine::Ref<VHUICollectionItem>> CollectionItem;
  engine::Ref<engine::GameObject> Effect, MovingSet;
};

// Sets of items that the player gives away for lasting bonuses.
class VHUICollectItemDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  bool OnABB() override;  // closes what is told about an item first

  void OnItemClick(int collection, int slot, const ITEM_FACTOR& wanted);
  void Show(VHCollectionList::E_SORT_TYPE sort);

  // Follows _Shown, so a change of _Shown needs a reload of the list.
  int GetNumberOfCells() override { return static_cast<int>(_Shown.size()); }
  float GetCellViewSize(int) override { return CellSize; }
  engine::Component* GetCellView(int index) override;

  std::vector<engine::Ref<VHUIForgeEffectButton>> SortBtns;  // all, complete, incomplete
  engine::Ref<VHUIInventoryItemInfoPopup> ItemInfoPopup;
  engine::Ref<engine::Image> CollectionRatio;
  engine::Ref<engine::Text> CollectionRatioLabel, ColletionRatioLabel2, CompleteCollectionLabel;
  engine::Ref<engine::ListView> Scroller;
  // The model that GetCellView hands to TakeRow; the set is written to the row that comes back.
  engine::Ref<VHUIItemCollection> Row;
  engine::Ref<VHUIButton> ItemGradeBtn;
  engine::Ref<VHUISoloAuctionOption> ItemGradeOption;
  float CellSize = 150;

 protected:
  void OnOpen() override;
  void OnReopen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void UI_ITEM_COLLECT_ENROLL_OK(int slot, ITEM_FACTOR& item);
  void R_REGISTER_WEAFON_COLLECTION_OK(int result);
  // Only index is used; it names the set to renew.
  void R_WEAPON_COLLECTION(int entry, int index, int socket);

  void ChooseGrade(int grade);
  void Refresh();
  void ShowTotals();
  void CheckIfAllComplete() const;
  engine::Task<> Celebrate(int index);

  VHCollectionList _List;
  // Points at entries and doesn't own them; it is chosen anew after each build or sort of _List.
  std::vector<const VHCollectionEntry*> _Shown;
  // NONE belongs to no sort button and lets the first Show through.
  VHCollectionList::E_SORT_TYPE _SortType = VHCollectionList::NONE;
  int _Grade = VHCollectionList::EVERY_GRADE;
  int _Chosen = 0;  // the set whose item is told about
  VHUIEffectButtonGroup _ButtonGroup;
  VHResultSequence _Celebration;
};
