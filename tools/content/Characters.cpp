/*
 * Builds the tables of player characters: skills, levels, stats, qigong and the timing of attacks.
 * The list made by Skills() is the base: MakeSkills turns it into rows with names, descriptions
 * and effects, and MakeMotions derives from it the frames at which attacks hit. The skill's index,
 * tribe and grade decide which effects and which description it gets, so the numbering in the
 * lists below is part of the logic. MakeLevels and MakeQigong work from formulas instead.
 * MakeCharacters runs all four, and each puts its finished rows into the World.
 */
#include "tools/content/Characters.h"

#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHGame/VHGameDef/VHSkillIndex.h"
#include "engine/base/Format.h"
#include "tools/content/Items.h"

// What a skill raises for a while. The client waits for just this effect of each before it casts the
// skill again by itself.
struct Boost {
  // Points to the field of the skill's row that holds the effect, a pair for the first and the
  // last level. SetEffects writes through it, so a new boost needs only a new constant and no new
  // branch.
  int (VH_SKILL_DATA::*effect)[2];
  int first, last;  // at the first and the last level
  Words name;
};
// Skills keep pointers to these constants, so they must live as long as the program; that is why
// they are static and not built on the spot.
static const Boost
    kAttack = {&VH_SKILL_DATA::mAttackPowerUp, 1050, 1250, {"공격력", "attack", "พลังโจมตี"}},
    kDefence = {&VH_SKILL_DATA::mDefensePowerUp, 1050, 1250, {"방어력", "defence", "พลังป้องกัน"}},
    kAccuracy = {&VH_SKILL_DATA::mAttackSuccessUp, 1050, 1250, {"명중", "accuracy", "ความแม่นยำ"}},
    kEvasion = {&VH_SKILL_DATA::mAttackBlockUp, 1050, 1250, {"회피", "evasion", "การหลบหลีก"}},
    kElementAttack = {&VH_SKILL_DATA::mElementAttackUp,
                      1050,
                      1250,
                      {"속성 공격력", "elemental attack", "พลังโจมตีธาตุ"}},
    kElementDefence = {&VH_SKILL_DATA::mElementDefenseUp,
                       1050,
                       1250,
                       {"속성 방어력", "elemental defence", "พลังป้องกันธาตุ"}},
    kCritical = {&VH_SKILL_DATA::mCriticalRatio, 1020, 1100, {"치명타", "critical hits", "คริติคอล"}},
    kSpeed = {&VH_SKILL_DATA::mRunSpeedUp, 1050, 1200, {"이동 속도", "speed", "ความเร็วเคลื่อนที่"}},
    kShield = {&VH_SKILL_DATA::mShieldLife, 1050, 1300, {"호신강기", "shield", "เกราะปราณ"}},
    kDeadlyBlow = {&VH_SKILL_DATA::mDestroyProbability,
                   10,
                   50,
                   {"일격필살 확률", "chance of a deadly blow", "โอกาสสังหารในครั้งเดียว"}},
    kReflection = {&VH_SKILL_DATA::mReturnProbability,
                   50,
                   200,
                   {"피해 반사 확률", "chance to reflect damage", "โอกาสสะท้อนความเสียหาย"}},
    kFirmness = {&VH_SKILL_DATA::mStunDefenseUp,
                 1050,
                 1250,
                 {"점혈 저항", "stun resistance", "การต้านสกัดจุด"}};

// In the order of the tribes' own indexes: 1 to 7, 20 to 26, 39 to 45.
static const Words kTribeSkills[7] = {{"운기조식", "Recovery", "ฟื้นลมปราณ"},
                                      {"경공", "Light steps", "วิชาตัวเบา"},
                                      {"비약", "Long leap", "กระโดดไกล"},
                                      {"점혈", "Stun", "สกัดจุด"},
                                      {"해혈", "Release", "คลายจุด"},
                                      {"진기폭발", "Burst", "ระเบิดปราณ"},
                                      {"오행기공", "Five elements", "ปราณห้าธาตุ"}};
