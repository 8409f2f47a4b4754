/*
 * Runs the guild dialog, which shows one of two states: pages for a member, or joining and
 * founding for everybody else. LoadUI picks the state from IsGuildJoin and runs on opening, on
 * reopening and after replies that can change membership. Within a guild, four tabs share one
 * button group, and ShowPanel turns all pages off before it activates the chosen one. A back press
 * closes an open popup first and reaches the dialog itself after that.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildDlg.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGuild/VHUICreateGuildDlg.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"

COMPONENT(VHUIGuildEffectButton);
COMPONENT(VHUIExistGuildState);
COMPONENT(VHUINoneGuildState);
COMPONENT(VHUIGuildDlg);

using Parts = VHUIGuildParts;

// ---- A tab

void VHUIGuildEffectButton::Fields(engine::FieldVisitor& f) {
  VHUIEffectButton::Fields(f);
  f(FIELD(_EffectImage02));
}

void VHUIGuildEffectButton::OnCreated() {
  VHUIEffectButton::OnCreated();
  // SetEffect switches just the image component, so its object has to be active or the second
  // picture would stay hidden.
  _EffectImage02->Owner().SetActive(true);
}

void VHUIGuildEffectButton::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  _EffectImage02->SetEnabled(isOn);
}

// ---- In a guild

void VHUIExistGuildState::Fields(engine::FieldVisitor& f) {
  f(FIELD(_EffectButtons), 4);
  f(FIELD(_GuildDetailInfo));
  f(FIELD(_GuildMemberInfo));
  f(FIELD(_GuildStorage));
  f(FIELD(_GuildRaid));
}

// The dialog may show a page before this object wakes.
void VHUIExistGuildState::Init() {
  // OnCreated and ActivateUI both come here, in either order. The exchange lets the first call
  // through, so the buttons aren't registered with the group twice.
  if (std::exchange(_isInit, true)) return;
  using Click = void (VHUIExistGuildState::*)();
  // The order must match _EffectButtons, since both are read with the same index; the raid tab is
  // number 3.
  constexpr Click kClicks[] = {
      &VHUIExistGuildState::OnInfoClick, &VHUIExistGuildState::OnMemberClick,
      &VHUIExistGuildState::OnStorageClick, &VHUIExistGuildState::OnRaidClick};
  for (std::size_t i = 0; i < std::size(kClicks); ++i) {
    _ButtonGroup.RegisterButtonGroup(_EffectButtons[i].Get());
    // The handler is copied into the callback, because the loop's index and array are gone when
    // the click comes.
    _EffectButtons[i]->SetButton(
        &_ButtonGroup, [this, click = kClicks[i]] { (this->*click)(); }, -1);
  }
  const VH_CONTENT_DATA* content = nullptr;
  // The raid tab follows the content table. Without an entry for it the button keeps the state it
  // had.
  if (VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_GUILD_RAID, content))
    _EffectButtons[3]->Owner().SetActive(content->mActive);
}

void VHUIExistGuildState::ActivateUI() {
  Init();
  // The highlight and the page are set separately, and both must name the first tab.
  _ButtonGroup.RefreshGroupUI(0);
  OnInfoClick();
  Owner().SetActive(true);
}

void VHUIExistGuildState::SetOffAll() {
  // The pages have different types, so they are gathered as pointers to their common base.
  for (engine::Component* panel : std::initializer_list<engine::Component*>{
           _GuildDetailInfo.Get(), _GuildMemberInfo.Get(), _GuildStorage.Get(), _GuildRaid.Get()})
    panel->Owner().SetActive(false);
}

void VHUIExistGuildState::OnRaidClick() {
  // The refusal comes before ShowPanel, so the page that was open stays where it is.
  if (!VHGuildUtil::IsGuildMaster()) return Parts::Tell(99948_str);
  ShowPanel(_GuildRaid);
}

// Closes one popup for each call, the first found in this order, so with two open it takes two
// back presses.
bool VHUIExistGuildState::ClosePopup() {
  for (engine::Component* popup : std::initializer_list<engine::Component*>{
           _GuildDetailInfo->_ApplyPopup.Get(), _GuildDetailInfo->_StylePopup.Get(),
           _GuildMemberInfo->_AuthorityPopup.Get()})
    if (popup->Owner().IsActive()) {
      popup->Owner().SetActive(false);
      return true;
    }
  return false;
}

// ---- Without a guild

void VHUINoneGuildState::Fields(engine::FieldVisitor& f) {
  f(FIELD(GuildJoin));
  f(FIELD(_CreateGuildBtn));
}

void VHUINoneGuildState::OnCreated() {
  _CreateGuildBtn->onClick = [this] { OnClickGuildCreate(); };
}

void VHUINoneGuildState::ActivateUI() {
  Owner().SetActive(true);
  // OnClickGuildCreate turns the list of guilds off, so it has to be turned on again here.
  GuildJoin->Owner().SetActive(true);
  GuildJoin->ActivateUI();
}

void VHUINoneGuildState::OnClickGuildCreate() {
  // The reason is a text id, with 0 for none. The founding level is passed along to fill a
  // placeholder in the text.
  if (const int why = VHGuildRules::WhyNotFound())
    return Parts::Tell(why, VHGuildRules::kFoundingLevel);
  GuildJoin->Owner().SetActive(false);
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::GUILD_CREATE, VHUICreateGuildDlg::CREATE_STATE,
                                   VHEnum::E_DLG_OPT::HideCurrent);
}

// ---- The dialog

void VHUIGuildDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(NoneGuild));
  f(FIELD(ExistGuild));
}

void VHUIGuildDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIGuildDlg;
  using Result = VHMessenger<int>;
  Result::RegisterListener(val, VHMsgID::R_GUILD_CREATE_OK, {this, &Dlg::R_GUILD_CREATE_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_LEAVE_OK, {this, &Dlg::R_GUILD_LEAVE_OK});
  Result::RegisterListener(val, VHMsgID::R_GUILD_EXPAND_OK, {this, &Dlg::R_GUILD_EXPAND_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_GUILD_R_OBJECT_GUILD_INFO_EXPEL,
                                  {this, &Dlg::LoadUI});
  VHRefMessenger1<int, G_GUILD_INFO>::RegisterListener(val, VHMsgID::R_OBJECT_GUILD_INFO,
                                                       {this, &Dlg::R_OBJECT_GUILD_INFO});
}

void VHUIGuildDlg::OnOpen() {
  // Without a game screen there is no top bar to open, but the dialog still loads.
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11229_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  LoadUI();
}

bool VHUIGuildDlg::OnABB() {
  // The base class gets the press just when no popup was closed; otherwise one press would do
  // both.
  return ExistGuild->ClosePopup() || VHUIDlgBox::OnABB();
}

void VHUIGuildDlg::LoadUI() {
  // The state that doesn't fit is switched off before the other is activated, so the two aren't
  // shown together.
  const bool isMember = VHGuildRules::IsGuildJoin();
  (isMember ? NoneGuild->Owner() : ExistGuild->Owner()).SetActive(false);
  if (isMember)
    ExistGuild->ActivateUI();
  else
    NoneGuild->ActivateUI();
}

// The player may have been taken into a guild, or theirs has ended.
void VHUIGuildDlg::R_OBJECT_GUILD_INFO(int, G_GUILD_INFO&) {
  // Reloading returns a member to the first tab, so it is done just when membership and the shown
  // state disagree. A member on the storage page has true on both sides and stays there.
  if (VHGuildRules::IsGuildJoin() != ExistGuild->Owner().IsActiveSelf()) LoadUI();
}

void VHUIGuildDlg::R_GUILD_CREATE_OK(int result) {
  // The result is the index: 0 yields no message, 3 yields 100662. The dialog is reloaded whatever
  // the result.
  constexpr int kFailures[] = {0, 98102_str, VHStrID::NET_ERR_SYSTEM, 100662_str, 98103_str};
  Parts::TellWhyNot(ElementOr(kFailures, result));
  LoadUI();
}

// Shared by leaving and extending. A failure leaves the page as it is: leaving with result 2 just
// tells 10315.
void VHUIGuildDlg::End(int result, int success, int failure) {
  if (result == 0) LoadUI();
  Parts::Tell(result == 0 ? success : failure);
}

void VHUIGuildDlg::R_GUILD_LEAVE_OK(int result) {
  End(result, 10314_str, 10315_str);
}
void VHUIGuildDlg::R_GUILD_EXPAND_OK(int result) {
  End(result, 95999_str, 10316_str);
}
