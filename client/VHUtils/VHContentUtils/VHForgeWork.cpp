/*
 * Decides what can be done with the things laid on a forge tab, what it costs, what the player is
 * told and what is sent to the server. RulesOf holds a row of functions for each tab, and the
 * public methods do the shared checks before they call into that row. PlaceOf and RefusalOf serve
 * the laying on; CanStart, Start and Obstacle judge the step; Send only passes the slots on, so
 * the checks have to come before it. The methods for five steps read the enhancement table
 * directly, without the tab's rules.
 */
#include "client/VHUtils/VHContentUtils/VHForgeWork.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHDownWardUtil.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemTransferUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHRefineUtil.h"
#include "client/VHUtils/VHContentUtils/VHUpWardUtil.h"
#include "client/VHUtils/VHContentUtils/VHWakeUpUtil.h"
#include "engine/base/Format.h"

namespace {

using Work = VHForgeWork;
using Cost = Work::Cost;
using Answer = VHForgeAnswer;
using Net = VH_NETWORK_OBJECT;

constexpr int kDivine = 4;

std::string Text(int id) {
  return VHStringTable::Get(id);
}
// An item without a row counts as step 0, which fails the test for step 2 in RefusalOf.
int StepOf(VHItemRow item) {
  return item ? item->mSinStep[0] : 0;
}
bool IsSameSlot(const VHSlotRef& a, const VHSlotRef& b) {
  return a.Place == b.Place && a.Slot == b.Slot;
}

// ---- Enhance

bool IsSafe(const Work& work) {  // the next step can't destroy the object
  // One of the three is enough. A level without a row has the rate -1, which doesn't count as
  // zero.
  return VHEnhanceUtil::EnhanceDestoryRate(work.Object.Item.mImprove) == 0 ||
         VHEnhanceUtil::IsPreventMaterial(work.Material.Item.mIndex) ||
         VHItemUtil::IsBindItem(work.Object.Item);
}

Answer StartEnhance(const Work& work) {
  if (work.IsCompleted()) return {Answer::FORBID, Text(13064_str)};
  if (IsSafe(work)) return {Answer::GO, {}};
  return {Answer::ASK, Text(12777_str), true};
}

// ---- Refine

// The object comes first; what is laid on it of the same kind is used up.
bool IsSecondItem(const Work& work, const VHSlotRef& item) {
  // While there is no object, nothing is a second item, so the first one tapped becomes the
  // object. The object's own slot is left out so that an item can't be used up on itself.
  return work.Object && !IsSameSlot(work.Object, item);
}

Answer StartMelt(const Work& work) {
  const ITEM_FACTOR& material = work.Material.Item;
  if (work.IsCompleted()) return {Answer::FORBID, Text(10431_str)};
  // The material is lost in refining, so one that carries enhancement, refining, sockets or jewels
  // needs a yes first.
  const bool isGrown =
      material.mImprove > 0 || material.mMelt > 0 || material.mSocketCount > 0 ||
      std::ranges::any_of(material.mSocketInfo, [](int jewel) { return jewel > 0; });
  if (isGrown) return {Answer::ASK, Text(95799_str), true};
  return {Answer::GO, {}};
}

// ---- Up and down

Answer StartUpWard(const Work& work) {
  const int level = VHUpWardUtil::GetUpWardNextLevel(work.Object.Item);
  // This comes before the ISUpWardOK test so that an avatar of too low a level reads that reason
  // and not the general one.
  if (level > VH_GLOBAL_DATA::CUR_AVATAR().mLevel) return {Answer::FORBID, Text(12825_str)};
  // No next level gives an empty answer: the tap does nothing, as RefusalOf already has a text for
  // such an object.
  if (level == -1) return {};
  if (!VHUpWardUtil::ISUpWardOK(work.Object.Item)) return {Answer::FORBID, Text(12821_str)};
  return {Answer::GO, {}};
}

// Too low a level is told by a tap.
bool CanAskForUpWard(const Work& work) {
  // An item whose next level is above the avatar's stays open here, so that IsCompleted doesn't
  // rule it out and StartUpWard can name the reason.
  return VHUpWardUtil::ISUpWardOK(work.Object.Item) ||
         VHUpWardUtil::GetUpWardNextLevel(work.Object.Item) > VH_GLOBAL_DATA::CUR_AVATAR().mLevel;
}

// The level that an avatar must have passed before an item of that divine step comes down; -1: any.
int LevelLimitOf(int step) {
  const VH_CONTENT_DATA* limits = nullptr;
  if (!VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::SIN_ITEM_LEVEL_LIMIT, limits) ||
      !limits->mActive)
    return -1;
  // Steps count from 1 and the list from 0: step 1 reads entry 0.
  return ElementOr(limits->mIParams1, step - 1, -1);
}

