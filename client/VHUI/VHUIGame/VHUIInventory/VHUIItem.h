#pragma once

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGlobalData/ItemRecords.h"
#include "engine/ui/Graphics.h"

// The icon of an item with its grade, growth, count and marks. Its layout is the style "item".
class VHUIItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);

  void InitializeOrReset(const ITEM_FACTOR& itemFactor);  // an unknown item changes nothing
  void SetClickedBorder(bool isClicked) { _ItemClickedBorderImg->Owner().SetActive(isClicked); }
  void SetDisposeImg(bool isOn) { _DisposeImg->SetActive(isOn); }  // chosen for sale
  void SetQuickSlotItemCount(int count);                           // in few letters
  void SetForgeMode();                                             // without count and marks
  void SetItemCollectMode() { _EquipLimitImg->SetActive(false); }

  const VH_ITEM_DATA* _ItemData = nullptr;  // of the item that was drawn last

  engine::Ref<engine::Image> _ItemImg, _ItemGradeBorderImg, _ItemClickedBorderImg;
  engine::Ref<engine::Text> _EnhanceTxt, _LvLimitTxt, _ItemCountTxt;
  engine::Ref<engine::GameObject> _EquipLimitImg, _LockImg, _EquipOnOffLabel, _DisposeImg;

 private:
  void ShowEnhancement(const ITEM_FACTOR& item);
  void ShowLevel();
  void ShowEquipLimit();
};
