/*
 * Puts numbers from the war tables and the world's record into the words that players read. Hours
 * in server time are turned into local time first, and what comes out is folded into one day
 * before it is split into hours and minutes. Nothing is kept between calls, so a countdown is
 * right only for the moment it is asked for.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"

#include "client/VHApp/VHAppDef.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using engine::DateTime;
using engine::Format;
using namespace std::chrono_literals;

// Minutes don't roll over into hours: 3725 seconds give "62:05".
std::string VHWarTexts::Clock(int seconds) {
  return Format("{0:D2}:{1:D2}", seconds / 60, seconds % 60);
}

std::string VHWarTexts::LevelRange(const VH_WARZONE_DATA& war) {
  const auto [low, high] = war.mUserLv;
  return VHPCUtil::GetLevelText(low) + " ~ " + VHPCUtil::GetLevelText(high);
}

std::string VHWarTexts::Occupier(int tribe, std::string_view guildName,
                                 std::string_view avatarName) {
  const std::string person = Format("<color=#ff9100>{0}</color>", avatarName);
  // Without a guild the other form is used, or a gap would stand where its name belongs.
  if (guildName.empty()) return Format("{0} {1}", VHTribeUtil::GetTribeColorName(tribe), person);
  return VHTribeUtil::GetTribeColorWithName(tribe, Format("{0} {1}", guildName, person));
}

std::string VHWarTexts::TimeToStart(int hour) {
  const DateTime now = DateTime::Now();
  DateTime start = now - now.TimeOfDay() + VHTimeUtil::ServerToLocalTime(hour, 0, 0);
  // A start that is past, or is right now, counts for tomorrow: at 21:00 a war of 20:00 local time
  // is 23 hours off.
  if (start <= now) start = start + 24h;
  const auto left = (start - now) % 24h;
  return Format(VHStringTable::Get(98530_str), static_cast<int>(left / 1h),
                static_cast<int>(left % 1h / 1min));
}

std::string VHWarTexts::NextZone38Battle() {
  constexpr auto kPeace = 3h;
  const G_WORLD_INFO& world = VH_GLOBAL_DATA::G_WORLD_INFO;
  if (!IsOneOf(world.mZONE_038_BATTLE_STATE, 0, 3)) return VHStringTable::Get(12936_str);
  const auto ahead = std::chrono::minutes(static_cast<int>(VHAppDef::UTC_OFFSET * 60));
  return AtTime(12923_str,
                VHTimeUtil::ServerToLocalDateTime(
                    DateTime::FromUnixSeconds(world.mZONE_038_BATTLE_WIN_TIME) + ahead + kPeace)
                    .TimeOfDay());
}

std::string VHWarTexts::AtTime(int text, engine::TimeSpan time) {
  // The remainder of a negative time is negative, hence the added day: -2 h becomes 22 h, and 26 h
  // becomes 2 h.
  const auto in_day = (time % 24h + 24h) % 24h;
  return Format(VHStringTable::Get(text), static_cast<int>(in_day / 1h),
                static_cast<int>(in_day % 1h / 1min));
}
