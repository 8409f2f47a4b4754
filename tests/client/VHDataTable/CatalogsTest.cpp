/*
 * Checks the catalogs that turn ids into asset and bundle names, partly from table files and
 * partly by naming rules. Tables supplies the file texts and LogCapture the messages, so a capture
 * has to be opened before the Setup calls it watches. The monster and NPC tables are set up ahead
 * of the catalogs that build entries from their rows.
 */
#include <doctest/doctest.h>

#include <set>

#include "client/VHDataTable/VHAssetDataTable/VHBuffIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHBulletDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCPartAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAssetDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "client/VHDefine/VHAssetID/VHEffectID.h"
#include "client/VHDefine/VHAssetID/VHSoundID.h"
#include "engine/base/Log.h"
#include "tests/client/VHDataTable/Tables.h"

TEST_CASE("sounds and effects: the file's, and those of the models") {
  Tables tables;
  // Ids and names go by mDataSortNumber, not mIndex: this row is found as monster 12 and named
  // m_012.
  tables.Put(VHMonsterDataTable::File, {{.mIndex = 1, .mDataSortNumber = 12}});
  tables.Put("npc_list", "h\n4\n5\n4\n6\n");
  tables.Put("asset_info_sound", "h\n3,click,sound@ui\n");
  engine::LogCapture capture;
  VHMonsterDataTable::Setup();
  VHNPCListTable::Setup();
  VHSoundDataTable::Setup();
  // No effect file was put, which is logged, yet the effects derived from the monsters must be
  // there all the same.
  VHEffectDataTable::Setup();
  CHECK(capture.Lines() ==
        std::vector<std::string>{
            "VHNPCListTable.Setup> ERROR(4)!! VHNPCListTable.Setup> NPC(4) already exist!!",
            "VHEffectDataTable.AddEffectTableData> Failed to load data file!!"});

  // The end of a name need not be the number passed in: 7 for monster 12 gives 013, while 2 for
  // NPC 5 gives 002.
  const struct {
    int id;
    const char *asset, *bundle;
  } sounds[] = {
      {3, "click", "sound@ui"},
      {VHSoundID::GetMonsterSoundID(12, 7), "m012001013", "monster@m_012"},
      {VHSoundID::GetNpcSoundId(5, 2), "n005001002", "npc@n_005"},
      {VHSoundID::GetExtraSoundID(217), "e217001001", "sound@extra"},
      {VHSoundID::GetExtraSoundID(501), "e501001001", "sound@extra"},
  };
  const VH_SOUND_DATA* sound;
  for (const auto& [id, asset, bundle] : sounds) {
    REQUIRE(VHSoundDataTable::TRY_GET_SOUND_DATA(id, sound));
    CHECK(sound->mAssetName == asset);
    CHECK(sound->mBundleName == bundle);
  }
  // Extra sounds exist for certain numbers only: 217 and 501 have entries, their neighbours 218
  // and 500 have none.
  CHECK_FALSE(VHSoundDataTable::TRY_GET_SOUND_DATA(VHSoundID::GetExtraSoundID(218), sound));
  CHECK_FALSE(VHSoundDataTable::TRY_GET_SOUND_DATA(VHSoundID::GetExtraSoundID(500), sound));
  const VH_EFFECT_DATA* effect;
  REQUIRE(VHEffectDataTable::TRY_GET_EFFECT_DATA(VHEffectID::GetMonsterEffectID(12, 5), effect));
  CHECK(effect->mAssetName == "e012005");
}

TEST_CASE("every bullet that is shot has an entry") {
  VHBulletDataTable::Setup();
  const VH_BULLET_DATA* bullet;
  std::set<int> shot;
  for (int monster = 0; monster < 1000; ++monster) {
    int id, effect, parent;
    VHBulletID::GetMonsterBulletID(monster, id, effect, parent);
    CHECK(parent == (monster == 115));
    CHECK(effect == (monster == 115 ? 500 : 304));
    // An id of 0 needs no entry, so such monsters are skipped.
    if (id == 0) continue;
    // A set, because several monsters may share a bullet and the total below counts distinct ids.
    shot.insert(id);
    REQUIRE(VHBulletDataTable::TRY_GET_BULLET_DATA(id, bullet));
    CHECK(bullet->mBulletID == id);
  }
  CHECK(shot.size() == std::size(VHBulletID::MONSTER_BULLET_LIST) + 1);  // and the catapult's
  for (const auto& [action, number] : {std::pair{86, 189}, {93, 0}, {94, 453}, {9125, 453}}) {
    CHECK(VHBulletID::GetPCBulletNumber(action) == number);
  }
  REQUIRE(VHBulletDataTable::TRY_GET_BULLET_DATA(VHBulletID::GetPCBulletID(2, 189), bullet));
  CHECK(bullet->mAssetName == "C002189");
  CHECK(bullet->mBundleName == "character@c_002_001_effect");
  // An unknown id still succeeds and yields the default bullet, so callers can't use the result to
  // tell whether an id exists.
  for (const int unknown : {0, -5, 123}) {
    CHECK(VHBulletDataTable::TRY_GET_BULLET_DATA(unknown, bullet));
    CHECK(bullet->mAssetName == "default");
  }
}

