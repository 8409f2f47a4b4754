/*
 * Makes the full list of items and puts it into the item table. MakeItems gathers them group by
 * group: fixed items, potions, gear, skill books, costumes and ornaments, jewels, pets and quest
 * tokens. Each starts from the plain values of Item and then gets what sets its group apart. A
 * last pass over the whole list adds what depends on an item's index or is still open: the pets'
 * models, the bound state and texts not yet written. Names and texts go through World::Text, and
 * the row keeps what it returns.
 */
#include "tools/content/Items.h"

#include <algorithm>
#include <set>

#include "tools/content/Characters.h"
#include "tools/content/ItemSigns.h"
#include "tools/content/ItemTexts.h"
#include "tools/content/World.h"

using enum VHEnum::E_ITEM_SORT;
using Sort = VHEnum::E_ITEM_SORT;
using Grade = VHEnum::E_ITEM_GRADE;
using Grade::GRADE_1, Grade::GRADE_2, Grade::GRADE_3, Grade::GRADE_4;

// Items that the rules of the game know by their index.
struct FixedItem {
  // The first one is the kind, by which the picture and the text are found for all of them.
  std::vector<int> indexes;  // items that do the same
  Sort sort;
  Grade grade;
  Words name;
  // The indexes must then follow each other without gaps, as the tribe is worked out from the
  // distance to the first.
  bool one_per_tribe = false;
  // Names count down from tier 9, so such a list can hold ten indexes at most.
  bool by_rank = false;  // the better, the earlier in the list
};

