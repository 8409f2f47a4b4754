/*
 * Declares the mail dialog and the parts it is built from: the tab buttons, the gold display and
 * one row of the list. The dialog owns the mails and is the list view's source. A row gets its
 * mail through SetItem and sends its own request to take it, so the dialog learns of that only
 * from the server's answer.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "client/VHUI/VHUIGame/VHUIMail/VHMailBag.h"
#include "engine/ui/ListView.h"

class VHUIMailButton : public VHUIEffectButton {
 public:
  void SetEffect(bool isOn) override;
};

class VHUIMailGoldItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_CountLabel)); }
  void SetGoldItem(int count);
  engine::Ref<engine::Text> _CountLabel;
};

class VHUIMailCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const UI_MAIL_INFO& mail);
  void OnReceiveBtnClick();

  engine::Ref<engine::Text> _SenderDescLabel, _MailTitleLabel, _MailItemDescLabel,
      _RemainTImeDescLabel;
  engine::Ref<VHUIButton> _ReceiveBtn;
  engine::Ref<VHUIItem> _Item;
  engine::Ref<VHUIMailGoldItem> _GoldItem;

 private:
  UI_MAIL_INFO _CurrMail;
};

// What was sent to the character and to the account. The list is fetched anew after each change.
class VHUIMailDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  // Also the size of the array that the mailbox answer carries, so the sender of that message must
  // agree with it.
  static constexpr int MAIL_MAX_COUNT = 50;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;
  void OnUpdate() override;

  void SetCurTab(int tab);
  void OnRefreshClick();
  void OnReceiveAllItemsClick();

  int GetNumberOfCells() override { return static_cast<int>(_CurTabMail.size()); }
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIButton> _CloseBtn, _RefreshBtn, _AllReceiveBtn;
  engine::Ref<engine::Text> _MailCountLabel;
  engine::Ref<VHUIMailButton> _CharacterButton, _AccountButton;
  engine::Ref<engine::GameObject> _EmptyObj, _RefreshUnEnableEffect;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIMailCellView> _Row;
  float _CellSize = 80;

 protected:
  void OnOpen() override;
  void OnClose(int result) override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_GET_MAILBOX_INFO_OK(int result, std::array<MAILBOX_FACTOR, MAIL_MAX_COUNT>& mails);
  void R_MAILBOX_TO_INVENTORY_OK(int result);
  void R_NEW_MAIL_SIGNAL() { _MustFetch = true; }

  void RefreshTimer();
  void SetRefreshButtonActive(bool isOn);
  void ShowTabs();
  void Fail();

  VHUIEffectButtonGroup _MenuButtonGroup;
  // All mails of the last answer, and the part of them that the open tab shows. Row numbers index
  // the second.
  std::vector<UI_MAIL_INFO> _TotalMail, _CurTabMail;
  // True from a sent receive-all request until a later step of the run can't send another.
  bool _IsRecevingAllMail = false;
  bool _HasList = false;
  bool _MustFetch = false;  // as soon as no other answer is awaited
  // An E_RECEIVER value, 1 or 2; the button of the tab has the number one below it.
  int _CurTab = VHMailBag::CHARACTER;
};
