/*
 * Turns guild values into names and colors for display, and reads the current avatar's guild
 * standing and raid entry from VH_GLOBAL_DATA. The raid questions share one search through the
 * world's parallel lists of states and guild names, so they agree on how an entry is matched to my
 * guild. Nothing is cached here, so an answer holds only until that data changes.
 */
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using engine::Color;
using G = VH_GLOBAL_DATA;

enum RaidState { kAnyState = -1, kBeforeStart = 1, kStarted = 2 };

static int MyRaidEntry(int state = kAnyState) {
  const std::string& guild = G::CUR_AVATAR().mGuildName;
  const G_WORLD_INFO& world = G::G_WORLD_INFO;
  // Without a guild the search must not run, or the empty name would match an entry whose guild
  // name is empty too.
  if (guild.empty()) return -1;
  for (std::size_t i = 0; i < world.mZone601TypeState.size(); ++i) {
    if ((state == kAnyState || world.mZone601TypeState[i] == state) &&
        world.mZone601TypePostGuildName[i] == guild) {
      return static_cast<int>(i);
    }
  }
  return -1;
}

std::string VHGuildUtil::GetGuildGradeName(int grade) {
  constexpr int kNames[] = {10088_str, 10089_str, 12706_str, 10090_str};
  return VHStringTable::Get(ElementOr(kNames, std::int64_t{grade} - 1, 12707_str));
}

Color VHGuildUtil::GetGuildMarkColor(int colorData) {
  // Peels off three decimal digits at a time: 255128064 gives red 255, rest 128064, green 128 and
  // blue 64, each then scaled to 0 to 1.
  const int red = static_cast<int>(static_cast<float>(colorData) * 0.000001f);
  const int rest = colorData - red * 1'000'000;
  const int green = static_cast<int>(static_cast<float>(rest) * 0.001f);
  const int blue = rest - green * 1000;
  const auto channel = [](int value) { return static_cast<float>(value & 255) / 255; };
  return {channel(red), channel(green), channel(blue)};
}

Color VHGuildUtil::GetGuildMarkBGColor(int tribe) {
  constexpr Color kTribes[] = {{0.20f, 0.32f, 0.77f}, {0.68f, 0.20f, 0.76f}, {0.76f, 0.20f, 0.20f}};
  return ElementOr(kTribes, std::int64_t{tribe} - 1);
}

bool VHGuildUtil::HasGuildMemberPower(int index) {
  return G::CUR_AVATAR().mGuildMemberRole == index;
}
bool VHGuildUtil::IsGuildMaster() {
  return G::G_GUILD_INFO.mMaster == G::CUR_AVATAR().mAvatarName;
}

int VHGuildUtil::GetMyGuildRaidInfo() {
  constexpr int kEntriesOfStage = 50;
  const int entry = MyRaidEntry();
  const bool is_before_start =
      entry >= 0 && G::G_WORLD_INFO.mZone601TypeState[entry] == kBeforeStart;
  // Entry 120 in state 1 becomes 120 / 50 + 1 = stage 3. In another state it stays 120, and -1
  // passes through unchanged.
  return is_before_start ? entry / kEntriesOfStage + 1 : entry;
}
int VHGuildUtil::GetMyBeforeStartGuildRaidInfo() {
  return MyRaidEntry(kBeforeStart);
}
int VHGuildUtil::GetMyAfterStartGuildRaidInfo() {
  return MyRaidEntry(kStarted);
}

bool VHGuildUtil::IS_OK_Participation_Zone601Type() {
  const VH_CONTENT_DATA* content = nullptr;
  // A missing content row doesn't block the raid; only a row that is there and inactive does.
  if (VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_GUILD_RAID, content) &&
      !content->mActive) {
    return false;
  }
  const int entry = MyRaidEntry();
  return entry >= 0 && G::G_WORLD_INFO.mZone601TypeState[entry] < kStarted &&
         !VHZoneUtil::IsRaidDungeon(VHZoneUtil::CurZoneType());
}
