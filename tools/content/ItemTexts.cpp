/*
 * Writes the sentences that tell a player what an item is for, in Korean, English and Thai.
 * DescribeItem tries the narrowest source first: sentences built from the item's own numbers for
 * potions, pills and a few sorts, then Uses by kind, then UsesOfSorts by sort. The last step has
 * no fallback, so each item that comes this far must have its sort in that map. Skill books take
 * another path, DescribeSkillBook, which needs the names of the skill and its weapon in place of
 * an item.
 */
#include "tools/content/ItemTexts.h"

#include <map>

#include "tools/content/Items.h"

using enum VHEnum::E_ITEM_SORT;
using Sort = VHEnum::E_ITEM_SORT;

// Items whose sort doesn't tell their use.
static const std::map<int, Words>& Uses() {
  // Shared by the three items that breath training uses up, so that they can't drift apart.
  static const Words breath = {"기공 수련에 씁니다.", "Used up in breath training.",
                               "ใช้ในการฝึกลมปราณ"};
  // Keys are the first index of a group that does the same. The other indexes of the group are not
  // listed: 99334 finds its text through 138, because the caller passes the kind. Braces such as
  // {1:D2} leave here unfilled, and each language puts year, month and day in its own order, so
  // the numbers must keep their meaning.
  static const std::map<int, Words> uses = {
      {128,
       {"전쟁터에서 발석차를 불러냅니다.", "Calls a siege cart onto the battlefield.",
        "เรียกรถยิงหินมายังสนามรบ"}},
      {99300,
       {"같은 세력의 동료를 불러 모읍니다.", "Calls your tribe together.",
        "เรียกพวกพ้องในเผ่ามารวมกัน"}},
      {99505, {"향을 피워 축복을 받습니다.", "Burn it for a blessing.", "จุดเพื่อรับพร"}},
      {138,
       {"대장간에서 장비를 강화합니다.", "Enhances equipment at the forge.",
        "ใช้เสริมพลังอุปกรณ์ที่โรงตีเหล็ก"}},
      {139,
       {"장비가 부서질 걱정 없이 강화합니다.", "Enhances equipment that can't break by it.",
        "เสริมพลังโดยอุปกรณ์ไม่แตก"}},
      {99251,
       {"부서질 걱정 없이 더 높은 확률로 강화합니다.",
        "Enhances with a better chance, and nothing can break.",
        "เสริมพลังด้วยโอกาสสูงขึ้น และอุปกรณ์ไม่แตก"}},
      {99672,
       {"제련할 때 함께 넣으면 반드시 성공합니다.",
        "Added to a refining, it makes sure of success.", "ใส่เพิ่มในการหลอมแล้วสำเร็จแน่นอน"}},
      {150, {"고향 마을로 돌아갑니다.", "Takes you back to your home town.", "พากลับเมืองบ้านเกิด"}},
      {99154,
       {"지도에서 고른 곳으로 이동합니다.", "Takes you to a place that you choose on the map.",
        "พาไปยังที่ที่เลือกบนแผนที่"}},
      {99153,
       {"몬스터에게 쓰러져도 경험치를 잃지 않게 해 주고 한 장 사라집니다.",
        "Keeps your experience when a monster defeats you, and is used up by it.",
        "เมื่อพ่ายแพ้ต่อมอนสเตอร์จะไม่เสียค่าประสบการณ์ โดยใช้ไปหนึ่งแผ่น"}},
      {99149,
       {"향을 피워 몸과 마음을 맑게 합니다.", "Burn it to clear body and mind.",
        "จุดเพื่อชำระกายและใจ"}},
      {99317,
       {"여섯 가지 단약을 하나씩 먹은 효과가 있습니다.",
        "Has the effect of one of each of the six pills.", "มีผลเท่ากับกินยาทั้งหกชนิดอย่างละเม็ด"}},
      {90033, breath},
      {90034, breath},
      {90035, breath},
      {99323,
       {"기공 수련의 다음 단계를 엽니다.", "Opens the next stage of breath training.",
        "เปิดขั้นต่อไปของการฝึกลมปราณ"}},
      {90263, {"비동으로 가는 길을 엽니다.", "Opens the way into the cave.", "เปิดทางเข้าถ้ำ"}},
      {90273, {"수라도로 가는 길을 엽니다.", "Opens the way to the isle.", "เปิดทางไปยังเกาะ"}},
      {99194, {"캐릭터의 이름을 바꿉니다.", "Gives your character a new name.", "เปลี่ยนชื่อตัวละคร"}},
      {99195,
       {"세력을 바꿉니다. 고향 마을에서 쓸 수 있습니다.",
        "Lets you join another tribe. Works in your home town.", "เปลี่ยนเผ่า ใช้ได้ในเมืองบ้านเกิด"}},
      {99196,
       {"캐릭터의 외모를 바꿉니다.", "Gives your character new looks.", "เปลี่ยนรูปลักษณ์ตัวละคร"}},
      {99235, {"구층탑의 문을 엽니다.", "Opens the nine-floor tower.", "เปิดประตูหอคอยเก้าชั้น"}},
      {99663,
       {"문파 토벌을 시작할 때 필요합니다.", "Needed to begin a guild's raid.",
        "ต้องใช้ในการเริ่มเรดของกิลด์"}},
      {90011,
       {"{0}년 {1}월 {2}일까지 쓸 수 있습니다.", "Can be spent until {0}-{1:D2}-{2:D2}.",
        "ใช้ได้ถึง {2}/{1}/{0}"}},
  };
  // The map is built on the first call and lives until the program ends, so the reference stays
  // good.
  return uses;
}

