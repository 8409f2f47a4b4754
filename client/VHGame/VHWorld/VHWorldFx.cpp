/*
 * Shows visual effects from a pool, each bound to one of the scene's effect slots. Create is the
 * common path: it picks a slot, takes an object from the pool, checks its component and lets the
 * caller's function bind the two. The public methods differ in what the effect is attached to and
 * whether distance from the local player rules it out. Null from them means that nothing was
 * shown. Bullets go into a table of their own.
 */
#include "client/VHGame/VHWorld/VHWorldFx.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHEffect/VHPartySkillEffect.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "engine/base/Random.h"

using engine::GameObject;
using engine::Vec3;

static constexpr int kHitEffect = 300, kStoneHitEffect = 302;  // the heavy ones follow them

// Moves in thousandths of the range: between -30 and 30, a draw of 500 gives 0.
static float RandomBetween(float low, float high) {
  return low + (high - low) * engine::RandomInt(0, 1001) / 1000.f;
}

bool VHWorldFx::IsNear(Vec3 pos) const {
  // Both sides are squared, which saves the root; the limit has to be a squared distance as well.
  return (pos - _Game.MyPlayer->GetCoord1()).SqrLength() <= VHGameDef::MAX_DIST_SQ_FOR_EFFECT;
}

// The first free slot wins at once. Otherwise an effect is replaced, but none that loops or has a
// higher priority than the new one: lowest priority first, then the oldest. For a request of 1 and
// slots with (priority, time) of (0, 8), (0, 5) and (1, 2), the second is chosen. -1 if nothing
// may give way.
int VHWorldFx::GetAvailableEffectIndex(int priority) const {
  const auto slots = _Game.Objects.Effects.All();
  int best = -1;
  for (int i = 0; i < std::ssize(slots); ++i) {
    const VHEffectObject& slot = *slots[i];
    if (!slot.ValidState) return i;
    if (slot.IsLoop() || slot.Priority > priority) continue;
    if (best < 0 || std::tie(slot.Priority, slot.CreateTime) <
                        std::tie(slots[best]->Priority, slots[best]->CreateTime))
      best = i;
  }
  return best;
}

template <class Effect, class Place>
Effect* VHWorldFx::Create(int effectID, int priority, Place place) {
  // The slot is found before the pool is asked, so a full table doesn't cost an object. One that
  // lacks the wanted component goes straight back.
  const int index = GetAvailableEffectIndex(priority);
  if (index < 0) return nullptr;
  GameObject* object = VHAssetServer::CreateEffectFromPool(effectID);
  if (!object) return nullptr;
  auto* effect = object->GetComponent<Effect>();
  if (!effect) {
    VHObjectPool::DespawnObject(object);
    return nullptr;
  }
  place(_Game.Objects.Effects[index], *effect);
  return effect;
}

VHEffect* VHWorldFx::CreateEffect(int effectID, Vec3 pos, int priority) {
  return Create<VHEffect>(effectID, priority, [=](VHEffectObject& slot, VHEffect& effect) {
    slot.SetW(effect, nullptr, pos, priority);
  });
}

VHEffect* VHWorldFx::CreatePCEffect(VHPlayerActor& player, int effectID, int priority) {
  if (!player.IsMyPlayer() && !IsNear(player.GetCoord1())) return nullptr;
  return Create<VHEffect>(effectID, priority, [&](VHEffectObject& slot, VHEffect& effect) {
    slot.Set(effect, &player.Owner(), {}, priority);
  });
}

VHEffect* VHWorldFx::CreatePartySkillEffect(VHPlayerActor& player, int effectID, int priority) {
  auto* effect = Create<VHPartySkillEffect>(effectID, priority,
                                            [&](VHEffectObject& slot, VHPartySkillEffect& party) {
                                              slot.Set(party, &player.Owner(), {}, priority);
                                            });
  // Needs the effect already bound to its slot, and is skipped when none was created.
  if (effect) effect->ResetEffect(player);
  return effect;
}

