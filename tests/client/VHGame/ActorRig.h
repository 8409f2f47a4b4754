/*
 * Builds a running zone for tests: a game with its camera, pools, tables and models, a connection
 * over a network in memory, and the player's own actor in slot 0. Tests place monsters and NPCs by
 * slot, advance time with Frame or Run, and then look at the actors, the bullets, the hits that
 * reached the server's end, or the errors logged. The rig is also the game's user interface, which
 * does nothing. Since it fills global pointers and clears them at its end, one rig lives at a
 * time.
 */
#pragma once

#include "client/VHApp/VHLayer.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "client/VHDefine/VHAssetID/VHPoolID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameObjPool/VHGameObjPool.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/world/Collider.h"
#include "tests/client/VHGame/ModelRig.h"

// What stands in a zone besides players, on a wide plain and without a screen. Monster 1 strikes,
// monster 2 shoots, monster 1111 throws stones. Each motion lasts a second; those of standing and
// walking repeat.
struct ActorRig : ModelRig, IVHGameUI {
  // kMe serves both as the player's object index and as his unique number.
  static constexpr int kMe = 1, kSpark = 304;

  engine::MemoryNetwork network;
  std::unique_ptr<engine::Listener> listener = network.Listen("zone", 1);
  std::unique_ptr<engine::Socket> server;
  // Objects can be created here because the base ModelRig, with its engine, is complete before
  // these members are.
  VHGame& game = engine::GameObject::Create("Game").AddComponent<VHGame>();
  VHMyPlayerActor* me = nullptr;

  ActorRig() {
    IVHGameUI::Instance = this;
    VHAssetServer::UIClasses = {{1003, "VHUIMonsterInfoBar"}, {1004, "VHUINPCInfoBar"}};
    // Models, tables, connection and pools come before Build, which sets up the slots that the
    // lines below use.
    AddModels();
    AddTables();
    Connect();
    AddPools();
    engine::GameObject& camera = engine::GameObject::Create("Camera");
    camera.AddComponent<engine::Camera>();
    game.MainCam = &camera.AddComponent<VHGameCamera>();
    game.Objects.Build(game);
    // The cast is unchecked: it relies on slot 0 holding the player's own kind of actor.
    game.MyPlayer = me = static_cast<VHMyPlayerActor*>(&game.Objects.Players[0]);
    G_OBJECT_FOR_AVATAR record;
    record.mAvatarName = "Me";
    record.mPartyName = "Friends";
    record.mTribe = {2, 0};
    record.mGender = record.mWeapon = 1;
    record.mLifeInfo = {100, 100};
    record.mG_ACTION_INFO.mIndex = 2;
    me->Set(kMe, kMe, record);

    engine::GameObject& plain = engine::GameObject::Create("Plain");
    plain.SetLayer(VHLayer::TERRAIN);
    // The box is one unit thick with its centre at -0.5, so the ground's surface lies at height 0.
    // It reaches 1000 units to each side.
    plain.AddComponent<engine::BoxCollider>().Set({0, -0.5f, 0}, {2000, 1, 2000});
    VHSoundManager::ExplicitInit();
    _linesBefore = log.Lines().size();  // of layouts and sounds that nobody needs here
  }
  ~ActorRig() {
    // These globals outlive the rig and must not point into it.
    IVHGameUI::Instance = nullptr;
    VHAssetServer::UIClasses.clear();
    VH_NETWORK_OBJECT::Network = nullptr;
  }

