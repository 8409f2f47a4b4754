/*
 * Keeps the player's current target and its mark. In each frame ConditionalSetNewTarget tests the
 * standing target and looks for another when it no longer holds; UpdateTargetEffectAndUI then
 * compares the result with what was last shown and moves the mark. Both work on the same four
 * target fields: the client index finds the slot, while sort, index and unique number tell whether
 * the slot still holds the same object. Duel, hunting and play by hand each have their own rules
 * for choosing.
 */
#include "client/VHGame/VHTarget/VHTarget.h"

#include "client/VHApp/VHAppOption.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGame/VHTarget/NearestReachable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "engine/base/Clock.h"

using Def = VHGameDef;

namespace {

// Squared distances, so players are kept up to 30 units away, NPCs up to 10 and monsters up to 40.
constexpr float kKeepPlayerSq = 900, kKeepNPCSq = 100, kKeepMonsterSq = 1600;
// Monsters are looked for within 30 units but kept up to 40, so one at the edge isn't lost after a
// single step. Items use 20 for both.
constexpr float kItemSq = 400, kMonsterSq = 900;  // where new targets are looked for
constexpr float kDeadMonsterTime = 1;             // seconds that the eye rests on it
constexpr int kAppearing = 1;                     // action of a monster that has just come

// Stays squared to spare the root; whatever it is compared with must be squared too.
float DistSq(const auto& a, const auto& b) {
  return (a.GetCoord1() - b.GetCoord1()).SqrLength();
}

// Whether hunting on the spot has drawn the player away from it.
bool IsOffPost(const VHMyPlayerActor& me) {
  return (me.GetCoord1() - me.AutoHuntPostCoord).SqrLength() > Def::DIST_SQ_1_X_1;
}

// Quest items pass whatever the grades say. Others need a type from 1 to 4, shifted by one into
// the array: type 3 reads grades[2]. An item without a table row is refused.
bool IsWanted(const VHItemActor& item, const std::array<bool, 4>& grades) {
  const VH_ITEM_DATA* row = nullptr;
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(item.ItemInfo.mITEM_FACTOR.mIndex, row)) return false;
  const int grade = static_cast<int>(row->mType);
  return row->mSort == VHEnum::E_ITEM_SORT::QUEST ||
         (grade >= 1 && grade <= 4 && grades[grade - 1]);
}

}  // namespace

// ---- The target

void VHTarget::InitCurTargetInfo() {
  // Clears the name of the target, not _PrevTargetActor: the mark itself goes only through
  // Release.
  TargetObjectSort = VHObjectSort::NONE;
  TargetObjectIndex = TargetUniqueNumber = TargetClientIndex = -1;
  _PrevTarget = {};
  _RetargetForcedly = IsForcedAutoHuntTarget = false;
}

// IsForcedAutoHuntTarget stays as it was; InitCurTargetInfo is what drops it.
void VHTarget::SetTarget(int sort, const VHSlotActor& actor) {
  TargetObjectSort = sort;
  TargetClientIndex = actor.ClientIndex;
  TargetObjectIndex = actor.ObjectIndex;
  TargetUniqueNumber = actor.UniqueNumber;
}

// The sort counts as well, so equal numbers on an object of another sort don't match.
bool VHTarget::IsTarget(int sort, const VHSlotActor& actor) const {
  return TargetObjectSort == sort && actor.Is(TargetObjectIndex, TargetUniqueNumber);
}

