// Growth and settings of a character. What changed is reported before the request is confirmed.
#include <algorithm>

#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

// Spends points on the four stats or takes all of them back. The message always holds four
// numbers, which a reset ignores.
static void UseStatPoint(Game& g, Message& m) {
  constexpr int kReset = 2, kFreeBelow = 50, kPrice = 3000;
  const int sort = m.Get();
  const auto points = m.Get<std::array<int, 4>>();
  auto& a = g.Avatar();
  // A reset is free below level 50. From there on the gold is taken before any stat changes, and
  // without enough of it nothing happens.
  if (sort == kReset && a.mLevel >= kFreeBelow) {
    if (a.mGoldMoney < kPrice) return g.Send(ID::R_USE_STAT_POINT_OK, 1, 0);
    g.AddGold(-kPrice);
  }
  int* const stats[] = {&a.mVitality, &a.mKi, &a.mStrength, &a.mWisdom};
  for (int i = 0; i < 4; ++i) {
    if (sort == kReset) {
      // Each stat falls back to 10 and the rest is returned: 35 gives back 25 points.
      a.mStatPoint += *stats[i] - 10;
      *stats[i] = 10;
    } else if (points[i] > 0 && points[i] <= a.mStatPoint) {
      // Each stat is checked against what the ones before have left. With 5 points, a request for
      // 3, 4, 2 and 0 grants 3, skips the 4 because only 2 are left, and grants the 2.
      a.mStatPoint -= points[i];
      *stats[i] += points[i];
    }
  }
  g.Send(ID::R_STAT_POINT, a.mStatPoint, a.mVitality, a.mKi, a.mStrength, a.mWisdom);
  // Must follow the changes above, since it works with the new stats.
  g.FitVitals();
  g.Send(ID::R_USE_STAT_POINT_OK, 0, 0);
}

static void UseSkillPoint(Game& g, Message& m) {
  const auto [points, skill] = m.Get<std::array<int, 2>>();
  // Learn does the checking and the spending; its answer only becomes 0 for done or 1 for refused.
  g.Send(ID::R_USE_SKILL_POINT_OK, g.Learn(skill, points) ? 0 : 1, skill);
}

static void SetItemHotkey(Game& g, Message& m) {
  constexpr int kClear = 0, kToggle = 3;
  const auto [key, kind, index, automatic] = m.Get<std::array<int, 4>>();
  auto& keys = g.Avatar().mItemHotkeyInfo;
  const bool possible = key >= 0 && key < static_cast<int>(keys.size());
  if (possible) {
    // A toggle changes only the automatic flag and leaves what lies on the key. Any other kind
    // replaces the whole entry, and kClear empties it.
    if (kind == kToggle) {
      keys[key][2] = automatic;
    } else {
      keys[key] =
          kind == kClear ? std::array<int, 4>{} : std::array<int, 4>{kind, index, automatic, 0};
    }
    g.Send(ID::R_ITEM_HOTKEY_INFO, key, keys[key]);
  }
  g.Send(ID::R_SET_ITEM_HOTKEY_OK, possible ? 0 : 1, key, kind, index, automatic, 0);
}

static void SetSkillHotkey(Game& g, Message& m) {
  constexpr int kKeysOfWeapon = 5;
  const auto [key, skill] = m.Get<std::array<int, 2>>();  // the key is counted from 1
  const int weapon = g.Avatar().mWeapon;
  // The weapon is checked as well, because without one the place would be negative: weapon 0 and
  // key 1 would give -5.
  const bool possible = key >= 1 && key <= kKeysOfWeapon && weapon >= 1 && weapon <= 3;
  if (possible) {
    // The keys of the three weapons lie one after the other, five each: weapon 2 and key 3 give
    // place 7.
    const int place = (weapon - 1) * kKeysOfWeapon + key - 1;
    g.Avatar().mSkillHotkeyInfo[place] = skill;
    g.Send(ID::R_SKILL_HOTKEY_INFO, place, skill);
  }
  g.Send(ID::R_SET_SKILL_HOTKEY_OK, possible ? 0 : 1, key, skill);
}

// The gifts of a day come by mail, and only once; the week's board has one a day.
static void Attend(Game& g, Message& m) {
  constexpr int kLongBoard = 1, kFirstOfWeek = 101, kMostDays = 21;
  const auto [order, board] = m.Get<std::array<int, 2>>();
  const bool is_long = board == kLongBoard;
  // References to the date and count of the chosen board, so that the rest serves both boards and
  // writes back to the right one.
  int& date = is_long ? g.member.mAttendanceDate : g.member.mEventAttendanceDate;
  int& count = is_long ? g.member.mAttendanceCount : g.member.mEventAttendanceCount;
  const auto country = VHRegionUtil::GET_COUNTRY_CODE(g.Avatar().mWorldNumber);
  // The day is that of the country of the character's world, so it changes at midnight there.
  const int today = VHTimeUtil::GetDateTo8Int(VHTimeUtil::GetServerTime(country));
  const VH_ATTEND_CHECK_DATA* gifts = nullptr;
  // Both boards share one table: the long one has rows 1 to 21, the week's begins at 101, so its
  // day 3 is row 103. A day without a row leaves gifts null and is refused.
  if (order >= 1 && order <= kMostDays)
    VHAttendCheckDataTable::TRY_GET_ATTEND_CHECK_DATA(is_long ? order : kFirstOfWeek + order - 1,
                                                      gifts);
  // The first day begins anew: the client knows when an event does.
  const bool is_due = date != today && (order == 1 || order == count + 1);
  if (!is_due || !gifts) return g.Send(ID::R_ATTENDANCE_OK, 1, date, count, board);
  std::vector<ITEM_FACTOR> due;
  for (const auto* gift : {&gifts->mRewardItem_1, &gifts->mRewardItem_2, &gifts->mRewardItem_3,
                           &gifts->mRewardItem_4, &gifts->mRewardItem_5}) {
    const auto [item, amount] = *gift;
    // The long board gives all items up to the first empty one, the other only the first.
    if (!item || (!is_long && !due.empty())) break;
    due.push_back({item, amount});
  }
  // Asked for all gifts together before the first is sent, or a nearly full mailbox would get a
  // part of them and the day would stay open.
  if (!g.CheckRoomForMail(static_cast<int>(due.size())))
    return g.Send(ID::R_ATTENDANCE_OK, 1, date, count, board);
  for (const ITEM_FACTOR& gift : due) g.SendMail("ATTENDANCE_REWARD", gift);
  // From here on the day counts as taken. Day 1 sets the count back to 1, whatever it was.
  date = today;
  count = order;
  g.Send(ID::R_ATTENDANCE_OK, 0, date, count, board);
}

