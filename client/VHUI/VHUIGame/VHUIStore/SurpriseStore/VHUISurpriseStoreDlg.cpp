/*
 * Runs the dialog in which event currency is exchanged for rewards. Init reads the running events
 * and labels the tabs, ChangeMenu loads the rewards of one event, and the list then fetches its
 * rows through GetNumberOfCells and GetCellView. A tapped reward comes in as a message and opens
 * the popup, and the reply to an exchange hides it. _CurEventIndex and _Rewards must be set before
 * the list and the currency label are refreshed, as both read them.
 */
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUISurpriseStoreDlg);

using engine::Format;

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

void VHUISurpriseStoreDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_CurrencyGo));
  f(FIELD(_CurrencyImage));
  f(FIELD(_CurrencyLabel));
  f(FIELD(_EventDataLabel));
  f(FIELD(_ButtonRoot));
  f(FIELD(_MainTypeButtons), MAX_MAIN_MENU);
  f(FIELD(_BuyPopup));
  f(FIELD(_EmptyLabel));
  f(FIELD(_TopMenuRect));
  f(FIELD(_CellSize));
  f(FIELD(_NumberOfCellsPerRow));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
}

void VHUISurpriseStoreDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _Scroller->SetSource(this);
  // The popup knows nothing of this dialog; when an exchange can't go on, it closes the dialog
  // through this callback.
  _BuyPopup->OnEnd = [this](int text) { End(text); };
  for (int i = 0; i < std::ssize(_MainTypeButtons); ++i) {
    _MainTypeButtonGroup.RegisterButtonGroup(_MainTypeButtons[i].Get());
    // The index is captured by value, so each button keeps the number of its own tab.
    _MainTypeButtons[i]->SetButton(
        &_MainTypeButtonGroup, [this, i] { ChangeMenu(i); }, -1);
  }
}

void VHUISurpriseStoreDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUISurpriseStoreDlg;
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Dlg::R_INVENTORY_INFO});
  VHRefMessenger1<VHUIDT::EVENT_INFO>::RegisterListener(val, VHMsgID::UI_SURPRISE_EVENT_ITEM_CLICK,
                                                        {this, &Dlg::UI_SURPRISE_EVENT_ITEM_CLICK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_EVENT_REWARD_TO_INVENTORY_OK,
                                     {this, &Dlg::R_EVENT_REWARD_TO_INVENTORY_OK});
}

void VHUISurpriseStoreDlg::OnOpen() {
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(201321_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE1, _TopMenuRect.Get());
  Init();
}

// ---- Events

void VHUISurpriseStoreDlg::Init() {
  // Read anew on each call, because ChangeMenu comes back here when an event has ended.
  _EventData = VHEventExchange::Running();
  for (int i = 0; i < std::ssize(_MainTypeButtons); ++i) {
    const VH_EVENT_DATA* event = nullptr;
    // Past the last event ElementOr gives -1, so with 3 events the fourth tab looks for event -1.
    // The pointer starts as null, and a lookup that finds nothing leaves the label empty.
    VHEventDataTable::TRY_GET_EVENT_DATA(ElementOr(_EventData, i, -1), event);
    _MainTypeButtons[i]->SetLabel(event ? VHStringTable::Get(event->mNameID) : "");
  }
  const bool hasEvents = !_EventData.empty();
  _ButtonRoot->SetActive(hasEvents);
  _Scroller->Owner().SetActive(hasEvents);
  _EmptyLabel->SetActive(!hasEvents);
  _MainTypeButtonGroup.RefreshGroupUI(0);
  hasEvents ? ChangeMenu(0) : RefreshTopLabel();
}

void VHUISurpriseStoreDlg::ChangeMenu(int index) {
  const int event = ElementOr(_EventData, index, -1);
  // An event can end while the dialog is open; the tabs are then rebuilt from those still running.
  // A tab without an event arrives here as -1.
  if (!VHEventExchange::IsRunning(event)) return Init();
  _CurEventIndex = event;
  _Rewards = VHEventExchange::RewardsOf(event);
  const VH_EVENT_DATA* row = nullptr;
  // Without a row there is no end date to show, and without a currency item nothing to pay with,
  // so the dialog closes.
  if (!VHEventDataTable::TRY_GET_EVENT_DATA(event, row) || !VHItemRow(row->mEventItemIndex))
    return Close(0);
  const engine::DateTime end = VHEventUtil::GetCurEventTime(row->mEndDate);
  const engine::TimeSpan time = end.TimeOfDay();
  using namespace std::chrono_literals;
  // The division gives whole hours and the remainder the minutes: an end at 21:30 gives 21 and 30.
  _EventDataLabel->Set(Format(VHStringTable::Get(233123_str), end.Year(), end.Month(), end.Day(),
                              time / 1h, time % 1h / 1min));
  _Scroller->ReloadInPlace();
  RefreshTopLabel();
}

void VHUISurpriseStoreDlg::RefreshTopLabel() {
  const VH_EVENT_DATA* row = nullptr;
  // Before the first tab is chosen the index is -1. The row then stays null, and the currency is
  // hidden instead of read.
  VHEventDataTable::TRY_GET_EVENT_DATA(_CurEventIndex, row);
  const VHItemRow currency = row ? row->mEventItemIndex : 0;
  _CurrencyGo->SetActive(currency && true);
  if (!currency) return;
  VHUIUtil::SetImageSprite(_CurrencyImage.Get(), currency->mDataNumber2D);
  _CurrencyLabel->Set(Format("{0:N0}", VHInvenUtil::GetItemTotalAmountInInven(currency->mIndex)));
}

void VHUISurpriseStoreDlg::End(int text) {
  Close(0);
  Tell(text);
}

void VHUISurpriseStoreDlg::R_EVENT_REWARD_TO_INVENTORY_OK(int result) {
  static constexpr int kTexts[] = {10339_str, 10340_str, 100541_str};
  // Results 0, 1 and 2 pick the three texts in order; for any other ElementOr gives 0, and no text
  // is shown. The popup is hidden in each case.
  if (const int text = ElementOr(kTexts, result)) Tell(text);
  _BuyPopup->Owner().SetActive(false);
}

// ---- Rewards

int VHUISurpriseStoreDlg::GetNumberOfCells() {
  // At least 1, since a zero in the field would divide by zero. The sum rounds up: 5 rewards at 2
  // per row make (5 + 1) / 2 = 3 rows.
  const int perRow = std::max(_NumberOfCellsPerRow, 1);
  return (static_cast<int>(_Rewards.size()) + perRow - 1) / perRow;
}

engine::Component* VHUISurpriseStoreDlg::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUISurpriseStoreCellView* row = _Scroller->TakeRow(_Row);
  // The start must use the same number per row as GetNumberOfCells: at 2 per row, row 2 begins
  // with reward 4.
  row->SetData(_Rewards, index * std::max(_NumberOfCellsPerRow, 1));
  return row;
}