// No target at all is VALID too, so callers that need one must also look at the sort.
int VHTarget::CheckIfCurTargetIsValid() const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  // Shared first step: an empty slot, or one that now holds another object, is INVALID before the
  // rule of the sort is asked.
  const auto test = [&](const auto& table, int sort, auto isValid) -> int {
    const auto* actor = table.Get(TargetClientIndex);
    if (!actor || !IsTarget(sort, *actor)) return INVALID;
    return isValid(*actor, DistSq(me, *actor));
  };
  switch (TargetObjectSort) {
    case VHObjectSort::NONE:
      return VALID;
    case VHObjectSort::PLAYER:
      return test(_Game.Objects.Players, VHObjectSort::PLAYER,
                  [](const VHPlayerActor& player, float distSq) {
                    return !player.IsGM() && !player.IsDead() && distSq <= kKeepPlayerSq ? VALID
                                                                                         : INVALID;
                  });
    case VHObjectSort::NPC:
      return test(_Game.Objects.NPCs, VHObjectSort::NPC, [](const VHNPCActor&, float distSq) {
        return distSq <= kKeepNPCSq ? VALID : INVALID;
      });
    case VHObjectSort::MONSTER:
      return test(_Game.Objects.Monsters, VHObjectSort::MONSTER,
                  [this](const VHMonsterActor& monster, float distSq) -> int {
                    // Hunting has its own limits, and it alone can answer DEAD_MONSTER.
                    if (_Game.AutoHunt.IsAutoHuntMode) return CheckHuntedMonster(monster, distSq);
                    return !monster.IsDead() && distSq <= kKeepMonsterSq ? VALID : INVALID;
                  });
    case VHObjectSort::ITEM:
      return test(
          _Game.Objects.Items, VHObjectSort::ITEM, [&](const VHItemActor& item, float distSq) {
            // The bag is asked again each time, so an item is given up once there is no more room
            // for it. Only hunting also demands a clear path.
            const bool isValid = item.CHECK_TARGET_POSSIBLE() && distSq <= kItemSq &&
                                 VHInvenUtil::CheckInvenSpace(item.ItemInfo.mITEM_FACTOR) &&
                                 (!_Game.AutoHunt.IsAutoHuntMode ||
                                  VHPhysics::CHECK_PATH_TEST(me.GetCoord1(), item.GetCoord1(), 0));
            return isValid ? VALID : INVALID;
          });
    default:
      return INVALID;
  }
}

// The order matters: death is tested before distance and path, so a killed monster gives
// DEAD_MONSTER wherever it lies, and ChooseInHunt can pause on it.
int VHTarget::CheckHuntedMonster(const VHMonsterActor& monster, float distSq) const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  if (monster.Tribe() == me.AvatarInfo.RealTribe()) return INVALID;
  if (monster.IsDead()) return DEAD_MONSTER;
  // On the spot, a monster must be within skill range and the player still at the post. A forced
  // target skips this and gets the wider limits below, even in that mode.
  if (VHAppOption::IsHuntInPlaceMode() && !IsForcedAutoHuntTarget) {
    if (IsOffPost(me) || distSq > me.Commands.SkillCastDistSq()) return INVALID;
  } else if (distSq > Def::DIST_SQ_100_X_100 ||
             (monster.GetCoord1() - me.AutoHuntPostCoord).SqrLength() >
                 Def::AH_VALID_TARGET_DIST_SQ) {
    return INVALID;
  }
  return VHPhysics::CHECK_PATH_TEST(me.GetCoord1(), monster.GetCoord1(), monster.OBJECT_RADIUS)
             ? VALID
             : INVALID;
}

// ---- The choice of each frame

void VHTarget::ConditionalSetNewTarget() {
  // Until the player's state is valid, the target is left untouched.
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  if (!me.ValidState) return;
  if (me.IsDead()) {
    if (TargetObjectSort != VHObjectSort::NONE) InitCurTargetInfo();
  } else if (!me.IsInDuel()) {
    if (_Game.AutoHunt.IsAutoHuntMode)
      ChooseInHunt();
    else
      ChooseByHand();
  } else if (_Game.AutoHunt.IsAutoHuntMode) {
    // A duel ends hunting first. The partner is looked for in a later frame, when the mode is off.
    _Game.AutoHunt.TurnAutoHuntMode(false);
    InitCurTargetInfo();
  } else if (!TrySet(VHObjectSort::PLAYER, TryFindTargetPlayerForBimu())) {
    // The search runs in each frame of a duel, so any other choice gives way to the partner;
    // without one the target is emptied.
    InitCurTargetInfo();
  }
}

// A null result leaves the target as it is and returns false, which lets callers try one search
// after another.
template <class Actor>
bool VHTarget::TrySet(int sort, const Actor* found) {
  if (found) SetTarget(sort, *found);
  return found;
}