// Built on the first call. Where the index comes from other(), it is kFirstOtherSort plus the
// number of the sort, and MakeBoxes finds its boxes by the same sum.
static const std::vector<FixedItem>& FixedItems() {
  static const auto other = [](Sort sort) { return kFirstOtherSort + static_cast<int>(sort); };
  static const std::vector<FixedItem> items = {
      {{1}, GAME_MONEY, GRADE_1, {"은화", "Silver", "เงิน"}},
      {{128, 129, 130}, SUB_ITEM, GRADE_2, {"발석차", "Siege cart", "รถยิงหิน"}, true},
      {{99300, 99301, 99302},
       SUB_ITEM,
       GRADE_2,
       {"소집 나팔", "Horn of the tribe", "แตรเรียกพล"},
       true},
      {{99505, 99506, 99507}, SUB_ITEM, GRADE_3, {"축복의 향", "Incense of blessing", "ธูปอวยพร"}},
      {{other(POTION)}, POTION, GRADE_3, {"영약", "Elixir", "ยาวิเศษ"}},
      {{138, 99334}, SUB_ITEM, GRADE_2, {"강화석", "Whetstone", "หินลับ"}},
      {{139, 99335}, SUB_ITEM, GRADE_3, {"보호 강화석", "Guarded whetstone", "หินลับคุ้มครอง"}},
      {{99251, 99338}, SUB_ITEM, GRADE_4, {"만년 강화석", "Ancient whetstone", "หินลับโบราณ"}},
      {{99672}, SUB_ITEM, GRADE_4, {"제련의 정수", "Essence of refining", "แก่นแท้การหลอม"}},
      {{150, 99266}, SUB_ITEM, GRADE_1, {"귀환부", "Scroll of return", "ม้วนกลับเมือง"}},
      {{99154, 99307}, SUB_ITEM, GRADE_2, {"이동부", "Scroll of travel", "ม้วนเดินทาง"}},
      {{99153, 99303}, SUB_ITEM, GRADE_3, {"수호부", "Guardian charm", "ยันต์คุ้มครอง"}},
      {{99149, 99305}, SUB_ITEM, GRADE_2, {"정화의 향", "Cleansing incense", "ธูปชำระ"}},
      {{132, 99344}, SUB_ITEM, GRADE_2, {"근력단", "Pill of strength", "ยาเพิ่มพลัง"}},
      {{133, 99345}, SUB_ITEM, GRADE_2, {"지혜단", "Pill of wisdom", "ยาเพิ่มปัญญา"}},
      {{134, 99346}, SUB_ITEM, GRADE_2, {"공력단", "Pill of elements", "ยาเพิ่มธาตุ"}},
      {{135, 99347}, SUB_ITEM, GRADE_2, {"방호단", "Pill of warding", "ยาป้องกันธาตุ"}},
      {{136, 99348}, SUB_ITEM, GRADE_2, {"생명단", "Pill of life", "ยาเพิ่มชีวิต"}},
      {{137, 99349}, SUB_ITEM, GRADE_2, {"내공단", "Pill of mana", "ยาเพิ่มมานา"}},
      {{99707, 99713}, SUB_ITEM, GRADE_3, {"상급 근력단", "Fine pill of strength", "ยาเพิ่มพลังขั้นสูง"}},
      {{99708, 99714}, SUB_ITEM, GRADE_3, {"상급 지혜단", "Fine pill of wisdom", "ยาเพิ่มปัญญาขั้นสูง"}},
      {{99709, 99715}, SUB_ITEM, GRADE_3, {"상급 공력단", "Fine pill of elements", "ยาเพิ่มธาตุขั้นสูง"}},
      {{99710, 99716},
       SUB_ITEM,
       GRADE_3,
       {"상급 방호단", "Fine pill of warding", "ยาป้องกันธาตุขั้นสูง"}},
      {{99711, 99717}, SUB_ITEM, GRADE_3, {"상급 생명단", "Fine pill of life", "ยาเพิ่มชีวิตขั้นสูง"}},
      {{99712, 99718}, SUB_ITEM, GRADE_3, {"상급 내공단", "Fine pill of mana", "ยาเพิ่มมานาขั้นสูง"}},
      {{99317}, SUB_ITEM, GRADE_3, {"오색단", "Pill of five colours", "ยาห้าสี"}},
      {{90033, 99339, 90324, 90329}, SUB_ITEM, GRADE_2, {"기공석", "Stone of breath", "หินลมปราณ"}},
      {{90034, 99340, 90325, 90330}, SUB_ITEM, GRADE_3, {"기공옥", "Jade of breath", "หยกลมปราณ"}},
      {{90035, 99341, 90323, 90328}, SUB_ITEM, GRADE_3, {"기공주", "Pearl of breath", "มุกลมปราณ"}},
      {{99323, 99325, 90335, 90336},
       SUB_ITEM,
       GRADE_3,
       {"돌파석", "Breakthrough stone", "หินทะลวง"}},
      {{99326}, GACHA, GRADE_4, {"기공의 정수", "Essence of breath", "แก่นลมปราณ"}},
      {{90343}, GACHA, GRADE_4, {"돌파의 정수", "Essence of breakthrough", "แก่นแห่งการทะลวง"}},
      {{99327}, GACHA, GRADE_3, {"비급 조각", "Page of a skill book", "หน้าคัมภีร์ยุทธ์"}},
      {{90263, 99352}, INSTANCE_DUNGEON, GRADE_2, {"비동 지도", "Map of the cave", "แผนที่ถ้ำ"}},
      {{90273, 90275}, INSTANCE_DUNGEON, GRADE_2, {"수라도 지도", "Map of the isle", "แผนที่เกาะ"}},
      {{99543}, GACHA, GRADE_3, {"보물 지도", "Treasure map", "แผนที่สมบัติ"}},
      {{99194, 99703}, SUB_ITEM, GRADE_3, {"개명부", "Name-change scroll", "ม้วนเปลี่ยนชื่อ"}},
      {{99195, 99704}, SUB_ITEM, GRADE_3, {"전향부", "Tribe-change scroll", "ม้วนเปลี่ยนเผ่า"}},
      {{99196, 99705}, SUB_ITEM, GRADE_3, {"환골부", "New-looks scroll", "ม้วนเปลี่ยนรูปลักษณ์"}},
      {{99235}, SUB_ITEM, GRADE_3, {"탑의 열쇠", "Key to the tower", "กุญแจหอคอย"}},
      {{99663}, SUB_ITEM, GRADE_3, {"토벌패", "Raid token", "ป้ายเรด"}},
      {{90319, 90320}, MOTOO_ENTRY, GRADE_3, {"비무첩", "Arena invitation", "เทียบประลอง"}},
      {{90284, 90285, 99735, 99736, 99737},
       BATTLE_PASS_TICKET,
       GRADE_3,
       {"배틀패스", "Battle pass", "แบทเทิลพาส"}},
      {{99314, 99624, 99625, 99626, 99627, 99628, 99629},
       GACHA,
       GRADE_4,
       {"용의 상자", "Dragon box", "กล่องมังกร"}},
      {{90265, 90266, 90267, 90268, 90269, 90270, 90271, 90272},
       GACHA,
       GRADE_3,
       {"랭킹 상자", "ranking chest", "หีบอันดับ"},
       false,
       true},
      {{90310, 90311, 90312, 90313, 90314, 90315, 90316, 90317, 90318},
       GACHA,
       GRADE_3,
       {"비무 상자", "arena chest", "หีบประลอง"},
       false,
       true},
      {{90185}, MYSTIC, GRADE_4, {"적룡", "Red dragon", "มังกรแดง"}},
      {{90186}, MYSTIC, GRADE_4, {"청룡", "Blue dragon", "มังกรน้ำเงิน"}},
      {{90358}, MYSTIC, GRADE_4, {"화룡", "Fire dragon", "มังกรไฟ"}},
      {{99695}, MYSTIC, GRADE_4, {"황금 두꺼비", "Golden toad", "คางคกทอง"}},
      {{99270}, CLOTH, GRADE_1, {"통일 전투복", "Battle uniform", "ชุดรบ"}},
      {{2094}, EVENT_ITEM, GRADE_2, {"수박 상자", "Box of melons", "กล่องแตงโม"}},
      {{2501}, EVENT_ITEM, GRADE_2, {"붉은 알", "Red egg", "ไข่แดง"}},
      {{2502}, EVENT_ITEM, GRADE_2, {"푸른 알", "Blue egg", "ไข่ฟ้า"}},
      {{2503}, EVENT_ITEM, GRADE_2, {"황금 알", "Golden egg", "ไข่ทอง"}},
      {{90011}, EVENT_ITEM, GRADE_2, {"축제 동전", "Festival coin", "เหรียญเทศกาล"}},
      {{other(DECORATION)}, DECORATION, GRADE_2, {"부채", "Painted fan", "พัดลายสี"}},
      {{other(GET_GRADE_4)}, GET_GRADE_4, GRADE_4, {"명장의 함", "Master's case", "หีบยอดช่าง"}},
      {{other(WORLD_RAID)}, WORLD_RAID, GRADE_3, {"천하토벌령", "World-raid writ", "หมายล่าบอสโลก"}},
      {{other(MOTOO)}, MOTOO, GRADE_3, {"비무 전리품", "Arena spoils", "รางวัลประลอง"}},
      {{other(NOK_SAN_DO)},
       NOK_SAN_DO,
       GRADE_3,
       {"녹산도 통행증", "Green isle pass", "บัตรผ่านเกาะเขียว"}},
      {{other(LEVEL_JUMP)}, LEVEL_JUMP, GRADE_4, {"도약의 서", "Book of leaps", "ตำราก้าวกระโดด"}},
      {{other(CHEONG_UN_DAN)}, CHEONG_UN_DAN, GRADE_3, {"청운단", "Blue-cloud pill", "ยาเมฆฟ้า"}},
      {{other(TUSIN_TICKET)}, TUSIN_TICKET, GRADE_3, {"투신첩", "Champion's ticket", "บัตรจอมยุทธ์"}},
      {{other(JIGAKSU_SUNG)},
       JIGAKSU_SUNG,
       GRADE_3,
       {"깨달음의 물", "Water of insight", "น้ำแห่งปัญญา"}},
      {{other(SINGONGDAN)}, SINGONGDAN, GRADE_3, {"영물단", "Pet's pill", "ยาสัตว์วิเศษ"}},
      {{other(JACKPOT)}, JACKPOT, GRADE_3, {"대박 부적", "Charm of fortune", "ยันต์โชคลาภ"}},
      {{other(SUPER_BOUNDARY)},
       SUPER_BOUNDARY,
       GRADE_3,
       {"수련장 출입증", "Training-ground pass", "บัตรลานฝึก"}},
      {{other(PRIMIUM_DUNGEON)},
       PRIMIUM_DUNGEON,
       GRADE_3,
       {"비경 출입증", "Hidden vale pass", "บัตรหุบเขาลับ"}},
      {{other(JIGAKSU)}, JIGAKSU, GRADE_3, {"맑은 샘물", "Clear spring water", "น้ำพุใส"}},
      {{other(YOUNG_GONG_DAN)}, YOUNG_GONG_DAN, GRADE_3, {"영공단", "Pill of merit", "ยาเกียรติคุณ"}},
      {{other(PRIMIUM_HUNTING_RIGHT)},
       PRIMIUM_HUNTING_RIGHT,
       GRADE_3,
       {"사냥 허가증", "Hunting permit", "ใบอนุญาตล่า"}},
      {{other(MONEY_BAG)}, MONEY_BAG, GRADE_2, {"돈주머니", "Purse of silver", "ถุงเงิน"}},
      {{other(LUCKY_TICKET)}, LUCKY_TICKET, GRADE_3, {"행운권", "Lucky ticket", "บัตรนำโชค"}},
  };
  return items;
}

