/*
 * Builds the texts of the item information as finished strings with colour tags. Ability chooses
 * scale and number format by the kind of ability and leaves the joining of the parts to Sum.
 * Description goes by the sort of item and fills some texts with current data, such as a war zone
 * or the end of an event. Nothing is kept between calls.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHItemInfoTexts.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using namespace std::chrono_literals;

namespace {

// The item's own part always appears, the others only above 0. Own 120, growth 15 and collection 0
// give 120 followed by (+15) in another colour.
std::string Sum(const char* form, const char* unit, float own, float growth, float collection) {
  const auto part = [&](const char* color, const char* frame, float value) {
    // The unit is added before the value goes into the frame, so that it falls inside the
    // brackets, as in (+2.5%).
    return Format("<color=#{0}>", color) + Format(frame, Format(form, value) + unit) + "</color>";
  };
  std::string text = part("FF9000", "{0}", own);
  if (growth > 0) text += part("05D310", " (+{0})", growth);
  if (collection > 0) text += part("009EFF", " (+{0})", collection);
  return text;
}

std::string WorldRaid(const std::string& text) {
  const VH_WARZONE_DATA* war = nullptr;
  // Without war data the text has nothing to be filled with, and a fixed one takes its place.
  if (!VHBattleUtil::TRY_GET_MY_ZONE851_WAR_ZONE_DATA(war)) return VHStringTable::Get(10763_str);
  // All of this is one argument: the map, then two levels around the tilde. A level of 0 leaves
  // its side empty.
  return Format(text, VHZoneUtil::GetMapName(war->mZoneNumber) +
                          VHItemInfoTexts::Level(war->mUserLv[0]) + "~" +
                          VHItemInfoTexts::Level(war->mUserLv[1]));
}

std::string Event(const std::string& text, int item) {
  const int date = VHEventUtil::GET_EVENT_ENDDATE(item);
  if (date == -1) return VHStringTable::Get(233128_str);
  // Players read the end by their own clock, not the server's.
  const engine::DateTime end =
      VHTimeUtil::ServerToLocalDateTime(VHTimeUtil::GetDateTimeForCSV(date));
  const engine::TimeSpan time = end.TimeOfDay();
  // A time of 21:30 gives 21 whole hours and, from the rest, 30 minutes.
  return Format(text, end.Year(), end.Month(), end.Day(), time / 1h, time % 1h / 1min);
}

}  // namespace

std::string VHItemInfoTexts::Ability(const VHItemAbility& ability) {
  using enum VHEnum::E_ITEM_ABITITY;
  const auto& [kind, label, own, growth, collection] = ability;
  // Counted in hundredths of a percent, so 250 shows as 2.5%. The zeros leave out growth and
  // collection.
  if (VHItemUtil::IsSpecialItemAbility(kind))
    return Sum("{0:0.##}", "%", static_cast<float>(own) * 0.01f, 0, 0);
  // Counted in tenths, so 25 shows as 2.5%. The collection part appears only together with growth.
  if (IsOneOf(kind, E11_CRITICAL, E12_CRITICAL_DEFENCE))
    return Sum("{0:0.##}", "%", static_cast<float>(own) * 0.1f, growth * 0.1f,
               growth > 0 ? collection * 0.1f : 0);
  return Sum("{0:n0}", "", static_cast<float>(own), growth, collection);
}

std::string VHItemInfoTexts::Description(VHItemRow item) {
  if (!item) return "";
  const std::string text = item->mDescribe ? VHStringTable::Get(item->mDescribe) : "";
  switch (item.Sort()) {
    case VHEnum::E_ITEM_SORT::GACHA:
      // The box's own text merely decides whether there is a description. What is shown is the
      // list of its contents.
      return text.empty() ? "" : VHItemUtil::GetGachaBoxItemDescList(item);
    case VHEnum::E_ITEM_SORT::WORLD_RAID:
      return text.empty() ? "" : WorldRaid(text);
    case VHEnum::E_ITEM_SORT::EVENT_ITEM:
      return text.empty() ? "" : Event(text, item->mIndex);
    default:
      return text;
  }
}

// Doesn't look at the box's own text, so a box without one still lists its contents.
std::string VHItemInfoTexts::DescriptionForSale(VHItemRow item) {
  return item.Sort() == VHEnum::E_ITEM_SORT::GACHA ? VHItemUtil::GetGachaBoxItemDescList(item)
                                                   : Description(item);
}

std::string VHItemInfoTexts::Level(int level) {
  return level > 0 ? VHPCUtil::GetLevelText(level) : "";
}
