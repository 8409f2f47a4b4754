// The tables that do more than hold their rows.
#include <doctest/doctest.h>

#include "client/VHDataTable/VHBanWordTable.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHMonsterWaveDataTable.h"
#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHDataTable/VHZoneTeleportDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

TEST_CASE("material sets follow the present file") {
  Tables tables;
  // The sets gather ids from several columns. 7001 appears twice, which must do no harm, and the
  // -1 and the unfilled cells must stay out, as the checks for -1 and 0 show.
  tables.Put(VHItemEnhanceDataTable::File, {{.mIndex = 1,
                                             .mMaterial_2 = {7001},
                                             .mMaterial_3 = {7001},
                                             .mMaterial_4 = {7002},
                                             .mMaterial_5 = {-1}}});
  VHItemEnhanceDataTable::Setup();
  CHECK(VHItemEnhanceDataTable::IsMaterialItem(7002));
  CHECK_FALSE(VHItemEnhanceDataTable::IsMaterialItem(0));
  CHECK_FALSE(VHItemEnhanceDataTable::IsMaterialItem(-1));
  // Setup with an empty file has to clear what the last one gathered. 99338 is a material even
  // then, so it doesn't depend on the rows.
  tables.Put(VHItemEnhanceDataTable::File, {});
  VHItemEnhanceDataTable::Setup();
  CHECK_FALSE(VHItemEnhanceDataTable::IsMaterialItem(7002));
  CHECK(VHItemEnhanceDataTable::IsMaterialItem(99338));

  // Not all the numbers in the third cell are materials: 50 counts, 3 doesn't.
  tables.Put("item_downward_info", "h\n1,(1)(9),(1)(2)(3)(40)(50),\n");
  VHItemDownwardDataTable::Setup();
  CHECK(VHItemDownwardDataTable::IsMaterialItem(50));
  CHECK_FALSE(VHItemDownwardDataTable::IsMaterialItem(3));
}

TEST_CASE("levels count the rows, and stay when the file is missing") {
  Tables tables;
  const std::string rest =
      ",(1)(1)(1),(1)(1)(1),(1)(1)(1),(1)(1)(1),(1)(1)(1),(1)(1)(1),(1)(1)(1),"
      "(1)(1)(1),(0)(0)(0)(0)\n";
  // Both good rows begin with 9, yet they become levels 1 and 2, because the position in the file
  // is the key. The third row can't be read and adds no level.
  tables.Put("level_info", "h\n9,(100)(0)(0)(0)" + rest + "9,(200)(0)(0)(0)" + rest + "9,bad\n");
  engine::LogCapture capture;
  VHLevelDataTable::Setup();
  tables.Remove("level_info");
  // A missing file leaves the levels as they were, so the checks below still see the rows of the
  // first Setup.
  VHLevelDataTable::Setup();
  const VH_LEVEL_DATA* row;
  REQUIRE(VHLevelDataTable::TRY_GET_LEVEL_DATA(2, row));
  CHECK(row->mRangeInfo[0] == 200);
  CHECK(row->mIndex == 2);
  // Levels start at 1, so with two rows both 3 and 0 are out of range.
  CHECK_FALSE(VHLevelDataTable::TRY_GET_LEVEL_DATA(3, row));
  CHECK_FALSE(VHLevelDataTable::TRY_GET_LEVEL_DATA(0, row));
  // This case loads no rows for that table; 145 is the answer for a server it doesn't know.
  CHECK(VHLevelInfoDataTable::GET_SERVER_MAX_LEVEL(77) == 145);
}

