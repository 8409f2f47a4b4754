/*
 * Fills the tables of monsters, field bosses, monster waves, mission dungeons, NPCs, pets and
 * vehicles, and the lists of models that belong to them. MakeCreatures runs the parts one after
 * another. Zones, monster indexes and the indexes of NPCs come from helpers shared with the other
 * content, so the rows here agree with the places that use them. Most rows start from a common
 * shape, made by Monster or by the lambda npc, and get their special traits afterwards. Model
 * numbers count from 1 and tie each creature to its entry in a model list.
 */
#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPetListTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleListTable.h"
#include "client/VHDataTable/VHFieldBossDataTable.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHMonsterWaveDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/Lands.h"

using enum VHEnum::E_MONSTER_TYPE;

// One line for each field and in it one name for each kind, the boss last. The dungeons of the
// tribes borrow the fifth line.
static const Words kBeasts[5][kMonsterKinds] = {
    {{"들쥐", "Field rat", "หนูนา"},
     {"멧돼지", "Boar", "หมูป่า"},
     {"산적", "Bandit", "โจรป่า"},
     {"산적 두목", "Bandit chief", "หัวหน้าโจร"}},
    {{"늑대", "Wolf", "หมาป่า"},
     {"곰", "Bear", "หมี"},
     {"여자객", "Huntress", "พรานหญิง"},
     {"백호", "White tiger", "เสือขาว"}},
    {{"독사", "Viper", "งูพิษ"},
     {"거미", "Giant spider", "แมงมุมยักษ์"},
     {"해골병", "Bone soldier", "ทหารโครงกระดูก"},
     {"구미호", "Nine-tailed fox", "จิ้งจอกเก้าหาง"}},
    {{"석상", "Stone guard", "รูปปั้นหิน"},
     {"화귀", "Fire imp", "ปีศาจไฟ"},
     {"빙녀", "Ice maiden", "หญิงน้ำแข็ง"},
     {"거신", "Titan", "ยักษ์"}},
    {{"암살자", "Assassin", "มือสังหาร"},
     {"마승", "Dark monk", "พระมาร"},
     {"철갑병", "Iron soldier", "ทหารเกราะเหล็ก"},
     {"이무기", "Serpent lord", "พญางู"}},
};

// Lists each model that the monsters below use: an unbroken run up to the goblin and, apart from
// it, the siege cart.
std::vector<int> MonsterModels() {
  std::vector<int> models;
  for (int model = 1; model <= kGoblin; ++model) models.push_back(model);
  models.push_back(kSiegeCart);
  return models;
}

// Makes an ordinary monster of human size. Callers change what differs through rows.back(), so
// that has to happen before the next row is added.
static VH_MONSTER_DATA Monster(World& world, int index, const Words& name, int model, int level) {
  return {.mIndex = index,
          .mNameID = world.Text(name),
          .mType = NORMAL,
          .mDataSortNumber = model,
          .mSize = {1, 1.8f, 1},
          .mBulletInfo = {0, 200},
          .mLevel = level,
          .mAttackType = 1};
}