  static G_ACTION_INFO Action(int index, engine::Vec3 at, engine::Vec3 to, float speed = 0) {
    G_ACTION_INFO action;
    action.mIndex = index;
    action.mCoord_1 = {at.x, at.y, at.z};
    action.mCoord_2 = {to.x, to.y, to.z};
    action.mSpeed = speed;
    return action;
  }
  // Works on a copy and returns it, so one action can be aimed at several targets. The caller
  // names the target's sort; index and number come from the target.
  static G_ACTION_INFO At(G_ACTION_INFO action, int sort, const VHSlotActor& target) {
    action.mTargetObjectSort = sort;
    action.mTargetObjectServerIndex = target.ObjectIndex;
    action.mTargetObjectUniqueNumber = target.UniqueNumber;
    return action;
  }
  // Puts a monster with 10 of 10 life into the slot. Its object index is 200 plus the slot, so
  // slot 3 becomes 203, and its number is drawn from the counter shared with the NPCs. Setting a
  // slot again thus gives a new number under the same index.
  VHMonsterActor& Monster(int slot, int index, const G_ACTION_INFO& action) {
    VHMonsterActor& monster = game.Objects.Monsters[slot];
    G_OBJECT_FOR_MONSTER record;
    record.mIndex = index;
    record.mG_ACTION_INFO = action;
    record.mLifeInfo = {10, 10};
    monster.Set(200 + slot, ++_unique, record);
    return monster;
  }
  VHNPCActor& NPC(int slot, int index, engine::Vec3 at) {
    VHNPCActor& npc = game.Objects.NPCs[slot];
    G_OBJECT_FOR_NPC record;
    record.mIndex = index;
    record.mG_ACTION_INFO = Action(1, at, at);
    // The object is moved by hand before Set, so it already stands at its place when the record
    // arrives.
    npc.Owner().SetLocalPosition(at);
    npc.Set(300 + slot, ++_unique, record);
    return npc;
  }
  // Changes only the place in the player's record; the object in the scene stays where it is.
  void MoveMe(engine::Vec3 to) { me->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {to.x, to.y, to.z}; }

