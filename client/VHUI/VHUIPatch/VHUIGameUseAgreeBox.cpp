/*
 * Shows lines of consent with check marks and closes once the required ones are checked. The state
 * of a required line lives in _IsEssentialAgree, while an optional line writes straight to its
 * VHAppOption; kAgreeLines ties each line to its details. OK and OnABB share one path, which shows
 * a reminder when a required consent is missing. The button for all consents sets both options and
 * closes. Close runs the callback given to Open.
 */
#include "client/VHUI/VHUIPatch/VHUIGameUseAgreeBox.h"

#include <algorithm>
#include <utility>

#include "client/VHApp/VHAppOption.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"

COMPONENT(VHUIGameUseAgreeBox);

namespace {

// Of each line: the page with its details, or a text that explains it, and the option it sets.
using E_PAGE = VHEnum::E_WEB_VEIW_TYPE;
struct Line {
  E_PAGE page = E_PAGE::NONE;
  int info = 0;
  VHOption<bool>* option = nullptr;
};
// The order is that of the buttons in the layout. The first kRequired lines need no option, but
// each later one must have it, since OnCreated and the toggle read or write through the pointer.
const Line kAgreeLines[] = {
    {.page = E_PAGE::TERMS},
    {.page = E_PAGE::PRIVACY},
    {.page = E_PAGE::OPERATION},
    {.info = 119_str, .option = &VHAppOption::EnablePush},
    {.info = 120_str, .option = &VHAppOption::EnableNightPush},
};

}  // namespace

void VHUIGameUseAgreeBox::Fields(engine::FieldVisitor& f) {
  f(FIELD(_AgreeBoxBtns), kLines);
  f(FIELD(_AgreeToggleBtns), kLines);
  f(FIELD(_AgreeToggleImgs), kLines);
  f(FIELD(_EssentialAgreeObj));
  f(FIELD(_PushInfoObj));
  f(FIELD(_PushInfoTxt));
  f(FIELD(_AllAgreeBtn));
  f(FIELD(_OKBtn));
}

void VHUIGameUseAgreeBox::OnCreated() {
  // The smaller of kLines and the list's size is the bound, so a layout with fewer buttons is
  // wired as far as it goes.
  for (std::size_t i = 0; i < std::min(kLines, _AgreeBoxBtns.size()); ++i)
    _AgreeBoxBtns[i]->onClick = [this, i] { OnAgreeBoxBtnClick(i); };
  for (std::size_t i = 0; i < std::min(kLines, _AgreeToggleBtns.size()); ++i)
    _AgreeToggleBtns[i]->onClick = [this, i] { OnAgreeToggleBtnClick(i); };
  // Required lines start checked, in step with the initial values of _IsEssentialAgree; the others
  // show the current option.
  for (std::size_t i = 0; i < std::min(kLines, _AgreeToggleImgs.size()); ++i)
    _AgreeToggleImgs[i]->SetActive(i < kRequired || *kAgreeLines[i].option);
  _AllAgreeBtn->onClick = [this] { On_AllAgreeBtnClick(); };
  _OKBtn->onClick = [this] { OnABB(); };
  _EssentialAgreeObj->SetActive(false);
  _PushInfoObj->SetActive(false);
}

void VHUIGameUseAgreeBox::Open(std::function<void()> onClose) {
  _OnClose = std::move(onClose);
  ShowOnTop();
}

void VHUIGameUseAgreeBox::Close() {
  if (const auto onClose = std::exchange(_OnClose, nullptr)) onClose();
  Owner().Destroy();
}

void VHUIGameUseAgreeBox::OnAgreeToggleBtnClick(std::size_t line) {
  // The check mark itself holds the state, so a hidden one means the click agrees. If the layout
  // has no mark for the line, at() throws before anything is changed.
  const bool agreed = !_AgreeToggleImgs.at(line)->IsActiveSelf();
  _AgreeToggleImgs[line]->SetActive(agreed);
  if (line < kRequired)
    _IsEssentialAgree[line] = agreed;
  else
    *kAgreeLines[line].option = agreed;
}

void VHUIGameUseAgreeBox::OnAgreeBoxBtnClick(std::size_t line) {
  const Line& clicked = kAgreeLines[line];
  if (clicked.page != E_PAGE::NONE) {
    if (VHUIScene* scene = VHUIScene::Current()) scene->OpenWebView(clicked.page);
    return;
  }
  _PushInfoTxt->Set(VHStringTable::Get(clicked.info));
  _PushInfoObj->SetActive(true);
}

void VHUIGameUseAgreeBox::On_AllAgreeBtnClick() {
  // Close is called directly and not by way of OnABB, so a required line that was unchecked before
  // does not keep the box open.
  VHAppOption::EnablePush = true;
  VHAppOption::EnableNightPush = true;
  Close();
}

bool VHUIGameUseAgreeBox::OnABB() {
  if (std::ranges::find(_IsEssentialAgree, false) == _IsEssentialAgree.end()) {
    Close();
    return true;
  }
  // One reminder runs at a time, or an earlier one would hide the text of a later one too soon. A
  // press after 2 seconds starts nothing, and the text still goes at 3.
  if (!_Reminder.IsRunning()) _Reminder = StartTask(Remind());
  return false;
}

engine::Task<> VHUIGameUseAgreeBox::Remind() {
  _EssentialAgreeObj->SetActive(true);
  co_await engine::Seconds(3);
  _EssentialAgreeObj->SetActive(false);
}
