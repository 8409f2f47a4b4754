/*
 * Dresses characters from an avatar record and checks the parts that appear, the bones they hang
 * on, the glow of improved gear, the pet and the meshes by level. Fitting joins the made-up models
 * with a Walker, the owner whose action and speed a test sets by hand. Its Load copies the record
 * into the model's Look and builds everything anew, so a later change needs either another Load or
 * a change to Look followed by ResetEquipItem.
 */
#include "client/VHGame/VHAvatar/VHAvatarModel.h"

#include "client/VHUtils/VHLOD/VHActorLOD.h"
#include "engine/world/SkinnedRenderer.h"
#include "tests/client/VHGame/ModelRig.h"

using engine::GameObject;
using enum VHPCCacheInfo::E_PID;

namespace {

struct Walker : IVHPetOwner {
  GameObject& place = GameObject::Create("Walker");
  int action = 2;
  float speed = 0;
  bool IsValid() const override { return true; }
  int GetActionIndex() const override { return action; }
  float GetCurSpeed() const override { return speed; }
  float GetObjectRadius() const override { return 0.3f; }
  float GetObjectHeight() const override { return 1.8f; }
  GameObject& GetTransform() const override { return place; }
  bool IsInIdleAction() const override { return action == 2; }
};

struct Fitting : ModelRig {
  Walker walker;
  VHAvatarModel model;

  // Drops the former model first, so it can be called again within a test. LoadModel works in
  // portions and returns true once it is finished; no frames pass in between.
  std::vector<int> Load() {
    model.Destroy();
    model.Look = VHAvatarLook(avatar);
    REQUIRE(model.LoadSkeleton(walker.place, walker.place, walker));
    while (!model.LoadModel()) {
    }
    return Worn();
  }
  // Lists the parts in rising order, so the expected lists must be sorted too.
  std::vector<int> Worn() const {
    std::vector<int> parts;
    for (int pid = 0; pid < _MAX; ++pid) {
      if (model.Part(static_cast<VHPCCacheInfo::E_PID>(pid))) parts.push_back(pid);
    }
    return parts;
  }
};

}  // namespace

TEST_CASE("the record decides which parts a character has") {
  Fitting rig;
  const std::vector<int> naked = {2, 6, 12, 13, 14};  // nobody is without clothes and shoes
  CHECK(rig.Load() == naked);

  for (const int slot : {0, 1, 2, 5, 6, 7, 9, 10, 11}) rig.Wear(slot, 3);
  // The costume in slot 7 is worn but not shown until mCostumeViewState is 1; then it takes the
  // place of parts 1, 2 and 6.
  CHECK(rig.Load() == std::vector<int>{0, 1, 2, 5, 6, 9, 10, 11, 12, 13, 14});
  rig.avatar.mCostumeViewState = 1;
  const std::vector<int> in_costume = {0, 5, 7, 9, 10, 11, 12, 13, 14};
  CHECK(rig.Load() == in_costume);

  SUBCASE("the costume is put off and on") {
    // Changes Look and not the record, because resetting an item reads the model's own copy.
    rig.model.Look.mCostumeViewState = 0;
    rig.model.ResetEquipItem(_07_COSTUME);
    CHECK(rig.Worn() == std::vector<int>{0, 1, 2, 5, 6, 9, 10, 11, 12, 13, 14});
    rig.model.Look.mCostumeViewState = 1;
    rig.model.ResetEquipItem(_07_COSTUME);
    CHECK(rig.Worn() == in_costume);
  }
  SUBCASE("what has no model shows the plain one, or nothing") {
    CHECK(rig.log.Lines().empty());
    // Model 9 has an item but no asset. The costume gives way to the parts it would have covered,
    // clothes and head fall back to plain ones, and the weapon is left out. Each of the four
    // writes one line to the log.
    rig.Wear(7, 9);
    rig.Wear(2, 9);
    rig.Wear(5, 9);
    rig.avatar.mHead = 77;
    CHECK(rig.Load() == std::vector<int>{0, 1, 2, 6, 9, 10, 11, 12, 13, 14});
    CHECK(rig.log.Lines().size() == 4);
  }
  SUBCASE("marks") {
    rig.avatar.mGuildName = "Guild";
    // The guild's name alone adds no part; 17 and 18 need the flag, the role and the tribe's
    // master.
    CHECK(rig.Load() == in_costume);
    rig.avatar.mGuildFlagState = 1;
    rig.avatar.mGuildMemberRole = 5;
    // The name has to be that of the avatar, and entry 1 belongs to its tribe, 2.
    VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeMaster_1[1] = "Hero";
    CHECK(rig.Load() == std::vector<int>{0, 5, 7, 9, 10, 11, 12, 13, 14, 17, 18});
  }
}

