/*
 * Times a crowded zone without the game's own actors: first its movement and animation, then its
 * picture. Crowd places walkers, bullets and effects around the middle, and its Frame moves them
 * through VHPhysics before the engine's frame runs. Its count of steps proves that somebody moved.
 * CrowdFrame also demands that a settled frame allocates nothing, while CrowdPicture leaves the
 * movement out of its time.
 */
#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include <cstdlib>
#include <stdexcept>
#include <vector>

#include "client/VHApp/VHLayer.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAnimDataTable.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHUI/VHUIPC/VHUIPC.h"
#include "client/VHUtils/VHMath.h"
#include "engine/services/Services.h"
#include "engine/window/GlPictures.h"
#include "engine/window/Window.h"
#include "engine/window/WorldRenderer.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/ParticleEffect.h"
#include "tests/tools/content/PackedWorld.h"

using engine::GameObject;
using engine::Ref;
using engine::Vec3;

extern int g_allocations;  // of the whole program

namespace {

// The first three are defaults that a smaller crowd can replace; bullets and effects are the same
// in number for every crowd.
constexpr int kPlayers = 300, kMonsters = 300, kNPCs = 100, kBullets = 60, kEffects = 60;

// Somebody who walks about: a stand-in for the actors of the game.
struct Walker : engine::Component, IVHPlayerBody, IVHMonsterBody {
  bool IsValid() const override { return true; }
  bool IsDead() const override { return false; }
  bool IsGM() const override { return false; }
  int GetWorldNumber() const override { return 1; }
  int GetRealTribe() const override { return 1; }
  bool IsObstacle() const override { return true; }

  float front = 0;
  // A zero vector means that no goal has been chosen yet; Wander then picks one as if the monster
  // had arrived.
  Vec3 goal;
  VHPlaneEqa way;  // of a monster
};

struct Bullet {
  Ref<GameObject> object;
  // Velocity in units per second; zero until the first shot.
  Vec3 way;
};

// A zone of the packed content with all that can be in it, around one place.
class Crowd {
 public:
  explicit Crowd(int players = kPlayers, int monsters = kMonsters, int npcs = kNPCs) {
    engine::Engine& engine = world_.engine;
    engine.LoadScene("z002", engine::LoadMode::Single);
    engine.Frame();
    for (int i = 0; i < players; ++i) players_.push_back(&AddPlayer());
    for (int i = 0; i < monsters; ++i) {
      const VH_MONSTER_ANIM_DATA* walk = nullptr;
      // The figures repeat after seven: i = 6 takes number 7 and i = 7 takes number 1 again.
      VHMonsterAnimDataTable::TRY_GET_MONSTER_ANIM_DATA(1 + i % 7, 3, walk);
      monsters_.push_back(&AddCreature(VHAssetServer::CreateMonsterObj(1 + i % 7, 0),
                                       VHAssetServer::LoadMonsterAnimation(walk),
                                       VHLayer::MONSTER));
    }
    for (int i = 0; i < npcs; ++i) {
      const VH_NPC_ANIM_DATA* stand = nullptr;
      VHNPCAnimDataTable::TRY_GET_NPC_ANIM_DATA(1 + i % 3, 1, stand);
      // The walker isn't kept, so Frame doesn't move the NPCs; they stand in the way of others and
      // play their clip.
      AddCreature(VHAssetServer::CreateNPCObj(1 + i % 3), VHAssetServer::LoadNPCAnimation(stand),
                  VHLayer::NPC);
    }
    for (int i = 0; i < kBullets; ++i) {
      GameObject& bullet = GameObject::Create("Bullet");
      bullet.SetLocalScale({0.1f, 0.1f, 0.1f});
      bullet.AddComponent<engine::Renderer>();
      bullets_.push_back({&bullet, {}});
    }
    for (int i = 0; i < kEffects; ++i) {
      auto& effect = GameObject::Create("Effect").AddComponent<engine::ParticleEffect>();
      effect.Owner().SetLocalPosition(NextPlace() + Vec3{0, 1, 0});
      // Looped, so the effects don't run out during a long measurement.
      effect.loop = true;
      effect.Play();
    }
    GameObject& camera = GameObject::Create("Camera");
    camera.SetLocalPosition({kMiddle.x, HeightAt(kMiddle) + 11, kMiddle.z - 24});
    camera.SetLocalRotation(engine::Quat::Euler({22, 0, 0}));
    camera.AddComponent<engine::Camera>();
  }

