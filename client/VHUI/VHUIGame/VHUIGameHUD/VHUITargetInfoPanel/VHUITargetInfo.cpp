/*
 * Fills the widgets that describe the chosen target, one class for each kind. ResetInfo binds a
 * new target and sets its name and buttons, after which UpdateInfo follows the life of monsters
 * and players in each frame. The boss differs from other monsters only in how its name is shown.
 * NPC buttons depend on the NPC's index, and player buttons on the zone, the tribe and the duel
 * mode.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfo.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using VHEnum::E_DLG_ID;

COMPONENT(VHUITargetInfo);
COMPONENT(VHUITargetInfo_Monster);
COMPONENT(VHUITargetInfo_Boss);
COMPONENT(VHUITargetInfo_NPC);
COMPONENT(VHUITargetInfo_Player);

void VHUITargetInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(NameLbl));
  f(FIELD(OffBtn));
}

void VHUITargetInfo::OnCreated() {
  // Drops the target in the game's state and leaves the widget itself alone.
  OffBtn->onClick = [] { VHGame::Instance->Target.InitCurTargetInfo(); };
}

// ---- Monsters

void VHUITargetInfo_Monster::Fields(engine::FieldVisitor& f) {
  // Fields is not virtual, so each derived class has to call its base to bind the name and the off
  // button.
  VHUITargetInfo::Fields(f);
  f(FIELD(HPBar));
}

void VHUITargetInfo_Monster::ResetInfo(VHMonsterActor& targetMob) {
  _TargetMonster = &targetMob;
  // The bar starts afresh, so nothing of the previous target's life carries over. The UpdateInfo
  // below then fills it without waiting for the next frame.
  _Life.Reset();
  if (targetMob.MonsterData) ShowName(*targetMob.MonsterData);
  UpdateInfo();
}

void VHUITargetInfo_Monster::UpdateInfo() {
  // The reference stays after the actor has stopped being valid. The bar then keeps its last
  // state.
  if (_TargetMonster && _TargetMonster->ValidState)
    _Life.Show(*HPBar, _TargetMonster->MonsterInfo.mLifeInfo);
}

void VHUITargetInfo_Monster::ShowName(const VH_MONSTER_DATA& mob) {
  constexpr engine::Color kOurGuard = {0, 1, 1, 1};
  constexpr int kGuards = 5;  // their types follow it, a tribe each
  // With a RealTribe of 2, a monster of type 2 + 5 = 7 is the own side's guard and gets the cyan
  // name. Others are coloured by level.
  const bool guardsUs =
      static_cast<int>(mob.mType) == VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() + kGuards;
  VHUIUtil::SetLabelColor(
      NameLbl.Get(), VHStringTable::Get(mob.mNameID) + " " + VHPCUtil::GetLevelText(mob.mLevel),
      guardsUs ? kOurGuard : VHMonsterUtil::GetMonsterNameColorByLevel(mob.mLevel));
}

void VHUITargetInfo_Boss::ShowName(const VH_MONSTER_DATA& mob) {
  VHUIUtil::SetLabelColor(NameLbl.Get(),
                          Format("{0} Lv.{1}", VHStringTable::Get(mob.mNameID), mob.mLevel),
                          VHMonsterUtil::GetMonsterNameColorByLevel(mob.mLevel));
}

// ---- NPCs

void VHUITargetInfo_NPC::Fields(engine::FieldVisitor& f) {
  VHUITargetInfo::Fields(f);
  f(FIELD(TribeIcon));
  f(FIELD(StorageBtn));
  f(FIELD(TribeManageBtn));
  f(FIELD(TribeStorageBtn));
  f(FIELD(AdvBtn), engine::optional);
}

void VHUITargetInfo_NPC::OnCreated() {
  VHUITargetInfo::OnCreated();
  // The dialog is opened on whatever scene is current at the click, so the scene is not captured.
  const auto open = [](E_DLG_ID id) { VHUIScene::Current()->OpenDlgBox(id, 0); };
  StorageBtn->onClick = [open] { open(E_DLG_ID::INVENTORY_STORAGE); };
  TribeStorageBtn->onClick = [open] { open(E_DLG_ID::TRIBE_STORAGE); };
  TribeManageBtn->onClick = [open] {
    constexpr int kOnlyTheMaster = 12906_str;
    // Checked at the click and not in ResetInfo, so a change of master counts while the widget is
    // open. Others see the button but get a message.
    if (VHTribeUtil::IsTribeMaster())
      open(E_DLG_ID::TRIBE_SUBMASTER_INFO);
    else
      VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(kOnlyTheMaster));
  };
}

void VHUITargetInfo_NPC::ResetInfo(const VHNPCActor& targetNPC) {
  const int npc = targetNPC.NPCInfo.mIndex;
  // Without a table row only the name and the icon are skipped. The buttons below need just the
  // index, so they are set in any case.
  if (const VH_NPC_DATA* row = targetNPC.NPCData) {
    NameLbl->Set(VHStringTable::Get(row->mNameID));
    TribeIcon->SetNPCImage(row->mTribe);
  }
  const bool keepsTribe = IsBetween(npc, 86, 88);
  StorageBtn->Owner().SetActive(IsOneOf(npc, 9, 30, 49));
  TribeManageBtn->Owner().SetActive(keepsTribe);
  TribeStorageBtn->Owner().SetActive(keepsTribe);
  // The button is an optional field, so a layout may leave it out.
  if (!AdvBtn) return;
  constexpr int kUseAdv = 1;
  const VH_CONTENT_DATA* adv = nullptr;
  // The order matters: adv is null until the lookup succeeds, and only then may mActive be read.
  AdvBtn->Owner().SetActive(IsBetween(npc, 210, 213) &&
                            VHContentDataTable::TRY_GET_CONTENT_DATA(kUseAdv, adv) && adv->mActive);
}

// ---- Players

void VHUITargetInfo_Player::Fields(engine::FieldVisitor& f) {
  VHUITargetInfo::Fields(f);
  f(FIELD(TribeMark));
  f(FIELD(HPBar));
  f(FIELD(TradeBtn));
  f(FIELD(FriendBtn));
  f(FIELD(WisperBtn));
  f(FIELD(PvpBtn));
}

// Shared by all player widgets and read at the click, so the actions may be put in after the
// widget is created. Until then the empty defaults make a click do nothing.
VHUITargetInfo_Player::Actions VHUITargetInfo_Player::Social;

void VHUITargetInfo_Player::OnCreated() {
  VHUITargetInfo::OnCreated();
  TradeBtn->onClick = [] { Social.Trade(); };
  FriendBtn->onClick = [this] {
    if (IsThere()) Social.RequestFriend();
  };
  WisperBtn->onClick = [this] {
    // IsThere must come first, since the name is read from the target's actor.
    if (IsThere()) Social.Whisper(_TargetPlayer->AvatarInfo.mAvatarName);
  };
  PvpBtn->onClick = [this] {
    if (IsThere()) Social.RequestPvp();
  };
}

void VHUITargetInfo_Player::ResetInfo(VHPlayerActor& targetPlayer, bool bimuMode) {
  constexpr int kArenaFighter = 97111_str;
  _TargetPlayer = &targetPlayer;
  _Life.Reset();
  const G_OBJECT_FOR_AVATAR& player = targetPlayer.AvatarInfo;
  const auto zone = VHZoneUtil::CurZoneType();
  // In the arena a common text stands in for the name and the mark is hidden, so the opponent
  // stays unknown.
  const bool inArena = VHZoneUtil::IsMootoZone(zone), atMarket = VHZoneUtil::IsTradeField(zone);
  const bool isFriendly = !bimuMode && VHZoneUtil::IsUserInteractionZone() &&
                          player.RealTribe() == VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();

  NameLbl->Set(inArena ? VHStringTable::Get(kArenaFighter) : player.mAvatarName);
  TribeMark->SetImage(player.RealTribe(), player.mGuildMarkSort, player.mGuildMarkColor,
                      !player.mGuildName.empty());
  TribeMark->Owner().SetActive(!bimuMode && !inArena);
  // The trade field opens trade and whisper across tribes. For a player of another tribe there,
  // isFriendly is false and atMarket true, so these two show while friend and PvP stay hidden.
  for (const auto* button : {&TradeBtn, &WisperBtn})
    (*button)->Owner().SetActive(isFriendly || atMarket);
  for (const auto* button : {&FriendBtn, &PvpBtn}) (*button)->Owner().SetActive(isFriendly);
  UpdateInfo();
}

void VHUITargetInfo_Player::UpdateInfo() {
  if (IsThere()) _Life.Show(*HPBar, _TargetPlayer->AvatarInfo.mLifeInfo);
}
