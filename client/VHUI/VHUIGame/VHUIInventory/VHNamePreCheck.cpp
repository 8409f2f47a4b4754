/*
 * Runs one market search as a yes-or-no check: Begin sends it, the replies gather what is listed,
 * and the end either reports the goods or calls OnFree. _IsPending ties these steps together, so
 * replies to a search begun elsewhere have no effect. A free result leaves the name-change flag,
 * the touch block and _IsPending standing until Finish or Cancel is called.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHNamePreCheck.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

static void BlockTouches(bool on) {
  if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(on);
}

void VHNamePreCheck::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_MARKET_SEARCH_START,
                                  {this, &VHNamePreCheck::R_MARKET_SEARCH_START});
  VHRefMessenger1<VHUIDT::AUCTION_INFO>::RegisterListener(
      val, VHMsgID::R_MARKET_SEARCH_ITEM, {this, &VHNamePreCheck::R_MARKET_SEARCH_ITEM});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_MARKET_SEARCH_END,
                                  {this, &VHNamePreCheck::R_MARKET_SEARCH_END});
}

void VHNamePreCheck::Begin() {
  constexpr int kOwnGoods = 0;
  // State changes only once the request is out, so a failed send leaves nothing to undo.
  if (!VH_NETWORK_OBJECT::Instance().T_MARKET_SEARCH(kOwnGoods))
    return TheRulesScene.ShowCommonMsg(VHStringTable::Get(VHStrID::NET_ERR_FAIL_CONNECT));
  _IsPending = true;
  _AuctionItems.clear();
  VH_GLOBAL_DATA::IS_CHANGEING_NAME_STATE = true;
}

void VHNamePreCheck::Cancel() {
  // After Finish this does nothing, so the name-change flag and the touch block outlive the check.
  if (!_IsPending) return;
  _IsPending = false;
  VH_GLOBAL_DATA::IS_CHANGEING_NAME_STATE = false;
  BlockTouches(false);
}

void VHNamePreCheck::R_MARKET_SEARCH_START() {
  if (!_IsPending) return;
  _AuctionItems.clear();
  BlockTouches(true);
}

void VHNamePreCheck::R_MARKET_SEARCH_ITEM(VHUIDT::AUCTION_INFO& entry) {
  if (_IsPending) _AuctionItems.insert(entry.tMarketInfoIndex);
}

void VHNamePreCheck::R_MARKET_SEARCH_END() {
  if (!_IsPending) return;
  if (!_AuctionItems.empty()) {
    Cancel();
    return TheRulesScene.ShowCommonMsg(VHStringTable::Get(99925_str));
  }
  VH_GLOBAL_DATA::SaveCurSelectAvatarIndex();
  if (OnFree) OnFree();
}
