/*
 * Runs the shop that is open: it demands the shop's list, keeps the last one that came, and gives
 * the goods of the chosen menu to the owner's list view. Listeners and the poll belong to one kind
 * at a time, so a change of shop goes through Close. A new list passes through UpdateStore, which
 * redraws the menu chosen last and renews the buy popup.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStore.h"

#include <algorithm>

#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreDlg.h"

static constexpr const char* kPoll = "DemandEventShopInfo";

void VHUIStore::Open(const VHShopKind& kind) {
  // Must come before _Kind changes, since Close takes off the old kind's listeners through it.
  Close();
  _Kind = &kind;
  _IsOpen = true;
  RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
  if (!DemandShopInfo()) return;
  if (kind.PollSeconds > 0)
    _Owner.CallLater(
        kPoll, kind.PollSeconds, [this] { DemandShopInfo(); }, kind.PollSeconds);
  _Menus = kind.Menus();
  std::vector<int> labels;
  for (const VHShopMenu& menu : _Menus) labels.push_back(menu.Label);
  _Owner._FundamentalStoreUI->Open(labels, [this](int menu) { ShowMenu(menu); });
}

void VHUIStore::Close() {
  if (!_IsOpen) return;
  _IsOpen = _IsUpdated = false;
  _LastSelectMenuIdx = 0;
  _ShopListInfo.clear();
  _Owner.CancelCall(kPoll);
  RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER);
}

void VHUIStore::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_SHOP_INFO_OK,
                                     {this, &VHUIStore::R_SHOP_INFO_OK});
  _Kind->Listen(*this, val);
}

bool VHUIStore::DemandShopInfo() {
  const bool isSent =
      VH_NETWORK_OBJECT::Instance().T_DEMAND_SHOP_INFO(static_cast<int>(_Kind->Type));
  if (!isSent) _Owner.Fail();
  return isSent;
}

void VHUIStore::R_SHOP_INFO_OK(int tResult) {
  if (tResult != 0) _Owner.Fail();
}

void VHUIStore::UpdateStore(VHShopOffers::List offers) {
  // _IsUpdated is tested too: a first answer that is empty equals the cleared list, but must still
  // be shown as come.
  if (_IsUpdated && offers == _ShopListInfo) return;  // asked for again, and nothing has changed
  _ShopListInfo = std::move(offers);
  _IsUpdated = true;
  ShowMenu(_LastSelectMenuIdx);
  _Owner._StoreBuyPopup->Renew(_ShopListInfo);
}

void VHUIStore::ShowMenu(int menu) {
  if (menu < 0 || menu >= std::ssize(_Menus)) return;
  _LastSelectMenuIdx = menu;
  VHShopOffers::List shown;
  std::ranges::copy_if(_ShopListInfo, std::back_inserter(shown), _Menus[menu].Shows);
  // Stable, so goods of equal rank stay in the order of the shop's list.
  if (_Kind->Order) std::ranges::stable_sort(shown, {}, _Kind->Order);
  VHUIFundamentalStoreUI& body = *_Owner._FundamentalStoreUI;
  body.SetStoreUI(!_ShopListInfo.empty() || (_IsUpdated && _Kind->ShowsMenusWithoutGoods));
  body.EnrollItemList(std::move(shown), _IsUpdated);
}
