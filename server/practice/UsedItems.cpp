// What comes of an item that is used up.
#include <algorithm>
#include <utility>

#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

using Sort = VHEnum::E_ITEM_SORT;

namespace {

// ---- Boxes

constexpr int kSilver = 1;

const VH_GACHA_DATA* DrawOf(int box) {
  const auto& draws = VHGachaDataTable::GachaDataTable;
  const auto draw = std::ranges::find(draws, box, &VH_GACHA_DATA::mUseItemIndex);
  return draw == draws.end() ? nullptr : &*draw;
}

// Each draw may need a slot of its own, so there must be as many empty slots as draws. A box whose
// first reward is silver is let through without any.
bool HasRoomFor(const Game& g, const VH_GACHA_DATA& draw) {
  return draw.mReward[0] == kSilver ||
         std::ranges::count(g.Avatar().mInventoryInfo, 0, &ITEM_FACTOR::mIndex) >=
             draw.mSelectCount[1];
}

void Open(Game& g, const VH_GACHA_DATA& draw) {
  constexpr int kMoneyFromBox = 8, kFromBox = 9;
  if (VHItemUtil::IsGaChaDragonItem(draw.mUseItemIndex)) g.TryJackpot(50, 100);
  // The rewards end at the first 0, so {501, 502, 0, 0} leaves two choices. Each draw rolls
  // afresh, and the same reward can come twice.
  const int choices = static_cast<int>(std::ranges::find(draw.mReward, 0) - draw.mReward);
  for (int left = draw.mSelectCount[1]; left > 0 && choices > 0; --left) {
    const int choice = g.realm.dice.Roll(0, choices - 1);
    const int item = draw.mReward[choice], count = draw.mItemCount[choice];
    if (item == kSilver)
      g.AddSilver(count, kMoneyFromBox);
    else
      g.AddItem({.mIndex = item, .mDuplication = count}, kFromBox);
  }
}

// ---- Potions

enum { kLife = 1, kLifePercent, kMana, kManaPercent, kBothPercent };

// False at full life or mana: it isn't wasted.
bool Drink(Game& g, const VH_ITEM_DATA& potion) {
  const auto [kind, size, unused] = potion.mPotionType;
  const auto& [most_life, life] = g.me.mLifeInfo;
  const auto& [most_mana, mana] = g.me.mManaInfo;
  // Percents are of the most, not of what is left: 30 percent of a most of 2000 gives 600. A kind
  // that isn't listed gives 0 twice and is refused below.
  const int more_life = kind == kLife                                  ? size
                        : kind == kLifePercent || kind == kBothPercent ? most_life * size / 100
                                                                       : 0,
            more_mana = kind == kMana                                  ? size
                        : kind == kManaPercent || kind == kBothPercent ? most_mana * size / 100
                                                                       : 0;
  // A part that gives nothing doesn't count, so a potion for life is refused at full life whatever
  // the mana is. One for both is drunk while either is short.
  if ((more_life == 0 || life >= most_life) && (more_mana == 0 || mana >= most_mana)) return false;
  g.Heal(more_life, more_mana);
  return true;
}

// ---- Pills for good

// In the order of the pills, with the number that reports them.
constexpr std::pair<int G_AVATAR_INFO::*, int> kPills[] = {
    {&G_AVATAR_INFO::mStrengthPotion, 3},      {&G_AVATAR_INFO::mWisdomPotion, 4},
    {&G_AVATAR_INFO::mElementAttackPotion, 5}, {&G_AVATAR_INFO::mElementDefensePotion, 6},
    {&G_AVATAR_INFO::mLifePotion, 1},          {&G_AVATAR_INFO::mManaPotion, 2}};

// Works while the counter is at least least and below most, so a later series can go on where an
// earlier one stopped.
bool Strengthen(Game& g, int pill, int least, int most) {
  const auto [counter, sort] = kPills[pill];
  int& drunk = g.Avatar().*counter;
  if (drunk < least || drunk >= most) return false;
  g.Send(ID::R_POTION_STAT_INFO, int{sort}, ++drunk);
  g.FitVitals();
  return true;
}

bool Strengthen(Game& g, int item) {
  constexpr int kFiveColours = 99317, kFew = 100, kMany = 200;
  constexpr struct {
    int first, least, most;
  } kSeries[] = {{132, 0, kFew}, {99344, 0, kFew}, {99707, kFew, kMany}, {99713, kFew, kMany}};
  // A series is six numbers in the order of kPills: item 134 is 2 after 132 and raises
  // mElementAttackPotion. Those from 99707 on need 100 in that counter already and stop at 200.
  for (const auto& [first, least, most] : kSeries)
    if (item >= first && item < first + std::ssize(kPills))
      return Strengthen(g, item - first, least, most);
  bool did = false;
  // This one item raises each counter that is below 200. With |= the later pills are tried even
  // after one has worked, and a single success is enough to use it up.
  for (int pill = 0; item == kFiveColours && pill < std::ssize(kPills); ++pill)
    did |= Strengthen(g, pill, 0, kMany);
  return did;
}

bool AddStatPoints(Game& g, const VH_ITEM_DATA& pill) {
  auto& a = g.Avatar();
  a.mStatPoint += pill.mPotionType[1];
  g.Send(ID::R_STAT_POINT, a.mStatPoint, a.mVitality, a.mKi, a.mStrength, a.mWisdom);
  return true;
}

bool Leap(Game& g, const VH_ITEM_DATA& book) {
  if (g.Avatar().mLevel >= book.mPotionType[1]) return false;
  g.RiseTo(book.mPotionType[1]);
  return true;
}

// A tenth of its way.
bool RaisePet(Game& g, const VH_ITEM_DATA&) {
  ITEM_FACTOR pet = g.Avatar().mEquipInfo[0];
  const VH_PET_DATA* data = nullptr;
  if (!VHPetDataTable::TRY_GET_PET_DATA(pet.mIndex, data) || pet.mExperience >= data->mMaxExp)
    return false;
  // With a most of 1000, a pet at 450 goes to 550 and one at 950 stops at 1000. The pet is a copy
  // until SetEquip puts it back.
  pet.mExperience = std::min(pet.mExperience + data->mMaxExp / 10, data->mMaxExp);
  g.SetEquip(0, pet);
  return true;
}

// ---- What runs for some minutes

struct Pass {
  Sort sort;
  int G_AVATAR_INFO::*minutes;
  ID report;
  int number = 0;  // that names it in the report, if there are several
};
constexpr Pass kPasses[] = {
    {Sort::JIGAKSU, &G_AVATAR_INFO::mEXPDoubleTime, ID::R_EXP_DOUBLE_TIME_INFO, 1},
    {Sort::JIGAKSU_SUNG, &G_AVATAR_INFO::mSungEXPDoubleTime, ID::R_EXP_DOUBLE_TIME_INFO, 3},
    {Sort::SUPER_BOUNDARY, &G_AVATAR_INFO::mZone101TypeTime, ID::R_ZONE_101_TYPE_TIME_INFO},
    {Sort::PRIMIUM_DUNGEON, &G_AVATAR_INFO::mZone126TypeTime, ID::R_ZONE_126_TYPE_TIME_INFO},
    {Sort::PRIMIUM_HUNTING_RIGHT, &G_AVATAR_INFO::mZone126TypeTime, ID::R_ZONE_126_TYPE_TIME_INFO},
    {Sort::NOK_SAN_DO, &G_AVATAR_INFO::mZone171TypeTime, ID::R_ZONE_171_TYPE_TIME_INFO},
    {Sort::WORLD_RAID, &G_AVATAR_INFO::mZone851TypeTime, ID::R_ZONE_851_TYPE_TIME_INFO},
};

void AddMinutes(Game& g, const Pass& pass, int minutes) {
  const int left = g.Avatar().*pass.minutes += minutes;
  pass.number ? g.Send(pass.report, int{pass.number}, left) : g.Send(pass.report, left);
}

// ---- Scrolls

bool ReadHomeScroll(Game& g) {
  constexpr int kGoingHome = 111;
  const G_ACTION_INFO& now = g.me.mG_ACTION_INFO;
  g.zone->Act(g, Standing(kGoingHome, now.mCoord_1, now.mFront));
  g.GoHomeSoon();
  return true;
}

}  // namespace

