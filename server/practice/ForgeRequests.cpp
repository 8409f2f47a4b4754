// The forge: each attempt ends as the design tables have it, by their chances. What changed is
// reported before the result.
#include <algorithm>
#include <functional>
#include <utility>

#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "server/practice/Bag.h"
#include "server/practice/Gear.h"
#include "server/practice/PracticeRequests.h"

namespace {

// Two results share the number 2. Improve and Melt mean a lost step by it, WakeUp that there is no
// better line; the reply's ID tells them apart.
enum Result { kFailed = 0, kDone = 1, kLostStep = 2, kHighest = 2, kDestroyed = 3 };

// Chances are in millionths: 250,000 wins on any roll up to 250,000, one in four.
bool Happens(Game& g, int millionths) {
  return g.realm.dice.Roll(1, 1'000'000) <= millionths;
}

// Holds the slots that the client named, not the items. Object and Material look into the avatar
// on each call, so their answers change once something has been spent or changed. A bonus of -1
// means that the request has none.
struct Anvil {
  int worn, bag, material, bonus = -1;

  // The numbers must be taken in the order in which they lie in the message; the bonus slot comes
  // last, and only in some requests.
  static Anvil Read(Message& m, bool has_bonus) {
    const auto [worn, bag, material] = m.Get<std::array<int, 3>>();
    return {worn, bag, material, has_bonus ? m.Get() : -1};
  }
  // The worn slot goes before the bag slot. The result refers to the avatar's own record, so work
  // that needs the old values after a change takes a copy. With neither slot filled it is an empty
  // item, whose index is 0.
  const ITEM_FACTOR& Object(Game& g) const {
    static const ITEM_FACTOR kNothing;
    const auto& a = g.Avatar();
    return Has(a.mEquipInfo, worn)      ? a.mEquipInfo[worn]
           : Has(a.mInventoryInfo, bag) ? a.mInventoryInfo[bag]
                                        : kNothing;
  }
  // The index of the item in the material slot, or 0. An object that lies in the bag can't serve
  // as its own material; if the object is worn, bag isn't looked at, and the two slots may be
  // equal.
  int Material(Game& g) const {
    const auto& bag_items = g.Avatar().mInventoryInfo;
    const bool is_object = !Has(g.Avatar().mEquipInfo, worn) && material == bag;
    return Has(bag_items, material) && !is_object ? bag_items[material].mIndex : 0;
  }
  void Change(Game& g, const std::function<void(ITEM_FACTOR&)>& change) const {
    g.ChangeObject(worn, bag, change);
  }
};

// A negative price can't be paid. SocketRules relies on this to refuse all socket work while its
// table is missing.
bool CanPay(Game& g, int silver, int gold = 0) {
  return silver >= 0 && gold >= 0 && g.Avatar().mInventorySilverMoney >= silver &&
         g.Avatar().mGoldMoney >= gold;
}
// The price and what is used up, whatever comes of it.
void Spend(Game& g, int silver, int gold, std::initializer_list<int> bag_slots) {
  // Nothing is checked here, so CanPay must have agreed before. One piece is taken from each slot
  // given.
  g.AddSilver(-silver);
  if (gold) g.AddGold(-gold);
  for (const int slot : bag_slots) g.TakeFromBag(slot, 1);
}

// ---- Enhance

Result Improve(Game& g, const Anvil& anvil) {
  // The first number of each pair is treated as the second when the table is searched. What is
  // used up is still the stone in the slot.
  constexpr std::pair<int, int> kTwins[] = {{99334, 138}, {99335, 139}, {99338, 99251}};
  constexpr int kGuarded = 139, kAncient = 99251, kFirstLossy = 6, kBound = 2;
  // A copy, because the step before the attempt is needed after Spend and Change.
  const ITEM_FACTOR object = anvil.Object(g);
  int stone = anvil.Material(g);
  for (const auto& [twin, real] : kTwins)
    if (stone == twin) stone = real;
  const VH_ITEM_ENHANCE_DATA* row = nullptr;
  // Rows are numbered by the step to be reached: an item at +4 needs row 5. Without such a row, or
  // with one that isn't complete, the attempt fails and costs nothing.
  if (!object.mIndex || !stone ||
      !VHItemEnhanceDataTable::TRY_GET_ITEM_ENHANCE_DATA(object.mImprove + 1, row) ||
      row->mComplete != 1)
    return kFailed;
  // Each way is a stone, its chance and its price in silver. The first way for the given stone
  // decides, since all paths below return.
  for (const int* way :
       {row->mMaterial_1, row->mMaterial_2, row->mMaterial_3, row->mMaterial_4, row->mMaterial_5}) {
    if (way[0] != stone) continue;
    if (!CanPay(g, way[2])) return kFailed;
    // Paid before the roll, so a failed attempt costs as much as a successful one.
    Spend(g, way[2], 0, {anvil.material});
    if (Happens(g, way[1])) {
      anvil.Change(g, [](ITEM_FACTOR& item) { ++item.mImprove; });
      return kDone;
    }
    // Two kinds of stone, or the object's own bound state, rule out destruction. For others it is
    // a second roll after the failure: with a chance of 40% and a destroy rate of 10%, 6% of all
    // attempts destroy the item.
    const bool is_safe =
        stone == kGuarded || stone == kAncient || DataOf(object.mIndex).mBoundItemState == kBound;
    if (!is_safe && Happens(g, row->mDestroyRate)) {
      anvil.Change(g, [](ITEM_FACTOR& item) { item = {}; });
      return kDestroyed;
    }
    // From step 6 on, a failure that leaves the item whole takes one step away: 7 becomes 6, but 5
    // stays 5. The ancient stone prevents this too.
    if (stone == kAncient || object.mImprove < kFirstLossy) return kFailed;
    anvil.Change(g, [](ITEM_FACTOR& item) { --item.mImprove; });
    return kLostStep;
  }
  return kFailed;
}

// ---- Refine

Result Melt(Game& g, const Anvil& anvil) {
  constexpr int kCertain = 99672;
  const ITEM_FACTOR object = anvil.Object(g);
  const int grade = static_cast<int>(DataOf(object.mIndex).mType);
  const VH_ITEM_REFINE_DATA* row = nullptr;
  // Grades below 3 can't be refined. Grade 3 uses the first tier of the row and all higher grades
  // the second; the row is that of the next step.
  if (!anvil.Material(g) || grade < 3 ||
      !VHItemRefineDataTable::TRY_GET_ITEM_REFINE_DATA(object.mMelt + 1, row) ||
      row->mComplete != 1)
    return kFailed;
  const auto& [chance, price, raise, loss] = grade == 3 ? row->mTier_1 : row->mTier_2;
  const auto& bag = g.Avatar().mInventoryInfo;
  // Looked up before anything is taken from the bag. Another item in the bonus slot has no effect
  // and is not used up.
  const bool is_certain = Has(bag, anvil.bonus) && bag[anvil.bonus].mIndex == kCertain;
  if (!CanPay(g, price)) return kFailed;
  Spend(g, price, 0, {anvil.material});
  if (is_certain) g.TakeFromBag(anvil.bonus, 1);
  if (is_certain || Happens(g, chance)) {
    anvil.Change(g, [](ITEM_FACTOR& item) { ++item.mMelt; });
    return kDone;
  }
  // The loss has its own roll, made only after a failure. At 0 there is no step to lose, and the
  // counter must not become negative.
  if (object.mMelt == 0 || !Happens(g, loss)) return kFailed;
  anvil.Change(g, [](ITEM_FACTOR& item) { --item.mMelt; });
  return kLostStep;
}

// ---- What makes another item of it

Result Turn(const Anvil& anvil, Game& g, int into) {
  // Only the index changes, so the item keeps its steps, sockets and jewels. An index of 0 means
  // that the tables have no such piece, and the object stays as it is.
  if (!into) return kFailed;
  anvil.Change(g, [into](ITEM_FACTOR& item) { item.mIndex = into; });
  return kDone;
}

Result Upgrade(Game& g, const Anvil& anvil) {
  const VH_ITEM_DATA& object = DataOf(anvil.Object(g).mIndex);
  // The table counts tiers from 0, beginning with grade 3: grade 4 is tier 1.
  const int stone = anvil.Material(g), tier = static_cast<int>(object.mType) - 3;
  for (const VH_ITEM_UPWARD_DATA& row : VHItemUpwardDataTable::ItemUpwardDataDic) {
    if (row.mItemLevel != object.mLevel || row.mTier != tier || row.mComplete != 1) continue;
    // A way is a stone and its chance. mReward[0] is both the level of the new piece and the least
    // level the character must have; mReward[1] is the price in silver. A way that doesn't fit or
    // can't be paid passes on to the next one.
    for (const int* way : {row.mMaterial, row.mMaterial_2}) {
      if (!stone || way[0] != stone || g.Avatar().mLevel < row.mReward[0] ||
          !CanPay(g, row.mReward[1]))
        continue;
      Spend(g, row.mReward[1], 0, {anvil.material});
      return Happens(g, way[1]) ? Turn(anvil, g, GearOfLevel(object, row.mReward[0])) : kFailed;
    }
  }
  return kFailed;
}

Result Downgrade(Game& g, const Anvil& anvil) {
  const VH_ITEM_DATA& object = DataOf(anvil.Object(g).mIndex);
  const int stone = anvil.Material(g), grade = static_cast<int>(object.mType),
            level = g.Avatar().mLevel;
  for (const VH_ITEM_DOWNWARD_DATA& row : VHItemDownwardDataTable::ItemDownwardDataDic) {
    // Grade 3 has its own reward, higher grades share the other. Lower grades read the second one
    // too, but are refused below.
    const auto& [target, price, unused, one, other] = grade == 3 ? row.mReward1 : row.mReward2;
    // Either of the two stones will do, and the target must really be lower than the object's
    // level. There is no roll: the first row that fits the character's level is carried out.
    if (level < row.mUserLevel[0] || level > row.mUserLevel[1] || grade < 3 || !stone ||
        (stone != one && stone != other) || target >= object.mLevel || !CanPay(g, price))
      continue;
    Spend(g, price, 0, {anvil.material});
    return Turn(anvil, g, GearOfLevel(object, target));
  }
  return kFailed;
}

Result WakeUp(Game& g, const Anvil& anvil) {
  const VH_ITEM_DATA& object = DataOf(anvil.Object(g).mIndex);
  const int stone = anvil.Material(g), into = NextLineOf(object);
  // Asked before the stone is looked at, so an item of the best line gives this answer with any
  // material and costs nothing.
  if (object.mIndex && !into) return kHighest;
  for (const VH_ITEM_WAKEUP_DATA& row : VHItemWakeUpDataTable::ItemWakeUpDataDic) {
    // A currency of 0 means that the price is in gold, any other that it is in silver. The one not
    // asked for stays 0, which CanPay and Spend accept.
    const auto& [material, currency, price] = row.mMeans;
    const int silver = currency ? price : 0, gold = currency ? 0 : price;
    if (!stone || material != stone || !CanPay(g, silver, gold)) continue;
    Spend(g, silver, gold, {anvil.material});
    return Turn(anvil, g, into);
  }
  return kFailed;
}

Result Transfer(Game& g, const Anvil& anvil) {
  constexpr int kPrice = 10'000'000;
  const int giver = anvil.Material(g), taker = anvil.Object(g).mIndex;
  // The taker must be exactly one step above the giver: from 2 to 3, but not from 2 to 4 or
  // between equals.
  if (!giver || !taker || DataOf(taker).mSinStep[0] - DataOf(giver).mSinStep[0] != 1 ||
      !CanPay(g, kPrice))
    return kFailed;
  // Must be copied before Spend, which takes the giver out of the bag.
  const ITEM_FACTOR from = g.Avatar().mInventoryInfo[anvil.material];
  Spend(g, kPrice, 0, {anvil.material});
  // The taker keeps its index, but its own steps, sockets and jewels are overwritten, even by
  // lower ones.
  anvil.Change(g, [&](ITEM_FACTOR& item) {
    item.mImprove = from.mImprove;
    item.mMelt = from.mMelt;
    item.mSocketCount = from.mSocketCount;
    item.mSocketInfo = from.mSocketInfo;
  });
  return kDone;
}

// Makes a request handler of a piece of forge work, one plain function for each entry in
// kRequests. The work runs while the arguments of Send are evaluated, so its own reports go out
// before the reply. The slots are echoed as they were asked.
template <ID reply, Result (*work)(Game&, const Anvil&), bool has_bonus = false>
void Forge(Game& g, Message& m) {
  const Anvil asked = Anvil::Read(m, has_bonus);
  g.Send(reply, static_cast<int>(work(g, asked)), asked.worn, asked.bag, asked.material);
}

// ---- Sockets

constexpr int kSockets = 5;

// One row holds the prices for all items: silver to open sockets, gold on top to draw again,
// silver to set a jewel, then silver or gold to remove one.
const VH_ITEM_SOCKET_DATA& SocketRules() {
  static const VH_ITEM_SOCKET_DATA kNone = {.mPrice = {-1, -1, -1, -1, -1}};  // not for sale
  const VH_ITEM_SOCKET_DATA* row = nullptr;
  return VHItemSocketDataTable::TRY_GET_ITEM_SOCKET_DATA(1, row) ? *row : kNone;
}

// The sockets of an item without jewels are drawn, one after the other until one stays closed.
void OpenSockets(Game& g, Message& m) {
  const auto [worn, bag] = m.Get<std::array<int, 2>>();
  const Anvil anvil{worn, bag, -1};
  const ITEM_FACTOR object = anvil.Object(g);
  const VH_ITEM_SOCKET_DATA& rules = SocketRules();
  // The first drawing costs silver only; an item that already has sockets costs gold as well.
  const int gold = object.mSocketCount > 0 ? rules.mPrice[1] : 0;
  // A set jewel forbids a new drawing, which could close the socket that it sits in.
  const bool is_empty = object.mSocketInfo == decltype(object.mSocketInfo){};
  if (!object.mIndex || !is_empty || !CanPay(g, rules.mPrice[0], gold))
    return g.Send(ID::R_ITEM_HOLE_OK, 0, 0);
  Spend(g, rules.mPrice[0], gold, {});
  // Each socket has its own chance, and the first failure ends the drawing: success, success,
  // failure gives 2. The new count replaces the old one even if it is lower, and 0 is also
  // reported as done.
  int open = 0;
  while (open < kSockets && Happens(g, rules.mSocketPiercing[open][1])) ++open;
  anvil.Change(g, [open](ITEM_FACTOR& item) { item.mSocketCount = open; });
  g.Send(ID::R_ITEM_HOLE_OK, 1, open);
}

void SetJewel(Game& g, Message& m) {
  const auto [worn, bag, socket, jewel_slot] = m.Get<std::array<int, 4>>();
  const Anvil anvil{worn, bag, jewel_slot};
  const ITEM_FACTOR object = anvil.Object(g);
  const int jewel = anvil.Material(g), price = SocketRules().mPrice[2];
  // The range is checked before the array is read. The smaller of the item's count and kSockets
  // keeps the index valid whatever the item says.
  const bool is_free = socket >= 0 && socket < std::min(object.mSocketCount, kSockets) &&
                       object.mSocketInfo[socket] == 0;
  if (!is_free || DataOf(jewel).mSort != VHEnum::E_ITEM_SORT::JEWEL || !CanPay(g, price))
    return g.Send(ID::R_ITEM_HOLE_PLUS_OK, 0, socket, 0);
  Spend(g, price, 0, {jewel_slot});
  anvil.Change(g, [&, at = socket](ITEM_FACTOR& item) { item.mSocketInfo[at] = jewel; });
  g.Send(ID::R_ITEM_HOLE_PLUS_OK, 1, socket, jewel);
}

// For silver the jewel is lost; for gold it comes back into the bag.
void RemoveJewel(Game& g, Message& m) {
  constexpr int kForGold = 2;
  const auto [worn, bag, socket, money] = m.Get<std::array<int, 4>>();
  const Anvil anvil{worn, bag, -1};
  const ITEM_FACTOR object = anvil.Object(g);
  // A socket out of range counts as one without a jewel and is refused below.
  const int jewel = socket >= 0 && socket < kSockets ? object.mSocketInfo[socket] : 0;
  const int silver = money == kForGold ? 0 : SocketRules().mPrice[3],
            gold = money == kForGold ? SocketRules().mPrice[4] : 0;
  // The order matters: AddItem comes last, so the jewel reaches the bag only if there is one and
  // it can be paid. If the bag can't take it, the request is refused before any gold is spent.
  if (!jewel || !CanPay(g, silver, gold) ||
      (gold && !g.AddItem({.mIndex = jewel, .mDuplication = 1}, 0)))
    return g.Send(ID::R_ITEM_HOLE_MINUS_OK, 0, socket);
  Spend(g, silver, gold, {});
  anvil.Change(g, [at = socket](ITEM_FACTOR& item) { item.mSocketInfo[at] = 0; });
  g.Send(ID::R_ITEM_HOLE_MINUS_OK, 1, socket);
}

// The flag true marks requests that carry a fourth number, the bonus slot; without it that number
// would stay unread.
constexpr PracticeRequest kRequests[] = {
    {T::T_ITEM_IMPROVE, Forge<ID::R_ITEM_IMPROVE_OK, Improve, true>},
    {T::T_ITEM_MELT, Forge<ID::R_ITEM_MELT_OK, Melt, true>},
    {T::T_ITEM_UPGRADE, Forge<ID::R_ITEM_UPGRADE_OK, Upgrade>},
    {T::T_ITEM_DOWNGRADE, Forge<ID::R_ITEM_DOWNGRADE_OK, Downgrade>},
    {T::T_ITEM_WAKEUP, Forge<ID::R_ITEM_WAKEUP_OK, WakeUp>},
    {T::T_ITEM_TRANSITION, Forge<ID::R_ITEM_TRANSITION_OK, Transfer>},
    {T::T_ITEM_HOLE, OpenSockets},
    {T::T_ITEM_HOLE_PLUS, SetJewel},
    {T::T_ITEM_HOLE_MINUS, RemoveJewel},
};

}  // namespace

const std::span<const PracticeRequest> ForgeRequests = kRequests;
