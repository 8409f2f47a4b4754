/*
 * Runs the dialog that founds a guild or changes the mark of an existing one, depending on the
 * value it is opened with. A chosen mark travels as the UI_GUILD_SYMBOL_SELECT broadcast: the
 * dialog keeps it for the request, the grid for rows it fills later, and the items switch their
 * highlight. The colour lives in the image _MySelectColor, from which PackedColor reads it when a
 * request is made. Requests follow local checks, and the dialog closes as soon as one is sent.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUICreateGuildDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

COMPONENT(VHUIGuildSymbolItem);
COMPONENT(VHUIGuildSymbolCellView);
COMPONENT(VHUIGuildSymbolScrollController);
COMPONENT(VHUICreateGuildDlg);

using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

// ---- A mark

void VHUIGuildSymbolItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildIcon));
  f(FIELD(_SelectEffect));
  f(FIELD(_ThisButton));
}

void VHUIGuildSymbolItem::OnCreated() {
  _ThisButton->onClick = [this] {
    // The highlight isn't changed here: this item hears the broadcast like its siblings, so the
    // old highlight goes out by the same message that lights the new one.
    VHMessenger<int>::Broadcast(VHMsgID::UI_GUILD_SYMBOL_SELECT, _IconIndex);
  };
}

void VHUIGuildSymbolItem::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_GUILD_SYMBOL_SELECT,
                                     {this, &VHUIGuildSymbolItem::ActiveSelectEffect});
}

void VHUIGuildSymbolItem::SetData(int sort, int selected) {
  // The last row can reach past the last mark. Indices from 26 up hide the item, and it is shown
  // again when its row is reused for a valid mark.
  const bool isMark = IsBetween(sort, 0, Rules::kNumMarks - 1);
  Owner().SetActive(isMark);
  if (!isMark) return;
  // Must come before ActiveSelectEffect, which would otherwise compare the selection with the mark
  // that a reused item showed before.
  _IconIndex = sort;
  ActiveSelectEffect(selected);
  VHUIUtil::SetImageSprite(_GuildIcon.Get(), VHGuildUtil::GetGuildSymbolIconId(sort));
}

void VHUIGuildSymbolCellView::SetData(int start, int selected) {
  for (const auto& item : items) item->SetData(start++, selected);
}

// ---- The grid

void VHUIGuildSymbolScrollController::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CellSize));
  f(FIELD(_NumberOfCellsPerRow));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
}

void VHUIGuildSymbolScrollController::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_GUILD_SYMBOL_SELECT,
                                     {this, &VHUIGuildSymbolScrollController::Select});
}

int VHUIGuildSymbolScrollController::GetNumberOfCells() {
  // Rounds up: 26 marks at 6 per row give 31 / 6 = 5 rows, the last of which shows marks 24 and
  // 25.
  return (_NumIcons + _NumberOfCellsPerRow - 1) / _NumberOfCellsPerRow;
}

engine::Component* VHUIGuildSymbolScrollController::GetCellView(int index) {
  VHUIGuildSymbolCellView* row = _Scroller->TakeRow(_Row);
  // Row 2 starts at mark 12. The selection is passed along because a row filled now may have
  // missed the broadcast.
  row->SetData(index * _NumberOfCellsPerRow, _Selected);
  return row;
}

// ---- The dialog

void VHUICreateGuildDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_ChangeColorBtn));
  f(FIELD(_GuildCreateBtn));
  f(FIELD(_GuildSymbolChangeBtn));
  f(FIELD(_MySelectColor));
  f(FIELD(_SelectedGuildIcon));
  f(FIELD(_ColorPicker));
  f(FIELD(_GuildTrbeBG));
  f(FIELD(_ScriptOptionTitleLabel));
  f(FIELD(_ScriptOptionDescLabel));
  f(FIELD(_CostTitleLabel));
  f(FIELD(_CostDescLabel));
  f(FIELD(_UserGuildNameInputMain));
  f(FIELD(_SymbolController));
}

void VHUICreateGuildDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _UserGuildNameInputMain->on_changed = [this](const auto& text) { OnCheckGuildNameLength(text); };
  _GuildCreateBtn->onClick = [this] { OnCreateGuildClick(); };
  _GuildSymbolChangeBtn->onClick = [this] { OnChangeGuildSymbolClick(); };
  _ChangeColorBtn->onClick = [this] { OnChangeColorBtnClick(); };
  _SymbolController->EnrollIcon(Rules::kNumMarks);
  _ColorPicker->Owner().SetActive(false);
}

void VHUICreateGuildDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUICreateGuildDlg;
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_GUILD_SYMBOL_SELECT,
                                     {this, &Dlg::OnClickedGuildIcon});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_MARK_CHANGE_OK,
                                     {this, &Dlg::R_GUILD_MARK_CHANGE_OK});
}

void VHUICreateGuildDlg::OnOpen() {
  // The pointer form of any_cast gives null instead of throwing when DlgValue holds no int, so
  // opening without a state means founding.
  const int* value = std::any_cast<int>(&DlgValue);
  Init(value ? *value : CREATE_STATE);
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11229_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

bool VHUICreateGuildDlg::OnABB() {
  if (!_ColorPicker->Owner().IsActive()) return VHUIDlgBox::OnABB();
  _ColorPicker->Owner().SetActive(false);
  return true;
}

void VHUICreateGuildDlg::Init(int value) {
  _UserGuildNameInputMain->Owner().SetActive(value == CREATE_STATE);
  _GuildCreateBtn->Owner().SetActive(value == CREATE_STATE);
  _GuildSymbolChangeBtn->Owner().SetActive(value == UPDATE_STATE);
  SetGuildIcon_UPDATE();
  LocalTextInit(value);
  // Tribes count from 1, the images from 0.
  Parts::ShowOnly(_GuildTrbeBG, VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() - 1);
}

void VHUICreateGuildDlg::SetGuildIcon_UPDATE() {
  const G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;
  const bool hasGuild = !guild.mGuildName.empty();
  // The colour goes first because OnClickedGuildIcon, which the broadcast below reaches, paints
  // the icon with it. Without a guild the current colour stays and mark 0 is chosen.
  if (hasGuild) ChangeColor(VHGuildUtil::GetGuildMarkColor(guild.mMarkColor));
  VHMessenger<int>::Broadcast(VHMsgID::UI_GUILD_SYMBOL_SELECT, hasGuild ? guild.mMarkSort : 0);
}

void VHUICreateGuildDlg::LocalTextInit(int value) {
  struct Words {
    int costTitle, optionTitle;
    std::string option;
    int cost;
  };
  // Founding shows the level needed, 30, and a cost of 10,000,000; a new mark shows the guild's
  // name and 1,000,000.
  const Words words =
      value == CREATE_STATE
          ? Words{11498_str, 11496_str,
                  engine::Format(VHStringTable::Get(10583_str),
                                 VHPCUtil::GetLevelText(Rules::kFoundingLevel)),
                  Rules::kFoundingCost}
          : Words{12804_str, 11487_str, VH_GLOBAL_DATA::G_GUILD_INFO.mGuildName, Rules::kMarkCost};
  _CostTitleLabel->Set(VHStringTable::Get(words.costTitle));
  _ScriptOptionTitleLabel->Set(VHStringTable::Get(words.optionTitle));
  _ScriptOptionDescLabel->Set(words.option);
  _CostDescLabel->Set(engine::Format("{0:N0}", words.cost));
}

void VHUICreateGuildDlg::OnCheckGuildNameLength(const std::string& text) {
  VHStringUtil::CheckRegionString(text, *_UserGuildNameInputMain);
  if (!Parts::CutName(*_UserGuildNameInputMain)) Parts::PlayTyping();
}

// ---- Mark and colour

void VHUICreateGuildDlg::OnClickedGuildIcon(int sort) {
  _SymbolIndex = sort;
  // The current colour is passed along so that a newly chosen mark keeps the tint.
  VHUIUtil::SetImageSprite(_SelectedGuildIcon.Get(), VHGuildUtil::GetGuildSymbolIconId(sort),
                           _MySelectColor->color);
}

void VHUICreateGuildDlg::OnChangeColorBtnClick() {
  // The picker calls back on each pick, so the icon follows while the player drags over the chart.
  _ColorPicker->AsginPickerEvent([this](engine::Color color) { ChangeColor(color); });
  _ColorPicker->Owner().SetActive(true);
  _ColorPicker->Owner().SetAsLastSibling();
}

void VHUICreateGuildDlg::ChangeColor(engine::Color color) {
  _MySelectColor->color = _SelectedGuildIcon->color = color;
}

// ---- Requests

void VHUICreateGuildDlg::OnCreateGuildClick() {
  // Trimmed before the check, so the name that is checked is also the one sent. A failed check
  // leaves the dialog open with the text as typed.
  const std::string name(engine::Trim(_UserGuildNameInputMain->Get()));
  if (!VHInvenUtil::HaveEnoughSilverMoney(Rules::kFoundingCost)) return Parts::Tell(10584_str);
  std::string refusal;
  if (!VHStringUtil::CheckStringForGuildName(name, refusal))
    return TheRulesScene.ShowCommonMsg(refusal);
  CloseIf(VH_NETWORK_OBJECT::Instance().T_GUILD_CREATE(name, _SymbolIndex, PackedColor()));
}

// What was chosen isn't lost with a request that didn't go out.
void VHUICreateGuildDlg::CloseIf(bool isSent) {
  isSent ? Close(0) : Parts::Tell(VHStrID::FAIL_SEND_PACKET);
}

void VHUICreateGuildDlg::OnChangeGuildSymbolClick() {
  // Without mastership the dialog closes, whereas a lack of silver leaves it open with the choice
  // intact.
  if (!VHGuildUtil::IsGuildMaster()) {
    Parts::Tell(10576_str);
    return Close(0);
  }
  if (!VHInvenUtil::HaveEnoughSilverMoney(Rules::kMarkCost)) return Parts::Tell(12805_str);
  // The answer comes later, when the dialog may be gone, so the Ref is tested before use; a bare
  // this could dangle. Mark and colour are read at the answer, not at the click.
  VHUIScene::Current()->OpenYesNoMsgBox_Middle(
      VHStringTable::Get(12493_str), 0, [dialog = engine::Ref(this)](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES && dialog) dialog->ChangeGuildSymbolOk();
      });
}

void VHUICreateGuildDlg::ChangeGuildSymbolOk() {
  CloseIf(VH_NETWORK_OBJECT::Instance().T_GUILD_MARK_CHANGE(_SymbolIndex, PackedColor()));
}

void VHUICreateGuildDlg::R_GUILD_MARK_CHANGE_OK(int result) {
  // 0 is success. On any other result the player is told and the dialog isn't closed from here.
  if (result == 0) return Close(0);
  Parts::Tell(10316_str);
}
