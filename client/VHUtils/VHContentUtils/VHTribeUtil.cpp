/*
 * Tells who holds office in a tribe, how tribes are named and coloured, where their stones stand
 * and how they rank by points. Offices come from two sources: G_TRIBE_INFO decides who is master,
 * sub-master or candidate, while the rankings kept by the network object supply guild, level and
 * kills. Stone functions turn a holder into a zone and then into a coloured map name. Ranking
 * feeds the tribe buffs, which are chosen by level first and rank second.
 */
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"

#include <algorithm>
#include <span>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using G = VH_GLOBAL_DATA;

namespace {

// What is shown for a tribe; the position in kTribes is the tribe number, from 0 to 4.
struct TribeInfo {
  int name, color_name, stone_name;  // string ids
  std::string_view color;
};
constexpr TribeInfo kTribes[] = {
    {10518_str, 10149_str, 120245_str, ""},  // nobody's
    {10518_str, 10149_str, 120242_str, "#81B6FFFF"},
    {10519_str, 10150_str, 120243_str, "#C7B6FFFF"},
    {10520_str, 10151_str, 120244_str, "#CE4C59FF"},
    {12192_str, 12224_str, 120242_str, ""},  // switched off
};
const TribeInfo& InfoOf(int tribe) {
  // A number outside the table is presented as tribe 1, so the index stays valid.
  return kTribes[IsBetween(tribe, 0, 4) ? tribe : 1];
}

// Three icons lie in a row, one per tribe. From 510001, tribe 2 gets 510002, and a number other
// than 2 or 3 gets the first.
int IconOf(int firstIcon, int tribe) {
  return firstIcon + (IsOneOf(tribe, 2, 3) ? tribe - 1 : 0);
}

int MyTribe() {
  return G::CUR_AVATAR().RealTribe();
}
const std::string& MyName() {
  return G::CUR_AVATAR().mAvatarName;
}

// An empty name is refused first, as it would otherwise match an empty entry in the list.
bool IsAmong(std::string_view name, std::span<const std::string> names) {
  return !name.empty() && std::ranges::find(names, name) != names.end();
}
// The same for the names of one tribe.
template <class Names>
bool IsAmong(std::string_view name, const Names& byTribe, int tribe) {
  // The range check must come before the index, which counts from 0.
  return IsBetween(tribe, 1, 3) && IsAmong(name, std::span(byTribe[tribe - 1]));
}

// The office holders of a tribe in the rankings that came last: candidates, the master,
// sub-masters.
constexpr std::size_t kMaster = VHTribeUtil::TribeVoteMaxCandidateCount;
// Gives a view of the rows inside the network object, not a copy. It is empty without a valid
// network object or for a tribe outside 1 to 3.
std::span<const RANK_AVATAR_INFO_FACTOR> OfficesOf(int tribe) {
  if (!VH_NETWORK_OBJECT::IsValid()) return {};
  const G_RANK_INFO& ranks = VH_NETWORK_OBJECT::Instance().mG_RANK_INFO_FOR_PACKET;
  switch (tribe) {
    case 1:
      return ranks.mTRIBE_1_MASTER_INFO;
    case 2:
      return ranks.mTRIBE_2_MASTER_INFO;
    case 3:
      return ranks.mTRIBE_3_MASTER_INFO;
    default:
      return {};
  }
}

// The row of a name among `count` offices from `first` on; an empty one if it isn't there.
const RANK_AVATAR_INFO_FACTOR& FindOffice(int tribe, std::string_view name, std::size_t first,
                                          std::size_t count) {
  // One shared empty row stands in for a missing one, so callers can read its fields without a
  // null check.
  static const RANK_AVATAR_INFO_FACTOR kNone;
  const auto offices = OfficesOf(tribe);
  // Taking a subspan that starts behind the end of an empty list would be undefined. A list that
  // isn't empty must reach at least to the end of the part asked for.
  if (offices.empty()) return kNone;
  const auto* found = FirstRow(offices.subspan(first, count),
                               [&](const auto& office) { return office.mAvatarName == name; });
  return found ? *found : kNone;
}

// The zones where a stone stands, by its holder.
constexpr int kStone1[] = {2, 8, 13}, kStone2[] = {3, 7, 13}, kStone3[] = {3, 8, 12};
// Holders count from 1: the first stone held by tribe 2 stands in zone 8. The subtraction is done
// in 64 bits so that it can't overflow, and a holder without an entry gives -1.
int StoneZone(const int (&zones)[3], int holder) {
  return ElementOr(zones, std::int64_t{holder} - 1, -1);
}
// The colour follows the holder. Holder 0 leaves the map name plain, and one outside 0 to 3 makes
// the whole text empty.
std::string StonePlace(int holder, int zone) {
  return VHTribeUtil::GetTribeColorWithName(holder, VHZoneUtil::GetMapName(zone));
}

}  // namespace

