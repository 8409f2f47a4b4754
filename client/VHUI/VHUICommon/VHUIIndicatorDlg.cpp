/*
 * Shows a wait whose close button stays hidden for the first ten seconds. OnOpen sets up the text
 * and starts OfferClose, which reveals the button and changes the text, if there is one. The
 * button and the message UI_ADMOB_INDICATOR_CLOSE both close it with 0.
 */
#include "client/VHUI/VHUICommon/VHUIIndicatorDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"

COMPONENT(VHUIIndicatorDlg);

namespace {
constexpr int kWaiting = 10028_str, kTakesLong = 95143_str;
constexpr double kCloseDelay = 10;
}  // namespace

void VHUIIndicatorDlg::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CloseBtn));
  f(FIELD(_MsgTxt));
}

void VHUIIndicatorDlg::OnCreated() {
  _CloseBtn->onClick = [this] { Close(0); };
}

void VHUIIndicatorDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_ADMOB_INDICATOR_CLOSE,
                                  {this, &VHUIIndicatorDlg::OnIndicatorClose});
}

void VHUIIndicatorDlg::OnOpen() {
  // The pointer form gives null instead of throwing when the value is empty or no int; the text is
  // then hidden.
  const int* value = std::any_cast<int>(&DlgValue);
  const bool withText = value && *value == 1;
  _CloseBtn->Owner().SetActive(false);
  _MsgTxt->Owner().SetActive(withText);
  if (withText) _MsgTxt->Set(VHStringTable::Get(kWaiting));
  StartTask(OfferClose(withText));
}

engine::Task<> VHUIIndicatorDlg::OfferClose(bool withText) {
  co_await engine::Seconds(kCloseDelay);
  _CloseBtn->Owner().SetActive(true);
  if (withText) _MsgTxt->Set(VHStringTable::Get(kTakesLong));
}