VHEffect* VHWorldFx::CreateMonsterEffect(VHMonsterActor& monster, int effectID, int priority) {
  if (!IsNear(monster.GetCoord1())) return nullptr;
  return Create<VHEffect>(effectID, priority, [&](VHEffectObject& slot, VHEffect& effect) {
    slot.Set(effect, &monster.Owner(), {}, priority);
  });
}

void VHWorldFx::CreateBulletHitEffect(int effectID, int targetSort, int targetClientIndex,
                                      Vec3 hitPos, int priority) {
  const VHSlotActor* target = nullptr;
  if (targetSort == VHObjectSort::MONSTER) target = _Game.Objects.Monsters.Get(targetClientIndex);
  if (targetSort == VHObjectSort::PLAYER) target = _Game.Objects.Players.Get(targetClientIndex);
  // The distance is measured to the target, not to hitPos. A target that is gone gets no effect.
  if (!target || !IsNear(target->Owner().LocalPosition())) return;
  Create<VHEffect>(effectID, priority, [&](VHEffectObject& slot, VHEffect& effect) {
    slot.SetW(effect, &target->Owner(), hitPos, priority);
  });
}

void VHWorldFx::CreateBulletHitEffect(int effectID, Vec3 hitPos, int priority) {
  if (IsNear(hitPos)) CreateEffect(effectID, hitPos, priority);
}

// Somewhere on the body.
void VHWorldFx::CreateHitEffect(const VHSlotActor& beaten, int effectID, float radius, float height,
                                int priority) {
  // An offset from the body: a fifth of the radius forward, tilted by up to 30 degrees, then
  // raised by 0.3 to 0.8 of the height, which is 0.6 to 1.6 for a height of 2.
  Vec3 at = engine::Quat::Euler({RandomBetween(-30, 30), 0, 0}).Rotate({0, 0, 0.2f * radius});
  at.y += RandomBetween(0.3f, 0.8f) * height;
  Create<VHEffect>(effectID, priority, [&](VHEffectObject& slot, VHEffect& effect) {
    slot.Set(effect, &beaten.Owner(), at, priority);
  });
}

void VHWorldFx::CreateHitEffect(VHPlayerActor& beaten, bool heavy, int priority) {
  if (!beaten.ValidState || (!beaten.IsMyPlayer() && !IsNear(beaten.GetCoord1()))) return;
  CreateHitEffect(beaten, kHitEffect + heavy, VHPlayerActor::OBJECT_RADIUS,
                  VHPlayerActor::OBJECT_HEIGHT, priority);
}

void VHWorldFx::CreateHitEffect(VHMonsterActor& beaten, bool heavy, int priority) {
  if (!beaten.ValidState || !IsNear(beaten.GetCoord1())) return;
  const int monster = beaten.MonsterInfo.mIndex;
  const bool isStone = VHMonsterUtil::IsHolyStone(monster) || VHMonsterUtil::IsCatapult(monster);
  // The bool adds 0 or 1: a heavy hit shows 301 on an ordinary monster and 303 on stone.
  CreateHitEffect(beaten, (isStone ? kStoneHitEffect : kHitEffect) + heavy, beaten.OBJECT_RADIUS,
                  beaten.OBJECT_HEIGHT, priority);
}

void VHWorldFx::CREATE_BULLET_OBJECT(int masterClientIndex, int masterObjectSort,
                                     int masterObjectServerIndex, int masterObjectUniqueNumber,
                                     const G_ACTION_INFO& actionInfo) {
  // With all bullet slots in use the new bullet is dropped; none in flight is replaced.
  const int index = _Game.Objects.Bullets.FindInvalid();
  if (index >= 0)
    _Game.Objects.Bullets[index].Set(masterClientIndex, masterObjectSort, masterObjectServerIndex,
                                     masterObjectUniqueNumber, actionInfo);
}
