/*
 * Checks that a tribe can get and learn its skills, and that automatic potions keep to their ratio
 * and pause. The tests write to the server's avatar directly to set up a case, then send requests
 * and let frames or time pass before they look at the result. The first also copies that avatar
 * into the client's global state, so that the rules of both sides are put to the same item.
 */
#include <set>

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUse.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/Manuals.h"
#include "tests/server/TableRig.h"

using ID = VHPacketID;
using T = VHRequestID;

// All that a tribe can cast.
static std::set<int> SkillsOf(int tribe) {
  // Eleven skills are common to the tribes. Seven for recovery and, for each of three weapons, a
  // buff and twelve attacks come on top, which makes the 57 that the test expects. A number that
  // came twice would count once in the set, and the total would fall short.
  std::set<int> skills = {76, 77, 78, 79, 80, 81, 82, 83, 103, 104, 105};
  for (int role = 0; role < 7; ++role)
    skills.insert(VHSkillUtil::GetRecoverySkillIndex(tribe) + role);
  for (int weapon = 1; weapon <= 3; ++weapon) {
    skills.insert(VHSkillUtil::GetWeaponBuffSkillIndex(tribe, weapon));
    for (int skill = 1; skill < 200; ++skill)
      if (VHSkillUtil::IsThisWeaponAttackSkill(skill, tribe, weapon)) skills.insert(skill);
  }
  return skills;
}

TEST_CASE_FIXTURE(TableRig, "every skill has a manual that its tribe comes by, reads and learns") {
  constexpr int kSlot = 60;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    CAPTURE(tribe);
    WireClient& c = Enter("Hero" + std::to_string(tribe), tribe);
    auto& game = *server.realm.AccountOf("Hero" + std::to_string(tribe));
    G_AVATAR_INFO& a = game.Avatar();
    for (const ITEM_FACTOR& item : a.mInventoryInfo)
      if (DataOf(item.mIndex).mGainSkillNumber) CHECK(DataOf(item.mIndex).mEquipTribe == tribe + 1);

    const auto skills = SkillsOf(tribe);
    REQUIRE(skills.size() == 11 + 7 + 3 * 13);
    a.mLevel = 145;
    for (const int skill : skills) {
      CAPTURE(skill);
      const int manual = ManualOf(skill);
      REQUIRE(manual > 0);
      CHECK(std::ranges::any_of(server.realm.market, [=](const VHUIDT::AUCTION_INFO& offer) {
        return offer.tItemFactor.mIndex == manual;
      }));
      a.mInventoryInfo[kSlot] = {.mIndex = manual, .mDuplication = 1};
      a.mSkillPoint = 1;
      // Has to follow the changes to the avatar, because VHItemUse goes by the client's current
      // avatar.
      VH_GLOBAL_DATA::SetCurAvatarInfo(a);
      CHECK(VHItemUse::Of(a.mInventoryInfo[kSlot]).Do == VHItemUse::USE);
      c.Ask(T::T_USE_INVENTORY_ITEM, int{kSlot}, -1, -1, 1);
      Frame();
      CHECK(game.GradeOf(skill) == 1);
      CHECK(a.mInventoryInfo[kSlot].mIndex == 0);
    }
    // Nor does it help to send what the client wouldn't.
    const int foreign = VHSkillUtil::GetRunSkillIndex(tribe % 3 + 1);
    // The manual of the next tribe, with 3 going round to 1. With 100 points to spend, a refusal
    // can't be for lack of them; 50 at once on skill 82 leave it at grade 1 as well.
    a.mInventoryInfo[kSlot] = {.mIndex = ManualOf(foreign), .mDuplication = 1};
    a.mSkillPoint = 100;
    CHECK_FALSE(game.UseItem(kSlot));
    c.Ask(T::T_USE_SKILL_POINT, 1, foreign);
    c.Ask(T::T_USE_SKILL_POINT, 50, 82);
    Frame();
    CHECK(game.GradeOf(foreign) == 0);
    CHECK(game.GradeOf(82) == 1);
  }
}

TEST_CASE_FIXTURE(TableRig,
                  "potions on automatic use are drunk at the set ratio, with their pause") {
  constexpr int kPotion = 23, kLater = 24, kItem = 2, kToggle = 3;
  WireClient& c = Enter("Hero");
  G_AVATAR_INFO& a = server.game.Avatar();
  auto& life = server.game.me.mLifeInfo;
  life[0] = 10'000;
  const auto left = [&](int item) {
    const int slot = SlotOf(a.mInventoryInfo, item);
    return slot < 0 ? 0 : a.mInventoryInfo[slot].mDuplication;
  };
  a.mInventoryInfo[60] = {.mIndex = kLater, .mDuplication = 5};
  c.Ask(T::T_AUTO_RECOVERY_RATIO, 30, 50);
  c.Ask(T::T_SET_ITEM_HOTKEY, 4, int{kItem}, int{kLater}, 0);
  c.Ask(T::T_SET_ITEM_HOTKEY, 0, int{kToggle}, int{kPotion}, 1);
  c.Ask(T::T_SET_ITEM_HOTKEY, 4, int{kToggle}, int{kLater}, 1);
  Frame();
  const int all = left(kPotion);
  const double pause = DataOf(kPotion).mLifePotionCoolTime;
  REQUIRE(pause > 1);

  // Of 10'000 life, the 30 percent set above are 3000: 3500 leaves the potions alone, 2900 uses
  // one.
  life[1] = 3500;
  Wait(pause);
  CHECK(left(kPotion) == all);
  life[1] = 2900;
  Wait(0.1);
  CHECK(left(kPotion) == all - 1);
  CHECK(life[1] > 2900);
  CHECK(c.Last<std::array<int, 2>>(ID::R_USE_ITEM_HOTKEY_OK) == std::array{0, 0});
  life[1] = 1000;
  // The last potion was drunk within the 0.1 before, so this wait ends short of the pause, and the
  // 0.6 after it goes past.
  Wait(pause - 0.5);
  CHECK(left(kPotion) == all - 1);
  Wait(0.6);
  CHECK(left(kPotion) == all - 2);
  CHECK(left(kLater) == 5);  // it was switched on later

  a.mInventoryInfo[SlotOf(a.mInventoryInfo, kPotion)] = {};
  Wait(pause + 0.1);
  CHECK(left(kLater) == 4);

  life[1] = life[0];
  c.Ask(T::T_USE_ITEM_HOTKEY, 4);
  Wait(0.1);
  CHECK(left(kLater) == 4);
}
