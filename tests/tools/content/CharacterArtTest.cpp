/*
 * Dresses, animates and times whole characters made from the packed content, and looks at the
 * scene behind the character screens. A G_AVATAR_INFO describes the look; VHUIPC::Set builds the
 * model from it, after which single parts can be changed and motions played. What goes wrong while
 * a character is built is mostly told by the captured log, which is why the character cases read
 * it at the end.
 */
#include <doctest/doctest.h>

#include <algorithm>
#include <chrono>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMap.h"
#include "client/VHUI/VHUIPC/VHUIPC.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "tests/tools/content/PackedWorld.h"

using engine::GameObject;

// Gives head, face, weapon and level the value 1, a plain starting point; equipment is left for
// the cases to fill in.
static G_AVATAR_INFO Avatar(int tribe, int gender) {
  G_AVATAR_INFO avatar;
  avatar.mTribe = {tribe, 0};
  avatar.mGender = gender;
  avatar.mHead = avatar.mFace = avatar.mWeapon = avatar.mLevel = 1;
  return avatar;
}

TEST_CASE("every character has a look for whatever it wears, and a clip for whatever it does") {
  PackedWorld world;
  VHUIPC& pc = GameObject::Create("Character").AddComponent<VHUIPC>();
  std::map<std::pair<int, int>, int> worn;  // slot and model → item
  for (int index = 1; index < 100'000; ++index) {
    const VH_ITEM_DATA* item;
    if (!VHItemDataTable::TRY_GET_ITEM_DATA(index, item)) continue;
    const int slot = VHItemUtil::GetItemEquipmentSlotIndex(item->mSort);
    // A negative slot means that the item isn't worn. Items with the same slot and model share one
    // entry, where the last index wins, so each look is tried once.
    if (slot >= 0) worn[{slot, item->mDataNumber3D}] = index;
  }
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      CAPTURE(tribe);
      CAPTURE(gender);
      G_AVATAR_INFO avatar = Avatar(tribe, gender);
      avatar.mCostumeViewState = 1;
      pc.Set(avatar, 0, 0, false, 0, false);
      for (const auto& [key, item] : worn) {
        // The map is sorted by slot first, so an item stays on until the next one of its slot
        // replaces it. Slot 7 is the exception: it's emptied after each step.
        avatar.mEquipInfo[key.first].mIndex = item;
        for (avatar.mWeapon = 1; avatar.mWeapon <= 3; ++avatar.mWeapon)
          pc.Set(avatar, 0, 0, false, 1, false);
        avatar.mEquipInfo[7].mIndex = 0;
      }
      // As many as the character screen offers.
      constexpr int kHeads[2][3] = {{15, 15, 13}, {18, 18, 14}},
                    kFaces[2][3] = {{6, 6, 13}, {2, 2, 7}};
      // The limits are indexed from 0 while gender and tribe count from 1: gender 2 of tribe 3 has
      // 14 heads and 7 faces. SetEquipItem takes heads as slot 30 and faces as slot 31.
      for (int head = 1; head <= kHeads[gender - 1][tribe - 1]; ++head) pc.SetEquipItem(30, head);
      for (int face = 1; face <= kFaces[gender - 1][tribe - 1]; ++face) pc.SetEquipItem(31, face);

      const GameObject& skeleton = pc.Model().Skeleton()->Owner();
      for (int action = 1; action <= 125; ++action) {
        CAPTURE(action);
        // A motion that doesn't start ends the case, since the next line reads the clip that is
        // playing. Each track of that clip must find its object below the skeleton, or it would
        // have nothing to move.
        REQUIRE(pc.PLAY_MOTION(action) > 0);
        for (const auto& track : pc.Model().Anim()->Current()->tracks)
          REQUIRE(skeleton.FindBelow(track.object));
      }
    }
  }
  for (const std::string& line : world.log.Lines()) FAIL_CHECK(line);
}

TEST_CASE("the backdrop of the character screens has its views, characters and marks") {
  PackedWorld world;
  engine::Engine& engine = engine::Engine::Get();
  engine.LoadScene("z000", engine::LoadMode::Single);
  engine.Frame();
  engine.Frame();
  const auto* map = engine.FindComponent<VHUICharSelectMap>();
  // Ends the case if the scene lacks the component, as the checks below go through it.
  REQUIRE(map);
  CHECK((map->CharSelectView->_CamPos && map->CharSelectView->_PC));
  CHECK((map->CharCreateView->_CamPos && map->CharCreateView->_PC));
  CHECK(map->CharCreateView->_ZoomCamPos.size() == 6);
}

TEST_CASE("a whole character is made in less than five milliseconds") {
  PackedWorld world;
  VHUIPC& pc = GameObject::Create("Character").AddComponent<VHUIPC>();
  G_AVATAR_INFO avatar = Avatar(3, 2);
  for (const int slot : {0, 1, 2, 5, 6, 9, 10, 11})
    avatar.mEquipInfo[slot] = {.mIndex = 1, .mImprove = 40};
  using Clock = std::chrono::steady_clock;
  auto fastest = Clock::duration::max();  // others use this machine too
  for (int i = 0; i < 20; ++i) {
    const auto start = Clock::now();
    pc.Set(avatar, 1, 0, false, 1, false);
    fastest = std::min(fastest, Clock::now() - start);
    // Runs after the time is taken, so the cost of a frame isn't counted.
    engine::Engine::Get().Frame();
  }
  // Without this, a character that was only partly made could pass as a fast one.
  REQUIRE(pc.Model().PetActor());  // the last of its parts
  for (const std::string& line : world.log.Lines()) FAIL_CHECK(line);
  const double milliseconds = std::chrono::duration<double, std::milli>(fastest).count();
  MESSAGE("a character in " << milliseconds << " ms");
  CHECK(milliseconds < 5);
}