// The boost is a reference to one of the constants above, so taking its address in Skills() gives
// a pointer that stays valid.
struct BoostingSkill {
  int index;
  const Boost& boost;
  Words name;
};
// Looked up by weapon - 1, so the order is that of the weapons. The index in here isn't used:
// Skills() takes the real one from VHSkillIndex::WEAPON_BUFFS, which has one for each tribe.
static const BoostingSkill kWeaponArts[3] = {
    {1, kDefence, {"수비술", "Art of defence", "ศาสตร์ป้องกัน"}},
    {2, kAttack, {"공격술", "Art of attack", "ศาสตร์โจมตี"}},
    {3, kSpeed, {"질풍술", "Art of speed", "ศาสตร์ความเร็ว"}}};
// IsForParty knows these skills by their indexes, 76 to 81. A party skill outside that range would
// be described as one that works for its caster alone.
static const BoostingSkill kPartySkills[] = {
    {76, kAccuracy, {"명중진", "Array of accuracy", "ค่ายแม่นยำ"}},
    {77, kEvasion, {"회피진", "Array of evasion", "ค่ายหลบหลีก"}},
    {78, kElementDefence, {"오행진", "Array of elements", "ค่ายห้าธาตุ"}},
    {79, kShield, {"호신진", "Array of shields", "ค่ายเกราะปราณ"}},
    {80, kAttack, {"공격진", "Array of attack", "ค่ายโจมตี"}},
    {81, kDefence, {"수비진", "Array of defence", "ค่ายป้องกัน"}}};
static const BoostingSkill kCommonBuffs[] = {
    {82, kShield, {"호신강기", "Shield", "เกราะปราณ"}},
    {83, kCritical, {"투지", "Spirit", "ใจสู้"}},
    {103, kReflection, {"반탄강기", "Rebound", "ปราณสะท้อน"}},
    {104, kFirmness, {"부동심", "Firm stance", "ใจมั่นคง"}},
    {105, kDeadlyBlow, {"일격필살", "Deadly blow", "สังหารในครั้งเดียว"}}};
// One name for each grade, shared by all tribes and weapons; grade 1 is the first.
static const Words kAttackNames[12] = {{"참격", "Slash", "ฟัน"},
                                       {"연환", "Chain", "ต่อเนื่อง"},
                                       {"회선", "Whirl", "หมุนวน"},
                                       {"파산", "Hillbreaker", "ทลายเขา"},
                                       {"단해", "Seasplitter", "ผ่าทะเล"},
                                       {"비룡", "Flying dragon", "มังกรเหิน"},
                                       {"맹호", "Fierce tiger", "เสือร้าย"},
                                       {"낙뢰", "Thunderbolt", "ฟ้าผ่า"},
                                       {"폭풍", "Tempest", "พายุ"},
                                       {"멸절", "Extinction", "ดับสูญ"},
                                       {"천붕", "Skyfall", "ฟ้าถล่ม"},
                                       {"무극", "Infinity", "ไร้ที่สุด"}};

