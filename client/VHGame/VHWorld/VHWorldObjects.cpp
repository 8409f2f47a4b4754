/*
 * Builds the slot tables of the zone, finds objects in them and runs their passes of each frame.
 * Build must come first, since it sets the game pointer that the camera passes use and fills the
 * tables. Searches compare an object's index and unique number, or a value of its data. The frame
 * passes walk the valid slots: logic and movement, then what depends on the distance to the
 * camera, such as shadows, detail and visibility. Bullets and effects are freed in the pass in
 * which they end.
 */
#include "client/VHGame/VHWorld/VHWorldObjects.h"

#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"

using engine::GameObject;
using engine::Vec3;

void VHWorldObjects::Build(VHGame& game) {
  _Game = &game;
  // Initializes an actor by its own type and hands it back, so that it is ready before its table
  // gets it.
  const auto actor = [&game]<class Actor>(Actor& a, int index) -> Actor& {
    a.Initialize(game, index);
    return a;
  };
  // For the tables whose actors are all of one type and need just the game and their slot's index.
  const auto make = [&]<class Actor>(SlotTable<Actor>& table, const char* name, int count) {
    table.Build(game.Owner(), name, count, [&](GameObject& object, int index) -> Actor& {
      return actor(object.AddComponent<Actor>(), index);
    });
  };
  // Effects are initialized without the game or an index, so make doesn't fit them.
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
                  // Slot 0 gets the local player's own class; the table sees it as a VHPlayerActor
                  // like the rest.
                  if (index == 0) return actor(object.AddComponent<VHMyPlayerActor>(), index);
                  return actor(object.AddComponent<VHPlayerActor>(), index);
                });
}

VHPlayerActor* VHWorldObjects::FindAlivePlayer(int objectIndex, int uniqueNumber) const {
  VHPlayerActor* found = Players.Find(objectIndex, uniqueNumber);
  // Null for a dead player as well as for an absent one; callers can't tell the two apart.
  return found && !found->IsDead() ? found : nullptr;
}

VHMonsterActor* VHWorldObjects::FindAliveMonster(int objectIndex, int uniqueNumber) const {
  VHMonsterActor* found = Monsters.Find(objectIndex, uniqueNumber);
  return found && !found->IsDead() ? found : nullptr;
}

// A sort without a table has the answer of an empty one.
template <class Visit>
auto VHWorldObjects::InTable(int sort, Visit visit) const {
  // Never built, so it stays empty and visit runs its usual code on it. It has the type of Items,
  // which lets the last line choose between the two. visit must return the same type for each
  // table, as the return type is deduced. Bullets and effects have no sort here.
  static const SlotTable<VHItemActor> kNone;
  if (sort == VHObjectSort::PLAYER) return visit(Players);
  if (sort == VHObjectSort::NPC) return visit(NPCs);
  if (sort == VHObjectSort::MONSTER) return visit(Monsters);
  return visit(sort == VHObjectSort::ITEM ? Items : kNone);
}

int VHWorldObjects::FindClientIndex(int sort, int objectIndex, int uniqueNumber) const {
  return InTable(
      sort, [=](const auto& table) { return table.FindClientIndex(objectIndex, uniqueNumber); });
}

std::optional<VHWorldObjects::Body> VHWorldObjects::BodyIn(int sort, int clientIndex,
                                                           int objectIndex,
                                                           int uniqueNumber) const {
  return InTable(sort, [=](const auto& table) -> std::optional<Body> {
    const auto* actor = table.Get(clientIndex);
    // A slot may hold another object by now, so its identity is checked before its body is given
    // out.
    if (!actor || !actor->Is(objectIndex, uniqueNumber)) return std::nullopt;
    return Body{actor->GetCoord1(), actor->OBJECT_RADIUS, actor->OBJECT_HEIGHT};
  });
}

std::optional<VHWorldObjects::Body> VHWorldObjects::FindBody(int sort, int objectIndex,
                                                             int uniqueNumber,
                                                             int& clientIndex) const {
  // If the caller noted slot 4 and the object is now in slot 9, the first look fails, the search
  // writes 9 to clientIndex, and the second look succeeds. When the object is gone clientIndex
  // becomes -1, the result is empty, and the next call searches again.
  if (const auto body = BodyIn(sort, clientIndex, objectIndex, uniqueNumber)) return body;
  clientIndex = FindClientIndex(sort, objectIndex, uniqueNumber);
  return BodyIn(sort, clientIndex, objectIndex, uniqueNumber);
}

VHMonsterActor* VHWorldObjects::FindMonsterByIndex(int monsterIndex) const {
  // Several monsters can share one data index; the result is just the one that First comes to.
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
    // Logic comes before the transform, so that the move follows from this frame's decisions.
    // Distance plays no part: far players are updated too.
    p.Logic(deltaTime);
    p.UpdateTransform(deltaTime);
  });
}

// ---- What is measured from the camera. Between the two distances all stays as it was, so that
// nobody who stands near a threshold flickers.