  void Frame(float seconds = 1 / 60.f) {
    for (const auto& player : players_) Run(*player, seconds);
    for (const auto& monster : monsters_) Wander(*monster, seconds);
    for (Bullet& bullet : bullets_) Fly(bullet, seconds);
    world_.engine.Frame(seconds);
  }
  int steps = 0;  // that were possible

 private:
  static constexpr Vec3 kMiddle{0, 0, 0};

  static float HeightAt(Vec3 at) {
    // Has a value only if TRY_GET_Y returns true; where it finds no ground, the height counts as
    // 0.
    float y;
    return VHPhysics::TRY_GET_Y({at.x, 50, at.z}, y, 50) ? y : 0;
  }
  // Turning by the golden angle and growing with the square root gives each place the same share
  // of ground. Numbers 0 to 299, the players of a full crowd, reach 1.1 * sqrt(300) = 19 units
  // out, inside the 30 that Run allows; the last effect, number 759, is about 30 out.
  Vec3 NextPlace() {  // evenly around the middle
    const auto number = static_cast<float>(placed_++);
    const Vec3 at =
        kMiddle + VHMath::DirOfFront(number * 137.508f) * (1.1f * std::sqrt(number + 1));
    return {at.x, HeightAt(at), at.z};
  }

  Walker& Place(GameObject& object, int layer) {
    Walker& walker = object.AddComponent<Walker>();
    object.SetLocalPosition(NextPlace());
    object.SetLayer(layer);
    // NextPlace has already counted this walker, so the first one faces 1 * 77 = 77 degrees and
    // the fifth 385 % 360 = 25.
    walker.front = static_cast<float>(placed_ * 77 % 360);
    // Some models may bring a box of their own; it is resized rather than joined by a second one,
    // so every walker has the same size for physics.
    auto* box = object.GetComponent<engine::BoxCollider>();
    (box ? *box : object.AddComponent<engine::BoxCollider>()).Set({0, 1, 0}, {0.5f, 1.8f, 0.5f});
    return walker;
  }
  Walker& AddPlayer() {
    GameObject& object = GameObject::Create("Player");
    VHUIPC& pc = object.AddComponent<VHUIPC>();
    G_AVATAR_INFO avatar;
    // placed_ still holds the count before this player, and the remainders mix the looks. With 5
    // placed, the tribe is 1 + 2 = 3, the gender 2, the weapon 3 and each of the three pieces of
    // equipment 1 + 1 = 2.
    avatar.mTribe = {1 + placed_ % 3, 0};
    avatar.mGender = 1 + placed_ % 2;
    avatar.mHead = avatar.mFace = avatar.mLevel = 1;
    avatar.mWeapon = 1 + placed_ % 3;
    for (const int slot : {2, 5, 6}) avatar.mEquipInfo[slot].mIndex = 1 + placed_ % 4;
    pc.Set(avatar, 1, 0, false, 0, false);
    pc.PLAY_MOTION(4);
    pc.Model().Anim()->always_pose = false;
    pc.Model().Anim()->Pose();  // finds its bones
    return Place(object, VHLayer::PLAYER);
  }
  Walker& AddCreature(GameObject* model, std::shared_ptr<const engine::AnimationClip> clip,
                      int layer) {
    auto* player = model ? model->GetComponent<engine::ClipPlayer>() : nullptr;
    // A missing model, player or clip stops the benchmark here, since a smaller or motionless
    // crowd would give times that look too good.
    if (!player || !clip) throw std::runtime_error("the packed content lacks a figure");
    // The name is the same for the standing clip of an NPC; it only has to match the one given to
    // Play.
    player->AddClip(std::move(clip), "walk");
    player->always_pose = false;
    player->Play("walk");
    // The first pose is made during setup, as for the players, to keep its extra work out of the
    // timed frames.
    player->Pose();
    return Place(*model, layer);
  }