TEST_CASE("models and motions are named by rule, each of its own") {
  Tables tables;
  tables.Put(VHMonsterDataTable::File,
             {{.mIndex = 1, .mType = VHEnum::E_MONSTER_TYPE::WOMAN, .mDataSortNumber = 5},
              {.mIndex = 2, .mDataSortNumber = 7}});
  VHMonsterDataTable::Setup();
  VHMonsterAssetDataTable::Setup();
  CHECK(VHMonsterAssetDataTable::MonsterAssetDataDic.size() == 5);
  const VH_ASSET_DATA *asset, *other;
  VHMonsterAssetDataTable::TRY_GET_MONSTER_ASSET_DATA(7, 2, asset);
  // The id joins both numbers: 7 * 100 + 2 = 702.
  CHECK(asset->mAssetID == 702);
  CHECK(asset->mAssetName == "m_007_002_object");

  VHVehicleAssetDataTable::TRY_GET_VEHICLE_ASSET_DATA(1, asset);
  CHECK(asset->mBundleName == "b01");
  const VH_VEHICLE_ANIM_DATA* ride;
  VHVehicleAnimDataTable::TRY_GET_VEHICLE_ANIM_DATA(1, 2, ride);
  CHECK(ride->mBundleName == "beast@b_001");

  const auto part = VHPCPartAssetDataTable::TRY_GET_PC_PART_ASSET_DATA;
  part(2, false, 1, 3, 7, asset);
  CHECK(asset->mBundleName == "character@c_002_001_skin");
  CHECK(asset->mAssetName == "c_002_001_003_007");
  // These two share one asset id but keep different names, so a lookup by asset id alone would
  // return the wrong part.
  part(2, false, 1, 5, 101, asset);
  part(2, false, 1, 6, 1, other);
  CHECK(asset->mAssetID == other->mAssetID);
  CHECK(other->mAssetName == "c_002_001_006_001");

  const VH_MONSTER_ANIM_DATA* anim;
  VHMonsterAnimDataTable::TRY_GET_MONSTER_ANIM_DATA(7, 6, anim);
  CHECK(anim->mEffectID == 0);
  CHECK(anim->mSoundID == VHSoundID::GetMonsterSoundID(7, 6));

  // PostSetup drops the monster list that the catalog is built from. A second Setup then logs one
  // line and must leave the existing entries in place.
  VHMonsterDataTable::PostSetup();
  engine::LogCapture capture;
  VHMonsterAssetDataTable::Setup();
  CHECK(capture.Lines().size() == 1);
  CHECK(VHMonsterAssetDataTable::TRY_GET_MONSTER_ASSET_DATA(7, 0, asset));
}

TEST_CASE("player motions: from the file, else by rule") {
  Tables tables;
  // Both rows join to id 12005 (1, 2 and 005). The second is refused, so the name stays "jump";
  // the sound is the last cell, 32, not the 31 before it.
  tables.Put("anim_info_pc", "h\n1,2,5,jump,somewhere,,31,32\n1,2,5,again,x,,0,0\n");
  engine::LogCapture capture;
  VHPCAnimDataTable::Setup();
  CHECK(capture.Contains("VHPCAnimDataTable.Setup> AnimID(12005) already exist!!"));
  const VH_PC_ANIM_DATA* anim;
  VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(1, 2, 5, anim);
  CHECK(anim->mAnimID == 12005);
  CHECK(anim->mAnimName == "jump");
  CHECK(anim->mSoundID == 32);
  // The same animation id, but not the same motion.
  VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(1, 2, 9118, anim);
  CHECK(anim->mBundleName == "character@c_001_002_motion");
  // Joined like 12005, both motions give 21118: 10000 + 2000 + 9118 and 20000 + 1000 + 118.
  // Entries made by rule must therefore be told apart by more than the id, or this call would
  // return the bundle of the one before.
  VHPCAnimDataTable::TRY_GET_PC_ANIM_DATA(2, 1, 118, anim);
  CHECK(anim->mBundleName == "character@c_002_001_motion");
  CHECK(anim->mAnimName == "a_118");
}

TEST_CASE("buff icons by tribe and slot") {
  Tables tables;
  // Tribes count from 1 in the file and from 0 in the array, so tribe 3 lands in [2], and the
  // later of two equal slots wins. Tribe 4 is logged as 3 and ends the load, which is why the last
  // row never reaches [0][0].
  tables.Put("buff_icon_info", "h\n3,21,700\n3,21,701\n4,0,1\n1,0,1\n");
  engine::LogCapture capture;
  VHBuffIconDataTable::Setup();
  CHECK(VHBuffIconDataTable::BuffIconInfos[2][21] == 701);
  CHECK(VHBuffIconDataTable::BuffIconInfos[0][0] == 0);
  CHECK(capture.Contains("VHBuffIconDataTable.Setup> Invalid Tribe(3)!!"));
}