// The twins of other items: they do the same, but can't change hands.
static bool IsBound(int index) {
  // Has to be kept in step with FixedItems and kPotions: a twin that is added there but not here
  // would come out unbound.
  static const std::set<int> kTwins = {
      90328, 90329, 90330, 90336, 99265, 99266, 99267, 99289, 99290, 99303, 99305, 99307, 99308,
      99309, 99325, 99334, 99335, 99338, 99339, 99340, 99341, 99344, 99345, 99346, 99347, 99348,
      99349, 99352, 99703, 99704, 99705, 99713, 99714, 99715, 99716, 99717, 99718};
  return kTwins.contains(index);
}

// Kinds 1 and 3 restore life and mana by points, 2 and 4 by percent, 5 both by percent.
static const struct {
  // The kind of the small and medium sizes; the large one uses the next number, which is the same
  // by percent.
  int kind;
  // Each size lists the ordinary potion and then its bound twin.
  std::vector<int> indexes[3];  // small, medium, large
  Words name;
} kPotions[] = {
    {1, {{23, 99265}, {24, 99289}, {25, 99308}}, {"회복약", "healing potion", "ยาฟื้นชีวิต"}},
    {3, {{29, 99267}, {30, 99290}, {31, 99309}}, {"내공약", "mana potion", "ยาฟื้นมานา"}},
};

