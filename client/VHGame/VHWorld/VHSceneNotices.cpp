/*
 * Turns replies about mail, tribe offices and quests into messages on the screen, a mail count and
 * marks on actors. RegisterMsgListeners connects the private handlers to their messages. The tribe
 * handlers look names up in the shared G_TRIBE_INFO, so what they can announce depends on what
 * that record holds when the message arrives. UpdateNPCsForQuest runs on each quest reply and can
 * also be called from outside, because an NPC that appears later needs its icon too.
 */
#include "client/VHGame/VHWorld/VHSceneNotices.h"

#include <algorithm>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using State = VH_GLOBAL_DATA;
using VHEnum::E_QUEST_STATE;

namespace {

constexpr int kMasterMark = 18;       // part of a player's model
constexpr int kSomeMail = 1000;       // how many, the mail box tells when it is opened
constexpr int kSubMasterLeaves = 11;  // work sorts of a tribe's report
constexpr int kSubMasterComes = 10;
constexpr int kMasterChosen = 5;

VHUIScene& Screen() {
  return IVHGameUI::Instance->Scene();
}

bool IsMyTribe(int tribe) {
  return tribe == State::CUR_AVATAR().RealTribe();
}

// Tribes count from 1 and the index from 0, so tribe 1 with index 0 reads names[0][0]. Null for
// anything out of range. The pointer leads into the global record and isn't to be kept.
const std::string* SubMaster(int tribe, int index) {
  const auto& names = State::G_TRIBE_INFO.mTribeMaster_2;
  if (tribe < 1 || tribe > std::ssize(names)) return nullptr;
  const auto& list = names[tribe - 1];
  return index >= 0 && index < std::ssize(list) ? &list[index] : nullptr;
}

// Something that the player can still take.
bool Waits(const MAILBOX_FACTOR& mail) {
  const VH_ITEM_DATA* item = nullptr;
  // Index 0 counts as a gift as well, provided that its amount is positive.
  const bool hasGift = VHItemDataTable::TRY_GET_ITEM_DATA(mail.mItemIndex, item) ||
                       (mail.mItemIndex == 0 && mail.mItemDuplication > 0);
  // A mail without a receiver's name is for anyone.
  const bool isForMe = mail.mReceiver.empty() || mail.mReceiver == State::CUR_AVATAR().mAvatarName;
  // Widened before the addition, so that a late send time plus a long limit can't overflow an int.
  const std::int64_t end = static_cast<std::int64_t>(mail.mSendTime) + mail.mLimitTime;
  return !mail.mSender.empty() && isForMe && hasGift &&
         VHTimeUtil::GetRemainTime(Truncated(static_cast<double>(end))).count() > 0;
}

void RefreshVotes() {
  VHMessenger<>::Broadcast(VHMsgID::UI_TRIBE_MASTER_VOTE_INFO_REFRESH);
}
void RefreshSubMasters() {
  VHMessenger<>::Broadcast(VHMsgID::UI_TRIBE_SUBMASTER_INFO_REFRESH);
}

}  // namespace

void VHSceneNotices::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::R_TRIBE_INFO,
                                               {this, &VHSceneNotices::R_TRIBE_INFO});
  VHMessenger<int, int, int>::RegisterListener(val, VHMsgID::UI_TRIBE_SUBMASTER_FIRE,
                                               {this, &VHSceneNotices::UI_TRIBE_SUBMASTER_FIRE});
  VHRefMessenger1<int, std::array<MAILBOX_FACTOR, 50>>::RegisterListener(
      val, VHMsgID::R_GET_MAILBOX_INFO_OK, {this, &VHSceneNotices::R_GET_MAILBOX_INFO_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_NEW_MAIL_SIGNAL,
                                  {this, &VHSceneNotices::R_NEW_MAIL_SIGNAL});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_QUEST_INFO,
                                     {this, &VHSceneNotices::R_QUEST_INFO});
}