TEST_CASE("attacks land in their frames") {
  Tables tables;
  tables.Put("pc_normal_attack_hit_frame", "h\n1,2,3,(12)(20)(28)\n1,1,4,(1)(1)(1)(1)\n");
  // Skill 157 is refused and ends the load, so skill 7 on the row after it is never read. That is
  // why both fail in the last two checks.
  tables.Put("pc_skill_attack_hit_frame", "h\n5,1,(40)\n6,2,(10)(30)\n157,1,(1)\n7,1,(1)\n");
  engine::LogCapture capture;
  VHPCNormalAttackHitFrameTable::Setup();
  VHPCSkillAttackHitFrameTable::Setup();
  CHECK(capture.Lines().size() == 2);  // sort 4 and skill 157 don't exist
  const auto normal = VHPCNormalAttackHitFrameTable::CHECK_HIT_FRAME;
  // The window is wider than the frames in the row: with 12, 20 and 28, frame 10 already hits and
  // 30 still does, but 31 is too late.
  CHECK(normal(10, 1, 2, 3));
  CHECK(normal(30, 1, 2, 3));
  CHECK_FALSE(normal(31, 1, 2, 3));
  CHECK_FALSE(normal(12, 1, 2, 1));
  // Tribe or sort values outside the table must give false rather than read past its ends.
  CHECK_FALSE(normal(12, 0, 2, 4));
  const auto skill = VHPCSkillAttackHitFrameTable::CHECK_HIT_FRAME;
  // A skill with the single frame 40 hits from 39 to 45, one frame early and five late. Skill 6,
  // with frames 10 and 30, allows less at the end: 31 hits and 32 doesn't.
  CHECK(skill(39, 5));
  CHECK(skill(45, 5));
  CHECK_FALSE(skill(38.9f, 5));
  CHECK_FALSE(skill(45.1f, 5));
  CHECK(skill(31, 6));
  CHECK_FALSE(skill(32, 6));
  CHECK_FALSE(skill(1, 157));
  CHECK_FALSE(skill(1, 7));
}

TEST_CASE("monsters: one entry for each model until the catalogs are made") {
  Tables tables;
  // Rows 1 and 3 share sort number 5 and so the same model. The list keeps one of them, which
  // leaves two entries with row 2 in second place.
  tables.Put(VHMonsterDataTable::File, {{.mIndex = 1, .mDataSortNumber = 5, .mSize = {1, 2, 0.6f}},
                                        {.mIndex = 2, .mDataSortNumber = 7},
                                        {.mIndex = 3, .mDataSortNumber = 5}});
  VHMonsterDataTable::Setup();
  REQUIRE(VHMonsterDataTable::MonsterList->size() == 2);
  CHECK(VHMonsterDataTable::MonsterList->at(1)->mIndex == 2);
  // Ends the list's life, so whatever is built from it has to be set up before this call. The rows
  // themselves can still be found by index.
  VHMonsterDataTable::PostSetup();
  CHECK_FALSE(VHMonsterDataTable::MonsterList);
  const VH_MONSTER_DATA* row;
  REQUIRE(VHMonsterDataTable::TRY_GET_MONSTER_DATA(1, row));
  // The radius is half of 0.6, the third size, not half of the first; the height is the second
  // size, unchanged.
  CHECK(row->ObjectRadius() == doctest::Approx(0.3));
  CHECK(row->ObjectHeight() == 2);
}

TEST_CASE("instance zones by level: the first row that fits") {
  Tables tables;
  tables.Put(VHMonsterWaveDataTable::File, {{.mIndex = 1, .mDummyZoneNo = 410, .mUserLv = 50},
                                            {.mIndex = 2, .mDummyZoneNo = 420, .mUserLv = 30},
                                            {.mIndex = 3, .mDummyZoneNo = 430, .mUserLv = 70}});
  tables.Put(VHMissionDungeonDataTable::File, {{.mIndex = 1, .mUserLv = 40, .mDummyZoneNo = 210}});
  VHMonsterWaveDataTable::Setup();
  VHMissionDungeonDataTable::Setup();
  // A row fits when its level isn't above the player's, and file order decides between several.
  // Level 75 gets 410 although the row for 70 is closer, and 35 skips the row for 50 and gets 420.
  // Level 20 fits none and falls back to 401.
  for (const auto& [level, zone] : {std::pair{60, 410}, {35, 420}, {75, 410}, {20, 401}}) {
    CHECK(VHMonsterWaveDataTable::GetZoneNumByUserLv(level) == zone);
  }
  CHECK_FALSE(VHMonsterWaveDataTable::IsExistMyZoneLv(20));
  CHECK(VHMissionDungeonDataTable::GetZoneNumByUserLv(40) == 210);
  // Here the row's level isn't a lower bound as it is for waves: 40 fits the row for 40, but 41
  // doesn't and falls back to 201.
  CHECK(VHMissionDungeonDataTable::GetZoneNumByUserLv(41) == 201);
  CHECK_FALSE(VHMissionDungeonDataTable::IsExistMyZoneLv(41));
}

