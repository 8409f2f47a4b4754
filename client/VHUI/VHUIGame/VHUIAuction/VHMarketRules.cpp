/*
 * Decides which goods the market takes, which listings are shown and in what order, and how the
 * time left is put into words. It keeps no state: the answers come from the arguments, the clock,
 * the bag and the tables of ItemFilter. The same listing can therefore get another answer a moment
 * later.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using VHUIDT::AUCTION_INFO;

bool VHMarketRules::HasExpired(const AUCTION_INFO& listing) {
  return VHTimeUtil::GetRemainTime(listing.tPeriod).count() <= 0;
}

int VHMarketRules::RemainMinutes(const AUCTION_INFO& listing) {
  using std::chrono::minutes;
  // The cast cuts toward zero, so 119 seconds count as 1 minute.
  return static_cast<int>(
      std::chrono::duration_cast<minutes>(VHTimeUtil::GetRemainTime(listing.tPeriod)).count());
}

// From a day on, whole days are enough: 1500 minutes give 1 day. 90 minutes give 1 hour and 30
// minutes, 59 give minutes alone, 1 gives kSoon, and 0 or less kEnded.
std::string VHMarketRules::RemainText(const AUCTION_INFO& listing) {
  constexpr int kHour = 60, kDay = 24 * kHour, kEnded = 2544_str, kSoon = 94000_str;
  const auto part = [](int text, int number) {
    return engine::Format(VHStringTable::Get(text), number);
  };
  const int left = RemainMinutes(listing);
  if (left < 2) return VHStringTable::Get(left < 1 ? kEnded : kSoon);
  if (left >= kDay) return part(10344_str, left / kDay);
  const std::string minutes = part(10346_str, left % kHour);
  return left < kHour ? minutes : part(10351_str, left / kHour) + minutes;
}

std::vector<AUCTION_INFO> VHMarketRules::Select(const std::vector<AUCTION_INFO>& listings,
                                                const ItemFilter& filter, bool isAscending) {
  std::vector<AUCTION_INFO> chosen;
  std::ranges::copy_if(listings, std::back_inserter(chosen), [&](const AUCTION_INFO& listing) {
    return filter.IsFilterItem(listing.tItemFactor) && !HasExpired(listing);
  });
  // The operands are swapped rather than the result negated, so equal prices compare false both
  // ways, as the sort demands.
  std::ranges::stable_sort(chosen, [=](const AUCTION_INFO& a, const AUCTION_INFO& b) {
    return isAscending ? a.tGoldMoney < b.tGoldMoney : b.tGoldMoney < a.tGoldMoney;
  });
  return chosen;
}

bool VHMarketRules::IsAuctionItem(VHItemRow data) {
  // The grade matters for weapons and armour alone; other goods need only be unbound and of a
  // traded sort.
  const bool isGear = VHItemUtil::IsWeaponItem(data.Sort()) || VHItemUtil::IsArmorItem(data.Sort());
  return data && !VHItemUtil::IsBindItem(data) && ItemFilter::IsTraded(data.Sort()) &&
         !(isGear && IsBetween(data.Grade(), 1, 2));
}

int VHMarketRules::WhyNotReceived(int otherwise) {
  return VHInvenUtil::GetEmptySlotCountInInven() == 0 ? VHStrID::BAG_FULL : otherwise;
}
