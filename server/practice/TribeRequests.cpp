// The offices of the tribes, their safes, and the way into another tribe.
#include <algorithm>

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/RankRecords.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "engine/base/DateTime.h"
#include "server/practice/Bag.h"
#include "server/practice/Gear.h"
#include "server/practice/PracticeRequests.h"

using Election = TribeElection;

namespace {

// The place of a name among those of an office, or -1. An empty name finds a free place.
template <typename Names>
int PlaceOf(const Names& names, const std::string& name) {
  const auto found = std::ranges::find(names, name);
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

// Tribes count from 1 and rows from 0, so tribe 2 gets row 1. The clamp keeps other numbers within
// the rows. The result is a reference, so callers change the realm's own record through it.
auto& Row(auto& rows, const Game& g) {
  return rows[std::clamp(g.me.mTribe[0], 1, 3) - 1];
}

bool IsMaster(const Game& g) {
  return Row(g.realm.tribe.mTribeMaster_1, g) == g.me.mAvatarName;
}

void Register(Game& g, Message&) {
  G_TRIBE_INFO& tribes = g.realm.tribe;
  auto& names = Row(tribes.mTribeVoteName, g);
  const int place = PlaceOf(names, "");
  // Only the registration phase takes candidates, each name once and while a place is free.
  const bool done = tribes.mTribeVoteState == Election::kRegistration && place >= 0 &&
                    g.me.mLevel >= VHTribeUtil::TribeVoteLimitLv &&
                    PlaceOf(names, g.me.mAvatarName) < 0;
  if (done) {
    // Name, level and kills lie in separate arrays and belong together by the same place.
    names[place] = g.me.mAvatarName;
    Row(tribes.mTribeVoteLevel, g)[place] = g.me.mLevel;
    Row(tribes.mTribeVoteKillPlayerPoint, g)[place] = g.me.mKillPlayerPoint[1];
  }
  g.Send(ID::R_REGISTER_TRIBE_VOTE_OK, done ? 0 : 1);
  // The player gets the answer first, then all clients hear the changed record.
  if (done) g.realm.election.Tell(Election::kRegistered, g.me.mTribe[0], place);
}

void Withdraw(Game& g, Message&) {
  auto& names = Row(g.realm.tribe.mTribeVoteName, g);
  const int place = PlaceOf(names, g.me.mAvatarName);
  const bool done = place >= 0 && g.realm.tribe.mTribeVoteState == Election::kRegistration;
  // Clearing the name is enough: the place is free for the next to register, and ChooseMasters
  // passes over places without a name.
  if (done) names[place].clear();
  g.Send(ID::R_CANCEL_REGISTER_TRIBE_VOTE_OK, done ? 0 : 1);
  if (done) g.realm.election.Tell(Election::kWithdrawn, g.me.mTribe[0], place);
}

void Vote(Game& g, Message& m) {
  const int place = m.Get();
  const auto today = engine::DateTime::Now();
  // Year and month make one number that grows across the turn of the year: month 12 of 2000 is
  // 200012, and the next is 200101. A plain comparison thus allows one vote a month.
  const int month = today.Year() * 100 + today.Month();
  const auto& names = Row(g.realm.tribe.mTribeVoteName, g);
  // The place comes from the client, so its range is checked before names[place] is read.
  const bool done = g.realm.tribe.mTribeVoteState == Election::kVoting && place >= 0 &&
                    place < std::ssize(names) && !names[place].empty() &&
                    g.me.mLevel >= VHTribeUtil::TribeVoteLimitLv &&
                    g.Avatar().mTribeVoteDayInfo < month;
  if (done) {
    ++Row(g.realm.tribe.mTribeVotePoint, g)[place];
    // The month is kept with the avatar, so each character of an account has its own vote.
    g.Avatar().mTribeVoteDayInfo = month;
  }
  g.Send(ID::R_DO_TRIBE_VOTE_OK, done ? 0 : 1, month);
  if (done) g.realm.election.Tell(Election::kVoted, g.me.mTribe[0], place);
}

void Appoint(Game& g, Message& m) {
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  auto& names = Row(g.realm.tribe.mTribeMaster_2, g);
  const ZonePlayer* player = g.realm.FindPlayer(name);
  const int place = PlaceOf(names, "");
  // The player must be found in the realm, and that test has to come before its tribe and level
  // are read. The last one keeps a name from taking two places.
  const bool done = IsMaster(g) && player && player->me.mTribe == g.me.mTribe && place >= 0 &&
                    player->me.mLevel >= VHTribeUtil::TribeVoteLimitLv && PlaceOf(names, name) < 0;
  if (done) names[place] = name;
  g.Send(ID::R_SET_TRIBE_SUB_MASTER_OK, done ? 0 : 1);
  if (done) g.realm.election.Tell(Election::kAppointed, g.me.mTribe[0], place);
}

void Dismiss(Game& g, Message& m) {
  const auto name = m.Text<engine::TextCodec::Utf8, 61>();
  auto& names = Row(g.realm.tribe.mTribeMaster_2, g);
  const int place = PlaceOf(names, name);
  // An empty name would match a free place in PlaceOf, so it is refused. The player needn't be
  // found in the realm to be dismissed.
  const bool done = IsMaster(g) && !name.empty() && place >= 0;
  if (done) names[place].clear();
  g.Send(ID::R_OFF_TRIBE_SUB_MASTER_OK, done ? 0 : 1);
  if (done) g.realm.election.Tell(Election::kDismissed, g.me.mTribe[0], place);
}

// ---- The safe

void ShowSafe(Game& g, Message&) {
  g.Send(ID::R_TRIBE_SAFE_INFO_OK, 0, g.realm.safe);
}

void TakeSilver(Game& g, Message& m) {
  constexpr int kPortion = VHGameDef::TRIBE_STORAGE_WITHDRAW_SILVER;
  const int slot = m.Get();
  auto& silver = Row(g.realm.safe.mTribeSafeInfo, g);
  const auto& names = Row(g.realm.tribe.mTribeMaster_2, g);
  const auto free = std::ranges::count(names, "");
  // The master needs enough offices filled: 12 places with 9 empty count as 3. The slot is checked
  // before it is read, and the last condition keeps the purse within its limit without adding
  // first, which could overflow.
  const bool done = IsMaster(g) && std::ssize(names) - free >= VHTribeUtil::WithDrawNeedMemeber &&
                    slot >= 0 && slot < std::ssize(silver) && silver[slot] >= kPortion &&
                    g.Avatar().mInventorySilverMoney <= VHGameDef::MAX_SILVER_AMOUNT - kPortion;
  if (done) {
    silver[slot] -= kPortion;
    g.AddSilver(kPortion);
  }
  g.Send(ID::R_WITHDRAW_TRIBE_SAFE_INFO_OK, done ? 0 : 1);
}

}  // namespace

// Fills the office rows of the three tribe lists from the realm's record: the places of the
// candidates first, then the master, then the holders of the second office. Together they must fit
// into the 23 rows.
void AddOffices(const PracticeRealm& realm, G_RANK_INFO& ranks) {
  std::array<RANK_AVATAR_INFO_FACTOR, 23>* const lists[] = {
      &ranks.mTRIBE_1_MASTER_INFO, &ranks.mTRIBE_2_MASTER_INFO, &ranks.mTRIBE_3_MASTER_INFO};
  const G_TRIBE_INFO& tribes = realm.tribe;
  for (int tribe = 0; tribe < 3; ++tribe) {
    std::vector<std::string> names(tribes.mTribeVoteName[tribe].begin(),
                                   tribes.mTribeVoteName[tribe].end());
    names.push_back(tribes.mTribeMaster_1[tribe]);
    names.insert(names.end(), tribes.mTribeMaster_2[tribe].begin(),
                 tribes.mTribeMaster_2[tribe].end());
    for (std::size_t i = 0; i < names.size(); ++i) {
      // An empty office is skipped but still uses up its index, so the others keep their rows.
      if (names[i].empty()) continue;
      const ZonePlayer* player = realm.FindPlayer(names[i]);
      RANK_AVATAR_INFO_FACTOR& office = (*lists[tribe])[i];
      // The row is written afresh, so somebody who isn't found keeps no guild or mark from before.
      office = {.mTribe_1 = tribe + 1, .mTribe_2 = tribe + 1, .mAvatarName = names[i]};
      // Names without a player get figures from their row: row 2 shows level 115 and 1800 kills.
      office.mLevel = player ? player->me.mLevel : 113 + static_cast<int>(i);
      office.mKillPlayerPoint_3 =
          player ? player->me.mKillPlayerPoint[1] : 900 * static_cast<int>(i);
      if (player) office.mGuildName = player->me.mGuildName;
      if (player) office.mMarkSort = player->me.mGuildMarkSort;
      if (player) office.mMarkColor = player->me.mGuildMarkColor;
    }
  }
}

// The character learns the skills of the new tribe from the start, and wears its gear.
bool JoinTribe(PracticeGame& g, int bag_slot, int tribe) {
  constexpr int kPlainAttack = 299;
  G_AVATAR_INFO& a = g.Avatar();
  // This comes before the item is taken, so a refused change costs nothing.
  if (tribe < 1 || tribe > 3 || tribe == a.mTribe[0]) return false;
  g.TakeFromBag(bag_slot, 1);
  a.mTribe = {tribe, tribe};
  for (ITEM_FACTOR& worn : a.mEquipInfo) {
    constexpr int kAllTribes = 1, kWeaponSlot = 5;
    const VH_ITEM_DATA& row = DataOf(worn.mIndex);
    if (!worn.mIndex || row.mEquipTribe == kAllTribes) continue;
    // The loop has no index, so the weapon slot is recognised by its address.
    const bool is_weapon = &worn == &a.mEquipInfo[kWeaponSlot];
    // A weapon's sort depends on the tribe and has to be translated, while other gear keeps its
    // sort.
    const int same = GearOfTribe(row, is_weapon ? WeaponSort(tribe, a.mWeapon) : row.mSort, tribe);
    // Without a counterpart the result is 0, and the old piece stays on.
    if (same) worn.mIndex = same;  // with all that was made of it
  }
  for (auto& [skill, grade] : a.mSkillInfo) {
    // Each grade gives back one point, so a skill at grade 7 returns 7. This must be added before
    // the grade is cleared.
    a.mSkillPoint += grade;
    skill = grade = 0;
  }
  // What pointed to them would never work again.
  constexpr int kSkill = 1, kHuntSkills = 6;
  // Keys for anything but skills stay as they are.
  for (auto& key : a.mItemHotkeyInfo)
    if (key[0] == kSkill) key = {};
  // Only the first six entries are cleared, and the other hunt settings remain.
  std::fill_n(a.mAutoHuntInfo.begin(), kHuntSkills, 0);
  a.mSkillHotkeyInfo = {};
  // Each weapon has five keys in a row, so the plain attack goes to keys 0, 5 and 10.
  for (const int weapon : {0, 1, 2}) a.mSkillHotkeyInfo[weapon * 5] = kPlainAttack;
  return true;
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_REGISTER_TRIBE_VOTE, Register},
    {T::T_CANCEL_REGISTER_TRIBE_VOTE, Withdraw},
    {T::T_DO_TRIBE_VOTE, Vote},
    {T::T_SET_TRIBE_SUB_MASTER, Appoint},
    {T::T_OFF_TRIBE_SUB_MASTER, Dismiss},
    {T::T_DEMAND_TRIBE_SAFE_INFO, ShowSafe},
    {T::T_WITHDRAW_TRIBE_SAFE_INFO, TakeSilver},
};
const std::span<const PracticeRequest> TribeRequests = kRequests;