static const Words kSizes[] = {
    {"하급", "Small", "เล็ก"}, {"중급", "Medium", "กลาง"}, {"상급", "Large", "ใหญ่"}};

// One name for each tier of gear, but borrowed by place for chests, costumes, ornaments and quest
// tokens as well. A change here renames those too.
static const Words kTierNames[kNumTiers] = {
    {"수련", "Novice", "ฝึกหัด"},        {"목", "Oak", "ไม้โอ๊ก"},
    {"청동", "Bronze", "สำริด"},        {"철", "Iron", "เหล็ก"},
    {"강철", "Steel", "เหล็กกล้า"},      {"은빛", "Silvered", "เงินวาว"},
    {"한풍", "Frostwind", "ลมหนาว"},   {"적염", "Redflame", "เพลิงแดง"},
    {"뇌전", "Thunder", "สายฟ้า"},      {"비취", "Jade", "หยก"},
    {"흑요", "Obsidian", "นิลดำ"},      {"월광", "Moonlit", "แสงจันทร์"},
    {"일광", "Sunlit", "แสงตะวัน"},     {"창공", "Skyborne", "นภา"},
    {"천하", "Peerless", "ไร้เทียมทาน"},
};

// The place in this list is the piece number that GearIndex, Gear and WeaponFor reckon with.
// Weapons and then clothes stand in threes, one three for each tribe, so a line can't be moved or
// put in between without changing that arithmetic.
static const struct {
  Sort sort;
  Words name;
} kPieces[kNumPieces] = {
    {JUNG_SWORD, {"검", "sword", "กระบี่"}},
    {JUNG_KNIFE, {"도", "blade", "ดาบ"}},
    {JUNG_MANDOLIN, {"금", "lute", "พิณ"}},
    {SAPA_SABER, {"대도", "great sabre", "ดาบใหญ่"}},
    {SAPA_KNIFE, {"쌍검", "twin swords", "กระบี่คู่"}},
    {SAPA_MANDOLIN, {"비파", "mandolin", "พิณผีผา"}},
    {MAKYO_SABER, {"박도", "broad sabre", "ดาบกว้าง"}},
    {MAKYO_KNIFE, {"장창", "spear", "ทวน"}},
    {MAKYO_MANDOLIN, {"마금", "dark lute", "พิณมาร"}},
    {CLOTH, {"청풍의", "blue robe", "เสื้อคลุมฟ้า"}},
    {GLOVES, {"청풍갑", "blue gloves", "ถุงมือฟ้า"}},
    {BOOTS, {"청풍화", "blue boots", "รองเท้าฟ้า"}},
    {CLOTH, {"자운의", "violet robe", "เสื้อคลุมม่วง"}},
    {GLOVES, {"자운갑", "violet gloves", "ถุงมือม่วง"}},
    {BOOTS, {"자운화", "violet boots", "รองเท้าม่วง"}},
    {CLOTH, {"홍련의", "crimson robe", "เสื้อคลุมแดง"}},
    {GLOVES, {"홍련갑", "crimson gloves", "ถุงมือแดง"}},
    {BOOTS, {"홍련화", "crimson boots", "รองเท้าแดง"}},
    {CLOAK, {"망토", "cloak", "ผ้าคลุม"}},
    {NECKLACE, {"목걸이", "necklace", "สร้อยคอ"}},
    {RING, {"반지", "ring", "แหวน"}},
};

