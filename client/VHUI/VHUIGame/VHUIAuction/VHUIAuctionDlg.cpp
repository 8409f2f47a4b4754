/*
 * Holds the market's two pages together and lends them the item popup, the calculator and one list
 * of listings. Search notes in _AskedForOwn what was asked for; the server answers with a start,
 * the listings one by one, and an end. In between they gather in _AuctionItemList, and touches are
 * blocked. The end then has the asking page show them or, if the player has turned away, sorts out
 * what to keep. Init gives both pages their owner before one is opened.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionDlg.h"

#include <algorithm>
#include <utility>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

COMPONENT(VHUIAuctionDlg);

using VHUIDT::AUCTION_INFO;

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}
static void BlockTouches(bool val) {
  // Without a current scene there is nothing to block.
  if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(val);
}

void VHUIAuctionDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(TopMenu));
  f(FIELD(_MenuBtns), 2);
  f(FIELD(_AuctionSearch));
  f(FIELD(_AuctionSale));
  f(FIELD(_Calculater));
  f(FIELD(_ItemInfoPopup));
}

void VHUIAuctionDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  BlockTouches(false);  // the rest of an answer may never come
}

void VHUIAuctionDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIAuctionDlg;
  VHMessenger<>::RegisterListener(val, VHMsgID::R_MARKET_SEARCH_START,
                                  {this, &Dlg::R_MARKET_SEARCH_START});
  VHRefMessenger1<AUCTION_INFO>::RegisterListener(val, VHMsgID::R_MARKET_SEARCH_ITEM,
                                                  {this, &Dlg::R_MARKET_SEARCH_ITEM});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_MARKET_SEARCH_END,
                                  {this, &Dlg::R_MARKET_SEARCH_END});
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_MARKET_BUY_OK,
                                          {this, &Dlg::R_MARKET_BUY_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_AUCTION_TPERIOD_REFRESH,
                                  {this, &Dlg::RerollItemList});
}

// ---- Pages

void VHUIAuctionDlg::OnOpen() {
  // Checked before Init, so in such a zone neither page is set up nor a search sent.
  if (VHZoneUtil::IsWorldWarZone()) {
    Tell(98101_str);
    return Close(0);
  }
  Init();
  OnAuctionBtnClick();
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(2258_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0, TopMenu.Get());
}

void VHUIAuctionDlg::Init() {
  _AuctionSearch->Init(this);
  _AuctionSale->Init(this);
  _AuctionSale->OnRegistered = [this] { HidePopups(); };
  // In the order of _MenuBtns, which must hold at least two buttons: the first opens the search
  // page, the second the sale page.
  const std::function<void()> actions[] = {[this] { OnAuctionBtnClick(); },
                                           [this] { OnAuctionConsignmentSale(); }};
  for (int i = 0; i < 2; ++i) {
    _MenuButtonGroup.RegisterButtonGroup(_MenuBtns[i].Get());
    _MenuBtns[i]->SetButton(&_MenuButtonGroup, actions[i], -1);
  }
  _MenuButtonGroup.RefreshGroupUI(0);
}

void VHUIAuctionDlg::CloseAll() {
  _AuctionSearch->Close();
  _AuctionSale->Close();
  // The list is shared, so what one page left in it would show up as rows of the other.
  _AuctionItemList.clear();
}

void VHUIAuctionDlg::OnAuctionBtnClick() {
  CloseAll();
  _AuctionSearch->Open();
}

void VHUIAuctionDlg::OnAuctionConsignmentSale() {
  CloseAll();
  _AuctionSale->Open();
}

// Redraws the page that is open, for two callers: the message that a row sends when its listing
// has expired, and an answer that came for the other page.
void VHUIAuctionDlg::RerollItemList() {
  if (_AuctionSearch->IsOpen()) _AuctionSearch->RerollItemList();
  if (_AuctionSale->IsOpen()) _AuctionSale->EnrollItemList();
}

// ---- What lies over the pages

void VHUIAuctionDlg::SetOnItemInfoPopup(int slotIndex, const ITEM_FACTOR& item,
                                        VHEnum::E_ITEM_INFO_FROM from) {
  // An item without a row has nothing to show, so the popup stays as it was.
  if (!VHItemRow(item)) return;
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(slotIndex, item, from);
}

void VHUIAuctionDlg::SetOnCaculator(int itemDuplication, VHCalculaterValues::E_CALCULATER_FROM from,
                                    std::function<void(int, int, int)> callback) {
  _Calculater->Initialize(itemDuplication, from, std::move(callback));
}

void VHUIAuctionDlg::SetOnCaculatorOne(int itemDuplication,
                                       VHCalculaterValues::E_CALCULATER_FROM from,
                                       std::function<void(int)> callback) {
  _Calculater->Initialize(itemDuplication, from, std::move(callback));
}

void VHUIAuctionDlg::HidePopups() {
  _ItemInfoPopup->Owner().SetActive(false);
  _Calculater->Owner().SetActive(false);
}

bool VHUIAuctionDlg::OnABB() {
  // A click in the bag opens both, so the calculator is asked first. The popup gets its turn when
  // the calculator is gone, and the base class when neither is active.
  if (_Calculater->IsActive())
    _Calculater->OnCancleBtnClick();
  else if (_ItemInfoPopup->IsActive())
    _ItemInfoPopup->OnClickCloseBtn();
  else
    return VHUIDlgBox::OnABB();
  return true;
}

// ---- What the server tells

bool VHUIAuctionDlg::Search(VHEnum::E_ITEM_SORT sort) {
  if (!VH_NETWORK_OBJECT::Instance().T_MARKET_SEARCH(static_cast<int>(sort))) return false;
  // Noted only after the request was sent: a refused one must not change whom an answer still
  // under way belongs to.
  _AskedForOwn = sort == VHEnum::E_ITEM_SORT::NONE;
  return true;
}

void VHUIAuctionDlg::R_MARKET_SEARCH_START() {
  // An answer replaces the list as a whole, so the old rows go before the first new one arrives.
  _AuctionItemList.clear();
  _IsReceiving = true;
  BlockTouches(true);
}

void VHUIAuctionDlg::R_MARKET_SEARCH_ITEM(AUCTION_INFO& auctionInfo) {
  // Listings outside a start and its end belong to no answer and are dropped.
  if (!_IsReceiving) return;
  // tMarketInfoIndex identifies a listing. One that is sent twice stays a single row, in its old
  // place and with the newer data.
  const auto known = std::ranges::find(_AuctionItemList, auctionInfo.tMarketInfoIndex,
                                       &AUCTION_INFO::tMarketInfoIndex);
  if (known == _AuctionItemList.end())
    _AuctionItemList.push_back(auctionInfo);
  else
    *known = auctionInfo;
}

void VHUIAuctionDlg::R_MARKET_SEARCH_END() {
  // Comes before the check, so that an end without a start lifts the block too.
  BlockTouches(false);
  // What shows by now is only a part of the answer, and must not take its place.
  if (!std::exchange(_IsReceiving, false)) return;
  // Equal in two cases: own listings with the sale page open, or searched ones with it closed.
  // CloseAll runs before a page opens, so the sale page being closed means that the search page is
  // showing.
  if (_AskedForOwn == _AuctionSale->IsOpen())
    return _AskedForOwn ? _AuctionSale->EnrollItemList() : _AuctionSearch->EnrollItemList();
  // The player has turned to the other page meanwhile.
  Listings answer = std::exchange(_AuctionItemList, {});
  // Searched listings are kept for the search page. Own ones can be dropped, since the sale page
  // asks for them whenever it opens.
  if (!_AskedForOwn) {
    _AuctionSearch->Keep(std::move(answer));
    _AuctionSale->AskAnew();  // it has taken the place of the own listings
  }
  // The shared list is empty after the exchange, so the open page has to be brought up to date.
  RerollItemList();
}

void VHUIAuctionDlg::R_MARKET_BUY_OK(int tResult, int tMarketInfoIndex) {
  // Only a failure is told; the list and the popups are treated alike after either result.
  if (tResult != 0) Tell(VHMarketRules::WhyNotReceived(10340_str));
  _AuctionSearch->UpdateList();
  _AuctionSearch->RemoveItemAtList(tMarketInfoIndex);
  HidePopups();
}
