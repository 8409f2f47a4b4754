/*
 * Builds the quest table: three chains of 30 rows, one for each tribe, linked by mNextIndex. The
 * lambda quest fills in what the rows share and appends them; the loops then write what depends on
 * the goal through the reference it returns. All rows go to the world in one Put at the end.
 */
#include "client/VHDataTable/VHQuestDataTable.h"
#include "tools/content/Items.h"
#include "tools/content/Lands.h"

// The values index kSubjects and are stored as mSort, so a goal that moves here must move there
// too.
enum Goal { kKill = 1, kCollect, kDeliver, kFetch, kKillBoss, kExchange, kMeet, kBattle };
enum Reward { kMoney = 2, kExperience = 4, kSkillPoint = 5, kItem = 6 };

// Each tribe has one chain: seven quests in each of its fields, given by the elder and the scouts,
// and the battle at the gate at its end.
void MakeQuests(World& world) {
  const Words kSubjects[] = {
      {},
      {"사냥", "The hunt", "ออกล่า"},
      {"전리품", "Trophies", "ของที่ระลึก"},
      {"전갈", "A message", "ข่าวสาร"},
      {"회수", "Lost and found", "ของหาย"},
      {"두목 토벌", "The chief", "ปราบหัวหน้า"},
      {"교환", "A fair trade", "แลกเปลี่ยน"},
      {"만남", "A meeting", "การพบปะ"},
      {"용폭진", "Dragonfall gate", "ด่านน้ำตกมังกร"},
  };
  const int call =
      world.Text({"{nickname} 님, 장로가 찾습니다.", "{nickname}, the elder is looking for you.",
                  "{nickname} ผู้อาวุโสกำลังตามหาท่าน"});
  const int start = world.Text({"도움이 필요하오.", "We need your help.", "เราต้องการความช่วยเหลือ"});
  const int process = world.Text({"아직 끝나지 않았소.", "There is more to do.", "ยังไม่เสร็จ"});
  const int success = world.Text({"훌륭하오!", "Well done!", "ยอดเยี่ยม"});

  std::vector<VH_QUEST_DATA> rows;
  // The returned reference points into rows, and the next push_back may move them: finish with one
  // quest before making another.
  const auto quest = [&](int tribe, int step, int level, Goal goal, int zone) -> VH_QUEST_DATA& {
    VH_QUEST_DATA row;
    row.mIndex = tribe * 100 + step;
    row.mCategory = tribe;
    row.mStep = step;
    row.mLevel = level;
    row.mSort = goal;
    row.mSubject = world.Text(kSubjects[goal]);
    row.mStartNPCZoneNumber = TownOf(tribe);
    row.mStartNPCNumber = ElderOf(tribe);
    row.mKeyNPCZoneNumber = row.mEndNPCZoneNumber = zone;
    row.mKeyNPCNumber = row.mEndNPCNumber = ScoutOf(zone);
    const int rewards[3][2] = {
        {kMoney, 100 * level}, {kExperience, 50 * level * level}, {kItem, 24}};
    std::copy_n(&rewards[0][0], 6, &row.mReward[0][0]);
    // Steps 3, 6, 9 and so on give one skill point in place of the item.
    if (step % 3 == 0) row.mReward[2][0] = kSkillPoint, row.mReward[2][1] = 1;
    row.mNextIndex = row.mIndex + 1;
    row.mStartSpeech = start;
    row.mProcessSpeech = process;
    row.mSuccessSpeech = success;
    row.mCallSpeech = call;
    rows.push_back(row);
    return rows.back();
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    int step = 0;
    for (int field = 1; field <= kNumFields; ++field) {
      // Two items to a field: 30400 and 30401 in the first, 30406 and 30407 in the last.
      const int zone = FieldOf(tribe, field), item = kFirstQuestItem + field * 2 - 2;
      for (const Goal goal : {kMeet, kKill, kCollect, kDeliver, kFetch, kExchange, kKillBoss}) {
        const int kind = goal == kKill ? 1 : goal == kCollect ? 2 : kMonsterKinds;
        const int monster = MonsterOf(zone, kind);
        // step still counts the quests before this one, as ++step comes later. Levels in field 1
        // thus run 1, 4, 7 up to 19, and field 2 starts at 29.
        const int level = MonsterLevel(field, 1) + step % 7 * 3;
        VH_QUEST_DATA& row = quest(tribe, ++step, level, goal, zone);
        const auto solve = [&](int a, int b = 0, int c = 0) {
          row.mSolution[0] = a, row.mSolution[1] = b, row.mSolution[2] = c;
        };
        if (goal == kKill) solve(monster, 10);
        if (goal == kCollect) solve(monster, item, 5);
        if (goal == kDeliver || goal == kFetch) solve(item);
        if (goal == kExchange) solve(item, item + 1);
        if (goal == kKillBoss) solve(monster, 1);
        // The place goes by kind, so the three hunts of a zone use places 2, 3 and 5.
        if (goal == kKill || goal == kCollect || goal == kKillBoss) {
          const engine::Vec3 place = PlaceInZone(1 + kind);
          const float area[] = {static_cast<float>(zone), place.x, place.y, place.z};
          std::copy(std::begin(area), std::end(area), row.mSummonInfo);
        }
      }
    }
    // This is step 29, so for tribe 1 it is quest 129 and names 130 as the next. The row below has
    // to exist for that, and its 0 ends the chain.
    quest(tribe, ++step, 113, kBattle, FieldOf(tribe, kNumFields)).mSolution[0] = 38;
    quest(tribe, ++step, 113, kMeet, FieldOf(tribe, kNumFields)).mNextIndex = 0;  // never offered
  }
  world.Put(VHQuestDataTable::File, rows);
}