// No name for a skill that needs none.
static Words WeaponFor(const Skill& skill) {
  // Zero means no weapon. Leaving here also keeps skills of tribe 0 away from the sum below, which
  // needs a tribe from 1 to 3.
  if (!skill.weapon) return {};
  // Tribe 2 has its first two weapons exchanged: weapon 1 is piece 3 + 1, the twin swords, and
  // weapon 2 is piece 3 + 0, the great sabre. Weapon 3 stays the mandolin, piece 5.
  const bool is_swapped = skill.tribe == 2 && skill.weapon < 3;  // the other way round there
  return kPieces[(skill.tribe - 1) * 3 + (is_swapped ? 2 - skill.weapon : skill.weapon - 1)].name;
}

// The common start of every row. It leaves mDescribe unset, which the last pass of MakeItems takes
// as a sign that a text is still to be written.
static VH_ITEM_DATA Item(World& world, int index, Sort sort, Grade grade, const Words& name) {
  VH_ITEM_DATA item;
  item.mIndex = index;
  item.mNameID = world.Text(name);
  item.mType = grade;
  item.mSort = sort;
  item.mDataNumber2D = ItemIcon(sort, grade);
  item.mDataNumber3D = 1;
  item.mLevel = 1;
  // 1 stands for all tribes; 2 to 4 are the single ones.
  item.mEquipTribe = 1;
  // Grows with the square of the grade: 100, 400, 900 and 1'600. Whoever changes it later must
  // work out mSellCost again, since that is a quarter of the price at this moment.
  item.mBuyCost = 100 * static_cast<int>(grade) * static_cast<int>(grade);
  item.mSellCost = item.mBuyCost / 4;
  item.mStacking = 1;
  return item;
}