void VHTarget::ChooseInHunt() {
  // Players and NPCs are no targets while hunting, so a choice left from before is dropped.
  if (TargetObjectSort == VHObjectSort::PLAYER || TargetObjectSort == VHObjectSort::NPC)
    InitCurTargetInfo();
  if (TargetObjectSort != VHObjectSort::NONE) {
    const int validity = CheckIfCurTargetIsValid();
    if (validity == VALID) return;
    // The wait adds up frame times until it exceeds one second. With frames of 0.25 s, five frames
    // wait (0 to 1.0) and the sixth moves on.
    if (validity == DEAD_MONSTER && _RetargetDelayForDeadMob <= kDeadMonsterTime) {
      _RetargetDelayForDeadMob += engine::TheClock().DeltaTime();
      return;
    }
    InitCurTargetInfo();
    // InitCurTargetInfo doesn't touch this timer; left as it is, the next dead monster would get
    // no pause.
    _RetargetDelayForDeadMob = 0;
  }
  // Entries 8 to 11 switch the four item grades on with a 1, in the order of the search's
  // parameters.
  const auto& picks = VH_GLOBAL_DATA::CUR_AVATAR().mAutoHuntInfo;
  // Items come before monsters, but only once the present target is done with: a valid one has
  // returned above.
  if (!TrySet(VHObjectSort::ITEM,
              TryFindTargetItem(picks[8] == 1, picks[9] == 1, picks[10] == 1, picks[11] == 1)))
    TrySet(VHObjectSort::MONSTER, TryFindTargetMonster());
}

// A valid target stays. Having none also counts as valid, hence the second test, which lets that
// case go on to the search. Only items are picked up this way, never monsters.
void VHTarget::ChooseByHand() {
  if (CheckIfCurTargetIsValid() != VALID)
    InitCurTargetInfo();
  else if (TargetObjectSort != VHObjectSort::NONE)
    return;
  TrySet(VHObjectSort::ITEM, TryFindTargetItem(true, true, true, true));
}

// ---- Searches

VHItemActor* VHTarget::TryFindTargetItem(bool bon, bool bo, bool myung, bool sin) const {
  // The filter repeats the tests of CheckIfCurTargetIsValid; an item that passed here but failed
  // there would be chosen and dropped in turn.
  return NearestReachable(_Game.Objects.Items, _Game.MyPlayer->GetCoord1(), kItemSq,
                          [=](const VHItemActor& item) {
                            return item.CHECK_TARGET_POSSIBLE() &&
                                   VHInvenUtil::CheckInvenSpace(item.ItemInfo.mITEM_FACTOR) &&
                                   IsWanted(item, {bon, bo, myung, sin});
                          });
}

VHMonsterActor* VHTarget::TryFindTargetMonster() const {
  return _Game.AutoHunt.IsAutoHuntMode ? FindMonsterToHunt() : FindMonsterByHand();
}

VHMonsterActor* VHTarget::FindMonsterByHand() const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  // The present target is left out, so a repeated call moves on. With reachable monsters standing
  // still at 5, 8 and 12 units, choosing each result in turn swings between the first two.
  return NearestReachable(
      _Game.Objects.Monsters, me.GetCoord1(), kMonsterSq, [&](const VHMonsterActor& monster) {
        return !monster.IsDead() && monster.Tribe() != me.AvatarInfo.RealTribe() &&
               !IsTarget(VHObjectSort::MONSTER, monster) &&
               !VHMonsterUtil::IsHolyStone(monster.MonsterInfo.mIndex);
      });
}

VHMonsterActor* VHTarget::FindMonsterToHunt() const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  const bool inPlace = VHAppOption::IsHuntInPlaceMode();
  // Away from the post nothing new is chosen, just as CheckHuntedMonster gives up an unforced
  // target there.
  if (inPlace && IsOffPost(me)) return nullptr;
  // The last distance is taken from the post, not from the player, so the hunt can't drift off
  // from kill to kill.
  const auto fits = [&](const VHMonsterActor& monster) {
    return !monster.IsDead() && monster.Tribe() != me.AvatarInfo.RealTribe() &&
           !VHMonsterUtil::IsHolyStone(monster.MonsterInfo.mIndex) &&
           monster.MonsterInfo.mG_ACTION_INFO.mIndex != kAppearing &&
           (monster.GetCoord1() - me.AutoHuntPostCoord).SqrLength() <=
               Def::AH_DIST_SQ_FOR_FIND_TARGET;
  };
  // Has a side effect: on a match the stored attacker is reset, so one attack is answered once. An
  // index of 0 or less means that nobody is stored.
  const auto attacked = [this](const VHMonsterActor& monster, float) {  // the last to hurt me
    VHAutoHunt& hunt = _Game.AutoHunt;
    if (hunt.NextAutoTargetMobObjectIndex <= 0 ||
        !monster.Is(hunt.NextAutoTargetMobObjectIndex, hunt.NextAutoTargetMobUniqueNumber))
      return false;
    hunt.InitNextAutoTargetMobInfo();
    return true;
  };
  // On the spot the radius is the skill range, the same bound that CheckHuntedMonster applies
  // afterwards.
  return NearestReachable(_Game.Objects.Monsters, me.GetCoord1(),
                          inPlace ? me.Commands.SkillCastDistSq() : Def::DIST_SQ_100_X_100, fits,
                          attacked);
}