static constexpr float kDetailDistSq = 576, kNoDetailDistSq = 625;
// Squares of 50 and 30, like 576 and 625 above, which are 24 and 25 squared; comparing squared
// lengths saves the root.
static constexpr float kNPCDistSq = 2500, kNPCBarDistSq = 900;
static constexpr float kChest = 1, kTooNear = 0.5f;  // kTooNear: before the near plane

template <class Switch>
static void SwitchByDistance(float distSq, float on, float off, Switch change) {
  // Needs on < off. With 576 and 625, a distance of 23 (529) calls change(true), 26 (676) calls
  // change(false), and 24.5 (600.25) calls nothing. Outside the band change is called in each
  // frame, not just on crossing, so it must bear repeated calls.
  if (distSq < on) change(true);
  if (distSq > off) change(false);
}

template <class Switch>
static void SwitchShadow(float distSq, Switch change) {
  SwitchByDistance(distSq, VHGameDef::MAX_DIST_SQ_FOR_OBJ_SHADOW_1,
                   VHGameDef::MAX_DIST_SQ_FOR_OBJ_SHADOW_2, change);
}

void VHWorldObjects::UpdatePlayers_2() {
  // Camera and near plane are read once and serve for all players of this pass.
  const Vec3 camera = _Game->MainCam->Position();
  const engine::Plane near = _Game->MainCam->NearPlane();
  Players.ForEachValid([&](VHPlayerActor& player) {
    VHPlayerView& view = player.View;
    const Vec3 chest = player.Owner().LocalPosition() + Vec3{0, kChest, 0};
    const float distSq = (chest - camera).SqrLength();
    view.UpdateInfoBarPos();
    view.UpdateEffectPos(distSq);
    // Shadow and buff effects hang on the same two distances and so switch together.
    SwitchShadow(distSq, [&](bool val) {
      view.UpdateShadowCastingMode(VHPlayerView::SHF_DIST, val);
      view.ActivateBuffEffects(VHPlayerView::BAF_DIST, val);
    });
    // Level 0 is the near one, 1 the far one.
    SwitchByDistance(distSq, kDetailDistSq, kNoDetailDistSq,
                     [&](bool val) { view.SetLODLevel(val ? 0 : 1); });
    // Without this, a player right before the camera would fill the view. There is a single
    // threshold here, and parts are only touched when the answer changes.
    const bool visible = near.Distance(chest) > kTooNear;
    if (view.IsPartsActive() != visible) view.ActivateParts(visible);
  });
}

void VHWorldObjects::UpdateNPCs(float deltaTime) {
  const Vec3 camera = _Game->MainCam->Position();
  NPCs.ForEachValid([&](VHNPCActor& npc) {
    const float distSq = (npc.GetCoord1() - camera).SqrLength();
    const bool isSeen = distSq < kNPCDistSq;
    // An NPC 50 or more away isn't just hidden, its logic stands still until the camera comes
    // closer.
    if (isSeen) npc.Logic(deltaTime);
    if (npc.IsRendererActive != isSeen) npc.ActivateRenderer(isSeen);
    npc.ShowInfoBar(distSq < kNPCBarDistSq);
    SwitchShadow(distSq, [&](bool val) { npc.UpdateShadowCastingMode(ModelLook::SHF_DIST, val); });
  });
}

void VHWorldObjects::UpdateMonsters(float deltaTime) {
  const Vec3 camera = _Game->MainCam->Position();
  const engine::Plane near = _Game->MainCam->NearPlane();
  Monsters.ForEachValid([&](VHMonsterActor& monster) {
    monster.Logic(deltaTime);
    monster.UpdateTransform(deltaTime);
    monster.UpdateInfoBarPos();
    // Taken after the update, so the distances below belong to this frame's position.
    const Vec3 middle = monster.GetCoord1() + Vec3{0, monster.OBJECT_CENTER_Y, 0};
    SwitchShadow((middle - camera).SqrLength(),
                 [&](bool val) { monster.UpdateShadowCastingMode(ModelLook::SHF_DIST, val); });
    // The radius is added because a large body reaches the near plane sooner: with radius 2 the
    // model hides once its middle is 2.5 or less away.
    const bool visible = near.Distance(middle) > monster.OBJECT_RADIUS + kTooNear;
    if (monster.IsModelShown() != visible)
      monster.ShowModel(ModelLook::MHF_TOO_NEAR_FROM_CAM, visible);
  });
}

// ---- What ends by itself

template <class Actor, class Update>
static void UpdateAndFree(const SlotTable<Actor>& table, Update update) {
  table.ForEachValid([&](Actor& actor) {
    update(actor);
    // Tested after the update, so what ends in this frame gives its slot back at once. Off is
    // called in the middle of the walk, which ForEachValid has to allow.
    if (!actor.ValidState) actor.Off();
  });
}

void VHWorldObjects::UpdateBullets(float deltaTime) {
  UpdateAndFree(Bullets, [=](VHBulletObject& bullet) { bullet.Logic(deltaTime); });
}

void VHWorldObjects::UpdateEffects() {
  UpdateAndFree(Effects, [](VHEffectObject& effect) { effect.Logic(); });
}