// The base abilities of gear follow its level and its line.
static VH_ITEM_DATA Gear(World& world, int tier, int line, int piece) {
  const auto& [sort, name] = kPieces[piece];
  // Lines from the fourth on share the highest grade, as there are just four.
  const int grade = std::min(line + 1, 4);
  VH_ITEM_DATA item =
      Item(world, GearIndex(tier, line, piece), sort, Grade(grade), kTierNames[tier] + name);
  const int level = TierLevel(tier), power = (10 + level * 4) * (line + 4) / 4;
  item.mLevel = level;
  item.mDataNumber3D = 1 + tier / 3;
  // Cloak, necklace and ring keep the 1 from Item and fit all tribes. For the rest, three pieces
  // make a tribe: weapon 4 gives 2 + 4 / 3 = 3, the second tribe.
  if (piece < kCloak)
    item.mEquipTribe = 2 + (piece < kClothes ? piece / 3 : (piece - kClothes) / 3);
  item.mBuyCost = 50 * level * level * (line + 1);
  item.mSellCost = item.mBuyCost / 4;
  item.mStacking = 0;
  item.mSinStep[0] = std::max(line - 3, 0);
  item.mStrength = item.mVitality = line >= 2 ? level / 5 : 0;
  // Weapons are known by their piece, since their nine sorts differ; the other pieces go by sort.
  // The last branch takes whatever is left, which is the ring, so a new sort of piece needs a
  // branch before it.
  if (piece < kClothes) {
    item.mAttackPower = power;
    item.mBonusAllSkillSize = line >= 3 ? 1 : 0;
  } else if (sort == CLOTH) {
    item.mDefensePower = power;
    item.mHealth = power * 2;
  } else if (sort == GLOVES) {
    item.mAttackSuccess = power / 2;
    item.mHealth = power;
  } else if (sort == BOOTS) {
    item.mAttackBlock = power / 2;
    item.mHealth = power;
  } else if (sort == CLOAK) {
    item.mDefensePower = power / 2;
    item.mCriticalDefense = line;
  } else if (sort == NECKLACE) {
    item.mElementDefensePower = power / 2;
    item.mMana = power;
  } else {
    item.mElementAttackPower = power / 2;
    item.mCritical = 1 + line;
  }
  return item;
}

// Makes eight jewels for each of four grades, 32 in all. Their order fixes their indexes, and both
// the gem recipes and the pictures count on eight to a grade.
static std::vector<VH_ITEM_DATA> Jewels(World& world) {
  static const struct {
    // A pointer to the member that the jewel raises, so that one loop can serve eight different
    // abilities.
    int VH_ITEM_DATA::*ability;
    Words name;
  } kEffects[] = {
      {&VH_ITEM_DATA::mHealth, {"생명 보석", "jewel of life", "อัญมณีชีวิต"}},
      {&VH_ITEM_DATA::mMana, {"내공 보석", "jewel of mana", "อัญมณีมานา"}},
      {&VH_ITEM_DATA::mSkillNoPotion, {"금약 보석", "jewel of drought", "อัญมณีห้ามยา"}},
      {&VH_ITEM_DATA::mSkillStun, {"점혈 보석", "jewel of stunning", "อัญมณีสกัดจุด"}},
      {&VH_ITEM_DATA::mSkillSlow, {"둔화 보석", "jewel of slowness", "อัญมณีเชื่องช้า"}},
      {&VH_ITEM_DATA::mSkillAttDown, {"약화 보석", "jewel of weakness", "อัญมณีอ่อนแรง"}},
      {&VH_ITEM_DATA::mSkillDefDown, {"파갑 보석", "jewel of sundering", "อัญมณีทะลวงเกราะ"}},
      {&VH_ITEM_DATA::mSkillCriDown, {"무심 보석", "jewel of calm", "อัญมณีสงบ"}},
  };
  static const Words kGrades[] = {{"하급", "Chipped", "ร้าว"},
                                  {"중급", "Polished", "ขัดเงา"},
                                  {"상급", "Flawless", "ไร้ตำหนิ"},
                                  {"최상급", "Radiant", "เจิดจรัส"}};
  std::vector<VH_ITEM_DATA> jewels;
  for (int grade = 1; grade <= 4; ++grade) {
    for (const auto& [ability, name] : kEffects) {
      // The size is read before the jewel is added, so the first gets kFirstJewel itself and the
      // first of grade 2 gets kFirstJewel + 8.
      jewels.push_back(Item(world, kFirstJewel + static_cast<int>(jewels.size()), JEWEL,
                            Grade(grade), kGrades[grade - 1] + name));
      // From 50 in the lowest grade to 200 in the highest, whatever the ability.
      jewels.back().*ability = 50 * grade;
      jewels.back().mStacking = 0;
    }
  }
  return jewels;
}

int SkillBookIndex(int skill) {
  // Skills 58 to 75 have the books 40 to 57.
  if (skill >= 58 && skill <= 75) return 40 + skill - 58;
  if (skill >= 85 && skill <= 102) {  // three runs of six
    const int n = skill - 85;
    // n goes on counting over the three runs, so the books are 546 to 551, 600 to 605 and 654 to
    // 659. Skill 91, for instance, has n = 6 and the book 594 + 6 = 600.
    return (n < 6 ? 546 : n < 12 ? 594 : 642) + n;
  }
  return 1000 + skill;
}