TEST_CASE("pets are keyed by their item") {
  Tables tables;
  // The first cell is empty on purpose: the key comes from the second one, so the row must load
  // without a number in front.
  tables.Put("pet_info", "h\n,90185,10,1,3,(1)(0)(0)(0),(1)(2)(3),(1)(2)(3),(1)(2)(3),(1)(2)(3)\n");
  VHPetDataTable::Setup();
  const VH_PET_DATA* row;
  REQUIRE(VHPetDataTable::TRY_GET_PET_DATA(90185, row));
  CHECK(row->mItemIndex == 90185);
}

TEST_CASE("portals come from a file for each zone") {
  Tables tables;
  // Zone 2 has no portal file and stands between zones that do, so a missing file must not stop
  // the pass over the zones.
  tables.Put(VHZoneDataTable::File, {{.mIndex = 3}, {.mIndex = 2}, {.mIndex = 1}, {.mIndex = 4}});
  tables.Put("z003_portal_info", "h\n1,5,1.5,2,-3,9\n2,6,x\n1,0\n");
  tables.Put("z001_portal_info", "h\n");
  VHZoneDataTable::Setup();
  VHPortalDataTable::Setup();
  const std::vector<VH_PORTAL_DATA>* list;
  REQUIRE(VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(3, list));
  // The row that begins with 2 and the one that leads to zone 0 leave no portal in the list.
  REQUIRE(list->size() == 1);
  CHECK(list->front().mZoneNumber == 5);
  CHECK(list->front().mPos == engine::Vec3{1.5f, 2, -3});
  // A zone without a file has no list and the lookup fails, while a file with just its header
  // gives an empty list and the lookup succeeds.
  CHECK_FALSE(VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(2, list));
  CHECK(VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(1, list));

  tables.Put("z001_portal_info", "h\n1,x\n");
  engine::LogCapture capture;
  VHPortalDataTable::Setup();
  CHECK(capture.Contains("VHPortalDataTable.Setup> ERROR(1)!! "));
  // The broken file of zone 1 must not cost zone 3 its portals.
  CHECK(VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(3, list));
}

TEST_CASE("war bands are sorted and outlive a broken file") {
  using enum VHEnum::E_ZONE_WAR_TYPE;
  Tables tables;
  tables.Put(VHWarZoneDataTable::File,
             {{.mIndex = 1, .mZoneWarType = TOTAL, .mUserLv = {121, 145}},
              {.mIndex = 2, .mZoneWarType = TOTAL, .mUserLv = {1, 80}},
              {.mIndex = 3, .mZoneWarType = REGULAR, .mUserLv = {1, 9}},
              {.mIndex = 4, .mZoneWarType = TOTAL, .mUserLv = {81, 120}}});
  VHWarZoneDataTable::Setup();
  // The upper ends of the TOTAL rows, sorted: the file has them as 145, 80, 120. The 9 belongs to
  // a REGULAR row and stays out.
  CHECK(VHWarZoneDataTable::TotalWarMaxLvArray == std::vector{80, 120, 145});
  CHECK(VHWarZoneDataTable::WorldRaidWarMaxLvArray.empty());
  tables.Put("warzone_info", "h\nx\n");
  engine::LogCapture capture;
  VHWarZoneDataTable::Setup();
  // The unreadable row makes this Setup fail, and the bands of the previous one must remain.
  CHECK(VHWarZoneDataTable::TotalWarMaxLvArray.size() == 3);
}

