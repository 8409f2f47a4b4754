/*
 * Shows a question or notice and hands the pressed button to a callback. Open stores the callback,
 * brings the box to the top and fills in the labels it has; the buttons and the back key end in
 * Close. The derived types bind the further buttons and labels.
 */
#include "client/VHUI/VHUICommon/VHUIMsgBox.h"

#include <utility>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Theme.h"

COMPONENT(VHUIMsgBox_OK);
COMPONENT(VHUIMsgBox_YesNo);
COMPONENT(VHUIMsgBox_YesNo_Has_Title);
COMPONENT(VHUIMsgBox_YesNo_Big);

namespace {
// Clamps before scaling and cuts off the fraction: 0.5 gives 127, 1.5 gives 255, and a negative
// value 0.
int Byte(float part) {
  return static_cast<int>(part > 0 ? std::min(part, 1.f) * 255 : 0);
}
}  // namespace

void VHUIMsgBox::Open(std::string_view msg, int userData, CloseAction onClose, Color msgColor) {
  UserData = userData;
  _OnClose = std::move(onClose);
  ShowOnTop();
  if (!MsgLbl) return;
  if (msgColor)
    MsgLbl->Set(engine::Format("<color=#{0:x2}{1:x2}{2:x2}>{3}</color>", Byte(msgColor->r),
                               Byte(msgColor->g), Byte(msgColor->b), msg));
  else
    MsgLbl->Set(msg);
}

void VHUIMsgBox::Open(std::string_view title, std::string_view msg, std::string_view warning,
                      int userData, CloseAction onClose, Color msgColor) {
  Open(msg, userData, std::move(onClose), msgColor);
  // The message label is bound by the base, the title by Has_Title and the warning by Big. Text
  // for a label that the box lacks is dropped.
  if (TilteLbl) TilteLbl->Set(title);
  if (WarningLbl) WarningLbl->Set(warning);
}

void VHUIMsgBox::Close(int btnID) {
  // Hidden before the callback runs, so a box opened from there does not appear together with this
  // one.
  Owner().SetActive(false);
  if (VHSoundManager::IsValid()) VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
  Owner().Destroy();
  if (const CloseAction action = std::exchange(_OnClose, nullptr)) action(*this, btnID);
}

bool VHUIMsgBox::OnABB() {
  Close(BT_NO);
  return true;
}

void VHUIMsgBox_OK::Fields(engine::FieldVisitor& f) {
  VHUIMsgBox::Fields(f);
  f(FIELD(OKBtn));
}

void VHUIMsgBox_OK::OnCreated() {
  OKBtn->onClick = [this] { Close(BT_OK); };
}

void VHUIMsgBox_YesNo::Fields(engine::FieldVisitor& f) {
  VHUIMsgBox::Fields(f);
  f(FIELD(YesBtn));
  f(FIELD(NoBtn));
}

void VHUIMsgBox_YesNo::OnCreated() {
  YesBtn->onClick = [this] { Close(BT_YES); };
  NoBtn->onClick = [this] { Close(BT_NO); };
}

void VHUIMsgBox_YesNo::WarnOfYes(VHUIMsgBox* question) {
  if (!question) return;
  // The question must be of a yes/no kind: its component and YesBtn are used without a test.
  VHUIButton& yes = *question->Owner().GetComponent<VHUIMsgBox_YesNo>()->YesBtn;
  if (auto* face = yes.Owner().GetComponent<engine::Image>()) face->color = engine::theme::kHarm;
  if (yes.Label) yes.Label->color = engine::theme::kText;
}

void VHUIMsgBox_YesNo_Has_Title::Fields(engine::FieldVisitor& f) {
  VHUIMsgBox_YesNo::Fields(f);
  f(FIELD(TilteLbl));
}

void VHUIMsgBox_YesNo_Big::Fields(engine::FieldVisitor& f) {
  VHUIMsgBox_YesNo_Has_Title::Fields(f);
  f(FIELD(WarningLbl));
}