// Each call takes one minute, so the caller sets the pace. The player must be in a zone, because
// the row of the raid looks at its number.
void RunPasses(Game& g) {
  constexpr int kWorldRaid = 851;
  for (const Pass& pass : kPasses) {
    // Two sorts share mZone126TypeTime. If both rows counted it down, 60 minutes would be gone
    // after 30 calls.
    const bool is_first = &pass == std::ranges::find(kPasses, pass.minutes, &Pass::minutes);
    // The clients leave the raid of the worlds when its time ends, wherever they are.
    const bool runs = pass.sort != Sort::WORLD_RAID || g.zone->plan.number == kWorldRaid;
    if (is_first && runs && g.Avatar().*pass.minutes > 0) AddMinutes(g, pass, -1);
  }
}

// False: nothing that this server knows.
static bool Apply(Game& g, const VH_ITEM_DATA& item) {
  constexpr int kHour = 60;
  if (const auto pass = std::ranges::find(kPasses, item.mSort, &Pass::sort);
      pass != std::end(kPasses)) {
    // Uses add up: with 20 minutes left, another item makes it 80.
    AddMinutes(g, *pass, kHour);
    return true;
  }
  switch (item.mSort) {
    case Sort::SKILL_BOOK:
      // Grade 0 means not learned yet, so a second book of the same skill isn't used up.
      return g.GradeOf(item.mGainSkillNumber) == 0 && g.Learn(item.mGainSkillNumber, 1);
    case Sort::POTION:
      return Drink(g, item);
    case Sort::CHEONG_UN_DAN:
      return AddStatPoints(g, item);
    case Sort::LEVEL_JUMP:
      return Leap(g, item);
    case Sort::SINGONGDAN:
      return RaisePet(g, item);
    case Sort::BATTLE_PASS_TICKET:
      return StartTraining(g, item.mIndex);
    default:
      return VHItemUtil::IsReturnHomeItem(item.mIndex) ? ReadHomeScroll(g)
                                                       : Strengthen(g, item.mIndex);
  }
}