// Takes year and month from the server's clock, so the result lies in the server's current month
// even if that day has passed.
engine::DateTime VHTribeUtil::ElectionDay(int day, int hour, int minute) {
  const engine::DateTime now = VHTimeUtil::GetServerTime();
  return {now.Year(), now.Month(), day, hour, minute};
}

bool VHTribeUtil::IsTribeMaster() {
  // Compares with 1 because a sub-master gives 2, which would also count as true.
  return CheckIfPCIsTribeMaster(MyTribe(), MyName()) == 1;
}
bool VHTribeUtil::IsTribeSubMaster() {
  return IsAmong(MyName(), G::G_TRIBE_INFO.mTribeMaster_2, MyTribe());
}
bool VHTribeUtil::IsTribeMasterCandidate() {
  return IsAmong(MyName(), G::G_TRIBE_INFO.mTribeVoteName, MyTribe());
}

// Gives 1 for the master, 2 for a sub-master and 0 for anybody else. The master is checked first,
// so a name found in both places counts as master.
int VHTribeUtil::CheckIfPCIsTribeMaster(int tribe, std::string_view avatarName) {
  if (avatarName.empty() || !IsBetween(tribe, 1, 3)) return 0;
  if (G::G_TRIBE_INFO.mTribeMaster_1[tribe - 1] == avatarName) return 1;
  return IsAmong(avatarName, G::G_TRIBE_INFO.mTribeMaster_2, tribe) ? 2 : 0;
}
int VHTribeUtil::CheckIfPCIsTribeMaster(const G_OBJECT_FOR_AVATAR& avatarInfo) {
  return CheckIfPCIsTribeMaster(avatarInfo.RealTribe(), avatarInfo.mAvatarName);
}

std::string VHTribeUtil::GetTribeName(int tribe) {
  return VHStringTable::Get(InfoOf(tribe).name);
}
std::string VHTribeUtil::GetTribeColorName(int tribe) {
  return VHStringTable::Get(InfoOf(tribe).color_name);
}
std::string VHTribeUtil::GetTribeStoneName(int tribe) {
  return VHStringTable::Get(InfoOf(tribe).stone_name);
}

// Tribe 0 returns the name without a tag, and other numbers outside 1 to 3 return nothing. The
// empty colours in kTribes therefore never end up in a tag.
std::string VHTribeUtil::GetTribeColorWithName(int tribe, std::string_view name) {
  if (tribe == 0) return std::string(name);
  if (!IsBetween(tribe, 1, 3)) return "";
  return Format("<color={0}>{1}</color>", InfoOf(tribe).color, name);
}

int VHTribeUtil::GetTribeSYMBOLIconIndex(int tribe) {
  return IconOf(510001, tribe);
}
int VHTribeUtil::GetTribeFlagIconIndex(int tribe) {
  return IconOf(530001, tribe);
}
int VHTribeUtil::GetTribeBGSpriteIconID(int tribe) {
  return IconOf(520001, tribe);
}

// Overwrites all three outputs, also for the empty row, so nothing from an earlier call survives a
// name that wasn't found.
static void Tell(const RANK_AVATAR_INFO_FACTOR& office, std::string& guildName, int& markSort,
                 int& markColor) {
  guildName = office.mGuildName;
  markSort = office.mMarkSort;
  markColor = office.mMarkColor;
}

// Looks at the master's single row in the player's own tribe. Any other name gets the values of
// the empty row.
void VHTribeUtil::GetTribeMaseterGuildInfo(std::string_view mAvatarName, std::string& guildName,
                                           int& markSort, int& markColor, int& level,
                                           int& killPoint) {
  const auto& office = FindOffice(MyTribe(), mAvatarName, kMaster, 1);
  Tell(office, guildName, markSort, markColor);
  level = office.mLevel;
  killPoint = office.mKillPlayerPoint_3;
}

void VHTribeUtil::GetTribeSubMaseterGuildInfo(int myTribe, std::string_view avatarName,
                                              std::string& guildName, int& markSort, int& markColor,
                                              int& level, int& killPoint) {
  // The sub-masters are all rows behind the master's, hence the open count.
  const auto& office = FindOffice(myTribe, avatarName, kMaster + 1, std::dynamic_extent);
  Tell(office, guildName, markSort, markColor);
  level = office.mLevel;
  killPoint = office.mKillPlayerPoint_3;
}

void VHTribeUtil::GetTribeMasterCandidateGuildInfo(const G_AVATAR_INFO& avatarInfo,
                                                   std::string_view avatarName,
                                                   std::string& guildName, int& markSort,
                                                   int& markColor) {
  // The candidates fill the rows in front of the master's.
  Tell(FindOffice(avatarInfo.RealTribe(), avatarName, 0, kMaster), guildName, markSort, markColor);
}

