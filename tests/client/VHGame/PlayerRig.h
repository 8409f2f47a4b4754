/*
 * Lets a test play both the user and the server for the players of the zone. Hold and Release work
 * the joystick; Frame first sends the acceptance of the action asked for last, then runs the
 * engine, the target choice, players and bullets, and finally collects what the client sent. Tests
 * read those requests through Asked, CountOf or sent, and can use Accept to make a player act
 * unasked.
 */
#pragma once

#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHNetwork/VHPacketID.h"
#include "engine/nav/BuildNavMesh.h"
#include "tests/client/VHGame/ActorRig.h"

// Players on the plain: the test holds the joystick and plays the server, which accepts each action
// in the next frame.
struct PlayerRig : ActorRig {
  static constexpr int kTribe = 2;

  struct Request {
    VHRequestID id;
    std::string fields;
    // Reads the values in the order of the types given, starting right behind the request's
    // number.
    template <typename... T>
    std::tuple<T...> Get() const {
      std::tuple<T...> values;
      wire::Reader reader(fields);
      std::apply([&](auto&... value) { reader.Read(value...); }, values);
      return values;
    }
    G_ACTION_INFO Action() const { return std::get<0>(Get<G_ACTION_INFO>()); }
  };

  // While false, the latest action stays waiting; it is accepted in the first frame after this is
  // true again.
  bool answers = true;
  std::vector<Request> sent;

  PlayerRig() {
    VH_GLOBAL_DATA::AUTO_MOVE_INFO = {};
    VH_GLOBAL_DATA::SetMyAvatarInfo(kMe, kMe);
    rules.Enter(1, VHEnum::E_ZONE_TYPE::FIELD);
    rules.avatar.mTribe = {kTribe, 0};
    // The ground is at height 0 under any point, so walls matter only to what uses colliders.
    TheRulesScene.GroundBelow = [](engine::Vec3, float) {
      return VHRulesScene::Ground{0, VHLayer::TERRAIN};
    };
    AddNavMesh();
    // Sets the player a second time, now as one of this tribe and with the ground and the mesh in
    // place.
    me->Set(kMe, kMe, Someone({}));
  }

  // ---- The world
  void Wall(engine::Vec3 center, engine::Vec3 size) {
    engine::GameObject& wall = engine::GameObject::Create("Wall");
    wall.SetLayer(VHLayer::TERRAIN);
    wall.AddComponent<engine::BoxCollider>().Set(center, size);
  }
  static G_OBJECT_FOR_AVATAR Someone(engine::Vec3 at, int action = 2) {
    G_OBJECT_FOR_AVATAR record;
    record.mTribe = {kTribe, 0};
    record.mGender = record.mWeapon = record.mLevel = 1;
    record.mLifeInfo = record.mManaInfo = {100, 100};
    record.mG_ACTION_INFO = Action(action, at, at);
    return record;
  }
  // Slot 0 is the player's own, so others belong in slots from 1 on.
  VHPlayerActor& Other(int slot, const G_OBJECT_FOR_AVATAR& record) {
    VHPlayerActor& player = game.Objects.Players[slot];
    const auto& [x, y, z] = record.mG_ACTION_INFO.mCoord_1;
    player.Owner().SetLocalPosition({x, y, z});
    player.Set(100 + slot, slot, record);
    return player;
  }
  VHMonsterActor& Monster(int slot, engine::Vec3 at) {  // it stands there
    return ActorRig::Monster(slot, 1, Action(2, at, at));
  }
  void Learn(int skill, VH_SKILL_DATA row = {}) {
    // The row's index is overwritten, so the caller fills in only what matters to the test. The
    // whole list is loaded again each time, and the first skill learnt goes into entry 1 of the
    // avatar's skills.
    row.mIndex = skill;
    _skills.push_back(row);
    rules.Load<VHSkillDataTable>(_skills);
    rules.avatar.mSkillInfo[_skills.size()] = {skill, 1};
  }