static void MakeMonsters(World& world) {
  std::vector<VH_MONSTER_DATA> rows;
  std::vector<VH_FIELD_BOSS_DATA> bosses;
  // Fills one zone with all kinds of the given field: names, models and levels come from the
  // field, the index from the zone. So each tribe's field 1 has the same beasts under different
  // indexes.
  const auto people = [&](int zone, int field) {
    for (int kind = 1; kind <= kMonsterKinds; ++kind) {
      // Four kinds to a field: kind 2 of field 4 is model 3 * 4 + 2 = 14.
      const int model = (field - 1) * kMonsterKinds + kind;
      rows.push_back(Monster(world, MonsterOf(zone, kind), kBeasts[field - 1][kind - 1], model,
                             MonsterLevel(field, kind)));
      // The reference holds only until rows grows again, so nothing may be added to it in the rest
      // of this turn.
      VH_MONSTER_DATA& monster = rows.back();
      // The third kind of fields 2 and 4, the huntress and the ice maiden.
      if (kind == 3 && field % 2 == 0) monster.mType = WOMAN;
      if (model == 12 || model == 14) monster.mAttackType = 3;  // these models shoot
      // The last kind is the boss: bigger, solid, and listed with its zone in the table of field
      // bosses as well.
      if (kind == kMonsterKinds) {
        monster.mSize = {3, 4, 3};
        monster.mCollision = true;
        bosses.push_back({.mIndex = static_cast<int>(bosses.size()) + 1,
                          .mMonsterIndex = monster.mIndex,
                          .mZoneNum = zone});
      }
    }
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int field = 1; field <= kNumFields; ++field) people(FieldOf(tribe, field), field);
    // The dungeon has the monsters of field 5, with the same models and levels but indexes from
    // its own zone.
    people(DungeonOf(tribe), 5);

    static constexpr VHEnum::E_MONSTER_TYPE kGuards[] = {GUARD_JEONGPA, GUARD_SAPA, GUARD_MAGYO};
    rows.push_back(
        Monster(world, 300 + tribe, {"수문장", "Gatekeeper", "ผู้เฝ้าประตู"}, kGatekeeper, 100));
    rows.back().mType = kGuards[tribe - 1];
    rows.back().mTribe = tribe;
    // One stone for each tribe, on indexes in a row: 242 to 244 for the first set, 1382 to 1384
    // and 1517 to 1519 for the others.
    const auto stone = [&](int first, const Words& name) {
      rows.push_back(Monster(world, first + tribe - 1, name, kTribeStone, 100));
      rows.back().mSize = {4, 6, 4};
      rows.back().mTribe = tribe;
      rows.back().mCollision = true;
    };
    stone(242, {"성석", "Tribe stone", "ศิลาประจำเผ่า"});
    for (const int first : {1382, 1517})  // of the three armies and the border war
      stone(first, {"수호석", "Guardian stone", "ศิลาพิทักษ์"});
  }
  for (int cart = 1111; cart <= 1114; ++cart) {
    rows.push_back(Monster(world, cart, {"발석차", "Siege cart", "รถยิงหิน"}, kSiegeCart, 100));
    rows.back().mSize = {4, 3, 4};
    rows.back().mAttackType = 4;
    rows.back().mCollision = true;
  }
  // Seven indexes for the same goblin; only the number tells them apart.
  for (int event = 1525; event <= 1531; ++event) {
    rows.push_back(
        Monster(world, event, {"축제 요괴", "Festival goblin", "ก็อบลินเทศกาล"}, kGoblin, 50));
  }
  world.Put(VHMonsterDataTable::File, rows);
  world.Put(VHFieldBossDataTable::File, bosses);

  // The first row at or below the player's level counts, so the highest comes first.
  std::vector<VH_MONSTER_WAVE_DATA> waves;
  std::vector<VH_MISSION_DUNGEON_DATA> missions;
  // Gives 140, 120 and so on down to 20, seven rows. A player of level 75 passes over 140 to 80
  // and stops at 60.
  for (int level = 140; level >= 20; level -= 20) {
    waves.push_back({static_cast<int>(waves.size()) + 1, 401, level, 10});
  }
  for (int level = 1; level <= kMaxLevel; ++level) {
    // The zone changes every 15 levels: 201 for levels 1 to 15, 202 for 16 to 30.
    missions.push_back({level, level, 600, 201 + (level - 1) / 15, 1});
  }
  world.Put(VHMonsterWaveDataTable::File, waves);
  world.Put(VHMissionDungeonDataTable::File, missions);
}

