/*
 * Runs the bar over a dialog: Open binds it to one dialog and chooses which parts show, and Close
 * takes both away. ShowMoney runs on creation and then on each update, and compares with the last
 * shown amounts so that a label is rewritten only when its number changes. The help button uses
 * the bound dialog to find its page.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHUITopMenuBar/VHUITopMenuBar.h"

#include "client/VHDataTable/VHHelpDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"

COMPONENT(VHUITopMenuBar);

void VHUITopMenuBar::Fields(engine::FieldVisitor& f) {
  f(FIELD(_BackButton));
  f(FIELD(_InfoBtn));
  f(FIELD(_TitleLbl));
  f(FIELD(_KillPointLbl));
  f(FIELD(_SilverLbl));
  f(FIELD(_GoldLbl));
  f(FIELD(_InfoLbl));
  f(FIELD(_KillPointObj));
  f(FIELD(_SilverObj));
  f(FIELD(_GoldObj));
}

void VHUITopMenuBar::OnCreated() {
  _BackButton->onClick = [this] { Close(); };
  _InfoBtn->onClick = [this] { OpenHelp(); };
  ShowMoney();
}

void VHUITopMenuBar::Open(VHUIDlgBox& dlgBox, std::string_view title, E_BAR_TYPE barType) {
  Owner().SetActive(true);
  // Kept for Close and OpenHelp, which both allow for it being null when Open hasn't run.
  _CurDlgBox = &dlgBox;
  _TitleLbl->Set(title);
  _InfoLbl->Set(VHStringTable::Get(13303_str));
  // TYPE0 switches on the three amounts, the info button and its label; TYPE1 switches the same
  // five off.
  const bool isFull = barType == E_BAR_TYPE::TYPE0;
  for (const auto& part : {_KillPointObj, _SilverObj, _GoldObj}) part->SetActive(isFull);
  _InfoBtn->Owner().SetActive(isFull);
  _InfoLbl->Owner().SetActive(isFull);
}

void VHUITopMenuBar::Close() {
  // The dialog is closed while the pointer still holds it; clearing the pointer first would leave
  // the dialog open with its bar gone.
  if (_CurDlgBox) _CurDlgBox->Close(0);
  _CurDlgBox = nullptr;
  Owner().Destroy();
}

void VHUITopMenuBar::ShowMoney() {
  const auto show = [](const engine::Ref<engine::Text>& label, int& shown, int value) {
    // The remembered amounts start at -1, so a first amount of 0 still differs and gets written;
    // the next update finds 0 equal to 0 and leaves the text alone.
    if (shown == value) return;
    shown = value;
    label->Set(engine::Format("{0:n0}", value));
  };
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  show(_SilverLbl, _PrevSilver, avatar.mInventorySilverMoney);
  show(_GoldLbl, _PrevGold, avatar.mGoldMoney);
  show(_KillPointLbl, _PrevKillPoint, avatar.mKillPlayerPoint[1]);
}

void VHUITopMenuBar::OpenHelp() const {
  const VH_HELP_DATA* help = nullptr;
  // The null test comes first because DlgID is read through the pointer. help is used only when
  // this is true, otherwise the general help page opens.
  const bool hasPage =
      _CurDlgBox && VHHelpDataTable::TRY_GET_HELP_DATA(static_cast<int>(_CurDlgBox->DlgID), help);
  if (hasPage)
    VHUIScene::Current()->OpenWebView(help->mLink);
  else
    VHUIScene::Current()->OpenWebView(VHEnum::E_WEB_VEIW_TYPE::HELP);
}
