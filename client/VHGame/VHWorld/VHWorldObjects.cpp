#include "client/VHGame/VHWorld/VHWorldObjects.h"

#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"

COMPONENT(VHMonsterActor);
COMPONENT(VHNPCActor);
COMPONENT(VHItemActor);
COMPONENT(VHBulletObject);
COMPONENT(VHEffectObject);

using engine::GameObject;

void VHWorldObjects::Build(VHGame& game) {
  _Game = &game;
  const auto actor = [&game]<class Actor>(Actor& a, int index) -> Actor& {
    a.Initialize(game, index);
    return a;
  };
  const auto make = [&]<class Actor>(SlotTable<Actor>& table, const char* name, int count) {
    table.Build(game.Owner(), name, count, [&](GameObject& object, int index) -> Actor& {
      return actor(object.AddComponent<Actor>(), index);
    });
  };
  Effects.Build(game.Owner(), "Effects", VHGameDef::MAX_NUM_EFFECT_OBJECTS,
                [](GameObject& object, int) -> VHEffectObject& {
                  auto& effect = object.AddComponent<VHEffectObject>();
                  effect.Initialize();
                  return effect;
                });
  make(NPCs, "NPCs", VHGameDef::MAX_NUM_NPC_OBJECTS);
  make(Items, "Items", VHGameDef::MAX_NUM_ITEM_OBJECTS);
  Bullets.Build(game.Owner(), "Bullets", VHGameDef::MAX_NUM_BULLET_OBJECTS,
                [&](GameObject& object, int) -> VHBulletObject& {
                  auto& bullet = object.AddComponent<VHBulletObject>();
                  bullet.Initialize(game);
                  return bullet;
                });
  make(Monsters, "Monsters", VHGameDef::MAX_NUM_MONSTER_OBJECTS);
  Players.Build(game.Owner(), "Players", VHGameDef::MAX_NUM_AVATAR_OBJECTS,
                [&](GameObject& object, int index) -> VHPlayerActor& {
                  if (index == 0) return actor(object.AddComponent<VHMyPlayerActor>(), index);
                  return actor(object.AddComponent<VHPlayerActor>(), index);
                });
}

VHPlayerActor* VHWorldObjects::FindAlivePlayer(int objectIndex, int uniqueNumber) const {
  VHPlayerActor* found = Players.Find(objectIndex, uniqueNumber);
  return found && !found->IsDead() ? found : nullptr;
}

VHMonsterActor* VHWorldObjects::FindAliveMonster(int objectIndex, int uniqueNumber) const {
  VHMonsterActor* found = Monsters.Find(objectIndex, uniqueNumber);
  return found && !found->IsDead() ? found : nullptr;
}

VHMonsterActor* VHWorldObjects::FindMonsterByIndex(int monsterIndex) const {
  return Monsters.First([=](const auto& m) { return m.MonsterInfo.mIndex == monsterIndex; });
}

VHNPCActor* VHWorldObjects::FindNPCByIndex(int npcIndex) const {
  return NPCs.First([=](const auto& n) { return n.NPCInfo.mIndex == npcIndex; });
}

VHPlayerActor* VHWorldObjects::FindPlayerByName(std::string_view avatarName) const {
  return Players.First([=](const auto& p) { return p.AvatarInfo.mAvatarName == avatarName; });
}

bool VHWorldObjects::FindPlayerBullet(int ownerObjectIndex, int ownerUniqueNumber) const {
  return Bullets.First(
      [=](const auto& b) { return b.IsPlayerBullet(ownerObjectIndex, ownerUniqueNumber); });
}

void VHWorldObjects::UpdateRankEffect() {
  Players.ForEachValid([](VHPlayerActor& p) { p.View.RefreshRankEffect(); });
}

void VHWorldObjects::UpdatePlayers_1(float deltaTime) {
  Players.ForEachValid([=](VHPlayerActor& p) {
    p.Logic(deltaTime);
    p.UpdateTransform(deltaTime);
  });
}

void VHWorldObjects::UpdatePlayers_2() {}
void VHWorldObjects::UpdateNPCs(float) {}
void VHWorldObjects::UpdateMonsters(float) {}
void VHWorldObjects::UpdateBullets(float) {}
void VHWorldObjects::UpdateEffects() {}
