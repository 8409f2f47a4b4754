// Pools, flags, signs and other small things of the zone.

#include "client/VHCommon/VHObjectPool/VHGlobalObjPool.h"
#include "client/VHGame/VHActors/VHVehicleActor.h"
#include "client/VHGame/VHAvatar/VHAvatarSocketInfo.h"
#include "client/VHGame/VHGameObjPool/VHFillGlobalPools.h"
#include "client/VHGame/VHObject/VHMapNameObj.h"
#include "client/VHGame/VHObject/VHPrivateShopFlagObj.h"
#include "tests/client/VHGame/ActorRig.h"

using engine::GameObject;

TEST_CASE_FIXTURE(ActorRig, "pools are made for what is asked for, and grow") {
  std::vector<GameObject*> sparks;
  // The pool must lend more than it began with, as nothing is given back meanwhile.
  for (int i = 0; i < 5; ++i) sparks.push_back(VHAssetServer::CreateEffectFromPool(kSpark));
  CHECK(std::ranges::count(sparks, nullptr) == 0);
  CHECK(VHAssetServer::CreateEffectFromPool(77) == nullptr);
  VHObjectPool* pool = VHObjectPool::GetPool(VHPoolID::GetEffectPoolID(kSpark));
  for (GameObject* spark : sparks) VHObjectPool::DespawnObject(spark);
  // Six rest though five were lent, so the pool has grown by more than the need.
  CHECK(pool->NumIdle() == 6);
  // What is too much isn't destroyed on return but within about a minute; four may stay.
  engine.Frame(61);
  CHECK(pool->NumIdle() == 4);  // what is beyond the most goes

  VHGameObjPool::Instance->Owner().Destroy();
  // Destroying takes effect by the next frame; from then on a request gives null.
  engine.Frame();
  CHECK(VHAssetServer::CreateEffectFromPool(kSpark) == nullptr);
}

TEST_CASE_FIXTURE(ModelRig,
                  "the players' skeletons are there once for all zones, with their motions") {
  VHGlobalObjPool& pools = VHGlobalObjPool::Instance();
  pools.Initialize();
  const auto filling = VHFillGlobalPools();
  Frames(2);
  // Filling is spread over frames, and this falls in the middle of it. The old filling must stop,
  // and leave nothing in the new pools.
  pools.Initialize();  // the client is reset meanwhile
  Frames(10);
  CHECK_FALSE(filling.IsRunning());
  CHECK(pools.SpawnPCSkeleton(2, 1) == nullptr);

  VHFillGlobalPools();
  // A second call while the first is at work must not fill the pools twice.
  CHECK(VHFillGlobalPools().IsRunning());  // the same one
  Frames(10);
  GameObject* skeleton = pools.SpawnPCSkeleton(2, 1);
  REQUIRE(skeleton);
  CHECK(skeleton->GetComponent<engine::ClipPlayer>()->Names().size() == 9);
  VHObjectPool::DespawnObject(skeleton);
  // A returned skeleton stays active and is only moved far away, unlike an object that is switched
  // off.
  CHECK(skeleton->IsActiveSelf());
  CHECK(skeleton->LocalPosition().x == -99999);
  CHECK(pools.SpawnPCSkeleton(4, 1) == nullptr);
  // The pools outlive a zone, so the test has to remove them itself.
  pools.Owner().Destroy();
}

TEST_CASE("a shop's flag is raised, and lowered before it goes") {
  engine::Engine engine;
  GameObject& object = GameObject::Create("Flag");
  auto& anim = object.AddComponent<engine::ClipPlayer>();
  for (const char* name : {"a_001", "a_007"}) {
    auto clip = std::make_shared<engine::AnimationClip>();
    clip->length = 1;
    anim.AddClip(std::move(clip), name);
  }
  auto& flag = object.AddComponent<VHPrivateShopFlagObj>();
  flag._Anim = &anim;
  // This reference turns empty when the object is destroyed, which is how the test sees the flag
  // go.
  const engine::Ref<GameObject> there = &object;
  int finished = 0;
  const auto finish = [&] { ++finished; };
  flag.ShowFlag(false);
  CHECK_FALSE(flag.IsHidden);
  flag.HideFlag(finish);
  engine.Frame(0.5);
  // Half of the one-second lowering is over. Raising the flag now must put it at the end of its
  // motion and call off both the removal and the callback.
  flag.ShowFlag(true);  // open again: it stays
  CHECK(anim.NormalizedTime() == 1);
  // Longer than either clip, so a removal still pending would have happened by now.
  engine.Frame(2);
  CHECK(there);
  CHECK(finished == 0);
  flag.HideFlag(finish);
  engine.Frame(1.1);
  // One frame ends the motion and another lets the object go. The count of one shows that the
  // callback given up earlier was never called.
  engine.Frame(0.1);
  CHECK_FALSE(there);
  CHECK(finished == 1);
}

TEST_CASE_FIXTURE(ActorRig, "a place's name shows up to 150 units away and turns to the camera") {
  GameObject& object = GameObject::Create("Sign");
  // The name object must be set before the sign wakes, and the sign then hides it until the camera
  // has been measured.
  object.SetActive(false);
  auto& sign = object.AddComponent<VHMapNameObj>();
  sign._NameObject = &GameObject::Create("Name", &object);
  object.SetActive(true);
  CHECK_FALSE(sign._NameObject->IsActiveSelf());
  // The limit itself still counts: 150 shows the name and 150.1 doesn't. The near place comes last
  // to show that the name returns.
  for (const auto& [distance, shown] : {std::pair{150.f, true}, {150.1f, false}, {20.f, true}}) {
    game.MainCam->Owner().SetLocalPosition({distance, 0, 0});
    engine.Frame();
    CHECK(sign._NameObject->IsActiveSelf() == shown);
  }
  // The camera was moved along x only, so facing it means looking along x.
  CHECK(object.Forward().x == doctest::Approx(1));
}

TEST_CASE_FIXTURE(ActorRig, "mounts seat their riders; sockets have places") {
  auto& vehicle = GameObject::Create("Horse").AddComponent<VHVehicleActor>();
  // The seat's height depends on the mount's index; 25 and 1 share the same one.
  for (const auto& [index, height] : {std::pair{24, 1.55f}, {25, 1.68f}, {1, 1.68f}, {4, 1.6f}}) {
    vehicle.On(*me, index, 3);
    CHECK(vehicle.OwnerCharOffset.y == height);
  }
  vehicle.Off();
  // Getting off must clear the index and the speed of 3 given above, or the old mount would seem
  // to be ridden still.
  CHECK(vehicle.VehicleIndex == 0);
  CHECK(vehicle.Speed == 0);

  auto& sockets = GameObject::Create("Model").AddComponent<VHAvatarSocketInfo>();
  GameObject& hand = GameObject::Create("Hand", &sockets.Owner());
  hand.SetLocalPosition({1, 2, 3});
  sockets.SocketDic = {{4, &hand}};
  CHECK(sockets.GetSocketPos(4) == engine::Vec3{1, 2, 3});
  // A socket that the model lacks gives the zero vector, so a caller can't tell it from one that
  // lies at the origin.
  CHECK(sockets.GetSocketPos(5) == engine::Vec3{});
}