// The rest of their sorts.
static const std::map<Sort, Words>& UsesOfSorts() {
  // Two sentences that serve many sorts. DECORATION_01 takes the one for gear, while DECORATION_02
  // and DECORATION_03 take the one for ornaments.
  static const Words gear = {"대장간에서 더 강하게 만들 수 있습니다.",
                             "Can be made stronger at the forge.", "ทำให้แข็งแกร่งขึ้นได้ที่โรงตีเหล็ก"},
                     ornament = {"속성의 힘이 깃든 장신구입니다.",
                                 "An ornament with the power of the elements.",
                                 "เครื่องประดับที่แฝงพลังธาตุ"};
  // SUB_ITEM and INSTANCE_DUNGEON have no entry, since their items differ too much in use: each
  // kind of these sorts needs a line in Uses, unless it is a pill. POTION, LEVEL_JUMP and
  // CHEONG_UN_DAN are missing too, as DescribeItem answers for them before it looks here.
  static const std::map<Sort, Words> uses = {
      {NECKLACE, gear},
      {CLOAK, gear},
      {CLOTH, gear},
      {GLOVES, gear},
      {RING, gear},
      {BOOTS, gear},
      {JUNG_SWORD, gear},
      {JUNG_KNIFE, gear},
      {JUNG_MANDOLIN, gear},
      {SAPA_SABER, gear},
      {SAPA_KNIFE, gear},
      {SAPA_MANDOLIN, gear},
      {MAKYO_SABER, gear},
      {MAKYO_KNIFE, gear},
      {MAKYO_MANDOLIN, gear},
      {DECORATION_01, gear},
      {DECORATION_02, ornament},
      {DECORATION_03, ornament},
      {COSTUME, {"입으면 겉모습이 달라집니다.", "Changes how you look.", "เปลี่ยนรูปลักษณ์เมื่อสวม"}},
      {MYSTIC,
       {"함께 다니며 힘을 보탭니다.", "Goes with you and lends you its strength.",
        "ติดตามและเสริมพลังให้คุณ"}},
      {JEWEL,
       {"장비의 홈에 끼웁니다.", "Fits into a socket of your equipment.", "ใส่ในช่องของอุปกรณ์"}},
      {QUEST, {"임무에 필요합니다.", "Needed for a quest.", "ต้องใช้ในภารกิจ"}},
      {GAME_MONEY,
       {"어느 상점에서나 쓸 수 있습니다.", "Every merchant takes it.", "ใช้ซื้อของได้ทุกร้าน"}},
      {DECORATION, {"보기 좋은 장식품입니다.", "Pretty to look at.", "ของประดับสวยงาม"}},
      {MOTOO_ENTRY,
       {"비무장에 입장할 때 필요합니다.", "Lets you into the arena.", "ใช้เข้าลานประลอง"}},
      {BATTLE_PASS_TICKET,
       {"배틀패스의 특별 보상을 엽니다.", "Opens the special rewards of the battle pass.",
        "เปิดรางวัลพิเศษของแบทเทิลพาส"}},
      {GACHA, {"열면 보상을 얻습니다.", "Open it for a reward.", "เปิดเพื่อรับรางวัล"}},
      {GET_GRADE_4,
       {"열면 신품 장비를 얻습니다.", "Open it for a piece of divine equipment.",
        "เปิดเพื่อรับอุปกรณ์ระดับเทพ"}},
      {MOTOO,
       {"열면 비무 보상을 얻습니다.", "Open it for the arena's rewards.", "เปิดเพื่อรับรางวัลประลอง"}},
      {MONEY_BAG, {"열면 은화가 나옵니다.", "Open it for the silver in it.", "เปิดเพื่อรับเงิน"}},
      {LUCKY_TICKET,
       {"열면 행운의 선물이 나옵니다.", "Open it and see what luck brings.", "เปิดเพื่อลุ้นของขวัญ"}},
      {EVENT_ITEM,
       {"{0}년 {1}월 {2}일까지 교환하거나, 네 개를 합성할 수 있습니다.",
        "Can be exchanged until {0}-{1:D2}-{2:D2}, or four of them composed.",
        "แลกได้ถึง {2}/{1}/{0} หรือผสมเมื่อมีสี่ชิ้น"}},
      {WORLD_RAID, {"입장할 수 있는 곳: {0}", "Opens the way to {0}.", "เปิดทางสู่ {0}"}},
      {NOK_SAN_DO,
       {"60분 동안 녹산도에 들어갈 수 있습니다.", "Lets you onto the green isle for 60 minutes.",
        "ใช้เข้าเกาะเขียวได้ 60 นาที"}},
      {TUSIN_TICKET,
       {"투신들의 비무에 참가할 수 있습니다.", "Lets you fight among the champions.",
        "ใช้ร่วมประลองกับเหล่าจอมยุทธ์"}},
      {JIGAKSU_SUNG,
       {"60분 동안 경험치를 두 배로 얻습니다. 112성까지 쓸 수 있습니다.",
        "Doubles experience for 60 minutes, up to 112 Star.",
        "ได้ค่าประสบการณ์สองเท่า 60 นาที ใช้ได้ถึง 112 ดาว"}},
      {SINGONGDAN,
       {"착용한 신수가 자랍니다.", "Makes the pet that goes with you grow.",
        "ทำให้สัตว์เลี้ยงที่ติดตามเติบโต"}},
      {JACKPOT, {"잭팟의 운을 불러옵니다.", "Brings luck for the jackpot.", "นำโชคแจ็กพอต"}},
      {SUPER_BOUNDARY,
       {"60분 동안 수련장에 들어갈 수 있습니다.",
        "Lets you onto the training ground for 60 minutes.", "ใช้เข้าลานฝึกได้ 60 นาที"}},
      {PRIMIUM_DUNGEON,
       {"60분 동안 비경에 들어갈 수 있습니다.", "Lets you into the hidden vale for 60 minutes.",
        "ใช้เข้าหุบเขาลับได้ 60 นาที"}},
      {JIGAKSU,
       {"60분 동안 경험치를 두 배로 얻습니다.", "Doubles experience for 60 minutes.",
        "ได้ค่าประสบการณ์สองเท่า 60 นาที"}},
      {YOUNG_GONG_DAN,
       {"공을 세운 사람이 받는 단약입니다.", "A pill for those who earned it.",
        "ยาสำหรับผู้สร้างความดีความชอบ"}},
      {PRIMIUM_HUNTING_RIGHT,
       {"60분 동안 비경에서 사냥할 수 있습니다.",
        "Lets you hunt in the hidden vale for 60 minutes.", "ใช้ล่าในหุบเขาลับได้ 60 นาที"}},
  };
  return uses;
}