// The list is built at the first call and then kept, so the reference and the pointers in it stay
// valid. Each tribe has 7 skills of its own and, for each of 3 weapons, 12 attacks and an art: 7 +
// 3 * 13 = 46. Three tribes make 138, and with 6 party skills and 5 common buffs there are 149.
const std::vector<Skill>& Skills() {
  static const std::vector<Skill> skills = [] {
    std::vector<Skill> all;
    for (int tribe = 1; tribe <= 3; ++tribe) {
      for (int i = 0; i < 7; ++i) {
        // A tribe's indexes start 19 after those of the one before: the last skill of tribe 2 is
        // 19 + 1 + 6 = 26, learned at level 1 + 6 * 3 = 19. Only this seventh skill has a boost;
        // SetEffects and DescriptionOf tell the other six apart by index.
        all.push_back({(tribe - 1) * 19 + 1 + i, tribe, 0, 0, 1 + i * 3, kTribeSkills[i],
                       i == 6 ? &kElementAttack : nullptr});
      }
      for (int weapon = 1; weapon <= 3; ++weapon) {
        // The client's index tables have nine columns, three weapons for each tribe in turn: tribe
        // 2 with weapon 3 is column 5.
        const int column = (tribe - 1) * 3 + weapon - 1;
        for (int grade = 1; grade <= 12; ++grade) {
          // A new grade opens every 12 levels, from level 1 for the first to level 133 for the
          // twelfth.
          all.push_back({VHSkillIndex::ATTACKS[grade - 1][column], tribe, weapon, grade,
                         1 + (grade - 1) * 12, kAttackNames[grade - 1]});
        }
        const auto& [_, boost, name] = kWeaponArts[weapon - 1];
        // Grade 0 marks it as no attack; the boost then says what it does.
        all.push_back({VHSkillIndex::WEAPON_BUFFS[column], tribe, weapon, 0, 15, name, &boost});
      }
    }
    // Tribe 0 and weapon 0 leave party skills and common buffs open to everybody.
    for (const auto& [index, boost, name] : kPartySkills)
      all.push_back({index, 0, 0, 0, 30, name, &boost});
    for (const auto& [index, boost, name] : kCommonBuffs)
      all.push_back({index, 0, 0, 0, 40, name, &boost});
    return all;
  }();
  return skills;
}

// As the client has it.
static bool HitsAround(const Skill& skill) {
  // Decides both the subtype in the row and the wording of the description, so the two agree.
  return skill.grade == 3 || skill.grade == 8;
}

// What a skill does, from its first level to its last.
static void SetEffects(const Skill& skill, VH_SKILL_DATA& row) {
  // Takes the array by reference, so only a field with exactly two values can be passed.
  const auto set = [](int(&values)[2], int first, int last) {
    values[0] = first;
    values[1] = last;
  };
  // The place of a skill among its tribe's own, 0 to 6, whichever the tribe: indexes 4, 23 and 42
  // all give 3, the stun. Skills open to every tribe get -1, which matches no role below.
  const int role = skill.index <= 57 && skill.tribe > 0 ? (skill.index - 1) % 19 : -1;
  set(row.mManaUse, 5 + skill.level, 20 + skill.level * 3);
  set(row.mCenterRadius, 30, 30);
  // The order of the branches matters. Attacks are sorted out by grade before any role is looked
  // at, since the role is worked out from the index alone and means nothing for them. What is left
  // at the end must have a boost, because the last branch follows the pointer without a check.
  if (skill.grade > 0) {
    set(row.mAttackPower, 1000 + skill.grade * 100, 1500 + skill.grade * 200);
    // Grades 3, 6, 9 and 12 strike with the elements as well.
    if (skill.grade % 3 == 0) set(row.mElementAttackPower, 200, 600);
    set(row.mAttackSuccess, 1000, 1200);
  } else if (role == 0) {
    set(row.mManaRecoverSize, 5, 30);
    set(row.mRecoverLifeSize, 10, 60);
  } else if (role == 1 || role == 2) {
    set(row.mFastRunSpeed, 80, 140);
  } else if (role == 3) {
    set(row.mStunAttack, 200, 700);
    set(row.mRunTime, 2, 5);
  } else if (role == 4) {
    set(row.mStunDefense, 200, 700);
  } else if (role == 5) {
    set(row.mChargingTime, 10, 20);
    set(row.mChargingDamageUp, 110, 150);
  } else {
    set(row.mRunTime, 60, 300);
    set(row.*skill.boost->effect, skill.boost->first, skill.boost->last);
  }
}

static bool IsForParty(const Skill& skill) {
  // Must match the indexes in kPartySkills.
  return skill.index >= 76 && skill.index <= 81;
}

