/*
 * Tests whether tribe office, friends, party or guild tie the current character to its name, and
 * shows the first tie found as an error.
 */
#include "client/VHUtils/VHContentUtils/VHRenameUtil.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"

bool VHRenameUtil::CheckCanRename() {
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  // Kept as a lambda so that the list is searched only when the tribe tests find nothing. Empty
  // names don't count as friends.
  const auto has_friend = [&] {
    return std::ranges::any_of(avatar.mFriendInfo, [](const auto& name) { return !name.empty(); });
  };
  // A tribe master who also has friends sees only the tribe message; 0 means free to rename.
  const int reason = VHTribeUtil::IsTribeMaster() || VHTribeUtil::IsTribeSubMaster() ? 100678_str
                     : VHTribeUtil::IsTribeMasterCandidate()                         ? 100679_str
                     : has_friend()                                                  ? 100591_str
                     : !avatar.mPartyName.empty()                                    ? 100592_str
                     : !avatar.mGuildName.empty()                                    ? 100593_str
                     : !avatar.mGuildNameForPermit.empty()                           ? 100594_str
                                                                                     : 0;
  if (reason) TheRulesScene.ShowErrorMsg(VHStringTable::Get(reason));
  return reason == 0;
}