void VHSceneNotices::R_GET_MAILBOX_INFO_OK(int tResult, std::array<MAILBOX_FACTOR, 50>& mailbox) {
  if (tResult != 0) return Screen().ShowCommonMsg(VHStringTable::Get(92053_str));
  // One mail that waits is enough, however many there are. If none does, the count stays as it
  // was.
  if (std::ranges::any_of(mailbox, Waits)) State::SetMailCount(kSomeMail);
}

void VHSceneNotices::R_NEW_MAIL_SIGNAL() {
  State::SetMailCount(kSomeMail);
  Screen().ShowCommonMsg(VHStringTable::Get(10390_str));
}

void VHSceneNotices::R_TRIBE_INFO(int tWorkSort, int tTribe, int tIndex) {
  if (tWorkSort < 1 || tWorkSort > kSubMasterLeaves) return;
  // The checks that follow aren't exclusive, since one report can need several steps: 5 shows a
  // message, refreshes the votes and reloads the marks, while 10 also refreshes the votes after
  // its own block.
  if (tWorkSort == kMasterChosen) {
    const std::string master = VHTribeUtil::GetMyTribeMasterName();
    Screen().ShowSystemMsg(master.empty() ? VHStringTable::Get(12907_str)
                                          : Format(VHStringTable::Get(12892_str), master));
  }
  if (tWorkSort == kSubMasterComes) {
    RefreshSubMasters();
    const std::string* name = SubMaster(tTribe, tIndex);
    // Only the player's own tribe gets the message, but the mark is renewed on the named player of
    // any tribe, if present.
    if (name && IsMyTribe(tTribe))
      Screen().ShowSystemMsg(Format(VHStringTable::Get(12880_str), *name));
    VHPlayerActor* player = name ? _Game.Objects.FindPlayerByName(*name) : nullptr;
    if (player) player->View.ResetEquipItem(kMasterMark);
  }
  // Sorts 6 to 8 matter only within the player's tribe: a 7 from another one refreshes nothing
  // here.
  if (tWorkSort < 6 || tWorkSort > 8 || IsMyTribe(tTribe)) RefreshVotes();
  if (tWorkSort == kSubMasterLeaves) RefreshSubMasters();
  if (tWorkSort == kMasterChosen || tWorkSort == kSubMasterLeaves) ReloadMasterMarks();
}

// The tribe's record still names who leaves.
void VHSceneNotices::UI_TRIBE_SUBMASTER_FIRE(int tWorkSort, int tTribe, int tIndex) {
  const std::string* name = SubMaster(tTribe, tIndex);
  if (tWorkSort == kSubMasterLeaves && IsMyTribe(tTribe) && name)
    Screen().ShowSystemMsg(Format(VHStringTable::Get(12881_str), *name));
}

void VHSceneNotices::ReloadMasterMarks() {
  _Game.Objects.Players.ForEachValid([](VHPlayerActor& p) { p.View.ResetEquipItem(kMasterMark); });
}

void VHSceneNotices::UpdateNPCsForQuest() {
  const VH_QUEST_DATA* quest = nullptr;
  E_QUEST_STATE state = E_QUEST_STATE::NONE;
  int npc = -1;
  // Without a ready quest npc stays -1 and each NPC loses its icon. Otherwise the state picks one
  // of the quest's three NPCs, for example the key NPC after ACCEPT.
  if (State::IsCurQuestReady() &&
      VHQuestDataTable::TRY_GET_QUEST_DATA(State::CurQuestIndex, quest)) {
    state = State::GetCurQuestState();
    if (state == E_QUEST_STATE::READY) npc = quest->mStartNPCNumber;
    if (state == E_QUEST_STATE::ACCEPT) npc = quest->mKeyNPCNumber;
    if (state == E_QUEST_STATE::COMPLETE) npc = quest->mEndNPCNumber;
  }
  _Game.Objects.NPCs.ForEachValid([=](VHNPCActor& each) {
    if (each.NPCInfo.mIndex == npc)
      each.ShowQuestIcon(state);
    else
      each.HideQuestIcon();
  });
}
