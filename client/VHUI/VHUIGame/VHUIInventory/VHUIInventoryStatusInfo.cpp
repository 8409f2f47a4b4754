/*
 * Works out sixteen stats of an avatar and writes them on labels, with the difference that an item
 * would make. StatsOf() turns an avatar into a row of values, WithItem() builds the avatar to
 * compare with, and Show() prints the second row and its distance from the first. Values and
 * labels are matched by position alone, so StatsOf(), kLabels and kFirstRate have to change
 * together.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryStatusInfo.h"

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCStats.h"
#include "engine/base/Format.h"

using engine::Format;
using Info = VHUIInventoryStatusInfo;
using R = VH_ITEM_DATA;

COMPONENT(VHUIInventoryStatusInfo);

static constexpr int kFirstRate = 8;  // the stats from here on have decimals

// Entry i is the label of value i in StatsOf(). With fewer entries than NUM_STATS the rest would
// be null member pointers, which Show() would follow.
static constexpr engine::Ref<engine::Text> Info::*kLabels[Info::NUM_STATS] = {
    &Info::_AtkTxt,
    &Info::_DefTxt,
    &Info::_HPTxt,
    &Info::_MPTxt,
    &Info::_AtkSuccessTxt,
    &Info::_AtkDodgeTxt,
    &Info::_ElementAtkTxt,
    &Info::_ElementDefTxt,
    &Info::_CriticalRateTxt,
    &Info::_CriticalDefenceRateTxt,
    &Info::_SkillNoPotionTxt,
    &Info::_SkillStunTxt,
    &Info::_SkillSlowTxt,
    &Info::_SkillAttDownTxt,
    &Info::_SkillDefDownTxt,
    &Info::_SkillCriDownTxt};

void Info::Fields(engine::FieldVisitor& f) {
  f(FIELD(_AtkTxt), engine::optional);
  f(FIELD(_DefTxt), engine::optional);
  f(FIELD(_HPTxt), engine::optional);
  f(FIELD(_MPTxt), engine::optional);
  f(FIELD(_AtkSuccessTxt), engine::optional);
  f(FIELD(_AtkDodgeTxt), engine::optional);
  f(FIELD(_ElementAtkTxt), engine::optional);
  f(FIELD(_ElementDefTxt), engine::optional);
  f(FIELD(_CriticalRateTxt), engine::optional);
  f(FIELD(_CriticalDefenceRateTxt), engine::optional);
  f(FIELD(_SkillNoPotionTxt), engine::optional);
  f(FIELD(_SkillStunTxt), engine::optional);
  f(FIELD(_SkillSlowTxt), engine::optional);
  f(FIELD(_SkillAttDownTxt), engine::optional);
  f(FIELD(_SkillDefDownTxt), engine::optional);
  f(FIELD(_SkillCriDownTxt), engine::optional);
}

Info::Values Info::StatsOf(const G_AVATAR_INFO& avatar, bool isWithBuff) {
  using enum VHPCStats::Stat;
  const VHPCStats stats(avatar);
  Values values = {};
  int next = 0;
  // Each call fills the next place, so the order of the calls below is the order of the labels.
  // The eight calls up to ELEMENT_DEFENSE_POWER fill 0 to 7, and the critical rate lands on 8,
  // which is kFirstRate.
  const auto add = [&](auto value) { values[next++] = static_cast<float>(value); };
  add(stats.Get(ATTACK_POWER, isWithBuff));
  add(stats.Get(DEFENSE_POWER, isWithBuff));
  add(stats.Get(LIFE));
  add(stats.Get(MANA));
  for (const auto stat :
       {ATTACK_SUCCESS, ATTACK_BLOCK, ELEMENT_ATTACK_POWER, ELEMENT_DEFENSE_POWER})
    add(stats.Get(stat, isWithBuff));
  add(stats.GetCritical(isWithBuff));
  add(stats.GetCriticalDefense());
  for (const auto column : {&R::mSkillNoPotion, &R::mSkillStun, &R::mSkillSlow, &R::mSkillAttDown,
                            &R::mSkillDefDown, &R::mSkillCriDown})
    add(stats.GetResistance(column));
  return values;
}

void Info::SetStatusInfo() {
  const Values now = StatsOf(VH_GLOBAL_DATA::CUR_AVATAR(), true);
  // The same values on both sides give no difference, so all labels are white and without
  // brackets.
  Show(now, now);
}

G_AVATAR_INFO Info::WithItem(const ITEM_FACTOR& itemFactor) {
  using enum VHEnum::E_ITEM_SORT;
  // A copy, so that trying on an item leaves the player's own record as it is.
  G_AVATAR_INFO avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  const VHItemRow row = itemFactor;
  const int slot = VHItemUtil::GetItemEquipmentSlotIndex(row.Sort());
  // A sort without a slot here gives back the avatar unchanged, and the comparison then shows no
  // difference.
  if (slot < 0 || slot >= std::ssize(avatar.mEquipInfo)) return avatar;
  avatar.mEquipInfo[slot] = itemFactor;
  // The weapon type is kept apart from the slots and has to follow the new weapon.
  if (VHItemUtil::IsWeaponItem(row.Sort())) avatar.mWeapon = VHItemUtil::GetWeaponType(row.Sort());
  // These two sorts can lift the level but not lower it: with an item of level 45 an avatar of 30
  // counts as 45, one of 60 stays at 60.
  if (IsOneOf(row.Sort(), MYSTIC, COSTUME)) avatar.mLevel = std::max(avatar.mLevel, row->mLevel);
  return avatar;
}

void Info::CompareItemStatusInfo(const ITEM_FACTOR& itemFactor) {
  if (!VHItemUtil::IsEquipItem(VHItemRow(itemFactor).Sort())) return SetStatusInfo();
  // Both sides leave out buffs. With them on one side only, the difference would no longer come
  // from the item alone.
  Show(StatsOf(VH_GLOBAL_DATA::CUR_AVATAR(), false), StatsOf(WithItem(itemFactor), false));
}

void Info::Show(const Values& now, const Values& then) {
  constexpr float kMostRate = 1000;
  for (int i = 0; i < NUM_STATS; ++i) {
    engine::Text* label = (this->*kLabels[i]).Get();
    // The labels are optional fields, so a layout may lack some of them.
    if (!label) continue;
    const bool isRate = i >= kFirstRate;
    // Both sides are capped before the subtraction, so the difference fits what is shown: from 990
    // to 1010 the label reads 1000 (+10), not +20.
    const float value = isRate ? std::min(then[i], kMostRate) : then[i],
                change = value - (isRate ? std::min(now[i], kMostRate) : now[i]);
    const std::string form = isRate ? "{0:0.##}" : "{0:n0}";
    std::string text = Format(form, value);
    // The sign is written by hand and the amount without one: from 150 to 120 gives "120 (-30)".
    if (change != 0) text += (change > 0 ? " (+" : " (-") + Format(form, std::abs(change)) + ")";
    label->Set(text);
    label->color = change == 0 ? engine::Color{1, 1, 1, 1}
                               : engine::Color::Rgb(change > 0 ? 0x01FFEF : 0xFE1801);
  }
}