// None has been given out.
static void UseCoupon(Game& g, Message& m) {
  g.Confirm(T::T_USE_COUPON, m, 1);
}

// The item is used up; the set's own entry remembers its place.
static void RegisterForCollection(Game& g, Message& m) {
  const auto [index, bag_slot, socket] = m.Get<std::array<int, 3>>();
  auto& entries = g.Avatar().mWeaponCollection;
  auto entry = std::ranges::find(entries, index, &WEAPON_COLLECTION::mIndex);
  // A set without an entry gets the first free one, whose index is 0. If there is none, entry
  // stays at the end.
  if (entry == entries.end()) entry = std::ranges::find(entries, 0, &WEAPON_COLLECTION::mIndex);
  // An index of 0 would match a free entry and must be refused. The end is tested before entry is
  // read, and a place already filled doesn't use up a second item.
  const bool possible = index > 0 && socket >= 0 && socket < 6 && entry != entries.end() &&
                        entry->mSocket[socket] == 0 && Has(g.Avatar().mInventoryInfo, bag_slot);
  if (possible) {
    g.TakeFromBag(bag_slot, 1);
    entry->mIndex = index;
    entry->mSocket[socket] = 1;
    g.Send(ID::R_WEAPON_COLLECTION, static_cast<int>(entry - entries.begin()), index, int{socket});
  }
  g.Send(ID::R_REGISTER_WEAPON_COLLECTION_OK, possible ? 0 : 1);
}

// ---- Settings, which the character keeps

static void SetAutoHunt(Game& g, Message& m) {
  const auto [setting, value] = m.Get<std::array<int, 2>>();
  auto& settings = g.Avatar().mAutoHuntInfo;
  // Numbers outside the array are refused, as they come straight from the client.
  const bool possible = setting >= 0 && setting < std::ssize(settings);
  if (possible) settings[setting] = value;
  g.Send(ID::R_SET_AUTO_HUNT_INFO_OK, possible ? 0 : 1, setting, value);
}

static void SetAutoRecovery(Game& g, Message& m) {
  auto& a = g.Avatar();
  // Read straight into the avatar, so the reply repeats what is now stored.
  m.Read(a.mAutoRecoveryLifeRatio, a.mAutoRecoveryManaRatio);
  g.Send(ID::R_AUTO_RECOVERY_RATIO_OK, 0, a.mAutoRecoveryLifeRatio, a.mAutoRecoveryManaRatio);
}

static void SetCommunityOption(Game& g, Message& m) {
  constexpr int kGuildFlag = 4;
  const auto [option, value] = m.Get<std::array<int, 2>>();
  auto& a = g.Avatar();
  if (option >= 0 && option < std::ssize(a.mCommunityOptionInfo))
    a.mCommunityOptionInfo[option] = value;
  // The flag is seen by others, so it is also kept in the player's public record and told to the
  // zone. Outside a zone it is only stored.
  if (option == kGuildFlag) {
    a.mGuildFlagState = g.me.mGuildFlagState = value;
    if (g.zone)
      g.zone->Tell(ID::R_OBJECT_GUILD_FLAG_STATE, g.name.index, g.name.unique, int{value});
  }
  g.Send(ID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, option, value);
}

static void ShowCostume(Game& g, Message& m) {
  // The number from the message goes to the public record first and from there to the avatar, so
  // both always agree.
  const int shown = g.Avatar().mCostumeViewState = g.me.mCostumeViewState = m.Get();
  if (g.zone) g.zone->Tell(ID::R_OBJECT_COSTUME_STATE, g.name, shown);
  g.Send(ID::R_CHANGE_COSTUME_USE_STATE_OK, 0, shown);
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_REGISTER_WEAPON_COLLECTION, RegisterForCollection},
    {T::T_USE_STAT_POINT, UseStatPoint},
    {T::T_USE_SKILL_POINT, UseSkillPoint},
    {T::T_SET_ITEM_HOTKEY, SetItemHotkey},
    {T::T_SET_SKILL_HOTKEY, SetSkillHotkey},
    {T::T_SET_AUTO_HUNT_INFO, SetAutoHunt},
    {T::T_AUTO_RECOVERY_RATIO, SetAutoRecovery},
    {T::T_SET_COMMUNITY_OPTION_INFO, SetCommunityOption},
    {T::T_CHANGE_COSTUME_USE_STATE, ShowCostume},
    {T::T_ATTENDANCE, Attend},
    {T::T_USE_COUPON, UseCoupon},
};
const std::span<const PracticeRequest> GrowthRequests = kRequests;
