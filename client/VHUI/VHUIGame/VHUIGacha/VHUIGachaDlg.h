#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIGacha/VHUIGachaSocket.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "engine/world/Timeline.h"

// Reveals what dragon boxes gave: the items fly out sealed, idle, and open all at once. It opens with
// the list of them. How many are of the highest grade decides which of three layouts plays. The
// player can skip the flight, now or always; back closes at any time, as the items are in the bag
// already.
class VHUIGachaDlg : public VHUIDlgBox {
 public:
  static bool IsSinGrade(const ITEM_FACTOR& item);  // the highest
  static int OpeningTypeOf(const std::vector<ITEM_FACTOR>& results);

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  bool OnABB() override;

  void OnOpenAllBtnClick();
  void OnSkipStateBtnClick();
  void OnSkipBtnClick();
  void OnItenInfoBtnClick(int itemIdx);
  void OnTimelineStopped();

  std::vector<engine::Ref<engine::GameObject>> _PDObjs;  // the layouts …
  std::vector<engine::Ref<engine::Timeline>> _PDs;       // … and what plays them
  // How so many items fly to their places, from one on.
  std::vector<engine::AssetRef<engine::AnimationClip>> _ItemOpenCountClips;
  std::vector<engine::Ref<VHUIGachaSocket>> _itemSockets_A, _itemSockets_B, _itemSockets_C;
  std::vector<engine::Ref<engine::Image>> _BgBlackImgs;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;
  engine::Ref<VHUIButton> _CloseBtn, _OpenAllBtn, _SkipStateBtn, _SkipBtn;
  engine::Ref<engine::GameObject> _SkipStateImg;

 protected:
  void OnOpen() override;

 private:
  void FillSockets();
  void FitTimeline();  // to the number of items

  std::vector<ITEM_FACTOR> _ResultItemList;
  int _CurOpeningType = 0;
  std::vector<engine::Ref<VHUIGachaSocket>> _CurSockets;  // those in use
  bool _IsSkipState = false, _IsSkipBtnClicked = false;
};
