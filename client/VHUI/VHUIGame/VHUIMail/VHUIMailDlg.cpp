/*
 * Shows the mailbox in two tabs and asks the server for what the mails contain. A list that
 * arrives goes through VHMailBag::ListOf into _TotalMail, and SetCurTab filters that into
 * _CurTabMail, from which the scroller gets its rows. Taking a mail doesn't change the list here:
 * the answer sets _MustFetch, OnUpdate sends the fetch once no other answer is awaited, and the
 * new list redraws the tabs. Receiving all goes round this same loop, one mail for each new list.
 */
#include "client/VHUI/VHUIGame/VHUIMail/VHUIMailDlg.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUIMailButton);
COMPONENT(VHUIMailGoldItem);
COMPONENT(VHUIMailCellView);
COMPONENT(VHUIMailDlg);

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

// ---- Small parts

void VHUIMailButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  if (_ButtonLabel)
    _ButtonLabel->color =
        isOn ? engine::Color{1, 0.92156863f, 0.015686275f, 1} : engine::Color{0.5f, 0.5f, 0.5f, 1};
}

void VHUIMailGoldItem::SetGoldItem(int count) {
  _CountLabel->Set(engine::Format("{0:N0}", count));
}

// ---- A mail

void VHUIMailCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SenderDescLabel));
  f(FIELD(_MailTitleLabel));
  f(FIELD(_MailItemDescLabel));
  f(FIELD(_RemainTImeDescLabel));
  f(FIELD(_ReceiveBtn));
  f(FIELD(_Item));
  f(FIELD(_GoldItem));
}

void VHUIMailCellView::OnCreated() {
  _ReceiveBtn->onClick = [this] { OnReceiveBtnClick(); };
}

void VHUIMailCellView::SetItem(const UI_MAIL_INFO& mail) {
  // Kept as a copy, because SetCurTab rebuilds the list that the reference points into while the
  // row can still be tapped.
  _CurrMail = mail;
  const ITEM_FACTOR& item = mail.itemfactor;
  // An item index of 0 means that gold was sent, and mDuplication is then the amount.
  const bool isGold = item.mIndex == 0;
  _SenderDescLabel->Set(mail.SenderName);
  _MailTitleLabel->Set(mail.Title);
  _MailItemDescLabel->Set(mail.ItemName);
  _RemainTImeDescLabel->Set(VHMailBag::TimeText(mail.RemainTime));
  _Item->Owner().SetActive(!isGold);
  _GoldItem->Owner().SetActive(isGold);
  if (isGold)
    _GoldItem->SetGoldItem(item.mDuplication);
  else
    _Item->InitializeOrReset(item);
}

void VHUIMailCellView::OnReceiveBtnClick() {
  if (VHMailBag::Take(_CurrMail) == VHMailBag::BAG_FULL) Tell(10388_str);
}

// ---- The box

void VHUIMailDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_CloseBtn));
  f(FIELD(_RefreshBtn));
  f(FIELD(_AllReceiveBtn));
  f(FIELD(_MailCountLabel));
  f(FIELD(_CharacterButton));
  f(FIELD(_AccountButton));
  f(FIELD(_EmptyObj));
  f(FIELD(_RefreshUnEnableEffect));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIMailDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _CloseBtn->onClick = [this] { Close(0); };
  _RefreshBtn->onClick = [this] { OnRefreshClick(); };
  _AllReceiveBtn->onClick = [this] { OnReceiveAllItemsClick(); };
  _Scroller->SetSource(this);
  // The order of registration numbers the buttons: character is 0 and account is 1, one less than
  // their tab values, which ShowTabs relies on. The tab is captured by value because the pairs are
  // gone after the loop.
  for (const auto& [button, tab] :
       {std::pair{_CharacterButton, VHMailBag::CHARACTER}, {_AccountButton, VHMailBag::ACCOUNT}}) {
    _MenuButtonGroup.RegisterButtonGroup(button.Get());
    button->SetButton(
        &_MenuButtonGroup, [this, t = tab] { SetCurTab(t); }, -1);
  }
  _MenuButtonGroup.RefreshGroupUI(0);
}

void VHUIMailDlg::OnEnabled() {
  VHUIDlgBox::OnEnabled();
  RefreshTimer();
}

void VHUIMailDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIMailDlg;
  VHRefMessenger1<int, std::array<MAILBOX_FACTOR, MAIL_MAX_COUNT>>::RegisterListener(
      val, VHMsgID::R_GET_MAILBOX_INFO_OK, {this, &Dlg::R_GET_MAILBOX_INFO_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_MAILBOX_TO_INVENTORY_OK,
                                     {this, &Dlg::R_MAILBOX_TO_INVENTORY_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_NEW_MAIL_SIGNAL, {this, &Dlg::R_NEW_MAIL_SIGNAL});
}

void VHUIMailDlg::OnOpen() {
  // Draws what _TotalMail holds at this moment, so the count and the empty sign are right before
  // the answer comes.
  ShowTabs();
  if (VH_NETWORK_OBJECT::Instance().T_GET_MAILBOX_INFO()) return SetRefreshButtonActive(true);
  Tell(10557_str);
  Close(0);
}

void VHUIMailDlg::OnClose(int) {
  // Before a first list has arrived, an empty _TotalMail says nothing about the mailbox, so the
  // stored count is left alone.
  if (_HasList) VH_GLOBAL_DATA::SetMailCount(static_cast<int>(_TotalMail.size()));
}

void VHUIMailDlg::OnUpdate() {
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // The flag stays set when the request can't be sent, so the next frame tries again.
  if (_MustFetch && !net.CHECK_NETWORK_LOCK_FOR_RESULT())
    _MustFetch = !net.T_GET_MAILBOX_INFO();
}

// ---- The refresh button rests for a while after each use

void VHUIMailDlg::RefreshTimer() {
  constexpr double kRest = 10;
  SetRefreshButtonActive(true);
  // A click doesn't restart this timer, so the button's rest ends at the next tick, up to ten
  // seconds later.
  CallLater("RefreshTimer", kRest, [this] { RefreshTimer(); });
}

void VHUIMailDlg::SetRefreshButtonActive(bool isOn) {
  _RefreshBtn->SetInteractable(isOn);
  _RefreshUnEnableEffect->SetActive(!isOn);
}

void VHUIMailDlg::OnRefreshClick() {
  SetRefreshButtonActive(false);
  if (!VH_NETWORK_OBJECT::Instance().T_GET_MAILBOX_INFO()) Tell(10557_str);
}

// ---- The list

void VHUIMailDlg::R_GET_MAILBOX_INFO_OK(int result,
                                        std::array<MAILBOX_FACTOR, MAIL_MAX_COUNT>& mails) {
  _TotalMail.clear();
  if (result != 0) return Fail();
  _TotalMail = VHMailBag::ListOf(mails);
  _HasList = true;
  // During a receive-all run this asks for the next mail. The call clears the flag when it can't
  // go on, and only then are the tabs drawn, with what is left.
  if (_IsRecevingAllMail) OnReceiveAllItemsClick();
  if (!_IsRecevingAllMail) ShowTabs();
}

void VHUIMailDlg::Fail() {
  Tell(92053_str);
  Close(0);
}

void VHUIMailDlg::ShowTabs() {
  // The tab with more mails opens, and a tie goes to the character: 2 of 5 gives 4 < 5 and the
  // account tab, 2 of 4 gives 4 < 4 and the character tab, as does an empty list.
  const auto mine = std::ranges::count(_TotalMail, VHMailBag::CHARACTER, &UI_MAIL_INFO::Receiver);
  SetCurTab(mine * 2 < std::ssize(_TotalMail) ? VHMailBag::ACCOUNT : VHMailBag::CHARACTER);
  _MenuButtonGroup.RefreshGroupUI(_CurTab - 1);
}

void VHUIMailDlg::SetCurTab(int tab) {
  _CurTab = tab;
  _CurTabMail = _TotalMail;
  std::erase_if(_CurTabMail, [tab](const auto& mail) { return mail.Receiver != tab; });
  _MailCountLabel->Set(engine::Format("{0}/{1}", _CurTabMail.size(), MAIL_MAX_COUNT));
  _EmptyObj->SetActive(_CurTabMail.empty());
  // Last, since the list view takes its row count and its rows from the _CurTabMail set above.
  _Scroller->Reload();
}

engine::Component* VHUIMailDlg::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIMailCellView* row = _Scroller->TakeRow(_Row);
  row->SetItem(_CurTabMail[index]);
  return row;
}

// ---- Receiving: the answer to each request brings the list without that mail

void VHUIMailDlg::OnReceiveAllItemsClick() {
  // Cleared first, so that a run goes on only after SENT; an empty list, a full bag or an unsent
  // request ends it.
  _IsRecevingAllMail = false;
  if (_TotalMail.empty()) return;
  switch (VHMailBag::Take(_TotalMail.front())) {
    case VHMailBag::SENT:
      _IsRecevingAllMail = true;
      return;
    case VHMailBag::BAG_FULL:
      return Tell(10388_str);
    case VHMailBag::NOT_SENT:
      return Tell(10557_str);
  }
}

void VHUIMailDlg::R_MAILBOX_TO_INVENTORY_OK(int result) {
  if (result != 0) return Fail();
  // Left to OnUpdate, since another answer may still be awaited at this point.
  _MustFetch = true;
}
