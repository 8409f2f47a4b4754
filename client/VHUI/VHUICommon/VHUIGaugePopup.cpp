/*
 * Asks a question with a countdown. Start fills in the texts and begins the countdown task; the
 * buttons, the back key and the end of the countdown all lead to Answer, which destroys the popup
 * and calls the callback. The derived popups differ in how they fill in the texts and buttons.
 */
#include "client/VHUI/VHUICommon/VHUIGaugePopup.h"

#include <algorithm>
#include <utility>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"

COMPONENT(VHUIGaugePopup);
COMPONENT(VHUICommunityGaugePopup);

void VHUITimedPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(TitleLabel));
  f(FIELD(ContentLabel));
  f(FIELD(ProgressBar));
  f(FIELD(YesBtn));
  f(FIELD(NoBtn));
}

void VHUITimedPopup::OnCreated() {
  YesBtn->onClick = [this] { Answer(1); };
  NoBtn->onClick = [this] { Answer(0); };
}

bool VHUITimedPopup::OnABB() {
  Answer(0);
  return true;
}

void VHUITimedPopup::Start(std::string_view title, std::string_view contents, float duration,
                           CloseAction onClose) {
  Owner().SetActive(true);
  TitleLabel->Set(title);
  ContentLabel->Set(contents);
  _Duration = _RemainT = duration;
  _OnClose = std::move(onClose);
  // An earlier countdown must end first, or two would subtract from the same remaining time.
  _UpdateRoutine.Stop();
  _UpdateRoutine = StartTask(CountDown());
}

engine::Task<> VHUITimedPopup::CountDown() {
  while (true) {
    ProgressBar->fill = _Duration > 0 ? _RemainT / _Duration : 0;
    co_await engine::NextFrame();
    // Tested before the subtraction, so the empty bar stays for one frame before the answer. With
    // a duration of 1 and steps of 0.5 the bar goes 1, 0.5, 0, and then the answer is 0.
    if (_RemainT <= 0) break;
    _RemainT = std::max(0.f, _RemainT - engine::TheClock().DeltaTime());
  }
  Answer(0);
}

void VHUITimedPopup::Answer(int answer) {
  Owner().Destroy();
  // Taken out before the call, so a second tap finds nothing to call.
  if (const CloseAction action = std::exchange(_OnClose, nullptr)) action(answer);
}

void VHUIGaugePopup::Open(std::string_view title, std::string_view contents,
                          std::string_view subscript, float duration, CloseAction onClose) {
  Start(title, std::string(contents) + "\n\n" + std::string(subscript), duration,
        std::move(onClose));
}

void VHUICommunityGaugePopup::AcceptorOpen(std::string_view title, std::string_view contents,
                                           float duration, CloseAction onClose) {
  Start(title, contents, duration, std::move(onClose));
}

void VHUICommunityGaugePopup::RequesterOpen(std::string_view title, std::string_view contents,
                                            float duration, CloseAction onClose) {
  Start(title, contents, duration, std::move(onClose));
  // Without yes, the button, the back key and the countdown can only give 0.
  YesBtn->Owner().SetActive(false);
  if (NoBtn->Label) NoBtn->Label->Set(VHStringTable::Get(990311_str));
}

void VHUICommunityGaugePopup::QuickDestory() {
  // Dropped first, so a tap that still arrives answers nobody.
  Forget();
  Owner().Destroy();
}
