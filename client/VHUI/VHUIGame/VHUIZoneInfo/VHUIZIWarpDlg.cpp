/*
 * Takes a copy of the destination in DlgValue and counts the scrolls held, both once at opening.
 * OK then orders the journey through AutoMove or shows why there is none. The dialog closes with 1
 * if the journey was ordered and with 0 in the other cases.
 */
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHUIZIWarpDlg.h"

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHTravelRules.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIZIWarpDlg);

void VHUIZIWarpDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(IconImg));
  f(FIELD(ItemAmountLbl));
  f(FIELD(CloseBtn));
  f(FIELD(OKBtn));
  f(FIELD(CancelBtn));
}

void VHUIZIWarpDlg::OnCreated() {
  CloseBtn->onClick = CancelBtn->onClick = [this] { Close(0); };
  OKBtn->onClick = [this] { OnOKBtnClick(); };
}

void VHUIZIWarpDlg::OnOpen() {
  // The pointer form of any_cast gives null instead of throwing when DlgValue is empty or holds
  // another type; the destination then stays unset and OK refuses.
  const auto* to = std::any_cast<VHUIZoneInfo>(&DlgValue);
  _DestZoneInfo = to ? std::optional(*to) : std::nullopt;
  _ZoneMoveItemCount = VHInvenUtil::GetItemTotalAmountInInven(VHTravelRules::SCROLL);
  ItemAmountLbl->Set(engine::Format("×{0:n0}", _ZoneMoveItemCount));
  const VH_ITEM_DATA* item = nullptr;
  if (VHItemDataTable::TRY_GET_ITEM_DATA(VHTravelRules::SCROLL, item))
    VHUIUtil::SetImageSprite(IconImg.Get(), item->mDataNumber2D);
}

void VHUIZIWarpDlg::OnOKBtnClick() {
  if (_DestZoneInfo && _ZoneMoveItemCount > 0) {
    const VHUIZoneInfo& to = *_DestZoneInfo;
    VHGame::Instance->AutoMove.AUTO_MOVE_MY_PLAYER(to.DestType, to.InfoIndex, to.ZoneNumber,
                                                   to.DestObjIndex, to.DestPos, false, true);
    return Close(1);
  }
  // Two causes lead here: with a destination set it must be the scrolls that are lacking,
  // otherwise it is the place.
  VHUIScene::Current()->ShowCommonMsg(
      VHStringTable::Get(_DestZoneInfo ? VHTravelRules::NO_SCROLL : 11201_str));
  Close(0);
}
