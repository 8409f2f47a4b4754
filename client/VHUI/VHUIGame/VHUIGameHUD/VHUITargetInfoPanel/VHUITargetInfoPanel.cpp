/*
 * Chooses which of the four target widgets is visible. ResetTargetInfo reads the sort and slot of
 * the target from the game, looks the object up, fills the fitting widget and shows it. The widget
 * shown is remembered, and UpdateTargetInfo passes each frame on to it alone.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfoPanel.h"

#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"

COMPONENT(VHUITargetInfoPanel);

void VHUITargetInfoPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(Monster));
  f(FIELD(Boss));
  f(FIELD(NPC));
  f(FIELD(Player));
}

void VHUITargetInfoPanel::Clear() {
  _CurTargetInfoUI = nullptr;
  for (VHUITargetInfo* widget :
       std::initializer_list<VHUITargetInfo*>{Monster.Get(), Boss.Get(), NPC.Get(), Player.Get()})
    widget->Owner().SetActive(false);
}

void VHUITargetInfoPanel::Show(VHUITargetInfo& widget) {
  _CurTargetInfoUI = &widget;
  widget.Owner().SetActive(true);
}

void VHUITargetInfoPanel::ResetTargetInfo() {
  // Comes first, so that an unknown sort or a slot without an object leaves the panel empty
  // instead of showing the old target.
  Clear();
  const VHGame& game = *VHGame::Instance;
  const int slot = game.Target.TargetClientIndex;
  switch (game.Target.TargetObjectSort) {
    case VHObjectSort::MONSTER:
      if (VHMonsterActor* monster = game.Objects.Monsters.Get(slot)) {
        // Both widgets are used through the monster base. ResetInfo calls the virtual ShowName,
        // which gives the boss its own form of the name.
        VHUITargetInfo_Monster& widget =
            VHMonsterUtil::IsBossMonster(monster->MonsterInfo.mIndex) ? *Boss : *Monster;
        widget.ResetInfo(*monster);
        Show(widget);
      }
      break;
    case VHObjectSort::NPC:
      if (const VHNPCActor* npc = game.Objects.NPCs.Get(slot)) {
        NPC->ResetInfo(*npc);
        Show(*NPC);
      }
      break;
    case VHObjectSort::PLAYER:
      if (VHPlayerActor* player = game.Objects.Players.Get(slot)) {
        // In a duel the flag hides the tribe mark and the friendly actions.
        Player->ResetInfo(*player, game.MyPlayer->IsInDuel());
        Show(*Player);
      }
      break;
    default:
      break;
  }
}

void VHUITargetInfoPanel::UpdateTargetInfo() {
  // An NPC widget inherits the empty UpdateInfo, so it needs no case of its own.
  if (_CurTargetInfoUI) _CurTargetInfoUI->UpdateInfo();
}