// Neither distance nor path counts here: the first living duel partner is taken.
VHPlayerActor* VHTarget::TryFindTargetPlayerForBimu() const {
  const VHMyPlayerActor& me = *_Game.MyPlayer;
  return _Game.Objects.Players.First([&](const VHPlayerActor& player) {
    return !player.IsMyPlayer() && !player.IsDead() && me.IsDuelPartner(player);
  });
}

// ---- How it is shown

void VHTarget::UpdateTargetEffectAndUI() {
  // The client index is left out of the comparison, since the other three name the object.
  const Named target{TargetObjectSort, TargetObjectIndex, TargetUniqueNumber};
  const bool changed = _RetargetForcedly || target != _PrevTarget;
  // A forced retarget counts as a change even when the name is the same.
  if (changed) {
    _PrevTarget = target;
    _RetargetForcedly = false;
    OnTargetChanged();
  }
  IVHGameUI::Instance->UpdateTargetInfo();

  const VHWorldObjects& objects = _Game.Objects;
  constexpr int kNeutral = 1, kAttackable = 2;
  // Players and monsters are marked anew in each frame, because whether they may be attacked can
  // change while the target stays. NPCs and items have a fixed mark, set only on a change.
  if (TargetObjectSort == VHObjectSort::PLAYER) {
    if (VHPlayerActor* player = objects.Players.Get(TargetClientIndex))
      Mark(player,
           _Game.AttackRules.CHECK_ATTACK_PLAYER_POSSIBLE(player, false) ? kAttackable : kNeutral);
  } else if (TargetObjectSort == VHObjectSort::MONSTER) {
    if (VHMonsterActor* monster = objects.Monsters.Get(TargetClientIndex))
      Mark(monster, _Game.AttackRules.CHECK_ATTACK_MONSTER_POSSIBLE(monster) ? kAttackable : 0);
  } else if (changed && TargetObjectSort == VHObjectSort::NPC) {
    if (VHNPCActor* npc = objects.NPCs.Get(TargetClientIndex)) Mark(npc, kNeutral);
  } else if (changed && TargetObjectSort == VHObjectSort::ITEM) {
    if (VHItemActor* item = objects.Items.Get(TargetClientIndex)) Mark(item, kNeutral);
  } else if (changed) {
    Release();
  }
}

// Goes through all valid players, so one pass takes the icon from the old target and gives it to
// the new one.
void VHTarget::OnTargetChanged() {
  _Game.Objects.Players.ForEachValid([this](VHPlayerActor& player) {
    player.View.SetActiveLockOnIcon(IsTarget(VHObjectSort::PLAYER, player));
  });
  IVHGameUI::Instance->ResetTargetInfo();
}

void VHTarget::Mark(IVHTargetableActor* actor, int param) {  // 0: remembered, but not marked
  // The old mark comes off only when the actor differs; for the same actor just the parameter is
  // renewed.
  if (actor != _PrevTargetActor) {
    Release();
    _PrevTargetActor = actor;
  }
  if (param == 0)
    actor->ReleasedFromTarget();
  else
    actor->SelectedAsTarget(param);
}

// Forgets the actor as well, so a second call does nothing.
void VHTarget::Release() {
  if (_PrevTargetActor) _PrevTargetActor->ReleasedFromTarget();
  _PrevTargetActor = nullptr;
}

// The flag makes the next UpdateTargetEffectAndUI treat the same target as new; without it an NPC
// or item would stay unmarked.
void VHTarget::ReleasePrevTargetActor() {
  Release();
  _RetargetForcedly = true;
}