Answer StartDownWard(const Work& work) {
  const VHItemRow row = work.Object.Item;
  const int myLevel = VH_GLOBAL_DATA::CUR_AVATAR().mLevel;
  // An item the avatar's level already reaches has no need to come down. This is asked first, so
  // it wins over the other reasons.
  if (row->mLevel <= myLevel) return {Answer::REFUSE, Text(991165_str)};
  if (!VHDownWardUtil::ISDownWardOK(row)) return {Answer::FORBID, Text(12822_str)};
  const int step = StepOf(row), limit = LevelLimitOf(step);
  // The avatar must be above the limit, not at it: with a limit of 120, level 120 is refused and
  // 121 goes on.
  if (limit >= 0 && myLevel <= limit)
    return {Answer::REFUSE, engine::Format(Text(96710_str), step, VHPCUtil::GetLevelText(limit))};
  return {Answer::GO, {}};
}

// ---- Awaken and pass on

Cost WakeUpPrice(const Work& work) {
  Cost cost;
  // The price hangs on the material alone, which is why this tab names none before a material lies
  // there.
  cost.Amount = VHWakeUpUtil::GetWakeupPrice(work.Material.Item.mIndex, cost.IsGold);
  return cost;
}

Answer StartWakeUp(const Work& work) {
  if (!VHWakeUpUtil::ISWakeUpOk(work.Object.Item)) return {Answer::FORBID, Text(96102_str)};
  return {Answer::GO, {}};
}

Answer StartTransfer(const Work& work) {
  // Unless both items are of grade 4 the tap does nothing. Otherwise it always asks, because an
  // item may be lost.
  if (VHItemRow(work.Object.Item).Grade() != kDivine ||
      VHItemRow(work.Material.Item).Grade() != kDivine)
    return {};
  return {Answer::ASK, Text(96712_str), true};
}

// ---- The tabs

struct Tab {
  // Used by PlaceOf to tell a material from an object, so it may look at what already lies on the
  // tab.
  bool (*isMaterial)(const Work&, const VHSlotRef& item);
  bool (*isOpen)(const Work&);  // the object can take the step
  bool needsMaterial;           // for the price
  Cost (*price)(const Work&);
  Answer (*start)(const Work&);
  // Object in the equipment or else in the bag, material, bonus; -1: none.
  bool (*send)(Net&, int worn, int bag, int material, int bonus);
};

// For tabs whose materials are known by index alone. The unused Work parameter is there to fit
// Tab::isMaterial.
template <class Table>
bool IsListed(const Work&, const VHSlotRef& item) {
  return Table::IsMaterialItem(item.Item.mIndex);
}

