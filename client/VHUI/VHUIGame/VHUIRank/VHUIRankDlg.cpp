/*
 * Runs the ranking dialog: it asks the server for the ranks, lets the player choose a kind and a
 * tribe, and passes the choice to the list. OnOpen sends the request and hides the list until
 * R_RANK_INFO_OK brings the answer. From then on each new choice goes through RefreshRankUI, which
 * draws from the record held by the network object, without a new request. A guild's details come
 * by a separate answer, which opens a dialog of its own.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankOtherGuildInfoDlg.h"

COMPONENT(VHUIRankDlg);

void VHUIRankDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_RankList));
  f(FIELD(_RankButton), 3);
  f(FIELD(_SubMenuBtns), 4);
  f(FIELD(_RankRewardPopup));
  f(FIELD(_RankRewardBtn));
}

void VHUIRankDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _RankRewardBtn->onClick = [this] { _RankRewardPopup->ActivePopup(_SelectRankType); };
  _RankRewardPopup->Owner().SetActive(false);
  EnrollButton();
}

void VHUIRankDlg::EnrollButton() {
  // NONE has no button; the other values serve as indexes into _RankButton, so its order must
  // follow the enum.
  for (const auto type : {VHRanking::PLAYER, VHRanking::GUILD, VHRanking::MOTO}) {
    _MainMenuGroup.RegisterButtonGroup(_RankButton[type].Get());
    _RankButton[type]->SetButton(
        &_MainMenuGroup, [this, type] { SelectRankType(type); }, -1);
  }
  for (int tribe = 0; tribe < std::ssize(_SubMenuBtns); ++tribe) {
    _SubMenuGroup.RegisterButtonGroup(_SubMenuBtns[tribe].Get());
    _SubMenuBtns[tribe]->SetButton(
        &_SubMenuGroup, [this, tribe] { SelectTribeType(tribe); }, -1);
  }
  _MainMenuGroup.ResetGroupUI();
  _SubMenuGroup.ResetGroupUI();
}

void VHUIRankDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUIRankDlg;
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_RANK_REFRESH, {this, &Dlg::RefreshRankUI});
  VHRefMessenger1<int, G_GUILD_INFO>::RegisterListener(val, VHMsgID::R_OBJECT_GUILD_INFO,
                                                       {this, &Dlg::R_OBJECT_GUILD_INFO});
  VHRefMessenger1<G_RANK_INFO>::RegisterListener(val, VHMsgID::R_RANK_INFO_OK,
                                                 {this, &Dlg::R_RANK_INFO_OK});
}

void VHUIRankDlg::OnOpen() {
  _RankList->Owner().SetActive(false);
  // If the request cannot be sent no answer will come, so the dialog tells the player and closes
  // before the top menu is opened.
  if (!VH_NETWORK_OBJECT::Instance().T_DEMAND_RANK_INFO()) {
    VHUIGuildParts::Tell(10807_str);
    return Close(0);
  }
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11356_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

bool VHUIRankDlg::OnABB() {
  if (!_RankRewardPopup->Owner().IsActive()) return VHUIDlgBox::OnABB();
  _RankRewardPopup->Owner().SetActive(false);
  return true;
}

// Another part of the client may have asked too: the player stays where they are then.
void VHUIRankDlg::R_RANK_INFO_OK(G_RANK_INFO&) {
  if (_SelectRankType != VHRanking::NONE) return RefreshRankUI();
  // The first answer selects a tab without a click, so the button group has to be told as well.
  _MainMenuGroup.RefreshGroupUI(VHRanking::PLAYER);
  SelectRankType(VHRanking::PLAYER);
}

void VHUIRankDlg::SelectRankType(E_RANK_TYPE type) {
  // _SelectRankType starts as NONE, so the first selection gets past this check.
  if (type == _SelectRankType) return;
  _SelectRankType = type;
  // A new kind starts at tribe 0. It is set here and not through SelectTribeType, so the list is
  // drawn only once, at the end.
  _SelectTribeType = 0;
  _SubMenuGroup.RefreshGroupUI(0);
  // For the arena only the first button stays, as its list is not split by tribe.
  for (int tribe = 0; tribe < std::ssize(_SubMenuBtns); ++tribe)
    _SubMenuBtns[tribe]->Owner().SetActive(tribe == 0 || type != VHRanking::MOTO);
  RefreshRankUI();
}

void VHUIRankDlg::SelectTribeType(int tribe) {
  if (tribe == _SelectTribeType) return;
  _SelectTribeType = tribe;
  RefreshRankUI();
}

void VHUIRankDlg::RefreshRankUI() {
  // Before the first answer there is no kind to show, so a refresh message that comes earlier does
  // nothing.
  if (_SelectRankType != VHRanking::NONE)
    _RankList->ActivateUI(VH_NETWORK_OBJECT::Instance().mG_RANK_INFO_FOR_PACKET, _SelectRankType,
                          _SelectTribeType);
}

void VHUIRankDlg::R_OBJECT_GUILD_INFO(int workSort, G_GUILD_INFO& guild) {
  constexpr int kFound = 2;
  // HasAskedFor forgets the name once it matches, so the result code is tested first: another code
  // must not use up the request.
  if (workSort != kFound || !_RankList->HasAskedFor(guild.mGuildName)) return;
  auto* dialog = dynamic_cast<VHUIRankOtherGuildInfoDlg*>(VHUIScene::Current()->OpenDlgBox(
      VHEnum::E_DLG_ID::RANK_OTHER_GUILD_INFO, 0, VHEnum::E_DLG_OPT::HideCurrent));
  // The cast gives null if no dialog of this type was opened.
  if (dialog) dialog->SetInformationUI(guild);
}