std::string VHTribeUtil::GetMyTribeMasterName() {
  // The name comes from G_TRIBE_INFO and the guild from the rankings, so the name alone is
  // returned when the rankings have no guild for it.
  const std::string name = ElementOr(G::G_TRIBE_INFO.mTribeMaster_1, MyTribe() - 1);
  // Searches all offices of the tribe, not just the master's row, and passes over rows without a
  // guild.
  const auto* office = FirstRow(OfficesOf(MyTribe()), [&](const auto& office) {
    return office.mAvatarName == name && !office.mGuildName.empty();
  });
  return office ? Format("[{0}]{1}", office->mGuildName, name) : name;
}

int VHTribeUtil::GetTribe_Stone_1_Location_ZoneIndex() {
  return StoneZone(kStone1, G::G_WORLD_INFO.mTribeStone_1);
}
int VHTribeUtil::GetTribe_Stone_2_Location_ZoneIndex() {
  return StoneZone(kStone2, G::G_WORLD_INFO.mTribeStone_2);
}
int VHTribeUtil::GetTribe_Stone_3_Location_ZoneIndex() {
  return StoneZone(kStone3, G::G_WORLD_INFO.mTribeStone_3);
}
int VHTribeUtil::GetTribe_Stone_Mon_Location_ZoneIndex() {
  // Holders 1, 2 and 3 give zones 4, 9 and 14; in every other case the stone is in zone 74.
  const int holder = G::G_WORLD_INFO.mMonsterStone;
  return IsBetween(holder, 1, 3) ? holder * 5 - 1 : 74;
}

std::string VHTribeUtil::GetTribe_Stone_1_Location() {
  return StonePlace(G::G_WORLD_INFO.mTribeStone_1, GetTribe_Stone_1_Location_ZoneIndex());
}
std::string VHTribeUtil::GetTribe_Stone_2_Location() {
  return StonePlace(G::G_WORLD_INFO.mTribeStone_2, GetTribe_Stone_2_Location_ZoneIndex());
}
std::string VHTribeUtil::GetTribe_Stone_3_Location() {
  return StonePlace(G::G_WORLD_INFO.mTribeStone_3, GetTribe_Stone_3_Location_ZoneIndex());
}
std::string VHTribeUtil::GetTribe_Stone_Mon_Location() {
  return StonePlace(G::G_WORLD_INFO.mMonsterStone, GetTribe_Stone_Mon_Location_ZoneIndex());
}

// The first array is indexed by tribe and holds ranks from 1; the second is indexed by place and
// holds tribes from 0.
std::pair<VHTribeUtil::Three, VHTribeUtil::Three> VHTribeUtil::GetTribeScoreRank() {
  return GetTribeScoreRank({G::TRIBE_POINT_INFO_1, G::TRIBE_POINT_INFO_2, G::TRIBE_POINT_INFO_3});
}

std::pair<VHTribeUtil::Three, VHTribeUtil::Three> VHTribeUtil::GetTribeScoreRank(
    const Three& points) {
  Three ranks, order = {0, 1, 2};
  // Highest points first. The stable sort keeps tied tribes in the order of their numbers.
  std::ranges::stable_sort(order, std::greater(), [&](int tribe) { return points[tribe]; });
  for (int i = 0; i < 3; ++i) {
    // Tied tribes share a rank and the next one is skipped. Points of 50, 80 and 80 give the order
    // 1, 2, 0 and the ranks 3, 1, 1.
    const bool is_tie = i > 0 && points[order[i]] == points[order[i - 1]];
    ranks[order[i]] = is_tie ? ranks[order[i - 1]] : i + 1;
  }
  return {ranks, order};
}

static const VH_TRIBE_DATA* BuffsOfLevel(int level) {
  return FirstRow(VHTribeDataTable::TribeDataDic,
                  [=](const VH_TRIBE_DATA& row) { return InRange(level, row.mUserLv); });
}

// When no row covers the avatar's level, the pointer is set to null and the result is false.
bool VHTribeUtil::TRY_GET_MY_TRIBE_DATA(const VH_TRIBE_DATA*& myTribeData) {
  myTribeData = BuffsOfLevel(G::CUR_AVATAR().mLevel);
  return myTribeData;
}

// The points are passed in, so a buff can be worked out for any score and not just the present
// one.
int VHTribeUtil::GetTribeBuff(int (VH_TRIBE_DATA::*buff)[3], int level, int tribe,
                              const Three& points) {
  const VH_TRIBE_DATA* row = BuffsOfLevel(level);
  const Three ranks = GetTribeScoreRank(points).first;
  // When all three ranks are equal there is no leader, and no tribe gets a buff.
  if (!row || std::ranges::count(ranks, ranks[0]) == std::ssize(ranks)) return 0;
  // The rank picks the entry. With points of 50, 80 and 80, tribe 1 has rank 3 and reads the last
  // entry, while tribes 2 and 3 both read the first.
  return ElementOr(std::span(row->*buff), ElementOr(ranks, tribe - 1) - 1);
}