// Goes from the special to the general: attacks first, then skills without a boost, then the
// boosts, whose sentence is put together from the name of what they raise.
static Words DescriptionOf(const Skill& skill) {
  static const Words kOfTribe[6] = {
      {"잠시 앉아 생명력과 내공을 회복합니다.", "Rest to recover health and mana.",
       "นั่งพักเพื่อฟื้นค่าชีวิตและมานา"},
      {"빠르게 달립니다.", "Run faster than your feet would carry you.", "วิ่งได้เร็วกว่าปกติ"},
      {"멀리 뛰어오릅니다.", "Leap far ahead.", "กระโดดไปข้างหน้าได้ไกล"},
      {"적의 혈을 짚어 움직이지 못하게 합니다.", "Stun an enemy for a moment.",
       "สกัดจุดศัตรูให้ขยับไม่ได้ชั่วครู่"},
      {"막힌 혈을 풀어 점혈에서 벗어납니다.", "Free someone who is stunned.", "คลายจุดให้ผู้ที่ถูกสกัดจุด"},
      {"기를 모아 다음 공격을 강하게 합니다.", "Gather your strength for a mightier blow.",
       "รวบรวมพลังเพื่อโจมตีให้แรงขึ้น"}};
  if (skill.grade > 0)
    return HitsAround(skill) ? Words{"주위의 여러 적을 공격합니다.",
                                     "Strike several enemies around you.", "โจมตีศัตรูหลายตัวรอบข้าง"}
                             : Words{"적 하나를 공격합니다.", "Strike one enemy.", "โจมตีศัตรูหนึ่งตัว"};
  // Without grade or boost only the first six skills of a tribe are left, so the remainder stays
  // within 0 to 5: index 24 gives 23 % 19 = 4, the release.
  if (!skill.boost) return kOfTribe[(skill.index - 1) % 19];
  const auto& [kor, eng, thai] = skill.boost->name;
  if (IsForParty(skill))
    return {"네 사람이 둘레에 자리를 잡으면 파티 전체가 얻는 효과: " + kor,
            "When four others take their places around you, your whole party gains: " + eng,
            "เมื่ออีกสี่คนเข้าประจำที่รอบตัวคุณ ทั้งปาร์ตี้จะได้รับ: " + thai};
  return {"한동안 얻는 효과: " + kor, "For a while you gain: " + eng, "ได้รับชั่วระยะหนึ่ง: " + thai};
}

// Makes one row for each skill in the list and adds the plain attack. World::Text takes the three
// languages and returns the number under which the row refers to them.
static void MakeSkills(World& world) {
  std::vector<VH_SKILL_DATA> rows;
  for (const Skill& skill : Skills()) {
    VH_SKILL_DATA row;
    row.mIndex = skill.index;
    row.mNameID = world.Text(skill.name);
    row.mType = skill.grade > 0 ? 2 : 1;
    // 1 for what is no attack, 4 for a strike at everything around, 2 for a strike at one enemy.
    row.mSubType = skill.grade == 0 ? 1 : HitsAround(skill) ? 4 : 2;
    row.mDataNumber2D = SkillIcon(skill.index);
    row.mUseTribe = skill.tribe;
    row.mUseWeapon = skill.weapon;
    row.mDescribe = world.Text(DescriptionOf(skill));
    // Grades 1, 2 and 3 hit 2, 3 and 1 times, and so on in turn. MakeMotions uses the same formula
    // for the number of hit frames, so change both together.
    row.mTotalHitNumber = skill.grade > 0 ? 1 + skill.grade % 3 : 0;
    row.mLearnSkillPoint = 1;
    row.mMaxUpgradePoint = 20;
    SetEffects(skill, row);
    rows.push_back(row);
  }
  // Not in Skills(), because nobody learns it, but it needs a name and an icon like the rest.
  rows.push_back({.mIndex = kPlainAttack,
                  .mNameID = world.Text({"기본 공격", "Attack", "โจมตี"}),
                  .mDataNumber2D = SkillIcon(kPlainAttack)});
  world.Put(VHSkillDataTable::File, rows);
}