  // The engine goes first, then NPCs, monsters, bullets and effects, so a bullet fired by a
  // monster's update already moves in the same frame. Players are not updated here.
  void Frame(double seconds) {
    engine.Frame(seconds);
    const auto time = static_cast<float>(seconds);
    game.Objects.UpdateNPCs(time);
    game.Objects.UpdateMonsters(time);
    game.Objects.UpdateBullets(time);
    game.Objects.UpdateEffects();
  }
  void Run(double seconds, double step = 1 / 60.0) {
    // Taking off a half rounds to the nearest number of frames: one second gives 60, even if the
    // division yields slightly more or less.
    for (int i = 0; i < seconds / step - 0.5; ++i) Frame(step);
  }
  int Bullets() const {
    int count = 0;
    game.Objects.Bullets.ForEachValid([&](const VHBulletObject&) { ++count; });
    return count;
  }
  // The hits that were reported since the last call: state and object.
  std::vector<std::pair<int, int>> Hits() {
    std::string bytes(100'000, '\0');
    // Receive may return a negative number; that counts as no bytes. Whatever was read is gone
    // from the socket, so a second call in a row finds nothing.
    bytes.resize(std::max(0, server->Receive(bytes)));
    std::vector<std::pair<int, int>> hits;
    while (!bytes.empty()) {
      int id = 0;
      std::memcpy(&id, bytes.data(), 4);
      // A request carries no length. Its number leads to its size, which includes the four bytes
      // of the number, and that size is the way to the next request.
      const VHRequestInfo* info = FindVHRequest(id);
      REQUIRE(info);
      int fields[7];  // behind the number: state, place, sort, index
      // Shorter requests fill only the front of the array, so it may be read only once the number
      // is known to be T_HIT. The place takes three entries, which puts the object at 5.
      std::memcpy(fields, bytes.data() + 4, std::min(sizeof fields, std::size_t(info->size) - 4));
      if (info->id == VHRequestID::T_HIT) hits.push_back({fields[0], fields[5]});
      bytes.erase(0, info->size);
    }
    return hits;
  }

  // Leaves out the lines logged while the rig was being built.
  std::vector<std::string> Errors() const {
    const auto lines = log.Lines();
    return {lines.begin() + _linesBefore, lines.end()};
  }

  // ---- IVHGameUI
  bool Initialize() override { return true; }
  void PrepareGame() override {}
  void OnStartGame() override {}
  void PostStartGame() override {}
  void UpdateEx() override {}
  bool CheckNetwork() override { return true; }
  void ActivateTouchBlockObj(bool) override {}
  void ActivateNetProcessPanel(bool) override {}
  void OpenCriticalErrorMsgBox(int) override {}
  // There is no scene to return, so a test that gets this far into the interface fails loudly.
  VHUIScene& Scene() override { throw std::logic_error("There is no screen."); }

 private:
  void AddModels() {
    using engine::AssetType;
    using engine::Format;
    // Registers one figure's bundle. The kind is both the pattern of the bundle's name, with model
    // 2 giving "monster@m_002", and, by its first letter, the choice of motions that repeat: 2 and
    // 3 for monsters, 1 for NPCs.
    const auto figure = [](const char* kind, int model, const std::string& name) {
      engine::BundleContent content;
      content[{AssetType::Template, name}] =
          R"({"name": "Figure", "ClipPlayer": {}, "children": [{"name": "Body", "Renderer": {}}]})";
      for (const int motion : {1, 2, 3, 4, 5, 6, 7, 10}) {
        const bool loops = kind[0] == 'm' ? motion == 2 || motion == 3 : motion == 1;
        content[{AssetType::Clip, Format("a_{0:D3}", motion)}] =
            loops ? R"({"length": 1, "wrap": "loop"})" : R"({"length": 1})";
      }
      content[{AssetType::Template, "m_115_005_01_fx"}] = R"({"name": "Stone"})";
      VHAssetServer::SetBundle(Format(kind, model), OpenPacked(content));
    };
    for (const int model : {1, 2, 115})
      figure("monster@m_{0:D3}", model, Format("m_{0:D3}_000_object", model));
    figure("npc@n_{0:D3}", 1, "n_001_000_object");

    engine::BundleContent things;
    const char* thing = R"({"name": "Thing", "Renderer": {}})";
    // The same 28 names are listed again in AddTables, where the rows point to the bundle
    // "things"; the two loops have to agree.
    for (int kind = 1; kind <= 28; ++kind)
      things[{AssetType::Template, Format("drop_{0}", kind)}] = thing;
    for (const char* bullet : {"default", "m004001", "C002189"})
      things[{AssetType::Template, bullet}] = thing;
    things[{AssetType::Template, "spark"}] = R"({"name": "Spark", "VHEffect": {"Duration": 0.5}})";
    things[{AssetType::Template, "glow"}] =
        R"({"name": "Glow", "VHEffect": {"Duration": 1, "IsLoop": true, "PlayOnAwake": true}})";
    things[{AssetType::Material, "outline"}] = R"({"kind": "outline"})";
    // The same content goes under all four names, so it doesn't matter which of these bundles is
    // asked for an asset.
    for (const char* bundle : {"things", "material", "bullet", "character@c_002_001_effect"})
      VHAssetServer::SetBundle(bundle, OpenPacked(things));
    VHAssetServer::LoadDefAssets();
  }

  void AddTables() {
    // mDataSortNumber picks the model, so its values must be among those AddModels registers: 1, 2
    // and 115 for monsters, 1 for both NPCs.
    const engine::Vec3 size{1, 2, 1};
    rules.Load<VHMonsterDataTable>(
        {{.mIndex = 1, .mDataSortNumber = 1, .mSize = size, .mAttackType = 1},
         {.mIndex = 2,
          .mDataSortNumber = 2,
          .mSize = size,
          .mBulletInfo = {0, 100},
          .mAttackType = 3},
         {.mIndex = 1111, .mDataSortNumber = 115, .mSize = size, .mAttackType = 4}});
    rules.Load<VHNPCDataTable>(
        {{.mIndex = 1, .mDataSortNumber = 1, .mSize = size, .mSpeech = {4, 0, 7}},
         {.mIndex = 2, .mDataSortNumber = 1, .mSize = size, .mSpeech = {0, 5, 6}}});
    rules.Load<VHEffectDataTable>({{kSpark, "spark", "things"},
                                   {500, "spark", "things"},
                                   {1504, "glow", "things"}});
    std::vector<VH_ASSET_DATA> drops;
    for (int kind = 1; kind <= 28; ++kind)
      drops.push_back({kind, engine::Format("drop_{0}", kind), "things"});
    rules.Load<VHDropItemAssetDataTable>(drops);
  }

  // The client connects in a task, which needs frames to proceed. Only afterwards can the listener
  // hand out the server's end, and without that no test could go on.
  void Connect() {
    VH_NETWORK_OBJECT::Network = &network;
    const auto connect = []() -> engine::Task<> {
      co_await VH_NETWORK_OBJECT::Instance().Connect_2("zone", 1);
    };
    engine.StartTask(connect());
    Frames(3);
    server = listener->Accept();
    REQUIRE(server);
  }

  void AddPools() {
    engine::GameObject& keeper = engine::GameObject::Create("Pools");
    // The object is off while its component is filled in, so the pools are switched on only when
    // all three parents are set.
    keeper.SetActive(false);
    auto& pools = keeper.AddComponent<VHGameObjPool>();
    pools.UIObjPoolParent = &engine::GameObject::Create("Templates", &keeper);
    pools.UIDynamicInfoParent = &engine::GameObject::Create("Bars", &keeper);
    pools.BattleFxParent = &engine::GameObject::Create("Texts", &keeper);
    keeper.SetActive(true);
  }

  std::ptrdiff_t _linesBefore = 0;
  int _unique = 0;
};