TEST_CASE("where a zone can send the player") {
  Tables tables;
  tables.Put(VHZoneTeleportDataTable::File, {{1, 1}, {2, 1}, {3, 2}, {4, 1}});  // index and kind
  std::vector<VH_ZONE_TELEPORT_DATA> rows;
  for (const int zone : {101, 102, 103}) {
    rows.emplace_back(zone, 1).mTribe = 2;
    rows.back().mAutoMove[0] = static_cast<float>(zone);
  }
  tables.Put(VHZoneTeleportDataTable::File, rows);
  VHZoneTeleportDataTable::Setup();
  // The table asks this hook for the player's zone and leaves that zone out of its answers, so 101
  // is missing below and 102 comes first.
  VHZoneTeleportDataTable::CurZoneNumber = [] { return 101; };
  std::vector<const VH_ZONE_TELEPORT_DATA*> found;
  CHECK(VHZoneTeleportDataTable::TRY_GET_ZONE_TELEPORT_DATA(2, 1, found));
  REQUIRE(found.size() == 2);
  CHECK(found[0]->mIndex == 102);
  // No row has tribe 1, yet the call succeeds. It also empties the list left from the last call,
  // so callers have to look at the list and not at the result.
  CHECK(VHZoneTeleportDataTable::TRY_GET_ZONE_TELEPORT_DATA(1, 1, found));
  CHECK(found.empty());

  tables.Put(VHZoneMoveDataTable::File,
             {{.mIndex = 1, .mZoneData = 5}, {.mIndex = 2, .mZoneData = 6}});
  VHZoneMoveDataTable::Setup();
  std::vector<VH_ZONE_MOVE_DATA*> moves;
  VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(6, moves);
  REQUIRE(moves.size() == 1);
  // The lookup hands out pointers to rows that can be written, so a change made here is seen by
  // later lookups.
  moves[0]->mAutoMove[0] = 12;
  VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(6, moves);
  CHECK(moves[0]->mAutoMove[0] == 12);  // the row itself
}

TEST_CASE("a quest is found by its place in the chain") {
  Tables tables;
  tables.Put(VHQuestDataTable::File, {{.mIndex = 8, .mCategory = 1, .mStep = 2},
                                      {.mIndex = 4, .mCategory = 1, .mStep = 2}});
  VHQuestDataTable::Setup();
  // Both rows hold the same category and step; the first in the file wins, although its index is
  // the higher one.
  CHECK(VHQuestDataTable::GET_QUEST_DATA(1, 2)->mIndex == 8);
  CHECK(VHQuestDataTable::GET_QUEST_DATA(2, 2) == nullptr);
}

TEST_CASE("common code sees the server names, the banned words and the server's time") {
  Tables tables;
  VHStringTable::Set(501, "East");
  tables.Put("server_name", "h\n500\n501\nx\n");
  // The first row has an empty word, which must not match everywhere in a text. "Darn" has to
  // catch "darn" too, so case is ignored.
  tables.Put("ban_word_info", "h\n1,kor,,*\n2,eng,Darn,d**\n");
  tables.Put(VHContentDataTable::File,
             {{.mIndex = 6, .mActive = true, .mIParams1 = {9, 7}, .mIParams2 = {0, 5}}});
  engine::LogCapture capture;
  VHServerNameDataTable::Setup();
  VHBanWordTable::Setup();
  VHContentDataTable::Setup();
  CHECK(capture.Contains("VHServerNameDataTable.Setup> ERROR(4)!! "));
  CHECK(VHServerNameDataTable::GET_SERVER_NAME(2) == "East");
  CHECK(VHServerNameDataTable::GET_SERVER_NAME(0) == "");
  CHECK(VHServerNameDataTable::GET_SERVER_NAME(3) == "");
  CHECK(VHStringUtil::SwapBanWord("oh darn") == "oh d**");
  // The offsets come from content row 6, and the tenths are its mIParams2.
  CHECK(VHUpperRooms::ServerTimeOffsets()->tenths == std::vector{0, 5});
}