  // ---- Frames
  void Hold(float angle) {
    Touch.IsMoving = true;
    Touch.MoveAngle = angle;
  }
  void Release() { Touch.IsMoving = false; }
  // Hides the frame of ActorRig: here players are updated, but NPCs, monsters and effects are not.
  void Frame(double seconds = 1 / 60.0) {
    // The waiting action is taken out before it is answered, so each is accepted once.
    if (_awaited && answers) Accept(*std::exchange(_awaited, {}));
    engine.Frame(seconds);
    game.Target.ConditionalSetNewTarget();
    game.Objects.UpdatePlayers_1(static_cast<float>(seconds));
    game.Objects.UpdateBullets(static_cast<float>(seconds));
    Listen();
  }
  void Run(double seconds) {
    for (int i = 0; i < seconds * 60 - 0.5; ++i) Frame();
  }
  // The server lets someone do this, or makes it.
  void Accept(const G_ACTION_INFO& action, int index = kMe, int unique = kMe) {
    std::string message;
    // The length counts the whole message: 8 bytes for length and number, 12 for the three
    // integers, then the action.
    wire::Append(message, static_cast<int>(8 + 12 + wire::Size<G_ACTION_INFO>),
                 static_cast<int>(VHPacketID::R_G_ACTION_INFO_OK), 1, index, unique, action);
    server->Send(message);
  }
  // The actions that were asked for since the last call, by their numbers: "6 2". The last one
  // stays in `asked`.
  std::string Asked() {
    std::string actions;
    // Empties the whole list, other kinds of requests included, so CountOf has to be called before
    // this. If no action was sent, `asked` keeps its former value.
    for (const Request& r : std::exchange(sent, {})) {
      if (r.id != VHRequestID::T_G_ACTION_INFO_1) continue;
      asked = r.Action();
      actions += (actions.empty() ? "" : " ") + std::to_string(asked.mIndex);
    }
    return actions;
  }
  G_ACTION_INFO asked;
  int CountOf(VHRequestID id) const {
    return static_cast<int>(
        std::count_if(sent.begin(), sent.end(), [id](const Request& r) { return r.id == id; }));
  }

 private:
  void AddNavMesh() {
    // Built once and shared by all rigs: a square of 120 by 120 units, in two triangles.
    static const std::vector<std::byte> mesh = [] {  // of the plain's middle
      const engine::Vec3 corners[] = {{-60, 0, -60}, {-60, 0, 60}, {60, 0, 60}, {60, 0, -60}};
      const std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3};
      return engine::BuildNavMesh(corners, triangles);
    }();
    const std::string bytes(reinterpret_cast<const char*>(mesh.data()), mesh.size());
    engine::BundleContent zone;
    // The mesh is stored under the name of the active scene, and before AutoMove is initialized.
    zone[{engine::AssetType::NavMesh, engine.ActiveScene()->name}] = bytes;
    VHAssetServer::SetBundle("zone", OpenPacked(zone));
    game.AutoMove.Initialize();
  }
  // Takes the same bytes that Hits would read, so after a frame of this rig hits are to be looked
  // for in `sent`.
  void Listen() {
    std::string bytes(100'000, '\0');
    bytes.resize(std::max(0, server->Receive(bytes)));
    while (!bytes.empty()) {
      int id = 0;
      std::memcpy(&id, bytes.data(), 4);
      const VHRequestInfo* info = FindVHRequest(id);
      REQUIRE(info);
      sent.push_back({info->id, bytes.substr(4, info->size - 4)});
      bytes.erase(0, info->size);
      // A later action in the same frame replaces the earlier one, which then gets no answer.
      if (info->id == VHRequestID::T_G_ACTION_INFO_1) _awaited = sent.back().Action();
    }
  }

  std::vector<VH_SKILL_DATA> _skills;
  std::optional<G_ACTION_INFO> _awaited;
};