static void MakeLevels(World& world) {
  std::vector<VH_LEVEL_DATA> levels;
  for (int level = 1; level <= kMaxLevel; ++level) {
    VH_LEVEL_DATA row;
    // Each level adds 100 times its number: 100 for level 1, 300 for level 2, 600 for level 3.
    row.mRangeInfo[0] = 50 * level * level + 50 * level;
    for (int tribe = 0; tribe < 3;
         ++tribe) {  // the first balanced, the second quick, the third strong
      // The comparison counts as 0 or 1, so the favoured tribe gains one point more per level. At
      // level 10 the third tribe has 10 + 10 * 7 = 80 attack power, the others 70.
      row.mAttackPower[tribe] = 10 + level * (6 + (tribe == 2));
      row.mDefensePower[tribe] = 8 + level * (5 + (tribe == 0));
      row.mAttackSuccess[tribe] = 10 + level * 3;
      row.mAttackBlock[tribe] = 5 + level * (2 + (tribe == 1));
      row.mElementAttackPower[tribe] = level * 2;
      row.mElementDefensePower[tribe] = level * 2;
      // Life and mana run in opposite directions: at level 10 the three tribes have 400, 450 and
      // 500 life but 380, 330 and 280 mana.
      row.mLife[tribe] = 100 + level * (30 + 5 * tribe);
      row.mMana[tribe] = 80 + level * (20 + 5 * (2 - tribe));
    }
    // No field is given the level's number, so the rows have to stay in order from level 1.
    levels.push_back(row);
  }
  world.Put(VHLevelDataTable::File, levels);

  std::vector<VH_LEVEL_INFO_DATA> caps;
  // All three servers share the same cap.
  for (int server = 1; server <= 3; ++server) {
    caps.push_back({.mIndex = server, .mWorld = server, .mMaxLevel = kMaxLevel});
  }
  world.Put(VHLevelInfoDataTable::File, caps);

  // Stat points raise vitality, ki, strength and wisdom; potions life, mana, strength, wisdom and
  // the two element abilities.
  world.Put(VHStatDataTable::File,
            {{.mIndex = 1, .mGetLife = {12, 10}, .mGetDefensePower = {0.5f, 0}},
             {.mIndex = 2, .mGetMana = {10, 10}, .mGetElementAttackBlock = {0.5f, 0}},
             {.mIndex = 3, .mGetAttackPower = {2, 3}, .mGetAttackSuccess = {0.5f, 0}},
             {.mIndex = 4, .mGetAttackBlock = {1, 2}, .mGetElementAttackPower = {1, 0}},
             {.mIndex = 5, .mGetElementAttackPower = {0, 3}},
             {.mIndex = 6, .mGetElementAttackBlock = {0, 3}}});
}

