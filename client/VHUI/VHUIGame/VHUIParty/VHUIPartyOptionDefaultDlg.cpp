/*
 * Lets the player choose a party's size and whether searches find it, for a new party or the
 * present one. OnOpen reads the mode from DlgValue, sets the starting choices and shows the button
 * that fits; the option buttons then change only local values. Nothing reaches the server until
 * create or save is pressed, and neither closes the dialog.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHUIPartyOptionDefaultDlg.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

COMPONENT(VHUIPartyOptionDefaultDlg);

using State = VH_GLOBAL_DATA;

static constexpr int kFewest = 2, kMost = 5;

void VHUIPartyOptionDefaultDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(TitleLabel));
  f(FIELD(_ExitBtn));
  f(FIELD(_OptionSaveBtn));
  f(FIELD(_CancelBtn));
  f(FIELD(_CreateBtn));
  f(FIELD(_PartyMemmberCntBtn));
  f(FIELD(_PartySearchNoBtn));
  f(FIELD(_PartySearchYesBtn));
}

void VHUIPartyOptionDefaultDlg::OnCreated() {
  const auto join = [](VHUIEffectButtonGroup& group, VHUIEffectButton& button, auto click) {
    group.RegisterButtonGroup(&button);
    button.SetButton(&group, click, -1);
  };
  // Button i stands for a size of i + 2, so the four cover 2 to 5.
  for (int i = 0; i < std::ssize(_PartyMemmberCntBtn); ++i)
    join(_PartyMember, *_PartyMemmberCntBtn[i], [this, i] { _CurrPartyMemberCnt = kFewest + i; });
  join(_PartySearch, *_PartySearchNoBtn, [this] { SetSearch(NO); });
  join(_PartySearch, *_PartySearchYesBtn, [this] { SetSearch(OK); });
  _ExitBtn->onClick = _CancelBtn->onClick = [this] { Close(0); };
  _OptionSaveBtn->onClick = [this] { OnClickPartyOptionSave(); };
  _CreateBtn->onClick = [this] {
    VH_NETWORK_OBJECT::Instance().T_PARTY_CREATE(_CurrPartyMemberCnt, _CurPartySearch);
  };
}

void VHUIPartyOptionDefaultDlg::OnOpen() {
  // Gives null if the value is not an int, and the dialog then opens for a new party.
  const int* mode = std::any_cast<int>(&DlgValue);
  const bool isNew = !mode || *mode == CREATE_MODE;
  const G_PARTY_INFO& party = State::G_PARTY_INFO;
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  // Without a party, whoever is creating one counts as its owner. Within one, the owner is the
  // player whose name the party bears.
  _IsPartyOwner = me.mPartyName.empty() ? isNew : me.mPartyName == me.mAvatarName;
  // The clamp keeps the size within the buttons: a stored 0 becomes 2.
  _CurrPartyMemberCnt = isNew ? kFewest : std::clamp(party.mMemberNum, kFewest, kMost);
  _CurPartySearch = isNew || party.mSearchRule == OK ? OK : NO;

  TitleLabel->Set(VHStringTable::Get(isNew ? 11291_str : 11357_str));
  _CreateBtn->Owner().SetActive(isNew);
  _OptionSaveBtn->Owner().SetActive(!isNew && _IsPartyOwner);
  // Both groups count from 0, in the order of joining: size 5 selects button 3, and OK (2) selects
  // button 1.
  _PartyMember.RefreshGroupUI(_CurrPartyMemberCnt - kFewest);
  _PartySearch.RefreshGroupUI(_CurPartySearch - NO);
}

void VHUIPartyOptionDefaultDlg::SetSearch(E_SEARCH rule) {
  // For anyone but the owner the rule stays as OnOpen read it.
  if (_IsPartyOwner) _CurPartySearch = rule;
}

void VHUIPartyOptionDefaultDlg::OnClickPartyOptionSave() {
  if (_IsPartyOwner && !State::CUR_AVATAR().mPartyName.empty())
    VH_NETWORK_OBJECT::Instance().T_PARTY_OPTION(_CurrPartyMemberCnt, _CurPartySearch);
}