TEST_CASE("parts hang on the bones of the skeleton, without what belongs to no body") {
  Fitting rig;
  rig.Load();
  rig.Frames(1);  // ends what was destroyed
  const GameObject& part = *rig.model.Part(_02_CLOTHES);
  // Of the two children, "Junk" is gone and only the one with a renderer is left.
  REQUIRE(part.Children().size() == 1);
  CHECK(!part.GetComponent<engine::ClipPlayer>());
  const auto* renderer = part.Children()[0]->GetComponent<engine::SkinnedRenderer>();
  GameObject* spine = rig.model.Skeleton()->FindBone("Spine");
  REQUIRE(spine);
  CHECK(renderer->RootBone() == spine);
  CHECK(renderer->Bones()[0] == spine);
  // The skeleton has no "Wing", so that place stays null and the other bones keep their positions.
  CHECK(!renderer->Bones()[1]);
}

TEST_CASE("strong gear glows on its bones, and the glow goes with it") {
  // Each pair of neighbours marks a border: grade 1 covers 11 to 20, grade 2 covers 21 to 30,
  // grade 3 ends at 39, and 4 lasts until 999.
  for (const auto& [improve, grade] : {std::pair(10, 0),
                                       {11, 1},
                                       {20, 1},
                                       {21, 2},
                                       {30, 2},
                                       {31, 3},
                                       {39, 3},
                                       {40, 4},
                                       {999, 4},
                                       {1000, 5}})
    CHECK(VHEnhanceGlow::GetImproveIdx(improve) == grade);
  CHECK(VHEnhanceGlow::OfWeapon(3, 3, 40).effect == 694);
  // An effect of 0 means that the weapon doesn't glow.
  CHECK(VHEnhanceGlow::OfWeapon(4, 1, 40).effect == 0);

  Fitting rig;
  // Gives the effect's id and the bone it hangs on, or an empty text if there is none.
  const auto glow = [&](VHAvatarModel::E_ENHANCE_FX fx) -> std::string {
    const GameObject* effect = rig.model.EnhanceFx(fx);
    return effect ? effect->Name() + " " + effect->Parent()->Name() : "";
  };
  rig.Wear(2, 1, 11);
  rig.Wear(5, 1, 40);
  rig.Load();
  CHECK(glow(VHAvatarModel::BODY) == "601 Spine");
  CHECK(glow(VHAvatarModel::WEAPON1) == "644 L_SSang");
  CHECK(glow(VHAvatarModel::WEAPON2) == "644 R_SSang");
  CHECK(glow(VHAvatarModel::MAX_SOCKET1).empty());

  ITEM_FACTOR& weapon = rig.model.Look.mEquipInfo[5];
  weapon.mImprove = 0;
  // Five sockets bring a glow of their own, 645 instead of the 644 that came from the improvement.
  weapon.mSocketCount = 5;
  rig.model.ResetEquipItem(5);
  CHECK(glow(VHAvatarModel::WEAPON1).empty());
  CHECK(glow(VHAvatarModel::MAX_SOCKET2) == "645 R_SSang");
  weapon = {};
  rig.model.ResetEquipItem(5);
  CHECK(glow(VHAvatarModel::MAX_SOCKET1).empty());
}