void MakeItems(World& world) {
  std::vector<VH_ITEM_DATA> items;
  for (const FixedItem& fixed : FixedItems()) {
    // Must be a reference into the list: the next line takes its address to learn the place, which
    // a copy couldn't tell.
    for (const int& index : fixed.indexes) {
      const auto place = &index - fixed.indexes.data();
      // By rank, the first chest is named after tier 9, Jade, and the eighth after tier 2, Bronze.
      items.push_back(Item(world, index, fixed.sort, fixed.grade,
                           fixed.by_rank ? kTierNames[9 - place] + fixed.name : fixed.name));
      VH_ITEM_DATA& item = items.back();
      // Replaces the icon of the sort if the kind has a picture in kItemSigns, and otherwise
      // leaves it. The kind is passed, so that a twin looks like its original.
      GiveSign(item, fixed.indexes[0]);
      if (fixed.sort == MYSTIC || fixed.sort == CLOTH || fixed.sort == LEVEL_JUMP)
        item.mStacking = 0;
      if (fixed.sort == CLOTH) item.mDataNumber3D = kUniformModel;
      // The first index is for the first tribe: 128 gives 2, 129 gives 3 and 130 gives 4.
      if (fixed.one_per_tribe) item.mEquipTribe = 2 + index - fixed.indexes[0];
      if (fixed.sort == POTION) {
        // By percent and for both, so the text reads "Restores 50% of your health and mana."
        item.mPotionType[0] = 5;
        item.mPotionType[1] = 50;
        item.mLifePotionCoolTime = 5;
      }
      // These two icons must come after GiveSign, which has a picture for both kinds and would
      // overwrite them.
      if (index == 150 || index == 99266) item.mDataNumber2D = kReturnIcon;
      if (index == 99154 || index == 99307) item.mDataNumber2D = kTravelIcon;
      if (fixed.sort == LEVEL_JUMP) item.mPotionType[1] = 100;  // leads to this level
      if (fixed.sort == CHEONG_UN_DAN) item.mPotionType[1] = 10;
      // Has to stay last in the loop, because the text prints the numbers put into mPotionType
      // above.
      item.mDescribe = world.Text(DescribeItem(item, fixed.indexes[0]));
    }
  }
  for (const auto& [kind, sizes, name] : kPotions) {
    for (int size = 0; size < 3; ++size) {
      for (const int index : sizes[size]) {
        items.push_back(Item(world, index, POTION, GRADE_1, kSizes[size] + name));
        items.back().mDataNumber2D = PotionIcon(kind == 3, size);
        const bool large = size == 2;
        // large counts as 1 here and turns points into percent: healing goes from kind 1 to 2,
        // mana from 3 to 4.
        items.back().mPotionType[0] = kind + large;
        // 200 points for the small size, 200 * 2 * 2 = 800 for the medium one, and 30 percent for
        // the large one.
        items.back().mPotionType[1] = large ? 30 : 200 * (size + 1) * (size + 1);
        items.back().mLifePotionCoolTime = 5;
        // Makes 100, 400 and 900 of the price for grade 1; the selling price is then taken anew
        // from the result.
        items.back().mBuyCost *= (size + 1) * (size + 1);
        items.back().mSellCost = items.back().mBuyCost / 4;
      }
    }
  }
  for (int tier = 0; tier < kNumTiers; ++tier) {
    for (int line = 0; line < kNumLines; ++line) {
      for (int piece = 0; piece < kNumPieces; ++piece) {
        items.push_back(Gear(world, tier, line, piece));
      }
    }
  }
  for (const Skill& skill : Skills()) {
    const Words book = {"비급: " + skill.name.kor, "Skill book: " + skill.name.eng,
                        "คัมภีร์ยุทธ์: " + skill.name.thai};
    items.push_back(Item(world, SkillBookIndex(skill.index), SKILL_BOOK, GRADE_2, book));
    // Written here, because the text needs the skill and the last pass knows just the item.
    // SKILL_BOOK has no sentence among the sorts, so a book left without one would end in an
    // exception there.
    items.back().mDescribe = world.Text(DescribeSkillBook(skill.name, WeaponFor(skill)));
    items.back().mGainSkillNumber = skill.index;
    // Tribe 0 means a book for all and becomes 1; tribes 1 to 3 become 2 to 4, as with gear.
    items.back().mEquipTribe = skill.tribe > 0 ? skill.tribe + 1 : 1;
    // The kinds run from -100 to -97, one for all tribes and one for each. Being negative, they
    // can't be mistaken for an item's index in kItemSigns.
    GiveSign(items.back(), kBooks + skill.tribe);
    items.back().mLevel = skill.level;
  }
  for (int i = 0; i < 3; ++i) {
    items.push_back(Item(world, kFirstCostume + i, COSTUME, GRADE_4,
                         kTierNames[11 + i] + Words{"예복", "costume", "ชุดพิธี"}));
    // Relies on the three DECORATION sorts following each other in the enum.
    items.push_back(Item(world, kFirstDecoration + i, Sort(static_cast<int>(DECORATION_01) + i),
                         GRADE_3, kTierNames[9 + i] + Words{"장신구", "ornament", "เครื่องประดับ"}));
    // Still the ornament alone: the costume stands one place before it and gets no power.
    items.back().mElementAttackPower = items.back().mElementDefensePower = 30;
    // Goes over the two rows just added, costume and ornament, to give them what they share. The
    // iterators are taken after both were added, as growing the vector would make earlier ones
    // invalid.
    for (auto item = items.end() - 2; item != items.end(); ++item) {
      item->mStacking = 0;
      item->mDataNumber3D = i + 1;
    }
  }
  for (const VH_ITEM_DATA& jewel : Jewels(world)) {
    items.push_back(jewel);
    // The remainder gives the effect, so the four grades of an effect share a drawing: the tenth
    // jewel, number 9, has the sign of number 1. The grade still picks its own icon inside
    // GiveSign.
    GiveSign(items.back(), kFirstJewel + (jewel.mIndex - kFirstJewel) % 8);
  }
  static const Words kPetNames[] = {{"다람쥐", "Squirrel", "กระรอก"}, {"여우", "Fox", "จิ้งจอก"},
                                    {"학", "Crane", "นกกระเรียน"},     {"늑대", "Wolf", "หมาป่า"},
                                    {"호랑이", "Tiger", "เสือ"},       {"봉황", "Phoenix", "หงส์ไฟ"}};
  for (int i = 0; i < std::ssize(kPetNames); ++i) {
    items.push_back(Item(world, kFirstPet + i, MYSTIC, i < 3 ? GRADE_3 : GRADE_4, kPetNames[i]));
    // Finds a picture only if kPets holds the same index, as the signs of pets are listed through
    // it.
    GiveSign(items.back(), kFirstPet + i);
    items.back().mStacking = 0;
  }
  for (int i = 0; i < kNumQuestItems; ++i) {
    // Takes its name by place, so kNumQuestItems mustn't exceed the number of tiers.
    items.push_back(Item(world, kFirstQuestItem + i, QUEST, GRADE_1,
                         kTierNames[i] + Words{"증표", "token", "ตราสัญลักษณ์"}));
  }
  // Runs when the list is complete, so that it reaches the items of every group, fixed ones
  // included.
  for (VH_ITEM_DATA& item : items) {
    if (item.mSort == MYSTIC) {
      const auto pet = std::ranges::find(kPets, item.mIndex);
      // The model is the place in kPets counted from 1. A pet that isn't in that list would get
      // the number after its last one, so a new pet belongs there too.
      item.mDataNumber3D = static_cast<int>(pet - std::begin(kPets)) + 1;
    }
    if (IsBound(item.mIndex)) item.mBoundItemState = 2;
    // Leaves alone the texts written above. For the others the item's own index serves as the
    // kind, which would not do for a bound twin of a SUB_ITEM: Uses knows the first index of the
    // group and not the twin's.
    if (!item.mDescribe) item.mDescribe = world.Text(DescribeItem(item, item.mIndex));
  }
  world.Put(VHItemDataTable::File, items);
}
