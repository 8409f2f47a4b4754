/*
 * Drives the avatar preview of VHUIPC and reads the outcome from its model: which parts exist,
 * which clip is current, and how far it has turned. ModelRig supplies the avatar, the log and
 * frames that the tests advance by hand, so loading and motions move on when Frames is called. Set
 * comes first in each test, since it starts the model that part changes, motions and turning then
 * work on.
 */
#include "client/VHUI/VHUIPC/VHUIPC.h"

#include <cmath>

#include "tests/client/VHGame/ModelRig.h"

using engine::GameObject;

namespace {

// Lets real time pass whenever a part is made.
class SlowPart : public engine::Component {
 public:
  // Creating a part costs 0.4 ms of real time here. Two parts take 0.8 ms and still leave time for
  // another, and the third ends at 1.2 ms, past the millisecond.
  void OnCreated() override { engine::TheClock().AdvanceReal(0.0004); }
};
COMPONENT(SlowPart);

struct Preview : ModelRig {
  VHUIPC& pc = GameObject::Create("Preview").AddComponent<VHUIPC>();
  // The player knows its current clip but is asked here for a name, so the names are searched for
  // the one whose clip is the current one. An empty string means that none matched.
  std::string Motion() const {
    for (const std::string& name : pc.Model().Anim()->Names()) {
      if (pc.Model().Anim()->Find(name) == pc.Model().Anim()->Current()) return name;
    }
    return "";
  }
  int NumParts() const {
    int parts = 0;
    for (int pid = 0; pid < VHPCCacheInfo::_MAX; ++pid)
      parts += pc.Model().Part(static_cast<VHPCCacheInfo::E_PID>(pid)) != nullptr;
    return parts;
  }
};

}  // namespace

TEST_CASE("parts load at once, or over frames within a millisecond each") {
  Preview rig;
  for (const int slot : {1, 2, 5, 6, 9, 10, 11}) rig.Wear(slot, 1);
  rig.pc.Set(rig.avatar, 0, 7, false, 1, false);
  CHECK(rig.pc.IsModelCreated());
  CHECK(rig.NumParts() == 10);
  CHECK(rig.Motion() == "a_003");
  CHECK(rig.pc.UserData == 7);

  engine::BundleContent slow;
  for (const int kind : {1, 2, 3, 4, 5, 10, 17})
    slow[{engine::AssetType::Template, engine::Format("c_002_001_{0:D3}_001", kind)}] =
        R"({"name": "Part", "SlowPart": {}})";
  slow[{engine::AssetType::Template, "c_002_001_000_000"}] =
      R"({"name": "Skeleton", "VHPCSkeleton": {}, "ClipPlayer": {}})";
  VHAssetServer::SetBundle("character@c_002_001_skin", OpenPacked(slow));
  rig.pc.Set(rig.avatar, 0, 0, true, 0, false);
  CHECK(rig.NumParts() == 1);
  int frames = 0, parts = 1;
  // Going from 1 part to 10 leaves nine to load, so with at most three a frame at least three
  // frames are needed. The loop relies on IsModelCreated turning true in the end.
  for (; !rig.pc.IsModelCreated(); ++frames) {
    rig.Frames(1);
    CHECK(rig.NumParts() <= parts + 3);  // the third one is beyond the time
    parts = rig.NumParts();
  }
  CHECK(frames == 4);
  CHECK(parts == 10);
}

TEST_CASE("single parts change once the model is complete") {
  Preview rig;
  rig.pc.Set(rig.avatar, 1, 0, true, 1, false);  // the equipment holds numbers of models
  // The model is still loading, so this change is dropped. The same call takes effect after the
  // next frame, when the model is complete.
  rig.pc.SetEquipItem(5, 2);
  CHECK(!rig.pc.Model().Part(VHPCCacheInfo::_05_WEAPON));
  rig.Frames(1);
  REQUIRE(rig.pc.IsModelCreated());
  rig.pc.SetEquipItem(5, 2);
  GameObject* sword = rig.pc.Model().Part(VHPCCacheInfo::_05_WEAPON);
  CHECK(sword);
  CHECK(rig.Motion() == "a_002");
  rig.pc.SetEquipItem(32, 2);  // another kind of weapon
  // Item number 32 ends up in the same weapon part as 5, so the old object has to be replaced, not
  // joined by a second one.
  CHECK(rig.pc.Model().Part(VHPCCacheInfo::_05_WEAPON) != sword);
  rig.pc.PlayAnim(1);
  CHECK(rig.Motion() == "a_004");
  rig.pc.Off();
  rig.Frames(1);
  CHECK(rig.NumParts() == 0);
}

TEST_CASE("between two poses a motion is played, and ends with its model") {
  Preview rig;
  VHUIPC& pc = rig.pc;
  pc.Set(rig.avatar, 0, 0, false, 0, false);
  pc.PLAY_SIT_DOWN_MOTION();
  CHECK(pc.IsInAction);
  CHECK(pc.AnimDuration == 2);
  // The motion has a duration of 2. The checks after 19 and 21 frames lie on either side of its
  // end, so they don't depend on the exact frame in which the pose changes.
  rig.Frames(19);
  CHECK(rig.Motion() == "a_042");
  rig.Frames(2);
  CHECK(rig.Motion() == "a_043");
  CHECK(!pc.IsInAction);
  CHECK(pc.AnimDuration == 0);

  pc.PLAY_STAND_UP_MOTION();
  CHECK(pc.AnimDuration == 2);  // it stands up, then draws its weapon
  rig.Frames(11);
  CHECK(rig.Motion() == "a_010");
  rig.Frames(11);
  CHECK(rig.Motion() == "a_003");

  // The motion is still running when Set brings the next model. Thirty frames outlast it, which
  // shows that its end doesn't put the old sitting pose on the new model.
  pc.PLAY_SIT_DOWN_MOTION();
  rig.avatar.mLevel = 113;
  pc.Set(rig.avatar, 0, 0, false, 0, false);  // another one, who doesn't sit down
  CHECK(!pc.IsInAction);
  rig.Frames(30);
  CHECK(rig.Motion() == "a_100");

  rig.avatar.mTribe = {1, 0};  // has no skeleton
  pc.Set(rig.avatar, 0, 0, false, 0, false);
  CHECK(rig.log.Contains("VHUIPC.CreateModel> Failed to LoadSkeleton()!!"));
  // No check follows, because the calls merely have to return when there is no model to play on.
  pc.PLAY_SIT_DOWN_MOTION();
  rig.Frames(1);
}

TEST_CASE("it turns the shorter way round") {
  Preview rig;
  rig.pc.Set(rig.avatar, 0, 0, false, 0, true);
  const GameObject& model = *rig.pc.Owner().Child("MODEL");
  const auto turn_to = [&](float angle) {
    rig.pc.RotateY(angle);
    float farthest = 0;  // from north
    for (int i = 0; i < 60; ++i) {
      rig.Frames(1, 1 / 60.0);
      const float now = model.LocalRotation().ToEuler().y;
      // The remainder maps an angle to the range from -180 to 180, so 350 counts as 10 degrees
      // from north.
      farthest = std::max(farthest, std::fabs(std::remainder(now, 360.f)));
    }
    return farthest;
  };
  // From 0 to 350 the short way covers 10 degrees, while the long way would pass 180. Going on to
  // 370 crosses north to the other side, again no farther than 10 from it.
  CHECK(turn_to(350) <= 10.1f);
  CHECK(turn_to(370) <= 10.1f);
  CHECK(model.LocalRotation().ToEuler().y == doctest::Approx(10).epsilon(0.01));
}
