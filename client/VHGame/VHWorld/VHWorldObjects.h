#pragma once

#include <optional>
#include <string_view>

#include "client/VHGame/VHActors/VHItemActor.h"
#include "client/VHGame/VHActors/VHMonsterActor.h"
#include "client/VHGame/VHActors/VHNPCActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"
#include "client/VHGame/VHBullet/VHBulletObject.h"
#include "client/VHGame/VHEffect/VHEffectObject.h"
#include "client/VHGame/VHWorld/SlotTable.h"

class VHGame;

// Everything that stands, walks, lies and flies in the zone, and its frame.
class VHWorldObjects {
 public:
  void Build(VHGame& game);

  SlotTable<VHPlayerActor> Players;  // slot 0 is always the local player's
  SlotTable<VHMonsterActor> Monsters;
  SlotTable<VHNPCActor> NPCs;
  SlotTable<VHItemActor> Items;
  SlotTable<VHBulletObject> Bullets;
  SlotTable<VHEffectObject> Effects;

  VHPlayerActor* FindAlivePlayer(int objectIndex, int uniqueNumber) const;
  VHMonsterActor* FindAliveMonster(int objectIndex, int uniqueNumber) const;
  // Any object, by VHObjectSort.
  struct Body {
    engine::Vec3 Coord;  // of its feet
    float Radius = 0, Height = 0;
  };
  int FindClientIndex(int sort, int objectIndex, int uniqueNumber) const;  // -1: not here
  std::optional<Body> BodyIn(int sort, int clientIndex, int objectIndex, int uniqueNumber) const;
  // Looks in that slot first, and notes where it is: for those who ask in each frame.
  std::optional<Body> FindBody(int sort, int objectIndex, int uniqueNumber, int& clientIndex) const;

  VHMonsterActor* FindMonsterByIndex(int monsterIndex) const;  // by the index of its data
  VHNPCActor* FindNPCByIndex(int npcIndex) const;
  VHPlayerActor* FindPlayerByName(std::string_view avatarName) const;
  bool FindPlayerBullet(int ownerObjectIndex, int ownerUniqueNumber) const;
  void UpdateRankEffect();

  // The passes of a frame, in the order that VHGame calls them.
  void UpdatePlayers_1(float deltaTime);
  void UpdatePlayers_2();  // what is measured from the camera
  void UpdateNPCs(float deltaTime);
  void UpdateMonsters(float deltaTime);
  void UpdateBullets(float deltaTime);
  void UpdateEffects();

 private:
  template <class Visit>
  auto InTable(int sort, Visit visit) const;

  VHGame* _Game = nullptr;
};