const Tab& RulesOf(VHEnum::E_FORGE_TYPE type) {
  // The forge type is the index, so the rows must keep the order of the enum. The row for jewels
  // holds only null pointers: on that tab no method that goes through these rules may be called.
  static constexpr Tab kTabs[] = {
      {IsListed<VHItemEnhanceDataTable>,
       [](const Work& w) { return VHEnhanceUtil::IsEnhanceOK(w.Object.Item.mImprove); }, true,
       [](const Work& w) -> Cost {
         return {VHEnhanceUtil::EnhancePrice(w.Object.Item.mImprove, w.Material.Item.mIndex)};
       },
       StartEnhance,
       [](Net& net, int worn, int bag, int material, int) {
         return net.T_ITEM_IMPROVE(worn, bag, material, -1);
       }},
      {[](const Work& w, const VHSlotRef& item) {
         // Object and material are both equipment here, so the table can't tell them apart; what
         // lies there already decides.
         return VHItemRow(item.Item).Grade() == 3 && IsSecondItem(w, item);
       },
       [](const Work& w) { return VHRefineUtil::IsRefineOK(w.Object.Item.mMelt); }, true,
       [](const Work& w) -> Cost { return {VHRefineUtil::RefinePrice(w.Object.Item)}; }, StartMelt,
       [](Net& net, int worn, int bag, int material, int bonus) {
         return net.T_ITEM_MELT(worn, bag, material, bonus);
       }},
      {IsListed<VHItemUpwardDataTable>, CanAskForUpWard, false,
       [](const Work& w) -> Cost { return {VHUpWardUtil::UpWardPrice(w.Object.Item)}; },
       StartUpWard,
       [](Net& net, int worn, int bag, int material, int) {
         return net.T_ITEM_UPGRADE(worn, bag, material);
       }},
      {IsListed<VHItemDownwardDataTable>,
       // A tap tells whatever stands in the way.
       [](const Work& w) { return VHDownWardUtil::DownWardPrice(w.Object.Item) != -1; }, false,
       [](const Work& w) -> Cost { return {VHDownWardUtil::DownWardPrice(w.Object.Item)}; },
       StartDownWard,
       [](Net& net, int worn, int bag, int material, int) {
         return net.T_ITEM_DOWNGRADE(worn, bag, material);
       }},
      {},  // jewels
      {IsListed<VHItemWakeUpDataTable>,
       [](const Work& w) { return VHWakeUpUtil::ISWakeUpOk(w.Object.Item); }, true, WakeUpPrice,
       StartWakeUp,
       [](Net& net, int worn, int bag, int material, int) {
         return net.T_ITEM_WAKEUP(worn, bag, material);
       }},
      {[](const Work& w, const VHSlotRef& item) {
         return IsSecondItem(w, item) &&
                VHItemTransferUtil::ISTansferUpOkCondition(w.Object.Item, item.Item);
       },
       [](const Work& w) {
         // Unlike on the other tabs, the material counts too, so IsCompleted can change when
         // another material is laid on.
         return VHItemTransferUtil::ISTansferUpOkCondition(w.Object.Item, w.Material.Item);
       },
       true, [](const Work&) -> Cost { return {VHItemTransferUtil::GetTransferPrice()}; },
       StartTransfer,
       [](Net& net, int worn, int bag, int material, int) {
         return net.T_ITEM_TRANSITION(worn, bag, material);
       }},
  };
  return kTabs[static_cast<int>(type)];
}

}  // namespace

VHForgeWork::E_PLACE VHForgeWork::PlaceOf(const VHSlotRef& item) const {
  const bool isMelt = Tab == VHEnum::E_FORGE_TYPE::MELT;
  // The bonus item is looked for first, as otherwise it would fall through to the object's place.
  if (isMelt && item.Item.mIndex == VHRefineUtil::All_SUCCESS_ITEM) return BONUS;
  // Only things in the bag can be materials; Send depends on this when it passes the bare slot of
  // the material.
  if (item.Place == VHSlotRef::BAG && RulesOf(Tab).isMaterial(*this, item)) return MATERIAL;
  // Whatever is no material is taken as the object, unless it already lies there as the material.
  // When refining, that happens if a material lies there without an object and is tapped again.
  return Material && IsSameSlot(Material, item) ? NOWHERE : OBJECT;
}

int VHForgeWork::RefusalOf(VHItemRow object) const {
  if (Tab == VHEnum::E_FORGE_TYPE::UpWard)
    return VHUpWardUtil::GetUpWardNextLevel(object) == -1 ? 12821_str : 0;
  if (Tab != VHEnum::E_FORGE_TYPE::TRANSFER) return 0;
  if (StepOf(object) < 2) return 96708_str;
  // Without a material there is nothing to compare yet, so the object is let through.
  const bool fits = !Material || VHItemTransferUtil::ISTansferUpOkCondition(object, Material.Item);
  return fits ? 0 : 96705_str;
}

bool VHForgeWork::IsCompleted() const {
  // No object also counts as completed. Callers that must tell the two apart check IsFull first.
  return !Object || !RulesOf(Tab).isOpen(*this);
}

VHForgeWork::Cost VHForgeWork::Price() const {
  const auto& rules = RulesOf(Tab);
  // The empty Cost has the amount -1, which stands for no price.
  if (!Object || (rules.needsMaterial && !Material)) return {};
  return rules.price(*this);
}

bool VHForgeWork::Cost::CanPay() const {
  return IsGold ? VHInvenUtil::HaveEnoughGoldMoney(Amount)
                : VHInvenUtil::HaveEnoughSilverMoney(Amount);
}

