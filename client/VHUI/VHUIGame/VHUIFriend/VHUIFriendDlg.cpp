/*
 * Shows the friend list and lets the player whisper to a friend or delete one. The avatar's
 * mFriendInfo holds the names, while level, zone and guild arrive one friend at a time through
 * R_FRIEND_INFO and are kept in _FriendItemList. The dialog asks for these details on opening and
 * again when a friend comes or goes; a request that can't be sent leaves _MustAskAgain set, and
 * OnUpdate repeats it. Whatever changes the list ends in ShowList.
 */
#include "client/VHUI/VHUIGame/VHUIFriend/VHUIFriendDlg.h"

#include <algorithm>
#include <utility>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfo.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIFriendCellView);
COMPONENT(VHUIFriendDlg);

using VHUIDT::FRIEND_DATA;

// ---- A friend

void VHUIFriendCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_UserLevelLabel));
  f(FIELD(_UserNameLabel));
  f(FIELD(_UserConnectLabel));
  f(FIELD(_UserGuildNameLabel));
  f(FIELD(_WhisperBtn));
  f(FIELD(_DeleteFriendBtn));
  f(FIELD(_TribeIcon));
}

void VHUIFriendCellView::OnCreated() {
  _DeleteFriendBtn->onClick = [this] { OnClickRemoveFriend(); };
  _WhisperBtn->onClick = [this] { OnClickWhisper(); };
}

// A level of 0 stands for details that are not known: level and guild then show a dash, and the
// tribe icon and whisper button are hidden.
void VHUIFriendCellView::SetFriendData(const FRIEND_DATA& row, VHUIFriendDlg* owner) {
  _Owner = owner;
  _UserName = row.Name;
  const std::string place = VHZoneUtil::GetMapName(row.ZoneNumber);
  const bool isKnown = row.Lv != 0, hasGuild = !row.GuildName.empty();
  _UserLevelLabel->Set(isKnown ? VHPCUtil::GetLevelText(row.Lv) : "-");
  _UserNameLabel->Set(row.Name);
  _UserConnectLabel->Set(place.empty() ? VHStringTable::Get(11867_str) : place);
  _UserGuildNameLabel->Set(!isKnown   ? "-"
                           : hasGuild ? row.GuildName
                                      : VHStringTable::Get(10536_str));
  _TribeIcon->Owner().SetActive(isKnown);  // the rest isn't told of those who are offline
  _TribeIcon->SetImage(row.mTribe0, hasGuild ? row.MarkSort : 0, hasGuild ? row.MarkColor : 0,
                       hasGuild);
  _WhisperBtn->Owner().SetActive(isKnown);
}

void VHUIFriendCellView::OnClickRemoveFriend() {
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox_Has_Title(
      VHStringTable::Get(100156_str), VHStringTable::Get(100677_str), 0,
      [name = _UserName](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) RemoveFriendOK(name);
      }));
}

// The server is told a slot and not a name. It is looked up after the player's answer, as the
// names may have changed while the box was open; a name that is gone sends nothing.
void VHUIFriendCellView::RemoveFriendOK(const std::string& name) {
  constexpr int kDelete = 13;
  const auto& names = VH_GLOBAL_DATA::CUR_AVATAR().mFriendInfo;
  const auto slot = std::ranges::find(names, name) - names.begin();
  if (slot < std::ssize(names) &&
      VH_NETWORK_OBJECT::Instance().T_COMMUNITY(kDelete, static_cast<int>(slot), 0))
    VHMessenger<>::Broadcast(VHMsgID::UI_FRIEND_REFRESH);
}

void VHUIFriendCellView::OnClickWhisper() {
  VHUITargetInfo_Player::Social.Whisper(_UserName);
  if (_Owner) _Owner->Close(0);
}

// ---- The list

void VHUIFriendDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_FriendCountLabel));
  f(FIELD(_CloseBtn));
  f(FIELD(_EmptyObj));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIFriendDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _CloseBtn->onClick = [this] { Close(0); };
  _Scroller->SetSource(this);
}

void VHUIFriendDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHRefMessenger1<int, int, FRIEND_DATA>::RegisterListener(val, VHMsgID::R_FRIEND_INFO,
                                                           {this, &VHUIFriendDlg::R_FRIEND_INFO});
  VHMessenger<>::RegisterListener(val, VHMsgID::UI_FRIEND_REFRESH,
                                  {this, &VHUIFriendDlg::UI_FRIEND_REFRESH});
}

void VHUIFriendDlg::OnOpen() {
  if (VHZoneUtil::IsWorldWarZone()) {
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(98101_str));
    return Close(0);
  }
  // The list is drawn at once from the names, without waiting for the details.
  _MustAskAgain = !SendFriendDataRefresh();
  UI_FRIEND_REFRESH();
}

bool VHUIFriendDlg::SendFriendDataRefresh() {
  constexpr int kRefresh = 14;
  return VH_NETWORK_OBJECT::Instance().T_COMMUNITY(kRefresh, 0, 0);
}

// Waits for the network lock to clear before asking again. The flag drops only once a request has
// gone out, so a failed one is tried again at a later update.
void VHUIFriendDlg::OnUpdate() {
  if (_MustAskAgain && !VH_NETWORK_OBJECT::Instance().CHECK_NETWORK_LOCK_FOR_RESULT())
    _MustAskAgain = !SendFriendDataRefresh();
}

// Rebuilds the list in the order of mFriendInfo. Friends already listed keep their details, new
// ones start with a bare name, and those no longer in mFriendInfo fall out.
void VHUIFriendDlg::UI_FRIEND_REFRESH() {
  // The old rows move to a vector of their own, so row still points at valid data while
  // _FriendItemList grows.
  const std::vector<FRIEND_DATA> known = std::exchange(_FriendItemList, {});
  for (const std::string& name : VH_GLOBAL_DATA::CUR_AVATAR().mFriendInfo) {
    const auto* row = FirstRow(known, [&](const auto& each) { return each.Name == name; });
    // Empty names are unused slots and get no row.
    if (!name.empty())
      AddOrRefreshFriendData(row ? *row : FRIEND_DATA{.Name = name, .ZoneNumber = -1});
  }
  ShowList();
}

// The name is the key: a second row of the same name replaces the first in place, so the list has
// no duplicates and keeps its order.
void VHUIFriendDlg::AddOrRefreshFriendData(const FRIEND_DATA& row) {
  const auto known = std::ranges::find(_FriendItemList, row.Name, &FRIEND_DATA::Name);
  if (known == _FriendItemList.end())
    _FriendItemList.push_back(row);
  else
    *known = row;
}

void VHUIFriendDlg::R_FRIEND_INFO(int workSort, int, FRIEND_DATA& row) {
  constexpr int kDetails = 5;  // all others: one has come or gone
  const auto& names = VH_GLOBAL_DATA::CUR_AVATAR().mFriendInfo;
  if (workSort == kDetails && !row.Name.empty()) AddOrRefreshFriendData(row);
  // The row that comes with such a message is not used. Friends no longer in mFriendInfo are
  // dropped now, and the flag makes OnUpdate fetch the details of the others afresh.
  if (workSort != kDetails) {
    std::erase_if(_FriendItemList,
                  [&](const auto& each) { return !std::ranges::count(names, each.Name); });
    _MustAskAgain = true;
  }
  ShowList();
}

void VHUIFriendDlg::ShowList() {
  // The first number counts the rows listed, the second the entries of mFriendInfo, empty ones
  // included.
  _FriendCountLabel->Set(engine::Format("{0}/{1}", _FriendItemList.size(),
                                        VH_GLOBAL_DATA::CUR_AVATAR().mFriendInfo.size()));
  _EmptyObj->SetActive(_FriendItemList.empty());
  _Scroller->ReloadInPlace();
}

engine::Component* VHUIFriendDlg::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIFriendCellView* row = _Scroller->TakeRow(_Row);
  row->SetFriendData(_FriendItemList[index], this);
  return row;
}