// Makes 8 + 12 + 12 = 32 pages in three menus. Most values follow from the menu, the page or the
// running index.
static void MakeQigong(World& world) {
  constexpr int kMenus[] = {8, 12, 12};  // pages
  std::vector<VH_QIGONG_DATA> rows;
  for (int menu = 0; menu < 3; ++menu) {
    for (int page = 1; page <= kMenus[menu]; ++page) {
      VH_QIGONG_DATA row;
      // Counts on through all menus, so the second menu starts at 9. It is read before the row is
      // added, hence the + 1.
      row.mIndex = static_cast<int>(rows.size()) + 1;
      row.mCategory = menu == 0 ? 4 : menu;  // the first menu is the short one
      row.mPage = page;
      // The short menu opens a page every ten levels, from 10 to 80; the others open one each
      // level from 114 to 125.
      row.mOpenLevel = menu == 0 ? page * 10 : 113 + page;
      row.mMaxStep[0] = 20;
      row.mMaxStep[1] = menu + 1;
      row.mPrice[0] = 100 * (menu + 1);
      // The three rates add up to 1,000,000.
      row.mRate[0] = 600'000;
      row.mRate[1] = 300'000;
      row.mRate[2] = 100'000;
      // Later menus ask for another first item and for two of each instead of one; the last value
      // grows with the index, from 10,000 to 320,000.
      const int material[] = {menu == 0 ? 90033 : 90034, menu == 0 ? 1 : 2, 90035,
                              menu == 0 ? 1 : 2, 10'000 * row.mIndex};
      std::copy(std::begin(material), std::end(material), row.mMaterial);
      for (int point = 0; point < 30; ++point) {
        int grid = 0;
        // The three arrays share one formula, shifted by one from array to array so that a point
        // never offers the same ability twice.
        for (auto* ability : {row.mGetAbility_1, row.mGetAbility_2, row.mGetAbility_3}) {
          // Always lands in 1 to 10. On the first page, point 0 gets 2, 3 and 4 in the three
          // arrays, and point 10 gets 3, 4 and 5.
          ability[point][1] = (row.mIndex + grid++ + point / 10) % 10 + 1;
          // Grows by one every five points: 1 to 6 in the first menu, 3 to 8 in the third.
          ability[point][2] = 1 + point / 5 + menu;
        }
      }
      for (int i = 0; i < 9; ++i) {
        // Takes one grade of attack for all nine pairs of tribe and weapon. The remainder keeps
        // the row within the 12 grades: index 1 gives grade 2, index 12 gives grade 1.
        row.mBonusSkill[i][1] = VHSkillIndex::ATTACKS[row.mIndex % 12][i];
        row.mBonusSkill[i][2] = 1;
      }
      rows.push_back(row);
    }
  }
  world.Put(VHQigongDataTable::File, rows);
}

// The hits share the middle of the motion.
static std::vector<int> Hits(int count, int length) {
  std::vector<int> frames;
  // Starts a third of the way in and spreads the hits over the next half: 3 hits in 60 frames fall
  // on 20, 30 and 40. Multiplying before dividing loses the least to rounding; 2 hits in 30 frames
  // fall on 10 and 17.
  for (int i = 0; i < count; ++i) frames.push_back(length / 3 + i * length / 2 / count);
  return frames;
}

static void MakeMotions(World& world) {
  std::vector<VH_NORMAL_ATTACK_HIT_DATA> normal;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int weapon = 1; weapon <= 3; ++weapon) {
      // A plain attack may have one, two or three hits, so each number gets a row of its own.
      for (int hits = 1; hits <= 3; ++hits)
        normal.push_back({tribe, weapon, hits, Hits(hits, kAttackFrames)});
    }
  }
  world.Put(VHPCNormalAttackHitFrameTable::File, normal);

  std::vector<VH_SKILL_ATTACK_HIT_DATA> skills;
  for (const Skill& skill : Skills()) {
    // Must give the same number as mTotalHitNumber in MakeSkills.
    const int hits = 1 + skill.grade % 3;
    if (skill.grade > 0) skills.push_back({skill.index, hits, Hits(hits, kSkillFrames)});
  }
  world.Put(VHPCSkillAttackHitFrameTable::File, skills);

  // Attacks have a sound; the other motions need no row.
  std::vector<VH_PC_MOTION_ROW> motions;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    for (int gender = 1; gender <= 2; ++gender) {
      // Motions 16 to 26 are the attacks: 11 for each of six characters, 66 rows in all.
      for (int motion = 16; motion <= 26; ++motion) {
        VH_PC_MOTION_ROW row = {tribe, gender, motion, {}};
        row.mAnim.mAnimName = engine::Format("a_{0:D3}", motion);
        // The 0 before the first number is a plain character, so both parts have three digits:
        // tribe 1 and gender 2 give character@c_001_002_motion.
        row.mAnim.mBundleName = engine::Format("character@c_0{0:D2}_{1:D3}_motion", tribe, gender);
        // Gives 2 or 3, which SoundRows lists as attack_1 and attack_2.
        row.mAnim.mSoundID = 1 + gender;
        motions.push_back(row);
      }
    }
  }
  world.Put(VHPCAnimDataTable::File, motions);
}

void MakeCharacters(World& world) {
  MakeSkills(world);
  MakeLevels(world);
  MakeQigong(world);
  MakeMotions(world);
}
