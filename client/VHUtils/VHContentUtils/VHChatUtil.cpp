/*
 * Finds a channel's level limit by choosing a column with a pointer to member.
 */
#include "client/VHUtils/VHContentUtils/VHChatUtil.h"

#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

int VHChatUtil::GetChatLimitLevel(int serverIndex, VHEnum::E_CHAT_TYPE chatType) {
  using R = VH_CHAT_DATA;
  // In the order of the channels.
  static constexpr int R::*kLevels[] = {&R::mNormalChat, &R::mPartyChat, &R::mGuildChat,
                                        &R::mWisperChat, &R::mTribeChat};
  const R* row = nullptr;
  const auto level = ElementOr(kLevels, static_cast<int>(chatType));
  // An unlisted channel has no column; it gives 0, as does a world without a row.
  return level && VHChatDataTable::TRY_GET_CHAT_DATA(serverIndex, row) ? row->*level : 0;
}