// Gives 0 if nothing was drunk, else the pause that follows, at least 0.7.
double DrinkByItself(PracticeGame& g) {
  constexpr int kItem = 2, kOn = 1;
  constexpr double kLeastPause = 0.7;
  const G_AVATAR_INFO& a = g.Avatar();
  const auto [most, life] = g.me.mLifeInfo;
  // With a most of 1000 and a ratio of 50 it drinks at 500 but not at 501. The wider type keeps
  // the product from overflowing.
  if (life > std::int64_t{most} * a.mAutoRecoveryLifeRatio / 100) return 0;
  const std::array<int, 4>* first = nullptr;  // the slot that was switched on before the others
  // Keys that are off, hold no potion for life or name an item that isn't in the bag are passed
  // over. Of equal times the earlier key wins.
  for (const auto& key : a.mItemHotkeyInfo) {
    const auto& [sort, item, automatic, since] = key;
    if (sort == kItem && automatic == kOn &&
        IsOneOf(DataOf(item).mPotionType[0], kLife, kLifePercent) &&
        SlotOf(a.mInventoryInfo, item) >= 0 && (!first || since < (*first)[3]))
      first = &key;
  }
  // UseItem can still refuse: a ratio of 100 gets this far at full life, and Drink turns that
  // down.
  if (!first || !g.UseItem(SlotOf(a.mInventoryInfo, (*first)[1]))) return 0;
  g.Send(ID::R_USE_ITEM_HOTKEY_OK, 0, static_cast<int>(first - a.mItemHotkeyInfo.data()));
  return std::max<double>(kLeastPause, DataOf((*first)[1]).mLifePotionCoolTime);
}

// What an item gives is reported before the answer to its use.
bool PracticeGame::UseItem(int bag_slot) {
  if (!Has(Avatar().mInventoryInfo, bag_slot) || (zone && IsDead())) return false;
  const int index = Avatar().mInventoryInfo[bag_slot].mIndex;
  if (const VH_GACHA_DATA* box = DrawOf(index)) {
    // Opening can't be undone, so room is checked before the box is taken. Boxes also open outside
    // a zone.
    if (!::HasRoomFor(*this, *box)) return false;
    TakeFromBag(bag_slot, 1);  // makes room
    Open(*this, *box);
    return true;
  }
  // Other items need a zone, and they are taken only after Apply has worked, so a refused one
  // stays in the bag.
  if (!zone || !Apply(*this, DataOf(index))) return false;
  TakeFromBag(bag_slot, 1);
  return true;
}