  static void Put(Walker& walker, Vec3 at) {
    walker.Owner().SetLocalPosition(at);
    walker.Owner().SetLocalRotation(engine::Quat::AngleAxis(walker.front, {0, 1, 0}));
  }
  // Runs at 5 units a second, so a step of 1/60 s covers about 0.08. A step that physics refuses,
  // or that would leave the circle of radius 30, isn't taken; the player turns by 97 degrees and
  // tries the new heading in the next step.
  void Run(Walker& player, float seconds) {
    VHMath::InSteps(seconds, [&](float step) {
      const Vec3 at = player.Owner().LocalPosition();
      Vec3 next = at + VHMath::DirOfFront(player.front) * (5 * step);
      if (VHPhysics::CHECK_MOVE_POSSIBLE_FOR_PC(&player, 1, 1, at, next, next.y) &&
          VHMath::DistSqXZ(next, kMiddle) < 30 * 30) {
        ++steps;
        Put(player, next);
      } else {
        player.front += 97;
      }
      return true;
    });
  }
  // Walks legs of 8 units at 3 units a second, about 2.7 seconds each, and turns by 150 degrees
  // after each leg. Twelve turns make 1800 degrees, five full circles, so twelve unhindered legs
  // form a closed star and the monster stays near its place.
  void Wander(Walker& monster, float seconds) {
    VHMath::InSteps(seconds, [&](float step) {
      const Vec3 at = monster.Owner().LocalPosition();
      bool arrived = monster.goal == Vec3{};
      if (!arrived) {
        ++steps;
        // Sets arrived when the goal is reached, which the test below needs in the same step.
        // Physics also keeps its way round obstacles in monster.way between calls.
        Put(monster,
            VHPhysics::GET_NEXT_POS_FOR_MONSTER(at, monster.goal, 3 * step, &monster.way, arrived));
      }
      if (arrived) {
        monster.front += 150;
        monster.goal = at + VHMath::DirOfFront(monster.front) * 8;
        monster.goal.y = HeightAt(monster.goal);
        // The stored way belongs to the old goal and has to be reset with every new one.
        monster.way.Reset(at, monster.goal);
      }
      return true;
    });
  }
  void Fly(Bullet& bullet, float seconds) {
    const Vec3 at = bullet.object->LocalPosition(), next = at + bullet.way * seconds;
    // The zero test comes first, so a bullet not yet shot skips the physics. At 20 units a second
    // an unhindered bullet lasts 2 seconds, until it is 40 units out; then, or when it is blocked,
    // it starts again from 3 units above the middle.
    if (bullet.way != Vec3{} && VHPhysics::CHECK_MOVE_POSSIBLE_FOR_BULLET(at, next, 0.15f) &&
        VHMath::DistSqXZ(next, kMiddle) < 40 * 40)
      return bullet.object->SetLocalPosition(next);
    bullet.way = VHMath::DirOfFront(static_cast<float>(++shots_ * 77 % 360)) * 20;
    bullet.object->SetLocalPosition(kMiddle + Vec3{0, HeightAt(kMiddle) + 3, 0});
  }

  PackedWorld world_;
  std::vector<Ref<Walker>> players_, monsters_;
  std::vector<Bullet> bullets_;
  int placed_ = 0, shots_ = 0;
};

// Logic and animation of a full zone.
void CrowdFrame(benchmark::State& state) {
  Crowd crowd;
  // Ten seconds of play, in which buffers can grow to their final size before allocations are
  // counted.
  for (int i = 0; i < 600; ++i) crowd.Frame();
  const int earlier = g_allocations, steps = crowd.steps;
  for (auto _ : state) crowd.Frame();
  // Taken before the first use of state.counters, because adding a counter allocates memory
  // itself.
  const int allocated = g_allocations - earlier;
  state.counters["steps"] =
      benchmark::Counter(crowd.steps - steps, benchmark::Counter::kAvgIterations);
  if (crowd.steps == steps) state.SkipWithError("nobody moves");
  if (allocated > 0) state.SkipWithError("a steady frame allocates memory");
}
BENCHMARK(CrowdFrame)->Unit(benchmark::kMicrosecond);

// The picture of 360 figures on a phone's screen, drawn by this machine's processor.
void CrowdPicture(benchmark::State& state) {
  // Must be set before the window is made, as SDL reads it when its video starts.
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  // Both are static because the library may call this function several times. The window is never
  // deleted, so it still exists when pictures is destroyed at exit.
  static engine::Window& window = *new engine::Window("bench", 1280, 720);
  static engine::GlPictures pictures;
  engine::TheServices().device->SetScreen({1280, 720});
  engine::WorldRenderer renderer(pictures);
  Crowd crowd(200, 130, 30);
  const auto draw = [&] {
    window.BeginPicture(true);
    renderer.Draw(engine::DrawWorld(), 1280, 720);
    pictures.EndFrame();
    // Waits until the picture is really drawn; without it the time could cover no more than the
    // issuing of commands.
    glFinish();
  };
  for (int i = 0; i < 30; ++i) crowd.Frame();
  // A first picture outside the timing takes the work that is done once, such as loading textures
  // and shaders.
  draw();
  for (auto _ : state) {
    state.PauseTiming();
    crowd.Frame();
    state.ResumeTiming();
    draw();
  }
  state.counters["triangles"] = renderer.Triangles();
}
// Drawing may run on threads other than this one, so wall time is measured, not the processor time
// of this thread.
BENCHMARK(CrowdPicture)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