static void MakeNPCs(World& world) {
  // Both lines are stored once and all NPCs share their numbers.
  const int greeting = world.Text({"어서 오시오.", "Be welcome.", "ยินดีต้อนรับ"});
  const int warning =
      world.Text({"길에서는 조심하시오.", "Take care on the road.", "ระวังตัวระหว่างทาง"});
  std::vector<VH_NPC_DATA> rows;
  const auto npc = [&](int index, int tribe, const Words& name) {
    // Deals out the models in turn and starts again after the last. It depends on how many rows
    // there are already, so an NPC added in the middle changes the looks of all that follow.
    const int model = 1 + static_cast<int>(rows.size()) % kNumNPCModels;
    rows.push_back({.mIndex = index,
                    .mNameID = world.Text(name),
                    .mTribe = tribe ? tribe + 1 : 0,  // 1 is the tribe of who looks
                    .mDataSortNumber = model,
                    .mSize = {0.8f, 1.8f, 0.8f},
                    .mLevel = 100,
                    .mSpeechNum = 2,
                    .mSpeech = {greeting, warning},
                    .m2DDataSortNumber = 4000 + model});
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    npc(kStorekeepers[tribe - 1], tribe, {"창고지기", "Storekeeper", "คนดูแลคลัง"});
    npc(kStewards[tribe - 1], tribe, {"집사", "Steward", "พ่อบ้าน"});
    npc(ElderOf(tribe), tribe, {"장로", "Elder", "ผู้อาวุโส"});
    npc(SmithOf(tribe), tribe, {"대장장이", "Smith", "ช่างตีเหล็ก"});
    for (int field = 1; field <= kNumFields; ++field) {
      npc(ScoutOf(FieldOf(tribe, field)), tribe, {"척후", "Scout", "หน่วยสอดแนม"});
    }
  }
  // Heralds belong to no tribe, so their tribe stays 0.
  for (const int herald : kHeralds) npc(herald, 0, {"전령", "Herald", "ผู้ส่งสาร"});
  world.Put(VHNPCDataTable::File, rows);
}

static void MakePets(World& world) {
  std::vector<VH_PET_DATA> rows;
  for (int i = 0; i < std::ssize(kPets); ++i) {
    // Strength grows evenly with the place in kPets. The third pet has power 150, so its attack is
    // 0, 150 and 150 / 4 = 37. Its second stat opens here too; the third opens with the fifth pet
    // and the fourth with the seventh.
    const int power = 50 * (i + 1);
    rows.push_back({.mIndex = kPets[i],
                    .mItemIndex = kPets[i],
                    .mMaxExp = 1'000'000 * (i + 1),
                    .mMaxStep = 5,
                    .mDataNumber3D = i + 1,
                    .mUseStat = {1, i >= 2, i >= 4, i >= 6},
                    .mAddAtk = {0, power, power / 4},
                    .mAddDef = {0, power, power / 4},
                    .mAddHp = {0, power * 5, power},
                    .mAddMp = {0, power * 3, power}});
  }
  world.Put(VHPetDataTable::File, rows);
}

// Only the number of the model is set; the other fields keep their defaults.
static std::vector<VH_MODEL_DATA> Models(int count) {
  std::vector<VH_MODEL_DATA> rows;
  for (int model = 1; model <= count; ++model) rows.push_back({model});
  return rows;
}

void MakeCreatures(World& world) {
  MakeMonsters(world);
  MakeNPCs(world);
  MakePets(world);
  std::vector<VH_MODEL_DATA> people = Models(kNumNPCModels);
  // The flags of the three tribes' shops stand in the list of NPC models too, though no NPC above
  // wears them.
  for (int tribe = 0; tribe < 3; ++tribe) people.push_back({kFirstShopFlag + tribe});
  world.Put(VHNPCListTable::File, people);
  // MakePets numbers its models from 1 in the order of kPets, so the count is all that is needed.
  world.Put(VHPetListTable::File, Models(std::size(kPets)));
  world.Put(VHVehicleListTable::File, Models(kNumVehicleModels));
}
