/*
 * Turns events around the local player, such as death, meeting an NPC or a wish to use a skill,
 * into calls to the parts of the game and the screen that carry them out.
 */
#include "client/VHGame/VHWorld/VHMyPlayerEvents.h"

#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHQuestUtil.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "engine/services/Preferences.h"

using State = VH_GLOBAL_DATA;

static constexpr int kNormalAttack = 299;  // in place of a skill

void VHMyPlayerEvents::Died() {
  // Hunt and walk are stopped first, so that neither goes on steering a dead player.
  _Game.AutoHunt.TurnAutoHuntMode(false);
  State::CLEAR_AUTO_MOVE_STATE();
  VHUIScene& screen = IVHGameUI::Instance->Scene();
  // Must come before the revive box is opened, or that box would be destroyed with the rest.
  screen.DestroyAllDlgBoxes();
  screen.OpenDlgBox(VHEnum::E_DLG_ID::REVIVE, {}, VHEnum::E_DLG_OPT::ShowCurrent);
}

void VHMyPlayerEvents::MeetNPC(VHNPCActor* npc) {
  if (npc) _Game.ManualTarget.SetPickingTarget(VHObjectSort::NPC, *npc);
}

void VHMyPlayerEvents::MeetQuestNPC(VHNPCActor* npc) {
  if (!npc) return;
  if (VHQuestUtil::CheckIfNPCMeetQuestIsCompleted(npc->NPCInfo.mIndex)) {
    // Set before the broadcast, so that listeners already find the quest complete.
    State::NPCMeetQuestComplete = true;
    VHMessenger<int>::Broadcast(VHMsgID::R_QUEST_INFO, 0);
  }
  IVHGameUI::Instance->OpenQuestDialogBox(npc->NPCInfo.mIndex);
  _Game.ManualTarget.TalkTo(*npc);
}

int VHMyPlayerEvents::DO_MY_PLAYER_SKILL(int skillIndex) {
  VHMyPlayerActor* me = _Game.MyPlayer;
  if (skillIndex <= 0 || !me || !me->ValidState) return VHPlayerCommands::REFUSED;
  if (skillIndex == kNormalAttack) return me->Commands.DO_NORMAL_ATTACK(true, false);
  const int tribe = me->AvatarInfo.PureTribe(), weapon = me->AvatarInfo.mWeapon;
  // Which two skills strike a region depends on tribe and weapon, so they are looked up at each
  // call.
  if (IsOneOf(skillIndex, VHSkillUtil::GetAttack03SkillIndex(tribe, weapon),
              VHSkillUtil::GetAttack08SkillIndex(tribe, weapon)))
    return me->Commands.DO_REGION_ATTACK_SKILL(skillIndex);
  return me->Commands.DO_SKILL(skillIndex, true, false, 1, {});
}

void VHMyPlayerEvents::LockCameraRotXAndZoom(bool val) {
  // Stored as well as applied, so that the choice can be read back later.
  engine::ThePreferences().SetInt(VHPPK::INGAME_CAM_LOCK, val);
  _Game.MainCam->LockRotXAndZoom(val);
}