bool VHForgeWork::CanStart() const {
  if (!IsFull() || IsCompleted()) return false;
  // On the refining tab only the amount 0 stops the step, and -1 goes on to CanPay. On the other
  // tabs -1 stops it.
  const Cost cost = Price();
  // Without a price for its grade an item can still be refined: the server decides.
  if (cost.Amount == (Tab == VHEnum::E_FORGE_TYPE::MELT ? 0 : -1)) return false;
  return cost.CanPay();
}

VHForgeAnswer VHForgeWork::Start() const {
  // IsFull only looks at the places. The rows are checked as well because a start function such as
  // StartDownWard reads through them without a test.
  if (!IsFull() || !VHItemRow(Object.Item) || !VHItemRow(Material.Item)) return {};
  return RulesOf(Tab).start(*this);
}

int VHForgeWork::Obstacle(int steps) const {
  if (!IsFull()) return 98106_str;
  // The bag or equipment may have changed since the things were laid on. The bonus is optional, so
  // it is checked only if there is one.
  if (!Object.StillThere() || !Material.StillThere() || (Bonus && !Bonus.StillThere()))
    return VHStrID::NOT_NOW;
  const bool isEnhance = Tab == VHEnum::E_FORGE_TYPE::ENHANCE;
  // Only enhancing can ask for several steps: five steps with three stones left give the text, one
  // step gives 0.
  return isEnhance && Material.CountNow() < steps ? 98105_str : 0;
}

bool VHForgeWork::Send() const {
  // The object goes out as a pair of which one is -1: worn in slot 3 it is sent as 3 and -1, in
  // bag slot 3 as -1 and 3. A missing bonus becomes -1 too.
  const auto slot = [](const VHSlotRef& item, VHSlotRef::E_PLACE place) {
    return item.Place == place ? item.Slot : -1;
  };
  return RulesOf(Tab).send(Net::Instance(), slot(Object, VHSlotRef::EQUIP),
                           slot(Object, VHSlotRef::BAG), Material.Slot,
                           slot(Bonus, VHSlotRef::BAG));
}

// ---- Enhancing

int VHForgeWork::RiskText() const {
  if (IsCompleted() || !VHItemRow(Object.Item)) return 0;
  const int material = Material.Item.mIndex;
  if (VHEnhanceUtil::EnhanceDestoryRate(Object.Item.mImprove) == 0) return 12776_str;
  if (VHItemUtil::IsBindItem(Object.Item)) return 98110_str;
  // IsPreventMaterial is also true for this stone, so its own text has to be chosen before the
  // general one.
  if (VHEnhanceUtil::IsManYunBeockGum(material)) return 12948_str;
  return VHEnhanceUtil::IsPreventMaterial(material) ? 12778_str : 12777_str;
}

bool VHForgeWork::CanStartFive() const {
  if (!IsFull() || IsCompleted() || Material.CountNow() < MOST_STEPS) return false;
  // Five int prices can exceed an int, so the sum has 64 bits.
  std::int64_t sum = 0;
  for (int i = 0; i < MOST_STEPS; ++i) {
    const int level = Object.Item.mImprove + i;
    // If the third step is closed, only two prices are added, yet the test above still wants five
    // stones.
    if (!VHEnhanceUtil::IsEnhanceOK(level)) break;  // the run ends there
    const int price = VHEnhanceUtil::EnhancePrice(level, Material.Item.mIndex);
    if (price == -1) return false;
    sum += price;
  }
  return sum <= VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney;
}

VHForgeAnswer VHForgeWork::StartFive() const {
  if (!IsFull() || !VHItemRow(Object.Item)) return {};
  if (IsCompleted()) return {VHForgeAnswer::FORBID, Text(13064_str)};
  // An item at 7 gets its fifth step at 11, if all steps before succeed.
  const int last = Object.Item.mImprove + MOST_STEPS - 1;  // the riskiest
  // A preventing stone counts only if there are enough for all five steps. With such a stone the
  // binding isn't looked at, so a bound item with four of them still leads to the question.
  const bool isSafe = VHEnhanceUtil::EnhanceDestoryRate(last) == 0 ||
                      (VHEnhanceUtil::IsPreventMaterial(Material.Item.mIndex)
                           ? Material.CountNow() >= MOST_STEPS
                           : VHItemUtil::IsBindItem(Object.Item));
  if (isSafe) return {VHForgeAnswer::GO, {}};
  return {VHForgeAnswer::ASK, Text(98107_str), true};
}