// Turns the two numbers of mPotionType, kind and amount, into a sentence: {3, 200} reads "Restores
// 200 mana." and {2, 30} reads "Restores 30% of your health."
static Words Heals(const VH_ITEM_DATA& potion) {
  // Kind 1, life by points, needs no name: it is what remains when no test below matches.
  enum { kPercentOfLife = 2, kMana = 3, kPercentOfMana = 4, kPercentOfBoth = 5 };
  const int kind = potion.mPotionType[0];
  const bool percent = kind == kPercentOfLife || kind == kPercentOfMana || kind == kPercentOfBoth;
  const std::string much = std::to_string(potion.mPotionType[1]) + (percent ? "%" : "");
  // Both must be tested before mana, because 5 also passes kind >= kMana and would lose its
  // health.
  const Words what = kind == kPercentOfBoth
                         ? Words{"생명력과 내공을", "health and mana", "ค่าชีวิตและมานา"}
                     : kind >= kMana ? Words{"내공을", "mana", "มานา"}
                                     : Words{"생명력을", "health", "ค่าชีวิต"};
  // Only the English sentence needs "of your" after a percentage; the other two languages keep the
  // same frame for both.
  return {what.kor + " " + much + " 회복합니다.",
          "Restores " + much + (percent ? " of your " : " ") + what.eng + ".",
          "ฟื้น" + what.thai + " " + much};
}

