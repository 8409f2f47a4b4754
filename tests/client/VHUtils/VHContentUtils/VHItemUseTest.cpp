/*
 * Checks what using an item comes to, which buttons the bag offers for it and whether its contents
 * will find room. VHItemUse::Of decides but does not carry out: it returns an action, perhaps with
 * a question, or shows a message and returns nothing. Try turns all of that into one text to
 * compare. The first case changes level, zone and world step by step, so the order of its checks
 * matters.
 */
#include "client/VHUtils/VHContentUtils/VHItemUse.h"

#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using enum VHEnum::E_ITEM_SORT;

namespace {

enum : int { kBook = 1, kUnknownBook, kLeap, kPill, kBox, kBigBox, kEgg, kPetPill, kHighPotion };

struct UseRig : RulesRig {
  UseRig() {
    Load<VHItemDataTable>({
        {.mIndex = kBook, .mSort = SKILL_BOOK, .mEquipTribe = 1, .mGainSkillNumber = 7},
        {.mIndex = kUnknownBook, .mSort = SKILL_BOOK, .mEquipTribe = 1, .mGainSkillNumber = 8},
        {.mIndex = kLeap, .mSort = LEVEL_JUMP, .mPotionType = {0, 50}},
        {.mIndex = kPill, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = kBox, .mSort = GACHA, .mStacking = 1},
        {.mIndex = kBigBox, .mSort = GACHA, .mStacking = 1},
        {.mIndex = kEgg, .mSort = EVENT_ITEM, .mStacking = 1},
        {.mIndex = kPetPill, .mSort = SINGONGDAN, .mStacking = 1},
        {.mIndex = kHighPotion, .mSort = POTION, .mLevel = 60, .mStacking = 1},
        {.mIndex = 128, .mSort = SUB_ITEM, .mEquipTribe = 2, .mStacking = 1},
        {.mIndex = 150, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = 99154, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = 99194, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = 99195, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = 99305, .mSort = SUB_ITEM, .mStacking = 1},
        {.mIndex = 90263, .mSort = INSTANCE_DUNGEON, .mStacking = 1},
        {.mIndex = 99235, .mSort = SUB_ITEM, .mStacking = 1},
    });
    // Skill 8 gets no row, so the second book teaches a skill that the tables don't know.
    Load<VHSkillDataTable>({{.mIndex = 7, .mLearnSkillPoint = 3}});
    Load<VHMissionDungeonDataTable>({{.mIndex = 1, .mUserLv = 40}});
    Load<VHGachaDataTable>({{.mIndex = 1, .mUseItemIndex = kBigBox, .mSelectCount = {0, 4}}});
    // The base rig collects common messages alone; errors go to the same list, so Try sees both
    // kinds.
    TheRulesScene.ShowErrorMsg = [this](const std::string& msg) { banners.push_back(msg); };
    avatar.mTribe = {2, 0};
    avatar.mLevel = 40;
    // Zone 6 is the home town of tribe 2, which the item that changes the tribe asks for.
    Enter(6, VHEnum::E_ZONE_TYPE::FIELD);
  }
  // "USE", or the number of the text that refused it.
  std::string Try(int item) {
    // The list outlives a call, so the refusal of the last item would otherwise be read as this
    // one's.
    banners.clear();
    const VHItemUse use = VHItemUse::Of({.mIndex = item, .mDuplication = 1});
    // Indexed by Do, so the order must match its enumerators. The first, empty name stands for no
    // action.
    constexpr const char* kNames[] = {"", "use", "enter", "rename", "tribe", "select", "leave"};
    std::string text = kNames[use.Do];
    if (!use.Question.empty()) text += " ask " + use.Question;
    for (const auto& banner : banners) text += banner;
    return text;
  }
};

}  // namespace

TEST_CASE_FIXTURE(UseRig, "what a tap on use comes to") {
  CHECK(Try(kPill) == "use");
  // Without a row in the table there is neither an action nor a message.
  CHECK(Try(4711) == "");
  CHECK(Try(kHighPotion) == "12183_!S");

  CHECK(Try(kBook) == "100335_!S");
  avatar.mSkillPoint = 3;
  CHECK(Try(kBook) == "use");
  // The points still suffice, but the skill is now learned, and that refuses the book.
  avatar.mSkillInfo[5] = {7, 1};
  CHECK(Try(kBook) == "10469_!S");
  CHECK(Try(kUnknownBook) == "");

  CHECK(Try(kLeap) == "use");
  // The item leads to level 50, so at 50 it has nothing left to give.
  avatar.mLevel = 50;
  CHECK(Try(kLeap) == "96800_!S");  // and the item is kept
  avatar.mLevel = 40;

  CHECK(Try(kPetPill) == "233097_!S");
  CHECK(Try(128) == "92093_!S");
  CHECK(Try(150) == "use");
  CHECK(Try(99154) == "leave");
  CHECK(Try(99194) == "rename");
  CHECK(Try(99195) == "tribe");  // in its home town
  VH_GLOBAL_DATA::CUR_ZONE_NUMBER = 7;
  CHECK(Try(99195) == "97212_!S");
  CHECK(Try(99305) == "use ask 900032_!S");

  CHECK(Try(90263) == "95110_!S");
  // Entry 9 opens the dungeon: with 0 the item is refused, with 1 it asks before entering. It
  // stays open, so the refusal at level 113 comes from the level.
  VH_GLOBAL_DATA::G_WORLD_INFO.mZone301TypeState[9] = 1;
  CHECK(Try(90263) == "enter ask 95107_!S");
  CHECK(Try(99235) == "12183_!S");
  avatar.mLevel = 113;
  CHECK(Try(99235) == "10266_!S");
  CHECK(Try(90263) == "95646_!S");

  // Both items were allowed before. Being stunned stops each, with a text of its own.
  TheRulesScene.IsMyPlayerStunned = [] { return true; };
  CHECK(Try(99194) == "150_!S");
  CHECK(Try(150) == "11988_!S");
}

TEST_CASE_FIXTURE(UseRig, "the buttons of an item in the bag") {
  const auto actions = [](int item, int count) {
    return VHBagActions::Of({.mIndex = item, .mDuplication = count});
  };
  CHECK(actions(kPill, 5).First == VHBagActions::USE);
  CHECK(actions(kEgg, 5).First == VHBagActions::NOTHING);
  CHECK(actions(kLeap, 1).First == VHBagActions::USE);
  CHECK(actions(kBox, 3).OpenSeveral == 3);
  // Several boxes are opened at once up to ten, however many are in the pile.
  CHECK(actions(kBox, 15).OpenSeveral == 10);
  // This box has a row that lets the player select, so it can't be opened in a batch.
  CHECK(actions(kBigBox, 15).OpenSeveral == 0);
  CHECK(!actions(kBigBox, 15).CanSell);

  // Leaves three free slots. Each kBox needs one, so three fit and four don't.
  for (int slot = 0; slot < 97; ++slot) avatar.mInventoryInfo[slot].mIndex = kPill;
  CHECK(VHBoxRoom::CanOpen(kBox, 3));
  CHECK(!VHBoxRoom::CanOpen(kBox, 4));
  CHECK(!VHBoxRoom::CanOpen(kBigBox, 1));  // it gives four things
}