TEST_CASE("a pet keeps beside its owner") {
  Fitting rig;
  rig.Wear(0, 3);
  rig.avatar.mEquipInfo[0].mExperience = 60;
  rig.Load();
  VHPetActor* pet = rig.model.PetActor();
  REQUIRE(pet);
  // The distance between the pet and its proper place, which is 0.45 to the owner's right and 1.8,
  // his height, above his feet.
  const auto way = [&] {
    const GameObject& owner = rig.walker.place;
    return (pet->Owner().WorldPosition() - owner.WorldPosition() - owner.Right() * 0.45f -
            engine::Vec3{0, 1.8f, 0})
        .Length();
  };
  using State = VHPetActor::E_STATE;
  CHECK(way() < 0.001f);
  rig.Frames(1);
  CHECK(pet->CurState() == State::IDLE);

  // The place is 3 away at once. Two frames of 0.1 seconds leave 2, and the next one leaves 1.4.
  rig.walker.place.SetLocalPosition({0, 0, 3});  // first it catches up, then it glides
  rig.walker.speed = 5;
  rig.Frames(2);
  CHECK(pet->CurState() == State::FOLLOW);
  CHECK(way() == doctest::Approx(2));
  rig.Frames(1);
  CHECK(way() == doctest::Approx(1.4f));
  rig.Frames(20);
  // The owner no longer changes place, but his speed is still 5, and that keeps the pet following.
  CHECK(pet->CurState() == State::FOLLOW);
  rig.walker.speed = 0;
  rig.Frames(2);
  CHECK(pet->CurState() == State::IDLE);

  // Over 47 units the pet doesn't fly; one frame puts it right beside the owner.
  rig.walker.place.SetLocalPosition({0, 0, 50});
  rig.Frames(1);
  CHECK(way() < 0.001f);

  rig.walker.action = 52;  // jumps along, but not for ever
  rig.walker.place.SetLocalPosition({0, 5, 50});
  rig.Frames(1);
  CHECK(pet->CurState() == State::FOLLOW2);
  CHECK(way() < 0.001f);
  rig.walker.action = 2;
  rig.Frames(2);
  CHECK(pet->CurState() != State::FOLLOW2);

  // Item 1004 has no row in the pet table, so the load reports it and goes on without a pet.
  rig.Wear(0, 4);  // no pet at all
  rig.Load();
  CHECK(!rig.model.PetActor());
  CHECK(rig.log.Contains("LoadPet> Invalid pet(4, 1)!!"));
}

TEST_CASE("a part shows the mesh of its level, and so do those that follow it") {
  ModelRig rig;
  GameObject& object = GameObject::Create("Part");
  auto& lod = object.AddComponent<VHActorLOD>();
  auto& child = GameObject::Create("Child", &object).AddComponent<VHActorLOD>();
  lod.ThisRenderer = &object.AddComponent<engine::Renderer>();
  for (int i = 0; i < 3; ++i) lod.LODObjs.push_back(&GameObject::Create("Level", &object));
  lod.ChildLODs = {&child};
  // Lists what is visible: the own renderer as "0" and each active object by its number. At level
  // 0 a single "0" thus shows that the first object is off, as both together would give "00".
  const auto shown = [&] {
    std::string levels = lod.ThisRenderer->IsEnabled() ? "0" : "";
    for (int i = 0; i < 3; ++i) levels += lod.LODObjs[i]->IsActive() ? std::to_string(i) : "";
    return levels;
  };
  lod.InitLOD(0);
  CHECK(shown() == "0");
  lod.SetLOD(1);
  CHECK(shown() == "1");
  CHECK(child.PrevLODLevel == 1);
  // A level beyond the last one shows the last.
  lod.SetLOD(9);
  CHECK(shown() == "2");
}