// Six pills raise the character for good, and six finer ones go on from there.
static Words Strengthens(int pill, bool is_fine) {
  // In the order of the pills' indexes, 132 to 137 and 99707 to 99712, so a line moved here would
  // give two pills the wrong text.
  static const Words kStats[] = {{"근력", "strength", "พละกำลัง"},
                                 {"지혜", "wisdom", "ปัญญา"},
                                 {"속성 공격력", "elemental attack", "พลังโจมตีธาตุ"},
                                 {"속성 방어력", "elemental defence", "พลังป้องกันธาตุ"},
                                 {"생명력", "health", "ค่าชีวิต"},
                                 {"내공", "mana", "มานา"}};
  // There is no check of the range here; DescribeItem lets through just 0 to 5.
  const Words& stat = kStats[pill];
  // The finer pills have a condition of their own, the hundred ordinary ones that come first, so
  // the whole sentence is swapped and not a number in it.
  const Words most =
      is_fine ? Words{"보통 단약 100개를 먹은 뒤 100개까지 먹을 수 있습니다.",
                      "Takes effect after 100 ordinary ones, 100 times.",
                      "กินได้ 100 เม็ดหลังกินยาธรรมดาครบ 100 เม็ด"}
              : Words{"100개까지 먹을 수 있습니다.", "You can take up to 100.", "กินได้สูงสุด 100 เม็ด"};
  return {"영구히 오르는 능력: " + stat.kor + ". " + most.kor,
          "Raises " + stat.eng + " for good. " + most.eng, "เพิ่ม" + stat.thai + "ถาวร " + most.thai};
}

// The kind chooses the sentence, while the item supplies its sort and numbers. A twin with the
// kind of its original therefore reads the same. mPotionType must be filled before the call, as
// potions, LEVEL_JUMP and CHEONG_UN_DAN print from it.
Words DescribeItem(const VH_ITEM_DATA& item, int kind) {
  // Each set of pills is a run of kStats indexes without gaps, so that kind minus the first index
  // is the place in the list of abilities.
  constexpr int kPills = 132, kFinePills = 99707, kStats = 6;
  const std::string number = std::to_string(item.mPotionType[1]);
  // Comes first, so a potion's kind doesn't matter: 99265 gets its sentence without being known to
  // Uses.
  if (item.mSort == POTION) return Heals(item);
  // Kind 134 becomes pill 2, elemental attack. Pills have the sort SUB_ITEM and no line in Uses,
  // so without these two tests the search would end in an exception.
  if (kind >= kPills && kind < kPills + kStats) return Strengthens(kind - kPills, false);
  if (kind >= kFinePills && kind < kFinePills + kStats) return Strengthens(kind - kFinePills, true);
  if (item.mSort == LEVEL_JUMP)
    return {"단번에 레벨 " + number + "에 오릅니다.", "Raises you to level " + number + " at once.",
            "เลื่อนเป็นเลเวล " + number + " ทันที"};
  if (item.mSort == CHEONG_UN_DAN)
    return {"얻는 능력 점수: " + number, "Gives you " + number + " attribute points.",
            "ได้แต้มคุณสมบัติ " + number + " แต้ม"};
  // Goes before the sorts, so that a kind can have a sentence that differs from its sort's: 90011
  // is an EVENT_ITEM, but its own text leaves out the composing.
  if (const auto use = Uses().find(kind); use != Uses().end()) return use->second;
  // at() throws std::out_of_range for a sort without a sentence. A new sort, or a new SUB_ITEM
  // that Uses doesn't know, thus stops the tool and doesn't get an empty text.
  return UsesOfSorts().at(item.mSort);
}

// Each weapon has a skill of the same name.
Words DescribeSkillBook(const Words& skill, const Words& weapon) {
  // Puts the weapon in brackets behind the skill, or adds nothing when the skill needs no weapon
  // and its name is empty.
  const auto with = [](const std::string& name) { return name.empty() ? "" : " (" + name + ")"; };
  return {"배울 수 있는 무공: " + skill.kor + with(weapon.kor),
          "Teaches a skill: " + skill.eng + with(weapon.eng),
          "สอนวิชา: " + skill.thai + with(weapon.thai)};
}
