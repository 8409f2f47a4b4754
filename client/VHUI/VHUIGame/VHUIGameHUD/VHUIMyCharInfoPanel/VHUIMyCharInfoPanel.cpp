/*
 * Shows the player's level, health, mana and buffs, and opens the character and buff dialogs.
 * Initialize forgets the values shown before and registers the buff listeners, PrepareGame then
 * binds the player's actor and fills the server buff icons, and UpdateEx polls the numbers in each
 * frame. Server buffs come in through UpdateBuffIcon and client buffs through messages. Both paths
 * end in ShowBuffList, which decides whether the button around the icons is visible.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"

#include <algorithm>

#include "client/VHDataTable/VHAssetDataTable/VHBuffIconDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHClientBuff.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIMyCharInfoPanel);

// Positions in ClientBuffIcons are cast straight to E_CLIENT_BUFF_IDX, so the icons must be bound
// in the order of that enum.
static constexpr int kNumClientBuffs = 19;

void VHUIMyCharInfoPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(SelfBtn));
  f(FIELD(HPBarImg));
  f(FIELD(MPBarImg));
  f(FIELD(LevelLbl));
  f(FIELD(HPLbl));
  f(FIELD(MaxHPLbl));
  f(FIELD(MPLbl));
  f(FIELD(MaxMPLbl));
  f(FIELD(StatNewMark));
  f(FIELD(BuffListBtn));
  f(FIELD(BuffIcons), VHBuffIconDataTable::MAX_NUM_BUFFS);
  f(FIELD(ClientBuffIcons), kNumClientBuffs);
}

void VHUIMyCharInfoPanel::OnCreated() {
  SelfBtn->onClick = [this] { OnSelfBtnClick(); };
  BuffListBtn->onClick = [] {
    if (!VH_GLOBAL_DATA::PowerSaveMode) VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::BUFF, 0);
  };
}

// ---- The game's steps

void VHUIMyCharInfoPanel::Initialize() {
  // No real level is -1, so the next UpdateInfo writes the label even if the level is the same as
  // in the last game.
  _PrevLevel = -1;
  _HP.Reset();
  _MP.Reset();
  for (const auto& icon : BuffIcons) icon->Init();
  for (int i = 0; i < std::ssize(ClientBuffIcons); ++i)
    VHUIUtil::SetImageSprite(
        ClientBuffIcons[i].Get(),
        VHBuffUtil::GetClientBuffInfos(static_cast<VHEnum::E_CLIENT_BUFF_IDX>(i)).IconID);
  UPDATE_CLIENT_BUFFS();
  UpdateNewMark();
  // For as long as the panel lives: it may be hidden.
  VHMessenger<>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::UPDATE_CLIENT_BUFFS,
                                  {this, &VHUIMyCharInfoPanel::UPDATE_CLIENT_BUFFS});
  VHMessenger<int>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::UPDATE_CLIENT_PARTY_BUFF,
                                     {this, &VHUIMyCharInfoPanel::UPDATE_CLIENT_PARTY_BUFF});
}

// Needs VHGame's MyPlayer to be set, as it is dereferenced at once. Until this has run, UpdateInfo
// returns early because _MyPlayer is empty.
void VHUIMyCharInfoPanel::PrepareGame() {
  _MyPlayer = VHGame::Instance->MyPlayer;
  const G_OBJECT_FOR_AVATAR& me = _MyPlayer->AvatarInfo;
  // Tribes count from 1 and the table's rows from 0. A tribe of 0 is raised to 1 and so reads row
  // 0, and one above the maximum reads the last row.
  const int tribe = std::clamp(me.PureTribe(), 1, VHBuffIconDataTable::MAX_NUM_TRIBES);
  // The shorter of the two lists sets the limit, so neither the icons nor the avatar's buff rows
  // are read past their end.
  const int count = static_cast<int>(std::min(BuffIcons.size(), me.mSkillBuffInfo.size()));
  for (int i = 0; i < count; ++i) {
    BuffIcons[i]->SetIcon(VHBuffIconDataTable::BuffIconInfos[tribe - 1][i]);
    // Element 1 of a buff row is the time that is left, in seconds. A buff that already runs when
    // the game starts thus shows without waiting for a message.
    UpdateBuffIcon(i, me.mSkillBuffInfo[i][1]);
  }
  UpdateInfo();
}

void VHUIMyCharInfoPanel::PostStartGame() {
  // Goes out as a message rather than a direct call, so that other listeners to the client buffs
  // refresh along with this panel.
  VHMessenger<>::Broadcast(VHMsgID::UPDATE_CLIENT_BUFFS);
}

void VHUIMyCharInfoPanel::UpdateEx() {
  UpdateInfo();
  for (const auto& icon : BuffIcons) icon->UpdateEx();
}

// ---- What it shows

static void ShowNumbers(engine::Text& present, engine::Text& most, const std::array<int, 2>& info) {
  // Index 0 holds the maximum and index 1 the present value. With {1500, 900}, 1500 goes to the
  // label of the maximum and 900 to the other.
  most.Set(engine::Format("{0:n0}", info[0]));
  present.Set(engine::Format("{0:n0}", info[1]));
}

void VHUIMyCharInfoPanel::UpdateInfo() {
  if (!_MyPlayer) return;
  // Text is written only on a change, since this runs in each frame.
  if (const int level = VH_GLOBAL_DATA::CUR_AVATAR().mLevel; level != _PrevLevel) {
    _PrevLevel = level;
    LevelLbl->Set(VHPCUtil::GetLevelText(level));
  }
  const G_OBJECT_FOR_AVATAR& me = _MyPlayer->AvatarInfo;
  // Show moves the bar, and its result decides whether the two number labels are written as well.
  if (_HP.Show(*HPBarImg, me.mLifeInfo)) ShowNumbers(*HPLbl, *MaxHPLbl, me.mLifeInfo);
  if (_MP.Show(*MPBarImg, me.mManaInfo)) ShowNumbers(*MPLbl, *MaxMPLbl, me.mManaInfo);
}

void VHUIMyCharInfoPanel::UpdateNewMark() {
  StatNewMark->SetActive(VH_GLOBAL_DATA::CUR_AVATAR().mStatPoint != 0);
}

void VHUIMyCharInfoPanel::UpdateBuffIcon(int infoIdx, int buffTime) {
  // An index without an icon is ignored, so a buff row beyond the panel's list does no harm.
  if (!IsBetween(infoIdx, 0, std::ssize(BuffIcons) - 1)) return;
  BuffIcons[infoIdx]->UpdateBuffInfo(buffTime);
  ShowBuffList();
}

void VHUIMyCharInfoPanel::UPDATE_CLIENT_BUFFS() {
  for (int i = 0; i < std::ssize(ClientBuffIcons); ++i)
    ClientBuffIcons[i]->Owner().SetActive(
        VHClientBuff::Of(static_cast<VHEnum::E_CLIENT_BUFF_IDX>(i)).IsOn);
  ShowBuffList();
}

void VHUIMyCharInfoPanel::UPDATE_CLIENT_PARTY_BUFF(int count) {
  // Stored before the refresh, because the refresh reads the state of the buffs from VHClientBuff.
  VHClientBuff::PartyMembers = count;
  UPDATE_CLIENT_BUFFS();
}

// Must follow each change to an icon's visibility. It asks for the icon's own active flag, not for
// whether it can be seen: the icons lie inside the button, so while the button is hidden none of
// them could be seen, and it would not come back.
void VHUIMyCharInfoPanel::ShowBuffList() {
  const auto isShown = [](const auto& icon) { return icon->Owner().IsActiveSelf(); };
  BuffListBtn->Owner().SetActive(std::ranges::any_of(BuffIcons, isShown) ||
                                 std::ranges::any_of(ClientBuffIcons, isShown));
}

void VHUIMyCharInfoPanel::OnSelfBtnClick() {
  if (VH_GLOBAL_DATA::PowerSaveMode) return;
  VHUIScene* scene = VHUIScene::Current();
  // In these zones the character dialog stays shut and a message says so.
  if (VHZoneUtil::IsTongHabZone() || VHZoneUtil::IsWorldWarZone())
    scene->ShowCommonMsg(VHStringTable::Get(VHStrID::NOT_IN_THIS_PLACE));
  else
    scene->OpenDlgBox(VHEnum::E_DLG_ID::CHARACTER);
}
