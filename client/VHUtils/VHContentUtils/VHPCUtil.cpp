/*
 * Turns a raw level into the number and grade name that screens show, sums what points and potions
 * give to a stat, and decides whether the current character may take a new name or tribe. The
 * level functions search one band table, so number and grade change at the same level. The stat
 * sum goes through the rows of the stat table, and one missing row voids it. The checks read the
 * global current avatar beside the one passed in, and a refused rename or tribe change is put on
 * screen before the answer returns.
 */
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "engine/base/DateTime.h"

// The bands of levels, from the highest.
static constexpr struct {
  // FirstRow takes the first match, so the rows must stay in descending order. With 112 in front,
  // level 150 would become 38 of the lowest band instead of 5 of the middle one.
  int above;  // the last level before it
  int name;   // string id
} kBands[] = {{157, 100406_str}, {145, 12169_str}, {112, 12108_str}};

int VHPCUtil::GetPCDisplayLevel(int lv) {
  const auto* band = FirstRow(kBands, [&](const auto& b) { return lv > b.above; });
  // Level 112 stays 112, 113 becomes 1, 145 becomes 33 and 146 starts again at 1.
  return band ? lv - band->above : lv;
}

std::string VHPCUtil::GetPCGradeName(int lv) {
  const auto* band = FirstRow(kBands, [&](const auto& b) { return lv > b.above; });
  return VHStringTable::Get(band ? band->name : 10405_str);
}

std::string VHPCUtil::GetLevelText(int lv) {
  return std::to_string(GetPCDisplayLevel(lv)) + GetPCGradeName(lv);
}

float VHPCUtil::GET_STATINFO_FOR_STAT(std::int64_t Vitality, std::int64_t Ki, std::int64_t Strength,
                                      std::int64_t Wisdom, A avatar,
                                      VHEnum::E_STAT_STAT_TYPE StatType) {
  using S = VH_STAT_DATA;
  static constexpr float(S::*kGains[])[2] = {&S::mGetLife,
                                             &S::mGetMana,
                                             &S::mGetAttackPower,
                                             &S::mGetDefensePower,
                                             &S::mGetAttackSuccess,
                                             &S::mGetAttackBlock,
                                             &S::mGetElementAttackPower,
                                             &S::mGetElementAttackBlock};
  // The enum counts from 1 and the list from 0. A type outside the list yields a null member
  // pointer, and so a result of 0.
  const auto gain = ElementOr(kGains, static_cast<int>(StatType) - 1);
  if (!gain) return 0;

  const float points[] = {static_cast<float>(Vitality), static_cast<float>(Ki),
                          static_cast<float>(Strength), static_cast<float>(Wisdom)};
  const int potions[] = {avatar.mLifePotion,          avatar.mManaPotion,
                         avatar.mStrengthPotion,      avatar.mWisdomPotion,
                         avatar.mElementAttackPotion, avatar.mElementDefensePotion};
  float from_points = 0, from_potions = 0;
  for (int i = 0; i < std::ssize(potions); ++i) {
    const S* row = nullptr;
    // Rows 1 to 4 serve both points and potions, rows 5 and 6 potions alone. The order of both
    // arrays must follow the row numbers.
    if (!VHStatDataTable::TRY_GET_STAT_DATA(i + 1, row)) return 0;
    const auto& [per_point, per_potion] = row->*gain;
    if (i < std::ssize(points)) from_points += per_point * points[i];
    from_potions += per_potion * static_cast<float>(potions[i]);
  }
  return from_points + from_potions;
}

// A mail to the character that is still valid.
static bool HasMail(const std::string& avatarName) {
  if (!VH_NETWORK_OBJECT::IsValid()) return false;
  const auto& mails = VH_NETWORK_OBJECT::Instance().mG_MEMBER_INFO_FOR_PACKET.mMailboxInfo;
  const engine::DateTime now = engine::DateTime::UtcNow();
  return std::ranges::any_of(mails, [&](const MAILBOX_FACTOR& mail) {
    const auto end =
        engine::DateTime::FromUnixSeconds(std::int64_t{mail.mSendTime} + mail.mLimitTime);
    // At least one full second must be left, and a mail without a sender doesn't count.
    return end - now >= std::chrono::seconds(1) && !mail.mSender.empty() &&
           mail.mReceiver == avatarName;
  });
}

bool VHPCUtil::IsOkReAvatarTribeOrName(A avatarInfo, bool rename) {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  // The first reason found is the one shown, so the order of the tests sets which message wins; 0
  // means that nothing stands in the way.
  const auto refusal = [&] {
    if (VHTribeUtil::IsTribeMaster() || VHTribeUtil::IsTribeSubMaster()) return 97204_str;
    if (VHTribeUtil::IsTribeMasterCandidate()) return 97205_str;
    if (rename && HasMail(me.mAvatarName)) return 99736_str;
    if (std::ranges::any_of(me.mFriendInfo, [](const auto& name) { return !name.empty(); })) {
      return 97211_str;
    }
    if (!avatarInfo.mPartyName.empty()) return 97206_str;
    if (!avatarInfo.mGuildName.empty()) return 97207_str;
    if (!avatarInfo.mGuildNameForPermit.empty()) return 97208_str;
    return 0;
  }();
  if (refusal) TheRulesScene.ShowCommonMsg(VHStringTable::Get(refusal));
  return refusal == 0;
}

bool VHPCUtil::CanUseTribeChangeItem(A avatarInfo) {
  const int most = VHLevelInfoDataTable::GET_SERVER_MAX_LEVEL(VH_GLOBAL_DATA::SelectedServerNumber);
  // If the server's top level is 150, the item can be used from level 140 on.
  return avatarInfo.mLevel >= most - 10;
}
