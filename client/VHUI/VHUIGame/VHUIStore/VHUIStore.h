#pragma once

#include "client/VHUI/VHUIGame/VHUIStore/VHShopKind.h"

class VHUIStoreDlg;

// The shop that the store shows: it asks for the shop's list, and shows what is of the chosen kind.
class VHUIStore : public VHListener {
 public:
  explicit VHUIStore(VHUIStoreDlg& owner) : _Owner(owner) {}

  void Open(const VHShopKind& kind);
  void Reopen() {  // after it was closed for a while
    if (_Kind) Open(*_Kind);
  }
  void Close();  // it hears and asks no more
  void ShowMenu(int menu);

  template <class List>
  void OnList(List& list) {
    UpdateStore(VHShopOffers::Of(list));
  }

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_SHOP_INFO_OK(int tResult);
  bool DemandShopInfo();
  void UpdateStore(VHShopOffers::List offers);

  VHUIStoreDlg& _Owner;
  const VHShopKind* _Kind = nullptr;
  std::vector<VHShopMenu> _Menus;
  VHShopOffers::List _ShopListInfo;
  int _LastSelectMenuIdx = 0;
  bool _IsOpen = false;
  bool _IsUpdated = false;  // the list has come
};
