#pragma once

#include <algorithm>
#include <span>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

// Tribes and their offices.
struct VHTribeUtil {
  // Whether the current avatar holds an office of its tribe, or stands for one.
  static bool IsTribeMaster() {
    const auto& masters = VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeMaster_1;
    return HasMyTribe(masters) && IsMeAmong({&masters[MyTribeIndex()], 1});
  }
  static bool IsTribeSubMaster() {
    const auto& masters = VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeMaster_2;
    return HasMyTribe(masters) && IsMeAmong(masters[MyTribeIndex()]);
  }
  static bool IsTribeMasterCandidate() {
    const auto& candidates = VH_GLOBAL_DATA::G_TRIBE_INFO.mTribeVoteName;
    return HasMyTribe(candidates) && IsMeAmong(candidates[MyTribeIndex()]);
  }

 private:
  static std::size_t MyTribeIndex() { return VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() - 1; }
  static bool HasMyTribe(const auto& byTribe) { return MyTribeIndex() < byTribe.size(); }
  static bool IsMeAmong(std::span<const std::string> names) {
    const std::string& me = VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName;
    return !me.empty() && std::ranges::count(names, me) > 0;
  }
};
